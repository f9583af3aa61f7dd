#pragma once

#include "engine/scene/Component.h"
#include "world/loading/SceneMode.h"

namespace game {

class GameReceiver;
class VarList;

// The game scene that the server has placed the role in.
class GameSceneManager : public Component {
 public:
  static inline Ref<GameSceneManager> Instance;

  void OnCreated() override;

  static inline bool mIsReconnect = false;  // the entry repeats the current scene
  int SceneId = 0;
  std::string SceneRes;  // the scene's level name
  bool mSceneReady = false;

  READABLE bool SceneReady() const;  // the scene is set up, and the server knows
  SceneMode SceneModel() const;
  void RegisterCallback(GameReceiver* iRecv);
  void UnregisterCallback(GameReceiver* iRecv);
  void on_entry_scene(const VarList& args);
  void GatherRoleLogoutData();
  void Clear();
};

}  // namespace game
