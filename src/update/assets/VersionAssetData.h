#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Object.h"

namespace game {

// An entry of a resource version list.
class VersionAssetData : public engine::Object {
 public:
  std::string name;
  std::string md5;   // also the name of the file that holds the asset
  int32_t size = 0;  // kilobytes
};

}  // namespace game
