#pragma once

#include <optional>
#include "ui/lists/cells/ISelectItem.h"
#include "ui/lists/smart/ArrangeType.h"
#include "ui/lists/smart/ViewCorners.h"

namespace engine {
class ScrollRect;
}  // namespace engine

namespace game {

// What SmartGrid and SmartGridEx share. On a scroll view's content, whose few children stand for any number
// of records: a cell that leaves the view jumps to the pool's other end and is told its new record. A cell's
// position is its middle.
class FixedCellGrid : public ISelectItem {
 public:
  // `wrapIndex` is the child's, `realIndex` the record's.
  using OnInitializeItem = Delegate<void(SceneObject* item, int wrapIndex, int realIndex)>;

  int cell_x = 100, cell_y = 100;
  int minIndex = 0, maxIndex = 0;  // the records from the one up to the other; all when they are equal
  ArrangeType arrangeType = ArrangeType::Horizontal;
  int ConstraintCount = 0;  // cells in a line
  OnInitializeItem onInitializeItem;

  virtual void RePosition();  // collects the cells anew and lays them out
  void InitList();
  virtual void InitValue();
  virtual void ResetChildPosition() = 0;
  virtual void WrapContent() = 0;  // the scroll step
  void ResetPosition();            // scrolls to where the content was at the last layout
  int getRealIndex(const Vector2& pos) const;
  void UpdateItem(Transform* item, int index, int realIndex);
  HIDDEN void DestroyCell(SceneObject& cell);  // a layout in the same frame leaves it out

  void OnFrame() override;  // lays the cells out once, and disables the component
  void OnDestroyed() override;

 protected:
  OPEN_TO_SCRIPTS;

  struct HIDDEN Jump {
    Vector3 place;
    int realIndex;
    bool forward;
  };

  HIDDEN void JoinScrollView();
  HIDDEN int PerLine() const { return std::max(ConstraintCount, 1); }
  HIDDEN int LinesFor(int count) const;
  HIDDEN bool HasRecord(int index) const {
    return minIndex == maxIndex || (minIndex <= index && index < maxIndex);
  }
  HIDDEN void MeasurePool();
  HIDDEN Vector3 PlaceInPool(int index) const;
  HIDDEN ViewCorners MeasureView();  // in the content's space
  HIDDEN std::optional<Jump> JumpOf(const Transform& cell, const ViewCorners& view) const;
  HIDDEN void SetContentLength(float alongTheScroll);

  // Calls visit(cell, index) for the cells that are left; a visit may lay the grid out anew.
  template <class Visit>
  HIDDEN void EachCell(Visit visit) {
    for (size_t i = 0; i < mChild.size(); ++i)
      if (Transform* cell = mChild[i].Get()) visit(*cell, int(i));
  }

  Ref<Transform> mTrans;
  Ref<RectTransform> mRTrans;
  Ref<ScrollRect> mScroll;
  bool mHorizontal = false;  // the view scrolls sideways
  std::vector<Ref<Transform>> mChild;
  HIDDEN std::vector<Ref<Transform>> mLeaving;
  float extents = 0;  // half the pool's length
  Vector2 SR_size{0};
  ViewCorners conners{};
  Vector2 startPos{0};

 private:
  HIDDEN void OnScrolled(Vector2);
};

}  // namespace game
