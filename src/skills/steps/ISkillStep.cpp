/*
 * Runs the common part of a skill's step: its table rows, clock, sounds, blurs, search for enemies
 * and breaking off. Kinds are registered by name, and a step comes from the pool or is made new;
 * OnInit then binds it to a sender, and OnUpdate advances mTime, against which sounds and blurs
 * are measured. OnDestroy lets go of everything and marks the step as pooled. As the same object
 * serves one skill after another, a field that neither of the two resets carries over to the next
 * use.
 */
#include "skills/steps/ISkillStep.h"

#include "actions/animator/ActionDefine.h"
#include "actions/animator/AnimatorComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/events/ClientEventManager.h"
#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "audio/GameSoundManager.h"
#include "audio/SoundCheck.h"
#include "audio/WwiseAudioManager.h"
#include "camera/CameraManager.h"
#include "engine/core/Lookup.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"
#include "net/messages/CustomHeader.h"
#include "net/values/ObjID.h"
#include "session/commands/GameCommand.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/effects/EffectManager.h"
#include "skills/runtime/SkillComponent.h"
#include "skills/steps/Common_Skill_Warning.h"
#include "skills/tables/CameraShakeInfo.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillRangeInfo.h"
#include "skills/tables/SkillStepInfo.h"
#include "ui/widgets/pointer/PointerDelegates.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

// As a ratio, this leaves the speed of the animator alone.
constexpr float kOwnSpeed = -1;

// What is known of a kind: the name its used steps are pooled under, and how to make a new one.
struct StepClass {
  std::string pool;
  StepMaker make;
};

std::unordered_map<std::string, StepClass>& StepTypes() {
  // Built on the first call, so kinds can be registered before the globals of this file are ready.
  static std::unordered_map<std::string, StepClass> types;
  return types;
}

void TakeNextBlur(ISkillStep& step) {
  // The list must not be empty; both callers check that first.
  step.mCurrentBlur = step.mBlursList.front();
  step.mBlursList.erase(step.mBlursList.begin());
}

}  // namespace

bool AddStepType(const char* name, const std::type_info& type, StepMaker make) {
  // The first registration of a name stays, and a second one returns false. The pool goes by the
  // class and not by this name.
  return StepTypes().emplace(name, StepClass{TypeName(type), make}).second;
}

// Gives null for a name that nobody has registered. A pooled step comes back as OnDestroy left it,
// so OnInit has to run before it is used.
Own<ISkillStep> ISkillStep::CreateSkillStep(const std::string& sst, const std::string& skillId, int step) {
  PATCHABLE(sst, skillId, step);
  const StepClass* first = Lookup(StepTypes(), sst);
  if (!first) return nullptr;
  EffectManager& pools = *EffectManager::Instance;
  return pools.HasSkillStep(first->pool) ? pools.GetSkillStep(first->pool) : first->make();
}

bool ISkillStep::IsWarningStep() const {
  return dynamic_cast<const Common_Skill_Warning*>(this);
}

void ISkillStep::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  IsPooled = false;
  Sender = sender;
  mStep = step;
  mTime = 0;
  mSkillId = skillId;
  mSkillInfo = ShareOwnership(SkillData::GetSkillInfo(skillId));
  SkillCancel = mSkillInfo && mSkillInfo->mSkillCancel > 0;
  SkillCancelTotally = mSkillInfo && mSkillInfo->mSkillCancelTotally;
  // A missing skill also ends up as a missing row, so the one check below covers both. It returns
  // before the step listens for a cancel.
  mStepInfo = ShareOwnership(mSkillInfo ? SkillData::GetSkillStepInfo(mSkillInfo->StepId(step)) : nullptr);
  if (!mStepInfo) return LogManager::LogError("mStepInfo null:", skillId);

  mSoundList = mStepInfo->Sounds();
  // Kept for sounds that fall due after the sender is gone.
  if (sender) mSoundPos = sender->Position();
  mStepParamInfo = ShareOwnership(SkillData::GetSkillStepParamInfo(mStepInfo->mSkillStepParamId));
  // Cleared before the parameters are looked up, so that without a row no blurs of an earlier use
  // remain.
  mBlursList.clear();
  if (mStepParamInfo) {
    mActionSpeedRatio = mStepParamInfo->mActionSpeedRatio;
    mBlursList = mStepParamInfo->Blurs();
  } else {
    LogManager::LogError("ParseSkillStepParamsXML data is null. skillId is :", skillId,
                         " mSkillStepParamId :", mStepInfo->mSkillStepParamId);
  }
  // The blur that is due next is held apart from the list; PlayBlur looks only at that one.
  if (!mBlursList.empty()) TakeNextBlur(*this);

  // A warning can be broken off whatever the table says, but the sender still has to be of the
  // right kind.
  if (IsWarningStep()) SkillCancel = SkillCancelTotally = true;
  bool canBeBrokenOff =
      SkillCancel && SkillCancelTotally && sender && (sender->IsRoleOrPlayer() || sender->AsNpc());
  ListenForCancel(canBeBrokenOff);
}

void ISkillStep::ListenForCancel(bool listen) {
  const ObjectDelegate onCancel(this, &ISkillStep::OnSkillCancel);
  // Leaves first if it was listening, so a second OnInit replaces the listener instead of adding
  // another, and one cancel isn't answered twice.
  if (std::exchange(mListensForCancel, listen))
    ClientEventManager::Leave(ClientEventDefine::Skill_Cancel, onCancel);
  if (listen) ClientEventManager::Instance->AddEventListener(ClientEventDefine::Skill_Cancel, onCancel);
}

void ISkillStep::OnStateChange() {
  PATCHABLE(this);
}

void ISkillStep::OnUpdate() {
  PATCHABLE(this);
  mTime += float(Time::Delta());
  // Set again on every update for as long as the step runs.
  if (mActionSpeedRatio != kOwnSpeed && Sender && Sender->AnimatorComponent)
    Sender->AnimatorComponent->SetSkillAnimatorSpeed(mActionSpeedRatio);
  PlayDueSound();
  PlayBlur();
  // Asked last, so a sound or blur that is due still plays in the update that ends the step.
  if (!Sender || !Sender->Transform()) End();
}

void ISkillStep::End() {
  EffectManager::Instance->RemoveSkillStep(this);
}

void ISkillStep::OnDestroy() {
  PATCHABLE(this);
  // A second call does nothing; otherwise it would resume the camera's focus again, perhaps during
  // another skill.
  if (IsPooled) return;
  if (CameraManager::Instance) CameraManager::Instance->ResumeFocus();
  IsPooled = true;
  mCast.reset();
  mSkillAudios.clear();
  mHeldSounds.clear();
  mSoundList.Drop();
  mTargets.Drop();
  mHurts.Drop();
  mBlursList.Drop();
  mCurrentBlur.reset();
  Sender = Receiver = nullptr;
  mSkillInfo = nullptr;
  mStepInfo = nullptr;
  mStepParamInfo = nullptr;
  mNextPlayed = mSkill4Mobrelith = false;
  mTime = 0;
  mStep = 1;
  mSkillId = -1;
  // A step in the pool must not answer cancels.
  ListenForCancel(false);
}

void ISkillStep::PlayDueSound() {
  // Only the front is looked at, so the list has to be in order of time. One sound starts in an
  // update: of two at 0.2, the first plays in the first update past 0.2 and the second in the
  // next.
  if (mSoundList.empty() || mTime <= mSoundList.front().time) return;
  const int sound = mSoundList.front().mSoundId;
  const GameObjectDelegate keep = ForThisCast<&ISkillStep::LoadAudioComplete>();
  if (IUnitObject* sender = Sender.Get()) {
    // Only this call hands its object back through keep. The other gets an empty callback, so
    // nothing of it is held for a cancel.
    GameSoundManager::Instance->PlayAudio(sound, sender, false, keep);
    WwiseAudioManager::Instance->PlayAudio(sound, sender, false, {});
  } else {
    GameSoundManager::Instance->PlayAudio(sound, mSoundPos, false, keep);
    WwiseAudioManager::Instance->PlayAudio(sound, static_cast<Transform*>(nullptr), false, {});
  }
  if (!mSoundList.empty()) mSoundList.erase(mSoundList.begin());  // unless a script has ended the step
}

void ISkillStep::LoadAudioComplete(SceneObject* go) {
  PATCHABLE(this, go);
  // Without an object there is nothing to hold. Otherwise it goes into both lists, and
  // OnSkillCancel stops it through mHeldSounds.
  if (!go) return;
  mSkillAudios.push_back(go->Get<SoundCheck>());
  mHeldSounds.emplace_back(go);
}

void ISkillStep::PlayBlur() {
  PATCHABLE(this);
  // Unlike a sound, a blur is due at its exact time already. It too plays once in an update, and
  // the next is taken right after it.
  if (!mCurrentBlur || mTime < mCurrentBlur->mTime) return;
  CameraManager::Instance->CameraBlur(mCurrentBlur->mStart);
  CheckNextBlur();
}

void ISkillStep::CheckNextBlur() {
  PATCHABLE(this);
  // With no current blur, PlayBlur returns at once from then on.
  if (mBlursList.empty()) return mCurrentBlur.reset();
  TakeNextBlur(*this);
}

void ISkillStep::PlayActionPoint(int hurtIndex) {
  PATCHABLE(this, hurtIndex);
  if (!mStepInfo || !Sender || !Sender->SkillComponent || !Sender->AnimatorComponent ||
      !mStepInfo->StopsAtHit(hurtIndex))
    return;
  const SkillStepInfo& row = *mStepInfo;
  // The struck units are those of CheckTarget, or those of CheckHurt if it found none.
  const Units& struck = mTargets.empty() ? mHurts : mTargets;
  if (row.mActionDelay != 0) {
    // The routine reads the targets from the component after the delay, when this step may be back
    // in the pool with its lists dropped. The mode is also asked only then, so it isn't checked
    // here.
    Sender->SkillComponent->mTargets = struck;
    Sender->SkillComponent->DelayActionPoint(row.mActionDelay, row.mActionStop, row.mActionStopContinue);
  } else if (GlobalData::CPVE && !struck.empty()) {
    SkillComponent::HitStop(*Sender, struck, row.mActionStop, row.mActionStopContinue);
  }
}

void ISkillStep::Shake(int shakeId) {
  PATCHABLE(this, shakeId);
  if (const CameraShakeInfo* shake = SkillData::GetCameraShakeInfo(shakeId)) shake->Play();
}

// A shape without a query leaves `found` as it is.
void ISkillStep::FindEnemies(const Vector3& pos, const SkillRangeInfo& range, bool forHurt, Units& found) {
  IUnitObject* sender = Sender.Get();
  // Without a sender in the scene the old finds are removed, too.
  if (!sender || !sender->Transform()) return found.clear();
  UnitObjectManager& units = *UnitObjectManager::Instance;
  const Vector3 forward = sender->Transform()->Forward();
  const bool pve = GlobalData::CPVE;
  switch (range.mHitType) {
    // No search and no distance here: the own role's locked target is the only find, and for other
    // senders there is none.
    case TARGETFILTER_SHAPETYPE_NONE:
      found.clear();
      if (sender->AsRole() && sender->AsRole()->mLockTarget())
        found.push_back(sender->AsRole()->mLockTarget());
      break;
    case TARGETFILTER_SHAPETYPE_CIRCLE1:
      // Param1 and Param2 of 2 and 5 ask for a ring; 0 and 5 ask for the whole circle.
      found = range.Param1() != 0
                  ? units.GetEnemysInRing(sender, pos, forward, range.Param1(), range.Param2(), 0, pve)
                  : units.GetEnemysInCircle(sender, pos, forward, range.Param2(), 0, forHurt || pve,
                                            forHurt && pve);
      break;
    case TARGETFILTER_SHAPETYPE_CIRCLE4:
      // When looking for targets, this shape keeps the earlier finds; when looking for the hurt,
      // it is a ball like those below.
      if (!forHurt) break;
      [[fallthrough]];
    case TARGETFILTER_SHAPETYPE_CIRCLE2:
    case TARGETFILTER_SHAPETYPE_CIRCLE_DIST1:
    case TARGETFILTER_SHAPETYPE_CIRCLE3:
    case TARGETFILTER_SHAPETYPE_CIRCLE_DIST2:
      found = units.GetEnemysInBall(sender, pos, forward, range.Param2(), 0, pve);
      break;
    case TARGETFILTER_SHAPETYPE_FAN:
      found = units.GetEnemysInSector(sender, pos, forward, range.Param2(), range.Param3(), forHurt && pve);
      break;
    case TARGETFILTER_SHAPETYPE_RECTANGLE1:
    case TARGETFILTER_SHAPETYPE_RECTANGLE2:
    case TARGETFILTER_SHAPETYPE_RECTANGLE_DIST1:
      // Param3 goes in before Param2, in contrast to the fan.
      found = units.GetEnemysInRect(*sender, forward, range.Param3(), range.Param2(), pve);
      break;
    default:
      break;
  }
}

bool ISkillStep::CheckTarget(const Vector3& pos, int rangeId) {
  PATCHABLE(this, pos, rangeId);
  const SkillRangeInfo* range = SkillData::GetSkillRangeInfo(rangeId);
  if (!range) return LogManager::LogError("skill range null:", rangeId), false;
  FindEnemies(pos, *range, false, mTargets);
  // With nobody found, Receiver stays as it was.
  if (mTargets.empty()) return false;
  Receiver = mTargets.front();
  return true;
}

bool ISkillStep::CheckHurt(const Vector3& pos, int rangeId) {
  PATCHABLE(this, pos, rangeId);
  const SkillRangeInfo* range = SkillData::GetSkillRangeInfo(rangeId);
  if (!range) return LogManager::LogError("skill range null:", rangeId), false;
  FindEnemies(pos, *range, true, mHurts);
  if (mHurts.empty()) return false;
  // HitCount is an upper limit: 3 of 5 found leaves 3, while 8 leaves all 5. The clamp keeps
  // resize from adding empty entries, and a negative count gives 0.
  mHurts.resize(std::clamp<ptrdiff_t>(range->HitCount, 0, std::ssize(mHurts)));
  return true;
}

void ISkillStep::OnSkillCancel(const Value& obj) {
  PATCHABLE(this, obj);
  // The event reaches every step that listens, so each compares the id with its own sender.
  if (!Sender || !Sender->Ident().Equals(obj)) return;
  // Ending the step may give up the last reference to it while this method still runs.
  const Own<ISkillStep> alive = ShareOwnership(this);
  if (Sender->AsRole() && SkillCancelTotally)
    GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_INTERRUPT_CURRENT_SKILL, SkillIndex);
  for (size_t i = 0; i < mHeldSounds.size(); ++i) mHeldSounds[i].Cancel();
  mSkillAudios.clear();
  // Must come before End, as OnDestroy clears Sender, which this relies on.
  ReturnSenderToIdle();
  End();
}

void ISkillStep::ReturnSenderToIdle() {
  IUnitObject& sender = *Sender;
  AnimatorComponent* animation = sender.AnimatorComponent.Get();
  // For a warning, only an NPC in the scene that has buffs and is without BuffType_13 goes back to
  // idle.
  if (IsWarningStep() && (!sender.AsNpc() || !sender.Transform() || !sender.BuffComponent ||
                          sender.BuffComponent->HasBuff(BuffType_13) != -1))
    return;
  if (!animation || sender.IsDead()) return;
  // Only a clip that belongs to the step is broken off. If the sender has gone on to another, that
  // one plays on.
  const bool casting =
      IsWarningStep() ? animation->isWarning()
                      : animation->isSkill() || animation->isSkillWindTarget() || animation->isSkillWind();
  if (casting) animation->Force(ActionDefine::Idle);
}

void ISkillStep::Focus() {
  PATCHABLE(this);
}

void ISkillStep::PlayAudio() {
  PATCHABLE(this);
}

}  // namespace game
