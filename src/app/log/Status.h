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

  // What moves by a second's way divides it by this: the rate of the frame that runs. It is never below 8, so
  // that nothing jumps through a wall after a stall.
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
