#pragma once

#include "config/Column.h"
#include "features/dungeons/towers/HighTowerRows.h"

namespace game {

class GameQuestionItem : public Object {
 public:
  int COLUMN(ID);
  std::string COLUMN(question);
  int COLUMN(AnswerType);
  int Time1 = Column("T1");
  int Time2 = Column("T2");
  std::string COLUMN(A);
  std::string COLUMN(B);
  std::string COLUMN(C);
  std::string COLUMN(D);
  int COLUMN(QuestionNO);
  std::string COLUMN(AnswerGroup);
};

}  // namespace game
