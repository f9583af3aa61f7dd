#pragma once

#include "config/RowMap.h"
#include "features/character/FashionRows.h"

namespace game {

// The sub-parts of the body.
class FashionPartData {
 public:
  using Parts = std::vector<Own<FashionPartItem>>;

  static inline RowMap<int, FashionPartItem> mFashionDic;
  static inline tsl::ordered_map<int, tsl::ordered_map<int, Parts>> mFashionSubPartsDic;  // by job and part

  static void Init();  // once in a run
  static bool DataLoaded();
  static void LoadFashionDataComplete(const Own<Object>& o, const Value& obj);

  static FashionPartItem* GetPartItemByID(int partID);
  static const Parts* GetSubPartsByJobAndPart(int job, int part);  // null when there are none
  static bool CanUse(uint8_t jID, int job);

 private:
  OPEN_TO_SCRIPTS;

  static inline bool fashionJewelryDataLoaded = false;
};

}  // namespace game
