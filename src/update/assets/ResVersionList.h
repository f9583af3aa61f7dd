#pragma once

#include <string>

#include "update/assets/VersionAssetData.h"

namespace game {

// A resource version list: which version of which assets there is, in the order of the list. Every name is a
// plain path and every MD5 a plain file name; entries that would lead out of the resource folder are left
// out.
struct ResVersionList {
  std::string version;
  tsl::ordered_map<std::string, Own<VersionAssetData>> assets;

  // Raises an Error for a text that is no such list.
  static ResVersionList Parse(const std::string& xml);
};

}  // namespace game
