#include "resources/ResourceFolder.h"

#include "engine/core/Lists.h"
#include "engine/core/text/Text.h"
#include "engine/storage/AppPaths.h"

namespace game {

namespace {

// What the client itself keeps at the top of the app's folder, in small letters: some phones ignore the case.
constexpr std::string_view kOwnNames[] = {"settings",       "secrets",     "secrets.key", "local_order.json",
                                          "zipversion.xml", "tempzabfile", "voice"};

// Also while it is being written.
bool IsOwnName(const std::string& name) {
  constexpr std::string_view kUnfinished = ".new";
  std::string known = LowerCase(name);
  if (known.ends_with(kUnfinished)) known.resize(known.size() - kUnfinished.size());
  return Contains(kOwnNames, known);
}

}  // namespace

bool ResourceFolder::IsPlainPath(const std::string& name) {
  return !name.empty() && !name.starts_with('/') && name.find('\0') == name.npos &&
         !Contains(Split(name, '/'), "..");
}

std::optional<std::filesystem::path> ResourceFolder::Place(const std::filesystem::path& folder,
                                                           const std::string& name) {
  if (!IsPlainPath(name)) return std::nullopt;
  std::filesystem::path place = (folder / name).lexically_normal();
  if (!place.has_filename()) return std::nullopt;
  std::string own = (AppPaths::Persistent() / "").lexically_normal();
  if (!place.native().starts_with(own)) return place;

  const std::string top(Split(place.native().substr(own.size()), '/').front());
  return IsOwnName(top) ? std::nullopt : std::optional(place);
}

}  // namespace game
