#pragma once

#include "units/kinds/NpcObject.h"

namespace game {

// A wall that has health, and can be torn down.
class OcclusionAttackingNpcObject : public NpcObject {
 public:
  void CreateObject() override;
  void InstantiateComplete(SceneObject* go) override;
  void FreeHUD() override;
  void OnUpdate() override;
  void DestroyObject() override;
  using NpcObject::OnLocation;
  void OnLocation(Vector3 target, float orient) override;
  void OnNpcHideChange(GameSceneObj* sceneObj);
  void OnNpcHpChange(GameSceneObj* sceneObj);
  void SetInvisible(bool visible);  // true hides it
};

}  // namespace game
