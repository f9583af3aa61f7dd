/*
 * Adds the step for each usual frame passed and caps the value at the target: from 0 to 10 by 4 it
 * reports 4, 8 and 10. A target below the start is reached at once.
 */
#include "ui/widgets/animations/UIValueChange.h"

#include "engine/scene/Time.h"

namespace game {

void UIValueChange::StartValue(float current, float target, float step, const Report& callback) {
  PATCHABLE(this, current, target, step, callback);
  mValue = current;
  mAimValue = target;
  mAddValue = step;
  mFunc = callback;
  mPlay = true;
}

void UIValueChange::End() {
  PATCHABLE(this);
  mPlay = false;
}

void UIValueChange::OnFrame() {
  PATCHABLE(this);
  if (!mPlay) return;
  mValue = std::min(mValue + mAddValue * float(Time::UsualFramesPassed()), mAimValue);
  mPlay = mValue < mAimValue;
  mFunc(mValue);
}

}  // namespace game
