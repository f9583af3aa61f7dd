#pragma once

#include "engine/scene/Component.h"

namespace game {

// Takes the role through its quests.
class QuestManager : public Component {
 public:
  static inline Ref<QuestManager> Instance;

  void OnCreated() override;

  static inline bool mAlreadyGuideToDoTask = false;

  void OnUpdate();

  static inline bool Excuting = false;  // a quest is being carried out
  static inline bool isQuestOpenAutoFight = false;
};

}  // namespace game
