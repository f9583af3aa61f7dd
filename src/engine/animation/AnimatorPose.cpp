// How an animator moves the bones. A layer's states pose those that they key and leave the others to the
// layers before; what no playing state keys is at rest, where it stood before the first pose.

#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"

namespace engine {

static void SampleState(const AnimatorController::State& state, double time, std::vector<BonePose>& poses) {
  const AnimationClip& clip = *state.clip;
  float seconds = float(clip.loop ? time - std::floor(time) : std::min(time, 1.0)) * clip.length;
  for (size_t i = 0; i < clip.tracks.size(); ++i) clip.tracks[i].Sample(seconds, poses[state.bones[i]]);
}

void Animator::Pose() {
  if (!mController || mController->bones.empty() || !GetSceneObject().IsActive()) return;
  if (mBones.empty()) {
    for (const AnimatorController::Bone& keyed : mController->bones) {
      Transform* bone = keyed.track->Find(GetTransform());
      mBones.push_back({bone, bone ? BonePose::Of(*bone) : BonePose()});
    }
  }

  static std::vector<BonePose> poses, coming;  // room that all animators share
  poses.clear();
  for (const BoundBone& bone : mBones) poses.push_back(bone.rest);
  for (const PlayingLayer& layer : mLayers) {
    if (layer.next.state) coming = poses;
    SampleState(*layer.current.state, layer.current.time, poses);
    if (!layer.next.state) continue;
    SampleState(*layer.next.state, layer.next.time, coming);
    float share = layer.blendDuration > 0 ? float(layer.blendTime / layer.blendDuration) : 1;
    for (size_t i = 0; i < poses.size(); ++i)
      poses[i] = {glm::mix(poses[i].position, coming[i].position, share),
                  glm::slerp(poses[i].rotation, coming[i].rotation, share),
                  glm::mix(poses[i].scale, coming[i].scale, share)};
  }
  for (size_t i = 0; i < poses.size(); ++i) PlaceBone(i, poses[i]);
}

void Animator::ReturnToRest() {
  for (size_t i = 0; i < mBones.size(); ++i) PlaceBone(i, mBones[i].rest);
  mBones.clear();
}

void Animator::PlaceBone(size_t index, const BonePose& pose) {
  Transform* bone = mBones[index].bone.Get();
  if (!bone) return;
  const AnimatorController::Bone& keyed = mController->bones[index];
  if (keyed.position) bone->SetLocalPosition(pose.position);
  if (keyed.rotation) bone->SetLocalRotation(pose.rotation);
  if (keyed.scale) bone->SetLocalScale(pose.scale);
}

}  // namespace engine
