#pragma once

#include <filesystem>
#include <optional>
#include <string>

#include "engine/core/Markers.h"

namespace game {

// Where a name from a server may lead. The resources share the app's folder with the player's settings,
// passwords and orders, which no list or archive may touch.
class HIDDEN ResourceFolder {
 public:
  // Relative, and without "..".
  static bool IsPlainPath(const std::string& name);
  // The file of this name below the folder; nothing when the name isn't plain, or is no place for a resource.
  static std::optional<std::filesystem::path> Place(const std::filesystem::path& folder,
                                                    const std::string& name);
};

}  // namespace game
