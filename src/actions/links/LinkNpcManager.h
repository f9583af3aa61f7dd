#pragma once

#include "engine/core/Object.h"

namespace game {

// The link of a unit that follows another.
class LinkNpcManager : public Object {};

}  // namespace game
