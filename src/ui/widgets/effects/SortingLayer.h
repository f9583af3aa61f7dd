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

  void OnCreated() override;
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  void Apply();

  Ref<engine::Renderer> mRenderer;
};

}  // namespace game
