#pragma once

#include "features/quests/QuestDataItem.h"

namespace game {

class QuestItem;

// The order in which quests are listed: the main story, what the player is busy with, then by type, and the
// newest first. It reads QuestManager's current quests.
class QuestComparer : public Object {
 public:
  int Compare(const QuestDataItem* a, const QuestDataItem* b) const;  // -1 when `a` comes first
  HIDDEN static void Sort(QuestList& quests);

 private:
  OPEN_TO_SCRIPTS;

  int GetSortOfQuestType(const QuestItem* item) const;
  HIDDEN auto PlaceOf(const QuestDataItem& quest) const;
};

}  // namespace game
