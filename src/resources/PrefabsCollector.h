#pragma once

#include "engine/scene/Component.h"

namespace game {

// The item templates of a panel or list, authored with it.
class PrefabsCollector : public Component {
 public:
  std::vector<Ref<SceneObject>> prefabs;
};

}  // namespace game
