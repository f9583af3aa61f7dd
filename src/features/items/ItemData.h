#pragma once

namespace game {

class EquipDataItem;
class ItemDataItem;

// The catalogue of items and equipment.
class ItemData {
 public:
  static void Init();
  static bool DataLoaded();
  static ItemDataItem* GetItem(int64_t itemId);
  static EquipDataItem* GetEquip(int64_t equipId);

 private:
  static inline bool mDataLoaded = false;
};

}  // namespace game
