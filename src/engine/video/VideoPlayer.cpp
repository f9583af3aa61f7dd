/*
 * Simulates playback by the unscaled clock: mPlayed holds the time up to mSince, and while playing
 * the time since then is added. OnFrame completes preparation and detects the end.
 */
#include "engine/video/VideoPlayer.h"

#include "engine/scene/Time.h"
#include "engine/video/VideoClip.h"

namespace engine {

void VideoPlayer::SetClip(const VideoClip& video) {
  Stop();
  clip = video.Name();
  clipLength = video.length;
}

void VideoPlayer::Prepare() {
  mReadiness = Readiness::Preparing;
}

void VideoPlayer::Play() {
  if (mReadiness == Readiness::None) Prepare();
  SetPlayTime(PlayTime());
  mPlaying = true;
}

void VideoPlayer::Pause() {
  // Must come before mPlaying is cleared, or the time since mSince would be lost.
  SetPlayTime(PlayTime());
  mPlaying = false;
}

void VideoPlayer::Stop() {
  mPlaying = false;
  mPlayed = 0;
  mReadiness = Readiness::None;
}

double VideoPlayer::PlayTime() const {
  return mPlayed + (mPlaying ? Time::Unscaled() - mSince : 0);
}

void VideoPlayer::SetPlayTime(double seconds) {
  mPlayed = seconds;
  mSince = Time::Unscaled();
}

void VideoPlayer::Fail(const std::string& message) {
  Stop();
  onError(message);
}

void VideoPlayer::OnEnabled() {
  if (playOnStart && !clip.empty()) Play();
}

void VideoPlayer::OnFrame() {
  if (mReadiness == Readiness::Preparing) {
    // Set before the callback, so that its handlers already see IsPrepared.
    mReadiness = Readiness::Prepared;
    onPrepared();
  }
  if (!mPlaying || PlayTime() < clipLength) return;
  if (loop) {
    SetPlayTime(0);
  } else {
    Stop();
  }
  // Called after the state is reset, so a handler can call Play again without being undone.
  onEnded();
}

}  // namespace engine
