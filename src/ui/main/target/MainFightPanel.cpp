/*
 * Decides which target frame is visible and keeps mLockIdent, the identity that later updates are
 * compared with. A new target passes through OnLockTarget, which takes down the old frame, records
 * the identity and fills the frame for the unit's kind. OnUpdate polls for what may change without
 * an event, such as will or a unit that has vanished. The listeners in mSubscriptions live from
 * OnPreView to OnDestroy, those in mWhileShown from OnShow to OnHide.
 */
#include "ui/main/target/MainFightPanel.h"

#include "camera/CameraManager.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "net/messages/CallbackDefine.h"
#include "skills/buffs/BuffComponent.h"
#include "ui/main/MainScreenSteps.h"
#include "ui/panels/PanelSteps.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/loading/LoadingManager.h"

namespace game {

void MainFightPanel::OnPreView() {
  PATCHABLE(this);
  IView::OnPreView();
  // The buff slots are found before the listeners are registered, because a buff event draws into
  // them.
  InitBuff();
  AddEvent();
  OnResume();
}

void MainFightPanel::OnShow() {
  PATCHABLE(this);
  IView::OnShow();
  // Clearing first keeps a second OnShow without an OnHide from registering the listener twice.
  mWhileShown.Clear();
  mWhileShown.Message(CallbackDefine::CHECKINFO_SERVER_TITLE_MSG, {this, &MainFightPanel::OnCustomChatMyMsg});
}

void MainFightPanel::OnHide() {
  PATCHABLE(this);
  IView::OnHide();
  mWhileShown.Clear();
}

void MainFightPanel::OnResume() {
  PATCHABLE(this);
  constexpr int kTipAboveOtherPanels = 3000;
  // The order is relative to the panel's own, so it has to be set again when that changes: a panel
  // at 100 puts its tip at 3100. OnPressBuff calls this too when a tip appears.
  mBuffCanvas->sortingOrder = SortOrder() + kTipAboveOtherPanels;
}

void MainFightPanel::OnDestroy() {
  PATCHABLE(this);
  IView::OnDestroy();
  mLockEnemyQueueTemp.Drop();
  mLockEnemyQueueDeleteIndex.clear();
  RemoveEvent();
}

void MainFightPanel::AddEvent() {
  PATCHABLE(this);
  using Panel = MainFightPanel;
  // The strings must match what the senders raise, so a spelling such as
  // MainPanel_OhterPlayerInfoMsg can change only together with theirs.
  static constexpr std::pair<const char*, void (Panel::*)(const Value&)> kListeners[] = {
      {"MainPanel_LockTarget", &Panel::OnLockTargetEvent},
      {"MainPanel_NpcHpMsg", &Panel::OnNpcHpChange},
      {"MainPanel_OhterPlayerInfoMsg", &Panel::OnOtherPlayerInfoChange},
      {"MainPanel_OhterPlayerPKInfoMsg", &Panel::OnOtherPlayerPKInfoChange},
      {"MainPanel_NpcBuffChange", &Panel::OnEnemyBuffChange},
      {"MainPanel_PlayerBuffChange", &Panel::OnOtherPlayerBuffChange},
      {"ShowOtherPlayerInfo", &Panel::OnSelectPlayer},
      {"OtherPlayer_Destroy", &Panel::OnOtherPlayerDestroy},
      {"ShowHatePercent", &Panel::OnHateChange},
      {"BeLockTargetEnemy", &Panel::BeLockTargetEnemy},
      {"UpdateSmallBossBelong", &Panel::OnUpdateBelong},
      {"NpcFloatedEvent", &Panel::OnNpcFloatedEvent},
      {"Shield_Change", &Panel::SetShield},
      {"BuffWillLockAdd", &Panel::OnBuffWillLockAdd},
      {"BuffWillLockDel", &Panel::OnBuffWillLockDel},
      {"OpenEnemyTargetLock", &Panel::setEnemyLockState},
      {"RefreshEnemyLockQueue", &Panel::OnTargetLeft},
      {"SendRayCastEnemy", &Panel::SetRayCastEnemyLock},
      {"RolePKStatesChange", &Panel::SetPKModeChangeLockInfo},
      {"ShowNpcWillLockEvent", &Panel::ShowWillLockEffect},
      {"HideNpcWillLockEvent", &Panel::HideWillLockEffect}};
  for (auto [event, listener] : kListeners) mSubscriptions.Event(event, {this, listener});
  mSubscriptions.Click(*mPlayerBgIma, {this, &Panel::OnClickOtherPlayerIma});
  mSubscriptions.Click(*mCancelNpcIma, {this, &Panel::OnClickCanelLockBtn});
  mSubscriptions.Click(*mCancelPlayerIma, {this, &Panel::OnClickPlayerCanelLockBtn});

  RoleObject* role = UnitObjectManager::Role();
  // A role without a target starts with the frames hidden, which is what a null identity does.
  if (role && role->mLockTargetIdent.IsNull()) OnLockTarget(ToValue(ObjID::zero), false);
}

void MainFightPanel::RemoveEvent() {
  PATCHABLE(this);
  mSubscriptions.Clear();
}

void MainFightPanel::OnUpdate() {
  PATCHABLE(this);
  constexpr int kWillFrames = 5, kCheckFrames = 15;
  IView::OnUpdate();
  // This runs each frame, the steps below at intervals: at 60 frames a second, will is renewed 12
  // times and the lock checked 4 times.
  FollowTargetsThatLeft();
  if (EveryFrames(kWillFrames)) {
    OnNpcWillChange();
    OnPlayerWillChange();
  }
  if (EveryFrames(kCheckFrames)) {
    CheckLockIdent();
    ReleaseNewFriend();
  }
  // This repeats while loading lasts, but ClearOtherPlayer returns at once when the identity is
  // already null.
  if (LoadingManager::Instance->IsLoading()) ClearOtherPlayer();
}

void MainFightPanel::OnLockTarget(const Value& obj, bool force) {
  PATCHABLE(this, obj, force);
  const ObjID ident = IdentIn(obj);
  RoleObject* role = UnitObjectManager::Role();
  if (!force && role && role->isEnemyLock()) return;
  // Taking down the player frame also resets the role's player lock to zero. If the new target is
  // a player, the lock is set again below.
  if (IsActivated(*mOtherPlayerIma)) SetOtherPlayerImaStatus(false, ident);
  // Locking the same unit again leaves its frame up.
  if (ident != mLockIdent || ident.IsNull()) HideFrames();
  // This must come before the frame is filled: FindShownUnit and SetOtherPlayerInfo ignore units
  // that differ from mLockIdent.
  mLockIdent = ident;
  if (role) role->SetLookIdent(ident);
  if (ident.IsNull()) return;

  IUnitObject* unit = UnitObjectManager::Instance->FindUnitObject(ident);
  // The frames go, but mLockIdent and the role keep the identity.
  if (!unit) {
    SetOtherPlayerImaStatus(false, ident);
    return HideFrames();
  }
  // ChooseEnemyFrame reads the component without a test, so a unit lacking one must not get that
  // far.
  if (!unit->BuffComponent) return;
  Activate(*mEnemyBuffIma, true);
  if (unit->UnitType() == kOtherPlayer) {
    SetOtherPlayerImaStatus(true, ident);
    SetOtherPlayerInfo(ident);
  } else if (unit->UnitType() == kNpc) {
    // The order matters: SetBossWillLockEffect does nothing unless the boss frame is active and
    // mLockUnit, which SetTargetInfo sets, is this unit.
    ChooseEnemyFrame(*unit);
    SetTargetInfo(obj);
    SetShield(obj);
    SetBossWillLockEffect(ident, unit->mWillAdding);
  }
}

void MainFightPanel::ChooseEnemyFrame(IUnitObject& npc) {
  const std::optional<EnemyFrame> frame = FrameOf(npc);
  if (!frame) return;
  // The frames are told apart by address, as root refers to the very object that mHudBossIma
  // holds.
  const bool isBoss = &frame->root == mHudBossIma.Get();
  mEnemyIma->SetActive(!isBoss);
  mHudBossIma->SetActive(isBoss);
  Activate(frame->willLock, npc.BuffComponent->HasWillLock());
  if (isBoss) npc.NpcType == kSmallBoss ? UpdateSBossProperties(&npc) : ShowSafely(*m_PlayerInfoPanel, false);
}

void MainFightPanel::HideFrames() {
  mEnemyIma->SetActive(false);
  mHudBossIma->SetActive(false);
  for (Image* part : {&*mEnemyBuffIma, &*mOtherPlayerIma, &*mEnemyWillFillLockIma, &*mHudBossWillFillLockIma,
                      &*mBossHatebackma})
    Activate(*part, false);
}

void MainFightPanel::SetOtherPlayerImaStatus(bool status, const ObjID& ident) {
  PATCHABLE(this, status, ident);
  if (status) {
    mEnemyIma->SetActive(false);
    mHudBossIma->SetActive(false);
    // The buff row is shared with enemies. OnOtherPlayerBuffChange turns it on again for a player
    // who has a BuffComponent.
    Activate(*mEnemyBuffIma, false);
  }
  Activate(*mOtherPlayerIma, status);
  SetLockPlayer(status, ident);
}

void MainFightPanel::SetLockPlayer(bool status, const ObjID& ident) {
  PATCHABLE(this, status, ident);
  if (RoleObject* role = UnitObjectManager::Role()) role->SetLockPlayerIdent(status ? ident : ObjID::zero);
}

void MainFightPanel::CheckLockIdent() {
  PATCHABLE(this);
  // This catches a unit that is gone without an event. Unlike ClearOtherPlayer it keeps
  // mLockIdent.
  if (UnitObjectManager::Instance->FindUnitObject(mLockIdent)) return;
  mEnemyIma->SetActive(false);
  mHudBossIma->SetActive(false);
  Activate(*mEnemyBuffIma, false);
  Activate(*mBuffDesc, false);
  SetWillLockEffectStatus(false);
}

void MainFightPanel::ClearOtherPlayer() {
  PATCHABLE(this);
  if (mLockIdent.IsNull()) return;
  // From here on events about the old unit no longer match.
  mLockIdent = ObjID::zero;
  mEnemyIma->SetActive(false);
  mHudBossIma->SetActive(false);
  Activate(*mOtherPlayerIma, false);
  Activate(*mEnemyBuffIma, false);
  Activate(*mBuffDesc, false);
}

void MainFightPanel::OnOtherPlayerDestroy(const Value& obj) {
  PATCHABLE(this, obj);
  if (IdentIn(obj) != mLockIdent) return;
  mEnemyIma->SetActive(false);
  SetOtherPlayerImaStatus(false, mLockIdent);
  Activate(*mEnemyBuffIma, false);
  Activate(*mBuffDesc, false);
  // This comes last because it may open a frame for the locked unit, which the steps above would
  // hide again.
  ReturnToLocked();
}

void MainFightPanel::OnNpcFloatedEvent(const Value& unit) {
  PATCHABLE(this, unit);
  constexpr int kFloats = 4;
  IUnitObject* npc = UnitIn(unit);
  RoleObject* role = UnitObjectManager::Role();
  if (npc && role && npc == role->mLockTarget().Get() &&
      MirrorOf(*npc).QueryPropByte("BuffEffectState") == kFloats)
    CameraManager::Instance->StartFloat();
}

Ref<IUnitObject> MainFightPanel::RolesTarget() {
  RoleObject* role = UnitObjectManager::Role();
  if (!role) return nullptr;
  IUnitObject* locked = role->LockedByHand();
  return locked ? Ref(locked) : role->mLockTarget();
}

IUnitObject* MainFightPanel::FindShownUnit(const Value& obj) {
  if (IdentIn(obj) != mLockIdent) return nullptr;
  // The unit is looked up anew on each match, so mLockUnit becomes null once the unit is gone. An
  // identity that does not match leaves mLockUnit alone.
  mLockUnit = UnitObjectManager::Instance->FindUnitObject(mLockIdent);
  return mLockUnit.Get();
}

}  // namespace game
