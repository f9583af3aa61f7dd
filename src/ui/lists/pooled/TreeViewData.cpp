/*
 * Stores a node's children and answers questions about them. The searches stop at the direct
 * children and pass over null entries. Where several children share an ID, the first one is
 * returned.
 */
#include "ui/lists/pooled/TreeViewData.h"

#include <algorithm>

namespace game {

void TreeViewData::AddChild(const Own<TreeViewData>& child) {
  PATCHABLE(this, child);
  Children.push_back(child);
}

bool TreeViewData::Contain(int id) const {
  PATCHABLE(this, id);
  return std::ranges::any_of(Children, [&](const auto& child) { return child && child->ID == id; });
}

TreeViewData* TreeViewData::GetChildByID(int id) const {
  PATCHABLE(this, id);
  auto found = std::ranges::find_if(Children, [&](const auto& child) { return child && child->ID == id; });
  return found == Children.end() ? nullptr : found->Get();
}

TreeViewData* TreeViewData::GetChildByIndex(int index) const {
  PATCHABLE(this, index);
  return size_t(index) < Children.size() ? Children[size_t(index)].Get() : nullptr;
}

// A null entry counts as a child here, unlike in Contain and HasSelect.
bool TreeViewData::HasChildren() const {
  PATCHABLE(this);
  return !Children.empty();
}

bool TreeViewData::HasSelect() const {
  PATCHABLE(this);
  return std::ranges::any_of(Children, [](const auto& child) { return child && child->DefaultSelect; });
}

}  // namespace game
