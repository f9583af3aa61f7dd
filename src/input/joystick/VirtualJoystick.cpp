/*
 * Turns a finger or the keys into a thumb offset, and that offset into two axes that drive
 * listeners, objects and an optional camera. Pointer events claim a finger by pointId and place
 * the thumb; once a frame, or on physics steps, UpdateControlState divides the offset by the
 * radius, updates the axes and raises the move and direction events. OnUp is the common way out:
 * release, deactivation and a hidden dynamic stick end there. Other code finds the stick through
 * TouchControls, which it joins in its first frame.
 */
#include "input/joystick/VirtualJoystick.h"

#include "app/events/RaiseEvent.h"
#include "camera/CameraManager.h"
#include "engine/input/Keyboard.h"
#include "engine/input/Pointer.h"
#include "engine/physics/CharacterController.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/events/EventSystem.h"
#include "engine/ui/events/PointerEvent.h"
#include "engine/ui/graphics/Image.h"
#include "input/fight_panel/JoyStickPanel.h"
#include "input/joystick/TouchAxis.h"
#include "input/joystick/TouchControls.h"
#include "input/joystick/TouchPad.h"
#include "input/role_control/RoleControlManager.h"

namespace game {

void VirtualJoystick::OnCopied(const Component& original) {
  axisX = static_cast<const VirtualJoystick&>(original).axisX;
  axisY = static_cast<const VirtualJoystick&>(original).axisY;
}

void VirtualJoystick::OnCreated() {
  PATCHABLE(this);
  // Empties the shared registry, so controls registered before this stick woke are forgotten; its
  // own entry is made later, in OnFirstFrame.
  TouchControls::Renew();
  mVisibleEnabled = mVisible;
  mActivatedEnabled = mActivated;
  if (!allowSimulationStandalone) enableKeySimulation = false;
  if (!thumb) thumb = RectTransform::Of(GetTransform().FindChild("Thumb"));
  if (tmMoveCurve.keys.empty()) InitTurnMoveCurve();
  if (joystickType == JoystickType::Static) {
    if (enableKeySimulation) SetVisible(visibleOnStandalone);
    return;
  }
  Base()->SetAnchors(Vector2(0.5f), Vector2(0.5f));
  if (Transform* parent = GetTransform().Parent()) GetTransform().SetSiblingIndex(parent->ChildCount() - 1);
  Show(false);
}

void VirtualJoystick::OnFirstFrame() {
  PATCHABLE(this);
  axisX.Init();
  axisY.Init();
  if (enableCamera) InitCameraLookAt();
  tmpAxis = OldTmpAxis = Vector2(0);
  // The thumb's resting place on the screen, from which OnDrag measures a thumb that doesn't
  // return.
  if (thumb) noReturnPosition = thumb->LocalToScreen(Vector2(0));
  pointId = -1;
  if (joystickType == JoystickType::Dynamic) Show(false);
  TouchControls::Register(*this);
  if (!enableCamera) return;
  if (SceneObject* camera = camTag.empty() ? nullptr : SceneObject::FindWithTag(camTag))
    cameraTransform = &camera->GetTransform();
  // A full share puts the camera in place at once; easing, if chosen, starts with the later
  // frames.
  PlaceCamera(1);
}

void VirtualJoystick::OnEnabled() {
  PATCHABLE(this);
  // Makes up for the Unregister in OnDisabled. Registering again in OnFirstFrame adds no second
  // entry, as Enrol refuses a name that is already there.
  if (isUnregisterAtDisable) TouchControls::Register(*this);
  Setvisible(mVisibleEnabled);
  Setactivated(mActivatedEnabled);
}

void VirtualJoystick::OnPhysicsStep() {
  PATCHABLE(this);
  if (useFixedUpdate) UpdateControlState();
}

void VirtualJoystick::OnAfterFrame() {
  PATCHABLE(this);
  if (!enableCamera) return;
  if (!cameraLookAt) InitCameraLookAt();
  // Damping 5 over a frame of 0.02 s covers 0.1 of the way; the cap at 1 keeps a long frame of 0.5
  // s (2.5) from overshooting.
  PlaceCamera(cameraMode == CameraMode::Follow ? 1 : std::min(followDamping * float(Time::Delta()), 1.0f));
}

void VirtualJoystick::InitCameraLookAt() {
  PATCHABLE(this);
  using enum CameraTargetMode;
  // If no object has the tag, cameraLookAt stays as it was; while it is empty, OnAfterFrame tries
  // again every frame.
  if (SceneObject* tagged = cameraTargetMode == LinkOnTag ? SceneObject::FindWithTag(camTargetTag) : nullptr)
    cameraLookAt = &tagged->GetTransform();
  if (cameraTargetMode == FromDirectActionAxisX) cameraLookAt = axisX.directTransform;
  // Turn-and-move drives the object of axisX alone, so the camera follows that one even when axisY
  // is chosen.
  if (cameraTargetMode == FromDirectActionAxisY)
    cameraLookAt = (isTurnAndMove ? axisX : axisY).directTransform;
  if (cameraLookAt) cameraLookAtCC = cameraLookAt->GetSceneObject().Get<CharacterController>();
}

// Moves it by a share of the way to its place.
void VirtualJoystick::PlaceCamera(float share) {
  if (!cameraTransform || !cameraLookAt) return;
  // Follow adds its offset along the world's axes, so the target's turning doesn't swing the
  // camera. The other mode measures in the target's own space and so stays behind its back.
  const Vector3 place = cameraMode == CameraMode::Follow
                            ? cameraLookAt->Position() + followOffset
                            : cameraLookAt->PointToWorld({0, followHeight, -followDistance});
  cameraTransform->SetPosition(glm::mix(cameraTransform->Position(), place, share));
  cameraTransform->LookAt(cameraLookAt->Position());
}

void VirtualJoystick::DoActionBeforeEndOfFrame() {
  PATCHABLE(this);
  axisX.Fall();
  axisY.Fall();
}

void VirtualJoystick::OnFrame() {
  PATCHABLE(this);
  // Stepping comes before the visibility changes below, so a stick that appears in this frame
  // takes its first step in a later one.
  CatchUp();
  // A static stick is shown again here, so hiding it with Setvisible lasts until its next OnFrame.
  if (joystickType == JoystickType::Static) return Show(true);
  if (!mVisible && mActivated) AppearUnderNewFinger();
  if (!Pointer::TouchCount()) Show(false);
}

void VirtualJoystick::OnDisabled() {
  PATCHABLE(this);
  JoystickPress = false;  // the finger's release won't be told
  // Must be saved before the stick is hidden, or OnEnabled would bring it back invisible.
  mVisibleEnabled = mVisible;
  Setvisible(false);
  // If the stick was active, this reaches OnUp(false), which lets go of the finger without telling
  // the listeners.
  Setactivated(false);
  if (isUnregisterAtDisable) TouchControls::Unregister(*this);
}

void VirtualJoystick::CatchUp() {
  // The first caller in a frame does the step and later ones find the frame already noted: if a
  // reader calls in frame 7, OnFrame sees 7 again and skips. With useFixedUpdate the step is left
  // to OnPhysicsStep.
  if (std::exchange(mSteppedFrame, Time::Frame()) != Time::Frame() && !useFixedUpdate) UpdateControlState();
}

void VirtualJoystick::UpdateControlState() {
  PATCHABLE(this);
  if (mVisible) return UpdateJoystick();
  // A hidden dynamic stick is let go on every step, so it holds no finger when it next appears.
  if (joystickType == JoystickType::Dynamic) OnUp(false);
}

Ref<RectTransform> VirtualJoystick::Base() const {
  return RectTransform::Of(&GetTransform());
}

Canvas& VirtualJoystick::RootCanvas() const {
  return Ref(GetSceneObject().GetInParents<Canvas>())->Root();
}

float VirtualJoystick::GetRadius() const {
  PATCHABLE(this);
  switch (radiusBase) {
    case RadiusBase::Width:
      return Base()->Size().x / 2;
    case RadiusBase::Height:
      return Base()->Size().y / 2;
    case RadiusBase::UserDefined:
      return radiusBaseValue;
  }
  return 0;
}

void VirtualJoystick::InitCurve() {
  PATCHABLE(this);
  axisX.curveValue = axisY.curveValue = Curve::EaseInOut(-1, -1, 1, 1);
  InitTurnMoveCurve();
}

void VirtualJoystick::InitTurnMoveCurve() {
  PATCHABLE(this);
  tmMoveCurve = Curve::EaseInOut(0, 0, 1, 1);
}

void VirtualJoystick::SetVisibleState(bool isState) {
  PATCHABLE(this, isState);
  joystickType = isState ? JoystickType::Static : JoystickType::Dynamic;
  Show(isState);
}

bool VirtualJoystick::visible() const {
  PATCHABLE(this);
  return mVisible;
}

void VirtualJoystick::Setvisible(bool value) {
  PATCHABLE(this, value);
  Show(value);
}

void VirtualJoystick::Show(bool shown) {
  // Passing true lets the images follow mVisible, which has just changed. Without a change nothing
  // is touched, so images switched off through SetVisible(false) stay off while OnFrame keeps
  // calling Show(true).
  if (std::exchange(mVisible, shown) != shown) SetVisible(true);
}

bool VirtualJoystick::activated() const {
  PATCHABLE(this);
  return mActivated;
}

void VirtualJoystick::Setactivated(bool value) {
  PATCHABLE(this, value);
  if (std::exchange(mActivated, value) != value) SetActivated();
}

void VirtualJoystick::SetVisible(bool visible) {
  PATCHABLE(this, visible);
  for (RectTransform* part : {Base().Get(), thumb.Get()})
    if (Image* image = part ? part->GetSceneObject().Get<Image>() : nullptr)
      image->SetEnabled(visible && mVisible);
}

void VirtualJoystick::SetActivated() {
  PATCHABLE(this);
  // Activating needs no step of its own; deactivating drops the finger, and hides a dynamic stick
  // as well.
  if (!mActivated) OnUp(false);
}

std::optional<Vector2> VirtualJoystick::isTouchOverJoystickArea() const {
  PATCHABLE(this);
  for (const Touch& touch : Pointer::Touches())
    if (touch.phase == TouchPhase::Began && isScreenPointOverArea(touch.position)) return touch.position;
  return std::nullopt;
}

void VirtualJoystick::AppearUnderNewFinger() {
  const std::optional<Vector2> finger = isTouchOverJoystickArea();
  if (!finger) return;
  mTempObject = EventSystem::HitTopmost(*finger);
  mTempPad = mTempObject ? mTempObject->Get<TouchPad>() : nullptr;
  mTempArea = mTempObject ? mTempObject->Get<JoystickAreaMarker>() : nullptr;
  // The stick may appear over nothing, over a marked area, or over a pad if that is allowed; any
  // other object under the finger keeps the touch to itself.
  if (mTempObject && !(allowJoystickOverTouchPad && mTempPad) && !mTempArea) return;
  if (auto place = Base()->ScreenToWorld(*finger, RootCanvas().ViewCamera()))
    GetTransform().SetPosition(*place);
  Show(true);
}

bool VirtualJoystick::isScreenPointOverArea(const Vector2& screen) const {
  PATCHABLE(this, screen);
  Canvas& canvas = RootCanvas();
  if (joystickArea == JoystickArea::UserDefined)
    return userArea && userArea->ContainsScreenPoint(screen, canvas.ViewCamera());
  // The halves and quarters are split at the root canvas's local origin: (-200, 150) lies in Left,
  // Top and TopLeft. A point exactly on a dividing line belongs to neither side.
  const std::optional<Vector2> at =
      RectTransform::Of(&canvas.GetTransform())->ScreenToLocal(screen, canvas.ViewCamera());
  if (!at) return false;
  switch (joystickArea) {
    case JoystickArea::FullScreen:
      return true;
    case JoystickArea::Left:
      return at->x < 0;
    case JoystickArea::Right:
      return at->x > 0;
    case JoystickArea::Top:
      return at->y > 0;
    case JoystickArea::Bottom:
      return at->y < 0;
    case JoystickArea::TopLeft:
      return at->y > 0 && at->x < 0;
    case JoystickArea::TopRight:
      return at->y > 0 && at->x > 0;
    case JoystickArea::BottomLeft:
      return at->y < 0 && at->x < 0;
    case JoystickArea::BottomRight:
      return at->y < 0 && at->x > 0;
    default:
      return false;
  }
}

void VirtualJoystick::PlaceThumb(const Vector2& offset) {
  // Kept even without a thumb to draw, since the axes are computed from this value.
  thumbPosition = offset;
  if (thumb && thumb->AnchoredPosition() != offset) thumb->SetAnchoredPosition(offset);
}

void VirtualJoystick::UpdateJoystick() {
  PATCHABLE(this);
  const float radius = GetRadius();
  // Keys count only while no finger drags the thumb. With a radius of 80, a key axis of 1 puts the
  // thumb at 80, which reads as 1 below; released keys put it back to rest.
  if (enableKeySimulation && !isOnTouch && mActivated) {
    const Vector2 keys{Keyboard::Axis(axisX.keyAxis), Keyboard::Axis(axisY.keyAxis)};
    const Vector2 resting = isNoReturnThumb ? thumbPosition : Vector2(0);
    isOnDrag = keys != Vector2(0);
    PlaceThumb({keys.x ? keys.x * radius : resting.x, keys.y ? keys.y * radius : resting.y});
  }
  // Taken before Update overwrites the values: the start and end of a move and the threshold
  // crossings are found by comparing with the last step.
  OldTmpAxis = {axisX.axisValue, axisY.axisValue};
  tmpAxis = radius > 0 ? thumbPosition / radius : Vector2(0);
  axisX.Update(tmpAxis.x, isOnDrag);
  axisY.Update(tmpAxis.y, isOnDrag);
  // Has to precede the test for movement, so that a held direction still counts as moving and
  // raises no onMoveEnd.
  if (TouchControls::mMainJoystick.Get() == this) HoldDirection();
  const Vector2 axes{axisX.axisValue, axisY.axisValue};
  const bool moves = axes != Vector2(0), moved = OldTmpAxis != Vector2(0);
  if (moves && !moved) onMoveStart();
  // Axes off zero act before the onMove listeners, axes at zero after them.
  auto act = [this](bool moving) {
    for (TouchAxis* axis : {&axisX, &axisY})
      if ((axis->axisValue != 0) == moving) axis->Act();
  };
  if (moves) {
    isTurnAndMove ? DoTurnAndMove() : act(true);
    onMove(axes);
    onMoveSpeed({axisX.axisSpeedValue, axisY.axisSpeedValue});
  } else if (moved) {
    onMoveEnd();
  }
  // In the air the last move may go on.
  if (!isTurnAndMove) {
    act(false);
  } else if (!moves && tmLockInJump && axisX.IsInAir()) {
    // DoTurnAndMove leaves tmLastMove alone while the body is off the ground, so the jump keeps
    // its speed with the thumb at rest.
    DoTurnAndMove();
  }
  TellDirections();
}

// A thumb that passes through the middle doesn't stop the role. Both axes hold, or neither: one by itself
// would bend the next push.
void VirtualJoystick::HoldDirection() {
  const bool rests = axisX.axisValue == 0 && axisY.axisValue == 0;
  const bool steers = RoleControlManager::Instance && RoleControlManager::Instance->mIsPress;
  for (TouchAxis* axis : {&axisX, &axisY}) {
    // Zeros are stored too: when (0.6, 0) is followed by (0, 1), a later pass through the middle
    // holds (0, 1) and not (0.6, 1).
    if (!rests) axis->lastAxisValue = axis->axisValue;
    if (rests && steers) axis->axisValue = axis->lastAxisValue;
  }
}

void VirtualJoystick::TellDirections() {
  using enum TouchAxis::State;
  struct Direction {
    TouchAxis::State down, press;
    const VoidDelegate &onDown, &onPress;
  };
  auto tell = [](TouchAxis& axis, float before, const Direction& positive, const Direction& negative) {
    // With a threshold of 0.5, going from 0.2 to 0.6 tells "down". A fall to 0.3 still tells
    // "press", because the state lasts until the axis reads 0; a rise from 0.3 to 0.7 then tells
    // "down" again.
    const bool crosses =
        std::abs(before) < axis.axisThreshold && std::abs(axis.axisValue) >= axis.axisThreshold;
    if (axis.axisValue == 0) axis.axisState = None;
    if (!crosses && axis.axisState == None) return;
    // An inverted axis swaps the sides, so a value of 0.7 is told as the negative direction.
    const Direction& direction = (axis.axisValue > 0) != axis.invertedAxis ? positive : negative;
    axis.axisState = crosses ? direction.down : direction.press;
    crosses ? direction.onDown() : direction.onPress();
  };
  tell(axisX, OldTmpAxis.x, {DownRight, PressRight, OnDownRight, OnPressRight},
       {DownLeft, PressLeft, OnDownLeft, OnPressLeft});
  tell(axisY, OldTmpAxis.y, {DownUp, PressUp, OnDownUp, OnPressUp},
       {DownDown, PressDown, OnDownDown, OnPressDown});
}

void VirtualJoystick::DoTurnAndMove() {
  PATCHABLE(this);
  const Ref<Transform> directTransform = axisX.directTransform;
  if (!directTransform) return;
  const Vector2 axes{axisX.axisValue, axisY.axisValue};
  const float cameraYaw = CameraManager::Instance->mCurrentCamera->GetTransform().Angles().y;
  // With x first, atan2 measures the angle from straight ahead: under a camera yaw of 30, axes (0,
  // 1) face 30 and (1, 0) face 120, before the additional rotation.
  directTransform->SetAngles(
      {0, cameraYaw + glm::degrees(std::atan2(axes.x, axes.y)) + tmAdditionnalRotation, 0});
  // The push sets the speed through the curve: axes (0.6, 0.8) have length 1, which the default
  // curve maps to 1, giving the full tmSpeed.
  const Vector3 velocity = directTransform->Forward() * tmMoveCurve.Evaluate(glm::length(axes)) * tmSpeed;
  CharacterController* body = axisX.Body();
  if (!body)
    return directTransform->SetPosition(directTransform->Position() + velocity * float(Time::Delta()));
  // With tmLockInJump the velocity is renewed only on the ground, so steering in the air turns the
  // object but doesn't change its path.
  if (body->IsGrounded() || !tmLockInJump) tmLastMove = velocity;
  body->Move(tmLastMove * float(Time::Delta()));
}

void VirtualJoystick::OnPointerEnter(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  JoystickPress = true;
  if (joystickType == JoystickType::Static) return;
  // Read before the lines below make the stick both pressed and dragged, after which the two would
  // be equal.
  const bool carriesSomething = eventData.dragging && eventData.pressed != eventData.dragged;
  if (!isDynamicActif && mActivated && pointId == -1) {
    // The finger landed before the stick was under it, so the stick names itself as the event's
    // target to receive the drag and the release.
    eventData.dragged = eventData.pressed = &GetSceneObject();
    isDynamicActif = true;
    pointId = eventData.pointerId;
  }
  if (carriesSomething || !Pointer::TouchCount()) OnPointerUp(eventData);  // or it only hovers
}

void VirtualJoystick::OnPointerDown(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  onTouchStart();
  pointId = eventData.pointerId;
  // The thumb jumps without waiting for a movement. pointId must be set by now, as OnDrag ignores
  // other fingers.
  if (isNoOffsetThumb) OnDrag(eventData);
}

void VirtualJoystick::OnInitializePotentialDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  eventData.usesDragThreshold = false;
}

void VirtualJoystick::OnDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  constexpr float kFastRunOffset = 120;
  if (eventData.pointerId != pointId) return;
  isOnDrag = isOnTouch = true;
  const float radius = GetRadius();
  Vector2 offset = eventData.Way();
  if (isNoReturnThumb)
    offset = (eventData.position - noReturnPosition) / RootCanvas().ScaleFactor() + noReturnOffset;
  if (isNoOffsetThumb)
    offset = (eventData.position - Base()->LocalToScreen(Vector2(0))) / RootCanvas().ScaleFactor();
  offset = glm::floor(offset);
  // Tested before the clamp below, so a finger 130 away counts even where a radius of 80 stops the
  // thumb.
  if (std::max(std::abs(offset.x), std::abs(offset.y)) > kFastRunOffset &&
      TouchControls::mMainJoystick.Get() == this && !JoyStickPanel::sPressedFastRunBtn)
    RaiseEvent("ShowFastRunButton", ToValue(eventData.pressPosition));
  // A disabled axis is zeroed before the length is taken, so movement along it doesn't shorten the
  // other one.
  offset *= Vector2(axisX.enable, axisY.enable);
  // Keeps the direction and cuts the length: (120, 160) is 200 long and becomes (60, 80) for a
  // radius of 100. The length is above 0 whenever it divides.
  if (const float length = glm::length(offset); length > std::max(radius, 0.0f)) offset *= radius / length;
  PlaceThumb(offset);
}

void VirtualJoystick::OnPointerUp(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (eventData.pointerId != pointId) return;
  JoystickPress = false;
  mCanceled = eventData.phase == TouchPhase::Canceled;
  // Must be read before OnUp, which may reset the axes; a cancelled touch leaves nothing to
  // report.
  mSaidLast = mCanceled ? Vector2(0) : Vector2(axisX.axisValue, axisY.axisValue);
  mLifted = Time::Unscaled();
  OnUp(true);
}

Vector2 VirtualJoystick::JustSaid() const {
  constexpr double kTogether = 0.15;
  // After a lift at 10.0 s the last axes are still given at 10.1 s, and zero at 10.2 s or once the
  // stick is pressed again. Unscaled time keeps this apart from the game's speed.
  return !JoystickPress && Time::Unscaled() - mLifted < kTogether ? mSaidLast : Vector2(0);
}

void VirtualJoystick::OnUp(bool real) {
  PATCHABLE(this, real);
  isOnDrag = isOnTouch = false;
  if (isNoReturnThumb) {
    // The next drag starts from this screen position and offset, so the thumb goes on from where
    // it was left.
    if (thumb) noReturnPosition = thumb->LocalToScreen(Vector2(0));
    noReturnOffset = thumbPosition;
  } else {
    PlaceThumb(Vector2(0));
    axisX.axisState = axisY.axisState = TouchAxis::State::None;
  }
  // If either axis has inertia, the values run on, and UpdateJoystick tells the end of the move
  // once both read 0 on a visible stick. Otherwise a real release tells it here, even if the thumb
  // hadn't moved.
  if (!axisX.isEnertia && !axisY.isEnertia) {
    axisX.Reset();
    axisY.Reset();
    tmpAxis = OldTmpAxis = Vector2(0);
    if (real) onMoveEnd();
  }
  if (joystickType == JoystickType::Dynamic) {
    Show(false);
    isDynamicActif = false;
  }
  // Freed before onTouchUp, so its listeners find the stick without a finger.
  pointId = -1;
  if (real) onTouchUp();
}

bool VirtualJoystick::IsNoReturnThumb() const {
  PATCHABLE(this);
  return isNoReturnThumb;
}

void VirtualJoystick::SetIsNoReturnThumb(bool value) {
  PATCHABLE(this, value);
  isNoReturnThumb = value;
}

bool VirtualJoystick::IsNoOffsetThumb() const {
  PATCHABLE(this);
  return isNoOffsetThumb;
}

void VirtualJoystick::SetIsNoOffsetThumb(bool value) {
  PATCHABLE(this, value);
  isNoOffsetThumb = value;
}

}  // namespace game
