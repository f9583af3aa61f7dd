#pragma once

#include "engine/core/Object.h"

namespace game {

// The currencies of a panel's tab.
class TabCapitalData : public Object {
 public:
};

}  // namespace game
