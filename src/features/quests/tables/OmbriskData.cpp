/*
 * Loads the ombrisk table into a static map and finds its rows by ID.
 */
#include "features/quests/tables/OmbriskData.h"

namespace game {

void OmbriskData::Init() {
  PATCHABLE(this);
  LoadConfig("ombrisk", {this, &OmbriskData::LoadQteStepInfoComplete});
}

void OmbriskData::Clear() {
  PATCHABLE(this);
  ClearWith(mOmbriskInfoDic);
}

void OmbriskData::LoadQteStepInfoComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // Rows are keyed by ID, so two with the same one collide; the message in the log points to the
  // table.
  ConfigFile(o)
      .Reload(mOmbriskInfoDic, "ombrisks/ombrisk", &OmbriskInfo::ID,
              Repeated::Logged("日志：(策划) ombrisk.xml ID repeat!"))
      .Mark(mLoaded);
}

OmbriskInfo* OmbriskData::GetOmbriskInfo(int id) {
  PATCHABLE(id);
  return Loaded(mOmbriskInfoDic).Find(id);
}

}  // namespace game
