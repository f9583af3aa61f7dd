#pragma once

#include "platform/login/LoginManager.h"

namespace game {

// Logs in through the publisher's user centre.
class MorvaneLoginManager : public LoginManager {
 public:
};

}  // namespace game
