/*
 * Scrolls rows with sizes of their own through a limited pool of child cells. mGrids holds the
 * rows, and mFreeChild lists the children that are idle. A scroll calls WrapContent, which
 * collects the children on its first run and then scans outwards from firstIndex and lastIndex,
 * the range seen last. SetShown turns a change of visibility into ShowGridItem or HideGridItem,
 * which report it through onInitItem and onResetItem. InitValue has to run before the first scan,
 * as it finds the scroll view and measures it.
 */
#include "ui/lists/smart/SmartCustomGrid.h"

#include "app/log/LogManager.h"
#include "engine/core/Lists.h"
#include "engine/core/Lookup.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollRect.h"
#include "engine/ui/controls/Slider.h"

namespace game {

void SmartCustomGrid::OnCreated() {
  PATCHABLE(this);
  InitValue();
}

void SmartCustomGrid::OnDestroyed() {
  PATCHABLE(this);
  if (mScroll) mScroll->onValueChanged = nullptr;
}

void SmartCustomGrid::InitValue() {
  PATCHABLE(this);
  mTrans = &GetTransform();
  mRTrans = RectTransform::Of(&GetTransform());
  mScroll = GetSceneObject().GetInParents<ScrollRect>();
  ReCheckRect();
  HangFromUpperLeft(*mRTrans);
  mScroll->onValueChanged += {this, [this](Vector2) { WrapContent(); }};
  mScroll->onValueChanged += {this, &SmartCustomGrid::ScrollonValueChanged};
}

void SmartCustomGrid::TestInitValue() {
  PATCHABLE(this);
  InitValue();
}

void SmartCustomGrid::ReCheckRect() {
  PATCHABLE(this);
  if (!mScroll) return;  // it has never been active, and measures when it is
  SR_size = mScroll->GetRectTransform().Size();
  conners = CornersInWorld(mScroll->GetTransform(), SR_size);
}

void SmartCustomGrid::GeneratMaskBoard() {
  PATCHABLE(this);
  // The content moves under the view, so the same world corners cover other rows at each scan.
  // They are only converted here; after the view itself has moved or changed its size, ReCheckRect
  // must run first.
  conner_local = CornersIn(GetTransform(), conners);
}

void SmartCustomGrid::ScrollonValueChanged(const Vector2& value) {
  PATCHABLE(this, value);
  // The listener gets the scrollbar's value, not the vector passed in, so the scroll view needs a
  // vertical scrollbar once onUpdateScroll is set.
  if (onUpdateScroll) onUpdateScroll(mScroll->verticalScrollbar->Value());
}

Vector3 SmartCustomGrid::CenterPos() const {
  PATCHABLE(this);
  return _centerPos;
}

int SmartCustomGrid::getRealIndex(const Vector2& pos) const {
  PATCHABLE(this, pos);
  return 0;
}

void SmartCustomGrid::UpdateRectsize(const Vector2& pos) {
  PATCHABLE(this, pos);
}

// The rows.

Vector3 SmartCustomGrid::PlaceOfNewRow(const Vector3& size, bool forward) const {
  // A row's place is its upper left corner, with y growing upwards. With delat_y 10, a row
  // appended where the last one's next position is y -100 goes to -110. A row 50 high put before
  // one at y 0 goes to 0 + 10 + 50 = 60, which leaves the gap of 10 below it.
  Vector2 gap(delat_x, delat_y);
  if (arrangeType == ArrangeType::Horizontal) {
    if (forward) return {mGrids.empty() ? 0 : mGrids.back()->GetNextPos().x + gap.x, gap.y, 0};
    return {(mGrids.empty() ? 0 : mGrids.front()->GetMinPos().x) - gap.x - size.x, gap.y, 0};
  }
  if (forward) return {gap.x, mGrids.empty() ? 0 : mGrids.back()->GetNextPos().y - gap.y, 0};
  return {gap.x, (mGrids.empty() ? 0 : mGrids.front()->GetMinPos().y + gap.y) + size.y, 0};
}

void SmartCustomGrid::AddSmartCustomGridItem(const Vector3& size, bool forward) {
  PATCHABLE(this, size, forward);
  Own<SmartCustomGridItem> row =
      SmartCustomGridItem::CreatItem(PlaceOfNewRow(size, forward), size, arrangeType);
  // A row put in front moves the others up by one index, so firstIndex goes from 4 to 5 to name
  // the same row. WrapContent clamps both indices to the rows that exist.
  if (arrangeType != ArrangeType::Horizontal) ++(forward ? lastIndex : firstIndex);
  if (forward) {
    mGrids.push_back(std::move(row));
  } else {
    mGrids.push_front(std::move(row));
  }
  if (GetSceneObject().IsActive()) WrapContent();
}

void SmartCustomGrid::TestSmartCustomGridItem() {
  PATCHABLE(this);
  constexpr float kHeight = 50;
  AddSmartCustomGridItem({0, kHeight, 0}, false);
  Vector2 step(0, kHeight + float(delat_y));
  mRTrans->SetAnchoredPosition(mRTrans->AnchoredPosition() - step);
  mRTrans->SetSizeDelta(mRTrans->SizeDelta() - step);
}

void SmartCustomGrid::RemoveSmartCustomGridItemAtFirst() {
  PATCHABLE(this);
  if (mGrids.empty()) return;
  // Keeps the row alive after pop_front, as its child index and size are still needed.
  Own<SmartCustomGridItem> row = mGrids.front();
  mGrids.pop_front();
  if (int wrapIndex = row->GetGridItemIndex(); wrapIndex >= 0) {
    if (RectTransform* child = PoolChild(wrapIndex)) child->GetSceneObject().SetActive(false);
    RecletItem(wrapIndex);
  }
  // The rows that are left keep their places, and the content moves instead: a row 50 high with
  // delat_y 10 raises it by 60, which brings the next row to where the removed one was. The shifts
  // add up until ClearSmartCustomGridItem sets them back.
  if (arrangeType == ArrangeType::Vertical) _centerPos.y += row->size.y + float(delat_y);
  GetTransform().SetLocalPosition(_centerPos);
  if (firstIndex > 0) --firstIndex;
  lastIndex = std::min(lastIndex, RowCount() - 1);
  if (GetSceneObject().IsActive()) WrapContent();
}

void SmartCustomGrid::ClearSmartCustomGridItem() {
  PATCHABLE(this);
  _centerPos = Vector3(0);
  GetTransform().SetLocalPosition(_centerPos);
  mGrids.clear();
  mUsedChild.clear();
  mFreeChild.clear();
  for (int i = 0; i < GetTransform().ChildCount(); ++i) {
    GetTransform().Child(i).GetSceneObject().SetActive(false);
    // Before the first scan mTotalChild is empty, so each child counts as idle. Later only the
    // collected ones do, since a child added afterwards has no entry in mTotalChild or mCashList.
    if (!inited || mTotalChild.contains(i)) mFreeChild.push_back(i);
  }
  firstIndex = lastIndex = 0;
}

void SmartCustomGrid::UpdateAllItem() {
  PATCHABLE(this);
  for (int i = 0; i < RowCount(); ++i) {
    // A hidden row has the index -1, for which PoolChild finds nothing, so onInitItem is called
    // again just for rows that have a child.
    int wrapIndex = Row(i).GetGridItemIndex();
    if (RectTransform* child = PoolChild(wrapIndex)) UpdateItemOn(child, wrapIndex, i);
  }
}

// The pool.

RectTransform* SmartCustomGrid::PoolChild(int wrapIndex) const {
  const Ref<RectTransform>* child = Lookup(mTotalChild, wrapIndex);
  return child ? child->Get() : nullptr;
}

void SmartCustomGrid::InitList() {
  PATCHABLE(this);
  mTotalChild.clear();
  mFreeChild.clear();
  // For each child, the row it was last taken from, or -1.
  mCashList.assign(size_t(GetTransform().ChildCount()), -1);
  for (int i = 0; i < GetTransform().ChildCount(); ++i) {
    mTotalChild[i] = RectTransform::Of(&GetTransform().Child(i));
    mFreeChild.push_back(i);
  }
  firstIndex = lastIndex = 0;
  ResetChildPosition();
}

void SmartCustomGrid::ResetChildPosition() {
  PATCHABLE(this);
  GeneratMaskBoard();
  // The first layout pairs child i with row i. Visible rows beyond the number of children are left
  // to the scans.
  for (int i = 0; i < int(mTotalChild.size()); ++i) {
    Ref<RectTransform> child = PoolChild(i);
    if (!child) continue;
    bool shown = i < RowCount() && Row(i).CheckActive(conner_local);
    child->GetSceneObject().SetActive(shown);
    if (!shown) continue;
    child->SetLocalPosition(Row(i).GetMinPos());
    mUsedChild.push_back(i);
    std::erase(mFreeChild, i);
    lastIndex = i;
    // Comes last because its callback may add or drop rows; the idle list and lastIndex must be
    // right by then.
    Bind(i, i);
  }
}

void SmartCustomGrid::Bind(int index, int wrapIndex) {
  Ref<RectTransform> child = PoolChild(wrapIndex);
  // Marked active before the callback, so that a scan started from there finds the row shown and
  // doesn't take a second child for it.
  Row(index).SetActive(true, wrapIndex, &child->GetSceneObject());
  UpdateItemOn(child.Get(), wrapIndex, index);
}

int SmartCustomGrid::GetFreeItemIndex(int index) {
  PATCHABLE(this, index);
  // A row gets back the child it had last, if that one is still idle: when mCashList holds 7 for
  // child 2, row 7 takes child 2 again. std::erase returns the number of entries removed, so the
  // condition both tests for idleness and ends it. If the child serves another row by now, the
  // first idle one is taken instead.
  auto former = std::ranges::find(mCashList, index);
  if (int wrapIndex = int(former - mCashList.begin());
      former != mCashList.end() && std::erase(mFreeChild, wrapIndex)) {
    *former = -1;
    return wrapIndex;
  }
  if (mFreeChild.empty()) {
    LogManager::LogError(" Error !!!!! SmartCustom Have No FreeItem");
    return int(mTotalChild.size()) - 1;
  }
  int wrapIndex = mFreeChild.front();
  mFreeChild.erase(mFreeChild.begin());
  return wrapIndex;
}

void SmartCustomGrid::ShowGridItem(int index) {
  PATCHABLE(this, index);
  Vector3 place = Row(index).GetMinPos();
  int wrapIndex = GetFreeItemIndex(index);
  RectTransform* child = PoolChild(wrapIndex);
  if (!child) return;  // destroyed; the next step takes another
  // Place and scale are set before Bind, so that onInitItem finds the cell where its row is.
  child->SetLocalPosition(place);
  child->SetLocalScale(Vector3(1));
  child->GetSceneObject().SetActive(true);
  Bind(index, wrapIndex);
}

void SmartCustomGrid::HideGridItem(int index) {
  PATCHABLE(this, index);
  // Read before the row is reset, which overwrites its index with -1.
  int wrapIndex = Row(index).GetGridItemIndex();
  Ref<RectTransform> child = PoolChild(wrapIndex);
  Row(index).SetActive(false, -1, nullptr);
  if (!child) return;
  child->GetSceneObject().SetActive(false);
  RecletItem(wrapIndex);
  CashWarpIndex(wrapIndex, index);
  // By now the row is unbound and the child idle, so a scan started from this callback can already
  // use the child for another row.
  UpdateItemOff(child.Get(), wrapIndex, index);
}

void SmartCustomGrid::RecletItem(int wrapIndex) {
  PATCHABLE(this, wrapIndex);
  std::erase(mUsedChild, wrapIndex);
  // An index may stand in mFreeChild only once, or two rows could take the same child.
  AddOnce(mFreeChild, wrapIndex);
}

void SmartCustomGrid::CashWarpIndex(int wrapIndex, int realIndex) {
  PATCHABLE(this, wrapIndex, realIndex);
  mCashList.at(size_t(wrapIndex)) = realIndex;
}

void SmartCustomGrid::UpdateItemOn(Transform* item, int wrapIndex, int realIndex) {
  PATCHABLE(this, item, wrapIndex, realIndex);
  if (item) onInitItem(&item->GetSceneObject(), wrapIndex, realIndex);
}

void SmartCustomGrid::UpdateItemOff(Transform* item, int wrapIndex, int realIndex) {
  PATCHABLE(this, item, wrapIndex, realIndex);
  if (item) onResetItem(&item->GetSceneObject(), wrapIndex, realIndex);
}

// The scroll step. A callback may add or drop rows, so each scan counts them anew.

void SmartCustomGrid::WrapContent() {
  PATCHABLE(this);
  // The flag is set before InitList runs, since a callback in there may add a row and so enter
  // this method again; the children must not be collected twice.
  if (!std::exchange(inited, true)) InitList();
  if (mGrids.empty() || mTotalChild.empty() || !GetSceneObject().IsActive()) return;
  GeneratMaskBoard();
  // std::clamp needs an upper bound that isn't below the lower one, so the test for empty rows has
  // to come first.
  firstIndex = std::clamp(firstIndex, 0, RowCount() - 1);
  lastIndex = std::clamp(lastIndex, 0, RowCount() - 1);
  if (firstIndex > 0 && Row(firstIndex).LiesBeyond(conner_local)) FollowJumpBack();
  // If rows 3 to 6 were shown and the view now covers 2 to 5, ScanUpwards shows 2 and sets
  // firstIndex to 2, ScanBetween hides 6 and sets lastIndex to 5, and ScanDownwards finds nothing
  // more to show. Row 2 takes its child before row 6 gives one back, so the pool needs a child
  // more than the rows in view.
  ScanUpwards();
  ScanBetween();
  ScanDownwards();
}

void SmartCustomGrid::SetShown(int index, bool shown) {
  // Acts on changes only, so a row that stays in view keeps its child and causes no callback.
  if (Row(index).isActive() != shown) shown ? ShowGridItem(index) : HideGridItem(index);
}

// The view has gone back past all the rows that it showed, where no scan from these would find it.
void SmartCustomGrid::FollowJumpBack() {
  for (int i = firstIndex; i < RowCount(); ++i) SetShown(i, false);
  // Rows lie in order, so those that begin before the view's end come first. If these are rows 0
  // to 4, the point is at 5 and both indices become 4, from where ScanUpwards finds the rest. The
  // lower bound 0 covers the case that all rows lie beyond.
  auto beyond =
      std::ranges::partition_point(mGrids, [&](const auto& row) { return !row->LiesBeyond(conner_local); });
  firstIndex = lastIndex = std::max(int(beyond - mGrids.begin()) - 1, 0);
}

void SmartCustomGrid::ScanUpwards() {
  // Stops at the first row out of view, and does nothing if firstIndex itself is out of view.
  for (int i = firstIndex; i >= 0 && i < RowCount() && Row(i).CheckActive(conner_local); --i) {
    firstIndex = i;
    SetShown(i, true);
  }
}

void SmartCustomGrid::ScanBetween() {
  // findHead tells that the row before was hidden, findLast that a visible one has been met. With
  // the range 3 to 6 and a view on 5 to 8, rows 3 and 4 are hidden, 5 follows a hidden row and
  // becomes firstIndex, and ScanDownwards then carries lastIndex on to 8.
  findHead = findLast = false;
  for (int i = firstIndex; i <= lastIndex && i < RowCount(); ++i) {
    bool visible = Row(i).CheckActive(conner_local);
    if (visible && findHead) firstIndex = i;
    if (!visible && findLast) lastIndex = i - 1;
    findHead = !visible;
    findLast |= visible;
    SetShown(i, visible);
  }
}

void SmartCustomGrid::ScanDownwards() {
  // Runs through to the last row instead of stopping at a hidden one. If the range was 3 to 6 and
  // the view is now on 20 to 23, ScanBetween has met no visible row, so row 20 sets firstIndex
  // here and row 23 is the last to set lastIndex.
  for (int i = lastIndex; i < RowCount(); ++i) {
    bool visible = Row(i).CheckActive(conner_local);
    if (visible && !std::exchange(findLast, true)) firstIndex = i;  // the view has jumped ahead
    if (visible) lastIndex = i;
    SetShown(i, visible);
  }
}

}  // namespace game
