#include "features/items/ItemData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void ItemData::Init() {
  mDataLoaded = true;  // the start-up waits for it
  NOT_BUILT_YET();
}

bool ItemData::DataLoaded() {
  return mDataLoaded;
}

ItemDataItem* ItemData::GetItem(int64_t) {
  NOT_BUILT_YET();
}

EquipDataItem* ItemData::GetEquip(int64_t) {
  NOT_BUILT_YET();
}

}  // namespace game
