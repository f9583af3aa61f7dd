#pragma once

#include <array>
#include <vector>

#include "engine/text/Alignment.h"
#include "engine/ui/layout/Layout.h"
#include "engine/ui/layout/LayoutController.h"

namespace engine {

// Places its active children, from its upper left corner.
class LayoutGroup : public LayoutController, public LayoutSource {
 public:
  READABLE Vector4 Padding() const { return mPadding; }  // left, bottom, right, top
  void SetPadding(const Vector4& padding) { Change(mPadding, padding); }
  READABLE Alignment ChildAlignment() const { return mAlignment; }
  void SetChildAlignment(Alignment alignment) { Change(mAlignment, alignment); }

  HIDDEN void CalculateLayout(int axis) override;  // for axis 0, it gathers the children
  HIDDEN LayoutSize Measure(int axis) override { return mWanted[axis]; }
  HIDDEN void OnCopied(const Component& original) override;

 protected:
  // Whether an active child that doesn't ask to be ignored is laid out.
  virtual bool TakesPart(const RectTransform&) const { return true; }
  float PaddingAlong(int axis) const { return mPadding[axis] + mPadding[axis + 2]; }
  // From the left or upper edge to where content of that size begins.
  float StartOf(int axis, float size) const;
  static void PlaceChild(RectTransform& child, int axis, float start, float size);

  std::vector<Ref<RectTransform>> mLaidOut;
  std::array<LayoutSize, 2> mWanted;

 private:
  Vector4 mPadding{0};
  Alignment mAlignment = Alignment::UpperLeft;
};

// Places them in one row or column.
class LineLayoutGroup : public LayoutGroup {
 public:
  READABLE float Spacing() const { return mLine.spacing; }
  void SetSpacing(float spacing) { Change(mLine.spacing, spacing); }
  // Whether the children get the size that they want; otherwise they keep theirs.
  READABLE bool ControlsWidth() const { return mLine.controls[0]; }
  void SetControlsWidth(bool controls) { Change(mLine.controls[0], controls); }
  READABLE bool ControlsHeight() const { return mLine.controls[1]; }
  void SetControlsHeight(bool controls) { Change(mLine.controls[1], controls); }
  // Whether all children share the spare room, or only the flexible ones.
  READABLE bool ExpandsWidth() const { return mLine.expands[0]; }
  void SetExpandsWidth(bool expands) { Change(mLine.expands[0], expands); }
  READABLE bool ExpandsHeight() const { return mLine.expands[1]; }
  void SetExpandsHeight(bool expands) { Change(mLine.expands[1], expands); }

  HIDDEN void CalculateLayout(int axis) override;
  HIDDEN void ApplyLayout(int axis) override;
  HIDDEN void OnCopied(const Component& original) override;

 protected:
  explicit LineLayoutGroup(int axis) : mAxis(axis) {}

 private:
  struct Settings {
    float spacing = 0;
    std::array<bool, 2> controls{}, expands{};
  };

  LayoutSize WishOf(RectTransform& child, int axis) const;
  void PlaceInRoom(RectTransform& child, int axis, float start, float room) const;
  void ApplyAlong(int axis);
  void ApplyAcross(int axis);

  int mAxis;
  Settings mLine;
};

class HorizontalLayoutGroup : public LineLayoutGroup {
 public:
  HorizontalLayoutGroup() : LineLayoutGroup(0) {}
};

class VerticalLayoutGroup : public LineLayoutGroup {
 public:
  VerticalLayoutGroup() : LineLayoutGroup(1) {}
};

// Places them in cells of one size, row by row.
class GridLayoutGroup : public LayoutGroup {
 public:
  READABLE Vector2 CellSize() const { return mGrid.cell; }
  void SetCellSize(const Vector2& size) { Change(mGrid.cell, size); }
  READABLE Vector2 Spacing() const { return mGrid.spacing; }
  void SetSpacing(const Vector2& spacing) { Change(mGrid.spacing, spacing); }
  READABLE int Columns() const { return mGrid.columns; }  // 0: as many as fit
  void SetColumns(int columns) { Change(mGrid.columns, columns); }

  HIDDEN void CalculateLayout(int axis) override;
  HIDDEN void ApplyLayout(int axis) override;
  HIDDEN void OnCopied(const Component& original) override;

 private:
  struct Settings {
    Vector2 cell{100}, spacing{0};
    int columns = 0;
  };

  glm::ivec2 CellCounts() const;
  float Extent(int axis, int cells) const;

  Settings mGrid;
};

}  // namespace engine
