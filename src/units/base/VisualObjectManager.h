#pragma once

#include "engine/scene/Component.h"

namespace game {

// The holder objects that carry units.
class VisualObjectManager : public Component {
 public:
  static inline Ref<VisualObjectManager> Instance;

  void OnCreated() override;
  void ClearVisualObject();
};

}  // namespace game
