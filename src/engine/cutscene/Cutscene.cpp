/*
 * Drives the groups of a cutscene along its time axis, in either direction. Begin enters the
 * groups and shows the first moment; OnAfterFrame moves the time on and stops at the edge; MoveTo
 * hands each group the stretch between the old and the new time. Stop may come from within any of
 * these calls, so state is taken out of the members before others are called.
 */
#include "engine/cutscene/Cutscene.h"

#include "engine/cutscene/CutsceneGroup.h"
#include "engine/scene/LoopLists.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace engine {

void Cutscene::Play(Delegate<void()> onEnd) {
  // A Play without a callback keeps the present one while the cutscene is under way; a fresh start
  // replaces it in any case.
  if (onEnd || !mUnderWay) mOnEnd = std::move(onEnd);
  mReverse = mPaused = false;
  if (!mUnderWay) Begin(0);
}

void Cutscene::PlayReverse() {
  mReverse = true;
  mPaused = false;
  if (!mUnderWay) Begin(length);
}

void Cutscene::Pause() {
  // Pausing a cutscene that isn't under way leaves it unpaused.
  mPaused = mUnderWay;
}

void Cutscene::Resume() {
  mPaused = false;
}

void Cutscene::Begin(float time) {
  mUnderWay = true;
  mTime = time;
  for (CutsceneGroup* group : GetSceneObject().GetAll<CutsceneGroup>()) {
    mGroups.push_back(group);
    LoopLists::Guarded([&] { group->Enter(); });
  }
  // From just outside, so that what lies at the very edge is crossed.
  mTime = std::nextafter(time, mReverse ? length + 1 : -1.0f);
  // A clip of length 0 at time 0 is reached only because the old time is slightly below 0, and so
  // before its end.
  MoveTo(time);
}

void Cutscene::OnAfterFrame() {
  if (!mUnderWay) return;
  if (mPaused) return MoveTo(mTime);  // its actors' own animators would take them elsewhere
  MoveTo(
      std::clamp(mTime + float(Time::Delta()) * (mReverse ? -speed : speed), 0.0f, std::max(length, 0.0f)));
  if (mUnderWay && (mReverse ? mTime <= 0 : mTime >= length)) Stop();
}

// What a clip sets off may stop the cutscene, which empties the list.
void Cutscene::MoveTo(float time) {
  float from = std::exchange(mTime, time);
  for (size_t i = 0; i < mGroups.size(); ++i)
    if (CutsceneGroup* group = mGroups[i].Get()) LoopLists::Guarded([&] { group->Advance(from, time); });
}

void Cutscene::Stop() {
  // Cleared first, so that a Stop from a clip's end returns at once and nothing ends twice.
  if (!std::exchange(mUnderWay, false)) return;
  mPaused = false;
  for (const Ref<CutsceneGroup>& group : std::exchange(mGroups, {}))
    if (group) group->Leave();
  // By now the flag, the groups and mOnEnd are cleared, so the callback can start the cutscene
  // anew with another callback.
  LoopLists::Guarded(std::exchange(mOnEnd, nullptr));
  onAnyStopped();
}

bool Cutscene::SetGroupActor(std::string_view name, SceneObject* actor) {
  for (CutsceneGroup* group : GetSceneObject().GetAll<CutsceneGroup>(true)) {
    if (group->GetSceneObject().Name() != name) continue;
    group->actor = actor;
    return true;
  }
  return false;
}

}  // namespace engine
