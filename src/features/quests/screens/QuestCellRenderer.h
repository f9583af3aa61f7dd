#pragma once

#include "ui/lists/pooled/TreeViewCellRenderer.h"

namespace game {

// A row of a tree of quests. Its script has no `start`.
class QuestCellRenderer : public TreeViewCellRenderer {
 public:
  void Initialize() override;
};

}  // namespace game
