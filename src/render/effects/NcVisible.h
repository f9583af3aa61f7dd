#pragma once

#include "engine/scene/Component.h"

namespace game {

// Shows an effect for a while.
class NcVisible : public Component {
 public:
  bool mPoolShow = true;  // a pooled effect is shown again when it is reset
};

}  // namespace game
