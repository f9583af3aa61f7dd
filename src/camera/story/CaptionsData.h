#pragma once

#include <optional>
#include <string>

namespace game {

// The captions of cutscenes.
class CaptionsData {
 public:
  static std::optional<std::string> GetItemText(const std::string& ID);
};

}  // namespace game
