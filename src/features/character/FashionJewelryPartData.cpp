#include "features/character/FashionJewelryPartData.h"

namespace game {

void FashionJewelryPartData::Init() {
  PATCHABLE();
  if (!fashionJewelryDataLoaded) LoadConfig("fashion_jewelry_part", LoadFashionDataComplete);
}

bool FashionJewelryPartData::DataLoaded() {
  PATCHABLE();
  return fashionJewelryDataLoaded;
}

void FashionJewelryPartData::LoadFashionDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile file(o);
  if (!file) return;
  fashionJewelryDataLoaded = true;
  for (Own<FashionJewelryPartItem> row :
       file.RowsAt<FashionJewelryPartItem>("fashion_jewelry_parts/fashion_jewelry_part"))
    mFashionJewelryPartDic[row->job].Store(row->part, row, Repeated::kFails);
}

FashionJewelryPartItem* FashionJewelryPartData::GetItemByID(uint8_t job, uint8_t part) {
  PATCHABLE(job, part);
  auto parts = mFashionJewelryPartDic.find(job);
  return parts == mFashionJewelryPartDic.end() ? nullptr : parts->second.Find(part);
}

std::optional<std::vector<FashionJewelryPartItem*>> FashionJewelryPartData::GetJewelryPartsByJob(
    uint8_t job) {
  PATCHABLE(job);
  auto parts = mFashionJewelryPartDic.find(job);
  if (parts == mFashionJewelryPartDic.end()) return std::nullopt;
  return parts->second.List();
}

}  // namespace game
