/*
 * Runs the transfer cast, from the wish to leave a scene to the cast pose and its effect.
 * SetRoleTransfer puts the questions that apply, about the group or the scene switch, and the way
 * leads on to ContinueTransfer. There CanTransfer decides whether to refuse, to cast now or to try
 * again by timer. SetIsTransfer starts or ends the cast, and mIsTransfer holds its state. The
 * callback has to outlast the dialogs and the wait, so it travels as UI data, event argument or
 * timer argument.
 */
#include "actions/animator/AnimatorComponent.h"
#include "actions/fighting/AutoFightComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "features/quests/executor/QuestManager.h"
#include "net/messages/CustomHeader.h"
#include "resources/ResourcesDefine.h"
#include "session/commands/GameCommand.h"
#include "session/role/RolePropQueryMgr.h"
#include "skills/battle/ClientBattleManager.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/effects/EffectManager.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

// The answers of CanTransfer.
enum CastReadiness : uint8_t { kMayNotCast, kMayCast, kMayCastLater };

constexpr int kPlayAction = 0, kBreakAction = 1, kCastActionId = 2;
constexpr const char* kKeptContinuation = "CSMessageBoxOkArg";

// Gives a null delegate when the value holds something of another type, instead of letting the
// error out.
VoidDelegate ContinuationIn(const Value& value) {
  try {
    return value.As<VoidDelegate>();
  } catch (const Error&) {
    return nullptr;
  }
}

}  // namespace

bool IUnitObject::IsTransfer() const {
  PATCHABLE(this);
  return mIsTransfer;
}

void IUnitObject::SetIsTransfer(bool value) {
  PATCHABLE(this, value);
  if (IsDead()) return;
  if (value && !mIsTransfer) {
    if (CanTransfer() != kMayCast) return;
    StopAutoMove(false, false);
  } else if (!value && mIsTransfer) {
    // Cleared before the event goes out, so that a listener asking IsTransfer already sees the
    // cast as over.
    mIsTransfer = false;
    EffectManager::Instance->StopCSEffect();
    if (AsRole()) RaiseEvent(ClientEventDefine::Transfer_False);
    if (AutoFightComponent) AutoFightComponent->SetAutoFight(false);
    ForceAction(*this, "NormalIdle");
  }
  // Also reached when the value does not change: a repeated true replays the pose and effect, a
  // repeated false only raises the event.
  mIsTransfer = value;
  RaiseEvent(ClientEventDefine::BreakProgress);
  if (!mIsTransfer) return;
  if (AnimatorComponent) AnimatorComponent->PlayCS();
  EffectManager::Instance->StopCSEffect();
  EffectManager::Instance->PlayCSEffect(this, CastEffectPath());
}

std::string IUnitObject::CastEffectPath() {
  return ChangeResource || AsNpc() ? ResourcesDefine::GetCSEffectPartner()
                                   : ResourcesDefine::GetCSEffect() + ModelId;
}

uint8_t IUnitObject::CanTransfer() const {
  PATCHABLE(this);
  if (IsDead()) return kMayNotCast;
  for (BuffType hindrance : {BuffType_10, BuffType_11, BuffType_12, BuffType_13})
    if (BuffComponent && BuffComponent->HasBuff(hindrance) != -1) return kMayNotCast;
  if (Occupations() & kKeepsItsPose) return kMayNotCast;
  // Answered before the animator tests below, which look for idling or running and could tell a
  // unit in one of these poses to wait.
  if (CheckPlaySocialAction() || CheckPlayWorldAction() || mIsTransfer) return kMayCast;
  if (!AnimatorComponent) return kMayNotCast;
  if (UnitObjectManager::Role() == this && ClientBattleManager::Instance().AwaitsSkill())
    return kMayCastLater;
  return AnimatorComponent->isIdle() || AnimatorComponent->isFightIdle() || AnimatorComponent->isRun()
             ? kMayCast
             : kMayCastLater;
}

void IUnitObject::SetRoleTransfer(const VoidDelegate& callback) {
  PATCHABLE(this, callback);
  constexpr int kOkOrCancel = 2;
  // An open talk dialog drops the request; the callback is not kept.
  if (GUIManager::Instance->HasView(GameDefine::Panel_TalkDialog)) {
    if (QuestManager::Excuting()) RaiseEvent(ClientEventDefine::CloseExcuteTaskEffect);
    return;
  }
  if (IsDead()) return callback();
  // Only a grouped role in a big world scene gets the group question; otherwise the way goes
  // straight to the scene prompt.
  if (RolePropQueryMgr::GroupID() <= 0 || !GameTools::IsBigWorldScene()) return LeaveSceneOrAsk(callback);

  Own<Object> question = Make<ClientConstDefine::MessageBoxPanelData>(
      kOkOrCancel, TextData::GetText("UI_Transfer_InGroup"), "", ToValue(callback),
      ObjectDelegate(this, &IUnitObject::DirectSetRoleTransfer), nullptr);
  IView::SetUIData("MessageBoxPanel", question);
  // DirectSetRoleTransfer reads the callback under this key and not from its argument, so it must
  // be stored before the box opens.
  IView::SetUIData(kKeptContinuation, ToValue(callback));
  GUIManager::Instance->CreateView("MessageBoxPanel", false);
}

void IUnitObject::DirectSetRoleTransfer(const Value& arg) {
  PATCHABLE(this, arg);
  VoidDelegate callback = ContinuationIn(IView::GetUIData(kKeptContinuation));
  IsDead() ? callback() : LeaveSceneOrAsk(callback);
}

void IUnitObject::LeaveSceneOrAsk(const VoidDelegate& callback) {
  // For units other than the role the callback is dropped here.
  if (!AsRole()) return;
  AsRole()->ManulSwitchScenePrompt() ? RaiseEvent(ClientEventDefine::OpenLeaveScenePrompt, ToValue(callback))
                                     : ContinueTransfer(callback);
}

void IUnitObject::ContinueTransfer(const VoidDelegate& callback) {
  PATCHABLE(this, callback);
  constexpr float kRetrySeconds = 1;
  TimerManager& timers = *TimerManager::Instance;
  if (mIsTransfer) SetIsTransfer(false);  // its progress bar would otherwise end the new cast
  if (AutoFightComponent && AutoFightComponent->AutoFight()) AutoFightComponent->SetAutoFight(false);
  switch (CanTransfer()) {
    case kMayNotCast:
      timers.RemoveTimer(kTransferWaitTimer, true);
      ShowTip(TextData::GetCSharpText("CS_Tips_001"));
      RaiseEvent(ClientEventDefine::BreakAutoPath);  // the walk that was to go on there
      break;
    case kMayCast:
      // The cast is switched on before the callback runs, so the callback can already find
      // IsTransfer true.
      SetIsTransfer(true);
      callback();
      timers.RemoveTimer(kTransferWaitTimer, true);
      break;
    case kMayCastLater:
      timers.RemoveTimer(kTransferWaitTimer, true);  // the last wish counts
      // Each retry comes back through ContinueTransfer, which drops this timer and, if the answer
      // is still to wait, sets a new one.
      timers.AddRepeatTimer(kTransferWaitTimer, kRetrySeconds, -1,
                            {this, &IUnitObject::TimerContinueTransfer}, {ToValue(callback)});
      break;
  }
}

void IUnitObject::TimerContinueTransfer(const ValueList& args) {
  PATCHABLE(this, args);
  if (!args.empty()) ContinueTransfer(ContinuationIn(args[0]));
}

// Sends the pair 0 and 2 to start the cast; Send2ServerCancelCS sends 1 and 2, and both stay
// silent for units other than the role.
void IUnitObject::Send2ServerCS() {
  PATCHABLE(this);
  if (AsRole())
    GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_PLAY_ACTION, kPlayAction, kCastActionId);
}

void IUnitObject::Send2ServerCancelCS() {
  PATCHABLE(this);
  if (AsRole())
    GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_PLAY_ACTION, kBreakAction, kCastActionId);
}

void IUnitObject::CancelCS() {
  PATCHABLE(this);
  if (AnimatorComponent) AnimatorComponent->CancelCS();
}

}  // namespace game
