/*
 * Decides whether the battle entries should show a red dot, working the answer out afresh on each
 * call. BattleActivity and BattlePVP combine checks of single activities, most of which go through
 * StillToDo, while BattleCopy leaves the decision to a script. The bounty book also depends on a
 * stored flag that puts its dot out.
 */
#include "ui/widgets/hints/RedDotManager.h"

#include "app/scripting/LuaManager.h"
#include "app/settings/GlobalData.h"
#include "app/tools/GameTools.h"
#include "config/game/UnLockData.h"
#include "engine/storage/SettingsStore.h"
#include "features/dungeons/daily/NinjaDelegaDataProvider.h"
#include "features/dungeons/daily/NinjaDelegaRows.h"
#include "session/clock/TimeSyncManager.h"
#include "session/containers/ViewPortManager.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/panels/ScriptController.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

// The numbers are the ids by which NinjaDelegaDataProvider is asked, so they have to match its
// data.
enum Activity {
  kDailyDelegation = 2,
  kNinjaBattle = 4,
  kGuildDelegation = 9,
  kTreasureHunt = 23,
  kBountyBook = 39
};
constexpr const char* kBagView = "2";

// Null unless the role may do the activity, and has turns of it left.
Own<NinjaDelegaDataItem> StillToDo(RedDotManager& dots, Activity id) {
  Own<NinjaDelegaDataItem> activity = NinjaDelegaDataProvider::GetOneActivityData(id);
  // The turns are counted only once the preconditions hold.
  bool open = dots.CheckBattleActPreCondition(activity.Get()) &&
              NinjaDelegaDataProvider::GetActivityLeftCount(id) > 0;
  return open ? activity : nullptr;
}

// The flag belongs to one role on one server and to the current GetServerData value. When any of
// the three changes, another key is read and the earlier flag no longer counts.
std::string BountyBookKey() {
  return fmt::format("{}_{}_{}", RolePropQueryMgr::RGuid(), GlobalData::ServerId,
                     TimeSyncManager::Instance->GetServerData());
}

}  // namespace

RedDotManager& RedDotManager::Instance() {
  PATCHABLE();
  return Singleton::Instance();
}

void RedDotManager::Release() {
  PATCHABLE();
  Singleton::Release();
}

void RedDotManager::Init() {
  PATCHABLE(this);
}
void RedDotManager::Dispose() {
  PATCHABLE(this);
  Release();
}

bool RedDotManager::BattleCopy() {
  PATCHABLE(this);
  Value scripted = LuaManager::Instance ? LuaManager::Instance->GetGlobalLuaValue("RedDotMgr") : Value();
  // Without a script manager or a "RedDotMgr" object there is no dot.
  if (scripted.GetKind() != Value::Kind::Object) return false;
  Delegate<bool()> decide;
  ScriptController::Read(dynamic_cast<script::Table*>(scripted.AsObject().Get()), "BattleCopy", decide);
  return decide();
}

bool RedDotManager::BattleActivity() {
  PATCHABLE(this);
  // Stops at the first activity that has something to do, so the later ones aren't asked.
  return TreasureHunter() || DailyDelegate() || GuildDelegate() || BountyBook();
}
bool RedDotManager::BattlePVP() {
  PATCHABLE(this);
  return NinjaBattle();
}

bool RedDotManager::CheckBattleActPreCondition(NinjaDelegaDataItem* activity) {
  PATCHABLE(this, activity);
  // A missing activity or one without a configuration row fails the check, which lets callers pass
  // null.
  NinjaDelegaItem* row = activity ? activity->conf.Get() : nullptr;
  // The limit itself is enough: with LimitLevel 30, a role of level 30 passes.
  return row && !row->bHideReddot && UnLockData::GetFuncSwitchByID(uint16_t(row->FunctionSwitch)) &&
         RolePropQueryMgr::Level() >= row->LimitLevel;
}

bool RedDotManager::TreasureHunter() {
  PATCHABLE(this);
  Own<NinjaDelegaDataItem> hunt = StillToDo(*this, kTreasureHunt);
  // `conf` can be used here because StillToDo gives an activity only after its row was found. One
  // listed item in the bag is enough for the dot.
  return hunt && std::ranges::count_if(hunt->conf->ItemIds, [](const std::string& item) {
           return ViewPortManager::Instance->GetItemCountByItemId(kBagView, GameTools::LongParse(item)) > 0;
         });
}

bool RedDotManager::DailyDelegate() {
  PATCHABLE(this);
  return bool(StillToDo(*this, kDailyDelegation));
}
bool RedDotManager::GuildDelegate() {
  PATCHABLE(this);
  Own<NinjaDelegaDataItem> activity = NinjaDelegaDataProvider::GetOneActivityData(kGuildDelegation);
  // As StillToDo, but the role must also be in a guild, which is checked before the turns are
  // counted.
  return CheckBattleActPreCondition(activity.Get()) && RolePropQueryMgr::GuildGuid() != 0 &&
         NinjaDelegaDataProvider::GetActivityLeftCount(kGuildDelegation) > 0;
}
bool RedDotManager::BountyBook() {
  PATCHABLE(this);
  return StillToDo(*this, kBountyBook) && !GetBountyBookRedFlag();
}
bool RedDotManager::NinjaBattle() {
  PATCHABLE(this);
  return bool(StillToDo(*this, kNinjaBattle));
}

bool RedDotManager::GetBountyBookRedFlag() {
  PATCHABLE(this);
  // True means no dot. Without a role it counts as set, and the key, which needs the role's id,
  // isn't built.
  return !UnitObjectManager::Role() || SettingsStore::Get<bool>(BountyBookKey());
}
void RedDotManager::SetBountyBookRedFlag(bool flag) {
  PATCHABLE(this, flag);
  SettingsStore::Set<bool>(BountyBookKey(), flag);
}

}  // namespace game
