#pragma once

#include "units/base/IUnitObject.h"

namespace game {

// The unit of the player's own role.
class RoleObject : public IUnitObject {
 public:
};

}  // namespace game
