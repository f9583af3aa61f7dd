/*
 * Holds the groundwork that concrete steps build on. A step calls Begin in OnInit and Advance in
 * OnUpdate, and goes on only if they return true; EndIf then closes it when its time is up. Hits
 * go out by two routes, ReportHit to the server and the Strike methods for the client, and each
 * checks for itself whether it applies. A follower gets the cast's UUID and SkillIndex, so the
 * stages of one cast stay tied together.
 */
#include "skills/steps/shared/CommonStep.h"

#include "actions/animator/AnimatorComponent.h"
#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "app/tools/GameTools.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "skills/battle/ClientBattleManager.h"
#include "skills/runtime/CPVEHurtComponent.h"
#include "skills/runtime/SkillComponent.h"
#include "skills/steps/shared/StepEffects.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillInfo.h"
#include "units/base/IUnitObject.h"

namespace game {

namespace {

constexpr float kLongestEffectLoad = 2, kLongestActionLoad = 1;

// An index out of range falls back to the first entry: with 2 entries, -1 and 2 both give entry 0.
// The list must not be empty, or at(0) throws.
template <class T>
const T& AtOrFirst(const std::vector<T>& list, int index) {
  return list.at(index >= 0 && index < std::ssize(list) ? index : 0);
}

}  // namespace

void CommonStep::OnDestroy() {
  PATCHABLE(this);
  ISkillStep::OnDestroy();
  ResetOwnFields(*this);
}

void CommonStep::PlayAction() {
  PATCHABLE(this);
  Force(mStepInfo->mSkillAction);
}

void CommonStep::PlayEffect() {
  PATCHABLE(this);
  PlayOnSender(mStepInfo->mSkillEffect);
}

bool CommonStep::Begin(IUnitObject* sender, int64_t skillId, int step) {
  ISkillStep::OnInit(sender, skillId, step);
  if (!mStepInfo) return LogManager::LogError("SkillStepInfo null:", skillId), false;
  if (!mStepParamInfo)
    return LogManager::LogError("SkillStepParamInfo null:", mStepInfo->mSkillStepParamId), false;
  mCompleteTime = mStepParamInfo->ExuteTime;
  // The rows may be in order and the result still false, for want of a sender or its transform.
  // mCompleteTime is set by then, so such a step can still run out its time.
  return sender && sender->Transform();
}

bool CommonStep::Advance() {
  ISkillStep::OnUpdate();
  if (!IsPooled && !mStepParamInfo) End();
  // False as well when the base's update has pooled the step, so callers must return at once.
  return !IsPooled;
}

bool CommonStep::EndIf(bool over) {
  // The pool check keeps a step that has already ended from ending twice in one frame.
  if (over && !IsPooled) End();
  return IsPooled;
}

bool CommonStep::HasWaitedInVain() const {
  // With a mCompleteTime of 3 the step waits until 5 s.
  return mTime >= mCompleteTime + kLongestEffectLoad;
}

bool CommonStep::IsOpeningBrokenOff() {
  if (Sender->IsDead()) return true;
  if (!HasAnimator()) return false;
  const bool plays = IsInState(mStepInfo->mSkillAction);
  // Remembers that the action was seen at least once. Before that, an animator outside any skill
  // is tolerated for 1 s, as the action may still be loading; after it, leaving the skill counts
  // as broken off in that same frame. Without an animator only the sender's death breaks it off.
  mHasOpened |= plays;
  return !plays && !Sender->AnimatorComponent->isSkill() && (mHasOpened || mTime > kLongestActionLoad);
}

void CommonStep::ReadShake() {
  mShakeTime = mStepParamInfo->Shake().time;
  mShakeId = mStepParamInfo->Shake().id;
}

void CommonStep::ShakeWhenDue() {
  // The exchange stands last, so the flag is set only once the shake is due. In front, it would
  // use up the shake in the first frame.
  if (mShakeTime > 0 && mShakeTime <= mTime && !std::exchange(mShakePlayed, true)) Shake(mShakeId);
}

int CommonStep::RangeParam() const {
  return GameTools::IntParse(mStepParamInfo->RangeParam);
}

void CommonStep::ReadSkillRanges(Texts& rangeIds) const {
  rangeIds = mSkillInfo->GetRangeIds();
}

bool CommonStep::IsOwn() const {
  return Sender && Sender->AsRole();
}

bool CommonStep::HasAnimator() const {
  return Sender && Sender->AnimatorComponent && Sender->AnimatorComponent->mAnimator;
}

bool CommonStep::IsInState(const std::string& state) const {
  return HasAnimator() && Sender->AnimatorComponent->GetAnimatorStateInfo().IsName(state);
}

void CommonStep::Force(const std::string& action) {
  if (Sender && Sender->AnimatorComponent) Sender->AnimatorComponent->Force(action);
}

Vector3 CommonStep::Ahead(float distance) const {
  return Sender->Position() + distance * Sender->Transform()->Forward();
}

std::string_view CommonStep::ModelName() const {
  // An empty name stands for no model, so HasLostModel also notices a model that has gone since
  // its name was noted.
  return Sender->ModelObject ? std::string_view(Sender->ModelObject->Name()) : "";
}

bool CommonStep::HasLostModel(const std::string& name) const {
  return !Sender->AnimatorComponent || ModelName() != name;
}

bool CommonStep::PlayOnSender(int effectId, const GameObjectDelegate& callback) {
  // The row is looked up first because the result tells the caller whether anything was asked to
  // play; ShowOnSender leaves that check out.
  if (!SkillData::GetSkillEffectInfo(effectId)) return false;
  ShowOnSender(effectId, callback);
  return true;
}

void CommonStep::ShowOnSender(int effectId, const GameObjectDelegate& callback, float angle) {
  EffectManager::Instance->PlayEffect(Sender.Get(), Sender.Get(), effectId, angle, callback, 0, -1, false);
}

bool CommonStep::PlayAt(const Vector3& point, int effectId, const GameObjectDelegate& callback) {
  if (!SkillData::GetSkillEffectInfo(effectId)) return false;
  EffectManager::Instance->PlayEffect(Sender.Get(), Sender.Get(), point, effectId, callback, false);
  return true;
}

bool CommonStep::PlayFromBone(int effectId, bool loop, const GameObjectDelegate& callback) {
  if (!SkillData::GetSkillEffectInfo(effectId)) return false;
  if (loop) {
    EffectManager::Instance->PlayLoopFor(ThisCast(), Sender.Get(), effectId, callback);
  } else {
    EffectManager::Instance->PlayEffect(Sender.Get(), Sender.Get(), effectId, false, callback, -1);
  }
  return true;
}

SceneObject* CommonStep::TakeOrLoadOnBone(const SkillEffectInfo& row, const std::string& path,
                                          const LoadComplete& loaded, std::optional<bool> isBall) {
  Transform* bone = StepEffects::BoneOf(*Sender, row);
  if (!bone) return nullptr;
  if (SceneObject* parked = StepEffects::TakeOnBone(row, path, *bone)) return parked;
  // The load may finish after this step is gone, so the callback tests `cast` before it uses
  // `loaded`. If it is gone, the step now running under the same UUID decides: with the same
  // sender the effect is still made on its bone, otherwise nothing appears.
  auto show = [loaded, cast = Ref<Object>(&ThisCast()), uuid = UUID, sender = Sender](const Own<Object>& o,
                                                                                      const Value& obj) {
    if (cast) return loaded(o, obj);
    const ISkillStep* running = EffectManager::Instance->GetSkill(uuid);
    if (running && running->Sender == sender) StepEffects::MakeOnBone(o, obj);
  };
  StepEffects::LoadOnBone(row, path, *bone, isBall, LoadComplete(EffectManager::Instance.Get(), show));
  return nullptr;
}

Transform* CommonStep::PlaceOf(const Ref<SceneObject>& effect) {
  return effect ? &effect->GetTransform() : nullptr;
}

bool CommonStep::IsDue(const std::vector<float>& moments, int hit) const {
  // For moments 0.2 and 0.5 at a mTime of 0.4, hit 0 is due and hit 1 isn't. Hit 2 lies past the
  // end and never is, which closes the schedule.
  return hit >= 0 && hit < std::ssize(moments) && moments[hit] <= mTime;
}

void CommonStep::CountHit(int& next) const {
  if (!IsPooled) ++next;
}

bool CommonStep::ServerDecidesHits() const {
  // This and ClientDecidesHits don't exclude each other: a SkillType_3 skill in CPVE that has hurt
  // effects goes both ways.
  return !GlobalData::CPVE || mSkillInfo->mSkillType == SkillType_3;
}

bool CommonStep::ClientDecidesHits() const {
  // The test for an empty list also protects StrikeUnits, which takes an entry from it.
  return GlobalData::CPVE && !mSkillInfo->GetCPVESkillBeHurtEffect().empty();
}

void CommonStep::ReportHit(const ObjID& target, const Vector3& pos) {
  if (ServerDecidesHits())
    ClientBattleManager::Instance().SendSpecialSkill2Server(mSkillId, target, pos, SkillIndex);
}

void CommonStep::ReportNextStage() {
  ClientBattleManager::Instance().SendSpecialSkillSycState2Server(mSkillId, SkillIndex);
}

void CommonStep::EndMovement() {
  if (Sender->SkillComponent) Sender->SkillComponent->OnSkillMovementCompleteCallback();
}

void CommonStep::StrikeUnits(const Units& struck, const std::optional<Vector3>& from, int hit) {
  if (!ClientDecidesHits()) return;
  // A hit beyond the list uses the first reaction: with 2 entries, hit 2 reads entry 0.
  const int reaction = AtOrFirst(mSkillInfo->GetCPVESkillBeHurtEffect(), hit);
  ClientBattleManager::Instance().SendCPVEHit(mSkillId, struck, SkillIndex);
  for (size_t i = 0; i < struck.size(); ++i) {
    IUnitObject* unit = struck[i].Get();
    // Units that are gone or have no CPVEHurtComponent are skipped here, though they were in the
    // list just sent.
    if (unit && unit->CPVEHurtComponent)
      unit->CPVEHurtComponent->SetSkillHit(from.value_or(unit->Position()), mSkillId, reaction, hit,
                                           SkillIndex);
  }
}

void CommonStep::StrikeRegion(const Vector3& centre, int rangeId, const std::optional<Vector3>& from,
                              int hit) {
  // The order matters: mHurts is read only after CheckHurt has succeeded for this region.
  if (ClientDecidesHits() && CheckHurt(centre, rangeId)) StrikeUnits(mHurts, from, hit);
}

void CommonStep::StrikeRegion(const Vector3& centre, const std::string& rangeId,
                              const std::optional<Vector3>& from, int hit) {
  // Asked here too, so that the text isn't parsed when the client has no say.
  if (ClientDecidesHits()) StrikeRegion(centre, GameTools::IntParse(rangeId), from, hit);
}

void CommonStep::StrikeUnit(IUnitObject& unit) {
  if (!unit.CPVEHurtComponent || !ClientDecidesHits()) return;
  Units struck;
  struck.push_back(&unit);
  // Counts as hit 0, and the unit reels from the sender's position.
  StrikeUnits(struck, Sender->Position(), 0);
}

const std::string& CommonStep::RangeOfHit(const std::vector<std::string>& rangeIds, int hit) {
  return AtOrFirst(rangeIds, hit);
}

void CommonStep::StartNext(const Own<ISkillStep>& next, int stages) {
  InitNext(*next, stages);
  RunNext(next);
}

void CommonStep::InitNext(ISkillStep& next, int stages) {
  // UUID and SkillIndex go in before OnInit, so that whatever the follower starts there already
  // belongs to this cast. From step 1 with `stages` 1 it reads row 2.
  next.UUID = UUID;
  next.SkillIndex = SkillIndex;
  next.OnInit(Sender.Get(), mSkillId, mStep + stages);
}

void CommonStep::RunNext(const Own<ISkillStep>& next) {
  EffectManager::Instance->AddSkillStep(next);
  // HandOverTo looks at this flag, so a second call starts no second follower.
  mNextPlayed = true;
}

}  // namespace game
