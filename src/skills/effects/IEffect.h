#pragma once

#include "engine/core/Object.h"

namespace game {

// The base of the effects that the server lays between two units.
class IEffect : public Object {};

}  // namespace game
