#pragma once

#include "engine/core/Object.h"

namespace game {

// A scene as the maps show it.
class SceneIdComparision : public Object {
 public:
  std::string SceneName;  // a key of the character texts
};

// The tables of the maps.
class MapData {
 public:
  static SceneIdComparision* GetSceneNpcData(const std::string& id);
};

}  // namespace game
