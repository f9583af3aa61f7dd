#pragma once

#include <string>
#include <unordered_map>

#include "engine/scene/Component.h"

namespace engine {

// Animates its object by a controller of states, which parameters steer.
class Animator : public Component {
 public:
  bool GetBool(const std::string& parameter) const;
  void SetBool(const std::string& parameter, bool value);

 private:
  std::unordered_map<std::string, bool> mBools;
};

}  // namespace engine
