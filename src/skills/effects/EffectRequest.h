#pragma once

#include "ui/widgets/pointer/PointerDelegates.h"

namespace engine {
class Transform;
}  // namespace engine

namespace game {

class IUnitObject;

// Which effect to play, where and how. It travels with the load when no instance is parked.
struct EffectRequest {
  Ref<IUnitObject> releaser, sender;
  Ref<Transform> t;                   // the anchor
  Vector3 pos{0};                     // without one
  bool bandP = false, bandR = false;  // it follows the anchor's position, and then also its rotation
  std::string path;
  bool loop = false;
  GameObjectDelegate callback;  // gets the instance once it is placed
  float angle = 0;              // from the anchor's heading
  float pTime = 0;              // its lifetime
  float offsetY = 0;            // above the anchor
  bool isEmptyEffect = false, isSkill = false, deadDestroy = false;
  int64_t buffId = -1;  // the unique id of the buff that it shows
  bool dontDestroyInPool = false;
  bool anchored = false;  // it had an anchor when it was asked for
};

// The same for the mark of a region that a skill is about to strike.
struct WarningRequest {
  Ref<IUnitObject> sender;
  int64_t skillId = 0;
  float time = 0;
  Ref<IUnitObject> place;  // the unit at which it lies, and whose heading it takes
  float angle = 0;
  bool band = false;           // it follows that unit
  std::optional<Vector3> vec;  // a point instead of the unit's position
  bool isWarningPath = false;  // it stretches along the way there
  std::string path;
};

}  // namespace game
