#pragma once

#include "engine/scene/Component.h"

namespace game {

// In a scene: copies its object "background", which outlasts the scene and stands behind the panels' stages.
class UI3DScenePrefabMaker : public Component {
 public:
  static UI3DScenePrefabMaker* Instance();
  SceneObject* GetSceneInst() const;
  void TurnOnOrOffLight(bool on);  // for patches

  void OnCreated() override;
  void OnFirstFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  static inline Ref<UI3DScenePrefabMaker> mInstance;
  Ref<Transform> sceneInst;
};

}  // namespace game
