/*
 * Loads the fixed questions into a static map keyed by QuestionNO, where they are then found by
 * that number.
 */
#include "features/dungeons/quiz/GameQuestionData.h"

#include "config/ConfigFile.h"

namespace game {

void GameQuestionData::Init() {
  PATCHABLE(this);
  LoadConfig("game_const_question", LoadConfigComplete);
}

void GameQuestionData::Clear() {
  PATCHABLE(this);
  ClearWith(mConfigDic);
}

void GameQuestionData::LoadConfigComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mConfigDic, "game_const_questions/game_const_question", &GameQuestionItem::QuestionNO);
}

// Takes a QuestionNO, which is a different column from the row's ID.
GameQuestionItem* GameQuestionData::GetItemByID(int id) {
  PATCHABLE(id);
  return mConfigDic.Find(id);
}

}  // namespace game
