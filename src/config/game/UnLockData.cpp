#include "config/game/UnLockData.h"

#include "app/events/ClientEventDefine.h"
#include "app/events/ClientEventManager.h"
#include "config/loading/PlatformDataConfigReader.h"
#include "config/texts/TextData.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/panels/GUIManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

void UnLockData::Init() {
  PATCHABLE(this);
  LoadConfig("Function_UnLock", LoadUnLockDataComplete);
  LoadConfig("Soon_UnLock", LoadSoonLockDataComplete);
  LoadConfig("function_switch", LoadFunctionSwitchComplete);
  PlatformDataConfigReader::ReaderPlatformConfig("Function_UnLock", LoadUnLockDataComplete, false);
  PlatformDataConfigReader::ReaderPlatformConfig("function_switch", LoadFunctionSwitchComplete, false);
}

void UnLockData::Clear() {
  PATCHABLE(this);
  IConfigData::Clear();
  mUnLockDataDic.clear();
  mSoonLockDataDic.clear();
  mFunctionStwitchDic.clear();
  mUIPanelLockDic.clear();
  mUnLockLevelDic.clear();
}

void UnLockData::LoadUnLockDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  if (!mUnLockDataDic.Merge(o, "Object/Property", &UnLockItemData::id, Repeated::kUpdates)) return;
  mUnLockLevelDic.clear();
  for (const auto& [id, row] : mUnLockDataDic) mUnLockLevelDic[row->level].push_back(row);
}

void UnLockData::LoadSoonLockDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  mSoonLockDataDic.Reload(o, "Object/Property", &SoonLockItemData::id);
}

void UnLockData::LoadFunctionSwitchComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  mFunctionStwitchDic.Merge(o, "function_switchs/function_switch", &FuncSwitchData::ID);
  for (const auto& [id, row] : mFunctionStwitchDic)
    for (const std::string& panel : row->panels) mUIPanelLockDic.emplace(panel, 1);
}

UnLockItemData* UnLockData::GetUnLockItemDataByUnLockId(int id) {
  PATCHABLE(id);
  return mUnLockDataDic.Find(id);
}

bool UnLockData::GetFuncLockByID(int lockId) {
  PATCHABLE(lockId);
  UnLockItemData* item = GetUnLockItemDataByUnLockId(lockId);
  if (!item) return false;
  if (item->lockType != 0) return true;
  return UnitObjectManager::Instance->mRoleObject && RolePropQueryMgr::Level() >= item->level;
}

int UnLockData::GetFuncDependIdByID(int id) {
  PATCHABLE(id);
  return mUnLockDataDic.Get(id, &UnLockItemData::dependId);
}

int UnLockData::GetSwitchIdByUnLockId(int id) {
  PATCHABLE(id);
  return mUnLockDataDic.Get(id, &UnLockItemData::functionSwitchId, -1);
}

const std::vector<Own<UnLockItemData>>* UnLockData::GetUnLockItemByLevel(int level) {
  PATCHABLE(level);
  auto found = mUnLockLevelDic.find(level);
  return found == mUnLockLevelDic.end() ? nullptr : &found->second;
}

SoonLockItemData* UnLockData::GetSoonLocktemDataByUnLockLevel(int level) {
  PATCHABLE(level);
  for (const auto& [id, row] : mSoonLockDataDic)
    if (row->level > level) return row.Get();
  return nullptr;
}

SoonLockItemData* UnLockData::GetSoonLocktemDataByUnLockId(int id) {
  PATCHABLE(id);
  return mSoonLockDataDic.Find(id);
}

bool UnLockData::GetFuncSwitchByID(uint16_t id) {
  PATCHABLE(id);
  return mFunctionStwitchDic.Get(id, &FuncSwitchData::state) == 1;
}

bool UnLockData::GetFunctionSwitch(const std::string& uiName) {
  PATCHABLE(uiName);
  auto found = mUIPanelLockDic.find(uiName);
  return found == mUIPanelLockDic.end() || found->second == 1;
}

void UnLockData::SetFuncSwitch(uint16_t id, uint8_t switchID) {
  PATCHABLE(id, switchID);
  FuncSwitchData* funcSwitch = mFunctionStwitchDic.Find(id);
  if (!funcSwitch) return;
  funcSwitch->state = switchID;
  for (const std::string& panel : funcSwitch->panels)
    if (!panel.empty()) mUIPanelLockDic[panel] = switchID;
}

void UnLockData::CheckCloseWindow(uint8_t switchID) {
  PATCHABLE(switchID);
  FuncSwitchData* funcSwitch = mFunctionStwitchDic.Find(switchID);
  if (!funcSwitch) return;
  std::vector<std::string> panels = funcSwitch->panels;
  std::erase(panels, "");
  GUIManager& manager = *GUIManager::Instance;
  if (std::ranges::none_of(panels, [&](const std::string& panel) { return manager.HasView(panel); })) return;
  ClientEventManager::Instance->DispatchEvent(ClientEventDefine::TipsPanel_ShowTip,
                                              TextData::GetText("UI_FunctionSwitch_02"));
  for (const std::string& panel : panels) manager.DestroyView(panel);
}

}  // namespace game
