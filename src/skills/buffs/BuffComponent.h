#pragma once

#include "engine/core/Object.h"

namespace game {

// A unit's buffs.
class BuffComponent : public Object {};

}  // namespace game
