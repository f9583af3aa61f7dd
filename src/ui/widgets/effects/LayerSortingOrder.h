#pragma once

#include <vector>

#include "engine/scene/Component.h"

namespace engine {
class Renderer;
}  // namespace engine

namespace game {

// Adds a number to the authored sorting orders of an effect's renderers: those that are active when it
// starts.
class LayerSortingOrder : public Component {
 public:
  void OnFirstFrame() override;
  void ChangeLayerSortingOrder(int index);
  void UpdateOrder();  // adds the last change

 private:
  OPEN_TO_SCRIPTS;

  std::vector<Ref<Renderer>> renderers;
  bool mInited = false;
  int currLayerIndex = 0, lastLayerIndex = 0;
};

}  // namespace game
