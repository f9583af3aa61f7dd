/*
 * Lets the clone outlast the ball during the strike, and ends by time alone unless the base's
 * checks end it sooner.
 */
#include "skills/steps/ball/Kelvaro_DYMobrelith_Step_3.h"

#include "net/values/ObjID.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr float kCloneSeconds = 2.2f;

}  // namespace

void Kelvaro_DYMobrelith_Step_3::OnUpdate() {
  PATCHABLE(this);
  if (!AdvanceStrike()) return;
  // The flag makes this a single return, though the condition stays true at later updates.
  if (mTime > kCloneSeconds && !std::exchange(mCloneDestroyed, true)) GiveToPool(mClone);
  if (!EndIf(mTime > mCompleteTime)) PlayDueHurt();
}

void Kelvaro_DYMobrelith_Step_3::OnDestroy() {
  PATCHABLE(this);
  BallStrikeStep::OnDestroy();
  ResetOwnFields(*this);
  mPos = Vector3(0);
}

void Kelvaro_DYMobrelith_Step_3::GiveAllBack() {
  GiveToPool(mClone);
  BallStrikeStep::GiveAllBack();
}

}  // namespace game
