#pragma once

#include "engine/scene/Component.h"

namespace game {

// Hands custom messages of the server to those who handle them.
class ServerCustomMsgManager : public Component {
 public:
  static inline Ref<ServerCustomMsgManager> Instance;

  void OnCreated() override;
};

}  // namespace game
