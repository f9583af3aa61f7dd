#pragma once

#include <tsl/ordered_map.h>
#include <deque>
#include <string>

#include "resources/bundles/VersionAssetData.h"

namespace game {

using AssetTable = tsl::ordered_map<std::string, Own<VersionAssetData>>;  // by name, in the list's order
using AssetQueue = std::deque<Own<VersionAssetData>>;

// A resource version list: which version of which assets there is. Every name is a plain path and every MD5 a
// plain file name; entries that would lead out of the resource folder are left out.
struct HIDDEN ResVersionList {
  // The optional packs' entries are OnlineAssetData, and their list is written as one line.
  enum class Form { Resources, Pack };

  std::string version;
  AssetTable assets;

  static std::string FileName();  // of the list for this version of the app
  // Raises an Error for a text that is no such list.
  static ResVersionList Parse(const std::string& xml, Form form = Form::Resources);
  static std::string ToXml(const std::string& version, const AssetTable& assets, Form form = Form::Resources);
  // The server's entries that the device lacks, or has with another MD5.
  static AssetQueue Missing(const AssetTable& local, const AssetTable& server);
};

}  // namespace game
