/*
 * Plays one timed strike. OnInit gathers the times and starts sound and effect; updates then
 * report due hits before they play due hurts. The step ends when the sender is idle, its time is
 * up or its model is lost.
 */
#include "skills/steps/ball/Kelvaro_Mobrelith_Step_3.h"

#include "actions/animator/ActionDefine.h"
#include "units/base/IUnitObject.h"

namespace game {

namespace {

constexpr float kBallSeconds = 0.8f;

}  // namespace

void Kelvaro_Mobrelith_Step_3::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  ReadHits();
  // Without send times the list gets one at 0, so there is still a hit to report.
  if (mSendTime.empty()) mSendTime.push_back(0);
  ReadHurtsAndShake();
  mPos = sender->Position();
  mSenderModelName = ModelName();
  PlayAudio();
  PlayEffect();
}

void Kelvaro_Mobrelith_Step_3::OnUpdate() {
  PATCHABLE(this);
  if (AdvanceStrike() && !EndIf(IsInState(ActionDefine::Idle) || mTime > mCompleteTime)) PlayDueHurt();
}

void Kelvaro_Mobrelith_Step_3::OnDestroy() {
  PATCHABLE(this);
  ResetOwnFields(*this);
  StagedHurtStep::OnDestroy();
}

bool Kelvaro_Mobrelith_Step_3::AdvanceStrike() {
  if (!Advance()) return false;
  if (HasLostModel(mSenderModelName)) {
    GiveAllBack();
    return End(), false;
  }
  ReportDueHit();
  // mEffectDestroyed lets this run once, on the first update past 0.8 seconds, while the strike
  // goes on.
  if (mTime > kBallSeconds && !std::exchange(mEffectDestroyed, true)) Kelvaro_Mobrelith_Step_3::GiveAllBack();
  return true;
}

void Kelvaro_Mobrelith_Step_3::GiveAllBack() {
  GiveBack(mEffect);
  GiveBack(mEffect1);
}

}  // namespace game
