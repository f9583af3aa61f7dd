/*
 * Plays a strike on an area round mPos, which AimAt sets before OnInit. OnInit reads the regions
 * and hit times and starts the action, the sound and three effects; OnUpdate then reports the hits
 * as they fall due and ends the step at mCompleteTime. A derived step calls the same OnInit, but
 * gets only the data from it and starts its own show once HasBegun agrees. Effects loaded through
 * PlayerEffectById come back by callback and are held out of automatic pooling until OnDestroy
 * gives them up.
 */
#include "skills/steps/areas/Common_Skill_AOE1.h"

#include "app/log/LogManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "net/values/ObjID.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/buffs/IBuff.h"
#include "skills/effects/EffectManager.h"
#include "skills/effects/ISkillEffect.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillEffectInfo.h"
#include "skills/tables/SkillStepInfo.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

// Does nothing for a null instance or for one without an ISkillEffect, so callers needn't test
// what a load gave them.
void SetAutoPool(SceneObject* instance, bool on) {
  if (auto* effect = instance ? instance->Get<ISkillEffect>() : nullptr) effect->AutoPool = on;
}

}  // namespace

void Common_Skill_AOE1::AimAt(IUnitObject* /*target*/, const Vector3& pos) {
  mPos = pos;
}

void Common_Skill_AOE1::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  Begin(sender, skillId, step);
  if (!mStepInfo || !mStepParamInfo) return;
  ReadSkillRanges(mRangeId);
  if (mRangeId.empty()) LogManager::LogError("TargetShapeId:", skillId);
  mSendTime = mStepParamInfo->SendTimes();
  // A derived step plays its own action and sound after this returns; going on here would start
  // them twice.
  if (IsVariant()) return;
  PlayAudio();
  if (!mSkillInfo->mIsParabolaAOE) PlayAction();  // a throw has been shown by its release
  PlayEffect();
  PlayEffect1();
  PlayEffect2();
}

void Common_Skill_AOE1::OnUpdate() {
  PATCHABLE(this);
  if (!Advance()) return;
  ReportDueHit(mPos, mPos);
  EndIf(mTime >= mCompleteTime);
}

void Common_Skill_AOE1::OnDestroy() {
  PATCHABLE(this);
  // Both effects must be handed over before the reset, which empties the two references.
  GiveToPool(mUnBandEffect);
  GiveToPool(mBandEffect);
  ResetOwnFields(*this);
  TimedHitStep::OnDestroy();
}

// Slot 0 may lie on the ground or on the sender, as its row says, while slots 1 and 2 go through
// PlayOnSender. A buff's replacement takes the way of slot 0, whichever slot it fills.
void Common_Skill_AOE1::PlayEffect() {
  PATCHABLE(this);
  if (!CheckBuffLayerEffect(0)) PlayerEffectById(mStepInfo->mSkillEffect);
}

void Common_Skill_AOE1::PlayEffect1() {
  PATCHABLE(this);
  if (!CheckBuffLayerEffect(1)) PlayOnSender(mStepInfo->mSkillEffect1);
}

void Common_Skill_AOE1::PlayEffect2() {
  PATCHABLE(this);
  if (!CheckBuffLayerEffect(2)) PlayOnSender(mStepInfo->mSkillEffect2);
}

// The layers must match exactly: an entry for 3 layers plays at 3, but not at 2 or 4. Once they
// match, the result is true even if the replacement has no row, and the slot's usual effect stays
// out.
bool Common_Skill_AOE1::CheckBuffLayerEffect(int index) {
  PATCHABLE(this, index);
  if (!Sender || !Sender->BuffComponent) return false;
  const std::optional<BuffLayerEffect> entry = mStepInfo->BuffLayerEffectOf(index);
  const IBuff* buff = entry ? Sender->BuffComponent->GetBuff(entry->buffId) : nullptr;
  if (!buff || buff->Lay != entry->layers) return false;
  PlayerEffectById(entry->effectId);
  return true;
}

void Common_Skill_AOE1::PlayerEffectById(int effectId) {
  PATCHABLE(this, effectId);
  const SkillEffectInfo* row = SkillData::GetSkillEffectInfo(effectId);
  if (!row) return;
  if (row->mBandPosition) {
    ShowOnSender(effectId, ForThisCast<&Common_Skill_AOE1::LoadBandEffectComplete>());
  } else {
    EffectManager::Instance->PlayEffect(mPos, effectId, Sender.Get(), Sender.Get(), false, false,
                                        ForThisCast<&Common_Skill_AOE1::LoadUnBandEffectComplete>());
  }
}

void Common_Skill_AOE1::LoadBandEffectComplete(SceneObject* go) {
  PATCHABLE(this, go);
  KeepToTheEnd(mBandEffect, go);
}

void Common_Skill_AOE1::LoadUnBandEffectComplete(SceneObject* go) {
  PATCHABLE(this, go);
  KeepToTheEnd(mUnBandEffect, go);
}

void Common_Skill_AOE1::PlayAtEach(const std::vector<Vector3>& points, int effectId) {
  if (!SkillData::GetSkillEffectInfo(effectId)) return;
  for (size_t i = 0; i < points.size(); ++i)
    EffectManager::Instance->PlayEffect(Sender.Get(), Sender.Get(), points[i], effectId, {}, false);
}

bool Common_Skill_AOE1::IsVariant() const {
  // On a polymorphic object typeid gives the dynamic type, so this is true for each derived class;
  // a dynamic_cast to this class would succeed for both and tell nothing.
  return typeid(*this) != typeid(Common_Skill_AOE1);
}

bool Common_Skill_AOE1::HasBegun() const {
  return mStepInfo && mStepParamInfo && Sender && Sender->Transform();
}

// There is one slot for each way of placing, so two effects of the same kind, such as those of two
// buffs, compete for it and the later load wins. A null effect just empties the slot.
void Common_Skill_AOE1::KeepToTheEnd(Ref<SceneObject>& slot, SceneObject* effect) {
  if (slot) SetAutoPool(slot.Get(), true);  // the one it replaces ends with its lifetime
  slot = effect;
  SetAutoPool(effect, false);
}

}  // namespace game
