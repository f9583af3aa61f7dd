#pragma once

#include "engine/core/Object.h"

namespace game {

// A row of the role creation table.
class CreateRoleItem : public Object {
 public:
  std::string Model;
  std::string HeadIcon;
};

}  // namespace game
