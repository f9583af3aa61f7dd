/*
 * Loads the dynamic questions into a static map keyed by QuestionNO and marks them as loaded, and
 * lookups go through Loaded before they search.
 */
#include "features/dungeons/quiz/GameQuestionDynamic.h"

#include "config/ConfigFile.h"

namespace game {

void GameQuestionDynamic::Init() {
  PATCHABLE(this);
  LoadConfig("game_question_dynamic", {this, &GameQuestionDynamic::LoadConfigComplete});
}

void GameQuestionDynamic::Clear() {
  PATCHABLE(this);
  ClearWith(mConfigDic);
}

void GameQuestionDynamic::LoadConfigComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o)
      .Reload(mConfigDic, "game_question_dynamics/game_question_dynamic",
              &GameQuestionDynamicItem::QuestionNO)
      .Mark(mLoaded);
}

// As with the fixed questions, the id is a QuestionNO and not the ID column.
GameQuestionDynamicItem* GameQuestionDynamic::GetItemByID(int id) {
  PATCHABLE(id);
  return Loaded(mConfigDic).Find(id);
}

}  // namespace game
