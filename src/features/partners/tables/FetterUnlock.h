/*
 * Reads one unlock row, whose Type decides which of the other columns count.
 */
#pragma once

#include "config/Column.h"

namespace game {

class FetterUnlock : public Object {
 public:
  enum Kind { kByLevel = 1, kByCapital, kMaximum };
  int COLUMN(Type);
  // Type must stay declared above these members: they are initialised in order of declaration and
  // test it.
  int Index = Type == kMaximum ? 0 : Column("Index").As<int>();
  int Level = Type == kByLevel ? Column("Level").As<int>() : 0;
  int CapitalValue = Type == kByCapital ? Column("CapitalValue").As<int>() : 0;
  int CapitalType = Type == kByCapital ? Column("CapitalType").As<int>() : 0;
};

}  // namespace game
