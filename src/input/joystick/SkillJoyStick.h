#pragma once

#include "engine/scene/Component.h"

namespace engine {
class RectTransform;
}  // namespace engine

namespace game {

class UGUIDragComponent;

// Beside a UGUIDragComponent: a thumb follows the drag within a circle, and the release tells where it was.
class SkillJoyStick : public Component {
 public:
  Delegate<void(const Vector2& vec)> OnSkillJoyStickUp;
  Ref<RectTransform> mThunb;
  Ref<UGUIDragComponent> mDragComponent;
  float mRange = 100;
  Vector2 mVec{0};

  void OnFirstFrame() override;
  void OnAfterFrame() override;
  void OnDragUp();
};

}  // namespace game
