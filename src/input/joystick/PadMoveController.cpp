/*
 * Turns the camera while a touch on the pad beside it moves. The pad's start, move and end events
 * drive mPadMove, which decides whether a move counts.
 */
#include "input/joystick/PadMoveController.h"

#include "app/settings/PlayerPrefsManager.h"
#include "camera/CameraManager.h"
#include "engine/scene/SceneObject.h"
#include "input/joystick/TouchPad.h"

namespace game {

void PadMoveController::OnCreated() {
  PATCHABLE(this);
  mPad = GetSceneObject().Get<TouchPad>();
  mSubscriptions.Join(*mPad, &TouchPad::onTouchStart, {this, &PadMoveController::OnPadMoveStart});
  mSubscriptions.Join(*mPad, &TouchPad::onMove, {this, &PadMoveController::OnMove});
  mSubscriptions.Join(*mPad, &TouchPad::onTouchUp, {this, &PadMoveController::OnPadMoveEnd});
}

void PadMoveController::OnDestroyed() {
  PATCHABLE(this);
  // The subscriptions call into this object, so they must not outlive it.
  mSubscriptions.Clear();
}

void PadMoveController::OnPadMoveStart() {
  PATCHABLE(this);
  // Tested at the start alone: a touch that begins in this state doesn't turn the camera later
  // either.
  if (!PlayerPrefsManager::Instance->IsGoBlowRainState()) mPadMove = true;
}

void PadMoveController::OnMove(const Vector2& v) {
  PATCHABLE(this, v);
  if (mPadMove) CameraManager::Instance->CameraRotation();
}

void PadMoveController::OnPadMoveEnd() {
  PATCHABLE(this);
  mPadMove = false;
}

}  // namespace game
