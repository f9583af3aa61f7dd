#pragma once

#include <string>

namespace game {

// The names of a unit's logic states.
class FSMDefine {
 public:
#define STATE(kind, name) static inline const std::string name = #name;
#include "actions/states/FSMStates.def"
};

}  // namespace game
