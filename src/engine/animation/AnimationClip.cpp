/*
 * Plays clips on a hierarchy of transforms. Sampling finds each track's bone by its path, blends
 * the keys around the time, and writes the pose back; events are called separately, for a span of
 * time. Neither keeps state, so the caller has to carry the time along.
 */
#include "engine/animation/AnimationClip.h"

#include "engine/core/Log.h"
#include "engine/core/math/Keys.h"
#include "engine/scene/SceneObject.h"

namespace engine {

BonePose BonePose::Of(const Transform& bone) {
  return {bone.LocalPosition(), bone.LocalRotation(), bone.LocalScale()};
}

Transform* BoneTrack::Find(Transform& root) const {
  return path.empty() ? &root : root.FindChild(path);
}

void BoneTrack::Sample(float time, BonePose& pose) const {
  auto straight = [](const auto& from, const auto& to, float share) {
    return glm::mix(from.value, to.value, share);
  };
  auto turning = [](const auto& from, const auto& to, float share) {
    return glm::slerp(from.value, to.value, share);
  };
  if (!positions.empty()) pose.position = BlendKeys(positions, time, straight);
  if (!rotations.empty()) pose.rotation = BlendKeys(rotations, time, turning);
  if (!scales.empty()) pose.scale = BlendKeys(scales, time, straight);
}

void AnimationClip::Sample(Transform& root, float time) const {
  // With a length of 2, a time of 5 becomes 1, and 2 itself becomes 0.
  if (loop && length > 0) time = std::fmod(time, length);
  for (const BoneTrack& track : tracks) {
    Transform* bone = track.Find(root);
    if (!bone) continue;
    // Starts from the present pose, so that what has no keys is written back unchanged.
    BonePose pose = BonePose::Of(*bone);
    track.Sample(time, pose);
    bone->SetLocalPosition(pose.position);
    bone->SetLocalRotation(pose.rotation);
    bone->SetLocalScale(pose.scale);
  }
}

void AnimationClip::CallEvents(Transform& root, float from, float to) const {
  // Spans that follow each other, such as 0 to 1 and 1 to 2, call an event at 1 once.
  for (const ClipEvent& event : events)
    if (event.time > from && event.time <= to) CallClipEvent(event, root);
}

void CallClipEvent(const ClipEvent& event, Transform& root) {
  SceneObject& object = root.GetSceneObject();
  // Caught for each event, so that one failure doesn't keep the later ones from being called.
  try {
    if (!object.Send(event.call, event.argument)) throw Error("no component takes it");
  } catch (const std::exception& error) {
    Log::Error(fmt::format("clip event {} on '{}': {}", event.call, object.Name(), error.what()));
  }
}

}  // namespace engine
