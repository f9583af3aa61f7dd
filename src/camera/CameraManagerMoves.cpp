/*
 * Moves a camera along paths and steers it freely by keyboard and touch. The two MoveCreateCamera
 * overloads differ in where the path comes from: one builds a straight one from its arguments, the
 * other loads a prefab and goes on in LoadMoveResComplete. Both end in TravelInRealTime.
 * GMCameraMove handles one frame per call: it gathers keys, one-finger turns and, through
 * SetGMCameraScrollPos, pinches, then moves the eye part of the way to the resulting place.
 */
#include "app/events/RaiseEvent.h"
#include "app/objects/ObjectIn.h"
#include "camera/CameraManager.h"
#include "config/texts/TextData.h"
#include "engine/core/math/Motion.h"
#include "engine/core/text/FillPattern.h"
#include "engine/input/Keyboard.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/tween/TweenPath.h"
#include "engine/ui/events/PointerEvent.h"
#include "input/joystick/TouchControls.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"

namespace game {

// Runs on the real clock, so the travel does not depend on game time. The tween is returned for
// the caller to add what happens at the end.
static Tween& TravelInRealTime(const TweenPath& path) {
  return Tweens::Path(
             path.GetTransform(), path.wayPoints, path.duration,
             {.orientation = path.orientation, .lookAt = path.lookAt, .lookAtPosition = path.lookAtPosition})
      .SetEase(path.ease, path.easeCurve)
      .SetClock(Tween::Clock::Real);
}

void CameraManager::MoveCreateCamera(SceneObject& camera, const Vector3& target, const Vector3& roation,
                                     float duration, const VoidDelegate& func) {
  PATCHABLE(this, camera, target, roation, duration, func);
  Tweens::Pause(camera.GetTransform());
  auto& path = camera.GetOrAdd<TweenPath>();
  path.duration = duration;
  path.ease = Ease::Linear;
  path.curved = false;
  path.orientation = PathOptions::Orientation::None;
  path.wayPoints = {target};
  // roation is in world angles, but LocalRotate wants them relative to the parent, so the parent's
  // rotation is taken off: under a parent with a yaw of 90, a yaw of 120 becomes 30.
  Transform* parent = camera.GetTransform().Parent();
  Tweens::LocalRotate(camera.GetTransform(),
                      parent ? ToEuler(glm::inverse(parent->Rotation()) * FromEuler(roation)) : roation,
                      duration);
  TravelInRealTime(path).OnComplete(func);
}

void CameraManager::MoveCreateCamera(SceneObject& camera, int startPos, int endPos,
                                     const VoidDelegate& func) {
  PATCHABLE(this, camera, startPos, endPos, func);
  Tweens::Rewind(camera.GetTransform());
  // There is one slot for the callback, and it is read when the path ends: a second move begun
  // before then replaces the function the first would have called.
  mCreateCameraFunc = func;
  IResManager::Instance->LoadAsset(
      fmt::format("{}CameraDotween_{}_{}", ResourcesDefine::GetCharacterOtherPath(), startPos, endPos),
      {this, &CameraManager::LoadMoveResComplete}, &camera, IResExtend::Prefab, true, false);
}

void CameraManager::LoadMoveResComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  auto* original = dynamic_cast<SceneObject*>(o.Get());
  auto* camera = ObjectIn<SceneObject>(obj);
  const TweenPath* authored = original ? original->Get<TweenPath>() : nullptr;
  // Without a path on the prefab or a camera to move, nothing travels and mCreateCameraFunc is not
  // called.
  if (!authored || !camera) return;
  camera->GetTransform().SetPosition(original->GetTransform().Position());
  camera->GetTransform().SetRotation(original->GetTransform().Rotation());
  // Ties references to the fields, so the one assignment below copies them from prefab to camera.
  // A field not listed keeps the value in the camera's own component.
  auto course = [](auto& p) {
    return std::tie(p.wayPoints, p.duration, p.local, p.curved, p.resolution, p.closed, p.orientation,
                    p.lookAtPosition);
  };
  auto& path = camera->GetOrAdd<TweenPath>();
  course(path) = course(*authored);
  TravelInRealTime(path).OnComplete({this, [this] { mCreateCameraFunc(); }});
}

void CameraManager::GMCameraMove() {
  PATCHABLE(this);
  constexpr float kScaleStep = 0.5f, kLargestScale = 10, kTurnGain = 0.5f;
  if (!mCurrentCamera) return;
  bool faster = Keyboard::WentDown(KeyCode::Equals) || Keyboard::WentDown(KeyCode::KeypadPlus);
  if (faster || Keyboard::WentDown(KeyCode::Minus) || Keyboard::WentDown(KeyCode::KeypadMinus)) {
    GM_CameraSpeed_Scale =
        std::clamp(GM_CameraSpeed_Scale + (faster ? kScaleStep : -kScaleStep), kScaleStep, kLargestScale);
    ShowTip(FillPattern(TextData::GetText("UI_GM_001"), ValueList{GM_CameraSpeed_Scale}));
  }

  auto seconds = float(Time::Delta());
  auto held = [](KeyCode more, KeyCode less) {
    return float(Keyboard::IsDown(more) - Keyboard::IsDown(less));
  };
  // Directions are normalised after levelling, so looking steeply down does not slow the walk.
  // Opposite keys held together cancel out.
  Vector3 way = Normalized(motion::Level(Eye().Forward())) * held(KeyCode::W, KeyCode::S) +
                Normalized(motion::Level(Eye().Right())) * held(KeyCode::D, KeyCode::A) +
                kUp * held(KeyCode::Z, KeyCode::X);
  Vector3 place = Eye().Position() + way * seconds * GM_CameraSpeed * GM_CameraSpeed_Scale;

  const std::vector<Ref<PointerEvent>> fingers = TouchControls::FingersOnPads();
  if (fingers.size() == 1 && fingers[0]->delta != Vector2(0)) {
    const Vector2 turn = fingers[0]->delta * GM_RotateFactor * kTurnGain;
    // The vertical angle is the pitch with its sign turned: a pitch of 10 and a turn of 3 give -7,
    // which is set as a pitch of 7.
    GM_HorizontalAngle = Eye().Angles().y + turn.x;
    GM_VerticalAngle = -Eye().Angles().x + turn.y;
    Eye().SetAngles({-GM_VerticalAngle, GM_HorizontalAngle, 0});
  }
  // May shift place along the view, so it comes after the turn, to use the new direction, and
  // before the eye moves.
  SetGMCameraScrollPos(place);
  Eye().SetPosition(motion::Straight(Eye().Position(), place, seconds * GM_Lerp_Speed));
}

void CameraManager::SetGMCameraScrollPos(Vector3& camPos) {
  PATCHABLE(this, camPos);
  constexpr float kPinchSpeed = 7.5f;
  const std::vector<Ref<PointerEvent>> fingers = TouchControls::FingersOnPads();
  if (!mCurrentCamera || fingers.size() < 2) return;
  const PointerEvent &first = *fingers[0], &second = *fingers[1];
  // Without this test two resting fingers, whose gap is unchanged, would count as closing and pull
  // the camera back.
  if (first.delta == Vector2(0) && second.delta == Vector2(0)) return;
  preTouchPos_1 = first.position - first.delta;
  preTouchPos_2 = second.position - second.delta;
  const bool apart =
      glm::distance(first.position, second.position) > glm::distance(preTouchPos_1, preTouchPos_2);
  // The gap decides the direction alone; the speed is fixed, so 0.02 seconds move the place by
  // 0.15.
  camPos += Eye().Forward() * (apart ? kPinchSpeed : -kPinchSpeed) * float(Time::Delta());
}

}  // namespace game
