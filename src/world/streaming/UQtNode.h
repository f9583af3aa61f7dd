#pragma once

#include <vector>

#include "engine/core/InterfaceRef.h"
#include "engine/core/Nullable.h"
#include "world/streaming/IQtUserData.h"

namespace game {

// A rectangle of the ground, whose y is the world's Z, with its four quarters.
class UQtNode : public Object {
 public:
  static constexpr int SubCount = 4;

  explicit UQtNode(const Rectangle& bound);

  READABLE Rectangle Bound() const;
  READABLE const Nullable<std::vector<Own<UQtNode>>>& SubNodes() const;  // none in a leaf
  virtual void SetSubNodes(const std::vector<Own<UQtNode>>& subNodes);
  virtual void Receive(IQtUserData* userData);

 protected:
  OPEN_TO_SCRIPTS;

  Rectangle _bound;
  Nullable<std::vector<Own<UQtNode>>> _subNodes;
};

// A leaf owns the small objects whose centre lies in it, and is affected by all others that overlap it.
class UQtLeaf : public UQtNode {
 public:
  explicit UQtLeaf(const Rectangle& bound);

  READABLE const std::vector<InterfaceRef<IQtUserData>>& AffectedObjects() const;
  void SetSubNodes(const std::vector<Own<UQtNode>>& subNodes) override;
  void Receive(IQtUserData* userData) override;
  bool Contains(IQtUserData* userData) const;
  void SwapIn();   // all its objects
  void SwapOut();  // those that it owns
  bool IsSwapInCompleted() const;
  bool IsSwapOutCompleted() const;

 private:
  OPEN_TO_SCRIPTS;

  std::vector<InterfaceRef<IQtUserData>> _ownedObjects;
  std::vector<InterfaceRef<IQtUserData>> _affectedObjects;
  std::vector<Own<Object>> mKept;  // both, as a script may have left them to the tree
};

}  // namespace game
