/*
 * Loads the table of jewellery places and files each row twice, by job and part for a single
 * lookup and by job for the whole list. Both getters only look up, so they find nothing until the
 * load that Init starts has delivered its rows.
 */
#include "features/character/FashionJewelryPartData.h"

namespace game {

void FashionJewelryPartData::Init() {
  PATCHABLE();
  // With the flag set a further call loads nothing; a second pass would bring every job and part
  // to Store again.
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
      .Each<FashionJewelryPartItem>(
          "fashion_jewelry_parts/fashion_jewelry_part", [](const Own<FashionJewelryPartItem>& row) {
            // One job and part can name only one place, so a repeat counts as a failure.
            mFashionJewelryPartDic[row->job].Store(row->part, row, Repeated::kFails);
            mFashionJewelryPartsDic[row->job].push_back(row);
          });
}

FashionJewelryPartItem* FashionJewelryPartData::GetItemByID(uint8_t job, uint8_t part) {
  PATCHABLE(job, part);
  return LookupRow(mFashionJewelryPartDic, job, part);
}

const std::vector<Own<FashionJewelryPartItem>>* FashionJewelryPartData::GetJewelryPartsByJob(uint8_t job) {
  PATCHABLE(job);
  return Lookup(mFashionJewelryPartsDic, job);
}

}  // namespace game
