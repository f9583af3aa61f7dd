#pragma once

#include <functional>

namespace engine {

// The loop's clocks, in seconds. Game time runs at the time scale, real time always at the same pace.
class Time {
 public:
  static double SinceStart();  // real time now, also within a frame
  static double Unscaled();    // real time at the beginning of the frame
  static double Game();
  static double Delta();  // game time since the frame before
  static double UnscaledDelta();
  static int64_t Frame();

  static double Scale();
  static void SetScale(double scale);
  static double PhysicsStep();
  static void SetPhysicsStep(double seconds);

  // Replaces the source of real time. Tests drive it by hand; an empty one is the machine's clock.
  static void UseClock(std::function<double()> clock);

 private:
  friend class Loop;
  static void Restart();
  static void BeginFrame();
  static bool TakePhysicsStep();  // whether game time has come to another step
};

}  // namespace engine
