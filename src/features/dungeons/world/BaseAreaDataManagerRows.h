/*
 * Rows of the base area table: a range of levels, and the sites that belong to it.
 */
#pragma once

#include "config/Column.h"
#include "config/RowMap.h"

namespace game {

class BaseAreaSite : public Object {
 public:
  // The columns begin with a capital and the fields do not, so the names are spelled out.
  int sceneId = Column("SceneId");
  int layer = Column("Layer");
  Nullable<std::string> award = Column("Award");
  Nullable<std::string> name = Column("Name");
  Nullable<std::string> imageName = Column("ImageName");
  int minLevel = Column("MinLevel");
  int maxLevel = Column("MaxLevel");
};

class BaseDataItemData : public Object {
 public:
  int id = Column("ID");
  int minLevel = Column("MinLevel");
  int maxLevel = Column("MaxLevel");
  // Built from the row's nested Site entries.
  std::vector<Own<BaseAreaSite>> siteData = ChildRows("Site");
};

}  // namespace game
