#pragma once

#include "engine/scene/Component.h"

namespace game {

// Hides a panel while another one has the screen to itself.
class PanelHideTween : public Component {
 public:
};

}  // namespace game
