#pragma once

#include <tsl/ordered_map.h>

#include "config/IConfigData.h"
#include "features/store/funds/FundItem.h"

namespace game {

// The days of the opening fund. A lookup loads them when they aren't there.
class OpenServerFundData : public IConfigData {
 public:
  static inline tsl::ordered_map<int64_t, FundItem> OpenServerFundDic;  // by day
  static inline std::vector<FundItem> OpenServerFundList;
  static inline bool mInited = false;

  void Init() override;
  void Clear() override;
  static void LoadFundComplete(const Own<Object>& o, const Value& obj);

  static const std::vector<FundItem>& GetItemList();
  static FundItem GetItemByID(uint8_t day);  // an empty one for an unknown day
};

}  // namespace game
