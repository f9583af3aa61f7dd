#pragma once

#include "config/RowMap.h"
#include "features/character/FashionRows.h"

namespace game {

// Where the models carry jewellery.
class FashionJewelryPartData {
 public:
  static inline RowMaps<uint8_t, uint8_t, FashionJewelryPartItem> mFashionJewelryPartDic;  // by job and part
  static inline RowGroups<uint8_t, FashionJewelryPartItem> mFashionJewelryPartsDic;        // by job

  static void Init();  // once in a run
  static bool DataLoaded();
  static void LoadFashionDataComplete(const Own<Object>& o, const Value& obj);

  static FashionJewelryPartItem* GetItemByID(uint8_t job, uint8_t part);
  // In the order of the file; null when the job has none.
  static const std::vector<Own<FashionJewelryPartItem>>* GetJewelryPartsByJob(uint8_t job);

 private:
  OPEN_TO_SCRIPTS;

  static inline bool fashionJewelryDataLoaded = false;
};

}  // namespace game
