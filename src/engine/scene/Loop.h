#pragma once

#include <functional>

#include "engine/core/Markers.h"

namespace engine {

// Runs the scene, frame by frame. A frame is, in this order: the phone's messages; the requested scene is
// loaded; physics steps; touches and keys reach the UI; frame calls; tweens; routines; the animation pass;
// calls after the frame; the UI is rebuilt; the cameras render; routines that wait for the frame's end; the
// end of what was destroyed. Physics steps and frame calls begin with the first-frame calls of what is new.
class Loop {
 public:
  HIDDEN static void Frame();

  // Frames at the target rate until Quit, or until `frames` have run when it isn't negative.
  HIDDEN static void Run(int64_t frames = -1, const std::function<void()>& afterEach = {});
  static void Quit();  // after the current frame; components learn of it
  static bool IsQuitting();
  static int TargetFrameRate();
  static void SetTargetFrameRate(int framesPerSecond);

  // The app goes to the background or comes back.
  static void SetPaused(bool paused);

  // Ends every object and starts time anew: what a test begins with.
  HIDDEN static void Reset();
};

}  // namespace engine
