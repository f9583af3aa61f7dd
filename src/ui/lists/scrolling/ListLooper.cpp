/*
 * Lets a few rows stand for a long list by moving those that leave the view to the other end.
 * OnFrame derives the direction from the content's movement since the last frame, then sends each
 * row that is out of view through MoveTo, which puts it beside mLastChild and reports its new
 * item. Index is the highest item shown so far in the current window; Add and upward moves raise
 * it, downward moves lower it. Rows lie at negative y, while the content's own y grows as it
 * scrolls on.
 */
#include "ui/lists/scrolling/ListLooper.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollRect.h"

namespace game {

namespace {

constexpr float kLeastLooperMove = 0.1f;  // in a frame
constexpr int kItemsBeforeScrolling = 3;

void SetAnchoredY(RectTransform& rect, float y) {
  rect.SetAnchoredPosition({rect.AnchoredPosition().x, y});
}

}  // namespace

void ListLooper::OnCreated() {
  PATCHABLE(this);
  mSRect = GetSceneObject().GetInParents<ScrollRect>();
  mSelfRect = RectTransform::Of(&GetTransform());
  // Taken now so that the first frame doesn't see the starting position as a movement.
  mPrePos = mSelfRect->AnchoredPosition().y;
  for (int i = 0; i < GetTransform().ChildCount(); ++i) {
    Ref<RectTransform> child = RectTransform::Of(&GetTransform().Child(i));
    cellHeight = child->SizeDelta().y;
    SetAnchoredY(*child, -float(i) * cellHeight);
    mChildren.push_back(child);
  }
}

int ListLooper::MaxLengh() const {
  PATCHABLE(this);
  return maxLengh;
}

// Needs cellHeight, so OnCreated has to run first. The rows go back to the start, but Index and
// setLenth keep their values.
void ListLooper::SetMaxLengh(int value) {
  PATCHABLE(this, value);
  maxLengh = value;
  ResizeContent();
  ResetPosition();
}

int ListLooper::SetLenth() const {
  PATCHABLE(this);
  return setLenth;
}

void ListLooper::SetSetLenth(int value) {
  PATCHABLE(this, value);
  setLenth = value;
}

int ListLooper::ShowCount() const {
  PATCHABLE(this);
  return showCount;
}

void ListLooper::SetShowCount(int value) {
  PATCHABLE(this, value);
  showCount = value;
}

void ListLooper::ResizeContent() {
  PATCHABLE(this);
  mSelfRect->SetSizeDelta({mSelfRect->SizeDelta().x, cellHeight * float(MaxLengh())});
}

void ListLooper::ResetPosition() {
  PATCHABLE(this);
  for (size_t i = 0; i < mChildren.size(); ++i)
    SetAnchoredY(*mChildren[i], -float(i) * mChildren[i]->SizeDelta().y);
}

void ListLooper::Add() {
  PATCHABLE(this);
  SetSetLenth(SetLenth() + 1);
  // The child is chosen by the old count and told the new one: with 5 children the sixth item goes
  // to child 0 as number 6.
  int former = Index++;
  if (!mChildren.empty())
    OnEnterItem(mChildren[size_t(former) % mChildren.size()]->GetSceneObject().Name(), Index);
  if (Index > kItemsBeforeScrolling) ScrollToEnd();
}

void ListLooper::ScrollToEnd() {
  PATCHABLE(this);
  // With rows 100 high, 10 items and 4 shown, the content moves to 600, which leaves the last four
  // in view.
  SetAnchoredY(*mSelfRect, cellHeight * (float(Index) - float(ShowCount())));
}

bool ListLooper::InViewport(const RectTransform& child) const {
  PATCHABLE(this, child);
  return Overlap(mSRect->GetRectTransform().Rect(), child.Rect());
}

void ListLooper::CheckInViewportChildren() {
  PATCHABLE(this);
  for (size_t i = 0; i < mChildren.size(); ++i)
    if (InViewport(*mChildren[i])) OnEnterItem(mChildren[i]->GetSceneObject().Name(), int(i));
}

void ListLooper::OnFrame() {
  PATCHABLE(this);
  // Positive when the content went down: from 200 to 150 gives 50.
  float now = mSelfRect->AnchoredPosition().y, fallen = std::exchange(mPrePos, now) - now;
  mDirection = fallen > kLeastLooperMove     ? TouchDirection::Down
               : fallen <= -kLeastLooperMove ? TouchDirection::Up
                                             : TouchDirection::None;
  if (mDirection == TouchDirection::None) {
    mLastChild = nullptr;
    return;
  }
  UpdateLastChild(mDirection);  // also when one is known: the direction may have turned without a rest
  // After a far scroll, such as that of many new items, a row goes round several times.
  for (bool anyMoved = true; std::exchange(anyMoved, false);)
    for (size_t i = 0; i < mChildren.size(); ++i) {
      // The position is compared because MoveTo may decline at an end of the content; counting the
      // attempt as a move would keep the outer loop going for good.
      const float before = mChildren[i]->AnchoredPosition().y;
      if (InValidPosition(*mChildren[i], mDirection)) MoveTo(*mChildren[i], mDirection);
      anyMoved |= mChildren[i]->AnchoredPosition().y != before;
    }
}

void ListLooper::UpdateLastChild(TouchDirection direction) {
  PATCHABLE(this, direction);
  if (mChildren.empty() || direction == TouchDirection::None) return;
  auto y = [](const Ref<RectTransform>& child) { return child->AnchoredPosition().y; };
  // Going down, rows are added above the topmost one; going up, below the lowest. Of rows at 0,
  // -100 and -200, these are 0 and -200.
  mLastChild = direction == TouchDirection::Down ? *std::ranges::max_element(mChildren, {}, y)
                                                 : *std::ranges::min_element(mChildren, {}, y);
}

bool ListLooper::InValidPosition(const RectTransform& child, TouchDirection direction) const {
  PATCHABLE(this, child, direction);
  float scrolled = mSelfRect->AnchoredPosition().y, view = mSRect->GetRectTransform().SizeDelta().y;
  // While the content is pulled past either end, no row counts as gone.
  if (scrolled < 0 || scrolled > mSelfRect->SizeDelta().y - view) return false;
  float top = std::abs(child.AnchoredPosition().y);
  // With rows 100 high, a view of 400 and the content at 350, a row at 200 has left at the top,
  // since 350 > 300. Going down, one at 800 has left at the bottom, since 750 < 800.
  if (direction == TouchDirection::Up) return scrolled > top + child.SizeDelta().y;
  return direction == TouchDirection::Down && scrolled + view < top;
}

void ListLooper::MoveTo(RectTransform& child, TouchDirection direction) {
  PATCHABLE(this, child, direction);
  if (direction == TouchDirection::None) return;
  bool up = direction == TouchDirection::Up;
  float y = mLastChild->AnchoredPosition().y + (up ? -1.0f : 1.0f) * mLastChild->SizeDelta().y;
  // A row that would start at or below the content's end, or above its top, stays where it is. The
  // 1 leaves room for rounding at the top.
  if (up ? y <= -mSelfRect->SizeDelta().y : y > 1) return;
  SetAnchoredY(child, y);
  // The moved row is now the outermost, so the next one in the same pass goes beyond it and not on
  // top of it.
  UpdateLastChild(direction);
  if (up && Index < SetLenth()) OnEnterItem(child.GetSceneObject().Name(), ++Index);
  // Reports the first item of the window: with 5 children and Index at 10, Index becomes 9 and the
  // row stands for item 5, so that items 5 to 9 are shown.
  if (!up && Index >= 1) OnEnterItem(child.GetSceneObject().Name(), --Index - int(mChildren.size()) + 1);
}

}  // namespace game
