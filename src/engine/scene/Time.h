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

  // Tables, clips and scripts count many durations in frames, and mean those of 1/30 s, the usual length. So
  // many of them have passed with this frame: 1 as a rule, 0 or 1 at 60 frames a second, 3 or 4 at 8.
  static constexpr double kUsualFrame = 1.0 / 30;
  static int UsualFramesPassed();
  static int64_t UsualFrames();  // since the start
  // The pace of what has changed by so much with this frame, such as a finger's place.
  static float PerUsualFrame(float change);
  // What to go of the way in this frame, if each usual frame makes such a share of what is left.
  static float ShareOfWay(float perUsualFrame);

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
