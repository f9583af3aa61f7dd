#pragma once

#include "engine/scene/Component.h"

namespace game {

// NPCs that the client makes by itself.
class ClientCreateNpcManager : public Component {
 public:
  static inline Ref<ClientCreateNpcManager> Instance;

  void OnCreated() override;
};

}  // namespace game
