/*
 * One row of the "playertext" table, with its members bound to numbered text columns.
 */
#pragma once

#include "config/Column.h"

namespace game {

class PlayerTextItem : public Object {
 public:
  Nullable<std::string> JobId = Column("ID");
  Nullable<std::string> JobName = Column("Text1");
  Nullable<std::string> JobNameE = Column("Text2");
  Nullable<std::string> JobWeapon = Column("Text3");
  Nullable<std::string> JobAdvance = Column("Text4");
  // Text6 comes before Text5 here; the column name counts, not the position.
  Nullable<std::string> JobStyle = Column("Text6");
  Nullable<std::string> JobCha = Column("Text5");
  Nullable<std::string> JobInfo = Column("Text7");
  // A required number, unlike the nullable texts.
  int JobHard = Column("Text8").Required();
  Nullable<std::string> JobPropPath = Column("Text9");
};

}  // namespace game
