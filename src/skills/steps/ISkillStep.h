#pragma once

#include "audio/SoundCheck.h"
#include "engine/core/Nullable.h"
#include "net/values/ObjID.h"
#include "skills/tables/SkillInfo.h"
#include "skills/tables/SkillStepInfo.h"
#include "skills/tables/SkillStepParamInfo.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

class IUnitObject;
class SkillRangeInfo;

// In a step's class: a skill whose row names this type of step begins with it.
#define STEP_TYPE(Step, name) HIDDEN static inline const bool kHasType = ::game::AddStepType<Step>(name)

// The base of the steps in which a skill is played. A step shows one stage of one cast for a few seconds;
// EffectManager runs it, and keeps it for a later cast when it has ended.
//
// An override of OnInit, OnUpdate or OnStateChange calls the base first. OnInit may find no rows, and
// OnUpdate may end the step: see IsPooled. An override of OnDestroy calls the base too, which forgets the
// sender.
class ISkillStep : public Object {
 public:
  using Units = Nullable<std::vector<Ref<IUnitObject>>>;

  // What each frame asks for, side by side.
  bool IsPooled = false;  // it has ended
  float mTime = 0;
  float mActionSpeedRatio = -1;  // of the sender's animation; -1 for its own
  Ref<IUnitObject> Sender;
  Nullable<std::vector<ISkillStepSound>> mSoundList;  // still to come
  std::optional<CameraBlurInfo> mCurrentBlur;

  int64_t UUID = 0;           // the server's name for the cast
  int64_t SkillIndex = 0;     // what reports carry; a first step gets it only after OnInit
  Units mTargets, mHurts;     // found by CheckTarget and CheckHurt
  Ref<IUnitObject> Receiver;  // the first of the targets
  bool mNextPlayed = false;   // it has started its successor
  Own<SkillInfo> mSkillInfo;
  Own<SkillStepInfo> mStepInfo;
  Own<SkillStepParamInfo> mStepParamInfo;
  int64_t mSkillId = -1;
  int mStep = 1;
  Nullable<std::vector<CameraBlurInfo>> mBlursList;  // still to come, after mCurrentBlur
  Vector3 mSoundPos{0};                              // for when the sender has gone
  bool SkillCancel = false;                          // it can be broken off,
  bool SkillCancelTotally = false;                   // which then ends it
  std::vector<Ref<SoundCheck>> mSkillAudios;         // those that it has started
  bool mSkill4Mobrelith = false;                     // the step before has asked for the other follow-up

  ISkillStep() = default;

  // An idle step of a type, or null for an unknown type. The other two arguments take no part.
  static Own<ISkillStep> CreateSkillStep(const std::string& sst, const std::string& skillId, int step);

  // What the cast is aimed at, before OnInit. A step takes the form that it needs.
  HIDDEN virtual void AimAt(IUnitObject* /*target*/, const Vector3& /*pos*/) {}
  HIDDEN virtual void AimAtUnits(const std::vector<ObjID>& /*targets*/) {}
  HIDDEN virtual void AimAtPoints(const std::vector<Vector3>& /*positions*/) {}

  virtual void OnInit(IUnitObject* sender, int64_t skillId, int step);
  virtual void OnStateChange();  // the server has moved the cast on; never for the own role
  virtual void OnUpdate();
  virtual void OnDestroy();

  // The enemies in a region round `pos`; whether there are any. CheckHurt keeps as many as the region's row
  // allows.
  bool CheckTarget(const Vector3& pos, int rangeId);
  bool CheckHurt(const Vector3& pos, int rangeId);
  void PlayActionPoint(int hurtIndex);  // the hit-stop of sender and targets; -1 for any hit
  void Shake(int shakeId);
  void PlayBlur();
  void CheckNextBlur();
  void LoadAudioComplete(SceneObject* go);
  void OnSkillCancel(const Value& obj);
  void Focus();  // does nothing, as the next; scripts patch them
  void PlayAudio();

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN void End();

  // For OnDestroy: ResetOwnFields(*this) gives all fields but those of ISkillStep the values of a new step.
  // Lists keep their memory, and the step its centre, until the next cast.
  template <class Step>
  HIDDEN static void ResetOwnFields(Step& step) {
    static const Step fresh;
    if constexpr (requires { step.mPos; }) {
      const Vector3 centre = step.mPos;
      step = fresh;
      step.mPos = centre;
    } else {
      step = fresh;
    }
  }
  ISkillStep& operator=(const ISkillStep&) { return *this; }

  // A callback of any load, ForThisCast<&Step::LoadEffectComplete>(), that is dropped once the step has
  // ended, even if it runs again by then. It allocates nothing.
  template <auto operation>
  HIDDEN auto ForThisCast() {
    return BindToCast<operation>(operation);
  }
  HIDDEN Object& ThisCast() {
    return mCast ? *mCast : mCast.emplace(*this);
  }  // is gone once the step has ended

 private:
  struct HIDDEN Cast : Object {
    explicit Cast(ISkillStep& step) : step(step) {}

    template <auto operation, class Step, class... Arguments>
    void Forward(Arguments... arguments) {
      (static_cast<Step&>(step).*operation)(arguments...);
    }

    ISkillStep& step;
  };

  template <auto operation, class Step, class... Arguments>
  HIDDEN Delegate<void(Arguments...)> BindToCast(void (Step::*)(Arguments...)) {
    if (!mCast) mCast.emplace(*this);
    void (Cast::*forward)(Arguments...) = &Cast::Forward<operation, Step, Arguments...>;
    return {&*mCast, forward};
  }

  HIDDEN void PlayDueSound();
  HIDDEN bool IsWarningStep() const;
  HIDDEN void FindEnemies(const Vector3& pos, const SkillRangeInfo& range, bool forHurt, Units& found);
  HIDDEN void ReturnSenderToIdle();
  HIDDEN void ListenForCancel(bool listen);

  HIDDEN std::optional<Cast> mCast;
  HIDDEN std::vector<HeldSound> mHeldSounds;  // mSkillAudios, for as long as they play for this step
  HIDDEN bool mListensForCancel = false;
};

// For STEP_TYPE.
using StepMaker = Own<ISkillStep> (*)();
bool AddStepType(const char* name, const std::type_info& type, StepMaker make);

template <class Step>
bool AddStepType(const char* name) {
  return AddStepType(name, typeid(Step), []() -> Own<ISkillStep> { return Make<Step>(); });
}

}  // namespace game
