#include "actions/animator/AnimatorComponent.h"
#include "actions/links/LinkNpcManager.h"
#include "actions/movement/HangComponent.h"
#include "engine/scene/SceneObject.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/buffs/BuffComponent.h"
#include "ui/hud/HUD.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

void IUnitObject::ModelStands() {
  if (!ModelObject || !mDataObject) return;
  if (!mIsEmptyRes) mHasHadBody = true;
  if (BuffComponent) BuffComponent->ShowOnNewModel();
  if (mSuperEffect) PlaceSuperEffect();
  RenewLinks();
  OnDeadChange(nullptr);  // the label and the weapon may have come since
  if (IsRoleOrPlayer()) OnBannerChange("");
  if (HudComponent && moveType == MoveType::HANG) HudComponent->SetHangState(true);
  if (IsDead()) return IsRoleOrPlayer() ? CheckPlayerBornDead() : ForceAction(*this, "GetHitGround");
  if (IsRoleOrPlayer()) ShowPose();
  if (!mIsMoving) return;
  // A fresh animator enters its first state now, which would end the walk later.
  if (AnimatorComponent && AnimatorComponent->mAnimator) AnimatorComponent->mAnimator->Update(0);
  MoveState(true);
}

// Both those that have waited for the model and those that were bound to the one before.
void IUnitObject::RenewLinks() {
  // The clip that ends an embrace may have gone with the model, and the link would begin it again.
  for (IUnitObject* holder : {this, linkObj ? linkObj->target.Get() : nullptr})
    if (holder && holder->mPutEmbraceing) holder->EndEmbrace();
  const bool waits = linkObj && linkObj->linkState == LinkState::START;
  OnCreateCallback();
  std::vector<Own<LinkNpcManager>> links = bLinkNpcList;  // a copy: a link may end
  if (!waits && linkObj) links.push_back(linkObj);
  for (const Own<LinkNpcManager>& link : links)
    if (link && link->linkState == LinkState::SUCCESS) link->SetLinkObjPos();
}

void IUnitObject::ShowPose() {
  if (!AnimatorComponent) return;
  if (IsClimbing()) return HangOn();
  if (isHandStand != 0) {
    AnimatorComponent->HandstandWalk();
    if (!mIsMoving) AnimatorComponent->PlayerHandstandIdle();
  }
  if (!mDataObject->QueryPropObject("SitDownObject").IsNull()) OnSitDownObjChange(mDataObject.Get());
  if (mDataObject->QueryPropInt("ActionState") != 0) {
    GiveToPool(mSaEffect);
    OnSocialActionChange("ActionState");
  }
  OnChuangongChange("");
  for (const char* target : {"WorldWarSealTarget", "WorldWarChargeTarget"})
    if (!mDataObject->QueryPropObject(target).IsNull()) SealAndChargeEffect(true);
}

// Who hangs head down already needn't climb again.
void IUnitObject::HangOn() {
  if (!HangComponent) return;
  if ((Rotation() * kUp).y >= 0) return HangComponent->StartHang();
  AnimatorComponent->ForcePlaySocialAction("downidle");
  PlayFeetEffect();
}

}  // namespace game
