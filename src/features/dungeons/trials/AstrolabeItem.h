/*
 * One star of an astrolabe with its texts and picture, read from config columns.
 */
#pragma once

#include "config/Column.h"

namespace game {

class AstrolabeItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(UniqueID);
  int COLUMN(Astrolabe);
  int COLUMN(Star);
  int COLUMN(Color);
  Nullable<std::string> COLUMN(Name);
  Nullable<std::string> COLUMN(SubName);
  Nullable<std::string> COLUMN(Des);
  Nullable<std::string> COLUMN(Pic);
  // The key under which AstrolabeData stores the row.
  int64_t COLUMN(quest);
};

}  // namespace game
