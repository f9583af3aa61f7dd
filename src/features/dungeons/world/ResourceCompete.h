/*
 * One contested resource with its scene, refresh range and texts, read from config columns.
 */
#pragma once

#include "config/ParsedColumns.h"

namespace game {

class ResourceCompete : public Object {
 public:
  int64_t COLUMN(configId);
  int COLUMN(sceneId);
  int COLUMN(refresh_cd_min);
  int COLUMN(refresh_cd_max);
  Nullable<std::string> COLUMN(Desc);
  Nullable<std::string> COLUMN(Textures);
  Nullable<std::string> COLUMN(Resource);
  // Parsed from the column's text into a single point.
  Vector3 PathPoint = PlaceIn(Column("PathPoint"));
  Nullable<std::string> COLUMN(LevelDesc);
};

}  // namespace game
