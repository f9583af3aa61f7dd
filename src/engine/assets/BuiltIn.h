#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/core/Object.h"

namespace engine {

class ObjectTree;

// What belongs to the app itself and changes only with it: the scenes, and the assets in content/Resources.
class BuiltIn {
 public:
  static Own<Object> Load(const std::string& path);  // null when there is none
  HIDDEN static std::shared_ptr<const ObjectTree> Scene(std::string_view name);
};

}  // namespace engine
