/*
 * Decides whom the role is locked onto and keeps the lock marks, the target frame and the queue of
 * candidates in step. Picks from a ray cast, a blow, a selection or the lock button all end in
 * SetTrueLockUnit, which refuses units that cannot be locked. Two things must be told apart: the
 * unit the role has locked by hand, and mLockIdent, whom the frame shows; they differ while the
 * player looks at a friend. The role holds lockEnemyQueue and lockEnemyIndex, the place of the
 * candidate to lock next.
 */
#include "session/gm/GMManager.h"
#include "ui/main/MainScreenSteps.h"
#include "ui/main/target/MainFightPanel.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "units/shared/UnitMarks.h"

namespace game {

namespace {

using LockMark = ClientConstDefine::LOCKEFFECTTYPE;

// A null unit is allowed and fails. The properties are read last, after the checks for data and
// death, and any CantBeLtdLock above zero forbids the lock.
bool CanBeLocked(const IUnitObject* unit) {
  return unit && unit->DataObject() && !unit->IsDead() && MirrorOf(*unit).QueryPropByte("RoleHide") == 0 &&
         MirrorOf(*unit).QueryPropInt("CantBeLtdLock") <= 0;
}

UnitObjectManager::Units LockCandidates(RoleObject& role) {
  constexpr float kReach = 15;
  UnitObjectManager::Units found = UnitObjectManager::Instance->GetEnemysInCircle(
      &role, role.Position(), role.Transform()->Forward(), kReach, 0, true, false);
  // CanBeLocked has to come first: it turns away null references, which the call of IsTeammate
  // would dereference.
  std::erase_if(found,
                [](const Ref<IUnitObject>& unit) { return !CanBeLocked(unit.Get()) || IsTeammate(*unit); });
  return found;
}

}  // namespace

// A refused unit leaves the present lock, its mark and the queue as they were. Force is only
// handed on to OnLockTarget.
void MainFightPanel::SetTrueLockUnit(IUnitObject* unit, bool force, bool updateQueue) {
  PATCHABLE(this, unit, force, updateQueue);
  RoleObject* role = UnitObjectManager::Role();
  if (!CanBeLocked(unit) || !role || role->IsDead()) return;
  // The former target's mark goes before LockByHand changes the lock. If the same unit is locked
  // again, ShowTargetUI brings its mark back below.
  HideTargetUI(role->mLockTarget().Get());
  role->LockByHand(*unit);
  OnLockTarget(ToValue(unit->Ident()), force);
  ShowTargetUI(unit);
  // A caller that is walking the queue passes false, because a rebuild would set its place back.
  if (updateQueue) updateEnemyLockQueue({});
  if (!GMManager::Instance->GMAccess()) return;
  role->mGMLockTargetNpc = unit;
  RaiseEvent("GMSelectNpc");
}

void MainFightPanel::SetRayCastEnemyLock(const Value& unit) {
  PATCHABLE(this, unit);
  SetTrueLockUnit(UnitIn(unit), true, true);
}

void MainFightPanel::BeLockTargetEnemy(const Value& unit) {
  PATCHABLE(this, unit);
  RoleObject* role = UnitObjectManager::Role();
  IUnitObject* enemy = UnitIn(unit);
  if (!role || !enemy || IsTeammate(*enemy)) return;
  const Ref target = role->mLockTarget();
  // A blow does not pull the role off another enemy he has locked, nor off another target while
  // mIsPress holds.
  if (target.Get() != enemy && (role->isEnemyLock() || (target && role->mIsPress()))) return;
  // Both answers are taken before SetTrueLockUnit, which changes what LockedByHand returns.
  const bool wasLocked = role->LockedByHand() == enemy, wasChosen = wasLocked && !role->mIsLockedByBlow;
  SetTrueLockUnit(enemy, true, !wasLocked);  // or the lock button would lock him once more
  // A lock the player had already chosen stays a chosen one when a blow lands on the same enemy.
  // The second test keeps the flag down if the lock was refused.
  role->mIsLockedByBlow = !wasChosen && role->LockedByHand() == enemy;
}

void MainFightPanel::OnSelectPlayer(const Value& obj) {
  PATCHABLE(this, obj);
  const ObjID ident = IdentIn(obj);
  RoleObject* role = UnitObjectManager::Role();
  if (!role || role->IsDead()) return;
  IUnitObject* player = UnitObjectManager::Instance->FindUnitObject(ident);
  if (!ident.IsNull() && (!player || player->IsDead())) return;  // the frame goes on showing whom it shows
  mLockIdent = ident;
  role->SetLookIdent(ident);
  // Only a null ident gets here without a unit, since an unknown one has returned above; this
  // empties the frame.
  if (!player) return SetOtherPlayerImaStatus(false, ident);
  if (IsTeammate(*player) || UnitObjectManager::Instance->IsTeam(role, player)) {
    SetOtherPlayerImaStatus(true, ident);
    SetOtherPlayerInfo(ident);
    // Teammates are shown but not locked. With GM access the code goes on and locks them too.
    if (!GMManager::Instance->GMAccess()) return;
  }
  SetTrueLockUnit(player, true, true);
}

// Rebuilds the queue with the locked target in front and the index on the one after him. With A,
// B, C found and C locked, the queue becomes C, A, B and the index 1, so A is next. If the target
// is not among the candidates, or there is none, the order stays and the index is 0.
void MainFightPanel::updateEnemyLockQueue(const Value& ignored) {
  PATCHABLE(this, ignored);
  RoleObject* role = UnitObjectManager::Role();
  if (!role) return;
  auto& queue = role->lockEnemyQueue;
  queue = lockEnemyQueueTemp = LockCandidates(*role);
  auto locked = std::ranges::find(queue, role->mLockTarget());
  role->lockEnemyIndex = locked == queue.end() ? 0 : 1;
  if (locked != queue.end()) std::rotate(queue.begin(), locked, locked + 1);
}

// A whole crowd may leave in one frame, and the queue is made anew once for all of it.
void MainFightPanel::OnTargetLeft(const Value&) {
  mTargetHasLeft = true;
}

void MainFightPanel::FollowTargetsThatLeft() {
  if (std::exchange(mTargetHasLeft, false)) updateEnemyLockQueue({});
}

// Each call moves the lock one candidate on, and after the last one ends it. With A and B near and
// nothing locked, the first call locks A, the second B, and the third releases B and rebuilds the
// queue.
void MainFightPanel::setEnemyLockState(const Value& ignored) {
  PATCHABLE(this, ignored);
  FollowTargetsThatLeft();
  RoleObject* role = UnitObjectManager::Role();
  if (!role) return;
  auto& queue = role->lockEnemyQueue;
  int& next = role->lockEnemyIndex;
  const bool hasLocked = role->isEnemyLock();
  if (!hasLocked) queue.clear(), next = 0;
  // Once the end of the queue is reached under a lock, newcomers are not merged, so the round can
  // end even as enemies keep arriving.
  if (!hasLocked || next < std::ssize(queue)) MergeLockCandidates(*role);

  // The index moves on before the lock is set, and false keeps SetTrueLockUnit from rebuilding the
  // queue and losing that place.
  if (next < std::ssize(queue)) return SetTrueLockUnit(queue[next++].Get(), true, false);
  if (!hasLocked) return;
  if (role->mLockTarget()) HideTargetUI(role->mLockTarget().Get());
  role->EndEveryLock();
  updateEnemyLockQueue({});
}

// Those who have left go without another being skipped; those who have come are next.
void MainFightPanel::MergeLockCandidates(RoleObject& role) {
  auto& queue = role.lockEnemyQueue;
  int& next = role.lockEnemyIndex;
  mLockEnemyQueueTemp = LockCandidates(role);
  mLockEnemyQueueDeleteIndex.clear();
  // Each unit found in both lists is struck from the new one, so what remains there is newcomers
  // only.
  for (int i = 0; i < std::ssize(queue); ++i)
    if (!queue[i] || !std::erase(mLockEnemyQueueTemp, queue[i])) mLockEnemyQueueDeleteIndex.push_back(i);
  // Runs from the highest index down, so that an erasure does not shift the indices still to be
  // handled.
  for (auto gone = mLockEnemyQueueDeleteIndex.rbegin(); gone != mLockEnemyQueueDeleteIndex.rend(); ++gone) {
    queue.erase(queue.begin() + *gone);
    if (*gone < next) --next;
  }
  // Keeps the insertion point within the queue; an index equal to its size appends.
  next = std::clamp(next, 0, int(queue.size()));
  queue.insert(queue.begin() + next, mLockEnemyQueueTemp.begin(), mLockEnemyQueueTemp.end());
}

void MainFightPanel::SetPKModeChangeLockInfo(const Value& ignored) {
  PATCHABLE(this, ignored);
  UnitObjectManager& units = *UnitObjectManager::Instance;
  RoleObject* role = UnitObjectManager::Role();
  IUnitObject* unit = mLockIdent.IsNull() ? nullptr : units.FindUnitObject(mLockIdent);
  if (!unit || !role) return;
  if (units.IsTeam(role, unit)) {
    role->EndLockByHand();
    mLockIdent = ObjID::zero;
  }
  // The ident comes from the unit, as mLockIdent may just have been set to zero.
  OnLockTarget(ToValue(unit->Ident()), false);
}

// Peace also comes without a change of the role's mode: between guilds, or as a player leaves his own.
void MainFightPanel::ReleaseNewFriend() {
  RoleObject* role = UnitObjectManager::Role();
  IUnitObject* locked = role ? role->LockedByHand() : nullptr;
  // SetPKModeChangeLockInfo works on mLockIdent, so the locked player must also be the one shown.
  // GM access is left out because it may lock teammates on purpose.
  if (!locked || !locked->AsPlayer() || locked->Ident() != mLockIdent || GMManager::Instance->GMAccess())
    return;
  if (UnitObjectManager::Instance->IsTeam(role, locked)) SetPKModeChangeLockInfo({});
}

void MainFightPanel::OnLockTargetEvent(const Value& obj) {
  PATCHABLE(this, obj);
  RoleObject* role = UnitObjectManager::Role();
  if (!role) return;
  // A null ident empties the frame; any other matters only if it is the unit locked by hand.
  if (IdentIn(obj).IsNull()) return OnLockTarget(obj, false);
  const IUnitObject* locked = role->LockedByHand();
  if (locked && locked->Ident() == IdentIn(obj)) ReturnToLocked();  // from a look at a friend
}

void MainFightPanel::OnClickCanelLockBtn(SceneObject* go) {
  PATCHABLE(this, go);
  RoleObject* role = UnitObjectManager::Role();
  if (!role || !mLockUnit) return;
  if (role->isEnemyLock()) {
    HideTrueEffect(mLockUnit.Get());
    role->ReleaseByHand();
  }
  OnLockTarget(ToValue(ObjID::zero), false);
}

// While the frame shows someone else, the first click only leads back to the locked enemy; the
// lock itself is given up when there is nobody to return to.
void MainFightPanel::OnClickPlayerCanelLockBtn(SceneObject* go) {
  PATCHABLE(this, go);
  if (!ReturnToLocked()) OnClickCanelLockBtn(go);
}

// True means that the frame has been switched back to the locked unit. A unit that is now on the
// role's team is not returned to.
bool MainFightPanel::ReturnToLocked() {
  RoleObject* role = UnitObjectManager::Role();
  IUnitObject* locked = role ? role->LockedByHand() : nullptr;
  if (!locked || locked->Ident() == mLockIdent || UnitObjectManager::Instance->IsTeam(role, locked))
    return false;
  OnLockTarget(ToValue(locked->Ident()), true);
  MarkAsLocked(*locked);  // a look at a teammate hides the marks of players
  return true;
}

void MainFightPanel::ShowTargetUI(IUnitObject* unit) {
  PATCHABLE(this, unit);
  if (unit) unit->SetLockEffectStatus(LockMark::SHOW);
}

// Null is allowed, since SetTrueLockUnit passes the former target without asking whether there was
// one.
void MainFightPanel::HideTargetUI(IUnitObject* unit) {
  PATCHABLE(this, unit);
  if (unit) unit->SetLockEffectStatus(LockMark::HIDE);
}

void MainFightPanel::HideTrueEffect(IUnitObject* unit) {
  PATCHABLE(this, unit);
  if (unit) unit->SetLockEffectStatus(LockMark::HIDE_SELECT);
}

}  // namespace game
