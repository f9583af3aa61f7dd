#pragma once

#include <string>

#include "engine/core/Markers.h"
#include "engine/core/Object.h"

namespace engine {

// The base of what bundles hold, apart from object trees. Assets are shared: one lives as long as somebody
// holds an Own of it, so whoever goes on using an asset keeps an Own, not a Ref.
class Asset : public Object {
 public:
  READABLE const std::string& Name() const { return mName; }
  void SetName(std::string name) { mName = std::move(name); }

 private:
  std::string mName;
};

}  // namespace engine
