#pragma once

#include "engine/core/Object.h"

namespace game {

// Owns the team's data.
class UNPATCHABLE DataProviderManager : public Object {
 public:
  static DataProviderManager& Instance();
  void Reset();
};

}  // namespace game
