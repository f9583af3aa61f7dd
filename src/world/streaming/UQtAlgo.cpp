/*
 * Builds the quadtree and answers questions about places on the ground, where y in a Vector2 or
 * Rectangle is the world's z. BuildRecursively halves nodes until the quarters fall below the cell
 * size. Searches by place go down from a node and skip subtrees that lie elsewhere.
 * GenerateSwappingLeaves uses them to compare the leaves around the active one with those held,
 * and says which come and which go.
 */
#include "world/streaming/UQtAlgo.h"

#include "engine/core/Error.h"
#include "engine/core/Lists.h"
#include "engine/debug/DebugLines.h"
#include "engine/ui/RectTransform.h"

namespace game {

static Vector2 OnGround(const Vector3& vector) {
  return {vector.x, vector.z};
}

void UCore::Assert(bool expr) {
  PATCHABLE(expr);
}

void UCore::DrawRect(const Rectangle& r, float y, const Color& c, float padding) {
  PATCHABLE(r, y, c, padding);
  Vector3 least(r.x + padding, y, r.y + padding), most(r.x + r.width - padding, y, r.y + r.height - padding);
  // Each of these opposite corners draws the two sides that meet there, which makes four.
  for (const Vector3& corner : {least, most}) {
    DebugLines::Draw(corner, {least.x, y, most.z}, c);
    DebugLines::Draw(corner, {most.x, y, least.z}, c);
  }
}

bool UQtAlgo::Intersects(const Rectangle& nodeBound, IQtUserData* userData) {
  PATCHABLE(nodeBound, userData);
  if (!userData) return false;
  Vector2 center = OnGround(userData->GetCenter()), half = OnGround(userData->GetExtends());
  Vector2 least = center - half, most = center + half;
  // Touching isn't enough: for a node from 0 to 10, a piece at 12 with half size 2 starts at 10
  // and stays out.
  return least.x < nodeBound.x + nodeBound.width && nodeBound.x < most.x &&
         least.y < nodeBound.y + nodeBound.height && nodeBound.y < most.y;
}

bool UQtAlgo::Intersects(const Rectangle& nodeBound, const Vector2& targetCenter, float targetRadius) {
  PATCHABLE(nodeBound, targetCenter, targetRadius);
  // The radius spans a square, not a circle, and here touching counts: a node from 0 to 10 is met
  // from 13 with radius 3.
  Vector2 least = targetCenter - targetRadius, most = targetCenter + targetRadius;
  return nodeBound.x <= most.x && nodeBound.x + nodeBound.width >= least.x && nodeBound.y <= most.y &&
         nodeBound.y + nodeBound.height >= least.y;
}

bool UQtAlgo::Contain(const Rectangle& nodeBound, IQtUserData* userData) {
  PATCHABLE(nodeBound, userData);
  if (!userData) return false;
  Vector3 half = userData->GetExtends();
  // The centre has to be inside, but the piece may stick out: in a node from 0 to 10, one at 9
  // with half size 4 passes, though it reaches 13.
  return Contains(nodeBound, OnGround(userData->GetCenter())) && nodeBound.width > half.x &&
         nodeBound.height > half.z;
}

void UQtAlgo::BuildRecursively(UQtNode& node) {
  PATCHABLE(node);
  constexpr float kMostCellsAcross = 512;  // of a quarter; a larger tree takes gigabytes
  Rectangle whole = node.Bound();
  float width = whole.width / 2, height = whole.height / 2, threshold = UQtConfig::CellSizeThreshold;
  // With a threshold of 10, a node of 40 gets quarters of 20, those get quarters of 10, and these
  // get leaves of 5. One side that is too short is enough to stop.
  bool inner = width >= threshold && height >= threshold;
  // A threshold of 0 ends here too; otherwise the halving would go on without end.
  if (inner && std::min(width, height) >= kMostCellsAcross * threshold)
    throw Error("a quadtree of {} by {} is too large for cells of {}", whole.width, whole.height, threshold);

  std::vector<Own<UQtNode>> quarters;
  for (int i = 0; i < UQtNode::SubCount; ++i) {
    // The quarters run in x first: 0 and 1 have the lower y, 2 and 3 the upper.
    Rectangle quarter{whole.x + (i % 2 ? width : 0), whole.y + (i / 2 ? height : 0), width, height};
    quarters.push_back(inner ? Make<UQtNode>(quarter) : Own<UQtNode>(Make<UQtLeaf>(quarter)));
  }
  node.SetSubNodes(quarters);
  if (!inner) return;
  for (const Own<UQtNode>& quarter : quarters) BuildRecursively(*quarter);
}

void UQtAlgo::TraverseAllLeaves(UQtNode& node, const UQtForeachLeaf& func) {
  PATCHABLE(node, func);
  if (auto* leaf = dynamic_cast<UQtLeaf*>(&node)) return func(leaf);
  for (const Own<UQtNode>& quarter : std::vector(node.SubNodes())) TraverseAllLeaves(*quarter, func);
}

UQtLeaf* UQtAlgo::FindLeafRecursively(UQtNode& node, const Vector2& point) {
  PATCHABLE(node, point);
  if (!Contains(node.Bound(), point)) return nullptr;
  if (auto* leaf = dynamic_cast<UQtLeaf*>(&node)) return leaf;
  for (const Own<UQtNode>& quarter : std::vector(node.SubNodes()))
    if (UQtLeaf* leaf = FindLeafRecursively(*quarter, point)) return leaf;
  return nullptr;
}

void UQtAlgo::GenerateLeavesByDist(UQtNode& node, UQtLeaf& active, float dist,
                                   std::vector<Own<UQtLeaf>>& leaves) {
  PATCHABLE(node, active, dist, leaves);
  Rectangle around = active.Bound();
  // Quarters lie inside their node, so a node out of reach rules out its whole subtree. Reach is
  // measured from the centre of the active leaf.
  if (!Intersects(node.Bound(), {around.x + around.width / 2, around.y + around.height / 2}, dist)) return;
  if (auto* leaf = dynamic_cast<UQtLeaf*>(&node)) leaves.push_back(ShareOwnership(leaf));
  for (const Own<UQtNode>& quarter : std::vector(node.SubNodes()))
    GenerateLeavesByDist(*quarter, active, dist, leaves);
}

void UQtAlgo::GenerateSwappingLeaves(UQtNode& node, UQtLeaf& active,
                                     const std::vector<Own<UQtLeaf>>& holdingLeaves,
                                     std::vector<Own<UQtLeaf>>& inLeaves,
                                     std::vector<Own<UQtLeaf>>& outLeaves) {
  PATCHABLE(node, active, holdingLeaves, inLeaves, outLeaves);
  std::vector<Own<UQtLeaf>> near, kept, left = holdingLeaves;
  // The gap between the two distances stops leaves from flickering at the edge. With 100 and 150,
  // a leaf that begins 120 away isn't fetched, but stays if it is held. The second distance must
  // therefore not be the smaller.
  GenerateLeavesByDist(node, active, UQtConfig::CellSwapInDist, near);
  GenerateLeavesByDist(node, active, UQtConfig::CellSwapOutDist, kept);
  std::erase_if(near, [&](const auto& leaf) { return Contains(holdingLeaves, leaf); });
  std::erase_if(left, [&](const auto& leaf) { return Contains(kept, leaf); });
  inLeaves = std::move(near);
  outLeaves = std::move(left);
}

}  // namespace game
