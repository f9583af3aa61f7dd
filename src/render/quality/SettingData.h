#pragma once

namespace game {

class SettingInfo;

// The graphics presets.
class SettingData {
 public:
  static SettingInfo* GetInfoByID(int ID);
};

}  // namespace game
