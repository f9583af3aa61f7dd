/*
 * SetNumber splits a number into digits, and Update makes one step for each usual frame that has
 * passed. A step shows the rolling digit before the settled ones; the step after the last digit
 * settles reports the end. For 42 the text runs from 0 to 9 and on to 2, then from "02" up.
 */
#include "ui/widgets/animations/ShowNumberAnimation.h"

#include "app/tools/GameTools.h"
#include "engine/scene/Time.h"
#include "engine/ui/graphics/Text.h"

namespace game {

void ShowNumberAnimation::SetNumber(Text& txt, int num) {
  PATCHABLE(this, txt, num);
  Reset();
  mOriginal = num;
  mTxt = &txt;
  int2Bits(num);
  mValideBit > 0 ? Play() : txt.SetContent(std::to_string(num));
}

void ShowNumberAnimation::int2Bits(int num) {
  PATCHABLE(this, num);
  for (mValideBit = 0; num > 0; num /= 10) mBits[mValideBit++] = num % 10;
}

void ShowNumberAnimation::Play() {
  PATCHABLE(this);
  mStart = true;
}

void ShowNumberAnimation::Stop() {
  PATCHABLE(this);
  mStart = false;
  Reset();
  if (mTxt) mTxt->SetContent(std::to_string(mOriginal));
}

void ShowNumberAnimation::Reset() {
  PATCHABLE(this);
  mValideBit = mBitIndex = mCounter = mAdder = 0;
}
bool ShowNumberAnimation::IsPlaying() const {
  PATCHABLE(this);
  return mStart;
}

void ShowNumberAnimation::Update() {
  PATCHABLE(this);
  for (int left = Time::UsualFramesPassed(); left > 0 && mStart; --left) UpdateNumber();
}

void ShowNumberAnimation::UpdateNumber() {
  PATCHABLE(this);
  if (mBitIndex >= mValideBit) {
    // Cleared before the callback, which may therefore start another number.
    mStart = false;
    return onShowComplete();
  }
  mSB = GameTools::Int2String(mAdder);
  for (int settled = mBitIndex; settled-- > 0;) mSB += GameTools::Int2String(mBits.at(settled));
  if (mTxt) mTxt->SetContent(mSB);
  // The first meeting only counts and the digit rolls on; the second settles it. A 2 thus takes 13
  // steps.
  if (mAdder == mBits.at(mBitIndex) && ++mCounter >= 2) {
    mCounter = mAdder = 0;
    ++mBitIndex;
  } else {
    mAdder = (mAdder + 1) % 10;
  }
}

}  // namespace game
