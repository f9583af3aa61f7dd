/*
 * Plays the steps of a number's recipe: scaling, fading, moving along points and holding a place.
 * Start derives a speed from the change and the time, and OnUpdate applies the progress while the
 * animation runs. A path keeps the way covered in adder and adds it to the present spot at each
 * update, so the number follows its spot while it moves.
 */
#include "ui/hud/numbers/NumberAnims.h"

#include "engine/scene/Time.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"
#include "ui/hud/numbers/HUDImageNumber.h"

namespace game {

void ScaleAnim::Start() {
  PATCHABLE(this);
  HUDAnimBase::Start();
  mSacle = Vector3(mStartSize);
  mRect->SetLocalScale(mSacle);
  mSubstruct = mEndSize - mStartSize;
  mChangeSize = std::abs(mSubstruct);
  // From 2 to 1 in 0.1 s the speed is 10 a second; the direction stays in the sign of mSubstruct.
  // The time must be above zero.
  scaleSpeed = mChangeSize / scaleTime;
}

void ScaleAnim::OnUpdate() {
  PATCHABLE(this);
  if (!mRunning || !Advance(true)) return;
  mSacle = Vector3(mStartSize + Progress(mSubstruct, scaleSpeed, scaleTime));
  mRect->SetLocalScale(mSacle);
}

void AlphaAnim::Start() {
  PATCHABLE(this);
  HUDAnimBase::Start();
  mCanvasGroup->SetAlpha(startAlpha);
  mSubStruct = endAlpha - startAlpha;
  mSubSize = std::abs(mSubStruct);
  alphaSpeed = mSubSize / alphaTime;
}

void AlphaAnim::OnUpdate() {
  PATCHABLE(this);
  if (mRunning && Advance(true))
    mCanvasGroup->SetAlpha(startAlpha + Progress(mSubStruct, alphaSpeed, alphaTime));
}

void PathAnim::UnInit() {
  PATCHABLE(this);
  HUDAnimBase::UnInit();
  adder = Vector3(0);
  endPos = startPos = Vector2(0);
  ptList.Drop();
}

void PathAnim::Start() {
  PATCHABLE(this);
  HUDAnimBase::Start();
  startPos = Spot();
  adder = Vector3(0);
  ptCount = int(ptList.size());
  // Without points there is no leg to time, and the division below would be by zero.
  if (ptCount == 0) return Stop();
  eachMoveTime = moveTime / float(ptCount);
  screenoffset = mOwner->mScreenOffset;
  BeginLeg(startPos);
}

void PathAnim::BeginLeg(const Vector2& from) {
  startPos = from;
  endPos = ptList.front();
  ptList.erase(ptList.begin());
  mSubstruct = glm::distance(startPos, endPos);
  // A leg of 60 pixels in 0.3 s makes 200 pixels a second.
  moveSpeed = mSubstruct / eachMoveTime;
}

bool PathAnim::NextPos() {
  PATCHABLE(this);
  if (ptList.empty()) return false;
  BeginLeg(endPos);
  return true;
}

void MoveAnim::OnUpdate() {
  PATCHABLE(this);
  if (!mRunning || !Advance(false)) return;
  // The time or the end of the last leg stops it, whichever comes first.
  if (mDurationTime >= moveTime || !Step()) return Stop();
  Show();
}

bool PathAnim::Step() {
  Vector3 step = Normalized(Vector3(endPos - startPos, 0)) * moveSpeed * float(Time::Delta());
  adder += step;
  mSubstruct -= glm::length(step);
  return mSubstruct > 0 || NextPos();
}

void PathAnim::ForceOffsetPos(const Vector3& pos) {
  PATCHABLE(this, pos);
  userOffset = pos;
  // A stopped path no longer draws in OnUpdate, so the new offset is shown at once.
  if (!mRunning) Show();
}

Vector3 PathAnim::Spot() const {
  return WorldToSceenPos();
}

void PathAnim::Show() {
  outPos = Place(*mRect, Spot() + adder + screenoffset + userOffset);
}

void RoleInfoMoveAnim::Start() {
  PATCHABLE(this);
  PathAnim::Start();
  // The life is counted from Start, so the time of the way is part of it.
  endTime = float(Time::Game()) + endTimeDelay;
}

void RoleInfoMoveAnim::OnUpdate() {
  PATCHABLE(this);
  if (!mRunning) return;
  if (float(Time::Game()) > endTime) Stop();
  if (!Advance(false)) return;
  // Without speed Step adds nothing, yet Show still runs, so the number keeps to its spot until
  // endTime.
  if (mDurationTime >= moveTime) moveSpeed = 0;
  if (!Step()) moveSpeed = 0;
  Show();
}

Vector3 RoleInfoMoveAnim::WorldToSceenPos() const {
  PATCHABLE(this);
  return OnScreen(mOriginoreWorldPos);
}

Vector3 RoleInfoMoveAnim::Spot() const {
  return WorldToSceenPos();
}

void PinAnim::OnUpdate() {
  PATCHABLE(this);
  if (moveTime == 0) {
    // A pin without a time stops itself, so it does not count as running, but the place is still
    // set below on each update.
    Stop();
  } else if (!mRunning) {
    return;
  } else if (Advance(false) && mDurationTime >= moveTime) {
    return Stop();
  }
  outPos = Place(*mRect, WorldToSceenPos() + screenoffset);
}

}  // namespace game
