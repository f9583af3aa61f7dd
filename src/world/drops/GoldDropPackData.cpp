/*
 * Loads the gold_drop_pack table into a map by NPC type and looks up single rows in it.
 */
#include "world/drops/GoldDropPackData.h"

#include "config/ConfigFile.h"

namespace game {

void GoldDropPackData::Init() {
  PATCHABLE(this);
  LoadConfig("gold_drop_pack", {this, &GoldDropPackData::LoadDataComplete});
}

void GoldDropPackData::Clear() {
  PATCHABLE(this);
  ClearWith(mDataDic);
}

void GoldDropPackData::LoadDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Reload(mDataDic, "gold_drop_packs/gold_drop_pack", &GoldDropPackItem::NpcType).Mark(mLoaded);
}

GoldDropPackItem* GoldDropPackData::GetDropPackByNpcType(int type) {
  PATCHABLE(type);
  Loaded();
  // A type outside 0 to 255 gives null. Without the test, 257 would be cut to 1 and find another
  // type's row.
  return std::in_range<uint8_t>(type) ? mDataDic.Find(uint8_t(type)) : nullptr;
}

}  // namespace game
