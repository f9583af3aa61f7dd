#pragma once

#include <future>
#include <string>

#include "engine/assets/BundleIndex.h"
#include "engine/core/Object.h"

namespace engine {

class AssetBundle;

// A bundle that is being opened without holding up the frame.
class BundleOpening : public Object {
 public:
  HIDDEN explicit BundleOpening(const std::string& location);

  bool IsDone() const;
  // Once it is done. Null as with AssetBundle::Open.
  HIDDEN Own<AssetBundle> Finish();

 private:
  std::string mLocation;
  std::future<BundleIndex> mIndex;
};

}  // namespace engine
