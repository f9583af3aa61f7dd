#pragma once

#include <string>
#include <vector>
#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"

namespace engine {
class RectTransform;
class ScrollRect;
}  // namespace engine

namespace game {

enum class TouchDirection : int32_t { None, Down, Up };  // where the content moves

// On the content of a vertical scroll view: its few children, equally high, stand for all rows. One that
// leaves the view goes to the other end.
class ListLooper : public Component {
 public:
  using EnterItem = Delegate<void(const std::string& name, int index)>;

  EnterItem OnEnterItem;  // the child of that name now stands for that item
  int Index = 0;          // the running count of items

  READABLE int MaxLengh() const;  // the items that the content has room for
  void SetMaxLengh(int value);
  READABLE int SetLenth() const;  // the items that have been added
  void SetSetLenth(int value);
  READABLE int ShowCount() const;  // the rows that the view shows
  void SetShowCount(int value);

  void Add();
  void ScrollToEnd();
  void ResizeContent();
  void ResetPosition();
  bool InViewport(const RectTransform& child) const;
  void CheckInViewportChildren();

  void OnCreated() override;
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  void UpdateLastChild(TouchDirection direction);
  bool InValidPosition(const RectTransform& child, TouchDirection direction) const;  // it has left the view
  void MoveTo(RectTransform& child, TouchDirection direction);

  Ref<ScrollRect> mSRect;
  std::vector<Ref<RectTransform>> mChildren;
  TouchDirection mDirection = TouchDirection::None;
  float mPrePos = 0;
  Ref<RectTransform> mSelfRect;
  Ref<RectTransform> mLastChild;  // the row that the next one is put beside
  int maxLengh = 0;
  float cellHeight = 0;
  int setLenth = 0;
  int showCount = 0;
};

}  // namespace game
