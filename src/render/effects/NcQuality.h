#pragma once

#include "engine/scene/Component.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

// Keeps that variant of an effect which the effect quality asks for.
class NcQuality : public Component {
 public:
  std::vector<Ref<SceneObject>> High, Mid, Low;

  static void SetActiveEffect(const std::vector<Ref<SceneObject>>& objects, bool active);

  void OnEnabled() override;
};

}  // namespace game
