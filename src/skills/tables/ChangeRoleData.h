#pragma once

#include "engine/core/Object.h"

namespace game {

// A shape that a role can take.
class ChangeRoleData : public Object {};

}  // namespace game
