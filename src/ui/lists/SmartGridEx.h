#pragma once

#include "engine/scene/Component.h"

namespace game {

// A recycling grid whose rows differ in size.
class SmartGridEx : public Component {
 public:
};

}  // namespace game
