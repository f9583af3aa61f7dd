#pragma once

#include "engine/core/Object.h"

namespace game {

class MsgSyncPos : public Object {
 public:
  int64_t guid = 0;
  std::string name;
  float posx = 0, posy = 0, posz = 0, scope = 0;
  int objectType = 0, type = 0;
};

// The positions that the maps show.
class MapDataProvider {
 public:
  static void SetClientUnitObjectData(const std::vector<Own<MsgSyncPos>>& list);
};

}  // namespace game
