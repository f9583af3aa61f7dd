#pragma once

#include <filesystem>
#include <map>
#include <string>

#include "resources/bundles/ResVersionList.h"

namespace game {

using NamedBytes = std::vector<std::pair<std::string, std::string>>;

std::string ArchiveOf(const NamedBytes& records);

// The client's content with these files added or changed, packed as the build does. Returns the folder to
// publish.
std::filesystem::path PackChanged(const std::filesystem::path& workFolder, const NamedBytes& files);

// A resource server's folder of a test's own.
class HIDDEN Published {
 public:
  // It begins with the lists of the app's package, but none of its files.
  Published();
  ~Published();

  void Put(const std::string& path, const std::string& bytes);
  // Adds or changes an asset, and returns its file's path. PutLists publishes it.
  std::string PutAsset(const std::string& name, const std::string& bytes);
  void PutLists(const std::string& version);
  void PutArchive(int version, const std::string& bytes);

  const std::filesystem::path folder;
  ResVersionList list;
};

}  // namespace game
