/*
 * Animates a skill's cooldown in two independent ways: an image whose fill shrinks beside a text
 * of seconds, and a star that moves up a track. Each setter works out the state for a cooldown
 * already partly over, finds its component and raises a flag; OnFrame then advances what is
 * flagged. The frame steps use those components untested, so a flag may only be raised after its
 * component is found.
 */
#include "features/events/timed/KillStarCD.h"

#include "app/objects/ScenePart.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"

namespace game {

namespace {

float ShareOver(float over, float left) {
  // With 3 seconds over and 1 left the share is 0.75. Nothing left counts as fully over, which
  // also avoids dividing by zero.
  return left > 0 ? over / (over + left) : 1;
}

}  // namespace

void KillStarCD::OnCreated() {
  PATCHABLE(this);
  Activate(mTex, false);
}

void KillStarCD::SetSkillImaCD(float outTime, float time) {
  PATCHABLE(this, outTime, time);
  if (!mIma) mIma = GetSceneObject().Get<Image>();
  mIndexTime = 0;
  mNeedImaTime = mTextCurrentTime = time;
  // With 2 seconds over and 8 left, the fill starts at 0.8.
  mCurrentRota = 1 - ShareOver(outTime, time);
  mIma->SetFillAmount(mCurrentRota);
  Activate(mTex, true);
  // Shown at once, since CountDown changes the text only after a full second.
  ShowSeconds();
  mIsStartImaCD = true;
}

void KillStarCD::SetSkillStarTime(float start, float end, float outTime, float time) {
  PATCHABLE(this, start, end, outTime, time);
  if (!mTran) mTran = &GetTransform();
  skillStarGoHeight = 0;
  // On a track from 0 to 10 with 3 seconds over and 1 left, the star starts at 7.5 and has 2.5 to
  // climb.
  skillStarHeightStart = std::lerp(start, end, ShareOver(outTime, time));
  skillStarHeight = end - skillStarHeightStart;
  skillStarCD = time;
  mTran->SetLocalPosition({mTran->LocalPosition().x, skillStarHeightStart, 0});
  // With no time left the star just stands at the end, and Climb never divides by a zero cooldown.
  mIsKillStarCD = time > 0;
}

void KillStarCD::OnFrame() {
  PATCHABLE(this);
  if (mIsKillStarCD) Climb(float(Time::Delta()));
  if (mIsStartImaCD) CountDown(float(Time::Delta()));
}

void KillStarCD::Climb(float seconds) {
  skillStarGoHeight += seconds * skillStarHeight / skillStarCD;
  mTran->SetLocalPosition({mTran->LocalPosition().x, skillStarHeightStart + skillStarGoHeight, 0});
  // Takes the track to rise: both values grow from zero, and the climb is over once the whole
  // distance is covered.
  if (skillStarGoHeight < skillStarHeight) return;
  mIsKillStarCD = false;
  skillStarGoHeight = 0;
}

void KillStarCD::CountDown(float seconds) {
  // Spreads the starting fill evenly over the time left: 0.8 over 8 seconds uses up 0.1 a second.
  if (mNeedImaTime > 0) mIndexTime += seconds * mCurrentRota / mNeedImaTime;
  mIma->SetFillAmount(mCurrentRota - mIndexTime);
  if ((index += seconds) >= 1) {
    // Subtracting keeps the fraction, so 1.05 leaves 0.05 for the next second and the text doesn't
    // drift.
    index -= 1;
    --mTextCurrentTime;
    ShowSeconds();
    if (mTextCurrentTime <= 0) Activate(mTex, false);
  }
  if (mCurrentRota > 0) return;
  mIsStartImaCD = false;
  mCurrentRota = mIndexTime = mTextCurrentTime = 0;
}

void KillStarCD::ShowSeconds() {
  if (mTex) mTex->SetContent(fmt::format("{}", std::floor(mTextCurrentTime)));
}

void KillStarCD::Remove() {
  PATCHABLE(this);
  // Lets go of the component as well as resetting it, so the next setter takes the one on its own
  // object again.
  if (mTran) std::exchange(mTran, nullptr)->SetLocalPosition({0, -1.5f, 0});
  if (mIma) std::exchange(mIma, nullptr)->SetFillAmount(0);
  mIsKillStarCD = mIsStartImaCD = false;
  skillStarHeightStart = skillStarHeight = skillStarCD = skillStarGoHeight = mNeedImaTime = mCurrentRota = 0;
}

}  // namespace game
