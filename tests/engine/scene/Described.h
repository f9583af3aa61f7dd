#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/core/Markers.h"
#include "engine/scene/Component.h"

namespace engine {

// Components with fields and operations for tests of what works from descriptions.
struct Hinge : Component {
  int turns = 0;
  READABLE float Angle() const { return mAngle; }
  void SetAngle(float angle) { mAngle = angle; }

 private:
  float mAngle = 0;
};

enum class DoorState { Closed, Open, Locked };

struct Door : Component {
  std::string sign;
  std::vector<int> codes;
  DoorState state = DoorState::Closed;
  Ref<Hinge> hinge;
  Transform* frame = nullptr;
  HIDDEN int secret = 0;
  static inline int doors = 0;

  void Open() { state = DoorState::Open; }
  void Knock(int times) { knocks += times; }
  void Knock(const std::string& rhythm, int times) { knocks += int(rhythm.size()) * times; }
  int knocks = 0;
};

// Refers to assets, one of them by a reference that keeps nothing alive itself.
struct Cupboard : Component {
  std::vector<Ref<Door>> doors;
  Ref<AudioClip> sound;
};

}  // namespace engine
