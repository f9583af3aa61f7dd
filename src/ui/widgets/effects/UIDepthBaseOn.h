#pragma once

#include <vector>

#include "engine/scene/Component.h"

namespace engine {
class Canvas;
class Image;
class Renderer;
}  // namespace engine

namespace game {

// Keeps an effect's renderers at the sorting order of a canvas, plus an offset.
class UIDepthBaseOn : public Component {
 public:
  Ref<Image> Target;  // absent: Init takes the nearest image above, and its canvas
  Ref<Canvas> Panel;
  bool runOnlyOnce = false;
  int rendererQOffset = 1;

  void Init();  // takes the renderers that are active now
  void ReSet();
  void CheckQueue();
  void OnFrame() override;

 protected:
  OPEN_TO_SCRIPTS;

  static constexpr int kLevelsSearched = 10;

  std::vector<Ref<Renderer>> mRenders;

 private:
  bool mInit = false;  // the first order is still to be given
  int lastQueue = -1;
};

}  // namespace game
