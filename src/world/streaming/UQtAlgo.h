#pragma once

#include "engine/core/Delegate.h"
#include "world/streaming/UQtNode.h"

namespace game {

using UQtCreateNode = Delegate<Own<UQtNode>(const Rectangle& bnd)>;
using UQtForeachLeaf = Delegate<void(UQtLeaf* leaf)>;

class UQtConfig {
 public:
  static inline float CellSizeThreshold = 50;  // quarters of at least this size are divided again
  // Half the sides of two squares around the focus leaf's centre: leaves come within one and go outside the
  // other.
  static inline float CellSwapInDist = 100;
  static inline float CellSwapOutDist = 150;
  static inline float SwapTriggerInterval = 0.5f;  // seconds between decisions
  static inline float SwapProcessInterval = 0.2f;  // and between looks at what has finished
};

class UCore {
 public:
  static void Assert(bool expr);  // reports nothing
  static void DrawRect(const Rectangle& r, float y, const Color& c, float padding = 0);
};

// The geometry of quadtrees. Leaves come in the order of the tree: depth first, quarters 0 to 3.
class UQtAlgo {
 public:
  static bool Intersects(const Rectangle& nodeBound, IQtUserData* userData);  // touching isn't enough
  // With the square of that half side; touching is.
  static bool Intersects(const Rectangle& nodeBound, const Vector2& targetCenter, float targetRadius);
  static bool Contain(const Rectangle& nodeBound, IQtUserData* userData);  // such a leaf owns the object

  static void BuildRecursively(UQtNode& node);
  static void TraverseAllLeaves(UQtNode& node, const UQtForeachLeaf& func);
  static UQtLeaf* FindLeafRecursively(UQtNode& node, const Vector2& point);
  static void GenerateLeavesByDist(UQtNode& node, UQtLeaf& active, float dist,
                                   std::vector<Own<UQtLeaf>>& leaves);
  static void GenerateSwappingLeaves(UQtNode& node, UQtLeaf& active,
                                     const std::vector<Own<UQtLeaf>>& holdingLeaves,
                                     std::vector<Own<UQtLeaf>>& inLeaves,
                                     std::vector<Own<UQtLeaf>>& outLeaves);
};

}  // namespace game
