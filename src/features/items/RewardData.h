#pragma once

#include "net/values/ObjID.h"

namespace game {

class RewardItem : public Object {
 public:
  std::string Items;  // "item,count,bound;..."
};

// The bundles of rewards.
class RewardData {
 public:
  static RewardItem* GetItem(int64_t id);
};

}  // namespace game
