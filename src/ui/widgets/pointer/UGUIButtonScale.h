#pragma once

#include "engine/scene/Component.h"

namespace game {

// Scales a button while it is pressed.
class UGUIButtonScale : public Component {
 public:
};

}  // namespace game
