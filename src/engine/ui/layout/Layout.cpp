/*
 * Finds which part of a UI tree needs a new layout, and carries it out. MarkDirty climbs to the
 * topmost rectangle of an unbroken chain with running controllers and queues it. RebuildNow then
 * handles x completely before y, so heights can depend on widths already applied. Within an axis,
 * sizes are calculated from the leaves up and applied from the root down, and SizeOf tells
 * controllers what a rectangle wants.
 */
#include "engine/ui/layout/Layout.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasUpdates.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/layout/LayoutElement.h"
#include "engine/ui/layout/LayoutGroup.h"

namespace engine {

namespace {

RectTransform* ControlledParent(const RectTransform& rectangle) {
  RectTransform* parent = RectTransform::Of(rectangle.Parent());
  return parent && parent->roles.layouts ? parent : nullptr;
}

// The type is found by dynamic_cast because T may be an interface such as LayoutSource, which
// isn't itself a Component. The component at index 0 is not visited.
template <class T, class Visit>
void ForRunning(const RectTransform& rectangle, Visit visit) {
  const std::vector<Own<Component>>& components = rectangle.GetSceneObject().Components();
  for (size_t i = 1; i < components.size(); ++i)
    if (T* found = components[i]->IsRunning() ? dynamic_cast<T*>(components[i].Get()) : nullptr)
      visit(*found);
}

template <class Visit>
void ForControlledChildren(const RectTransform& rectangle, Visit visit) {
  for (int i = 0; i < rectangle.ChildCount(); ++i)
    if (RectTransform* child = RectTransform::Of(&rectangle.Child(i)); child && child->roles.layouts)
      visit(*child);
}

void CalculateTree(RectTransform& rectangle, int axis) {
  // Children come first, since a group's wish is made from the wishes of the groups below it.
  ForControlledChildren(rectangle, [&](RectTransform& child) { CalculateTree(child, axis); });
  ForRunning<LayoutController>(rectangle,
                               [&](LayoutController& controller) { controller.CalculateLayout(axis); });
}

// A rectangle gets its own size before its group shares that out.
void ApplyTree(RectTransform& rectangle, int axis) {
  ForRunning<LayoutController>(rectangle, [&](LayoutController& controller) {
    if (!dynamic_cast<LayoutGroup*>(&controller)) controller.ApplyLayout(axis);
  });
  ForRunning<LayoutGroup>(rectangle, [&](LayoutGroup& group) { group.ApplyLayout(axis); });
  // Children come last, because their groups share out the size that this rectangle's group has
  // just given them.
  ForControlledChildren(rectangle, [&](RectTransform& child) { ApplyTree(child, axis); });
}

}  // namespace

void Layout::MarkDirty(RectTransform& rectangle) {
  RectTransform* root = &rectangle;
  while (RectTransform* parent = ControlledParent(*root)) root = parent;
  // Nothing is queued when neither the rectangle nor its parent has a running controller.
  if (root->roles.layouts) CanvasUpdates::Add(*root);
}

void Layout::RebuildNow(RectTransform& rectangle) {
  // A group that leaves its children their sizes sees those that their own fitters give them a pass later.
  constexpr int kMostPasses = 8;
  for (int pass = 0; pass < kMostPasses; ++pass) {
    // Cleared before the pass, so that finding it set afterwards means that something asked for
    // layout during the pass.
    rectangle.roles.waitsForLayout = false;
    for (int axis : {0, 1}) {
      CalculateTree(rectangle, axis);
      ApplyTree(rectangle, axis);
    }
    if (!rectangle.roles.waitsForLayout) return;
  }
  rectangle.roles.waitsForLayout = false;  // sizes that drive each other for ever stay as they are now
}

LayoutSize Layout::SizeOf(RectTransform& rectangle, int axis) {
  // Starting from 0 turns negative wishes, which mean none, into 0.
  LayoutSize size{0, 0, 0};
  if (axis != 0 && axis != 1) throw Error("there is no axis {}", axis);
  ForRunning<LayoutSource>(rectangle, [&](LayoutSource& source) {
    LayoutSize wish = source.Measure(axis);
    size = {std::max(size.min, wish.min), std::max(size.preferred, wish.preferred),
            std::max(size.flexible, wish.flexible)};
  });
  // Runs after the sources so that it can also lower their result. Sources wishing for a preferred
  // 50 and 40 give 50; an element's 30 makes it 30.
  ForRunning<LayoutElement>(rectangle, [&](const LayoutElement& element) {
    if (element.MinSize()[axis] >= 0) size.min = element.MinSize()[axis];
    if (element.PreferredSize()[axis] >= 0) size.preferred = element.PreferredSize()[axis];
    if (element.FlexibleSize()[axis] >= 0) size.flexible = element.FlexibleSize()[axis];
  });
  // The least size wins over a smaller preferred one: min 20 with preferred 5 gives 20 for both.
  size.preferred = std::max(size.preferred, size.min);
  return size;
}

}  // namespace engine
