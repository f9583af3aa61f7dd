#pragma once

#include "units/kinds/NpcObject.h"

namespace game {

// A thing that flies, and shows its effect once it comes to rest.
class TrajactoryNpcObject : public NpcObject {
 public:
  Ref<engine::Transform> mEffectTrans;
  Vector2 temp1{0}, temp2{0};  // its place on the ground in the frame before, and in this one

  void CreateObject() override;
  void InstantiateComplete(SceneObject* go) override;
  void OnUpdate() override;
  void DestroyObject() override;
};

}  // namespace game
