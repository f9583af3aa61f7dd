/*
 * Runs an embrace between two units from the change of SnsActObj to the moment they part. A new
 * partner first finishes what is left of earlier embraces, then links the held unit to the holder;
 * StartEmbrace plays both animations, and EmbranceActionCallBack rebinds the link after the
 * opening. An empty property leads to ReleaseEmbrace, which may leave the unlinking to a timer so
 * that the end can play. mEmbrace marks the holder, mBeEmbrace the held one, and mEmbreceOjbId
 * names the partner.
 */
#include "actions/animator/AnimatorComponent.h"
#include "actions/links/LinkNpcManager.h"
#include "app/events/ClientEventDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/timing/TimerManager.h"
#include "features/social/relations/SocialactionsData.h"
#include "session/mirror/GameSceneObj.h"
#include "units/base/IUnitObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

constexpr int kEmbraceAction = 13;
constexpr int kMan = 0, kWoman = 1;
constexpr int kHeldStep = 2, kHoldingStep = 3;  // of the social action
constexpr const char* kSetDownTimer = "Bembrace";
constexpr float kSetDownSeconds = 0.5f;

// May be null, so both users check it before they build a timer name from its ItemId.
const SocialActionViewData* EmbraceRow() {
  return SocialactionsData::GetActionDataById(kEmbraceAction);
}

}  // namespace

bool IUnitObject::mIsEmbrace() const {
  PATCHABLE(this);
  return mEmbrace;
}

void IUnitObject::SetmIsEmbrace(bool value) {
  PATCHABLE(this, value);
  // Refreshes only when the embrace begins, not when the flag is set again or cleared.
  if (value && !mEmbrace && AsPlayer()) UnitObjectManager::Instance->FreshUnitEmptyRes();
  mEmbrace = value;
}

bool IUnitObject::mIsBeEmbrace() const {
  PATCHABLE(this);
  return mBeEmbrace;
}

void IUnitObject::SetmIsBeEmbrace(bool value) {
  PATCHABLE(this, value);
  if (value && !mBeEmbrace && AsPlayer()) UnitObjectManager::Instance->FreshUnitEmptyRes();
  mBeEmbrace = value;
}

void IUnitObject::SetEmbraceStatus(bool flag, bool bFlag) {
  PATCHABLE(this, flag, bFlag);
  SetmIsEmbrace(flag);
  SetmIsBeEmbrace(bFlag);
}

void IUnitObject::OnSocialActionObjChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  ObjID partner = mDataObject->QueryPropObject("SnsActObj");
  // Leaves before the partner is overwritten, because ReleaseEmbrace still looks up the old one
  // and empties the field itself.
  if (partner.IsNull()) return ReleaseEmbrace();
  mEmbreceOjbId = partner;

  // The end of the last embrace, which may still be playing, would end this one.
  auto finishLast = [](IUnitObject& unit) {
    TimerManager& timers = *TimerManager::Instance;
    // The name must be built just as in ReleaseEmbrace, or the old timer would survive and send
    // the unit to idle in the middle of the new embrace.
    if (const SocialActionViewData* row = EmbraceRow())
      timers.RemoveTimer(unit.GuidTimer(std::to_string(row->ItemId)), true);
    if (unit.mPutEmbraceing) unit.EndEmbrace();
    const std::string setDown = unit.GuidTimer(kSetDownTimer);
    // Without a pending set-down there is nothing to hurry. With one, its work is done now instead
    // of when the half second is over.
    if (!timers.HasTimer(setDown)) return;
    timers.RemoveTimer(setDown, true);
    unit.ReSetEmbrace({});
  };
  finishLast(*this);
  // The partner may have an ending of its own under way. If it has no unit yet, only this side is
  // finished.
  if (IUnitObject* other = UnitObjectManager::Instance->FindUnitObject(partner)) finishLast(*other);
  SetEmbraceLink();
}

// The one who is held links to the other. Of a man and a woman that is she; else the step decides.
void IUnitObject::SetEmbraceLink() {
  PATCHABLE(this);
  IUnitObject* partner = UnitObjectManager::Instance->FindUnitObject(mEmbreceOjbId);
  if (!partner || (mSocialActStep != kHeldStep && mSocialActStep != kHoldingStep)) return;
  // A man at step 2 with a woman isn't held, and she at step 3 is. Two men fall back on the step:
  // the one at 2 is held, the one at 3 holds. So a pair at steps 2 and 3 gets exactly one held
  // unit.
  bool isHeld = mSocialActStep == kHeldStep ? !(Sex == kMan && partner->Sex == kWoman)
                                            : Sex == kWoman && partner->Sex == kMan;
  isHeld ? EmbraceLink(*partner) : ConfimEmbraceLink(*partner);
}

// The held unit calls this on itself. The start position depends on both jobs, the holder's first.
void IUnitObject::EmbraceLink(IUnitObject& partner) {
  PATCHABLE(this, partner);
  if (!mEmbreceOjbId.IsNull()) StartLink(partner.mIdent, SocialactionsData::GetStartPos(partner.Job, Job), 0);
}

void IUnitObject::ConfimEmbraceLink(IUnitObject& partner) {
  PATCHABLE(this, partner);
  // Either side may hear of the embrace first. A partner that is already linked is left alone, and
  // one that doesn't know its own partner yet does nothing in EmbraceLink and links itself once
  // its own change arrives.
  if (!partner.linkObj) partner.EmbraceLink(*this);
}

void IUnitObject::StartEmbrace() {
  PATCHABLE(this);
  LinkNpcManager* link = GetTargetLinkObj(mIdent);
  if (link && link->target && link->self)
    PlayEmbreceAction(*link->self, link->self->Sex == Sex ? "EmbraceMM" : "EmbraceMW");
}

void IUnitObject::PlayEmbreceAction(IUnitObject& otherRole, const std::string& actionName) {
  PATCHABLE(this, otherRole, actionName);
  NoticeChatShowStopBtn(true);
  // This unit is the holder and the other is held, so the two flags are set crosswise.
  SetEmbraceStatus(true, false);
  otherRole.NoticeChatShowStopBtn(true);
  otherRole.SetEmbraceStatus(false, true);
  if (otherRole.AnimatorComponent) otherRole.AnimatorComponent->PlayBEmbrace();
  mEmbraceIng = true;
  if (AnimatorComponent) AnimatorComponent->ForcePlaySocialAction(actionName);
}

void IUnitObject::EmbranceActionCallBack() {
  PATCHABLE(this);
  mEmbraceIng = false;
  if (LinkNpcManager* link = GetTargetLinkObj(mIdent)) link->ChangeBind();
}

void IUnitObject::PlayBEmbraceMoceStatus(bool status) {
  PATCHABLE(this, status);
  IUnitObject* held = AttachedUnit();
  if (!held || !held->AnimatorComponent) return;
  status ? held->AnimatorComponent->PlayBEmbraceWalk() : held->AnimatorComponent->PlayBEmbraceIdle();
}

void IUnitObject::ReleaseEmbrace() {
  mEmbraceIng = false;
  NoticeChatShowStopBtn(false);
  game::AnimatorComponent* body = AnimatorComponent.Get();
  auto partner = [this] { return UnitObjectManager::Instance->FindUnitObject(mEmbreceOjbId); };
  if (mEmbrace && body && body->isEmbraceStatus()) {
    // The holder lets go with an animation. mPutEmbraceing stays set until EndEmbrace, and the
    // timer sends the unit to idle after the row's ActionEndTime; without a row no timer is
    // started.
    body->PlayEmbraceEnd();
    mPutEmbraceing = true;
    if (const SocialActionViewData* action = EmbraceRow()) {
      std::string timer = GuidTimer(std::to_string(action->ItemId));
      TimerManager::Instance->AddOnceTimer(timer, action->ActionEndTime,
                                           {this, &IUnitObject::OnChangeRoleState}, {timer, "Idle"});
    }
  } else if (mEmbrace) {
    // The holder isn't in the pose, so there is no end to wait for, and the held unit is freed at
    // once.
    if (body) body->PlayerPlayIdle();
    if (IUnitObject* held = partner()) held->UnLink();
  } else if (mBeEmbrace && body && body->isBEmbrace()) {
    // While the holder is still there, the held unit waits half a second before it unlinks. With
    // the holder gone it unlinks right away.
    if (partner()) {
      TimerManager::Instance->AddOnceTimer(GuidTimer(kSetDownTimer), kSetDownSeconds,
                                           {this, &IUnitObject::ReSetEmbrace});
    } else {
      UnLink();
    }
  } else if (mBeEmbrace && body) {
    body->PlayerPlayIdle();
  }
  // Comes last, because the branches above read the flags and the partner.
  SetEmbraceStatus(false, false);
  mEmbreceOjbId = ObjID();
}

void IUnitObject::EndEmbrace() {
  PATCHABLE(this);
  // Whoever was held may have gone. The end would then drop whatever the unit takes up next.
  if (IUnitObject* held = AttachedUnit()) held->UnLink();
  mPutEmbraceing = false;
}

void IUnitObject::ReSetEmbrace(const ValueList& args) {
  PATCHABLE(this, args);
  // Runs when the timer fires or early from OnSocialActionObjChange, so it drops the timer in
  // either case. The arguments go unread.
  TimerManager::Instance->RemoveTimer(GuidTimer(kSetDownTimer));
  UnLink();
  if (AnimatorComponent && AnimatorComponent->isBEmbrace()) AnimatorComponent->PlayerPlayIdle();
}

void IUnitObject::NoticeChatShowStopBtn(bool status) {
  PATCHABLE(this, status);
  if (AsRole()) RaiseEvent(ClientEventDefine::NoticeChatPanelShowStopBtn, status);
}

bool IUnitObject::CheckEmbraceSexStatus() const {
  PATCHABLE(this);
  IUnitObject* held = AttachedUnit();
  // With nobody attached this is true, so it doesn't prove that there is an embrace.
  return !held || held->Sex == Sex;
}

bool IUnitObject::CheckEmbraceStatus() const {
  PATCHABLE(this);
  // The flag falls as soon as the release begins, while the end may still be playing, so the
  // animator is asked as well.
  return AnimatorComponent && (mEmbrace || AnimatorComponent->isEmbraceAll());
}

bool IUnitObject::CheckBEmbraceStatus() const {
  PATCHABLE(this);
  return AnimatorComponent && (mBeEmbrace || AnimatorComponent->isBEmbrace());
}

}  // namespace game
