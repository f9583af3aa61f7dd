#pragma once

#include <optional>
#include <string>

namespace game {

// Helpers for files and addresses.
class ComTool {
 public:
  // An address without a query, made such that caches on the way keep its answer for five minutes at most.
  static std::string FormatTickUrl(const std::string& url);
  // The name of an asset inside its bundle: what follows the path's last "/".
  static std::string GetABNameByPath(const std::string& path);
  // Nothing when the file is missing, empty or can't be read.
  static std::optional<std::string> ReadFile(const std::string& path);
  // Makes missing folders; raises an Error when the file can't be written.
  static void WriteFile(const std::string& path, const std::string& bytes);
};

}  // namespace game
