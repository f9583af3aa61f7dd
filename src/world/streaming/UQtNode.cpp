/*
 * Files objects in the leaves of a quadtree and passes swap calls on to them. A node hands an
 * object to its quarters, and each leaf that it overlaps puts it in one of two lists, by whether
 * the leaf contains it. Swapping in reaches both lists but swapping out just the owned one, since
 * another leaf may still need an affected object; UQuadtree decides about those.
 */
#include "world/streaming/UQtNode.h"

#include "world/streaming/UQtAlgo.h"

namespace game {

using FiledObjects = std::vector<InterfaceRef<IQtUserData>>;

// These take a copy, since what the objects do may file others.
static void TellEach(FiledObjects objects, void (IQtUserData::*tell)()) {
  for (const auto& object : objects)
    if (object) (object.Get()->*tell)();
}

// An empty list and null references count as a yes, so a leaf without objects is complete at once.
static bool AllSay(FiledObjects objects, bool (IQtUserData::*ask)()) {
  return std::ranges::all_of(objects, [&](const auto& object) { return !object || (object.Get()->*ask)(); });
}

UQtNode::UQtNode(const Rectangle& bound) : _bound(bound) {
  PATCHABLE_CONSTRUCTOR(this, bound);
}

Rectangle UQtNode::Bound() const {
  PATCHABLE(this);
  return _bound;
}

const Nullable<std::vector<Own<UQtNode>>>& UQtNode::SubNodes() const {
  PATCHABLE(this);
  return _subNodes;
}

void UQtNode::SetSubNodes(const std::vector<Own<UQtNode>>& subNodes) {
  PATCHABLE(this, subNodes);
  _subNodes = subNodes;
}

void UQtNode::Receive(IQtUserData* userData) {
  PATCHABLE(this, userData);
  if (!UQtAlgo::Intersects(_bound, userData)) return;
  // An object that lies across a border passes the test in several quarters, so more than one leaf
  // may list it.
  for (const Own<UQtNode>& quarter : std::vector(_subNodes)) quarter->Receive(userData);
}

UQtLeaf::UQtLeaf(const Rectangle& bound) : UQtNode(bound) {
  PATCHABLE_CONSTRUCTOR(this, bound);
}

const FiledObjects& UQtLeaf::AffectedObjects() const {
  PATCHABLE(this);
  return _affectedObjects;
}

// Ignores the quarters, so that a leaf stays a leaf.
void UQtLeaf::SetSubNodes(const std::vector<Own<UQtNode>>& subNodes) {
  PATCHABLE(this, subNodes);
}

// Duplicates aren't looked for: an object received twice is listed twice and gets each swap call
// twice.
void UQtLeaf::Receive(IQtUserData* userData) {
  PATCHABLE(this, userData);
  if (!UQtAlgo::Intersects(_bound, userData)) return;
  (UQtAlgo::Contain(_bound, userData) ? _ownedObjects : _affectedObjects).push_back(userData);
  mKept.push_back(ShareOwnership(dynamic_cast<Object*>(userData)));
}

bool UQtLeaf::Contains(IQtUserData* userData) const {
  PATCHABLE(this, userData);
  auto isIt = [&](const auto& object) { return object && object.Get() == userData; };
  return std::ranges::any_of(_ownedObjects, isIt) || std::ranges::any_of(_affectedObjects, isIt);
}

void UQtLeaf::SwapIn() {
  PATCHABLE(this);
  TellEach(_ownedObjects, &IQtUserData::SwapIn);
  TellEach(_affectedObjects, &IQtUserData::SwapIn);
}

void UQtLeaf::SwapOut() {
  PATCHABLE(this);
  TellEach(_ownedObjects, &IQtUserData::SwapOut);
}

bool UQtLeaf::IsSwapInCompleted() const {
  PATCHABLE(this);
  return AllSay(_ownedObjects, &IQtUserData::IsSwapInCompleted) &&
         AllSay(_affectedObjects, &IQtUserData::IsSwapInCompleted);
}

bool UQtLeaf::IsSwapOutCompleted() const {
  PATCHABLE(this);
  return AllSay(_ownedObjects, &IQtUserData::IsSwapOutCompleted);
}

}  // namespace game
