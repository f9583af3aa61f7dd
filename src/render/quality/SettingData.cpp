/*
 * Keeps the rows of the setting config by ID and names their numeric levels. Init requests the
 * config, and its completion handler fills the map that GetInfoByID searches.
 */
#include "render/quality/SettingData.h"

#include "config/ConfigFile.h"
#include "render/quality/SettingInfo.h"

namespace game {

RowMap<int, SettingInfo> SettingData::mSettingDic;

void SettingData::Init() {
  PATCHABLE(this);
  LoadConfig("setting", LoadSettingDataComplete);
}

void SettingData::Clear() {
  PATCHABLE(this);
  ClearWith(mSettingDic);
}

void SettingData::LoadSettingDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mSettingDic, "settings/setting", &SettingInfo::ID);
}

SettingInfo* SettingData::GetInfoByID(int ID) {
  PATCHABLE(ID);
  return mSettingDic.Find(ID);
}

std::string SettingData::Transfer(int value, int ChoiceNum) {
  PATCHABLE(value, ChoiceNum);
  static constexpr std::array kLevels{"None", "Low", "Mid", "High"};
  bool isLevel = (ChoiceNum == 3 || ChoiceNum == 4) && value >= 1 && value <= ChoiceNum;
  // Names are counted from the end of the array: 1 of 3 gives index 4 - 3 + 1 - 1 = 1, "Low",
  // while 1 of 4 gives index 0, "None".
  return isLevel ? kLevels[kLevels.size() - ChoiceNum + value - 1] : std::to_string(value);
}

}  // namespace game
