#pragma once

#include "config/Column.h"

namespace game {

// A line of a movie's captions; times are milliseconds.
class TimelineList : public Object {
 public:
  int COLUMN(ID);
  float startTime = Column("time");
  float duration = Column("continue");
  Nullable<std::string> showText = Column("word");  // the key of its text
};

class CaptionItem : public Object {
 public:
  int movieID = Column("ID");
  Nullable<std::vector<Own<TimelineList>>> timeLines;  // nothing, never an empty list
};

}  // namespace game
