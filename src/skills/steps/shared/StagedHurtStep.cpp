/*
 * Works through the row's hurts in their listed order, holding one in mCurrentParam until its time
 * comes and then moving to the next. An entry that can't be read is logged and dropped, so it
 * doesn't block those after it.
 */
#include "skills/steps/shared/StagedHurtStep.h"

#include "app/log/LogManager.h"
#include "units/base/IUnitObject.h"

namespace game {

void StagedHurtStep::OnDestroy() {
  PATCHABLE(this);
  TimedHitStep::OnDestroy();
  ResetOwnFields(*this);
}

void StagedHurtStep::Hurt(int step, int damage, int rangeId, int effectId) {
  PATCHABLE(this, step, damage, rangeId, effectId);
  if (!CheckTarget(Sender->Position(), rangeId)) return;
  // Loops over a copy, so that a change to mTargets during a turn can't upset it.
  for (const Ref<IUnitObject>& unit : Units(mTargets))
    if (unit && unit->FightComponent) unit->Turn2Forward(Sender.Get());
}

void StagedHurtStep::ReadHurtsAndShake() {
  if (!mStepParamInfo->HurtParams.empty()) mParamsList = mStepParamInfo->HurtEntries();
  TakeNextHurt();
  ReadShake();
}

void StagedHurtStep::PlayDueHurt() {
  if (mCurrentParam.empty()) return;
  ShakeWhenDue();
  const std::optional<StagedHurt>& hurt = ParsedOnce<StagedHurt::Read>(mCurrentParam);
  if (hurt && hurt->time > mTime) return;
  if (hurt) {
    Hurt(hurt->step, hurt->damage, hurt->rangeId, hurt->effectId);
    Shake(hurt->shakeId);
  } else {
    LogManager::LogError("skill_step_params ", mStepParamInfo->Id, ": HurtParams needs six fields in ",
                         mCurrentParam);
  }
  // Two hurts both set for 0.5 s thus play in successive frames, and one listed too late waits for
  // those before it.
  TakeNextHurt();
}

void StagedHurtStep::TakeNextHurt() {
  if (mParamsList.empty()) return mCurrentParam.clear();
  mCurrentParam = std::move(mParamsList.front());
  mParamsList.erase(mParamsList.begin());
}

}  // namespace game
