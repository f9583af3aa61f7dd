#pragma once

#include "engine/scene/Component.h"
#include "ui/widgets/pointer/PointerDelegates.h"

namespace engine {
class Image;
}  // namespace engine

namespace game {

// Scales a button while it is pressed. Its listener calls OnPress and OnUp.
class UGUIButtonScale : public Component {
 public:
  game::ListenerType ListenerType = game::ListenerType::Normal;
  Ref<Image> tweenTarget;  // absent: the image beside it
  Vector3 hover{1.1f};
  Vector3 pressed{1.05f};
  float duration = 0.15f;

  void OnCreated() override;
  void OnFirstFrame() override;
  void OnDisabled() override;
  void OnPress();
  void OnUp();
  void OnEnter();
  void OnExit();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void ScaleTo(const Vector3& scale);

  Vector3 originalScale{1};
  bool mStarted = false, mScaled = false;
};

}  // namespace game
