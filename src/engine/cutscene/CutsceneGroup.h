#pragma once

#include <vector>

#include "engine/core/Delegate.h"
#include "engine/core/math/Math.h"
#include "engine/scene/Component.h"

namespace engine {

class CutsceneTrack;

// The tracks of a cutscene that play on one actor. It has the name of its object.
class CutsceneGroup : public Component {
 public:
  enum class Casting {
    Copy,   // the usual: it plays on a copy of its actor
    Given,  // the caller has set `actor` and `originalActor`
    AsIs,   // it plays on its actor where that is
  };
  // Asked whenever a group that plays on a copy is about to make one.
  static inline Delegate<Casting(CutsceneGroup& group)> onCasting;

  Ref<SceneObject> actor;  // absent for tracks that need none
  bool playsOnCopy = false;
  bool usesInitialPlace = false;
  Vector3 initialPosition{0};  // from the actor's parent
  Quaternion initialRotation{kNoRotation};
  Ref<SceneObject> originalActor;  // while it plays on another
  Own<Object> costume;             // whatever belongs with an actor that was given

 private:
  friend class Cutscene;

  void Enter();
  bool Cast();
  void Advance(float from, float to);
  void Leave();

  Ref<SceneObject> mAuthoredActor, mCopy;
  std::vector<Ref<CutsceneTrack>> mTracks;
};

}  // namespace engine
