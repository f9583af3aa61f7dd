/*
 * Drives a role on the creation screen: its animations, effects, sounds, weapons and the camera's
 * depth of field. The Animator and the weapon component are taken from the same scene object, and
 * the weapon calls do nothing without the latter. Effects are requested from EffectManager and
 * handed back to EffectComplete, which collects them in mEffect until DestroyEffect gives them to
 * the pool. The flags mIsLoop and mOnece hold back repeated loops and sounds, and OnDisabled
 * raises both again.
 */
#include "features/character/creation/CreateRoleAnimator.h"

#include "app/defines/GameDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/tools/GameTools.h"
#include "audio/GameSoundManager.h"
#include "audio/WwiseAudioManager.h"
#include "engine/animation/Animator.h"
#include "engine/core/text/Text.h"
#include "engine/scene/SceneObject.h"
#include "features/character/creation/CreateWeaponComponent.h"
#include "features/character/viewer/Staging.h"
#include "render/image/QuorelDepthOfField.h"
#include "skills/effects/EffectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

void CreateRoleAnimator::OnCreated() {
  PATCHABLE(this);
  mAnimator = GetSceneObject().Get<Animator>();
  mWeaponCom = GetSceneObject().Get<CreateWeaponComponent>();
}

void CreateRoleAnimator::OnEnabled() {
  PATCHABLE(this);
}

void CreateRoleAnimator::OnDisabled() {
  PATCHABLE(this);
  // True means "may start" for both flags, mIsLoop included, so a role that is shown again can
  // play its loop and its single sound afresh.
  mOnece = mIsLoop = true;
  DestroyEffect();
}

void CreateRoleAnimator::OnDestroyed() {
  PATCHABLE(this);
  DestroyEffect();
  mDepth = nullptr;
  mAnimator = nullptr;
}

void CreateRoleAnimator::ForcePlayAction(const std::string& actionName) {
  PATCHABLE(this, actionName);
  if (actionName.empty()) return;
  // Asked before Play, because it must tell whether the action was already the current one; only
  // such a restart gets the extra Update(0). The call also fetches a missing Animator, which is
  // why the null check comes after it.
  bool restarts = IsAnimName(actionName);
  if (!mAnimator) return;
  mAnimator->Play(actionName, Animator::kAnyLayer, 0);
  if (restarts) mAnimator->Update(0);
}

bool CreateRoleAnimator::IsAnimName(const std::string& actionName) {
  PATCHABLE(this, actionName);
  if (!mAnimator) mAnimator = GetSceneObject().Get<Animator>();
  return mAnimator && mAnimator->CurrentState(0).IsName(actionName);
}

void CreateRoleAnimator::IdleFrame() {
  PATCHABLE(this);
  // Acts on odd counts only: as the counter passes 0, 1, 2, 3, the action is played at 1 and 3, so
  // every second call.
  if (mIdleFrame++ % 2 != 0) ForcePlayAction(mState == CreateRole_Create ? "Appear" : "NormalIdle");
}

void CreateRoleAnimator::OnJumpFinish() {
  PATCHABLE(this);
  RaiseEvent("CreateRoleJumpFinish");
}
void CreateRoleAnimator::SetFinishCall(const VoidDelegate& func) {
  PATCHABLE(this, func);
  mFunc = func;
}
void CreateRoleAnimator::FinishCall() {
  PATCHABLE(this);
  // Runs a copy, so a callback that calls SetFinishCall does not replace the delegate while it is
  // running.
  VoidDelegate{mFunc}();
}

void CreateRoleAnimator::PlayAppearEffect() {
  PATCHABLE(this);
  constexpr std::pair<std::string_view, int> kEffects[] = {{"luoli", 65320208},
                                                           {"shaonian", 65310108},
                                                           {"yujie", 65320408},
                                                           {"zhengtai", 65312001},
                                                           {"zhengtai", 65312002}};
  // Leaves before DestroyEffect, so without a name the effects already playing go on.
  if (mRoleName.empty()) return;
  DestroyEffect();
  // The loop runs to the end because a name can have several rows: "zhengtai" starts two effects.
  // A name that is not in the table only clears the old ones.
  for (auto [body, effect] : kEffects)
    if (body == mRoleName) PlayOne(effect, false);
}

void CreateRoleAnimator::PlayEffect(const std::string& effectStr) {
  PATCHABLE(this, effectStr);
  // Raising the flag lets the next PlayLoopEffect start its loop again.
  mIsLoop = true;
  DestroyEffect();
  PlayEach(effectStr, false);
}

// Adds to the effects already playing instead of replacing them, as it does not call
// DestroyEffect.
void CreateRoleAnimator::PlayLongEffect(const std::string& effectStr) {
  PATCHABLE(this, effectStr);
  mIsLoop = true;
  PlayEach(effectStr, false);
}

void CreateRoleAnimator::PlayLoopEffect(const std::string& effectStr) {
  PATCHABLE(this, effectStr);
  // The first call finds the flag up, lowers it and starts the loop. Further calls return here, so
  // the loop is not torn down and restarted each time, until PlayEffect, PlayLongEffect or
  // OnDisabled raises the flag.
  if (!std::exchange(mIsLoop, false)) return;
  DestroyEffect();
  PlayEach(effectStr, true);
}

void CreateRoleAnimator::PlayEach(const std::string& effectStr, bool loop) {
  // A text such as "12,34" starts effects 12 and 34, each with a request of its own.
  for (const auto& id : Split(effectStr, ',')) PlayEffectById(GameTools::IntParse(std::string(id)), loop);
}

void CreateRoleAnimator::PlayEffectById(int effectId, bool loop) {
  PATCHABLE(this, effectId, loop);
  PlayOne(effectId, loop);
}

void CreateRoleAnimator::PlayOne(int effectId, bool loop) {
  EffectManager::Instance->PlayEffect(GetTransform().Position(), effectId, &GetTransform(), loop,
                                      {this, &CreateRoleAnimator::EffectComplete});
}

void CreateRoleAnimator::EffectComplete(SceneObject* effect) {
  PATCHABLE(this, effect);
  if (!effect) return;
  Staging::PutOnLayer(*effect, GameDefine::LayerMask_Player);
  // DestroyEffect releases only what this list holds, so each delivered effect has to be entered
  // here.
  mEffect.push_back(effect);
}

void CreateRoleAnimator::DestroyEffect() {
  PATCHABLE(this);
  GiveToPool(mEffect);
}

// The same number goes to both audio managers, but only Wwise is given the role's object.
static void PlaySound(int sound, SceneObject& role) {
  GameSoundManager::Instance->PlayAudio(sound, nullptr, false, {});
  WwiseAudioManager::Instance->PlayAudio(sound, &role);
}

void CreateRoleAnimator::OnAnimatorSound(int sound) {
  PATCHABLE(this, sound);
  PlaySound(sound, GetSceneObject());
}

void CreateRoleAnimator::OnOneceSound(int sound) {
  PATCHABLE(this, sound);
  // One sound uses up the flag, whatever its number, until OnDisabled or SetOnece(true) raises it.
  if (!mOnece) return;
  PlaySound(sound, GetSceneObject());
  mOnece = false;
}

bool CreateRoleAnimator::Onece() const {
  PATCHABLE(this);
  return mOnece;
}
void CreateRoleAnimator::SetOnece(bool value) {
  PATCHABLE(this, value);
  mOnece = value;
}

void CreateRoleAnimator::OnShowWeaponEvent(const std::string& names) {
  PATCHABLE(this, names);
  if (!mWeaponCom) return;
  // Each name gets its own call, so "a,b" asks for weapon a and then for b.
  for (const auto& name : Split(names, ',')) mWeaponCom->ShowWeapon(std::string(name));
}

void CreateRoleAnimator::OnHideWeaponEvent() {
  PATCHABLE(this);
  if (mWeaponCom) mWeaponCom->HideAllWeapon();
}

void CreateRoleAnimator::OnWeaponAnimatorEvent(const std::string& holderAndAction) {
  PATCHABLE(this, holderAndAction);
  auto pieces = Split(holderAndAction, ',');
  // Expects a holder and an action, as in "holder,action". With fewer than two pieces nothing is
  // played, and pieces after the second are ignored.
  if (mWeaponCom && pieces.size() >= 2)
    mWeaponCom->PlayWeaponAnimator(std::string(pieces[0]), std::string(pieces[1]));
}

void CreateRoleAnimator::OnArrowJZEvent(const std::string& actionName) {
  PATCHABLE(this, actionName);
  if (mWeaponCom) mWeaponCom->ArrowJZEvent(actionName);
}

void CreateRoleAnimator::FindCamera() {
  PATCHABLE(this);
  // The component is looked up when first needed and then kept. If the camera is not there yet,
  // mDepth stays null and the next fade searches again.
  if (mDepth) return;
  if (SceneObject* camera = SceneObject::Find("Root/Camera911/CameraCreate(Clone)"))
    mDepth = camera->Get<QuorelDepthOfField>();
}

void CreateRoleAnimator::OnFadeInDepthOfField(int frame) {
  PATCHABLE(this, frame);
  FindCamera();
  if (!mDepth) return;
  // Fading in switches the component on first; fading out leaves its enabled state to the
  // component.
  mDepth->SetEnabled(true);
  mDepth->OnFadeInDepthOfField(frame);
}

void CreateRoleAnimator::OnFadeOutDepthOfField(int frame) {
  PATCHABLE(this, frame);
  FindCamera();
  if (mDepth) mDepth->OnFadeOutDepthOfField(frame);
}

}  // namespace game
