#pragma once

#include <optional>
#include <string>

#include "engine/core/Nullable.h"
#include "engine/core/Object.h"

namespace game {

// What the publisher's SDK tells of its user.
class LoginResult : public Object {
 public:
  Nullable<std::string> uid, token, platform, operation, type;
};

}  // namespace game
