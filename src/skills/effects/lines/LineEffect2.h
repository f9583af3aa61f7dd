#pragma once

#include "skills/effects/IEffect.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

// A missile: it flies to the receiver in twelve frames, rests, and ends with its hit effect.
class LineEffect2 : public IEffect {
 public:
  Ref<SceneObject> mEffect1;
  float mDistance = 2;
  float mSpeed = 2;  // for each frame
  int mStayFrame = 18, mIndex = 0;

  void OnInit() override;
  void OnUpdate() override;
  void OnDestroy() override;
  void SetIUnit();  // measures the way, or ends it when a unit is missing
};

}  // namespace game
