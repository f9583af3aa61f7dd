#pragma once

#include <tsl/ordered_map.h>

#include "app/events/Callbacks.h"
#include "engine/animation/Animator.h"
#include "engine/render/SkinnedMeshRenderer.h"

namespace game {

// Takes the clips' events on a model that has no unit: one in a panel, or the moving part of a trap.
class AnimatorRecieverComponent : public Component {
 public:
  VoidDelegate mStartCallBack, mEndCallBack;  // of a trap
  Ref<Animator> mAnimator;
  std::vector<Ref<SceneObject>> mEffectList, mLongEffectList;  // the long ones loop
  std::unordered_map<std::string, Own<AnimatorController>> mCachedController;
  Value mLongEffect;  // for scripts, as the next
  int mBindPoint = 0;
  bool mIsCG = false;  // in a cutscene, where only the random sound and a trap's events count
  tsl::ordered_map<std::string, int> randomSoundDic;
  // The outer clothes, which fade in.
  Ref<SkinnedMeshRenderer> mSmr;
  Own<Material> mWeiyi_mat;
  bool mWeiyi_Playing = false;
  float mWeiyi_Speed = 0.01f, mWeiyi_Alpha = 0;

  void OnCreated() override;
  void OnFrame() override;
  void OnDisabled() override;

  bool IsAnimName(const std::string& name);
  void PlayAction(const std::string& actionName);
  void ForcePlayAction(const std::string& animatorName);  // changes the controller of a model that idles
  void DestroyEffect();
  void DestroyLongEffect();

  // Clip events.
  void OnAnimatorSound(int sound);
  void OnAnimatorSound3D(int sound);
  void OnPartnerBornSound(int sound);
  void OnIVewAnimatorRandomSound(const std::string& param);  // see ClipTexts::DrawSound
  // Effects are on the layer of panels' models, those with a 2 on that of the world's effects. A device
  // effect has the device's quality, not the player's choice. The lists, "ID,ID...", replace what is playing.
  void PlayEffectById(int effectId);
  void PlayEffectById2(int effectId);
  void PlayDeviceEffectById(int effectId);
  void PlayLongEffectById(int effectId);
  void PlayDeviceLongEffectById(int effectId);
  void PlayEffect(const std::string& effectStr);
  void PlayEffect2(const std::string& effectStr);
  void PlayDeviceEffect(const std::string& effectStr);
  void PlayLongEffect(const std::string& effectStr);  // but this one does nothing while a long one plays
  void PlayDeviceLongEffect(const std::string& effectStr);
  void OnPartnerWYEffect();
  void OnTrapStartEvent();
  void OnTrapEndEvent();

  // Those that only mean something on a unit.
  void OnIdleEvent();
  void OnIdleEventIndex();
  void OnNormalIdleEvent();
  void OnHideWeaponEvent();
  void OnAnimatorModelInvisiableEndEvent();
  void OnAnimatorRandomSound(const std::string& param);
  void OnArrowJZEvent(const std::string& actionName);
  void CutsceneFinished(const Value& cutscene);

 private:
  OPEN_TO_SCRIPTS;

  using ById = void (AnimatorRecieverComponent::*)(int);
  struct HIDDEN EffectKind {
    bool loop = false, deviceQuality = false;
    std::string layer = "ModelView";
  };

  HIDDEN void StartEffect(int effectId, EffectKind kind);
  HIDDEN void StartEach(const std::string& ids, ById start);
  HIDDEN void PlaySound(int sound);
};

}  // namespace game
