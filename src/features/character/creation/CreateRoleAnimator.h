#pragma once

#include "app/events/Callbacks.h"
#include "engine/scene/Component.h"

namespace engine {
class Animator;
}  // namespace engine

namespace game {

class CreateWeaponComponent;
class QuorelDepthOfField;

// On a model of the stage where roles are made: plays its actions, and takes its clips' events.
class CreateRoleAnimator : public Component {
 public:
  enum State : int { CreateRole_Choose, CreateRole_Create };

  Ref<Animator> mAnimator;
  std::string mRoleName;  // the kind of body: "luoli", "shaonian", "yujie" or "zhengtai"
  State mState = CreateRole_Choose;
  Ref<Transform> mEffectTrans;  // for scripts
  Ref<CreateWeaponComponent> mWeaponCom;

  void ForcePlayAction(const std::string& actionName);  // from its start, also when it is playing
  bool IsAnimName(const std::string& actionName);
  void IdleFrame();  // every second call plays the state's action anew
  void OnJumpFinish();
  void SetFinishCall(const VoidDelegate& func);
  void FinishCall();

  // Effects; the lists are "ID,ID...".
  void PlayAppearEffect();
  void PlayEffect(const std::string& effectStr);      // in place of those that play
  void PlayLongEffect(const std::string& effectStr);  // beside them
  void PlayLoopEffect(const std::string& effectStr);  // in place of them, unless those loop already
  void PlayEffectById(int effectId, bool loop);
  void EffectComplete(SceneObject* effect);
  void DestroyEffect();

  void OnAnimatorSound(int sound);
  void OnOneceSound(int sound);  // only while Onece is set, which it clears
  READABLE bool Onece() const;
  void SetOnece(bool value);

  void OnShowWeaponEvent(const std::string& names);
  void OnHideWeaponEvent();
  void OnWeaponAnimatorEvent(const std::string& holderAndAction);
  void OnArrowJZEvent(const std::string& actionName);

  void FindCamera();
  void OnFadeInDepthOfField(int frame);
  void OnFadeOutDepthOfField(int frame);

  void OnCreated() override;
  void OnEnabled() override;  // does nothing, unless a script patches it
  void OnDisabled() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void PlayOne(int effectId, bool loop);
  HIDDEN void PlayEach(const std::string& effectStr, bool loop);

  int mIdleFrame = 0;
  std::vector<Ref<SceneObject>> mEffect;
  bool mOnece = false;
  bool mIsLoop = true;  // a looping list may begin
  VoidDelegate mFunc;
  Ref<QuorelDepthOfField> mDepth;
};

}  // namespace game
