#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"

namespace game {

class TimeLimitItem : public Object {
 public:
  int64_t COLUMN(ID);
  int COLUMN(CapitalType);
  int COLUMN(Price);
  int64_t COLUMN(RewardId);
  uint8_t COLUMN(Special);  // 1: the UISkin is a panel of its own
  int COLUMN(ChargeShopId);
  Nullable<std::string> COLUMN(GiftIcon);
  Nullable<std::string> COLUMN(Name);
  Nullable<std::string> COLUMN(UISkin);
  int COLUMN(PerShow);
  Nullable<std::string> COLUMN(Desc);
  int COLUMN(TitleId);
  uint16_t COLUMN(Type);
  Nullable<std::string> COLUMN(ShowValue);
  Nullable<std::string> COLUMN(CheckUI);
  Nullable<std::string> COLUMN(CheckType);
};

// Another price for a gift.
class TimeLimitReflectItem : public Object {
 public:
  int64_t COLUMN(ID);
  int64_t COLUMN(RootID);
  int COLUMN(CapitalType);
  int COLUMN(Price);
  int COLUMN(PerShow);
  int COLUMN(ChargeShopId);
};

// The gifts that are offered for a time when something triggers them. The first row of an id stays.
class TimeLimitData : public IConfigData {
 public:
  IN_TIER(TimeLimitData, Extend, 65);
  ON_DEMAND(TimeLimitData);

  static inline RowMap<int64_t, TimeLimitItem> mTimeLimitDataDic;
  static inline RowMap<int64_t, TimeLimitReflectItem> mTimeLimitReflectDataDic;

  void Init() override;
  void Clear() override;
  void LoadTriggerComplete(const Own<Object>& o, const Value& obj);
  void LoadReflectComplete(const Own<Object>& o, const Value& obj);

  static TimeLimitItem* GetGiftDataById(int64_t id);
  static std::optional<std::string> GetGiftNameAndIcon(int64_t id, Nullable<std::string>& iconName);
  static std::optional<std::string> GetStorySkinById(int64_t id);
  static int GetSpecialGiftStatus(int64_t id, const std::string& panelName);  // 1 when that is its panel
  static int GetSpecialTypeById(int64_t id);                                  // -1 for an unknown gift

  // These don't load the table.
  static bool IsSpecialType(int64_t id);
  static int GetType(int64_t id);
  static TimeLimitReflectItem* GetTimeLimitReflectDataByID(int64_t id);
};

}  // namespace game
