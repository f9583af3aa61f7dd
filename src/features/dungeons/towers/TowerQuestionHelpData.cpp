/*
 * Reads the question table on request and finds its rows by id. GetItemByID does not start a load,
 * so Init has to come first.
 */
#include "features/dungeons/towers/TowerQuestionHelpData.h"

#include "config/ConfigFile.h"

namespace game {

void TowerQuestionHelpData::Init() {
  PATCHABLE();
  // The flag is set by the load handler, so Init asks for the file again until that has run.
  if (!mHasLoaded) LoadConfig("tower_question_dynamic", LoadConfigComplete);
}

void TowerQuestionHelpData::LoadConfigComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Mark(mHasLoaded)
      .Merge(mConfigDic, "tower_question_dynamics/tower_question_dynamic", &TowerQuestionHelpItem::ID);
}

bool TowerQuestionHelpData::HasLoaded() {
  PATCHABLE();
  return mHasLoaded;
}

TowerQuestionHelpItem* TowerQuestionHelpData::GetItemByID(int id) {
  PATCHABLE(id);
  return mConfigDic.Find(id);
}

}  // namespace game
