#include "skills/steps/shared/StagedHurtStep.h"

#include "app/log/LogManager.h"
#include "engine/core/text/Text.h"
#include "units/base/IUnitObject.h"

namespace game {

void StagedHurtStep::OnDestroy() {
  PATCHABLE(this);
  ResetOwnFields(*this);
  TimedHitStep::OnDestroy();
}

void StagedHurtStep::Hurt(int step, int damage, int rangeId, int effectId) {
  PATCHABLE(this, step, damage, rangeId, effectId);
  if (!CheckTarget(Sender->Position(), rangeId)) return;
  for (const Ref<IUnitObject>& unit : Units(mTargets))
    if (unit && unit->FightComponent) unit->Turn2Forward(Sender.Get());
}

void StagedHurtStep::ReadHurtsAndShake() {
  mParamsList.clear();
  for (std::string_view entry : Split(mStepParamInfo->HurtParams, ';'))
    if (!entry.empty()) mParamsList.emplace_back(entry);
  TakeNextHurt();
  ReadShake();
}

void StagedHurtStep::PlayDueHurt() {
  if (mCurrentParam.empty()) return;
  ShakeWhenDue();
  const std::optional<StagedHurt> hurt = mCurrentHurt.Of(mCurrentParam, StagedHurt::Read);
  if (hurt && hurt->time > mTime) return;
  if (hurt) {
    Hurt(hurt->step, hurt->damage, hurt->rangeId, hurt->effectId);
    Shake(hurt->shakeId);
  } else {
    LogManager::LogError("skill_step_params ", mStepParamInfo->Id, ": HurtParams needs six fields in ",
                         mCurrentParam);
  }
  TakeNextHurt();
}

void StagedHurtStep::TakeNextHurt() {
  if (mParamsList.empty()) return mCurrentParam.clear();
  mCurrentParam = mParamsList.front();
  mParamsList.erase(mParamsList.begin());
}

}  // namespace game
