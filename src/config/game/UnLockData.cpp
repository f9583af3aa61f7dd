/*
 * Decides which functions a player can use, by two separate means: unlock rows, which depend on
 * the role's level, and function switches, which can be set at run time. A switch's state is kept
 * twice, in its own row and for each panel it names, so that it can be asked for by id or by
 * panel. SetFuncSwitch changes both; closing the open panels is a separate step, CheckCloseWindow.
 */
#include "config/game/UnLockData.h"

#include "app/events/RaiseEvent.h"
#include "config/texts/TextData.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/panels/GUIManager.h"

namespace game {

void UnLockData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"Function_UnLock", LoadUnLockDataComplete, Versions::Channel},
      {"Soon_UnLock", LoadSoonLockDataComplete},
      {"function_switch", LoadFunctionSwitchComplete, Versions::Channel},
  });
}

void UnLockData::Clear() {
  PATCHABLE(this);
  ClearWith(mUnLockDataDic, mSoonLockDataDic, mFunctionStwitchDic, mUIPanelLockDic, mUnLockLevelDic);
}

void UnLockData::LoadUnLockDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Each<UnLockItemData>("Object/Property", [](const Own<UnLockItemData>& read) {
    // Has to be asked before the row is stored below, since afterwards the id is always there.
    bool repeated = mUnLockDataDic.contains(read->id);
    mTempUnLockDataDic.Store(read->id, read, Repeated::kUpdates);
    // From here on the row is the one that the temporary dictionary holds, which need not be
    // `read`. The other dictionary and the level list are both given this object.
    const Own<UnLockItemData>& row = mTempUnLockDataDic.at(read->id);
    mUnLockDataDic.Store(row->id, row);
    // A repeated row stays with its first level, and joins another only as that one's first.
    if (!repeated || !mUnLockLevelDic.contains(row->level)) mUnLockLevelDic[row->level].push_back(row);
  });
}

void UnLockData::LoadSoonLockDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mSoonLockDataDic, "Object/Property", &SoonLockItemData::id);
}

void UnLockData::LoadFunctionSwitchComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Each<FuncSwitchData>("function_switchs/function_switch", [](const Own<FuncSwitchData>& row) {
    // A switch starts as on, and stays so until SetFuncSwitch changes it.
    row->state = 1;
    for (const std::string& panel : row->panels) mUIPanelLockDic.emplace(panel, 1);
    mFunctionStwitchDic.Store(row->ID, row);
  });
}

UnLockItemData* UnLockData::GetUnLockItemDataByUnLockId(int id) {
  PATCHABLE(id);
  return mUnLockDataDic.Find(id);
}

bool UnLockData::GetFuncLockByID(int lockId) {
  PATCHABLE(lockId);
  UnLockItemData* item = mUnLockDataDic.Find(lockId);
  if (!item) return false;
  // Only type 0 depends on the level: with level 20 it is false for a role at 19 and true at 20.
  // Other types count as unlocked at once.
  if (item->lockType != 0) return true;
  const int level = RolePropQueryMgr::Level();  // 0 while there is no role
  return level > 0 && level >= item->level;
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
  return Lookup(mUnLockLevelDic, level);
}

SoonLockItemData* UnLockData::GetSoonLocktemDataByUnLockLevel(int level) {
  PATCHABLE(level);
  // Takes the first match in the dictionary's order, which need not be the nearest level: if 30
  // comes before 20, asking for 10 gives the row of 30.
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
  // A panel that no switch names counts as on.
  return found == mUIPanelLockDic.end() || found->second == 1;
}

void UnLockData::SetFuncSwitch(uint16_t id, uint8_t switchID) {
  PATCHABLE(id, switchID);
  FuncSwitchData* funcSwitch = mFunctionStwitchDic.Find(id);
  if (!funcSwitch) return;
  funcSwitch->state = switchID;
  // A panel has one state however many switches name it, so the switch set last decides. The empty
  // name is passed over and keeps its state.
  for (const std::string& panel : funcSwitch->panels)
    if (auto found = mUIPanelLockDic.find(panel); !panel.empty() && found != mUIPanelLockDic.end())
      found.value() = switchID;
}

// Does not look at the switch's state, so the caller has to know that the function is off.
void UnLockData::CheckCloseWindow(uint16_t switchID) {
  PATCHABLE(switchID);
  FuncSwitchData* funcSwitch = mFunctionStwitchDic.Find(switchID);
  if (!funcSwitch) return;
  // Works on a copy, because erasing the empty names would otherwise change the table's row.
  std::vector<std::string> panels = funcSwitch->panels;
  std::erase(panels, "");
  GUIManager& manager = *GUIManager::Instance;
  // Without an open panel there is no tip either. With one open, the loop below goes through all
  // the names, including those without a view.
  if (std::ranges::none_of(panels, [&](const std::string& panel) { return manager.HasView(panel); })) return;
  ShowTip(TextData::GetText("UI_FunctionSwitch_02"));
  for (const std::string& panel : panels) manager.DestroyView(panel);
}

}  // namespace game
