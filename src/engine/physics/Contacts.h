#pragma once

#include <utility>
#include <vector>

#include "engine/core/Object.h"

namespace engine {

class CharacterController;
class Collider;
class RigidBody;

// Finds what the bodies and characters touch in each physics step, and tells the listeners.
class HIDDEN Contacts {
 public:
  static Contacts& Get();

  void Report();

  // Those that are running.
  std::vector<RigidBody*> bodies;
  std::vector<CharacterController*> characters;

 private:
  struct Pair {
    std::pair<int32_t, int32_t> key;  // the colliders' numbers
    Ref<Collider> first, second;
    bool isTrigger;
  };
  enum class Phase { Began, Stays, Ended };

  void Find(Collider& collider, bool triggersOnly);
  static void Tell(const Pair& pair, Phase phase);

  std::vector<Pair> mNow, mBefore;  // by key
};

}  // namespace engine
