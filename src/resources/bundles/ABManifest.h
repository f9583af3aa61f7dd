#pragma once

#include <tsl/ordered_map.h>

#include <string>
#include <vector>

#include "engine/core/Object.h"

namespace game {

// Says which other bundles must be open before a bundle can be used. A bundle has the name of its asset.
class ABManifest : public Object {
 public:
  using Dependencies = tsl::ordered_map<std::string, std::vector<std::string>>;

  Dependencies assetDataDic;

  // Both raise an Error for a text that is no manifest. Of two entries for a bundle Load takes the last one,
  // while LoadAddtive keeps what is there.
  static Own<ABManifest> Load(const std::string& text);
  void LoadAddtive(const std::string& text);
  std::string ToXMLString();

  std::vector<std::string> GetAllDependencies(const std::string& assetBundleName);
  std::vector<std::string> GetAllAssetBundles();
  void SetDependency(Dependencies dictionary);
};

}  // namespace game
