/*
 * Turns reports about fingers and the wheel into a picture that stays the same for a frame. Press,
 * Move, Release and Cancel only queue reports; BeginFrame ages the touches shown so far and lets
 * ShowReport apply the queue.
 */
#include "engine/input/Pointer.h"

namespace engine {

namespace {

struct Fingers {
  std::vector<Touch> touches;
  std::vector<Touch> reports;  // not shown yet; the phase says what has happened
  Vector2 position{0};
  float wheel = 0, reportedWheel = 0;
};
Fingers gFingers;

bool HasLeft(const Touch& touch) {
  return touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Canceled;
}

// False when the finger has had its change for this frame.
bool ShowReport(const Touch& report) {
  auto touch = std::ranges::find(gFingers.touches, report.fingerId, &Touch::fingerId);
  // A report other than a press for a finger that isn't shown is dropped, and counts as dealt
  // with.
  if (touch == gFingers.touches.end()) {
    if (report.phase == TouchPhase::Began) gFingers.touches.push_back(report);
    return true;
  }
  // This finger's later reports wait too, so their order is kept. A press and release between two
  // frames show as Began in the first frame and Ended in the second; a new press with the same
  // number shows in the third.
  if (touch->phase == TouchPhase::Began || HasLeft(*touch)) return false;
  if (HasLeft(report)) {
    touch->phase = report.phase;
  } else if (report.position != touch->position) {
    // Several moves within one frame add up.
    touch->delta += report.position - std::exchange(touch->position, report.position);
    touch->phase = TouchPhase::Moved;
  }
  return true;
}

// A thumb that rests on the joystick mustn't hide where the other one taps or drags.
const Touch& LeadingTouch() {
  // Landing or lifting outranks moving, and among equals the first finger wins. There must be at
  // least one touch.
  return *std::ranges::max_element(gFingers.touches, {}, [](const Touch& touch) {
    return std::pair(touch.phase == TouchPhase::Began || HasLeft(touch), touch.phase == TouchPhase::Moved);
  });
}

}  // namespace

const std::vector<Touch>& Pointer::Touches() {
  return gFingers.touches;
}

Vector2 Pointer::Position() {
  return gFingers.position;
}

bool Pointer::IsDown() {
  return !Touches().empty() && !HasLeft(Touches().front());
}

bool Pointer::WentDown() {
  return !Touches().empty() && Touches().front().phase == TouchPhase::Began;
}

bool Pointer::WentUp() {
  return !Touches().empty() && HasLeft(Touches().front());
}

float Pointer::Wheel() {
  return gFingers.wheel;
}

void Pointer::Press(int32_t fingerId, const Vector2& position) {
  gFingers.reports.push_back({fingerId, position, Vector2(0), TouchPhase::Began});
}

void Pointer::Move(int32_t fingerId, const Vector2& position) {
  gFingers.reports.push_back({fingerId, position, Vector2(0), TouchPhase::Moved});
}

void Pointer::Release(int32_t fingerId) {
  gFingers.reports.push_back({.fingerId = fingerId, .phase = TouchPhase::Ended});
}

void Pointer::Cancel(int32_t fingerId) {
  gFingers.reports.push_back({.fingerId = fingerId, .phase = TouchPhase::Canceled});
}

void Pointer::TurnWheel(float notches, const Vector2& position) {
  gFingers.reportedWheel += notches;
  gFingers.position = position;
}

void Pointer::BeginFrame() {
  std::erase_if(gFingers.touches, HasLeft);
  for (Touch& touch : gFingers.touches) {
    touch.delta = Vector2(0);
    touch.phase = TouchPhase::Stationary;
  }
  // The loop runs over a queue of its own, so reports held back can be put into the emptied one
  // for the next frame.
  for (const Touch& report : std::exchange(gFingers.reports, {}))
    if (!ShowReport(report)) gFingers.reports.push_back(report);
  // Without touches the last position stays, which may be the wheel's.
  if (!gFingers.touches.empty()) gFingers.position = LeadingTouch().position;
  gFingers.wheel = std::exchange(gFingers.reportedWheel, 0);
}

void Pointer::Reset() {
  gFingers = {};
}

}  // namespace engine
