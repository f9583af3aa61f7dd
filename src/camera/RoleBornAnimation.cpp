/*
 * Flies the camera along an easing curve from a start marker to an end marker, both hung on the
 * role. InitAnimData reads the setting and the curve and places the markers, Play restarts the
 * clock, and Tick moves the camera. Stop destroys the markers and the curve's object and hands the
 * camera back to CameraManager. Tick calls Stop itself when something it needs is gone or the way
 * is no longer usable.
 */
#include "camera/RoleBornAnimation.h"

#include "app/log/LogManager.h"
#include "app/tools/GameTools.h"
#include "camera/AnimCurvesContainer.h"
#include "camera/CameraManager.h"
#include "config/game/GameData.h"
#include "engine/core/math/Motion.h"
#include "engine/core/text/Text.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

// Each marker takes three numbers of position and three of angles. The end's begin at index 7, so
// the last one read is 12 and 13 are needed.
static constexpr size_t kFlightValues = 13, kFirstOfEnd = 7;

void RoleBornAnimation::InitAnimData(const Value& data) {
  PATCHABLE(this, data);
  CameraAnimBase::InitAnimData(data);
  if (m_PointList.empty() || !m_AnimContainer) Load();  // a flight that was cut short lost it with its level
  // Returning here leaves a first flight without an end marker, and Tick stops such a flight.
  if (m_PointList.size() < kFlightValues)
    return LogManager::LogError("global.xml, ChangeSceneCamera: it needs ", kFlightValues, " numbers");
  if (!m_AnimContainer || m_AnimContainer->curves.empty())
    return LogManager::LogError("AnimCurve/AnimCurve has no curve");
  if (!UnitObjectManager::Role()) return;
  m_EaseCurve = m_AnimContainer->curves.front();
  const Transform& start = PlaceMarker(m_StartPoint, "CameraAnimStart", 0);
  m_OriginalLocation = start.Position();
  m_OriginalRotation = start.Rotation();
  Transform& end = PlaceMarker(m_EndPoint, "CameraAnimEnd", kFirstOfEnd);
  // May move the end marker, so its place is read afterwards.
  RestAsModeDoes(end);
  m_TargetLocation = end.Position();
  m_TargetRotation = end.Rotation();
  // The longest distance that Tick accepts between the start and the moving end.
  m_OriginalLength = glm::distance(m_OriginalLocation, m_TargetLocation);
}

void RoleBornAnimation::Load() {
  // Numbers beyond the thirteenth are dropped, and a list that is already full gains nothing when
  // the curve is loaded again.
  for (std::string_view part : Split(GameData::GetGameData("ChangeSceneCamera"), ','))
    if (m_PointList.size() < kFlightValues) m_PointList.push_back(GameTools::FloatParse(std::string(part)));
  // InitAnimData tests the container right after Load, so a callback that comes later is too late
  // for that attempt.
  auto keep = [this](const Own<Object>& o, const Value&) {
    if (auto* original = dynamic_cast<SceneObject*>(o.Get());
        original && original->Get<AnimCurvesContainer>())
      m_AnimContainer = SceneObject::Copy(*original).Get<AnimCurvesContainer>();
  };
  IResManager::Instance->LoadAsset("AnimCurve/AnimCurve", {this, keep}, {}, IResExtend::Prefab, false, false);
}

// The setting has the place of the free camera at its usual zoom.
void RoleBornAnimation::RestAsModeDoes(Transform& end) {
  const CameraManager& camera = *CameraManager::Instance;
  RoleObject& role = *UnitObjectManager::Role();
  const bool restsAsSet = camera.mCameraMode == CameraMode_3D && !camera.mHasOwnZoom;
  if (restsAsSet || !camera.mUseParam || !role.LookAtPoint()) return;
  const CameraParams& row = *camera.mUseParam;
  const Quaternion view = role.Rotation() * FromEuler({row.LookDownAngle, 0, 0});
  // With an Offset.z of -10 and a resting zoom of 0.8, the end lies 8 units behind the look-at
  // point.
  end.SetPosition(role.LookAtPoint()->Position() + view * kForward * row.Offset.z * camera.RestingZoom());
  end.SetRotation(view);
}

// Creates the marker once and then reuses it. The caller must have checked the length of the list
// and that there is a role.
Transform& RoleBornAnimation::PlaceMarker(Ref<SceneObject>& marker, const char* name, size_t firstValue) {
  if (!marker) marker = &SceneObject::Create(name);
  const float* v = &m_PointList[firstValue];
  SetTransformProperties(*marker, Ref(UnitObjectManager::Role())->Transform().Get(), {v[0], v[1], v[2]},
                         {v[3], v[4], v[5]});
  return marker->GetTransform();
}

void RoleBornAnimation::SetTransformProperties(SceneObject& go, Transform* lParent, const Vector3& lPos,
                                               const Vector3& lRot) {
  PATCHABLE(this, go, lParent, lPos, lRot);
  Transform& place = go.GetTransform();
  // The parent comes first, as the values below are relative to it.
  place.SetParent(lParent);
  place.SetLocalPosition(lPos);
  place.SetLocalAngles(lRot);
  place.SetLocalScale(Vector3(1));
}

void RoleBornAnimation::Play() {
  PATCHABLE(this);
  CameraAnimBase::Play();
  m_CurrentTime = 0;
}

void RoleBornAnimation::Stop() {
  PATCHABLE(this);
  CameraAnimBase::Stop();
  if (m_StartPoint) m_StartPoint->Destroy();
  if (m_EndPoint) m_EndPoint->Destroy();
  if (m_AnimContainer) m_AnimContainer->GetSceneObject().Destroy();
  m_StartPoint = m_EndPoint = nullptr;
  m_AnimContainer = nullptr;
  m_EaseCurve.reset();

  CameraManager& camera = *CameraManager::Instance;
  camera.mCameraAnimFlag = camera.mLinerToTarget = false;
  camera.SetturnToFollow(true);
  camera.mbLookAtTarget = true;
  // Holds this object until the function returns, since the manager may have been its last owner.
  Own<CameraAnimBase> self = std::exchange(camera.cameraAnim, nullptr);
  camera.ResetCamera();
}

void RoleBornAnimation::CheckAnimation() {
  PATCHABLE(this);
  CameraAnimBase::CheckAnimation();
}

void RoleBornAnimation::Tick() {
  PATCHABLE(this);
  if (!Running()) return;
  if (!m_EndPoint || !m_EaseCurve) return Stop();
  CameraAnimBase::Tick();
  // m_AddOffset is a single push to the clock, cleared below once this call has got past its
  // checks.
  m_CurrentTime += float(Time::Delta()) + m_AddOffset;
  CameraManager& camera = *CameraManager::Instance;
  Transform* eye = camera.mCurrentCamerTransform();
  RoleObject* role = UnitObjectManager::Role();
  if (!eye || !role || !role->LookAtPoint()) return Stop();
  // The end marker moves with the role, so it is read again, while the start stays where it was in
  // the world.
  m_TargetLocation = m_EndPoint->GetTransform().Position();
  m_TargetRotation = m_EndPoint->GetTransform().Rotation();
  // With a first length of 12, a role that has carried the end to 12.5 away ends the flight.
  if (glm::distance(m_OriginalLocation, m_TargetLocation) > m_OriginalLength) return Stop();
  // It would rest there, behind a wall, for as long as the role stands still.
  if (camera.BeforeObstacles(role->LookAtPoint()->Position(), m_TargetLocation) != m_TargetLocation)
    return Stop();
  m_AddOffset = 0;
  // The curve is read at the elapsed time, not at a fraction of a duration, so its own keys set
  // the pace.
  float share = m_EaseCurve->Evaluate(m_CurrentTime);
  eye->SetPosition(motion::Straight(m_OriginalLocation, m_TargetLocation, share));
  eye->SetRotation(motion::Turn(m_OriginalRotation, m_TargetRotation, share));
}

}  // namespace game
