#pragma once

#include "app/events/Subscriptions.h"
#include "engine/scene/Component.h"

namespace game {

class TouchPad;

// Beside a TouchPad: one finger on it turns the camera. The fight panel handles its own pad.
class PadMoveController : public Component {
 public:
  Ref<TouchPad> mPad;
  bool mPadMove = false;

  void OnCreated() override;
  void OnDestroyed() override;
  void OnPadMoveStart();
  void OnMove(const Vector2& v);
  void OnPadMoveEnd();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN Subscriptions mSubscriptions;
};

}  // namespace game
