#include "resources/ResourceFolder.h"

#include "engine/core/Lists.h"
#include "engine/core/text/Text.h"
#include "engine/storage/AppPaths.h"

namespace game {

namespace {

// At the top of the app's folder, resources are known by their names: digests, lists, bundles and videos.
bool IsResourceFile(const std::string& name) {
  if (name.find_first_not_of("0123456789abcdefABCDEF") == name.npos) return true;
  return name != "ZipVersion.xml" &&
         (name.ends_with(".xml") || name.ends_with(".ab") || name.ends_with(".mp4"));
}

// Nor may a folder take the place of a file that the client has yet to write.
bool IsResourceFolder(const std::string& name) {
  return name.find('.') == name.npos && name != "settings" && name != "secrets" && name != "TempZabFile";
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

  std::string inside = place.native().substr(own.size());
  size_t slash = inside.find('/');
  bool allowed = slash == inside.npos ? IsResourceFile(inside) : IsResourceFolder(inside.substr(0, slash));
  return allowed ? std::optional(place) : std::nullopt;
}

}  // namespace game
