#pragma once

#include "engine/scene/Component.h"

namespace game {

// A recycling grid of fixed cells.
class SmartGrid : public Component {
 public:
};

}  // namespace game
