#pragma once

#include <utility>
#include <vector>

#include "engine/core/Object.h"

namespace engine {

class CharacterController;
class Collider;
class ContactListener;
class RigidBody;
class SceneObject;

// Finds what the bodies and characters touch in each physics step, and tells the listeners. Only what some
// listener may hear of is looked for.
class HIDDEN Contacts {
 public:
  static Contacts& Get();

  void Report();

  // Those that are running.
  std::vector<RigidBody*> bodies;
  std::vector<CharacterController*> characters;
  std::vector<ContactListener*> listeners;  // these also when they aren't

 private:
  struct Pair {
    std::pair<int32_t, int32_t> key;  // the colliders' numbers
    Ref<Collider> first, second;
    bool isTrigger;
  };
  enum class Phase { Began, Stays, Ended };

  void FindListeners();
  void Find(Collider& collider, bool triggersOnly);
  static void Tell(const Pair& pair, Phase phase);

  std::vector<Pair> mNow, mBefore;  // by key
  std::vector<const SceneObject*> mListening;
  uint32_t mHeardLayers = 0;  // those of the listening objects, and all that meet them
};

}  // namespace engine
