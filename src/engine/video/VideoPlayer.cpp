#include "engine/video/VideoPlayer.h"

#include "engine/scene/Time.h"

namespace engine {

void VideoPlayer::Play() {
  mPlaying = true;
  mPrepared = false;
  mEndTime = Time::Unscaled() + clipLength;
}

void VideoPlayer::Stop() {
  mPlaying = false;
}

void VideoPlayer::Fail(const std::string& message) {
  mPlaying = false;
  onError(message);
}

void VideoPlayer::OnFrame() {
  if (mPlaying && !mPrepared) {
    mPrepared = true;
    onPrepared();
  }
  if (!mPlaying || Time::Unscaled() < mEndTime) return;
  mPlaying = false;
  onEnded();
}

}  // namespace engine
