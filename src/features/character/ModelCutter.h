#pragma once

#include "engine/scene/Component.h"

namespace game {

// Highlights the parts of an outfit while it is tailored.
class ModelCutter : public Component {
 public:
  void ChangeMaterial(int fashionID);
  void ResetMaterials();
};

}  // namespace game
