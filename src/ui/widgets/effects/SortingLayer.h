#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Renderer;
}  // namespace engine

namespace game {

// Gives the renderer on its object a sorting order of its own.
class SortingLayer : public Component {
 public:
  bool updateAllTheTime = false;  // each frame anew, where something else changes it
  int order_in_layer = 0;

  void ModifySortIndex(int index);

  HIDDEN void OnCreated() override;
  HIDDEN void OnFrame() override;

 private:
  void Apply();

  Ref<engine::Renderer> mRenderer;
};

}  // namespace game
