#include "engine/scene/Time.h"

namespace engine {

namespace {

// After a long stall the game goes on slower instead of catching up on all of it.
constexpr double kLongestFrame = 1.0 / 3;

struct TimeState {
  std::function<double()> clock;
  double start = 0;
  double unscaled = 0, game = 0, delta = 0, unscaledDelta = 0;
  double scale = 1;
  double physicsStep = 0.02;
  double physicsTime = 0;
  int64_t frame = 0;
};

TimeState gTime;

double Now() {
  if (gTime.clock) return gTime.clock();
  return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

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

void Time::UseClock(std::function<double()> clock) {
  gTime.clock = std::move(clock);
  Restart();
}

void Time::Restart() {
  TimeState fresh;
  fresh.clock = std::move(gTime.clock);
  gTime = std::move(fresh);
  gTime.start = Now();
}

void Time::BeginFrame() {
  double now = SinceStart();
  gTime.unscaledDelta = now - gTime.unscaled;
  gTime.unscaled = now;
  gTime.delta = std::min(gTime.unscaledDelta, kLongestFrame) * gTime.scale;
  gTime.game += gTime.delta;
  ++gTime.frame;
}

bool Time::TakePhysicsStep() {
  if (gTime.physicsTime + gTime.physicsStep > gTime.game) return false;
  gTime.physicsTime += gTime.physicsStep;
  return true;
}

}  // namespace engine
