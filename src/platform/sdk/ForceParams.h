#pragma once

#include "engine/core/Nullable.h"
#include "engine/core/Value.h"

namespace game {

// Builds the one argument of an SDK's method: a JSON object whose values are all texts, a bool "1" or "0".
class ForceParams : public Object {
 public:
  HIDDEN static std::string TextOf(const ValueMap& params);

  void AddParam(const Value& key, const Value& value);  // raises an Error for a key that it has
  std::string End();                                    // empty when nothing was ever added

 private:
  OPEN_TO_SCRIPTS;

  Nullable<tsl::ordered_map<std::string, std::string>> paramsMap;
};

}  // namespace game
