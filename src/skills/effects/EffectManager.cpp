/*
 * Keeps the running skill steps and effects, updates them in every frame and stores ended steps
 * and buffs for reuse. PlaySkill makes a first step, aims it, initialises it and adds it to the
 * list that UpdateSkill walks; RemoveSkillStep ends it and puts it in a pool under its class name,
 * where GetSkillStep finds it. Buffs take the same way back through PoolIBuff and GetIBuff.
 * IsPooled marks what has ended, so that it isn't ended or updated again. Entries may leave a list
 * while it is being walked, which is why the place of the walk is a member that TakeOut corrects.
 */
#include "skills/effects/EffectManager.h"

#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "engine/core/Lists.h"
#include "engine/core/Lookup.h"
#include "engine/core/classes/TypeName.h"
#include "net/values/ObjID.h"
#include "skills/buffs/IBuff.h"
#include "skills/effects/IEffect.h"
#include "skills/steps/Common_Skill_Warning.h"
#include "skills/steps/ISkillStep.h"
#include "skills/steps/projectiles/Common_Skill_Remote2.h"
#include "skills/steps/projectiles/Common_Skill_Remote3.h"
#include "skills/tables/SkillInfo.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/loading/GameSceneManager.h"

namespace game {

namespace {

template <class T>
using Pools = std::unordered_map<std::string, std::vector<Own<T>>>;

// To the processor an owner is a bare pointer, so that all behind the entry move up at once.
template <class T>
Own<T> Extract(std::vector<Own<T>>& list, size_t place) {
  static_assert(sizeof(Own<T>) == sizeof(T*));
  T** owned = reinterpret_cast<T**>(list.data());
  // For A, B, C, D and place 1 the rotation gives A, C, D, B, and B is then moved out of the back.
  // The order of the others stays. The place must lie inside the list.
  std::rotate(owned + place, owned + place + 1, owned + list.size());
  Own<T> entry = std::move(list.back());
  list.pop_back();
  return entry;
}

template <class T>
bool HasIdle(const Pools<T>& pools, const std::string& type) {
  auto* pool = Lookup(pools, type);
  return pool && !pool->empty();
}

template <class T>
Own<T> TakeIdle(Pools<T>& pools, const std::string& type) {
  std::vector<Own<T>>* pool = Lookup(pools, type);
  if (!pool || pool->empty()) return nullptr;
  // The oldest entry is reused first. Apart from IsPooled its fields are as its last use left
  // them, so it has to be initialised again.
  Own<T> oldest = Extract(*pool, 0);
  if (oldest) oldest->IsPooled = false;
  return oldest;
}

// Nobody else's list has what its caller alone owns, so it needs no search.
template <class T>
void AddNew(std::vector<Own<T>>& list, const Own<T>& entry) {
  if (entry.IsOnlyOwner() || !Contains(list, entry)) list.push_back(entry);
}

// What fails while it ends is ended all the same, or it would fail again in every frame.
template <class T>
void EndNow(T& ending) {
  try {
    ending.OnDestroy();
  } catch (const std::exception& error) {
    LogManager::LogError(TypeName(typeid(ending)), ": ", error.what());
  }
  // The mark is set even if OnDestroy threw, so that EndOnce doesn't run it a second time.
  ending.IsPooled = true;
}

template <class T>
void EndOnce(T& ending) {
  if (!ending.IsPooled) EndNow(ending);
}

template <class T>
void KeepIdle(Pools<T>& pools, const Own<T>& idle) {
  const T& object = *idle;
  // The typeid of a reference names the object's real class, so a BuffStone handed in as an IBuff
  // lands in the pool for BuffStone.
  std::vector<Own<T>>& pool = pools[TypeName(typeid(object))];
  AddNew(pool, idle);
}

bool IsAimedShot(const ISkillStep& step) {
  return dynamic_cast<const Common_Skill_Remote2*>(&step) || dynamic_cast<const Common_Skill_Remote3*>(&step);
}

// `next` is the place of a walk over the list, which TakeOut keeps right.
template <class T, class Update, class Drop>
void WalkAll(const std::vector<Own<T>>& list, size_t& next, Update update, Drop drop) {
  for (next = 0; next < list.size();) {
    // The copy keeps the entry alive even if its own update removes it from the list. The place
    // moves on before the update, and the size is read anew each time, so entries added during the
    // walk are still reached in it.
    Own<T> entry = list[next++];
    if (!entry) continue;
    T& running = *entry;
    try {
      update(running);
    } catch (const std::exception& error) {
      LogManager::LogError(TypeName(typeid(running)), ": ", error.what());
      drop(&running);
    }
  }
}

template <class T>
void TakeOut(std::vector<Own<T>>& list, size_t& next, const T* entry) {
  size_t place = std::ranges::find(list, entry, &Own<T>::Get) - list.begin();
  if (place == list.size()) return;
  // While the third of A, B, C, D updates, next is 3. If A is removed, D moves to place 2 and next
  // must become 2, or D would be skipped for this frame. Removing D itself leaves next as it is.
  if (place < next) --next;
  Extract(list, place);
}

}  // namespace

void EffectManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void EffectManager::OnUpdate() {
  PATCHABLE(this);
  UpdateSkill();
  UpdateEffect();
  EndPastWarnings();
}

void EffectManager::UpdateSkill() {
  PATCHABLE(this);
  auto update = [](ISkillStep& step) {
    if (!step.IsPooled) step.OnUpdate();
  };
  WalkAll(mSkillSteps, mNextStep, update, [&](ISkillStep* step) { RemoveSkillStep(step); });
}

void EffectManager::UpdateEffect() {
  PATCHABLE(this);
  WalkAll(mEffects, mNextEffect, std::mem_fn(&IEffect::OnUpdate),
          [&](IEffect* line) { RemoveSpecailEffect(line); });
}

void EffectManager::DropLine(IEffect* effect) {
  TakeOut(mEffects, mNextEffect, effect);
}

void EffectManager::UnLoad() {
  PATCHABLE(this);
  ++mLevel;
  // The list is emptied before its steps end, so that an OnDestroy that changes mSkillSteps can't
  // disturb this loop. A warning can be among the steps too; it is then already marked, and
  // EndOnce passes over it. The pools are cleared after that, with whatever was put there
  // meanwhile.
  for (const Own<ISkillStep>& step : std::exchange(mSkillSteps, {}))
    if (step) EndNow(*step);  // also one that a script has set aside
  for (const Own<Common_Skill_Warning>& warning : std::exchange(mWarnings, {})) EndOnce(*warning);
  mSkillDics.clear();
  mBuffDics.clear();
  for (const Own<IEffect>& line : std::exchange(mEffects, {}))
    if (line) line->OnDestroy();
}

Own<ISkillStep> EffectManager::MakeFirstStep(IUnitObject& sender, const SkillInfo& si) {
  bool limited = sender.AsPlayer() && !GameSceneManager::Instance->ShowBeHurtEffect;
  // The limit is compared before the new step is added: with a maximum of 5, a step is still made
  // while 5 are running and refused at 6.
  if (limited && GetCurrentOtherSkillStep() > GlobalData::OtherMaxSkillStep) return nullptr;
  return ISkillStep::CreateSkillStep(si.mSkillStepType, std::to_string(si.mSkillId), 1);
}

void EffectManager::PlaySkill(IUnitObject& sender, SkillInfo& si, int64_t uuid, IUnitObject* enemy,
                              const Vector3& pos, int64_t skillIndex) {
  PATCHABLE(this, sender, si, uuid, enemy, pos, skillIndex);
  Own<ISkillStep> step = MakeFirstStep(sender, si);
  if (!step) return;
  // In CPVE an aimed shot of the own role goes at the target that he has locked, which replaces
  // the enemy passed in. Other shots and senders keep that enemy.
  RoleObject* ownChoice = GlobalData::CPVE && IsAimedShot(*step) ? sender.AsRole() : nullptr;
  step->AimAt(ownChoice ? ownChoice->mLockTarget().Get() : enemy, pos);
  step->UUID = uuid;
  step->OnInit(&sender, si.mSkillId, 1);
  step->SkillIndex = skillIndex;
  AddSkillStep(step);
}

void EffectManager::PlaySkill(IUnitObject& sender, SkillInfo& si, int64_t uuid,
                              const std::vector<ObjID>& targets, int64_t skillIndex) {
  PATCHABLE(this, sender, si, uuid, targets, skillIndex);
  Own<ISkillStep> step = MakeFirstStep(sender, si);
  if (!step) return;
  step->AimAtUnits(targets);
  BeginFirstStep(step, sender, si, uuid, skillIndex);
}

void EffectManager::PlaySkill(IUnitObject& sender, SkillInfo& si, int64_t uuid,
                              const std::vector<Vector3>& positions, int64_t skillIndex) {
  PATCHABLE(this, sender, si, uuid, positions, skillIndex);
  Own<ISkillStep> step = MakeFirstStep(sender, si);
  if (!step) return;
  step->AimAtPoints(positions);
  BeginFirstStep(step, sender, si, uuid, skillIndex);
}

void EffectManager::BeginFirstStep(const Own<ISkillStep>& step, IUnitObject& sender, const SkillInfo& si,
                                   int64_t uuid, int64_t skillIndex) {
  // The callers have aimed the step already, so OnInit can rely on its targets.
  step->OnInit(&sender, si.mSkillId, 1);
  step->UUID = uuid;
  step->SkillIndex = skillIndex;
  AddSkillStep(step);
}

void EffectManager::AddSkillStep(const Own<ISkillStep>& iss) {
  PATCHABLE(this, iss);
  // A step may have ended during its own OnInit; it is then marked as pooled and must not join the
  // running ones.
  if (iss && !iss->IsPooled) AddNew(mSkillSteps, iss);
}

void EffectManager::RemoveSkillStep(ISkillStep* iss) {
  PATCHABLE(this, iss);
  // This share keeps the step alive while the lists let go of it. A second call for the same step
  // neither ends it again nor stores it twice.
  Own<ISkillStep> step = ShareOwnership(iss);
  if (!step) return;
  EndOnce(*step);
  TakeOut(mSkillSteps, mNextStep, iss);
  std::erase_if(mWarnings, [&](const Own<Common_Skill_Warning>& warning) { return warning.Get() == iss; });
  KeepIdle(mSkillDics, step);
}

ISkillStep* EffectManager::GetSkill(int64_t uuid) const {
  PATCHABLE(this, uuid);
  for (const Own<ISkillStep>& step : mSkillSteps)
    if (step && step->UUID == uuid) return step.Get();
  return nullptr;
}

void EffectManager::ChangeSkillState(int64_t uuid) {
  PATCHABLE(this, uuid);
  // Holding the step as an owner keeps it alive if OnStateChange removes it from the list.
  Own<ISkillStep> step(GetSkill(uuid));
  if (!step) return LogManager::Log("ChangeSkillState step null:", uuid);
  // Steps of the own role don't react here; those of others, or without a sender, do.
  if (!step->Sender || !step->Sender->AsRole()) step->OnStateChange();
}

ISkillStep* EffectManager::GetRoleCurrentSkill() const {
  PATCHABLE(this);
  const IUnitObject* role = UnitObjectManager::Role();
  // The walk goes backwards, so the step added last wins. Without a role it ends at once and the
  // result is null.
  for (auto step = mSkillSteps.rbegin(); role && step != mSkillSteps.rend(); ++step)
    if (*step && (*step)->Sender.Get() == role) return step->Get();
  return nullptr;
}

int EffectManager::GetCurrentOtherSkillStep() const {
  PATCHABLE(this);
  return int(std::ranges::count_if(mSkillSteps, [](const Own<ISkillStep>& step) {
    return step && step->Sender && step->Sender->AsPlayer();
  }));
}

bool EffectManager::HasSkillStep(const std::string& type) const {
  PATCHABLE(this, type);
  return HasIdle(mSkillDics, type);
}

Own<ISkillStep> EffectManager::GetSkillStep(const std::string& type) {
  PATCHABLE(this, type);
  return TakeIdle(mSkillDics, type);
}

bool EffectManager::HasIBuff(const std::string& type) const {
  PATCHABLE(this, type);
  return HasIdle(mBuffDics, type);
}

Own<IBuff> EffectManager::GetIBuff(const std::string& type) {
  PATCHABLE(this, type);
  return TakeIdle(mBuffDics, type);
}

void EffectManager::PoolIBuff(IBuff* buff) {
  PATCHABLE(this, buff);
  Own<IBuff> ending = ShareOwnership(buff);
  if (!ending) return;
  // Ending comes before storing, so that an idle buff no longer holds its unit or row.
  EndOnce(*ending);
  KeepIdle(mBuffDics, ending);
}

}  // namespace game
