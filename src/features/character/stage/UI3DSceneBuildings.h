#pragma once

#include "engine/scene/Component.h"

namespace game {

class DontDestroyOnLoad;

// The node of a stage's background that borrows the UI3DScenePrefabMaker's buildings.
class UI3DSceneBuildings : public Component {
 public:
  static inline Vector3 pos{9999, 9999, 9999};  // where they wait meanwhile

  void SetBuildings();
  void Release();

  void OnEnabled() override;
  void OnDisabled() override;

 private:
  OPEN_TO_SCRIPTS;

  Ref<SceneObject> build;
  Ref<DontDestroyOnLoad> buildScript;
};

}  // namespace game
