#pragma once

#include <deque>
#include <map>
#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"
#include "ui/lists/smart/SmartCustomGridItem.h"

namespace engine {
class ScrollRect;
}  // namespace engine

namespace game {

// On a scroll view's content: a list of rows with sizes of their own. The content's children are its pool,
// and show the rows that are in view. The owner makes the children, fills them and sizes the content.
class SmartCustomGrid : public Component {
 public:
  // `wrapIndex` is the child's, `realIndex` the row's.
  using OnInitializeItem = Delegate<void(SceneObject* item, int wrapIndex, int realIndex)>;
  using OnUpdateIndex = Delegate<void(int realIndex)>;
  using OnUpdateScroll = Delegate<void(float value)>;

  int delat_x = 10, delat_y = 10;  // the gap between rows along the list, and their inset across it
  ArrangeType arrangeType = ArrangeType::Horizontal;
  OnInitializeItem onInitItem;    // a child has been given a row
  OnInitializeItem onResetItem;   // and has left the view with it
  OnUpdateIndex onUpdateIndex;    // for the owner's use
  OnUpdateScroll onUpdateScroll;  // with the vertical scrollbar's value

  void AddSmartCustomGridItem(const Vector3& size, bool forward);  // forward: at the end
  void RemoveSmartCustomGridItemAtFirst();
  void ClearSmartCustomGridItem();
  void WrapContent();  // the scroll step; the first one collects the pool
  void UpdateAllItem();
  void ReCheckRect();  // for when the view has moved or changed its size
  READABLE Vector3 CenterPos() const;

  void InitValue();
  void TestInitValue();
  void TestSmartCustomGridItem();
  int getRealIndex(const Vector2& pos) const;
  void UpdateRectsize(const Vector2& pos);

  void OnCreated() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  void InitList();
  void ResetChildPosition();
  void GeneratMaskBoard();
  void ShowGridItem(int index);
  void HideGridItem(int index);
  int GetFreeItemIndex(int index);
  void RecletItem(int wrapIndex);
  void CashWarpIndex(int wrapIndex, int realIndex);
  void UpdateItemOn(Transform* item, int wrapIndex, int realIndex);
  void UpdateItemOff(Transform* item, int wrapIndex, int realIndex);
  void ScrollonValueChanged(const Vector2& value);

  HIDDEN int RowCount() const { return int(mGrids.size()); }
  HIDDEN SmartCustomGridItem& Row(int index) const { return *mGrids.at(size_t(index)); }
  HIDDEN RectTransform* PoolChild(int wrapIndex) const;
  HIDDEN Vector3 PlaceOfNewRow(const Vector3& size, bool forward) const;
  HIDDEN void Bind(int index, int wrapIndex);
  HIDDEN void SetShown(int index, bool shown);
  HIDDEN void FollowJumpBack();
  HIDDEN void ScanUpwards();
  HIDDEN void ScanBetween();
  HIDDEN void ScanDownwards();

  Vector3 _centerPos{0};
  Ref<Transform> mTrans;
  Ref<RectTransform> mRTrans;
  Ref<ScrollRect> mScroll;
  std::map<int, Ref<RectTransform>> mTotalChild;  // the pool
  std::vector<int> mUsedChild;                    // by the first placement
  std::vector<int> mFreeChild;
  std::vector<int> mCashList;  // the row that each child showed last
  std::deque<Own<SmartCustomGridItem>> mGrids;
  int firstIndex = 0, lastIndex = 0;  // the rows that were in view
  Vector2 SR_size{0};
  ViewCorners conners{}, conner_local{};
  bool inited = false;
  int _index = 0;  // for scripts
  bool findHead = false, findLast = false;
};

}  // namespace game
