#pragma once

#include <string>

#include "engine/core/Markers.h"

namespace game {

// The secrets that the client shares with its servers, from content/Resources/Keys.json. The repository has
// those of the play server there; a release puts its own in their place. None of them is ever logged.
class HIDDEN ServiceKeys {
 public:
  static std::string Get(const std::string& name);  // raises an Error when there is none
};

}  // namespace game
