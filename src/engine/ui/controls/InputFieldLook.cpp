/*
 * Turns an input field's edited text into what its label, cursor and selection show. ShowContent
 * is the full pass: it picks the text and, for a single line, has KeepCursorInView cut it to the
 * label's width and store the edges of the shown characters in mEdges. ShowEditing then places the
 * cursor and selection by those edges, and PlaceAt reads them the other way, from a pointer to a
 * place in the text. Since mEdges begins at mFirstShown, the two must change together.
 */
#include "engine/core/text/Unicode.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/InputField.h"
#include "engine/ui/graphics/Text.h"

namespace engine {

std::u32string InputField::Shown() const {
  // One star stands for each character, so places in the shown text are also places in the edited
  // one.
  if (contentType == ContentType::Password) return std::u32string(mEdited.Size(), '*');
  return mEdited.Characters();
}

void InputField::ShowContent() {
  // The blink starts anew, so the cursor is seen right after a change.
  mMovedAt = Time::Unscaled();
  if (placeholder) placeholder->SetEnabled(mContent.empty());
  if (label) {
    label->SetRichText(false);
    const std::u32string text = Shown();
    multiLine ? label->SetContent(ToUtf8(text)) : KeepCursorInView(text);
  }
  ShowEditing();
}

void InputField::KeepCursorInView(std::u32string_view text) {
  // edges[i] is the summed width of the characters before i: widths of 5, 7 and 4 give 0, 5, 12,
  // 16.
  std::vector<float> edges{0};
  const TextStyle style = label->Style();
  for (char32_t character : text) {
    const std::string alone = ToUtf8(std::u32string_view(&character, 1));
    edges.push_back(edges.back() + TextLayout::Shared().Measure(alone, style, 0).x);
  }
  const RectTransform& area = label->GetRectTransform();
  // A label that has no width yet counts as endless, so that everything fits and the loops below
  // end.
  const float width = area.Size().x > 0 ? area.Size().x : INFINITY;
  auto fits = [&](size_t first, size_t end) { return edges[end] - edges[first] <= width; };
  size_t end = text.size();
  // The start first follows the cursor to the left, then to the right, then takes back free room;
  // only then is the end cut. With six characters of 10 and a width of 35, a cursor at 6 shows 3
  // to 6; moved to 1, it shows 1 to 4.
  mFirstShown = std::min(mFirstShown, mEdited.Cursor());
  while (!fits(mFirstShown, mEdited.Cursor())) ++mFirstShown;
  while (mFirstShown > 0 && fits(mFirstShown - 1, end)) --mFirstShown;  // what was taken away made room
  while (!fits(mFirstShown, end)) --end;
  label->SetContent(ToUtf8(text.substr(mFirstShown, end - mFirstShown)));

  const float room = std::isinf(width) ? 0 : width - (edges[end] - edges[mFirstShown]);
  const float left = room * RoomBefore(label->GetAlignment()).x - edges[mFirstShown];
  mEdges.assign(edges.begin() + ptrdiff_t(mFirstShown), edges.begin() + ptrdiff_t(end) + 1);
  for (float& edge : mEdges) edge += left;
}

void InputField::ShowEditing() {
  constexpr double kBlink = 1;  // seconds, of which it is seen for half
  if (frame) frame->SetEnabled(mFocused);
  if (cursor) cursor->SetEnabled(mFocused && std::fmod(Time::Unscaled() - mMovedAt, kBlink) < kBlink / 2);
  if (selection) selection->SetEnabled(mFocused && mEdited.HasSelection());
  // Without edges the clamp below would have no valid range.
  if (mEdges.empty()) return;
  auto edgeOf = [&](size_t place) {
    // A selection that runs beyond the shown piece ends at the piece's edge.
    return mEdges[std::clamp(place, mFirstShown, mFirstShown + mEdges.size() - 1) - mFirstShown];
  };
  if (cursor) cursor->GetRectTransform().SetAnchoredPosition({edgeOf(mEdited.Cursor()), 0});
  if (!selection) return;
  const float left = edgeOf(mEdited.Begin()), right = edgeOf(mEdited.End());
  RectTransform& place = selection->GetRectTransform();
  place.SetAnchoredPosition({left, 0});
  place.SetSizeDelta({right - left, place.SizeDelta().y});
}

size_t InputField::PlaceAt(const PointerEvent& event) const {
  if (!label || mEdges.empty()) return mEdited.Size();
  const RectTransform& area = label->GetRectTransform();
  const std::optional<Vector2> point = area.ScreenToLocal(event.position, event.pressCamera.Get());
  // With no point on the label's plane, the cursor stays where it is.
  if (!point) return mEdited.Cursor();
  const float x = point->x - area.Rect().x;
  const auto nearest = std::ranges::min_element(mEdges, {}, [&](float edge) { return std::abs(edge - x); });
  return mFirstShown + size_t(nearest - mEdges.begin());
}

}  // namespace engine
