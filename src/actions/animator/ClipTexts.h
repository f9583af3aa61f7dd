#pragma once

#include <tsl/ordered_map.h>

#include "engine/core/Markers.h"

namespace game {

// Reads the texts that clip events carry. What is no number reads as 0.
class HIDDEN ClipTexts {
 public:
  using SoundChoices = tsl::ordered_map<std::string, int>;  // by "LOW_HIGH"

  static std::vector<int> Numbers(const std::string& text);  // "1,2,3"; an empty text is one 0
  // "LOW,HIGH,SOUND;..." fills the choices; of those whose range holds a draw from 0 to 99 the first plays.
  static std::optional<int> DrawSound(const std::string& text, SoundChoices& choices);
};

}  // namespace game
