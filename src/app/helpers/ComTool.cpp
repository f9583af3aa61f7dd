/*
 * Small helpers for URLs and files; reading turns a failure into an empty result, while writing
 * catches nothing.
 */
#include "app/helpers/ComTool.h"

#include "app/tools/GameTools.h"
#include "engine/storage/Files.h"

namespace game {

std::string ComTool::FormatTickUrl(const std::string& url) {
  PATCHABLE(url);
  constexpr int kPeriodSeconds = 300;
  return fmt::format("{}?t={}", url, int64_t(GameTools::GetTimestamp(kPeriodSeconds)));
}

std::string ComTool::GetABNameByPath(const std::string& path) {
  PATCHABLE(path);
  // Without a slash rfind gives npos, and adding 1 wraps it to 0, so the whole path is returned.
  return path.substr(path.rfind('/') + 1);
}

std::optional<std::string> ComTool::ReadFile(const std::string& path) {
  PATCHABLE(path);
  try {
    std::optional<std::string> bytes = engine::ReadFile(path);
    // An empty file counts as no file, so a caller that gets bytes has at least one.
    return bytes && !bytes->empty() ? std::move(bytes) : std::nullopt;
  } catch (const std::exception&) {
    return std::nullopt;
  }
}

void ComTool::WriteFile(const std::string& path, const std::string& bytes) {
  PATCHABLE(path, bytes);
  ReplaceFile(std::filesystem::absolute(path), bytes);
}

}  // namespace game
