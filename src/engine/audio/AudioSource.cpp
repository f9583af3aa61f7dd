/*
 * Works out from the unscaled clock what would be sounding. The state changes only by calls, so a
 * clip that has run out still has the state Playing, and IsPlaying compares times to tell.
 */
#include "engine/audio/AudioSource.h"

#include "engine/scene/Time.h"

namespace engine {

void AudioSource::Play() {
  if (!clip || !IsRunning()) return;
  // Moves the start back by what was already played: paused after 3 seconds and resumed at 20, the
  // start is 17. When not paused, it begins anew.
  mStart = Time::Unscaled() - (IsPaused() ? mPlayed : 0);
  mState = State::Playing;
}

void AudioSource::Pause() {
  // A clip that has run out can't be paused.
  if (!IsPlaying()) return;
  mPlayed = Time::Unscaled() - mStart;
  mState = State::Paused;
}

void AudioSource::Stop() {
  mState = State::Stopped;
  mOneShots.clear();
}

bool AudioSource::IsPlaying() const {
  return mState == State::Playing && clip && (loop || Time::Unscaled() < mStart + clip->length);
}

void AudioSource::PlayOnce(Own<AudioClip> once, float loudness) {
  if (!once || !IsRunning()) return;
  // Drops the shots that have ended, so that the list doesn't grow without end.
  mOneShots = OneShots();
  mOneShots.push_back({once, loudness, Time::Unscaled() + once->length});
}

std::vector<AudioSource::OneShot> AudioSource::OneShots() const {
  std::vector<OneShot> sounding = mOneShots;
  std::erase_if(sounding, [](const OneShot& shot) { return shot.end <= Time::Unscaled(); });
  return sounding;
}

void AudioSource::OnEnabled() {
  if (playOnStart) Play();
}

void AudioSource::OnDisabled() {
  Stop();
}

}  // namespace engine
