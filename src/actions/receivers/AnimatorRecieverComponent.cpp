/*
 * Turns the events of a model's clips into sounds, effects, a fade of its clothes and callbacks.
 * Effect events come down to StartEffect, whose callback files the effect in the short or the long
 * list; the Destroy methods give those lists to the pool. The mIsCG flag is shared by nearly all
 * of this and makes most methods return at once, including those that destroy effects. The
 * controller cache and both lists are let go when the component is disabled.
 */
#include "actions/receivers/AnimatorRecieverComponent.h"

#include "actions/animator/ClipTexts.h"
#include "actions/fighting/OuterClothes.h"
#include "app/tools/GameTools.h"
#include "audio/GameSoundManager.h"
#include "audio/WwiseAudioManager.h"
#include "engine/core/Lookup.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"
#include "skills/effects/EffectManager.h"
#include "ui/panels/GUIManager.h"
#include "units/shared/Surroundings.h"

namespace game {

void AnimatorRecieverComponent::OnCreated() {
  PATCHABLE(this);
  mAnimator = GetSceneObject().Get<Animator>();
  if (mAnimator) return;
  // A child is searched only if the object has no animator itself, and only a child's controller
  // is cached here.
  mAnimator = GetSceneObject().GetInChildren<Animator>();
  if (AnimatorController* controller = mAnimator ? mAnimator->Controller() : nullptr)
    mCachedController.try_emplace(controller->Name(), controller);
}

void AnimatorRecieverComponent::OnDisabled() {
  PATCHABLE(this);
  mCachedController.clear();
  DestroyEffect();
  DestroyLongEffect();
}

bool AnimatorRecieverComponent::IsAnimName(const std::string& name) {
  PATCHABLE(this, name);
  if (!mAnimator) mAnimator = GetSceneObject().Get<Animator>();
  return mAnimator && mAnimator->CurrentState(0).IsName(name);
}

void AnimatorRecieverComponent::PlayAction(const std::string& actionName) {
  PATCHABLE(this, actionName);
  if (mIsCG || !mAnimator || actionName.empty()) return;
  // Short effects belong to the action that is being replaced, so they go first; long ones play
  // on.
  DestroyEffect();
  mAnimator->Play(actionName, 0, 0.f);
}

void AnimatorRecieverComponent::ForcePlayAction(const std::string& animatorName) {
  PATCHABLE(this, animatorName);
  // The swap is allowed only from the Idle state on layer 0, so a model in the middle of another
  // action keeps its controller.
  if (mIsCG || !mAnimator || animatorName.empty() || !mAnimator->CurrentState(0).IsName("Idle")) return;
  if (const auto* cached = Lookup(mCachedController, animatorName)) {
    mAnimator->SetController(cached->Get());
  } else {
    auto install = [this](const Own<Object>& asset, const Value&) {
      auto* controller = dynamic_cast<AnimatorController*>(asset.Get());
      if (!controller) return;
      mAnimator->SetController(controller);
      // The key is the controller's own name, while the lookup above uses the requested one. A
      // later call finds this entry if the two are equal.
      mCachedController.try_emplace(controller->Name(), controller);
    };
    IResManager::Instance->LoadAsset(ResourcesDefine::mAnimatorPath + animatorName, {this, install}, {},
                                     IResExtend::Animator, true, false);
  }
  DestroyEffect();
  mAnimator->Play("ShowIdle", 0);
}

// Sends the same number to both sound managers. It does not look at mIsCG, so a caller that must
// be silent in a cutscene has to test it first.
void AnimatorRecieverComponent::PlaySound(int sound) {
  GameSoundManager::Instance->PlayAudio(sound, nullptr, false, {});
  WwiseAudioManager::Instance->PlayAudio(sound, &GetSceneObject());
}

void AnimatorRecieverComponent::OnAnimatorSound(int sound) {
  PATCHABLE(this, sound);
  if (!mIsCG) PlaySound(sound);
}

void AnimatorRecieverComponent::OnAnimatorSound3D(int sound) {
  PATCHABLE(this, sound);
  if (mIsCG) return;
  GameSoundManager::Instance->PlayAudio(sound, GetTransform().Position(), false, {});
  WwiseAudioManager::Instance->PlayAudio(sound, &GetSceneObject());
}

void AnimatorRecieverComponent::OnPartnerBornSound(int sound) {
  PATCHABLE(this, sound);
  if (mIsCG) return;
  // Another player's partner is silent until its own page is opened.
  const GUIManager& panels = *GUIManager::Instance;
  if (panels.InShow("CheckInfoPanel") && !panels.InShow("CheckInfoPartnerViewPanel")) return;
  PlaySound(sound);
}

void AnimatorRecieverComponent::OnIVewAnimatorRandomSound(const std::string& param) {
  PATCHABLE(this, param);
  // There is no mIsCG test here, because this sound is also wanted in a cutscene. If DrawSound
  // yields nothing, nothing is played.
  if (auto sound = ClipTexts::DrawSound(param, randomSoundDic)) PlaySound(*sound);
}

void AnimatorRecieverComponent::StartEffect(int effectId, EffectKind kind) {
  if (mIsCG) return;
  // An effect is in a list only once this callback has run with it; until then the Destroy methods
  // cannot reach it. The kind is captured by value, since the callback may outlive this call.
  GameObjectDelegate keep(this, [this, kind](SceneObject* effect) {
    if (!effect) return;
    (kind.loop ? mLongEffectList : mEffectList).push_back(effect);
    GameTools::SetTransformLayer(*effect, kind.layer);
  });
  Transform& model = GetTransform();
  if (kind.deviceQuality) {
    EffectManager::Instance->PlayEffectDeviceQuality(model.Position(), effectId, &model, kind.loop, keep);
  } else {
    EffectManager::Instance->PlayEffect(model.Position(), effectId, &model, kind.loop, keep);
  }
}

// Goes through the same methods that single events call, so an effect from a list starts just like
// one on its own.
void AnimatorRecieverComponent::StartEach(const std::string& ids, ById start) {
  for (int effect : ClipTexts::Numbers(ids)) (this->*start)(effect);
}

void AnimatorRecieverComponent::PlayEffectById(int effectId) {
  PATCHABLE(this, effectId);
  StartEffect(effectId, {});
}

void AnimatorRecieverComponent::PlayEffectById2(int effectId) {
  PATCHABLE(this, effectId);
  StartEffect(effectId, {.layer = GameDefine::LayerMask_Effect});
}

void AnimatorRecieverComponent::PlayDeviceEffectById(int effectId) {
  PATCHABLE(this, effectId);
  StartEffect(effectId, {.deviceQuality = true});
}

void AnimatorRecieverComponent::PlayLongEffectById(int effectId) {
  PATCHABLE(this, effectId);
  StartEffect(effectId, {.loop = true});
}

void AnimatorRecieverComponent::PlayDeviceLongEffectById(int effectId) {
  PATCHABLE(this, effectId);
  StartEffect(effectId, {.loop = true, .deviceQuality = true});
}

void AnimatorRecieverComponent::PlayEffect(const std::string& effectStr) {
  PATCHABLE(this, effectStr);
  if (mIsCG) return;
  // This has to come before the loop, as the methods by ID only add to the list. With "12,15" the
  // old effects go first, then 12 and 15 start and play together. PlayEffect2 and PlayDeviceEffect
  // share the list, so each of the three ends the others' effects.
  DestroyEffect();
  StartEach(effectStr, &AnimatorRecieverComponent::PlayEffectById);
}

void AnimatorRecieverComponent::PlayEffect2(const std::string& effectStr) {
  PATCHABLE(this, effectStr);
  if (mIsCG) return;
  DestroyEffect();
  StartEach(effectStr, &AnimatorRecieverComponent::PlayEffectById2);
}

void AnimatorRecieverComponent::PlayDeviceEffect(const std::string& effectStr) {
  PATCHABLE(this, effectStr);
  if (mIsCG) return;
  DestroyEffect();
  StartEach(effectStr, &AnimatorRecieverComponent::PlayDeviceEffectById);
}

void AnimatorRecieverComponent::PlayLongEffect(const std::string& effectStr) {
  PATCHABLE(this, effectStr);
  // A clip that repeats this event thus leaves its running loop alone, where PlayDeviceLongEffect
  // would start it afresh.
  if (mIsCG || !mLongEffectList.empty()) return;
  DestroyLongEffect();
  StartEach(effectStr, &AnimatorRecieverComponent::PlayLongEffectById);
}

void AnimatorRecieverComponent::PlayDeviceLongEffect(const std::string& effectStr) {
  PATCHABLE(this, effectStr);
  if (mIsCG) return;
  DestroyLongEffect();
  StartEach(effectStr, &AnimatorRecieverComponent::PlayDeviceLongEffectById);
}

void AnimatorRecieverComponent::DestroyEffect() {
  PATCHABLE(this);
  if (!mIsCG) GiveToPool(mEffectList);
}

void AnimatorRecieverComponent::DestroyLongEffect() {
  PATCHABLE(this);
  if (!mIsCG) GiveToPool(mLongEffectList);
}

void AnimatorRecieverComponent::OnPartnerWYEffect() {
  PATCHABLE(this);
  if (mIsCG) return;
  mWeiyi_Alpha = 0;
  OuterClothes::SetAlpha(mWeiyi_mat, 0);
  // The renderer and its material are looked up once and kept for later fades.
  if (!mSmr) {
    mSmr = GetSceneObject().GetInChildren<SkinnedMeshRenderer>();
    mWeiyi_mat = OuterClothes::MaterialOf(mSmr.Get());
  }
  mWeiyi_Playing = true;
}

void AnimatorRecieverComponent::OnFrame() {
  PATCHABLE(this);
  constexpr float kFadedIn = 0.25f;
  if (!mWeiyi_Playing || !mWeiyi_mat || mIsCG) return;
  // The cap makes the alpha land exactly on 0.25, which lets the next line end the fade. At the
  // default speed of 0.01 and one usual frame per call, that takes about 25 calls.
  mWeiyi_Alpha = std::min(mWeiyi_Alpha + mWeiyi_Speed * float(Time::UsualFramesPassed()), kFadedIn);
  mWeiyi_Playing = mWeiyi_Alpha < kFadedIn;
  // Also runs in the call that ends the fade, so the final alpha reaches the material.
  OuterClothes::SetAlpha(mWeiyi_mat, mWeiyi_Alpha);
}

void AnimatorRecieverComponent::OnTrapStartEvent() {
  PATCHABLE(this);
  mStartCallBack();
}

void AnimatorRecieverComponent::OnTrapEndEvent() {
  PATCHABLE(this);
  mEndCallBack();
}

// This and the handlers below are empty on purpose: a clip event that nobody takes is an error, so
// they must stay even though they do nothing.
void AnimatorRecieverComponent::OnIdleEvent() {
  PATCHABLE(this);
}
void AnimatorRecieverComponent::OnIdleEventIndex() {
  PATCHABLE(this);
}
void AnimatorRecieverComponent::OnNormalIdleEvent() {
  PATCHABLE(this);
}
void AnimatorRecieverComponent::OnHideWeaponEvent() {
  PATCHABLE(this);
}
void AnimatorRecieverComponent::OnAnimatorModelInvisiableEndEvent() {
  PATCHABLE(this);
}
void AnimatorRecieverComponent::OnAnimatorRandomSound(const std::string& param) {
  PATCHABLE(this, param);
}
void AnimatorRecieverComponent::OnArrowJZEvent(const std::string& actionName) {
  PATCHABLE(this, actionName);
}
void AnimatorRecieverComponent::CutsceneFinished(const Value& cutscene) {
  PATCHABLE(this, cutscene);
}

}  // namespace game
