#pragma once

#include <utility>
#include <vector>

#include "engine/core/Object.h"

namespace engine {

class Collider;
class ContactListener;
class RigidBody;
class SceneObject;

// Finds in each physics step what the listeners' colliders touch, and tells them.
class HIDDEN Contacts {
 public:
  static Contacts& Get();

  void Report();

  std::vector<RigidBody*> bodies;           // those that are running
  std::vector<ContactListener*> listeners;  // all

 private:
  struct Pair {
    std::pair<int32_t, int32_t> key;  // the colliders' numbers
    Ref<Collider> first, second;      // the first is on a body or a character
    bool isTrigger;
  };
  enum class Phase { Began, Stays, Ended };

  void Find(Collider& collider);  // of a listener
  static void Tell(const Pair& pair, Phase phase);

  std::vector<Pair> mNow, mBefore;  // by key
};

}  // namespace engine
