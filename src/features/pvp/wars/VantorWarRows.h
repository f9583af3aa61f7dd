/*
 * Describes the machines, mounts and map points, which read their columns as they are constructed.
 */
#pragma once

#include "config/Column.h"

namespace game {

class WarMachineItem : public Object {
 public:
  int id = Column("ID");
  Nullable<std::string> iconName = Column("IconName");
};

class WarMountItem : public Object {
 public:
  int id = Column("ID");
  int mountId = Column("MountID");
  Nullable<std::string> iconPath = Column("IconPath");
  Nullable<std::string> name = Column("Name");
  int price = Column("Price");
  Nullable<std::string> des = Column("Des");
};

// Has three positions: ScenePos is compared with an NPC's place, UIPos is for the interface, and
// PathPos is given out as the flag's place in the scene.
class WarMapItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(PosID);
  Vector3 ScenePos = Column("Pos");
  Vector2 COLUMN(UIPos);
  Vector3 COLUMN(PathPos);  // where one walks to
  Nullable<std::string> COLUMN(IconName);
};

}  // namespace game
