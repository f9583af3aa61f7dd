/*
 * Holds the controls' values and reports changes: a setter stores a new value before it calls the
 * listeners, and setting the same one again calls nobody.
 */
#include "engine/ui/Controls.h"

namespace engine {

bool Button::OnPointerClick(PointerEvent&) {
  onClick();
  return true;
}

void Toggle::SetIsOn(bool on) {
  if (mIsOn == on) return;
  mIsOn = on;
  onValueChanged(on);
}

bool Toggle::OnPointerClick(PointerEvent&) {
  SetIsOn(!mIsOn);
  return true;
}

void Slider::SetValue(float value) {
  // The upper limit is raised to `minimum` if it lies below, as clamp needs ordered limits.
  value = std::clamp(value, minimum, std::max(minimum, maximum));
  if (mValue == value) return;
  mValue = value;
  onValueChanged(value);
}

void ScrollRect::SetScrollPosition(const Vector2& position) {
  if (mPosition == position) return;
  mPosition = position;
  onValueChanged(position);
}

void Dropdown::SetValue(int value) {
  // Without options the last index would be -1; it is raised to 0.
  value = std::clamp(value, 0, std::max(int(options.size()) - 1, 0));
  if (mValue == value) return;
  mValue = value;
  onValueChanged(value);
}

}  // namespace engine
