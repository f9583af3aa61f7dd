/*
 * Owns the tweens in one list and steps them by the frame or the physics step. New ones are
 * appended, and calls for a target search the whole list. Killing only marks a tween; Run erases
 * the marked ones after its loop, so indices hold while callbacks start or kill others.
 */
#include "engine/tween/Tweens.h"

#include "engine/core/Log.h"
#include "engine/scene/Time.h"

namespace engine {

namespace {

std::vector<Own<Tween>>& gTweens = *new std::vector<Own<Tween>>;  // outlives the scripts at the program's end

}  // namespace

Tween& Tweens::Add(Own<Tween> tween, Object& target, float seconds) {
  tween->mTarget = &target;
  tween->mDuration = seconds > 0 ? seconds : 0;
  return *gTweens.emplace_back(std::move(tween));
}

// Not those that the action itself starts.
template <class Action>
void Tweens::ForEachOf(Object& target, Action action) {
  // By index, with the count taken first: an action may start a tween, and the list may then move
  // its memory.
  for (size_t i = 0, count = gTweens.size(); i < count; ++i)
    if (gTweens[i]->mTarget.Get() == &target) action(*gTweens[i]);
}

void Tweens::Kill(Object& target, bool complete) {
  ForEachOf(target, [&](Tween& tween) { tween.Kill(complete); });
}

void Tweens::Pause(Object& target) {
  ForEachOf(target, std::mem_fn(&Tween::Pause));
}

void Tweens::Play(Object& target) {
  ForEachOf(target, std::mem_fn(&Tween::Play));
}

void Tweens::Restart(Object& target) {
  ForEachOf(target, std::mem_fn(&Tween::Restart));
}

void Tweens::Rewind(Object& target) {
  ForEachOf(target, std::mem_fn(&Tween::Rewind));
}

bool Tweens::IsTweening(Object& target) {
  bool playing = false;
  ForEachOf(target, [&](const Tween& tween) { playing |= tween.IsPlaying(); });
  return playing;
}

void Tweens::RunFrame() {
  Run(false);
}

void Tweens::RunPhysicsStep() {
  Run(true);
}

// A tween that a callback starts has its first step in the next run. One that raises an error ends.
void Tweens::Run(bool physics) {
  // In the order of Tween::Clock, which picks the step below.
  const float steps[] = {float(Time::Delta()), float(Time::UnscaledDelta()), float(Time::PhysicsStep())};
  bool someEnded = false;
  for (size_t i = 0, count = gTweens.size(); i < count; ++i) {
    // Refers to the tween itself, not to its place in the list, which may move when a callback
    // adds another.
    Tween& tween = *gTweens[i].Get();
    try {
      if (!tween.mTarget) [[unlikely]]
        tween.Kill();
      // Each run leaves the other's tweens alone: the frame takes Game and Real, the physics step
      // takes Physics.
      if (tween.IsPlaying() && (tween.mClock == Tween::Clock::Physics) == physics)
        tween.Advance(steps[size_t(tween.mClock) % std::size(steps)]);
    } catch (const std::exception& error) {
      Log::Exception(error);
      tween.Kill();
    }
    // Also notices those killed since the last run. One killed after its turn in this loop may
    // stay until a later run.
    someEnded |= tween.mState == Tween::State::Killed;
  }
  if (someEnded)
    std::erase_if(gTweens, [](const Own<Tween>& tween) { return tween->mState == Tween::State::Killed; });
}

void Tweens::Reset() {
  // The list is emptied first, and the old tweens live until the loop is over.
  for (const Own<Tween>& tween : std::exchange(gTweens, {})) tween->Kill();
}

}  // namespace engine
