#pragma once

#include "config/Column.h"
#include "config/static/StaticDataType.h"
#include "features/events/timed/ConvoyLordRows.h"
#include "net/values/ObjID.h"

namespace game {

class ZadezevarTitleData : public Object {
 public:
  int id = Column("TitleID");
  std::string name = Column("Name");
  int neednum = 0;
  int rankFirstCount = 0;
};

}  // namespace game
