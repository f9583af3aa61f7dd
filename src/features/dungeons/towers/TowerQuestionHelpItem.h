/*
 * One row of the question table: an id with three whole numbers.
 */
#pragma once

#include "config/Column.h"

namespace game {

class TowerQuestionHelpItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(A);
  int COLUMN(B);
  int COLUMN(C);
};

}  // namespace game
