#pragma once

#include "config/RowMap.h"
#include "features/character/FashionRows.h"

namespace game {

// The jewellery.
class FashionJewelrysData {
 public:
  static inline RowMap<int, FashionJewelrysItem> mFashionDic;
  static inline std::vector<Own<FashionJewelrysItem>> mAllFashionItem;  // repeated ids too

  static void Init();  // once in a run
  static bool DataLoaded();
  static void LoadFashionDataComplete(const Own<Object>& o, const Value& obj);

  static FashionJewelrysItem* GetJewelryItemByID(int jewelryID);
  static bool CanUse(int jID, int job);
  static Vector3 GetLocalPosition(int jID, int job);  // zero when the table has none
  static Vector3 GetLocalRotation(int jID, int job);
  static const std::vector<Own<FashionJewelrysItem>>& GetAllFashionJewelrysItems();

 private:
  OPEN_TO_SCRIPTS;

  static inline bool fashionJewelryDataLoaded = false;
};

}  // namespace game
