#pragma once

#include "engine/scene/Component.h"

namespace game {

// The dropped items of the scene.
class ItemPickUpManager : public Component {
 public:
  static inline Ref<ItemPickUpManager> Instance;

  void OnCreated() override;
};

}  // namespace game
