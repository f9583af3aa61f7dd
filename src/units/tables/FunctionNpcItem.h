#pragma once

#include "engine/core/Object.h"

namespace game {

// A row of the table of the NPCs that offer functions.
class FunctionNpcItem : public Object {};

}  // namespace game
