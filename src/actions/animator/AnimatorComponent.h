#pragma once

#include <tsl/ordered_map.h>

#include "app/defines/ClientConstDefine.h"
#include "engine/animation/Animator.h"
#include "engine/scene/Component.h"
#include "resources/LoadRequest.h"

namespace game {

class IUnitObject;

// Drives the animator of a unit's model: every play, change of controller and question about the playing
// state goes through it, and it takes the events of the clips. Layer 0 is the whole body, layer 1 an archer's
// upper body. It is reused with its pooled model: Init and Clear frame each use.
//
// Each theme below has a source file. The clips call their handlers by name, so those names are fixed,
// spelling included. Times are real seconds since the start.
class AnimatorComponent : public Component {
 public:
  using Controllers = std::unordered_map<std::string, Own<AnimatorController>>;
  static constexpr int kBodyLayer = 0, kUpperLayer = 1;

  // ---- Its life, forced plays and speed (AnimatorComponent.cpp)
  Ref<IUnitObject> UnitObject;
  Ref<Animator> mAnimator;
  bool mCheckRelive = false;  // it lies dead, and stands up when it is revived
  int mGetHitGroundUpHoldIndex = 30, mGetHitGroundUpHoldMax = 30;  // frames since an NPC began to get up
  // The hit-stop: while AnimatorScaleing, the animator runs at AnimatorScale for AnimatorScaleFrame seconds.
  bool AnimatorScaleing = false;
  float AnimatorScaleFrame = 0, mAnimatorScale = 1, mAnimatorScaleIndex = 0;
  AnimatorStateInfo mAnimatorStateInfo;           // of the body, as it was last read
  mutable AnimatorStateInfo mAnimatorStateInfo1;  // of the upper body

  void Init();
  void OnUpdate();
  void Clear();

  // Plays a state at once, or when the controller that holds it has loaded. `replay` restarts a state that
  // is playing; `roledead` has no effect.
  void ForcePlayAction(const std::string& actionName, bool replay, bool roledead, int layer);
  void RealForcePlayAction(const std::string& actionName, bool replay, bool roledead, int layer);
  HIDDEN void Force(const std::string& actionName) { ForcePlayAction(actionName, true, false, kBodyLayer); }
  void ServerPlayAction(const std::string& name, int layer);
  void Send2ServerAction(const std::string& actionName);
  void PlayAction(const std::string& actionName, int id);  // "Attack", "Skill" or "Warning"

  READABLE float AnimatorSpeed() const;  // the animator's own, whereas setting it sets "SpeedRatio"
  void SetAnimatorSpeed(float value);
  READABLE float SkillAnimatorSpeed() const;
  void SetSkillAnimatorSpeed(float value);
  READABLE float AnimatorScale() const;
  void SetAnimatorScale(float value);
  HIDDEN void StartHitStop(float speed, float seconds);  // in place of the one that runs
  HIDDEN void EndHitStop();
  void OnAnimatorScale();
  READABLE bool HoldGetFlyStatus() const;

  // ---- Which state plays (AnimatorComponentChecks.cpp). All are false without a running animator.
#define OTHER(test) READABLE bool test() const;
#define STATES(test, ...) OTHER(test)
#define STATES_WITH(test, ...) OTHER(test)
#define ASKS(test, ...) OTHER(test)
#define ATTACK(test, ...) OTHER(test)
#include "actions/animator/AnimatorChecks.def"
  READABLE bool isInTransition() const;
  bool isAnimName(const std::string& actionName) const;
  bool CheckActionStatus(const std::string& actionName) const;
  AnimatorStateInfo GetAnimatorStateInfo();
  // These need no running animator.
  bool HasState(int layer, int state) const;
  bool IsHaveParam(const std::string& paramName) const;
  bool HasParam(int paramHash) const;

  // ---- Controllers besides the model's own (AnimatorComponentControllers.cpp)
  Controllers mCachedController;  // the base one, and those of single clips
  Controllers mCachedSocialConDic;
  Own<AnimatorController> mBRAnimatorController, mSRAnimatorController,
      mQRAnimatorController;  // base, social, quick-time

  static Nullable<std::string> GetActionRAControllerModel(IUnitObject& targetObj);
  static std::string GetActionRAControllerQTE(IUnitObject& targetObj);  // empty for a job that has none
  void LoadRuntimeAnimatorComplete(const Own<Object>& o, const Value& obj);
  void ForcePlaySocialAction(const std::string& actionName);
  void SetSocialRuntimeController(const std::string& actionName);
  void OnNextSocialAnimator(const std::string& animatorName, const std::string& path);
  void LoadNextSocialAnimatorComplete(const Own<Object>& o, const Value& obj);
  void LoadSRuntimeComplete(const Own<Object>& o, const Value& obj);
  void OnSocialActionEnd();
  void ForcePlayQteAction(const std::string& actionName);
  void SetQteRuntimeController();
  void LoadQRuntimeComplete(const Own<Object>& o, const Value& obj);
  void OnNextAnimator(const std::string& animatorName);
  void LoadNextAnimatorComplete(const Own<Object>& o, const Value& obj);

  // ---- Standing, running, jumping and flying (AnimatorComponentLocomotion.cpp)
  float mLastRunTime = 0;   // when the run began
  float RUN_TIME_STOP = 3;  // a longer run ends with its stop animation
  int mDelayMax = 10;       // loops of an idle before the other one takes over
  int mIdleIndex = 0, mNormalIdleIndex = 0;

  void PlayerPlayIdle();
  void CarrierPlayIdle();
  void PlayRun();
  void SetCarrierRun(int action);
  void PlayerPlayRun();
  void MoveStateIdle();
  void RunAtk2Idle();
  void PartnerNpcObjectMoveIdle();
  void PartnerNpcObjectMoveRun();
  void OnIdleEvent();
  void OnNormalIdleEvent();
  void OnFightIdle2Idle();
  bool IdleCheckDead();
  void ResetIdleIndex();
  void PlayJumpDown(bool force);
  void PlayJumpUp();
  void SetFlyUpState(bool val);
  void SetFlyDownState(bool val);
  void FlyReady();
  void OnFlyReadyEnd();
  void PlayFlyUp();
  void PlayFlyDown(bool forceDown);
  void PlayFlyEnd();
  void PlayQteWalk(bool focus);
  void PlayQteLeftWalk(bool focus);
  void PlayQteRightWalk(bool focus);
  void SetQteWalk(bool state);
  void SetQteOver();

  // ---- Actions in the world and with others (AnimatorComponentActions.cpp)
#define SOCIAL_PLAY(operation, action) void operation();
#define FORCED_PLAY(operation, action) void operation();
#include "actions/animator/AnimatorPlays.def"
  void PlaySocialAction(const std::string& action);
  void PlaySendPower();
  void PlayGetPower();
  void PlayCS();
  void PlayEndGather();
  void PlayClimbTree();
  void PlayClimbOffTree();
  void RandomClimbAction(int idx);
  void ResetRandomAction();
  void OnClimbRandomActionEnd();
  void OnEndQuitAction();
  void OnEndBornAction();
  void PlayerEmbraceWalk();
  void PlayEmbraceIdle();
  void PlayBEmbraceWalk();
  void PlayBEmbraceIdle();
  void PlayerHandstandWalk();
  void PlayerHandstandIdle();
  void PlayerHandstandEnd();
  void PlayBossReadyIdle(bool val);
  void PlayBossLoss();
  void SetTalkIdleState(bool state);
  // The key frames of those actions.
  void CarryStartCallback();
  void PutDownObjCallback();
  void EmbraceStartCallback();
  void EmbraceEndCallBack();
  void StandUpSetPalyerPosCallback();
  void ShadowCircleStatus(int flag);
  void NpcChangeLockState(int state);
  void OnLookAtChange(int i);
  void OnLookAtChangeComplete(const ValueList& args);
  void ClearActionToIdle();  // does nothing, as the next
  void OnAnimatorTransEffect(int effectID);

  // ---- The chain of normal attacks (AnimatorComponentCombos.cpp)
  bool mAttackCrossing4 = true;    // the third step goes on with the fourth, not the fifth
  float mArrowNormalizedTime = 0;  // seconds that the own archer's shot has played
  float mLastArrowAttack4Time = 0, mLastArrowAttack4TimeMax = 0.8f;

  READABLE float ArrowNormalizedTime() const;
  void SetArrowNormalizedTime(float value);
  // The own role's press.
  void PlayAttack();
  void AttackUpdate();
  void ArrowUpdate();
  // A step that the server reports of another unit.
  void PlayAttackAction(int step);
  void PlayArrowAction(int step);
  void AttackUpdate(int step);
  void ArrowUpdate(int step);

  // ---- Clip events of the body and the fight (AnimatorComponentBodyEvents.cpp)
  float mLastRollBackTime = 0, mInRollBackTime = 1.5f;  // the window in which a roll becomes a counter

  void OnStunCheckEvent();
  void OnGetHitGroundEndEvent();
  void OnGetDownEndEvent();
  void CheckDieGround();
  void OnAttackUnRotateEvent(int frame);
  void OnHurtCompleteEvent();
  void BornJump(const Vector3& dest, float orient);
  void BornJumpComplete(const ValueList& args);
  void OnRollBackSkillStartEvent(float t);
  bool IsRollBackTime() const;
  void OnAutoFightAttackCheck();
  void OnArrowAutoFight();
  void OnWeaponAnimatorEvent(const std::string& param);  // "WEAPON,STATE"
  void OnWeaponShowEvent(const std::string& param);      // does nothing
  void OnShowWeaponEvent(const std::string& param);      // "WEAPON,WEAPON..."
  void OnHideWeaponEvent();
  void OnAttackBuffEffect(int buffId);

  // ---- Clip events with effects and sounds (AnimatorComponentEffectEvents.cpp)
  std::vector<Ref<SceneObject>> mEffectList, mSocialEffect;
  bool isFirst = true;                                        // PlayLoopEffect has yet to act
  float mLastRemoteSoundTime = 0, mRomteSoundMinTime = 0.4f;  // the spacing of an archer's random sounds
  tsl::ordered_map<std::string, int> randomSoundDic;
  float mLastAttackEffectTime = 0, mLastPlayHurtEffectTime = 0;

  // By the surface under the own role.
  void OnRunAudioEventIndex();
  void OnRunEventIndex();
  void OnIdleEventIndex();
  void OnJumpStartEffect(int effectID);
  void OnJumpMidEffect(int effectID);
  void OnJumpEndEffect(int effectID);
  void OnDodgeEffectStartIndexEvent(const std::string& param);  // "DRY,WATER,RAIN"

  void OnAnimatorSoicalEffect(int effectID);
  void DestroySocialEffect();
  void OnAnimatorEffect(int effectID);
  void PlayEffect(const std::string& effectStr);  // "ID,ID..."
  void PlayLoopEffect(const std::string& effectStr);
  void PlayEffectById(int effectId, bool loop);
  void DestroyEffect();
  void OnAttackSoundStartIndexEvent(int step);
  void OnAttackEffectStartIndexEvent(int step);
  void OnAnimatorRandomSound(const std::string& param);  // see ClipTexts::DrawSound
  void OnAnimatorSound(int sound);
  void OnWillBreakSoundEvent(int soundId);
  void OnParabolaEffectStartIndexEvent();
  // When this unit is struck.
  void PlayHurtEffectStartIndexEvent(float offsetY, IUnitObject* sender, ClientConstDefine::HitType type);
  void HitEffectCallBack(IUnitObject* unit, ClientConstDefine::HitType type);
  void PlayHurtSoundStartIndexEvent();  // does nothing

  // ---- Clip events that drive the screen (AnimatorComponentScreenEvents.cpp)
  float mCameraFar = 0;        // put aside by OnChangeCameraClip
  bool mSetTimeScale = false;  // it has slowed the game down

  void OnAnimatorColorRevert(int frame);
  void OnAnimatorColorGray(int frame);
  void OnBlackCameraColor(const std::string& param);
  void OnBossBlackCameraColor(const std::string& param);
  void StartBlackScene(const std::string& param);     // "IN,OUT,HOLD,SEE_THROUGH": frames, and 0 to 255
  void OnChangeCameraClip(const std::string& param);  // "DISTANCE,SECONDS"
  void OnChangeCameraClipCallback(const ValueList& args);
  void OnAnimatorScaleStartEvent(const std::string& param);
  void OnBossWillAnimatorScaleStartEvent(const std::string& param);
  void OnBossDieAnimatorScaleStartEvent(const std::string& param);
  // "SCALE,2,SECONDS". The kinds: 1 a skill's, 2 a boss's broken will, 3 a boss's death.
  void StartAnimatorScale(const std::string& param, int kind);
  void OnBossDieCameraAnimationStartFocus(const std::string& param);  // does nothing
  void OnBossDieCameraAnimationStartEvent(const std::string& param);
  void BossDieCameraAttack2Idle();
  void OnBossCameraAnimationStartEvent(const std::string& param);
  void OnCameraAnimationStartEvent(const std::string& param);
  void OnAnimatorModelInvisiableStartEvent();
  void OnAnimatorModelInvisiableEndComplete(const ValueList& args);
  void OnAnimatorModelInvisiableEndEvent();
  void OnClientAnimatorHideStartEvent();
  void OnClientAnimatorHideEndEvent();

 private:
  OPEN_TO_SCRIPTS;

  // Timers of the unit: each name is followed by its identity.
  static constexpr const char* kLookAtTimer = "OnLookAtChange";
  static constexpr const char* kInvisibleTimer = "OnAnimatorModelInvisiableStartEvent";
  static constexpr const char* kBornJumpTimer = "Npc_Born_Jump_";

  HIDDEN bool HasController() const {
    return mAnimator && mAnimator->Controller();
  }
  HIDDEN bool IsLive() const {
    return HasController() && mAnimator->IsRunning();
  }
  HIDDEN bool IsOwnRole() const;
  HIDDEN void EndCameraClip();
  HIDDEN bool IsRoleOrPlayer() const;
  HIDDEN bool IsArcher() const;  // and not transformed
  HIDDEN std::string TimerKey(std::string_view name) const;
  HIDDEN void SetFlag(std::string_view parameter, bool value);  // nothing without an animator
  HIDDEN void ResetCounters();

  HIDDEN std::string NpcAction(const std::string& actionName);
  HIDDEN void Activate(const Own<AnimatorController>& controller);
  HIDDEN void ReleaseControllers();
  HIDDEN bool Plays(std::span<const int32_t> states) const;
  HIDDEN bool HasAnyState(std::span<const int32_t> states) const;
  HIDDEN bool PlaysAttack(std::span<const int32_t> shots, std::span<const int32_t> states) const;
  HIDDEN bool IsSocialControllerActive() const;
  HIDDEN bool StopOwnRole();
  HIDDEN void StartQteWalk(std::string_view walk, bool focus);
  HIDDEN void StrikeOn();
  HIDDEN bool IsPastThreshold(int index, float played) const;
  HIDDEN void ReleaseFourthShot();
  HIDDEN void LieDead();
  HIDDEN void PlayEffectList(const std::string& ids, bool loop);
  HIDDEN bool PlaySkillHitEffect(float offsetY, IUnitObject* sender, ClientConstDefine::HitType type);

  HIDDEN LoadRequest mControllerLoad;  // a later play or change of controller outdates it
};

}  // namespace game
