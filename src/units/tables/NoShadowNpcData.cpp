/*
 * Collects one shadow entry per NPC id from the readers of other tables, and logs an id that comes
 * twice.
 */
#include "units/tables/NoShadowNpcData.h"

namespace game {

void NoShadowNpcData::Init() {
  PATCHABLE(this);
}

void NoShadowNpcData::Clear() {
  PATCHABLE(this);
  ClearWith(mNpcShadowDic);
}

NoShadowNpcInfo* NoShadowNpcData::GetInfoByCfgID(int64_t ID) {
  PATCHABLE(ID);
  return mNpcShadowDic.Find(ID);
}

void NoShadowNpcData::Note(int64_t id) {
  // Making the entry reads NoCastShadow from the current element, so this works only during a
  // read.
  Own<NoShadowNpcInfo> info = Make<NoShadowNpcInfo>();
  info->ID = id;
  mNpcShadowDic.Store(id, info, Repeated::Logged("ID is repeat please subtitute: "));
}

}  // namespace game
