/*
 * Chooses, keeps and drops the unit that the role aims at. UpdateLockEnemyRemote runs once the
 * wait after creation is over: it drops units that may no longer be locked, then lets Retarget
 * check the present target or PickFirstTarget look for one, and their result decides whether the
 * server is told. Picks and locks by hand share lockTarget, and mIsEnemyLock tells them apart.
 * While the joystick is held, mLastLockUnit remembers the unit locked by hand, so lockTarget can
 * move to another and return on release.
 */
#include "actions/fighting/AutoFightComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/log/LogManager.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "camera/story/StoryPlayManager.h"
#include "engine/scene/Time.h"
#include "input/role_control/RoleControlManager.h"
#include "session/commands/GameCommand.h"
#include "units/kinds/NpcObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "units/shared/UnitMarks.h"
#include "units/tables/NpcData.h"
#include "world/loading/LoadingManager.h"

namespace game {

// The target, the marks on the units and what the server is told are kept in step here, and the frames follow
// the events raised here. What the player locks by a tap or the lock button comes from
// MainFightPanelLocking.cpp.

namespace {

using Marker = ClientConstDefine::LOCKEFFECTTYPE;

// Whether the panels show an NPC that is locked.
bool IsWorthShowing(IUnitObject& unit) {
  if (IsOneOf(unit.NpcType, {1, 2, 3, 4, 6, 7, 14, 15, 23, 30})) return true;
  return unit.IsNpcWith(NpcTrait::LockedByRow) &&
         FieldOr(NpcData::GetNpcItem(unit.ConfigId()), &NpcItem::CanBeLocked);
}

bool ForbidsLock(const IUnitObject& unit) {
  return unit.IsDead() || MirrorOf(unit).QueryPropInt("CantBeLtdLock") > 0;
}

bool IsWithinCircle(const RoleObject& role, const IUnitObject& unit) {
  // Only x and z count, so height plays no part here; Retarget limits the slope separately with
  // GetLockDegree.
  Vector3 centre = role.Position(), point = unit.Position();
  return GameTools::InCircle({centre.x, centre.z}, role.mRangeRad, {point.x, point.z});
}

}  // namespace

Ref<IUnitObject> RoleObject::mLockTarget() const {
  PATCHABLE(this);
  return lockTarget;
}

void RoleObject::SetmLockTarget(const Ref<IUnitObject>& value) {
  PATCHABLE(this, value);
  // A remembered unit loses its box when another becomes the target. Null leaves the box alone,
  // and neither the panels nor the server are told here.
  SetLastTargetEffect(value.Get());
  lockTarget = value;
}

bool RoleObject::isEnemyLock() const {
  PATCHABLE(this);
  return mIsEnemyLock;
}

void RoleObject::SetisEnemyLock(bool value) {
  PATCHABLE(this, value);
  // Setting true also forgets the remembered unit and hides its mark, while false leaves it in
  // place, so that it can still return when the joystick is let go.
  SetLastTargetStatus(value);
  mIsEnemyLock = value;
  if (!value) mIsLockedByBlow = false;
}

void RoleObject::SetLastTargetEffect(IUnitObject* unit) {
  PATCHABLE(this, unit);
  if (mLastLockUnit && unit && unit->Ident() != mLastLockUnit->Ident())
    mLastLockUnit->SetLockEffectStatus(Marker::HIDE_BOX);
}

void RoleObject::SetLastTargetStatus(int flag) {
  PATCHABLE(this, flag);
  if (!flag || !mLastLockUnit) return;
  mLastLockUnit->SetLockEffectStatus(Marker::HIDE);
  mLastLockUnit = nullptr;
}

void RoleObject::CheckPressJoySetLock(bool press) {
  PATCHABLE(this, press);
  if (press) {
    if (!lockTarget || !mIsEnemyLock || mIsLockedByBlow) return;
    // This runs in each frame of steering. In the first one nothing is remembered yet, so the
    // target is only stored below; later the box shows whenever the target is the remembered unit.
    if (mLastLockUnit == lockTarget) lockTarget->SetLockEffectStatus(Marker::SHOW_BOX);
    if (!mLastLockUnit) mLastLockUnit = lockTarget;
  } else if (mLastLockUnit) {
    if (lockTarget && lockTarget != mLastLockUnit) lockTarget->SetLockEffectStatus(Marker::HIDE);
    SetmLockTarget(mLastLockUnit);
    mLastLockUnit->SetLockEffectStatus(Marker::SHOW_BOX);
    // It must be forgotten before SetisEnemyLock(true), which would otherwise hide the marker that
    // was just shown.
    mLastLockUnit = nullptr;
    SetisEnemyLock(true);
  }
}

void RoleObject::UpdateLockEnemyRemote() {
  PATCHABLE(this);
  // The methods called below use AutoFightComponent without testing it, so nothing may go on
  // without it.
  if (!AutoFightComponent || LoadingManager::Instance->IsLoadingLevel()) return;
  if (mLastLockUnit && !MayStayLocked(*mLastLockUnit)) EndLockByHand();
  MarkAfterShot();
  if (!lockTarget && !mLastLockUnit) SetisEnemyLock(false);
  if (!mShowTarget || StoryPlayManager::Instance->PlayCGing) return EndEveryLock();
  // The panels learn of the loss at once, the server no sooner than the next call.
  if (lockTarget && !MayStayLocked(*lockTarget)) return LockTargetClear();
  if (lockTarget ? Retarget() : PickFirstTarget()) TellServerOfTarget();
}

bool RoleObject::MayStayLocked(IUnitObject& unit) {
  // A target without a Transform has to go here, because CheckCurLockTargetRect dereferences it
  // later in the same frame.
  if (IsTeammate(unit) || IsHiddenByServer(unit) || ForbidsLock(unit) || !unit.Transform()) return false;
  if (AutoFightComponent->AutoFight() && unit.Script() == GameDefine::NPC_SCRIPT::EventNpc) return false;
  return !unit.IsNpc || !UnitObjectManager::Instance->IsTeam(this, &unit);
}

bool RoleObject::Steers() const {
  return isPress && !mIsArrow;
}

bool RoleObject::Retarget() {
  IUnitObject& target = *lockTarget;
  const bool waits = mDisableLockIndex < mDisableLockFrame;  // after a blow, whether or not he steers
  // The wait is counted before any return, so it runs out on every path. With 3 frames in all and
  // one passing per call, the index goes from 0 to 3 in three calls and the fourth may search.
  if (waits) mDisableLockIndex += Time::UsualFramesPassed();
  if (mIsEnemyLock && !isPress) return true;  // the server may know another from the steering before
  // A target too far above or below is dropped unless it is locked by hand, which
  // PreLockTargetClear respects.
  if (std::abs(GetLockDegree(target)) > mDegree) return PreLockTargetClear(), false;
  if (AutoFightComponent->AutoFight()) {
    // Automatic fighting doesn't switch targets here; one outside the circle is dropped only if
    // CheckHideLockUI finds no reason to keep it.
    if (!IsWithinCircle(*this, target)) CheckHideLockUI();
    return true;
  }
  // The target has been cleared when this is true, so the reference above must not be used any
  // more.
  if (CheckCurLockTargetRect()) return false;
  if (waits) return false;

  IUnitObject* found =
      Steers() ? SearchAlongJoystick() : GetNearestEnemyInRect(Transform().Get(), mRectWidth, mRectHeight);
  if (!found) found = GetAngleNestEnemyInRange();
  if (!found) {
    if (target.AsPlayer()) AnnounceLockAndShow(ObjID::zero);
    PreLockTargetClear();
  } else if (found != &target) {
    // This must precede Lock, since it hides the mark of the old target, which it reads from
    // lockTarget.
    EndLockByBlow();
    Lock(*found, IsWorthShowing(*found));
  }
  return true;
}

bool RoleObject::PickFirstTarget() {
  IUnitObject* found = Steers()                          ? SearchAlongJoystick()
                       : AutoFightComponent->AutoFight() ? GetNearestEnemyInRange(true)
                                                         : GetAngleNestEnemyInRange();
  // True although nothing was found, so that the server hears that an earlier target is gone.
  if (!found) return CheckHideLockUI(), true;
  if (IsHiddenByServer(*found)) return false;
  Lock(*found, IsWorthShowing(*found) || found->NpcType == GameDefine::NPC_TYPE_S_BOSS);
  return true;
}

void RoleObject::Lock(IUnitObject& unit, bool shown) {
  SetmLockTarget(&unit);
  if (shown) return SetLockTargetUI();
  if (!unit.AsNpc()) return JudgeTargetIsPlayer(unit);
  // An NPC that isn't shown can remain the target with no mark announced, but CheckHideLockUI may
  // clear it, so callers must read lockTarget afresh afterwards.
  AnnounceLock(ObjID::zero);
  CheckHideLockUI();
}

void RoleObject::EndLockByBlow() {
  if (!std::exchange(mIsLockedByBlow, false)) return;
  SetisEnemyLock(false);
  lockTarget->SetLockEffectStatus(Marker::HIDE);
}

void RoleObject::LockByHand(IUnitObject& unit) {
  mIsLockedByBlow = false;
  // This drops a unit remembered from steering; otherwise letting go of the joystick would replace
  // the new choice with the old one.
  SetisEnemyLock(true);
  SetmLockTarget(&unit);
  mLockTargetIdent = unit.Ident();
  GameCommand::Select(mLockTargetIdent, 0);
}

void RoleObject::ReleaseByHand() {
  SetLockPlayerIdent(ObjID::zero);
  EndEveryLock();
  mLockTargetIdent = ObjID::zero;
  GameCommand::Select(mLockTargetIdent, 0);
}

IUnitObject* RoleObject::LockedByHand() const {
  // The remembered unit comes first, because during steering lockTarget may be a mere pick.
  return mLastLockUnit ? mLastLockUnit.Get() : mIsEnemyLock ? lockTarget.Get() : nullptr;
}

void RoleObject::EndLockByHand() {
  // Taken before the next calls clear the fields it is read from. If B is remembered while A is
  // the target, B loses its mark and A is locked again as an ordinary pick; if B is the target
  // itself, none remains.
  IUnitObject* locked = LockedByHand();
  if (!locked) return;
  SetLastTargetStatus(true);
  SetisEnemyLock(false);
  if (lockTarget.Get() == locked) SetmLockTarget(nullptr);
  AnnounceLockAndShow(ObjID::zero);
  if (lockTarget) Lock(*lockTarget, IsWorthShowing(*lockTarget));
}

void RoleObject::EndEveryLock() {
  // In the reverse order EndLockByHand could announce the other target again just before it is
  // cleared.
  LockTargetClear();
  EndLockByHand();
}

// A unit that becomes the target during a shot of the camera isn't marked in it.
void RoleObject::MarkAfterShot() {
  bool hasShot = CameraManager::Instance->IsCameraAnimation();
  // Goes on only in the first frame after a shot: for true, true, false, that is the third.
  if (!std::exchange(mHadShot, hasShot) || hasShot) return;
  for (IUnitObject* unit : {lockTarget.Get(), mLastLockUnit.Get()}) {
    NpcObject* npc = unit ? unit->AsNpc() : nullptr;
    if (unit && (!npc || npc->TargetEffectShow())) MarkAsLocked(*unit);  // or its animation hides the marker
  }
}

void RoleObject::AnnounceLock(ObjID ident) {
  mMarkedIdent = ident;
  RaiseEvent(ClientEventDefine::MainPanel_LockTarget, ToValue(ident));
}

void RoleObject::AnnounceLockAndShow(ObjID ident) {
  AnnounceLock(ident);
  RaiseEvent(ClientEventDefine::MainPanel_LockTargetUI, ToValue(ident));
}

void RoleObject::TellServerOfTarget() {
  ObjID selected = lockTarget && lockTarget->Transform() ? lockTarget->Ident() : ObjID::zero;
  // With no target on either side nothing is sent. The loss of a target still goes out, because
  // mLockTargetIdent then holds the old ident.
  if (selected.IsNull() && mLockTargetIdent.IsNull()) return;
  mLockTargetIdent = selected;
  GameCommand::Select(selected, 0);
}

bool RoleObject::CheckCurLockTargetRect() {
  PATCHABLE(this);
  // A unit locked by hand isn't bound to a region, but one locked by a blow is. For the rest, with
  // mRangeRad at 10 and no steering, a target 12 away on the ground is dropped. When the rectangle
  // applies, a missing JoyLockTrans counts as outside.
  if (!lockTarget || (LockedByHand() == lockTarget.Get() && !mIsLockedByBlow)) return false;
  UnitObjectManager& units = *UnitObjectManager::Instance;
  // Who is picked on the way stays the target while he is near.
  bool inside = !Steers() || mIsEnemyLock ? IsWithinCircle(*this, *lockTarget)
                : mRangeType ? units.InSector(*Transform(), *lockTarget->Transform(), mLockRad, mLockAngle)
                             : JoyLockTrans() && units.InRect(*Ref(JoyLockTrans()), lockTarget->Position(),
                                                              mRectWidth, mRectHeight);
  if (!inside) LockTargetClear();
  return !inside;
}

void RoleObject::SetLockTargetUI() {
  PATCHABLE(this);
  if (lockTarget) AnnounceLockAndShow(lockTarget->Ident());
}

void RoleObject::JudgeTargetIsPlayer(IUnitObject& target) {
  PATCHABLE(this, target);
  if (UnitObjectManager::Instance->IsTeam(this, &target)) {
    LogManager::LogError("11111: the target is on the role's own side");
    // The units are told that nobody is locked, yet lockTarget stays set. In the two ready scenes
    // below nothing is announced at all.
    AnnounceLock(ObjID::zero);
  } else if (!IsOneOf(SceneModeNow(), {SceneMode::PVP15ReadyScene, SceneMode::TeamPVPReadyScene})) {
    AnnounceLockAndShow(target.Ident());
  }
}

void RoleObject::CheckHideLockUI() {
  PATCHABLE(this);
  if (!lockTarget || lockTarget->Script() == GameDefine::NPC_SCRIPT::NinjaArenaNpc || PKModel == 1) return;
  // Both must hold, so during a fight even a target that can't be attacked is kept.
  if (!UnitObjectManager::Instance->CheckCanAttack(this, lockTarget.Get()) &&
      MirrorOf(*this).QueryPropInt("LogicState") != GameDefine::LS_FIGHTING)
    LockTargetClear();
}

void RoleObject::LockTargetClear() {
  PATCHABLE(this);
  // Automatic fighting loses its target even if the role has none, hence the order of these two
  // lines.
  if (AutoFightComponent) AutoFightComponent->SetTargetUnit(nullptr);
  if (!lockTarget) return;
  if (mLastLockUnit == lockTarget) SetLastTargetStatus(true);
  SetmLockTarget(nullptr);
  // If another unit is still remembered, the lock by hand stays on, and letting go of the joystick
  // makes that unit the target again.
  if (!mLastLockUnit) SetisEnemyLock(false);
  AnnounceLockAndShow(ObjID::zero);
  CameraManager::Instance->StopFloat();
}

void RoleObject::PreLockTargetClear() {
  PATCHABLE(this);
  if (!mIsEnemyLock) LockTargetClear();
}

const Nullable<std::vector<ObjID>>& RoleObject::HurtList() const {
  PATCHABLE(this);
  return mHurtList;
}

void RoleObject::SetHurtList(const Nullable<std::vector<ObjID>>& value) {
  PATCHABLE(this, value);
  mHurtList = value;
}

void RoleObject::AddHurtList(const ObjID& ident) {
  PATCHABLE(this, ident);
  if (AutoFightComponent && AutoFightComponent->AutoFight()) {
    // Automatic fighting keeps no record of attackers, so whatever was gathered before is emptied.
    if (mHurtList.IsThere()) mHurtList.clear();
    return;
  }
  if (!Contains(mHurtList, ident)) mHurtList.push_back(ident);
  // Also for an attacker already in the list, so that a continuing fight keeps the list alive.
  mLastHurtTime = 0;
}

void RoleObject::CheckHurtTarget() {
  PATCHABLE(this);
  if (lockTarget || (AutoFightComponent && AutoFightComponent->AutoFight())) return;
  IUnitObject* nearest = nullptr;
  // Starting from the radius leaves out attackers at or beyond it: with 10, attackers at 12, 7 and
  // 4 give the one at 4. Unlike the circle test, this distance includes height.
  float least = mRangeRad;
  // The loop goes over a copy, so a change to the list meanwhile can't disturb it.
  for (const ObjID& ident : std::vector<ObjID>(mHurtList)) {
    IUnitObject* attacker = UnitObjectManager::Instance->FindUnitObject(ident);
    if (!attacker || ForbidsLock(*attacker)) continue;
    if (float away = distance(attacker->Position(), Position()); away < least)
      nearest = attacker, least = away;
  }
  if (!nearest) return;
  SetmLockTarget(nearest);
  // The role isn't turned while the player steers, as that would work against his direction.
  if (!RoleControlManager::Instance->mIsPress) Turn2Target(nearest);
  AnnounceLock(nearest->Ident());
}

void RoleObject::ShowTargetUI(bool show) {
  PATCHABLE(this, show);
}

void RoleObject::ResetCameraActionToNormal(const ValueList& args) {
  PATCHABLE(this, args);
}

}  // namespace game
