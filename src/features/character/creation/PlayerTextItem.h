#pragma once

#include "config/Column.h"

namespace game {

class PlayerTextItem : public Object {
 public:
  std::string JobId = Column("ID");
  std::string JobName = Column("Text1");
  std::string JobNameE = Column("Text2");
  std::string JobWeapon = Column("Text3");
  std::string JobAdvance = Column("Text4");
  std::string JobStyle = Column("Text6");
  std::string JobCha = Column("Text5");
  std::string JobInfo = Column("Text7");
  int JobHard = Column("Text8").Required();
  std::string JobPropPath = Column("Text9");
};

}  // namespace game
