#pragma once

#include "engine/core/Object.h"

namespace game {

class RmbItem : public Object {
 public:
  std::string Name;
};

// The products that cost real money.
class ShopDefine {
 public:
  static inline std::vector<Own<RmbItem>> mRmbList;
};

}  // namespace game
