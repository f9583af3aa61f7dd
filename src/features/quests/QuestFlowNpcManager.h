#pragma once

#include "engine/scene/Component.h"

namespace game {

// NPCs that walk along with a quest.
class QuestFlowNpcManager : public Component {
 public:
  static inline Ref<QuestFlowNpcManager> Instance;

  void OnCreated() override;

  void OnUpdate();
  void RemoveDatas();
  void CheckSceneFlowNpcClear(int sceneId);
  void RecoverNpcDataFromServer();
};

}  // namespace game
