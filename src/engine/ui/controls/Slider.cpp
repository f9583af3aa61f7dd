/*
 * Turns a finger's place along a track into a value, and a value back into the anchors of the
 * handle and the fill. Slider and Scrollbar share both ways through Track: ShareAt reads the
 * finger and Span hangs the parts. Both deal with reversed directions, so the code between them
 * can count from the track's start. The setters store a value first, then show it, and tell
 * listeners only if it changed.
 */
#include "engine/ui/controls/Slider.h"

#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"

namespace engine {

namespace {

int AxisOf(Track::Direction direction) {
  // Relies on the order of Direction: the two horizontal ones come first and give axis 0, the
  // vertical ones give 1.
  return direction >= Track::Direction::BottomToTop;
}

bool IsReversed(Track::Direction direction) {
  return direction == Track::Direction::RightToLeft || direction == Track::Direction::TopToBottom;
}

}  // namespace

std::optional<float> Track::ShareAt(const PointerEvent& event, const RectTransform* part) const {
  const RectTransform* way = part ? RectTransform::Of(part->Parent()) : nullptr;
  if (!way) way = &GetRectTransform();
  int axis = AxisOf(direction);
  std::optional<Vector2> point = way->ScreenToLocal(event.position, event.pressCamera.Get());
  // A control that isn't interactable gives no share either, which is how drags on it come to
  // nothing. The check of the size guards the division below.
  if (!IsInteractable() || !point || way->Size()[axis] <= 0) return std::nullopt;
  // On a way of 200 with its pivot in the middle, a point at 50 gives 0.25 + 0.5 = 0.75, or 0.25
  // if reversed.
  float share = (*point)[axis] / way->Size()[axis] + way->Pivot()[axis];
  return IsReversed(direction) ? 1 - share : share;
}

void Track::Span(RectTransform* part, float from, float to) const {
  if (!part) return;
  Vector2 min(0), max(1);
  // Reversing also swaps the ends, so that min stays below max: 0 to 0.3 becomes 0.7 to 1.
  min[AxisOf(direction)] = IsReversed(direction) ? 1 - to : from;
  max[AxisOf(direction)] = IsReversed(direction) ? 1 - from : to;
  part->SetAnchors(min, max);
}

void Slider::SetValue(float value) {
  // Rounded before it is clamped, so the limits hold even if they aren't whole. A maximum below
  // the minimum counts as the minimum.
  value = std::clamp(wholeNumbers ? std::round(value) : value, minimum, std::max(minimum, maximum));
  if (std::isnan(value)) return;
  bool changed = std::exchange(mValue, value) != value;
  // Shown even if the value is the same, as the limits may have changed since.
  ShowValue();
  if (!changed) return;
  if (!message.empty() && IsRunning()) GetSceneObject().Send(message);
  onValueChanged(value);
}

float Slider::NormalizedValue() const {
  return maximum > minimum ? std::clamp((mValue - minimum) / (maximum - minimum), 0.0f, 1.0f) : 0;
}

void Slider::SetNormalizedValue(float share) {
  SetValue(glm::mix(minimum, maximum, share));
}

void Slider::OnPointerDown(PointerEvent& event) {
  Track::OnPointerDown(event);
  OnDrag(event);
}

void Slider::OnDrag(PointerEvent& event) {
  if (std::optional<float> share = ShareAt(event, (handle ? handle : fill).Get())) SetNormalizedValue(*share);
}

void Slider::OnCopied(const Component& original) {
  mValue = static_cast<const Slider&>(original).mValue;
}

void Slider::OnEnabled() {
  ShowValue();
}

void Slider::ShowValue() {
  float share = NormalizedValue();
  Image* image = fill ? fill->GetSceneObject().Get<Image>() : nullptr;
  bool filled = image && image->GetType() == Image::Type::Filled;
  if (filled) image->SetFillAmount(share);
  // A filled image spans the whole way and its fill amount shows the share; other parts are
  // stretched up to the share.
  Span(fill.Get(), 0, filled ? 1 : share);
  Span(handle.Get(), share, share);
}

void Scrollbar::SetValue(float value) {
  // Not-a-number fails the comparison and becomes 0.
  value = value > 0 ? std::min(value, 1.0f) : 0;
  if (std::exchange(mValue, value) == value) return;
  ShowValue();
  onValueChanged(value);
}

void Scrollbar::SetSize(float share) {
  mSize = share > 0 ? std::min(share, 1.0f) : 0;
  ShowValue();
}

// A press beside the handle takes it by its middle.
void Scrollbar::OnPointerDown(PointerEvent& event) {
  Track::OnPointerDown(event);
  // With a size of 0.2 and a value of 0.5 the handle starts at 0.4. A press at 0.45 grips it at
  // 0.05; one at 0.9 lies outside, so the grip becomes 0.1 and OnDrag moves the value to 1.
  mGrip = ShareAt(event, handle.Get()).value_or(0) - mValue * (1 - mSize);
  if (mGrip < 0 || mGrip > mSize) mGrip = mSize / 2;
  OnDrag(event);
}

void Scrollbar::OnDrag(PointerEvent& event) {
  std::optional<float> share = ShareAt(event, handle.Get());
  // A handle that fills the way has nowhere to go, and would mean a division by zero.
  if (share && mSize < 1) SetValue((*share - mGrip) / (1 - mSize));
}

void Scrollbar::OnCopied(const Component& original) {
  mValue = static_cast<const Scrollbar&>(original).mValue;
  mSize = static_cast<const Scrollbar&>(original).mSize;
}

void Scrollbar::OnEnabled() {
  ShowValue();
}

void Scrollbar::ShowValue() {
  float start = mValue * (1 - mSize);
  Span(handle.Get(), start, start + mSize);
}

}  // namespace engine
