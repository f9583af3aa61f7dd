#pragma once

#include <vector>

#include "engine/core/Markers.h"
#include "engine/core/math/Math.h"

namespace engine {

enum class TouchPhase { Began, Moved, Stationary, Ended, Canceled };

struct Touch {
  int32_t fingerId = 0;
  Vector2 position{0};  // in pixels from the lower left corner of the screen
  Vector2 delta{0};     // since the frame before
  TouchPhase phase = TouchPhase::Began;
};

// The fingers on the screen and the wheel, as they are in this frame.
class Pointer {
 public:
  static const std::vector<Touch>& Touches();  // in the order in which they came, with those that just left
  static int TouchCount() { return int(Touches().size()); }
  static Vector2 Position();  // of the finger that lands or lifts, else moves, else is first, or was last
  static bool IsDown();       // the first finger, as a button
  static bool WentDown();
  static bool WentUp();
  static float Wheel();  // notches away from the user

  // What the system or a test reports. It shows from the next frame on, and a finger's press and release each
  // get a frame of their own.
  static void Press(int32_t fingerId, const Vector2& position);
  static void Move(int32_t fingerId, const Vector2& position);
  static void Release(int32_t fingerId);
  static void Cancel(int32_t fingerId);  // the system has taken the touch away: it clicks nothing
  static void TurnWheel(float notches, const Vector2& position);

  HIDDEN static void BeginFrame();
  HIDDEN static void Reset();
};

}  // namespace engine
