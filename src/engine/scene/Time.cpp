/*
 * Keeps the loop's clocks in one shared record that moves on once a frame. BeginFrame reads the
 * real clock and derives the real delta, the capped and scaled game delta, game time and the
 * number of usual frames from it, so these stay the same throughout the frame. Physics has a time
 * of its own, which TakePhysicsStep brings closer to game time by one step per call.
 */
#include "engine/scene/Time.h"

namespace engine {

namespace {

// After a long stall the game goes on slower instead of catching up on all of it.
constexpr double kLongestFrame = 1.0 / 3;
// A frame of nearly the usual length counts as one, or jitter would skip one now and then.
constexpr double kUsualJitter = 0.1;

struct TimeState {
  std::function<double()> clock;
  double start = 0;
  double unscaled = 0, game = 0, delta = 0, unscaledDelta = 0;
  double scale = 1;
  double physicsStep = 0.02;
  double physicsTime = 0;
  int64_t frame = 0;
  int64_t usualFrames = 0;
  int usualFramesPassed = 0;
  double usualRest = 0;  // the part of one that has passed since
};

TimeState gTime;

double Now() {
  if (gTime.clock) return gTime.clock();
  return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

// `passed` is the frame's length in usual frames. At 60 frames a second it is 0.5, so the counts
// alternate between 0 and 1; at 3.75 the first frame counts 3 and keeps 0.75, the next counts 4
// and keeps 0.5. A length within 0.1 of 1 leaves the rest untouched.
void CountUsualFrames(double passed) {
  constexpr double kRoundingError = 1e-6;
  if (std::abs(passed - 1) > kUsualJitter) {
    gTime.usualRest += passed;
    // Parts such as three thirds can add up to slightly less than 1, which floor alone would turn
    // into 0.
    passed = std::floor(gTime.usualRest + kRoundingError);
    gTime.usualRest -= passed;
  }
  gTime.usualFramesPassed = int(std::lround(passed));
  gTime.usualFrames += gTime.usualFramesPassed;
}

// Initialized after gTime, which stands above it in the same file, so real time counts from the
// program's start.
const bool gIsStarted = (gTime.start = Now(), true);

}  // namespace

double Time::SinceStart() {
  return Now() - gTime.start;
}
double Time::Unscaled() {
  return gTime.unscaled;
}
double Time::Game() {
  return gTime.game;
}
double Time::Delta() {
  return gTime.delta;
}
double Time::UnscaledDelta() {
  return gTime.unscaledDelta;
}
int64_t Time::Frame() {
  return gTime.frame;
}
int Time::UsualFramesPassed() {
  return gTime.usualFramesPassed;
}
int64_t Time::UsualFrames() {
  return gTime.usualFrames;
}
float Time::PerUsualFrame(float change) {
  constexpr double kShortest = 0.001;  // the game may stand still
  return change * float(kUsualFrame / std::max(gTime.delta, kShortest));
}
double Time::Scale() {
  return gTime.scale;
}
void Time::SetScale(double scale) {
  gTime.scale = std::max(scale, 0.0);
}
double Time::PhysicsStep() {
  return gTime.physicsStep;
}
void Time::SetPhysicsStep(double seconds) {
  gTime.physicsStep = std::max(seconds, 0.001);
}
float Time::ShareOfWay(float perUsualFrame) {
  // With a share of 0.5, a frame of two usual lengths goes 1 - 0.5^2 = 0.75 of the way, and one
  // without game time goes none.
  return 1 - float(std::pow(1 - std::clamp(perUsualFrame, 0.0f, 1.0f), gTime.delta / kUsualFrame));
}

void Time::UseClock(std::function<double()> clock) {
  gTime.clock = std::move(clock);
  Restart();
}

void Time::Restart() {
  TimeState fresh;
  fresh.clock = std::move(gTime.clock);
  gTime = std::move(fresh);
  // Read only once the clock is back in gTime, as Now() asks it. Scale and physics step have
  // returned to their defaults.
  gTime.start = Now();
}

void Time::BeginFrame() {
  double now = SinceStart();
  gTime.unscaledDelta = now - gTime.unscaled;
  gTime.unscaled = now;
  gTime.delta = std::min(gTime.unscaledDelta, kLongestFrame) * gTime.scale;
  gTime.game += gTime.delta;
  ++gTime.frame;
  CountUsualFrames(std::min(gTime.unscaledDelta, kLongestFrame) / kUsualFrame);
}

bool Time::TakePhysicsStep() {
  // With steps of 0.02 s, 0.05 s of new game time gives two steps and leaves 0.01 s for later
  // frames.
  if (gTime.physicsTime + gTime.physicsStep > gTime.game) return false;
  gTime.physicsTime += gTime.physicsStep;
  return true;
}

}  // namespace engine
