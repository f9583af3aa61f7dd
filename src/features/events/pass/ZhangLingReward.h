/*
 * Holds one reward: an item id, a count and a flag, given as parts or as one text.
 */
#pragma once

#include "engine/core/Nullable.h"

namespace game {

class ZhangLingReward : public Object {
 public:
  explicit ZhangLingReward(const std::string& info);  // "item,count,bound"
  ZhangLingReward(const std::string& id, int count, bool bound);

  Nullable<std::string> mId;  // of an item
  int mCount = 0;
  bool isBang = false;
};

}  // namespace game
