#pragma once

#include "engine/scene/Component.h"

namespace game {

// The commands of game masters.
class GMManager : public Component {
 public:
  static inline Ref<GMManager> Instance;

  void RegisterEvent();

  HIDDEN void OnCreated() override;
};

}  // namespace game
