#pragma once

#include "units/kinds/NpcObject.h"

namespace game {

// Food or a festival's gift, whose coming and going the gathering panel hears of.
class GatherNpcObject : public NpcObject {
 public:
  void CreateObject() override;
  void InstantiateComplete(SceneObject* go) override;
  void DestroyObject() override;
};

}  // namespace game
