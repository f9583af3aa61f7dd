#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/game/UnLockRows.h"

namespace game {

// Which functions of the game are open: by the role's level, and by the server's switches.
class UnLockData : public IConfigData {
 public:
  IN_TIER(UnLockData, Extend, 20);

  static inline RowMap<int, UnLockItemData> mUnLockDataDic;
  static inline RowMap<int, SoonLockItemData> mSoonLockDataDic;
  static inline RowMap<uint16_t, FuncSwitchData> mFunctionStwitchDic;
  static inline tsl::ordered_map<std::string, uint8_t> mUIPanelLockDic;  // each panel's switch
  static inline RowGroups<int, UnLockItemData> mUnLockLevelDic;
  static inline RowMap<int, UnLockItemData> mTempUnLockDataDic;  // each id's one object, which outlasts Clear

  void Init() override;
  void Clear() override;
  static void LoadUnLockDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadSoonLockDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadFunctionSwitchComplete(const Own<Object>& o, const Value& obj);

  static UnLockItemData* GetUnLockItemDataByUnLockId(int id);
  static bool GetFuncLockByID(int lockId);  // whether the function is open
  static int GetFuncDependIdByID(int id);
  static int GetSwitchIdByUnLockId(int id);  // -1 when there is no such function
  static const std::vector<Own<UnLockItemData>>* GetUnLockItemByLevel(int level);  // null when none opens

  static SoonLockItemData* GetSoonLocktemDataByUnLockLevel(int level);  // the first above the level
  static SoonLockItemData* GetSoonLocktemDataByUnLockId(int id);

  static bool GetFuncSwitchByID(uint16_t id);
  static bool GetFunctionSwitch(const std::string& uiName);  // whether the panel may open
  static void SetFuncSwitch(uint16_t id, uint8_t switchID);
  // Closes the switch's panels, with a tip, when one is open.
  static void CheckCloseWindow(uint16_t switchID);
};

}  // namespace game
