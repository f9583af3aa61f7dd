/*
 * Places children in rows, columns or grids. For x, the base class first gathers the children that
 * take part; the same list then serves both calculations and both placements. Each calculation
 * leaves the group's wish in mWanted, which a group further up reads through Measure. Applying
 * then divides the real size of the rectangle and hands each child to PlaceChild, measuring from
 * the left or upper edge.
 */
#include "engine/ui/layout/LayoutGroup.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/layout/LayoutElement.h"

namespace engine {

void LayoutGroup::CalculateLayout(int axis) {
  // The children gathered for x are kept for y, so x must be calculated first.
  if (axis != 0) return;
  mLaidOut.clear();
  for (int i = 0; i < GetTransform().ChildCount(); ++i) {
    RectTransform* child = RectTransform::Of(&GetTransform().Child(i));
    if (!child || !child->GetSceneObject().IsActive()) continue;
    auto* element = child->GetSceneObject().Get<LayoutElement>();
    bool ignored = element && element->IsRunning() && element->IgnoreLayout();
    if (!ignored && TakesPart(*child)) mLaidOut.push_back(child);
  }
}

void LayoutGroup::OnCopied(const Component& original) {
  mPadding = static_cast<const LayoutGroup&>(original).mPadding;
  mAlignment = static_cast<const LayoutGroup&>(original).mAlignment;
}

float LayoutGroup::StartOf(int axis, float size) const {
  // With width 200, padding 10 on both sides and content of 100, 80 is spare; a share of 0.5
  // before the content makes it start at 50. Content that is too large gives a negative spare and
  // can start before the padding.
  float spare = GetRectTransform().Size()[axis] - PaddingAlong(axis) - size;
  return (axis == 0 ? mPadding.x : mPadding.w) + spare * RoomBefore(mAlignment)[axis];
}

void LayoutGroup::PlaceChild(RectTransform& child, int axis, float start, float size) {
  // Both anchors in the parent's upper left corner make the size delta the child's full size. They
  // are set before the delta and position are read.
  child.SetAnchors({0, 1}, {0, 1});
  Vector2 sizeDelta = child.SizeDelta(), position = child.AnchoredPosition();
  sizeDelta[axis] = size;
  // The position is that of the pivot, and y points up, so going down is negative: start 10, size
  // 40 and pivot y 0.25 give -10 - 30 = -40.
  position[axis] = axis == 0 ? start + size * child.Pivot().x : -start - size * (1 - child.Pivot().y);
  child.SetSizeDelta(sizeDelta);
  child.SetAnchoredPosition(position);
}

LayoutSize LineLayoutGroup::WishOf(RectTransform& child, int axis) const {
  float own = child.SizeDelta()[axis];
  // A child whose size isn't controlled wants just what it has, as both least and preferred size.
  LayoutSize wish = mLine.controls[axis] ? Layout::SizeOf(child, axis) : LayoutSize{own, own, 0};
  if (mLine.expands[axis]) wish.flexible = std::max(wish.flexible, 1.0f);
  return wish;
}

void LineLayoutGroup::CalculateLayout(int axis) {
  LayoutGroup::CalculateLayout(axis);
  // Sizes add up along the line, but across it the largest child decides.
  auto join = [&](float a, float b) { return axis == mAxis ? a + b : std::max(a, b); };
  LayoutSize all{0, 0, 0};
  for (const Ref<RectTransform>& child : mLaidOut) {
    LayoutSize wish = WishOf(*child, axis);
    all = {join(all.min, wish.min), join(all.preferred, wish.preferred), join(all.flexible, wish.flexible)};
  }
  float around = PaddingAlong(axis);
  // Gaps lie only between children. Three that prefer 50, with spacing 5 and padding of 20 in all,
  // want 150 + 10 + 20 = 180.
  if (axis == mAxis && !mLaidOut.empty()) around += mLine.spacing * float(mLaidOut.size() - 1);
  mWanted[axis] = {all.min + around, all.preferred + around, all.flexible};
}

void LineLayoutGroup::ApplyLayout(int axis) {
  axis == mAxis ? ApplyAlong(axis) : ApplyAcross(axis);
}

void LineLayoutGroup::PlaceInRoom(RectTransform& child, int axis, float start, float room) const {
  float size = mLine.controls[axis] ? room : child.SizeDelta()[axis];
  // An uncontrolled child keeps its size and is aligned within its room: 40 in a room of 100 moves
  // by 30 at a share of 0.5.
  PlaceChild(child, axis, start + (room - size) * RoomBefore(ChildAlignment())[axis], size);
}

// Children grow from their least to their preferred sizes together; what is left goes to the flexible ones.
void LineLayoutGroup::ApplyAlong(int axis) {
  const LayoutSize& all = mWanted[axis];
  float size = GetRectTransform().Size()[axis], spare = std::max(size - all.preferred, 0.0f);
  // How far all children grow from least to preferred. If the group wants 100 to 200 and has 150,
  // this is 0.5, and a child wanting 40 to 80 gets 60. Padding and spacing are in both totals and
  // cancel out.
  float grown =
      all.preferred > all.min ? std::clamp((size - all.min) / (all.preferred - all.min), 0.0f, 1.0f) : 0;
  float sparePerWeight = all.flexible > 0 ? spare / all.flexible : 0;
  // Alignment matters only if room is left that no child takes. Otherwise the content counts as
  // filling the group, and it starts right at the padding, even when it overflows.
  float start = StartOf(axis, (spare > 0 && all.flexible == 0 ? all.preferred : size) - PaddingAlong(axis));
  for (const Ref<RectTransform>& child : mLaidOut) {
    LayoutSize wish = WishOf(*child, axis);
    float room = glm::mix(wish.min, wish.preferred, grown) + wish.flexible * sparePerWeight;
    PlaceInRoom(*child, axis, start, room);
    start += room + mLine.spacing;
  }
}

void LineLayoutGroup::ApplyAcross(int axis) {
  float inner = GetRectTransform().Size()[axis] - PaddingAlong(axis);
  for (const Ref<RectTransform>& child : mLaidOut) {
    LayoutSize wish = WishOf(*child, axis);
    // A flexible child fills the inner size; others get their preferred size up to that, but not
    // less than their least size. With 100 inside, a preferred 150 becomes 100, while a least size
    // of 120 stays 120.
    float room = std::max(wish.min, wish.flexible > 0 ? inner : std::min(inner, wish.preferred));
    PlaceInRoom(*child, axis, StartOf(axis, room), room);
  }
}

void LineLayoutGroup::OnCopied(const Component& original) {
  LayoutGroup::OnCopied(original);
  mLine = static_cast<const LineLayoutGroup&>(original).mLine;
}

glm::ivec2 GridLayoutGroup::CellCounts() const {
  int cells = int(mLaidOut.size()), columns = mGrid.columns;
  if (columns <= 0) {
    constexpr float kTolerance = 0.001f;
    // The last column needs no gap after it, so one gap is added to the room: 320 with cells of
    // 100 and gaps of 10 gives 330 / 110, thus 3. The tolerance keeps rounding from losing a
    // column that fits exactly.
    float room = GetRectTransform().Size().x - PaddingAlong(0) + mGrid.spacing.x + kTolerance;
    float fitting = room / (mGrid.cell.x + mGrid.spacing.x);
    // Compared as floats first, so a huge or infinite quotient is never converted to int. At least
    // one column remains, since the code divides by the count.
    columns = fitting < float(cells) ? int(std::max(fitting, 1.0f)) : std::max(cells, 1);
  }
  // Rounds up: 7 cells in 3 columns need 6 / 3 + 1 = 3 rows.
  return {columns, cells == 0 ? 0 : (cells - 1) / columns + 1};
}

float GridLayoutGroup::Extent(int axis, int cells) const {
  return float(cells) * mGrid.cell[axis] + float(std::max(cells - 1, 0)) * mGrid.spacing[axis];
}

void GridLayoutGroup::CalculateLayout(int axis) {
  LayoutGroup::CalculateLayout(axis);
  float size = Extent(axis, CellCounts()[axis]) + PaddingAlong(axis);
  mWanted[axis] = {size, size, 0};
}

void GridLayoutGroup::ApplyLayout(int axis) {
  glm::ivec2 counts = CellCounts();
  // With 5 fixed columns but 2 children, only 2 cells are aligned, not the empty rest.
  float start = StartOf(axis, Extent(axis, std::min(counts[axis], int(mLaidOut.size()))));
  for (int i = 0; i < int(mLaidOut.size()); ++i) {
    auto place = float(axis == 0 ? i % counts.x : i / counts.x);
    PlaceChild(*mLaidOut[i], axis, start + place * (mGrid.cell + mGrid.spacing)[axis], mGrid.cell[axis]);
  }
}

void GridLayoutGroup::OnCopied(const Component& original) {
  LayoutGroup::OnCopied(original);
  mGrid = static_cast<const GridLayoutGroup&>(original).mGrid;
}

}  // namespace engine
