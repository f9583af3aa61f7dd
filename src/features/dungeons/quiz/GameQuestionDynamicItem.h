/*
 * Maps a config row to fields, with columns T1 and T2 read into Time1 and Time2.
 */
#pragma once

#include "config/Column.h"

namespace game {

class GameQuestionDynamicItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(QuestionNO);
  int COLUMN(AnswerType);
  Nullable<std::string> COLUMN(Des);
  int Time1 = Column("T1");
  int Time2 = Column("T2");
};

}  // namespace game
