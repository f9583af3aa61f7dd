#pragma once

#include <string>
#include <string_view>
#include <typeinfo>
#include <utility>
#include <vector>

#include "engine/core/Object.h"

namespace engine {

// The assets that an authored file refers to, by name. What is made from the file owns this and so keeps them
// alive.
class AssetReferences : public Object {
 public:
  // `name` in lower case; authored texts may write it as they like. Without an asset the reference is known
  // but can't be followed.
  void Add(std::string name, Own<Object> asset);
  bool Has(std::string_view name) const;
  // The referred asset as the wanted type: of an image its texture or a sprite of it, of a template its
  // object or a component. Null when the asset could not be loaded; raises an Error when it is something
  // else.
  HIDDEN Own<Object> Find(std::string_view name, const std::type_info& wanted);

 private:
  Own<Object>* Asset(std::string_view name);

  std::vector<std::pair<std::string, Own<Object>>> mAssets;
};

}  // namespace engine
