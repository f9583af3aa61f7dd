#pragma once

#include "config/static/StaticDataType.h"
#include "features/events/offers/BannerItem.h"
#include "features/events/timed/ConvoyLordRows.h"
#include "net/values/ObjID.h"

namespace game {

class ZhangLingReward : public Object {
 public:
  explicit ZhangLingReward(const std::string& info);  // "item,count,bound"
  ZhangLingReward(std::optional<std::string> id, int count, bool bound);

  std::optional<std::string> mId;  // of an item
  int mCount = 0;
  bool isBang = false;
};

}  // namespace game
