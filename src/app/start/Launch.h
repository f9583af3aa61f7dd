#pragma once

#include "engine/scene/Component.h"

namespace game {

// The scene "Updater": hands the object "Launch" over to the updater.
class Launch : public Component {
 public:
  HIDDEN void OnCreated() override;
};

}  // namespace game
