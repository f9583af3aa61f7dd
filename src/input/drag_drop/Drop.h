#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/events/PointerEvent.h"
#include "engine/ui/events/PointerHandlers.h"

namespace game {

// An order slot, named after its index: takes the picture and the item of the icon that is dropped on it.
class Drop : public Component, public DropHandler {
 public:
  void OnDrop(PointerEvent& eventData) override;
};

}  // namespace game
