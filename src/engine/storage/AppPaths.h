#pragma once

#include <filesystem>

#include "engine/core/Markers.h"

namespace engine {

// Where the app finds and keeps its files. Both folders are beside the program until they are set.
class AppPaths {
 public:
  static const std::filesystem::path& Packaged();                        // what came with the app; only read
  static const std::filesystem::path& Persistent();                      // what the app writes; always there
  READABLE static std::string PersistentText() { return Persistent(); }  // for scripts
  HIDDEN static std::filesystem::path BesideTheProgram(const char* name);
  static void SetPackaged(std::filesystem::path folder);
  static void SetPersistent(std::filesystem::path folder);
};

}  // namespace engine
