#pragma once

#include "engine/scene/Component.h"

namespace game {

// The screen that the player sees until the client has started.
class ConnectResServerManager : public Component {
 public:
  void ShowConnectingText(const std::string& txt);
  void UnLoad();
};

}  // namespace game
