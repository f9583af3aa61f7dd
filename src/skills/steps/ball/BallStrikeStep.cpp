/*
 * Deals the strike's hits and hurts round a fixed point and clears away the effects inherited from
 * the run. OnUpdate goes through AdvanceStrike first, and plays hurts only if the step has not
 * ended.
 */
#include "skills/steps/ball/BallStrikeStep.h"

#include "actions/animator/ActionDefine.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr float kBallSeconds = 0.8f;

}  // namespace

void BallStrikeStep::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  ReadHits();
  // Without hit times there is still one hit, due at 0.
  if (mSendTime.empty()) mSendTime.push_back(0);
  ReadHurtsAndShake();
  mPos = sender->Position();
  mSenderModelName = ModelName();
  PlayAudio();
  PlayEffect();
}

void BallStrikeStep::OnUpdate() {
  PATCHABLE(this);
  if (AdvanceStrike() && !EndIf(IsInState(ActionDefine::Idle) || mTime > mCompleteTime)) PlayDueHurt();
}

void BallStrikeStep::OnDestroy() {
  PATCHABLE(this);
  StagedHurtStep::OnDestroy();
  ResetOwnFields(*this);
}

bool BallStrikeStep::AdvanceStrike() {
  if (!Advance()) return false;
  if (HasLostModel(mSenderModelName)) {
    GiveAllBack();
    return End(), false;
  }
  ReportDueHit();
  // The qualified call skips overrides, so a derived step's further effects outlast the ball. The
  // exchange lets this happen once.
  if (mTime > kBallSeconds && !std::exchange(mEffectDestroyed, true)) BallStrikeStep::GiveAllBack();
  return true;
}

void BallStrikeStep::GiveAllBack() {
  GiveToPool(mEffect);
  GiveToPool(mEffect1);
}

}  // namespace game
