#pragma once

namespace game {

class IQtUserData;
class UQtLeaf;
class UQtNode;

using UQtCellChanged = Delegate<void(UQtLeaf* left, UQtLeaf* entered)>;
using UQtCellSwapIn = Delegate<void(UQtLeaf* leaf)>;
using UQtCellSwapOut = Delegate<void(UQtLeaf* leaf)>;

// Divides the ground into leaves, swaps in the objects of those near a focus, and swaps out those that it has
// left far behind. It doesn't own the objects.
class UQuadtree : public Object {
 public:
  explicit UQuadtree(const Rectangle& bound);

  UQtCellChanged FocusCellChanged;  // a leaf is null outside the tree
  UQtCellSwapIn CellSwapIn;
  UQtCellSwapOut CellSwapOut;
  bool EnableDebugLines = false;

  READABLE Rectangle SceneBound() const;
  READABLE Vector3 FocusPoint() const;  // world X, world Z and 0
  void Receive(IQtUserData* qud);
  void Update(const Vector2& focusPoint);  // every frame

 private:
  OPEN_TO_SCRIPTS;

  bool UpdateFocus(const Vector2& focusPoint);  // whether it is in another leaf now
  void PerformSwapInOut(UQtLeaf& activeLeaf);
  void ProcessSwapQueues();
  HIDDEN void SwapOut(const Own<UQtLeaf>& leaf);
  HIDDEN void DrawDebugLines();

  Own<UQtNode> _root;
  Vector3 _focusPoint{0};
  Own<UQtLeaf> _focusLeaf;
  std::vector<Own<UQtLeaf>> _holdingLeaves;  // all their objects are in
  std::vector<Own<UQtLeaf>> _swapInQueue;
  std::vector<Own<UQtLeaf>> _swapOutQueue;
  float _lastSwapTriggeredTime = 0;
  float _lastSwapProcessedTime = 0;
};

}  // namespace game
