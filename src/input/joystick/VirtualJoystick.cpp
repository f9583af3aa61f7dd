#include "input/joystick/VirtualJoystick.h"
#include "engine/render/Camera.h"

#include "app/events/ClientEventManager.h"
#include "camera/CameraManager.h"
#include "engine/core/classes/TypeId.h"
#include "engine/input/Keyboard.h"
#include "engine/input/Pointer.h"
#include "engine/physics/CharacterController.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/events/EventSystem.h"
#include "engine/ui/events/PointerEvent.h"
#include "engine/ui/graphics/Image.h"
#include "input/fight_panel/JoyStickPanel.h"
#include "input/joystick/TouchControls.h"
#include "input/joystick/TouchPad.h"
#include "net/values/ObjID.h"

namespace game {

void VirtualJoystick::OnCreated() {
  PATCHABLE(this);
  if (!thumb) thumb = RectTransform::Of(GetTransform().FindChild("Thumb"));
  if (tmMoveCurve.keys.empty()) InitTurnMoveCurve();
  if (joystickType != JoystickType::Dynamic) return;
  Base()->SetAnchors(Vector2(0.5f), Vector2(0.5f));
  if (Transform* parent = GetTransform().Parent()) GetTransform().SetSiblingIndex(parent->ChildCount() - 1);
  Show(false);
}

void VirtualJoystick::OnFirstFrame() {
  PATCHABLE(this);
  if (thumb) noReturnPosition = thumb->LocalToScreen(Vector2(0));
  TouchControls::Register(*this);
}

void VirtualJoystick::OnFrame() {
  PATCHABLE(this);
  CatchUp();
  if (joystickType == JoystickType::Static) return Show(true);
  if (!visible && activated) AppearUnderNewFinger();
  if (!Pointer::TouchCount()) Show(false);
}

void VirtualJoystick::OnDisabled() {
  PATCHABLE(this);
  JoystickPress = false;  // the finger's release won't be told
  OnUp(false);
}

void VirtualJoystick::CatchUp() {
  if (std::exchange(mSteppedFrame, Time::Frame()) != Time::Frame()) UpdateControlState();
}

void VirtualJoystick::UpdateControlState() {
  PATCHABLE(this);
  if (visible) return UpdateJoystick();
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

void VirtualJoystick::Show(bool shown) {
  if (std::exchange(visible, shown) != shown) SetVisible(true);
}

void VirtualJoystick::SetVisible(bool visible) {
  PATCHABLE(this, visible);
  for (RectTransform* part : {Base().Get(), thumb.Get()})
    if (Image* image = part ? part->GetSceneObject().Get<Image>() : nullptr)
      image->SetEnabled(visible && this->visible);
}

void VirtualJoystick::SetActivated() {
  PATCHABLE(this);
  if (!activated) OnUp(false);
}

void VirtualJoystick::AppearUnderNewFinger() {
  for (const Touch& touch : Pointer::Touches()) {
    if (touch.phase != TouchPhase::Began || !isScreenPointOverArea(touch.position)) continue;
    SceneObject* under = EventSystem::HitTopmost(touch.position);
    if (under && !(allowJoystickOverTouchPad && under->Get<TouchPad>()) && !under->Get<JoystickAreaMarker>())
      return;
    if (auto place = Base()->ScreenToWorld(touch.position, RootCanvas().ViewCamera()))
      GetTransform().SetPosition(*place);
    return Show(true);
  }
}

bool VirtualJoystick::isScreenPointOverArea(const Vector2& screen) const {
  PATCHABLE(this, screen);
  Canvas& canvas = RootCanvas();
  if (joystickArea == JoystickArea::UserDefined)
    return userArea && userArea->ContainsScreenPoint(screen, canvas.ViewCamera());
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
  thumbPosition = offset;
  if (thumb && thumb->AnchoredPosition() != offset) thumb->SetAnchoredPosition(offset);
}

void VirtualJoystick::UpdateJoystick() {
  PATCHABLE(this);
  const float radius = GetRadius();
  if (enableKeySimulation && !isOnTouch && activated) {
    const Vector2 keys{Keyboard::Axis(axisX.keyAxis), Keyboard::Axis(axisY.keyAxis)};
    const Vector2 resting = isNoReturnThumb ? thumbPosition : Vector2(0);
    isOnDrag = keys != Vector2(0);
    PlaceThumb({keys.x ? keys.x * radius : resting.x, keys.y ? keys.y * radius : resting.y});
  }
  OldTmpAxis = {axisX.axisValue, axisY.axisValue};
  tmpAxis = radius > 0 ? thumbPosition / radius : Vector2(0);
  axisX.Update(tmpAxis.x, isOnDrag);
  axisY.Update(tmpAxis.y, isOnDrag);
  const Vector2 axes{axisX.axisValue, axisY.axisValue};
  if (axes != Vector2(0)) {
    if (OldTmpAxis == Vector2(0)) onMoveStart();
    if (isTurnAndMove) DoTurnAndMove();
    onMove(axes);
    onMoveSpeed({axisX.axisSpeedValue, axisY.axisSpeedValue});
  } else {
    if (OldTmpAxis != Vector2(0)) onMoveEnd();
    auto* body = directTransform ? directTransform->GetSceneObject().Get<CharacterController>() : nullptr;
    if (isTurnAndMove && tmLockInJump && body && !body->IsGrounded()) DoTurnAndMove();
  }
  TellDirections();
}

void VirtualJoystick::TellDirections() {
  using enum TouchAxis::State;
  struct Direction {
    TouchAxis::State down, press;
    const VoidDelegate &onDown, &onPress;
  };
  auto tell = [](TouchAxis& axis, float before, const Direction& positive, const Direction& negative) {
    const bool crosses =
        std::abs(before) < axis.axisThreshold && std::abs(axis.axisValue) >= axis.axisThreshold;
    if (axis.axisValue == 0) axis.axisState = None;
    if (!crosses && axis.axisState == None) return;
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
  if (!directTransform) return;
  const Vector2 axes{axisX.axisValue, axisY.axisValue};
  const float cameraYaw = CameraManager::Instance->mCurrentCamera->GetTransform().Angles().y;
  directTransform->SetAngles(
      {0, cameraYaw + glm::degrees(std::atan2(axes.x, axes.y)) + tmAdditionnalRotation, 0});
  const Vector3 velocity = directTransform->Forward() * tmMoveCurve.Evaluate(glm::length(axes)) * tmSpeed;
  auto* body = directTransform->GetSceneObject().Get<CharacterController>();
  if (!body)
    return directTransform->SetPosition(directTransform->Position() + velocity * float(Time::Delta()));
  if (body->IsGrounded() || !tmLockInJump) tmLastMove = velocity;
  body->Move(tmLastMove * float(Time::Delta()));
}

void VirtualJoystick::OnPointerEnter(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  JoystickPress = true;
  if (joystickType == JoystickType::Static || isDynamicActif || !activated || pointId != -1) return;
  eventData.dragged = eventData.pressed = &GetSceneObject();
  isDynamicActif = true;
  pointId = eventData.pointerId;
}

void VirtualJoystick::OnPointerDown(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  onTouchStart();
  pointId = eventData.pointerId;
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
  Vector2 offset = eventData.position - eventData.pressPosition;
  if (isNoReturnThumb)
    offset = (eventData.position - noReturnPosition) / RootCanvas().ScaleFactor() + noReturnOffset;
  if (isNoOffsetThumb)
    offset = (eventData.position - Base()->LocalToScreen(Vector2(0))) / RootCanvas().ScaleFactor();
  offset = glm::floor(offset);
  if (std::max(std::abs(offset.x), std::abs(offset.y)) > kFastRunOffset && !JoyStickPanel::sPressedFastRunBtn)
    ClientEventManager::Instance->DispatchEvent("ShowFastRunButton", ToValue(eventData.pressPosition));
  offset *= Vector2(axisX.enable, axisY.enable);
  if (const float length = glm::length(offset), radius = GetRadius(); length > std::max(radius, 0.0f))
    offset *= radius / length;
  PlaceThumb(offset);
}

void VirtualJoystick::OnPointerUp(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (eventData.pointerId != pointId) return;
  JoystickPress = false;
  OnUp(true);
}

void VirtualJoystick::OnUp(bool real) {
  PATCHABLE(this, real);
  isOnDrag = isOnTouch = false;
  if (isNoReturnThumb) {
    if (thumb) noReturnPosition = thumb->LocalToScreen(Vector2(0));
    noReturnOffset = thumbPosition;
  } else {
    PlaceThumb(Vector2(0));
    axisX.axisState = axisY.axisState = TouchAxis::State::None;
  }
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
