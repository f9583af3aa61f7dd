/*
 * One table row can fill both a LocationInfo and a PointData, as they read different columns of
 * it.
 */
#pragma once

#include "config/Column.h"

namespace game {

class PointData : public Object {
 public:
  float x = Column("PosX");
  float y = Column("PosY");
  float z = Column("PosZ");
  // No column feeds this, so it stays 0 after loading.
  float rotation = 0;
};

class LocationInfo : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(RefreshObjectParam1);  // an NPC
  int COLUMN(SceneId);
  Nullable<std::vector<Own<PointData>>> LocationPoint;
};

// For scripts.
class WorldRefressLocaltion : public Object {
 public:
  int64_t ID = 0, RefreshObjectParam1 = 0;
  int SceneId = 0;
  Nullable<std::string> LocationPoint;
};

}  // namespace game
