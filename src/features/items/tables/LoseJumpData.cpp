/*
 * Loads the rows by id and marks the table as loaded, then looks up one row or selects them by
 * level. Both lookups reach the map through Loaded.
 */
#include "features/items/tables/LoseJumpData.h"

#include "config/ConfigFile.h"

namespace game {

void LoseJumpData::Init() {
  PATCHABLE(this);
  LoadConfig("losejump", {this, &LoseJumpData::LoadConfigComplete});
}

void LoseJumpData::Clear() {
  PATCHABLE(this);
  ClearWith(mConfigDic);
}

void LoseJumpData::LoadConfigComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Reload(mConfigDic, "losejumps/losejump", &LoseJumpItem::id).Mark(mLoaded);
}

LoseJumpItem* LoseJumpData::GetItem(int id) {
  PATCHABLE(id);
  return Loaded(mConfigDic).Find(id);
}

std::vector<LoseJumpItem*> LoseJumpData::GetItemsByLevel(int level) {
  PATCHABLE(level);
  // The limit is inclusive: level 30 gets rows with a limitlv of 30 or less.
  return AllWhere(
      Loaded(mConfigDic), [&](const LoseJumpItem& row) { return row.limitlv <= level; }, true);
}

}  // namespace game
