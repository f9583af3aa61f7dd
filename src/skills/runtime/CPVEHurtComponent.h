#pragma once

#include "engine/scene/Component.h"

namespace game {

class IUnitObject;

// How a unit takes the hits that the client computes itself.
class CPVEHurtComponent : public Component {
 public:
  Ref<IUnitObject> UnitObject;
  bool CPVEHurtState = false;

  void Clear();
  void Stop();
};

}  // namespace game
