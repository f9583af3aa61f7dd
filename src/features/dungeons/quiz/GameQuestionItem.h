/*
 * Maps a config row to the fields of a fixed question, which is looked up by its QuestionNO and
 * not by its ID.
 */
#pragma once

#include "config/Column.h"

namespace game {

class GameQuestionItem : public Object {
 public:
  int COLUMN(ID);
  Nullable<std::string> COLUMN(question);
  int COLUMN(AnswerType);
  int Time1 = Column("T1");
  int Time2 = Column("T2");
  Nullable<std::string> COLUMN(A);
  Nullable<std::string> COLUMN(B);
  Nullable<std::string> COLUMN(C);
  Nullable<std::string> COLUMN(D);
  int COLUMN(QuestionNO);
  Nullable<std::string> COLUMN(AnswerGroup);
};

}  // namespace game
