#pragma once

#include <string>

namespace game {

// Helpers for files and addresses.
class ComTool {
 public:
  // The name of an asset inside its bundle: what follows the path's last "/".
  static std::string GetABNameByPath(const std::string& path);
};

}  // namespace game
