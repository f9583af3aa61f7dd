#pragma once

#include "engine/scene/Component.h"

namespace game {

// Gives the reflections on buildings their light's direction.
class BuildingReflectionLight : public Component {
 public:
  void OnCreated() override;
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  int lightDirPropID = -1;
};

}  // namespace game
