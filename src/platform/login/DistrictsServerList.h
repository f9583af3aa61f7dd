#pragma once

#include "engine/core/Object.h"

namespace game {

// The game servers that the account may enter, by district.
class DistrictsServerList : public Object {};

}  // namespace game
