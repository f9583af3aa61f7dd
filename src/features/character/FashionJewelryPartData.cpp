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
  ConfigFile(o)
      .Mark(fashionJewelryDataLoaded)
      .Merge(mFashionJewelryPartDic, "fashion_jewelry_parts/fashion_jewelry_part",
             &FashionJewelryPartItem::job, &FashionJewelryPartItem::part, Repeated::kFails);
}

FashionJewelryPartItem* FashionJewelryPartData::GetItemByID(uint8_t job, uint8_t part) {
  PATCHABLE(job, part);
  return LookupRow(mFashionJewelryPartDic, job, part);
}

std::optional<std::vector<FashionJewelryPartItem*>> FashionJewelryPartData::GetJewelryPartsByJob(
    uint8_t job) {
  PATCHABLE(job);
  auto parts = mFashionJewelryPartDic.find(job);
  if (parts == mFashionJewelryPartDic.end()) return std::nullopt;
  return parts->second.List();
}

}  // namespace game
