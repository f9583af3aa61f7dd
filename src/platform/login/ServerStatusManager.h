#pragma once

#include "engine/scene/Component.h"

namespace game {

// Asks the status service for servers and friends.
class ServerStatusManager : public Component {
 public:
  class ServerList : public Object {};
  class FriendsList : public Object {};
};

}  // namespace game
