#pragma once

#include "engine/scene/Component.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

// On a slot's lock: hides its glow while the buttons are faded out, which particles don't follow.
class LockEffectCheck : public Component {
 public:
  Ref<SceneObject> mLockEffect;

  void SetLockEffect(SceneObject* go);
  void OnFrame() override;
};

}  // namespace game
