#pragma once

#include "units/kinds/NpcObject.h"

namespace game {

// A wall of the size that the server gives it.
class OcclusionNpcObject : public NpcObject {
 public:
  void CreateObject() override;
  void InstantiateComplete(SceneObject* go) override;
  void OnUpdate() override;
  void DestroyObject() override;
};

}  // namespace game
