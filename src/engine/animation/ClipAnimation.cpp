/*
 * Runs the clock of one clip at a time: a Play call picks its index, OnFrame advances its time,
 * and -1 stands for none.
 */
#include "engine/animation/ClipAnimation.h"

#include "engine/scene/Time.h"

namespace engine {

void ClipAnimation::Play() {
  if (!clips.empty()) mPlaying = 0;
}

void ClipAnimation::Play(const std::string& name) {
  auto found = std::ranges::find(clips, name, &Clip::name);
  if (found != clips.end()) mPlaying = int(found - clips.begin());
}

void ClipAnimation::Stop() {
  mPlaying = -1;
}

bool ClipAnimation::IsPlaying() const {
  // As a size_t, -1 becomes the largest value, so this rules out none as well.
  return size_t(mPlaying) < clips.size();
}

const std::string& ClipAnimation::PlayingClip() const {
  static const std::string none;
  return IsPlaying() ? clips[mPlaying].name : none;
}

void ClipAnimation::OnFrame() {
  if (!IsPlaying()) return;
  Clip& clip = clips[mPlaying];
  clip.time += float(Time::Delta());
  if (clip.time < clip.length) return;
  // A loop keeps its overshoot: 1.25 with a length of 1 goes on at 0.25.
  clip.time = clip.loop && clip.length > 0 ? std::fmod(clip.time, clip.length) : 0;
  if (!clip.loop) mPlaying = -1;
}

}  // namespace engine
