/*
 * Keeps the objects around a moving focus swapped in. When the focus leaf has changed, Update has
 * UQtAlgo pick the leaves to bring in and to let go. A coming leaf waits in _swapInQueue until its
 * objects report completion, and is then held; a leaving one stops being held at once and waits in
 * _swapOutQueue. Receive just files an object and starts no swap, so it must come before its leaf
 * is swapped in.
 */
#include "world/streaming/UQuadtree.h"

#include "engine/core/math/Colors.h"
#include "engine/scene/Time.h"
#include "world/streaming/UQtAlgo.h"
#include "world/streaming/UQtNode.h"

namespace game {

static bool Lists(const std::vector<Own<UQtLeaf>>& leaves, const UQtLeaf* leaf) {
  return std::ranges::find(leaves, leaf, &Own<UQtLeaf>::Get) != leaves.end();
}

UQuadtree::UQuadtree(const Rectangle& bound) : _root(Make<UQtNode>(bound)) {
  UQtAlgo::BuildRecursively(*_root);
  PATCHABLE_CONSTRUCTOR(this, bound);
}

Rectangle UQuadtree::SceneBound() const {
  PATCHABLE(this);
  return _root->Bound();
}

Vector3 UQuadtree::FocusPoint() const {
  PATCHABLE(this);
  return _focusPoint;
}

void UQuadtree::Receive(IQtUserData* qud) {
  PATCHABLE(this, qud);
  _root->Receive(qud);
}

void UQuadtree::Update(const Vector2& focusPoint) {
  PATCHABLE(this, focusPoint);
  if (EnableDebugLines) DrawDebugLines();
  auto now = float(Time::Game());
  // The time is noted even if the focus leaf is the same. After a decision at 10 s, 10.5 s is
  // still too early and 10.6 s will do.
  if (now - _lastSwapTriggeredTime > UQtConfig::SwapTriggerInterval) {
    if (UpdateFocus(focusPoint) && _focusLeaf) PerformSwapInOut(*_focusLeaf);
    _lastSwapTriggeredTime = now;
  }
  if (now - _lastSwapProcessedTime > UQtConfig::SwapProcessInterval) {
    ProcessSwapQueues();
    _lastSwapProcessedTime = now;
  }
}

bool UQuadtree::UpdateFocus(const Vector2& focusPoint) {
  PATCHABLE(this, focusPoint);
  _focusPoint = {focusPoint, 0};
  // Null outside the tree. Leaving the tree is announced as a change, but Update then swaps
  // nothing.
  Own<UQtLeaf> leaf = ShareOwnership(UQtAlgo::FindLeafRecursively(*_root, focusPoint));
  if (leaf == _focusLeaf) return false;
  FocusCellChanged(_focusLeaf.Get(), leaf.Get());
  _focusLeaf = leaf;
  return true;
}

void UQuadtree::PerformSwapInOut(UQtLeaf& activeLeaf) {
  PATCHABLE(this, activeLeaf);
  std::vector<Own<UQtLeaf>> coming, going;
  UQtAlgo::GenerateSwappingLeaves(*_root, activeLeaf, _holdingLeaves, coming, going);
  // UQtAlgo is told of the held leaves, not of those still queued, which would otherwise be
  // swapped in and queued again.
  std::erase_if(coming, [&](const auto& leaf) { return Lists(_swapInQueue, leaf.Get()); });
  // Leaving goes first, so that an object shared with a coming leaf gets its SwapIn last and
  // stays.
  for (const Own<UQtLeaf>& leaf : going) SwapOut(leaf);
  for (const Own<UQtLeaf>& leaf : coming) {
    leaf->SwapIn();
    _swapInQueue.push_back(leaf);
    CellSwapIn(leaf.Get());
  }
}

void UQuadtree::SwapOut(const Own<UQtLeaf>& leaf) {
  leaf->SwapOut();
  // Must precede the search below, or this leaf would count as a holder of its own affected
  // objects and they would never be swapped out.
  std::erase(_holdingLeaves, leaf);
  for (const auto& object : std::vector(leaf->AffectedObjects())) {
    auto holdsIt = [&](const Own<UQtLeaf>& held) { return held->Contains(object.Get()); };
    if (object && std::ranges::none_of(std::vector(_holdingLeaves), holdsIt)) object->SwapOut();
  }
  _swapOutQueue.push_back(leaf);
  CellSwapOut(leaf.Get());
}

void UQuadtree::ProcessSwapQueues() {
  PATCHABLE(this);
  for (const Own<UQtLeaf>& leaf : std::vector(_swapInQueue))
    if (leaf->IsSwapInCompleted()) _holdingLeaves.push_back(leaf);
  std::erase_if(_swapInQueue, [&](const auto& leaf) { return Lists(_holdingLeaves, leaf.Get()); });
  for (const Own<UQtLeaf>& leaf : std::vector(_swapOutQueue))
    if (leaf->IsSwapOutCompleted()) std::erase(_swapOutQueue, leaf);
}

void UQuadtree::DrawDebugLines() {
  constexpr Color kBlue{0, 0, 1, 1}, kGreen{0, 1, 0, 1}, kRed{1, 0, 0, 1}, kGrey{0.5f, 0.5f, 0.5f, 1};
  constexpr float kAboveGround = 0.1f, kInset = 1;
  UQtAlgo::TraverseAllLeaves(*_root, [&](UQtLeaf* leaf) {
    Color color = leaf == _focusLeaf.Get()      ? kBlue
                  : Lists(_swapInQueue, leaf)   ? kGreen
                  : Lists(_swapOutQueue, leaf)  ? kRed
                  : Lists(_holdingLeaves, leaf) ? kWhite
                                                : kGrey;
    UCore::DrawRect(leaf->Bound(), kAboveGround, color, kInset);
  });
}

}  // namespace game
