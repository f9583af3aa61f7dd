#pragma once

#include "units/kinds/NpcObject.h"

namespace game {

// An NPC like any other, of a class of its own so that scripts can tell it and patch it.
class TriggerNpcObject : public NpcObject {
 public:
  void CreateObject() override;
  void InstantiateComplete(SceneObject* go) override;
  void DestroyObject() override;
};

}  // namespace game
