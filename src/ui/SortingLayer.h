#pragma once

#include "engine/scene/Component.h"

namespace game {

// Pins the sorting order of the renderer on its object.
class SortingLayer : public Component {
 public:
  int order_in_layer = 0;

  void ModifySortIndex(int index);
};

}  // namespace game
