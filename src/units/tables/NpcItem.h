#pragma once

#include "engine/core/Object.h"

namespace game {

// A row of the table of NPCs.
class NpcItem : public Object {};

}  // namespace game
