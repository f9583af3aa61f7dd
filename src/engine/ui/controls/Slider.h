#pragma once

#include <optional>
#include <string>

#include "engine/core/Delegate.h"
#include "engine/ui/controls/Selectable.h"

namespace engine {

// A control whose handle runs along the rectangle of the handle's parent.
class Track : public Selectable, public PotentialDragHandler, public DragHandler {
 public:
  enum class Direction { LeftToRight, RightToLeft, BottomToTop, TopToBottom };

  Direction direction = Direction::LeftToRight;
  Ref<RectTransform> handle;
  Delegate<void(float)> onValueChanged;

  HIDDEN void OnInitializePotentialDrag(PointerEvent& event) override { event.usesDragThreshold = false; }

 protected:
  // The share of the way at which the finger is; less than 0 and more than 1 beyond the ends.
  std::optional<float> ShareAt(const PointerEvent& event, const RectTransform* part) const;
  // Hangs a part between two shares of the way.
  void Span(RectTransform* part, float from, float to) const;
};

class Slider : public Track {
 public:
  float minimum = 0;
  float maximum = 1;
  bool wholeNumbers = false;
  std::string message;      // for templates: a change also calls the operation of that name on its object
  Ref<RectTransform> fill;  // stretched up to the value; a filled image is filled up to it

  READABLE float Value() const { return mValue; }
  void SetValue(float value);  // kept between minimum and maximum
  READABLE float NormalizedValue() const;
  void SetNormalizedValue(float share);

  HIDDEN void OnPointerDown(PointerEvent& event) override;
  HIDDEN void OnDrag(PointerEvent& event) override;
  HIDDEN void OnCopied(const Component& original) override;
  HIDDEN void OnEnabled() override;

 private:
  void ShowValue();

  float mValue = 0;
};

class Scrollbar : public Track {
 public:
  READABLE float Value() const { return mValue; }  // 0 to 1
  void SetValue(float value);
  READABLE float Size() const { return mSize; }  // the handle's share of the way
  void SetSize(float share);

  HIDDEN void OnPointerDown(PointerEvent& event) override;
  HIDDEN void OnDrag(PointerEvent& event) override;
  HIDDEN void OnCopied(const Component& original) override;
  HIDDEN void OnEnabled() override;

 private:
  void ShowValue();

  float mValue = 0;
  float mSize = 0.2f;
  float mGrip = 0;  // from the handle's start to the finger
};

}  // namespace engine
