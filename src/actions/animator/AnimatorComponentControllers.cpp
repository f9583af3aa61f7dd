/*
 * Chooses, loads and swaps the animator's controllers: the base one, a social one, one for QTE
 * actions and others by name. A request first looks for a controller it already holds, and
 * otherwise starts a load whose completion method activates and keeps the result. Ending a social
 * action or releasing the controllers brings the base one back. Since loads finish later, the
 * completion methods check again what the request had checked.
 */
#include "actions/animator/ActionDefine.h"
#include "actions/animator/AnimatorComponent.h"
#include "actions/gear/LiveComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/settings/GlobalData.h"
#include "engine/core/Lookup.h"
#include "features/social/relations/SocialactionsData.h"
#include "resources/CacheManager.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"
#include "session/mirror/GameSceneObj.h"
#include "units/base/IUnitObject.h"

namespace game {

namespace {

constexpr const char* kBuilderModel = "10110013";  // what all players are in the player-built scene

// Gives null when the load brought nothing or an asset of another type, so the completion methods
// need one test for both cases.
Own<AnimatorController> AsController(const Own<Object>& asset) {
  return Own<AnimatorController>(dynamic_cast<AnimatorController*>(asset.Get()));
}

// The mirrored object of a player; null for other units.
GameSceneObj* PlayerData(IUnitObject& unit) {
  return unit.IsRoleOrPlayer() ? unit.DataObject().Get() : nullptr;
}

// A transformation of 1 or more replaces the player's own model: 305 gives "305", while 0 falls
// back to the Resource property.
Nullable<std::string> ShownModel(const GameSceneObj& player) {
  int64_t transformation = player.QueryPropInt64(ClientConstDefine::RoleChangeModel);
  if (transformation >= 1) return std::to_string(transformation);
  return player.QueryPropString("Resource");
}

}  // namespace

Nullable<std::string> AnimatorComponent::GetActionRAControllerModel(IUnitObject& targetObj) {
  PATCHABLE(targetObj);
  const GameSceneObj* player = PlayerData(targetObj);
  if (!player) return targetObj.ModelId;
  // In the player-built scene the common model applies to untransformed players; a transformation
  // still wins.
  if (GlobalData::IsDIYOpen && player->QueryPropInt64(ClientConstDefine::RoleChangeModel) == 0)
    return kBuilderModel;
  return ShownModel(*player);
}

std::string AnimatorComponent::GetActionRAControllerQTE(IUnitObject& targetObj) {
  PATCHABLE(targetObj);
  // The player-built scene makes no difference here: a player transformed into 305 gets "305qte"
  // there too.
  if (const GameSceneObj* player = PlayerData(targetObj)) return ShownModel(*player) + "qte";
  const auto& byJob = ActionDefine::QteRuntimeController;
  // Jobs count from 1, so job 1 takes entry 0. A job outside the list gives an empty name, which
  // SetQteRuntimeController takes as nothing to load.
  return targetObj.Job >= 1 && targetObj.Job <= int(byJob.size()) ? byJob[targetObj.Job - 1] : "";
}

// Does nothing for a null controller or one already set, so callers need not test either, and a
// running controller is not set a second time.
void AnimatorComponent::Activate(const Own<AnimatorController>& controller) {
  if (controller && mAnimator && mAnimator->Controller() != controller.Get())
    mAnimator->SetController(controller.Get());
}

void AnimatorComponent::ReleaseControllers() {
  // Cancelled first, so that a load still under way cannot fill the cache again after it is
  // emptied.
  mControllerLoad.Cancel();
  // The base controller goes back in before the others are unloaded, as one of them may be the
  // active one.
  Activate(mBRAnimatorController);
  if (CacheManager* cache = CacheManager::Instance.Get()) {
    if (mQRAnimatorController) cache->Unload(mQRAnimatorController->Name(), 1);
    // The map's keys serve as the names to unload, so they must be the names under which the cache
    // manager knows the assets.
    for (const auto& [name, controller] : Controllers(mCachedController)) cache->Unload(name, 1);
  }
  mQRAnimatorController = nullptr;
  mCachedController.clear();
}

void AnimatorComponent::LoadRuntimeAnimatorComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  if (!mAnimator) return;
  // Positions in the list that came with the load request. Whoever starts the load must fill it in
  // this order.
  enum { kPath, kReplay, kRoleDead, kLayer, kAction };
  const ValueList& play = obj.AsList();
  if (Own<AnimatorController> controller = AsController(o)) {
    // The path becomes the controller's name, and through it the key in mCachedController and the
    // name given to Unload.
    controller->SetName(play.at(kPath).AsText());
    Activate(controller);
    // try_emplace keeps an entry that is already there, so a second load of the same path does not
    // replace the first.
    mCachedController.try_emplace(controller->Name(), controller);
  }
  // Played even if no controller came, in which case the action runs on the active one.
  RealForcePlayAction(play.at(kAction).AsText(), play.at(kReplay).AsBool(), play.at(kRoleDead).AsBool(),
                      int(play.at(kLayer).AsInt()));
}

void AnimatorComponent::ForcePlaySocialAction(const std::string& actionName) {
  PATCHABLE(this, actionName);
  if (!mAnimator || !UnitObject) return;
  // Units other than players have no social controller to fetch, so they play the action on what
  // they have.
  if (!IsRoleOrPlayer()) return Force(actionName);
  SetSocialRuntimeController(actionName);
  mAnimator->Play(actionName, kBodyLayer);
}

void AnimatorComponent::SetSocialRuntimeController(const std::string& actionName) {
  PATCHABLE(this, actionName);
  if (!mAnimator || !UnitObject) return;
  const Nullable<std::string> model = GetActionRAControllerModel(*UnitObject);
  // With model "305" and animator "dance" the path is "305/dance". If the table gives an empty
  // name the path ends in "/", which OnNextSocialAnimator looks for.
  OnNextSocialAnimator(actionName, model + "/" + SocialactionsData::GetSocialAnimator(model, actionName));
}

void AnimatorComponent::OnNextSocialAnimator(const std::string& animatorName, const std::string& path) {
  PATCHABLE(this, animatorName, path);
  mControllerLoad.Cancel();
  // A controller found here becomes the current social one before it is activated, because
  // IsSocialControllerActive compares against that field.
  if (const auto* cached = Lookup(mCachedSocialConDic, animatorName)) {
    mSRAnimatorController = *cached;
    return Activate(mSRAnimatorController);
  }
  if (path.ends_with('/')) return;  // the table names none, so the active controller has the action
  IResManager::Instance->LoadAsset(ResourcesDefine::mAnimatorPath + path,
                                   {this, &AnimatorComponent::LoadNextSocialAnimatorComplete}, {},
                                   IResExtend::Animator, true, false);
}

void AnimatorComponent::LoadNextSocialAnimatorComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  Own<AnimatorController> controller = AsController(o);
  // The animator may have gone while the asset was loading.
  if (!mAnimator || !controller) return;
  mSRAnimatorController = controller;
  Activate(controller);
  mCachedSocialConDic.try_emplace(controller->Name(), controller);
}

void AnimatorComponent::LoadSRuntimeComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  Own<AnimatorController> controller = AsController(o);
  if (!controller) return;
  mSRAnimatorController = controller;
  Activate(controller);
}

void AnimatorComponent::OnSocialActionEnd() {
  PATCHABLE(this);
  // Walking in an embrace goes on through this call, so attacks that end social actions do not
  // break it.
  if (!mAnimator || !UnitObject || isEmbraceWalk()) return;
  IUnitObject& unit = *UnitObject;
  if (unit.mPutEmbraceing) unit.EndEmbrace();
  // Raised for the role whether or not a social controller is active, as the test for that comes
  // after it.
  if (unit.IsRole) RaiseEvent(ClientEventDefine::StopSocialAction);
  // The attack methods call this often, and with no social controller active there is nothing to
  // put back.
  if (!IsSocialControllerActive()) return;
  Activate(mBRAnimatorController);
  if (unit.LiveComponent) unit.LiveComponent->Clear();
}

void AnimatorComponent::ForcePlayQteAction(const std::string& actionName) {
  PATCHABLE(this, actionName);
  if (!mAnimator || !UnitObject) return;
  if (!IsRoleOrPlayer()) return Force(actionName);
  SetQteRuntimeController();
  mAnimator->Play(actionName, kBodyLayer);
}

void AnimatorComponent::SetQteRuntimeController() {
  PATCHABLE(this);
  if (!mAnimator || !UnitObject) return;
  mControllerLoad.Cancel();
  // The QTE controller is loaded once and reused until ReleaseControllers drops it.
  if (mQRAnimatorController) return Activate(mQRAnimatorController);
  std::string name = GetActionRAControllerQTE(*UnitObject);
  if (name.empty()) return;
  std::string path = ResourcesDefine::mAnimatorPath + name;
  // The path is also sent along as the argument, so that the completion can name the controller
  // after it.
  IResManager::Instance->LoadAsset(path, {this, &AnimatorComponent::LoadQRuntimeComplete}, path,
                                   IResExtend::Animator, true, false);
}

void AnimatorComponent::LoadQRuntimeComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  Own<AnimatorController> controller = AsController(o);
  if (!controller) return;
  mQRAnimatorController = controller;
  // This name is what ReleaseControllers later hands to Unload.
  controller->SetName(obj.AsText());
  Activate(controller);
}

void AnimatorComponent::OnNextAnimator(const std::string& animatorName) {
  PATCHABLE(this, animatorName);
  // Drops an earlier request, so that its late arrival cannot replace the controller asked for
  // now.
  mControllerLoad.Cancel();
  if (const auto* cached = Lookup(mCachedController, animatorName)) return Activate(*cached);
  mControllerLoad.Load(this, &AnimatorComponent::LoadNextAnimatorComplete,
                       ResourcesDefine::mAnimatorPath + animatorName, IResExtend::Animator);
}

void AnimatorComponent::LoadNextAnimatorComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  Own<AnimatorController> controller = AsController(o);
  if (!mAnimator || !controller) return;
  Activate(controller);
  mCachedController.try_emplace(controller->Name(), controller);
}

}  // namespace game
