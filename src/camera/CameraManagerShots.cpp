/*
 * Plays camera shots: takes the camera from the role, hangs it in a copy of a prefab and gives it
 * back after a set number of frames. The Start methods describe the request in a Shot, and
 * StartShot checks it, saves the view, loads the prefab and sets the end timer.
 * LoadSkillCameraComplete then places the copy and mounts the camera. ClearCameraAnimation undoes
 * this, whether the timer, a stop or a failed load leads to it. The steps share mCameraIdent,
 * which names the timer, finds the unit and marks a scene shot.
 */
#include "app/defines/GameDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "app/objects/ObjectIn.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "camera/addons/CameraCollision.h"
#include "engine/core/text/Text.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/tween/TweenPath.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"
#include "skills/tables/SkillCameraAnimation.h"
#include "skills/tables/SkillData.h"
#include "ui/hud/HUDManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/paths/NavMeshDataManager.h"
#include "world/weather/BoxRain.h"

namespace game {

namespace {

// The shot's identity is appended to these names. BreakOtherCameraAnimation removes timers by the
// first prefix, which does not match those of a boss's death.
const std::string kShotTimer = "TimerCameraAnimationStartEvent_";
const std::string kDeathShotTimer = "BossDieTimerCameraAnimationEndEvent_";
const std::string kSceneShot = "SceneCamera";

// Units that are not NPCs pass; an NPC needs the event script or one of the three boss types.
bool MayHaveShots(IUnitObject& unit) {
  return !unit.AsNpc() || unit.Script() == "EventNpc" || unit.NpcType == GameDefine::NPC_TYPE_BOSS ||
         unit.NpcType == GameDefine::NPC_TYPE_NORMAL_BOSS || unit.NpcType == GameDefine::NPC_TYPE_WORLD_BOSS;
}

// An identity of digits and minus signs is a unit's; "SceneCamera_7" has letters and gives null.
// The unit is looked up anew because it may have gone while the prefab loaded.
IUnitObject* UnitOfShot(const std::string& ident) {
  bool isUnits = !ident.empty() && ident.find_first_not_of("0123456789-") == ident.npos;
  return isUnits ? UnitObjectManager::Instance->FindUnitObject(ObjID::FromString(ident)) : nullptr;
}

}  // namespace

// One request for a shot. It holds a reference to the caller's string, so it must not outlive the
// call; skill and death shots carry a unit, partner shots an anchor and scene shots neither.
struct CameraManager::Shot {
  enum class Kind { Skill, Partner, Scene, BossDeath };

  Kind kind;
  const std::string& param;
  IUnitObject* unit = nullptr;
  Transform* anchor = nullptr;

  bool IsOfFight() const { return kind == Kind::Skill || kind == Kind::Partner; }
  std::string Ident(int id) const {
    return unit ? unit->Ident().ToString()
                : fmt::format("{}_{}", kind == Kind::Scene ? kSceneShot : "TransCamera", id);
  }
  void LogFault() const {
    if (unit) LogManager::LogError(unit->ModelId, " OnCameraAnimationStartEvent error:", param);
    if (kind == Kind::Partner) LogManager::LogError(" StartTransCameraAnimation error:", param);
  }
  // Needs mCameraIdent already set, since the timer's name is built from it and
  // ClearCameraAnimation removes the timer by the same name. At a usual frame of 1/30 second, 60
  // frames give 2 seconds.
  void EndAfter(int frames, CameraManager& camera) const {
    const bool ofDeath = kind == Kind::BossDeath;
    TimerManager::Instance->AddOnceTimer(
        (ofDeath ? kDeathShotTimer : kShotTimer) + camera.mCameraIdent,
        float(frames) * float(Time::kUsualFrame),
        {&camera, ofDeath ? &CameraManager::OnBossDieTimerCameraAnimationEndEvent
                          : &CameraManager::OnTimerCameraAnimationEndEvent},
        kind == Kind::Scene ? ValueList{kSceneShot} : ValueList());
  }
};

bool CameraManager::MayBeginShot() const {
  return PlayerPrefsManager::Instance->GameOptions_CameraAnimation() && !InCutscene() && !InActAnimation;
}

void CameraManager::StartCameraAnimation(const std::string& param, IUnitObject& unit) {
  PATCHABLE(this, param, unit);
  StartShot({Shot::Kind::Skill, param, &unit});
}

void CameraManager::StartTransCameraAnimation(const std::string& param, Transform* trans) {
  PATCHABLE(this, param, trans);
  StartShot({Shot::Kind::Partner, param, nullptr, trans});
}

void CameraManager::StartSceneCameraAnimation(const std::string& param) {
  PATCHABLE(this, param);
  StartShot({Shot::Kind::Scene, param});
}

void CameraManager::StartBossDieCameraAnimation(const std::string& param, IUnitObject& unit) {
  PATCHABLE(this, param, unit);
  StartShot({Shot::Kind::BossDeath, param, &unit});
}

// The shots of a fight give way to one that runs; the others take the camera from it.
void CameraManager::StartShot(const Shot& shot) {
  using enum Shot::Kind;
  constexpr int kRainPause = 30;  // frames after the shot
  if (shot.IsOfFight()) StopCameraAnim();
  if (!mCurrentCamera || (shot.IsOfFight() && IsCameraAnimation())) return;
  mCameraUnitBoss = false;
  std::vector<std::string_view> parts = Split(shot.param, ',');
  if (parts.size() < 2) return shot.LogFault();
  // "12,45" asks for row 12 for 45 frames; further parts are ignored.
  int id = GameTools::IntParse(std::string(parts[0])), frames = GameTools::IntParse(std::string(parts[1]));
  if (shot.kind == BossDeath && id <= 0) return shot.LogFault();
  if (shot.IsOfFight()) {
    // Summed in 64 bits because a huge frame count would overflow an int. The lock is set before
    // the checks below, so it also holds for a shot they refuse.
    if (BoxRain::Instance) BoxRain::Instance->SetPaizPanelLock(int(int64_t(frames) + kRainPause));
    if (CameraAnimationBoss && (shot.kind == Partner || shot.unit->AsRole())) return;
    if (shot.unit && !MayHaveShots(*shot.unit)) return;
  }

  // Ending the earlier shot first puts the player's view back, so that the lines below save this
  // view and not the one of the shot.
  if (IsCameraAnimation()) ClearCameraAnimation();
  mViewBeforeShot = Eye().Rotation();
  // Kept relative to the role, so if the role moves 10 units during the shot, the camera returns
  // 10 units further on.
  if (mRole) mPlaceBeforeShot = Eye().Position() - mRole->Position();
  // Must precede the load, whose callback drops out when no shot is running.
  SetIsCameraAnimation(true);
  if (shot.kind == Partner) CameraAnimationTrans = shot.anchor;
  if (shot.unit && shot.unit->AsNpc()) {
    CameraAnimationBoss = shot.unit;
    mCameraUnitBoss = true;
  }
  SkillCameraAnimation* row = SkillData::GetCameraAnimation(id);
  if (!row) {
    ClearCameraAnimation();
    return shot.kind == BossDeath ? shot.LogFault() : LogManager::LogError("SkillCameraAnimation null:", id);
  }

  // Only now, since the identity tells the end what to undo.
  if (shot.IsOfFight()) SetCollision(false);
  if (shot.kind == Scene) HUDManager::Instance->SetHUDState(false, HUDManager::Hider::Shot);
  mCameraIdent = shot.Ident(id);
  IResManager::Instance->LoadAsset(ResourcesDefine::mSkillCameraAnimationPath + row->CameraAnimation,
                                   {this, &CameraManager::LoadSkillCameraComplete}, row, IResExtend::Prefab,
                                   true, false);
  // A callback that has already run may have ended the shot, and a timer set now would have
  // nothing to end.
  if (IsCameraAnimation()) shot.EndAfter(frames, *this);  // else there is no template
}

void CameraManager::SetCollision(bool on) {
  auto* box = mCurrentCamera ? mCurrentCamera->GetSceneObject().GetInChildren<CameraCollision>() : nullptr;
  if (box) box->isActive = on;
}

void CameraManager::LoadSkillCameraComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // The shot may have been stopped while its prefab was loading.
  if (!IsCameraAnimation()) return;
  auto* original = dynamic_cast<SceneObject*>(o.Get());
  if (!original) {
    ClearCameraAnimation();
    return LogManager::LogError("LoadSkillCamera Error");
  }
  IUnitObject* unit = UnitOfShot(mCameraIdent);
  if (!unit && !mCameraIdent.starts_with(kSceneShot) && !CameraAnimationTrans) return ClearCameraAnimation();
  auto* row = ObjectIn<SkillCameraAnimation>(obj);
  if (!row) return;

  // A copy, because its path is shifted below and ClearCameraAnimation destroys it.
  mCameraAnimationGo = &SceneObject::Copy(*original);
  Transform& root = mCameraAnimationGo->GetTransform();
  Vector3 base = PlaceShot(root, unit);
  auto* path = mCameraAnimationGo->Get<TweenPath>();
  // Without a path the camera hangs in the named child and the root may follow its subject; with
  // one, the root travels along the points and carries the camera.
  if (!path) {
    mLinerToTarget = false;
    return ChangeParent(mCameraAnimationGo.Get(), row->mCameraChildName, row->mFollowParent, row->mFov,
                        row->mRotate);
  }
  path->orientation = PathOptions::Orientation::AtPosition;
  // The path is stored relative to its subject: a point (1, 2, 0) with base (10, 3, 5) becomes
  // (11, 5, 5).
  path->lookAtPosition += base;
  for (Vector3& point : path->wayPoints) point += base;
  // Must come before the camera is mounted, or it would destroy this copy as the camera's present
  // mount.
  BreakOtherCameraAnimation();
  ChangeParent(root.FindChild(row->CameraAnimation), row->mFov);
  Tweens::Path(root, path->wayPoints, path->duration,
               {.orientation = path->orientation, .lookAtPosition = path->lookAtPosition})
      .SetEase(path->ease, path->easeCurve)
      .SetClock(Tween::Clock::Real);
}

// Puts the root at what the shot is about, but not below the ground. Returns where its path is authored from.
Vector3 CameraManager::PlaceShot(Transform& root, IUnitObject* unit) {
  // A scene shot stands at the world's origin. With both a unit and an anchor, the copy keeps the
  // place it came with.
  bool ofScene = mCameraIdent.starts_with(kSceneShot);
  Transform* subject = unit ? unit->Transform().Get() : CameraAnimationTrans.Get();
  if (ofScene || !subject) {
    root.SetPosition(Vector3(0));
    root.SetRotation(kNoRotation);
  } else if (!unit || !CameraAnimationTrans) {
    root.SetPosition(subject->Position());
    root.SetRotation(subject->Rotation());
  }
  Vector3 place = root.Position();
  float ground = NavMeshDataManager::Instance->GetGroundHeight(place, 0.5f);
  root.SetPosition({place.x, std::max(place.y, ground), place.z});
  // The base takes the ground's height, not the subject's: for a unit at height 4 over ground at
  // 1, the root starts at 4 but the path is laid from 1.
  return ofScene || !subject ? Vector3(0) : Vector3(subject->Position().x, ground, subject->Position().z);
}

// Moves the mounted copy along with the partner's anchor, else the boss, else the role. The
// rotation is left alone.
void CameraManager::FollowShotAnchor() {
  if (!mCameraAnimationFollow || !mCameraAnimationTrans) return;
  IUnitObject* unit = CameraAnimationBoss ? CameraAnimationBoss.Get() : mRole.Get();
  Transform* anchor = CameraAnimationTrans || !unit ? CameraAnimationTrans.Get() : unit->Transform().Get();
  if (anchor) mCameraAnimationTrans->SetPosition(anchor->Position());
}

// Without `go` it takes the camera out again.
void CameraManager::ChangeParent(SceneObject* go, const std::string& childName, bool follow, int fov,
                                 int rotate) {
  PATCHABLE(this, go, childName, follow, fov, rotate);
  if (!mCurrentCamera) return;
  Transform& eye = Eye();
  if (go) {
    mCameraAnimationFollow = follow;
    mCameraAnimationTrans = &go->GetTransform();
    // If the named child is missing, the camera hangs in the root.
    Transform* mount = mCameraAnimationTrans->FindChild(childName);
    eye.SetParent(mount ? mount : &go->GetTransform());
    eye.SetLocalPosition(Vector3(0));
    eye.SetLocalAngles({0, rotate == 1 ? 180 : 0, 0});
    return SetFieldOfView(float(fov));
  }
  // A zero position means that nothing was saved: only the overload for path shots stores one, and
  // it is reset once used.
  if (mAnimationBeginPos != Vector3(0)) {
    eye.SetParent(nullptr);
    eye.SetPosition(std::exchange(mAnimationBeginPos, Vector3(0)));
    eye.SetLocalRotation(std::exchange(mAnimationBeginRot, kNoRotation));
  } else {
    eye.SetLocalRotation(kNoRotation);
    eye.SetParent(nullptr);
  }
  SetFieldOfView(mUseParam ? mUseParam->Fov : mCurrentCamera->fieldOfView);
}

void CameraManager::ChangeParent(Transform* trans, int fov) {
  PATCHABLE(this, trans, fov);
  if (!mCurrentCamera || !trans) return;
  // Saved before the mount changes them. BreakOtherCameraAnimation has already detached the
  // camera, so its local rotation is the one in the world.
  mAnimationBeginPos = Eye().Position();
  mAnimationBeginRot = Eye().LocalRotation();
  Eye().SetParent(trans);
  SetFieldOfView(float(fov));
  Eye().SetLocalPosition(Vector3(0));
  Eye().SetLocalRotation(kNoRotation);
}

void CameraManager::OnTimerCameraAnimationEndEvent(const ValueList& args) {
  PATCHABLE(this, args);
  // EndAfter passes this mark for scene shots alone.
  if (!args.empty() && args.front() == kSceneShot) {
    ChangeCameraMode(CameraMode_25DLock, true);  // in this scene; the player's own choice stays stored
    mIsSwitchCameraMode = false;                 // by a cut
  }
  EndCamera(mCameraIdent);
}

void CameraManager::OnBossDieTimerCameraAnimationEndEvent(const ValueList& args) {
  PATCHABLE(this, args);
  EndCamera(mCameraIdent);
}

void CameraManager::EndCamera(std::string ident) {
  PATCHABLE(this, ident);
  if (ident == mCameraIdent) ClearCameraAnimation();
}

void CameraManager::EndBossDieCamera(std::string ident) {
  PATCHABLE(this, ident);
  if (ident == mCameraIdent) ClearCameraAnimation();
}

void CameraManager::EndAnimCamera() {
  PATCHABLE(this);
  if (IsCameraAnimation()) ClearCameraAnimation();
}

// The end of every shot, also of one that is stopped.
void CameraManager::ClearCameraAnimation() {
  PATCHABLE(this);
  if (mCameraUnitBoss) UnitObjectManager::Instance->BossCameraShowPlayerAndRole(true);
  SetCollision(true);
  // Taken out first, so the shot has no identity left while the rest is undone; the timers and the
  // scene check below use the copy.
  const std::string ident = std::exchange(mCameraIdent, "");
  for (const std::string& timer : {kShotTimer, kDeathShotTimer})
    TimerManager::Instance->RemoveTimer(timer + ident, true);  // it would end the next shot
  CameraAnimationBoss = nullptr;
  CameraAnimationTrans = nullptr;
  mCameraUnitBoss = false;
  // With no object this detaches the camera; the 60 and the 1 are not read on that path.
  ChangeParent(nullptr, "", false, 60, 1);
  // Asked before the flag is cleared, so that a call with no shot running does not throw the
  // camera back to an old view.
  if (IsCameraAnimation()) GiveViewBack();
  SetIsCameraAnimation(false);
  // The camera has left the copy by now; as its child it would be destroyed too.
  if (mCameraAnimationGo) mCameraAnimationGo->Destroy();
  if (!ident.starts_with(kSceneShot)) return;
  HUDManager::Instance->SetHUDState(true, HUDManager::Hider::Shot);
  RaiseEvent("NewGuideFightSetCamera");
}

// From the shot's place the follow, and more so the boss camera, would go back by steps.
void CameraManager::GiveViewBack() {
  if (!mCurrentCamera) return;
  Eye().SetRotation(mViewBeforeShot);
  if (mRole) Eye().SetPosition(mRole->Position() + mPlaceBeforeShot);
}

void CameraManager::StopAllCameraAnimation() {
  PATCHABLE(this);
  ClearCameraAnimation();
  BreakOtherCameraAnimation();
}

void CameraManager::BreakOtherCameraAnimation() {
  PATCHABLE(this);
  Transform* mount = mCurrentCamera ? Eye().Parent() : nullptr;
  if (!mount) return;
  // Detached first, since destroying the mount destroys its children. A mount with a parent is a
  // part inside a copy, so the parent goes instead.
  Eye().SetParent(nullptr);
  (mount->Parent() ? mount->Parent() : mount)->GetSceneObject().Destroy();
  TimerManager::Instance->RemoveTimerByPrefix(kShotTimer);
}

}  // namespace game
