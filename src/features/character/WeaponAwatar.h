#pragma once

#include "engine/core/Object.h"

namespace game {

// The weapon that a unit shows in the world.
class WeaponAwatar : public Object {};

}  // namespace game
