/*
 * Turns a free horizontal scroll into one that rests on pages. init computes the position of each
 * page, OnEndDrag picks the target among them, and OnFrame glides there until stopMove is set.
 * pageTo jumps without a glide. Until init has run, posList is empty and both ways of changing the
 * page do nothing.
 */
#include "ui/lists/scrolling/PageView.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollRect.h"
#include "engine/ui/controls/Toggle.h"

namespace game {

void PageView::OnFirstFrame() {
  rect = GetSceneObject().Get<ScrollRect>();
}

void PageView::init() {
  if (!rect) rect = GetSceneObject().Get<ScrollRect>();
  posList.clear();
  Vector2 page = rect->GetRectTransform().Size();
  content->SetSizeDelta({float(content->ChildCount()) * page.x, page.y});
  // The scroll position runs from 0 to 1 over this way: four pages of 300 have a way of 900 and
  // lie at 0, 1/3, 2/3 and 1. A single page has none, hence the test before dividing.
  float way = content->Size().x - page.x;
  for (int i = 0; i < rect->content->ChildCount(); ++i)
    posList.push_back(way > 0 ? float(i) * page.x / way : 0);
}

void PageView::pageTo(int index) {
  if (size_t(index) >= posList.size()) return;
  stopMove = true;  // a glide would take the view away again
  rect->SetHorizontalPosition(posList[size_t(index)]);
  SetPageIndex(index);
  GetIndex(index);
}

// The index is stored before the report, so a handler that asks for the same page causes no second
// one. It starts at -1, so page 0 is reported too.
void PageView::SetPageIndex(int index) {
  if (size_t(index) < posList.size() && std::exchange(currentPageIndex, index) != index) OnPageChanged(index);
}

void PageView::GetIndex(int index) {
  if (!toggleList || index < 0 || index >= toggleList->ChildCount()) return;
  if (auto* toggle = toggleList->Child(index).GetSceneObject().Get<Toggle>()) toggle->SetIsOn(true);
}

void PageView::OnBeginDrag(PointerEvent&) {
  isDrag = true;
  startDragHorizontal = rect->HorizontalPosition();
}

void PageView::OnEndDrag(PointerEvent&) {
  isDrag = false;
  if (posList.empty()) return;
  float now = rect->HorizontalPosition();
  // With four pages and a sensitivity of 0.5, a drag from 0 to 0.15 aims at 0.225, which is nearer
  // to page 1 than to page 0.
  float aim = std::clamp(now + (now - startDragHorizontal) * sensitivity, 0.0f, 1.0f);
  auto nearest = std::ranges::min_element(posList, {}, [&](float page) { return std::abs(page - aim); });
  int index = int(nearest - posList.begin());
  targethorizontal = *nearest;
  stopMove = false;
  startTime = 0;
  SetPageIndex(index);
  GetIndex(index);
}

void PageView::OnFrame() {
  if (isDrag || stopMove) return;
  startTime += float(Time::Delta());
  float share = std::min(startTime * smooting, 1.0f);
  // Each step starts from the current position, with a growing share; at 1 it lands exactly on the
  // target.
  rect->SetHorizontalPosition(std::lerp(rect->HorizontalPosition(), targethorizontal, share));
  stopMove = share >= 1;
}

}  // namespace game
