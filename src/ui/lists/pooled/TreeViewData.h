#pragma once

#include <optional>
#include <string>
#include <vector>
#include "engine/core/Nullable.h"
#include "engine/core/Value.h"

namespace game {

// A node of a TreeView.
class TreeViewData : public Object {
 public:
  Value Data;
  Nullable<std::string> Name;
  Value Conf;
  int Type = 0;
  std::vector<Own<TreeViewData>> Children;
  int ID = 0;
  // A top node with children opens with the next rebuild; a leaf is selected. Taps keep it up to date.
  bool DefaultSelect = false;
  bool RedPoint = false;  // for the row's script

  // Of the direct children.
  void AddChild(const Own<TreeViewData>& child);
  bool Contain(int id) const;
  TreeViewData* GetChildByID(int id) const;
  TreeViewData* GetChildByIndex(int index) const;
  bool HasChildren() const;
  bool HasSelect() const;
};

}  // namespace game
