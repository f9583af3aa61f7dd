#pragma once

#include "units/kinds/NpcObject.h"

namespace game {

class AnimatorRecieverComponent;

// A trap. The client sees that the role is within its range, and tells the server.
class TrapNpcObject : public NpcObject {
 public:
  float mRange = 0;
  Ref<AnimatorRecieverComponent> mComponent;
  bool mCheckHurt = false;     // its clip is at the strike
  int mType = 0;               // by its model: 0 harmless, 1 strikes in its clip, 2 an area
  bool mTrigger2Check = true;  // the area is armed
  int mTrigger2Index = 0;      // frames since it last hit

  void CreateObject() override;
  void InstantiateComplete(SceneObject* go) override;
  void OnUpdate() override;
  void DestroyObject() override;
  void StartEvent();
  void EndEvent();
  void CheckTrigger1();
  void CheckTrigger2();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN bool CatchesRole(const char* logText);
};

}  // namespace game
