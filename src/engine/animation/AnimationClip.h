#pragma once

#include <string>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/core/Value.h"
#include "engine/core/math/Math.h"

namespace engine {

class Transform;

// Where a bone is, seen from its parent.
struct HIDDEN BonePose {
  Vector3 position{0};
  Quaternion rotation{kNoRotation};
  Vector3 scale{1};

  static BonePose Of(const Transform& bone);
};

// The keys of one bone. What has none stays as it is.
struct HIDDEN BoneTrack {
  template <class T>
  struct Key {
    float time;
    T value;
  };
  std::string path;  // from the animated object; empty for that itself
  std::vector<Key<Vector3>> positions;
  std::vector<Key<Quaternion>> rotations;
  std::vector<Key<Vector3>> scales;

  Transform* Find(Transform& root) const;
  void Sample(float time, BonePose& pose) const;
};

// Calls an operation by name on every component of the animated object that has it.
struct HIDDEN ClipEvent {
  float time = 0;
  std::string call;
  Value argument;
};

// A stretch of animation; times are seconds. docs/animator.md shows how it is authored.
class AnimationClip : public Asset {
 public:
  float length = 1;
  bool loop = false;
  HIDDEN std::vector<BoneTrack> tracks;
  HIDDEN std::vector<ClipEvent> events;  // by time

  // Poses the bones below `root`; calls no event.
  void Sample(Transform& root, float time) const;
  // Calls the events after `from`, up to and including `to`, on the object. For those who play a clip without
  // an animator.
  void CallEvents(Transform& root, float from, float to) const;
};

// Logs what a handler raises, and an event that nobody takes.
HIDDEN void CallClipEvent(const ClipEvent& event, Transform& root);

}  // namespace engine
