#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Object.h"

namespace game {

// An entry of a resource version list.
class VersionAssetData : public Object {
 public:
  std::string name;
  std::string md5;   // also the name of the file that holds the asset
  int32_t size = 0;  // kilobytes
};

// An entry of an optional pack's list.
class OnlineAssetData : public VersionAssetData {
 public:
  std::string path;  // its folder
};

// A total with one more entry. Sizes come from outside, and only serve to show the progress.
inline int32_t AddKilobytes(int32_t total, const VersionAssetData& entry) {
  return int32_t(std::clamp<int64_t>(int64_t(total) + entry.size, 0, INT32_MAX));
}

}  // namespace game
