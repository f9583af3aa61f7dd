#pragma once

#include "engine/scene/Component.h"

namespace game {

// Hands custom messages on to scripts as events.
class UNPATCHABLE CustomMessageTransfer : public Component {
 public:
  static inline Ref<CustomMessageTransfer> Instance;

  void OnCreated() override;

  void Clear();
};

}  // namespace game
