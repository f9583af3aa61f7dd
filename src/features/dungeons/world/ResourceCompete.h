#pragma once

#include "config/Column.h"

namespace game {

class ResourceCompete : public Object {
 public:
  int64_t COLUMN(configId);
  int COLUMN(sceneId);
  int COLUMN(refresh_cd_min);
  int COLUMN(refresh_cd_max);
  std::string COLUMN(Desc);
  std::string COLUMN(Textures);
  std::string COLUMN(Resource);
  Vector3 COLUMN(PathPoint);
  std::string COLUMN(LevelDesc);
};

}  // namespace game
