#pragma once

#include "engine/scene/Component.h"

namespace game {

// Places a spawner for each NPC that the table client_create_npc has for a scene.
class ClientCreateNpcManager : public Component {
 public:
  static inline Ref<ClientCreateNpcManager> Instance;

  READABLE static ClientCreateNpcManager* mInstance();  // the same
  void OnCreated() override;
  void CreateSceneClientCreateNpc(int sceneId);
  void UnLoad();  // does nothing: the spawners end with their scene
};

}  // namespace game
