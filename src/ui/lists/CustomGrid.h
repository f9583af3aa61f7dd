#pragma once

#include "engine/scene/Component.h"

namespace game {

// A grid that lays out the cells it is given.
class CustomGrid : public Component {
 public:
};

}  // namespace game
