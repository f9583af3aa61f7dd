#pragma once

#include "app/defines/ClientConstDefine.h"
#include "app/events/Callbacks.h"
#include "app/timing/TimerManager.h"
#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

namespace game {

class AnimatorComponent;
class IUnitObject;
class RoleObject;
class SkillInfo;

// Releases a unit's attacks and skills, and takes the events of their clips, which call it by name. Nearly
// all of it acts only for the own role; of other units it keeps what the server tells. It sits on the model:
// Init and Clear frame each use. Each theme below has a source file.
class SkillComponent : public Component {
 public:
  using Units = std::vector<Ref<IUnitObject>>;

  // ---- Its life, and releases (SkillComponent.cpp)
  bool mMoving = false, mColliderMoving = false;  // by a lunge, by a push; each frame asks for these first
  Ref<IUnitObject> UnitObject;
  int64_t SkillId = 0, SkillIndex = 0;  // what it is releasing, and the number of that release
  Ref<IUnitObject> LockTarget;          // as the server has named it
  bool IsReleaseSkill = false;
  Vector3 RemotePosition{0};  // where it shoots
  int RemoteStep = 0;
  bool ArrowAttackCommand = false;  // an archer's shot waits for it to stand
  // The last hit on this unit.
  int64_t BeSkillId = 0;
  int BeSkillIndex = 0, BeEffectAddId = 0;
  Vector3 BeSkillPos{0};
  int ActionId = 0;  // for scripts, as the next
  Vector3 SenderPos{0};

  // These lists are gone after Clear.
  Nullable<std::vector<int64_t>> mAttackList = std::vector<int64_t>();  // the chain of normal attacks
  int mAttackStep = kChainLength;
  Nullable<std::unordered_map<std::string, VoidDelegate>> mExptendCallBacks;
  bool mDashInited = false;
  float mDashMaxDistance = 0, mDashCD = 0, mDashLastTime = 0;

  void Init();
  void Clear();
  void OnUpdate();
  void OnDisabled() override;

  void CheckAttackList();
  int64_t GetAttackSkillByIndex(int index);  // -1 outside the chain
  void ReleaseAttack(int64_t skillId);
  void CheckTarget();
  void CheckDash(int64_t skillId);  // attacks, or dashes to a target that is out of reach
  void InitDash();
  bool InDashCD();
  HIDDEN void EndTurn();
  HIDDEN void TurnBlow(int64_t skillId);
  void CheckTurn2Target(int64_t skillId);
  void ReleaseSkill(int64_t skillId, const Vector3& vec);
  bool SkillControlState();  // whether the player may steer now
  void PlaySkillAction(const std::string& skill, int id);
  void OnArrowAttackCommandEvent();
  void OnPartnerSkillEvent();
  void OnPartnerQuitEvent();  // does nothing

  // Lets a clip reach a running step. The first callback of a key stays.
  void AddSkillExptendCallBack(const std::string& key, const VoidDelegate& callback);
  void RemoveSkillExptendCallBack(const std::string& key);
  void OnSkillExptendCallBackEvent(const std::string& key);

  // ---- Hit moments (SkillComponentHits.cpp). Places in the chain and indices of ranges count from 1.
  Nullable<Units> mTargets = Units();

  void OnSkillReleaseStartIndexEvent(const std::string& param);  // a blow lands: "PLACE,RANGE"
  void OnSendAttack2Server(int index);
  void OnSendRemote2Server(int index);
  void OnRemoteReleaseStartIndexEvent(int index);  // the shot leaves
  bool CheckTargets(int rangeIndex);
  Routine DelayActionPoint(int64_t skillId, int index);  // ActionPoint at the end of the frame
  void ActionPoint(int64_t skillId, int hurtIndex);      // the hit-stop of a normal attack
  void DelayActionPoint(float delay, float stop, float continueTime);
  Routine IDelayActionPoint(float delay, float stop, float continueTime);
  // Slows the animations of attacker and targets, and their effects, to `speed`.
  HIDDEN static void HitStop(IUnitObject& attacker, const Units& targets, float speed, float seconds);

  // ---- The camera, and slowing the whole game for scripts (SkillComponentScreen.cpp)
  void OnCameraShakeEvent(int shakeId);
  void OnAnimatorBlurStartEvent();
  void OnAnimatorBlurEndEvent();
  void OnTraceEffectEvent(int id);  // does nothing
  void DelayActionStop(TimerWeight weight, float actionDelay, float actionStop, float actionContiune);
  void ActionPointDelayComplete(const ValueList& args);
  void StartActionPoint(TimerWeight weight, float stopTime, float continueTime);
  void OnTimerScaleResumeComplete(const ValueList& args);
  void SendTimeScaleResume(int64_t skillIndex);  // sends its own SkillIndex

  // ---- A lunge or roll, and the push away from a large boss (SkillComponentMoves.cpp)
  bool mActive = true;   // false only counts the frames
  bool mDynamic = true;  // other units are in its way
  bool mMoveOrient = true;
  float mSpeedZ = 0;           // as the server is told
  float mForwardSpeed = 0.3f;  // for each frame of the clip
  int mMovingFrame = 10, mMovingIndex = 0;
  HIDDEN float mMovedTime = 0;  // seconds
  int mMotionMode = ClientConstDefine::MOTION_MODE::MMODE_MOTION_SPRINT;
  Vector3 mNextTargetPosZ{0};  // this frame's step, and then the place reached
  // The same of the push.
  float mColliderServerSpeed = 0, mColliderSpeed = 0.3f;
  int mColliderMovingFrame = 10, mColliderMovingIndex = 0;
  Vector3 mNextColliderTargetPosZ{0};

  void OnSkillMovementCallback(int id);  // of a SkillActionInfo
  void OnSkillRollMovementCallback(int id);
  void Moving(int id, bool active);
  void CheckMove();
  void OnSkillMovementCompleteCallback();
  void OnSkillMovementCallbackComplete(const ValueList& args);  // the clip has failed to end it
  void Stoping();
  void InitColliderMove();
  void StartColliderMove();
  void CheckColliderMove();
  void StopColliderMove();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN static constexpr int kChainLength = 5;

  HIDDEN RoleObject* Role() const;  // its unit, if that is the own role
  HIDDEN Ref<game::AnimatorComponent> Animation() const;
  HIDDEN bool IsArcher() const;  // and not transformed
  HIDDEN void ForgetRelease();
  HIDDEN void Dash(RoleObject& role, IUnitObject& target);
  HIDDEN bool TakeChainSkill(int place);
  HIDDEN void ShowClientHits(SkillInfo& skill, int hit);
  HIDDEN bool MayShakeCamera() const;
  HIDDEN void SetBlur(bool on);
  HIDDEN void BeginMovement(int id, int motionMode);
  HIDDEN void MoveFor(RoleObject& role, float seconds);
  HIDDEN std::string MovementTimer() const;

  HIDDEN std::unordered_map<std::string, VoidDelegate>::node_type mIdleCallBack;  // for the next one
};

}  // namespace game
