/*
 * Builds a reward from text or from separate values. "1001,5,1" gives the ID 1001, a count of 5
 * and a bound item.
 */
#include "features/events/pass/ZhangLingReward.h"

#include "app/log/LogManager.h"
#include "app/tools/ParseNumber.h"
#include "engine/core/text/Text.h"

namespace game {

ZhangLingReward::ZhangLingReward(const std::string& info) {
  std::vector<std::string_view> parts = Split(info, ',');
  if (parts.size() == 3) {
    mId = parts[0];
    mCount = ParseNumber<int>(parts[1]);
    isBang = parts[2] == "1";
  } else {
    // Text without exactly three parts is logged and leaves the fields at their initial values;
    // the object still exists, so callers get no other sign.
    LogManager::LogError("ZhanlingReward item error");
  }
  PATCHABLE_CONSTRUCTOR(this, info);
}

ZhangLingReward::ZhangLingReward(const std::string& id, int count, bool bound)
    : mId(id), mCount(count), isBang(bound) {
  PATCHABLE_CONSTRUCTOR(this, id, count, bound);
}

}  // namespace game
