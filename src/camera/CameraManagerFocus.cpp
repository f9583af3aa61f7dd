/*
 * Points the camera at an NPC, the player's role, another transform or a cutscene shot, and
 * chooses which layers it draws meanwhile. The NPC and role focuses first pick the unit, then let
 * HoldFocus hide bystanders and HUD, and place the eye after that. They also end a focus: when no
 * unit is found, HoldFocus gets false and shows the layers again. Hiding works on the camera's
 * culling mask and leaves the units as they are, while the Set...Layer methods move the models
 * themselves.
 */
#include "app/defines/GameDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "camera/story/StoryData.h"
#include "camera/story/StoryPlayManager.h"
#include "engine/core/math/Motion.h"
#include "engine/cutscene/Cutscene.h"
#include "engine/render/Camera.h"
#include "engine/render/Layers.h"
#include "engine/scene/SceneObject.h"
#include "render/image/Quorel_Blur.h"
#include "render/post/PostProcessingStack.h"
#include "ui/hud/HUDManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

void MoveModelToLayer(IUnitObject* unit, const std::string& layerName) {
  int layer = Layers::Number(layerName);
  if (unit && unit->ModelObject && unit->IsSeen() && layer >= 0)
    GameTools::SetLayer(unit->ModelObject->GetTransform(), layer);
}

// An id of 0 means no unit. One without a transform counts as none too, because FaceUnit uses the
// transform unchecked.
IUnitObject* UnitToFocus(int64_t configId) {
  IUnitObject* unit =
      configId != 0 ? UnitObjectManager::Instance->FindNearestUnitObjectByConfigId(configId) : nullptr;
  return unit && unit->Transform() ? unit : nullptr;
}

void ShowOnlyViewedModel(CameraManager& camera, bool only) {
  HUDManager::Instance->CameraCullLayer(GameDefine::LayerMask_Hud, !only);
  for (const std::string& layer :
       {GameDefine::LayerMask_Player, GameDefine::LayerMask_Npc, GameDefine::LayerMask_Effect})
    camera.CameraCullLayer(layer, !only);
  camera.CameraCullLayer(GameDefine::LayerMask_ModelView, only);
}

}  // namespace

// Changes one bit and leaves the others: with layer 1 and a mask of binary 1011, hiding gives 1001
// and showing again gives 1011.
void CameraManager::CameraCullLayer(const std::string& layerName, bool show) {
  PATCHABLE(this, layerName, show);
  if (!mCurrentCamera) return;
  auto bit = int32_t(Layers::Bit(Layers::Number(layerName)));
  int32_t& mask = mCurrentCamera->cullingMask;
  mask = show ? mask | bit : mask & ~bit;
}

void CameraManager::SetOneNpcLayer(int64_t configId, const std::string& layerName) {
  PATCHABLE(this, configId, layerName);
  if (configId != 0)
    MoveModelToLayer(UnitObjectManager::Instance->FindUnitObjectByConfigId(configId), layerName);
}

// An empty script matches all NPCs on the old layer. Those that are not seen stay where they are,
// as MoveModelToLayer passes over them.
void CameraManager::SetAllCanSeeNpcLayer(const std::string& script, const std::string& oldLayerName,
                                         const std::string& layerName) {
  PATCHABLE(this, script, oldLayerName, layerName);
  int oldLayer = Layers::Number(oldLayerName);
  UnitObjectManager::Instance->ForEachUnit([&](IUnitObject& unit) {
    if (!unit.AsNpc() || !unit.ModelObject || unit.ModelObject->Layer() != oldLayer) return;
    if (script.empty() || unit.Script() == script) MoveModelToLayer(&unit, layerName);
  });
}

void CameraManager::SetPlayerLayer(const std::string& layerName) {
  PATCHABLE(this, layerName);
  MoveModelToLayer(UnitObjectManager::Role(), layerName);
}

// Also releases the focus: an id of 0, or one that finds no unit, brings the layers back and
// switches the post-processing off.
void CameraManager::FocusNPC(int64_t configId, const Vector3& offset, const Vector3& offsetRetate,
                             bool lookatNpc, bool firstUseCameraPoint) {
  PATCHABLE(this, configId, offset, offsetRetate, lookatNpc, firstUseCameraPoint);
  if (!mCurrentCamera) return;
  IUnitObject* unit = UnitToFocus(configId);
  HoldFocus(unit, GameDefine::LayerMask_Player);
  if (unit) FaceUnit(*unit, offset, offsetRetate, lookatNpc, firstUseCameraPoint);
  if (mPostProcess) mPostProcess->SetEnabled(unit);
}

void CameraManager::FocusNPCByWorldPositon(int64_t configId, const Vector3& position, const Vector3& rotation,
                                           bool lookatNpc) {
  PATCHABLE(this, configId, position, rotation, lookatNpc);
  if (!mCurrentCamera) return;
  IUnitObject* unit = UnitToFocus(configId);
  HoldFocus(unit, GameDefine::LayerMask_Player);
  if (unit) {
    Eye().SetPosition(position);
    Eye().SetAngles(rotation);
    if (lookatNpc) Eye().LookAt(unit->Position());
  }
  // With a unit but without lookatNpc the post-processing is left as it was; a release switches it
  // off either way.
  if (mPostProcess && (!unit || lookatNpc)) mPostProcess->SetEnabled(unit);
}

void CameraManager::FocusPlayer(bool focus, const Vector3& offset, const Vector3& offsetRetate,
                                bool lookatNpc) {
  PATCHABLE(this, focus, offset, offsetRetate, lookatNpc);
  if (!mCurrentCamera) return;
  RoleObject* role = UnitObjectManager::Role();
  bool held = focus && role && role->Transform();
  HoldFocus(held, GameDefine::LayerMask_Npc);
  if (held) {
    FaceUnit(*role, offset, offsetRetate, lookatNpc, true);
    // HoldFocus shows this layer just when a focus was already held, so it is shown here in case
    // something else, such as FashionHideAllUnit, has hidden it.
    CameraCullLayer(GameDefine::LayerMask_Player, true);
  } else if (mBlur) {
    mBlur->SetEnabled(false);
  }
  if (mPostProcess) mPostProcess->SetEnabled(held);
}

// From the front, or as the unit's own camera point says.
void CameraManager::FaceUnit(IUnitObject& unit, const Vector3& offset, const Vector3& turn, bool looks,
                             bool usesPoint) {
  // A camera point replaces both offset and turn. Without one the view runs against the unit's
  // forward direction, so the camera looks into its face, and offset is measured in the axes of
  // that view.
  Transform* point = usesPoint ? unit.TalkCameraPoint.Get() : nullptr;
  Quaternion view = LookAlong(point ? point->Forward() : -unit.Transform()->Forward());
  Eye().SetPosition(unit.Position() + view * (point ? point->LocalPosition() * Vector3(1, 1, -1) : offset));
  // The turn is added angle by angle: a view with a yaw of 180 and a turn of (0, 10, 0) gives a
  // yaw of 190.
  Eye().SetRotation(point ? view : FromEuler(ToEuler(view) + turn));
  if (looks) Eye().LookAt(unit.Position());
}

void CameraManager::HoldFocus(bool held, const std::string& bystanders) {
  if (held) EndAnimCamera();  // or a shot would take the view away when it ends
  // Had FocusPlayer hidden the Npc layer, a following FocusNPC would otherwise leave it hidden, as
  // it hides Player. InActAnimation still tells of the previous focus here, so it must not be set
  // any earlier.
  if (InActAnimation)         // a focus of the other kind may have hidden others
    for (const std::string& layer : {GameDefine::LayerMask_Player, GameDefine::LayerMask_Npc})
      CameraCullLayer(layer, true);
  if (RoleObject* role = UnitObjectManager::Role()) role->mShowTarget = !held;
  for (const std::string& layer :
       {bystanders, GameDefine::LayerMask_Monster, GameDefine::LayerMask_Hud, GameDefine::LayerMask_Effect})
    CameraCullLayer(layer, !held);
  CameraCullLayer(GameDefine::LayerMask_Talk, held);
  InActAnimation = held;
  SetmSmooth(!held);
}

void CameraManager::FocusTarget(Transform* target, const Vector3& offset, const Vector3& rotation) {
  PATCHABLE(this, target, offset, rotation);
  if (!mCurrentCamera || !target) return;
  // The offset is in world axes and does not turn with the target, unlike the one in FaceUnit.
  Eye().SetPosition(target->Position() + offset);
  Eye().SetAngles(rotation);
}

// Begins a turn that EaseRotation completes: within a degree of the goal it clears mInFashionMode
// and switches smooth and smart rotation off.
void CameraManager::ChangeFahionCameraMode() {
  PATCHABLE(this);
  SetCameraAct(CameraAction_Fashion);
  SetmSmooth(true);
  SetAutoRotate(true);
  mInFashionMode = true;
  mRotateMode = CameraRotateMode_Reset;
  mFollowAngleOffset = mFashionAngle;
}

void CameraManager::FashionHideAllUnit() {
  PATCHABLE(this);
  ShowOnlyViewedModel(*this, true);
}

void CameraManager::FashionShowAllUnit() {
  PATCHABLE(this);
  ShowOnlyViewedModel(*this, false);
  RaiseEvent("JoyStickPanel_CanControl", true);
}

void CameraManager::SynchronousCGCamera(int storyID) {
  PATCHABLE(this, storyID);
  const StoryItem* row = StoryData::GetStoryItem(storyID);
  if (!row || !row->needSynchronous || !mCurrentCamera) return;
  Cutscene* cutscene = StoryPlayManager::Instance->GetCurrCutScene();
  Transform* shot =
      cutscene ? cutscene->GetTransform().FindChild("[ CAMERA SHOTS ]/" + row->cgCameraName) : nullptr;
  if (!shot) return;
  Eye().SetPosition(shot->Position());
  // The shot's rotation goes into the angle that following works from, not onto the eye, so the
  // follow camera carries on from the shot's direction.
  mCameraQuaternion = shot->Rotation();
  InActAnimation = false;
}

void CameraManager::FightEndBegin() {
  PATCHABLE(this);
  const Vector3 kBesideRole(-1, -2, 0);
  // Both flags are set before the checks below, so the fight counts as over even when the camera
  // cannot be placed.
  InActAnimation = false;
  FightOver = true;
  mRole = UnitObjectManager::Role();
  Transform* point = LookAtPoint();
  if (!point || !mCurrentCamera) return;
  Vector3 middle = point->PointToWorld(point->LocalPosition() + kBesideRole);
  Eye().SetPosition(middle + point->Forward() * mDistance);
  Eye().LookAt(middle);
  // The direction is levelled first, so that a camera higher or lower than the role does not tilt
  // him.
  mRole->SetRotation(LookAlong(motion::Level(Eye().Position() - mRole->Position())));
}

void CameraManager::FightEndFinish() {
  PATCHABLE(this);
  InActAnimation = FightOver = false;
}

}  // namespace game
