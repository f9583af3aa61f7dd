/*
 * Moves a content rectangle behind a view by finger, wheel, scroll bars and its own momentum.
 * Pointer calls move the content at once; OnAfterFrame then settles the layout, obeys bars that
 * were moved, takes the drag's speed or coasts on, and reports what changed. Measure and WayBack
 * give these paths the same bounds, and velocity carries the speed from TakeSpeed to Coast. A drag
 * may outlive its finger until the end of the frame, so that the last movement still counts for
 * the fling.
 */
#include "engine/ui/controls/ScrollRect.h"

#include "engine/render/Camera.h"
#include "engine/scene/Time.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/layout/Layout.h"

namespace engine {

namespace {

constexpr float kRestingSpeed = 1;  // units a second
constexpr float kRestingOffset = 0.01f;
constexpr double kFlick = 0.1;   // the last seconds of a drag, whose mean speed is the fling's
constexpr float kGliding = 100;  // units a second at which a finger means to stop the list, not to tap

// How far the content follows a finger that pulls it beyond its end: ever less, and never out of the view.
float Stretched(float pulled, float view) {
  constexpr float kStiffness = 0.55f;
  // In a view of 100, a pull of 100 gives 100 - 100 / 1.55, about 35.5. An empty view gives 0
  // instead of dividing by it.
  return view > 0 ? std::copysign(view - view / (std::abs(pulled) * kStiffness / view + 1), pulled) : 0;
}

// A step of a critically damped spring; gives what is left of the distance.
float Spring(float distance, float& speed, float settleSeconds, float seconds) {
  // This is the exact solution for the whole step, so a long frame can't make it overshoot as
  // step-by-step adding would. From a distance of 10 at rest, with 0.1 s to settle, a step of 0.05
  // s leaves about 7.4 and a speed of about -74.
  float rate = 2 / std::max(settleSeconds, 0.001f), decay = std::exp(-rate * seconds);
  float push = (speed + rate * distance) * seconds;
  speed = (speed - rate * push) * decay;
  return (distance + push) * decay;
}

}  // namespace

RectTransform& ScrollRect::View() const {
  return viewport ? *viewport : GetRectTransform();
}

ScrollRect::Bounds ScrollRect::Measure() const {
  const RectTransform& view = View();
  // Where the content is a child of the view, as it mostly is, the way through the world would only add
  // noise.
  auto inView = [&](const Vector2& share) {
    Vector3 point((share - content->Pivot()) * content->Size(), 0);
    if (content->Parent() != &view) return Vector2(view.PointToLocal(content->PointToWorld(point)));
    return Vector2(content->LocalPosition() + content->LocalRotation() * (content->LocalScale() * point));
  };
  Vector2 a = inView(Vector2(0)), b = inView(Vector2(1));
  // What the content lacks to fill the view is added around its pivot. In a view of 100, content
  // of 60 with its pivot at 1 gets all 40 below it, and so rests at the upper end.
  Vector2 lacking = glm::max(view.Size() - glm::abs(b - a), 0.0f);
  return {-view.Pivot() * view.Size(), view.Size(), glm::min(a, b) - lacking * content->Pivot(),
          glm::abs(b - a) + lacking};
}

Vector2 ScrollRect::WayBack(const Bounds& bounds, const Vector2& moved) const {
  if (movement == Movement::Unrestricted) return Vector2(0);
  Vector2 min = bounds.contentMin + moved;
  // The content's start may lie between the view's end less the content's size and the view's
  // start. For a view from 0 to 100 and content of 300 that is -200 to 0, so a start at 20 gives
  // -20 and one at -230 gives 30.
  Vector2 way =
      glm::min(glm::max(min, bounds.viewMin + bounds.viewSize - bounds.contentSize), bounds.viewMin) - min;
  auto along = [](bool scrolls, float offset) {
    // Offsets as small as rounding errors count as none, or the content would never come to rest.
    return scrolls && std::abs(offset) > kRestingOffset ? offset : 0;
  };
  return {along(horizontal, way.x), along(vertical, way.y)};
}

Vector2 ScrollRect::ScrollPosition() const {
  if (!content) return {0, 1};
  Bounds bounds = Measure();
  Vector2 hidden = bounds.contentSize - bounds.viewSize, passed = bounds.viewMin - bounds.contentMin;
  auto share = [&](int axis) {
    // With 200 hidden and 50 passed the share is 0.25. Where nothing is hidden there is no way to
    // divide by, and the comparison gives 0 or 1.
    return hidden[axis] > kRestingOffset ? passed[axis] / hidden[axis] : passed[axis] > kRestingOffset;
  };
  return {share(0), share(1)};
}

void ScrollRect::SetScrollPosition(const Vector2& position) {
  ScrollTo(0, position.x);
  ScrollTo(1, position.y);
}

// The share isn't clamped. While a finger still holds the content, its next movement goes by the
// drag's own start and overrides what is set here.
void ScrollRect::ScrollTo(int axis, float share) {
  if (!content || !std::isfinite(share)) return;
  if (content->roles.waitsForLayout) Layout::RebuildNow(*content);  // who has just added rows means them too
  Bounds bounds = Measure();
  Vector2 position = content->AnchoredPosition();
  position[axis] +=
      (bounds.viewMin - share * (bounds.contentSize - bounds.viewSize) - bounds.contentMin)[axis];
  content->SetAnchoredPosition(position);
  velocity[axis] = 0;
  if (mDrag && mDrag->ends) mDrag.reset();  // or this would count as the finger's way
}

void ScrollRect::StopMovement() {
  velocity = Vector2(0);
  if (mDrag && mDrag->ends) mDrag.reset();
}

void ScrollRect::SetContentPosition(const Vector2& anchored) {
  if (!content) return;
  Vector2 now = content->AnchoredPosition();
  content->SetAnchoredPosition({horizontal ? anchored.x : now.x, vertical ? anchored.y : now.y});
}

void ScrollRect::ShiftContent(const Vector2& way) {
  if (!content) return;
  content->SetAnchoredPosition(content->AnchoredPosition() + way);
  if (!mDrag) return;
  // The start and the trail move along; otherwise the next OnDrag would jump back and TakeSpeed
  // would take the shift for speed.
  mDrag->contentStart += way;
  for (Passed& passed : mDrag->trail) passed.place += way;
}

void ScrollRect::ShiftView(const Vector2& way) {
  ShiftContent(way);
  // The finger's place is measured in the view's space, whose origin has moved, so its start moves
  // too and the shift isn't counted twice.
  if (mDrag) mDrag->pointerStart += way;
}

void ScrollRect::OnInitializePotentialDrag(PointerEvent& event) {
  // This must look at the velocity before StopMovement clears it: a press that catches a gliding
  // list isn't a tap.
  if (glm::length(velocity) > kGliding) event.taps = false;
  // A second finger doesn't stop what the first one is still dragging.
  if (!mDrag || mDrag->ends) StopMovement();
}

void ScrollRect::OnBeginDrag(PointerEvent& event) {
  // The finger may have rested there before: it came all the way as quickly as it moves now.
  const float way = glm::distance(event.position, event.pressPosition), now = glm::length(event.delta);
  // After 40 units of way, 10 of them in this frame of 0.016 s, the drag counts as 0.064 s old,
  // but never older than the press.
  const double lasted = now > 0 ? Time::UnscaledDelta() * double(way / now) : 0;
  BeginDrag(event, event.pressPosition, std::max(event.pressTime, Time::Unscaled() - lasted));
}

void ScrollRect::BeginDrag(const PointerEvent& event, const Vector2& from, double since) {
  std::optional<Vector2> point = View().ScreenToLocal(from, event.pressCamera.Get());
  // On failure mDrag stays as it was, so OnDrag has to check it again.
  if (!IsRunning() || !content || !point) return;
  const Vector2 start = content->AnchoredPosition();
  mDrag = {event.pointerId, *point, start, {{since, start}}};
}

void ScrollRect::OnDrag(PointerEvent& event) {
  if (!mDrag)  // it was enabled amid the drag
    BeginDrag(event, event.position - event.delta, Time::Unscaled() - Time::UnscaledDelta());
  std::optional<Vector2> point = View().ScreenToLocal(event.position, event.pressCamera.Get());
  if (!mDrag || mDrag->pointerId != event.pointerId || !content || !point) return;
  Bounds bounds = Measure();
  // Reckoned from the drag's start rather than from the last frame, so that errors don't add up
  // and a finger that returns finds the content where it was.
  Vector2 position = mDrag->contentStart + *point - mDrag->pointerStart;
  Vector2 back = WayBack(bounds, position - content->AnchoredPosition());
  // The position goes back to the end first; an elastic view then gives back the damped part.
  // Pulled 100 beyond a view of 100, the content stands about 35.5 beyond.
  position += back;
  if (movement == Movement::Elastic)
    position -= Vector2(Stretched(back.x, bounds.viewSize.x), Stretched(back.y, bounds.viewSize.y));
  SetContentPosition(position);
}

void ScrollRect::OnEndDrag(PointerEvent& event) {
  if (!mDrag || mDrag->pointerId != event.pointerId) return;
  // OnAfterFrame still needs the trail for the final speed, and drops the drag after that.
  mDrag->ends = true;
  if (event.delta == Vector2(0)) mDrag.reset();  // else the finger has moved the content in this frame
}

void ScrollRect::OnWheel(PointerEvent& event) {
  if (!content) return;
  // Where both axes scroll, the wheel moves the vertical one. WayBack stops it at the ends, even
  // in an elastic view.
  Vector2 moved = (vertical ? Vector2(0, -1) : Vector2(1, 0)) * event.wheel * wheelStep;
  SetContentPosition(content->AnchoredPosition() + moved + WayBack(Measure(), moved));
}

void ScrollRect::OnAfterFrame() {
  if (!content) return;
  // Sizes must be settled before anything measures them, and the bars must be read before Report
  // overwrites their values.
  if (content->roles.waitsForLayout) Layout::RebuildNow(*content);
  FollowBars();
  if (mDrag) {
    TakeSpeed(mDrag->trail);
    if (mDrag->ends) mDrag.reset();
  } else {
    Coast(float(Time::UnscaledDelta()));
  }
  Report();
}

void ScrollRect::TakeSpeed(std::vector<Passed>& trail) {
  const double now = Time::Unscaled();
  // The front ends up as the latest sample that is at least kFlick old. At 0.2 s, samples from 0,
  // 0.05, 0.12 and 0.2 lose the first, and the mean is taken over 0.15 s.
  trail.push_back({now, content->AnchoredPosition()});
  while (trail.size() > 2 && trail[1].time <= now - kFlick) trail.erase(trail.begin());
  const auto seconds = float(now - trail.front().time);
  if (inertia && seconds > 0) velocity = (trail.back().place - trail.front().place) / seconds;
}

void ScrollRect::Coast(float seconds) {
  Bounds bounds = Measure();
  Vector2 back = WayBack(bounds, Vector2(0)), moved(0);
  if (back == Vector2(0) && velocity == Vector2(0)) return;
  for (int axis : {0, 1}) {
    float& speed = velocity[axis];
    if (movement == Movement::Elastic && back[axis] != 0) {
      // -back is the distance beyond the end. If 20 beyond shrinks to 15, the content moves by -20
      // + 15 = -5.
      float left = Spring(-back[axis], speed, elasticity, seconds);
      bool rests = std::abs(speed) < kRestingSpeed && std::abs(left) < 1;
      moved[axis] = back[axis] + (rests ? 0 : left);
      if (rests) speed = 0;
    } else {
      // The power makes the slowdown independent of the frame rate: at 0.135, a speed of 1000 is
      // about 367 after half a second, however many frames that took.
      speed *= inertia ? std::pow(decelerationRate, seconds) : 0;
      if (std::abs(speed) < kRestingSpeed) speed = 0;
      moved[axis] = speed * seconds;
    }
  }
  if (movement == Movement::Clamped) {
    back = WayBack(bounds, moved);
    moved += back;
    // Only the axis that ran into an end loses its speed.
    velocity *= Vector2(glm::equal(back, Vector2(0)));
  }
  SetContentPosition(content->AnchoredPosition() + moved);
}

void ScrollRect::FollowBars() {
  for (int axis : {0, 1}) {
    const Ref<Scrollbar>& bar = axis == 0 ? horizontalScrollbar : verticalScrollbar;
    // The stored value is negative until Report has set the bar once, so a bar's initial value
    // doesn't scroll the content.
    if (bar && mBarValues[axis] >= 0 && bar->Value() != mBarValues[axis])
      ScrollTo(axis, mBarValues[axis] = bar->Value());
  }
}

void ScrollRect::Report() {
  Bounds bounds = Measure();
  // The first call always reports, as mReported is still empty.
  if (std::exchange(mReported, bounds) == bounds) return;
  Vector2 position = ScrollPosition();
  for (int axis : {0, 1}) {
    const Ref<Scrollbar>& bar = axis == 0 ? horizontalScrollbar : verticalScrollbar;
    if (!bar) continue;
    bar->SetSize(bounds.viewSize[axis] / bounds.contentSize[axis]);
    bar->SetValue(position[axis]);
    // Read back because the bar clamps: content pulled beyond its end may give 1.1 where the bar
    // holds 1, and that difference would pass for the player's.
    mBarValues[axis] = bar->Value();
  }
  onValueChanged(position);
}

void ScrollRect::OnDisabled() {
  // StopMovement drops only a drag that is ending, so one still held has to go here.
  mDrag.reset();
  StopMovement();
}

}  // namespace engine
