#pragma once

#include "engine/core/Object.h"

namespace game {

// Scripts make these, and give them what they need themselves.
class CommonCustomProvider : public Object {};

}  // namespace game
