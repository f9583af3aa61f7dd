#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Text;
}

namespace game {

// Measures the frame rate, second by second, and can show it on the label below its object.
class Status : public Component {
 public:
  static inline Ref<Status> Instance;

  float updateInterval = 1;

  // Frames per second, never below 30: what moves by a share of a second each frame divides by it, and so
  // moves slower on a slow phone instead of jumping.
  READABLE static float FPS();
  void ShowStatus(bool show);

  void OnFirstFrame() override;
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  static inline float mFPS = 30;

  Ref<engine::Text> label;
  double lastInterval = 0;
  int frames = 0;
};

}  // namespace game
