#pragma once

#include "units/kinds/NpcObject.h"

namespace game {

// What the panel "OperatorPanel" is opened with.
struct OperateData {
  int type = 0;
  ObjID objID;
  Ref<IUnitObject> uObj;
  float value = 0, count = 0;  // players at it, and needed
  float time = 0;
  int triggerObjID = 0;
};

// A mechanism that players operate together. Its panel is open while the role stands at it and it is idle.
class ControllerNpcObject : public NpcObject {
 public:
  float triggerDistance = 0;
  bool showFlag = false;    // the panel is open
  int controllerState = 0;  // 0 idle, 1 and 2 operated

  void CreateObject() override;
  void InstantiateComplete(SceneObject* go) override;
  void OnUpdate() override;
  void DestroyObject() override;
  void OnControllerState(GameSceneObj* sceneObj);
  void OnControllerNumChanged(GameSceneObj* sceneObj);
  void ControllerState(int state);
  void CheckTrigger();
};

}  // namespace game
