#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"

namespace game {

class SettingInfo;

// The graphics presets, from which options that the player hasn't touched take their values.
class SettingData : public IConfigData {
 public:
  IN_TIER(SettingData, Base, 10);

  static RowMap<int, SettingInfo> mSettingDic;

  void Init() override;
  void Clear() override;
  static void LoadSettingDataComplete(const Own<Object>& o, const Value& obj);

  static SettingInfo* GetInfoByID(int ID);
  // The name of a level that counts from 1 among 3 or 4; any other is its number.
  static std::string Transfer(int value, int ChoiceNum);
};

}  // namespace game
