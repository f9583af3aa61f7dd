#pragma once

#include <optional>

#include "engine/core/Delegate.h"
#include "engine/ui/UiComponent.h"
#include "engine/ui/events/PointerHandlers.h"

namespace engine {

class Scrollbar;

// A scroll view: moves its content behind its viewport. A mask on the viewport hides the rest.
class ScrollRect : public UiComponent, public PotentialDragHandler, public DragHandler, public WheelHandler {
 public:
  // What happens at the content's ends: nothing, it springs back, or it stops.
  enum class Movement { Unrestricted, Elastic, Clamped };

  Ref<RectTransform> content;
  Ref<RectTransform> viewport;  // absent: its own rectangle
  bool horizontal = true;
  bool vertical = true;
  Movement movement = Movement::Elastic;
  float elasticity = 0.1f;  // seconds, about, that it takes to spring back
  bool inertia = true;
  float decelerationRate = 0.135f;  // the share of its speed that is left after a second
  float wheelStep = 30;
  Ref<Scrollbar> horizontalScrollbar;
  Ref<Scrollbar> verticalScrollbar;
  Vector2 velocity{0};
  // Told after the frame's calls, when the content has moved or changed its size, by whatever means.
  Delegate<void(Vector2)> onValueChanged;

  READABLE Vector2 ScrollPosition() const;  // shares of the way, from the lower left
  void SetScrollPosition(const Vector2& position);
  READABLE float HorizontalPosition() const { return ScrollPosition().x; }
  void SetHorizontalPosition(float share) { ScrollTo(0, share); }
  READABLE float VerticalPosition() const { return ScrollPosition().y; }
  void SetVerticalPosition(float share) { ScrollTo(1, share); }
  void StopMovement();
  virtual void SetContentPosition(const Vector2& anchored);  // along the axes that scroll
  // When the rows have moved within the content: a finger that drags it, or lets it go, doesn't notice.
  void ShiftContent(const Vector2& way);
  // When the view has grown at its origin, and what it shows stays on the screen.
  void ShiftView(const Vector2& way);

  void OnInitializePotentialDrag(PointerEvent& event) override;
  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;
  HIDDEN void OnWheel(PointerEvent& event) override;
  HIDDEN void OnAfterFrame() override;
  HIDDEN void OnDisabled() override;

 private:
  // In the viewport's space. Content that is smaller than the view counts as just as large.
  struct Bounds {
    Vector2 viewMin, viewSize, contentMin, contentSize;
    bool operator==(const Bounds&) const = default;
  };
  struct Passed {
    double time;
    Vector2 place;
  };
  struct Drag {
    int32_t pointerId;
    Vector2 pointerStart, contentStart;
    std::vector<Passed> trail;  // where the content was lately
    bool ends = false;          // with this frame
  };

  RectTransform& View() const;
  Bounds Measure() const;
  // The way back into the bounds after the content has moved by `moved`.
  Vector2 WayBack(const Bounds& bounds, const Vector2& moved) const;
  void ScrollTo(int axis, float share);
  void BeginDrag(const PointerEvent& event, const Vector2& from, double since);
  void TakeSpeed(std::vector<Passed>& trail);
  void Coast(float seconds);
  void Report();
  void FollowBars();

  std::optional<Drag> mDrag;
  std::optional<Bounds> mReported;
  Vector2 mBarValues{-1};  // as it has set them; another value is the player's
};

}  // namespace engine
