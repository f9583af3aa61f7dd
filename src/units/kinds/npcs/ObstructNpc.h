#pragma once

#include "units/kinds/NpcObject.h"

namespace game {

// A gate that a mechanism opens.
class ObstructNpc : public NpcObject {
 public:
  int controllerState = 0;  // 0 closed, 1 and 2 open

  void CreateObject() override;
  void InstantiateComplete(SceneObject* go) override;
  void DestroyObject() override;
  void OnControllerState(GameSceneObj* sceneObj);  // without an object it takes the pose at once
  void ControllerState(int state);
};

}  // namespace game
