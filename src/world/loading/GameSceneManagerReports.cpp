// What the publisher's services and the server are told when the role enters a scene.

#include "app/defines/GameDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "app/scripting/LuaManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/tools/GameTools.h"
#include "features/store/ShopDefine.h"
#include "net/messages/CustomHeader.h"
#include "platform/channel/ChannelMgr.h"
#include "platform/reporting/Analytics.h"
#include "platform/reporting/BuglyManager.h"
#include "session/clock/TimeSyncManager.h"
#include "session/commands/GameCommand.h"
#include "session/mirror/GameRecord.h"
#include "session/mirror/GameSceneObj.h"
#include "session/role/RolePropQueryMgr.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/loading/GameSceneManager.h"

namespace game {

static void ReportDefaultQuality() {
  using Quality = GameDefine::GameQuality;
  // The position in this list is the number sent to the server: Low is 0, Mid 1 and High 2. A
  // change of order would change the meaning of the message. A setting outside the list sends
  // nothing.
  constexpr std::array<std::string_view, 3> kTiers{Quality::Low, Quality::Mid, Quality::High};
  auto tier = std::ranges::find(kTiers, PlayerPrefsManager::Instance->GameOptions_DefaultQuality());
  if (tier != kTiers.end()) GameCommand::SendQuality(int(tier - kTiers.begin()), 1);
}

// The device needn't keep the orders that the server has delivered.
static void ForgetDeliveredOrders(const GameSceneObj& role) {
  constexpr const char* kRecord = "ChargeRewardRec";
  constexpr int kOrderColumn = 1;
  const GameRecord* record = role.GetGameRecordByName(kRecord);
  // The order number is in the second column, so the record needs at least two.
  if (!record || record->GetColcount() <= kOrderColumn) return;
  for (int row = 0; row < record->GetRowCount(); ++row) {
    std::string order = role.QueryRecordString(kRecord, row, kOrderColumn);
    if (!order.empty()) ChannelMgr::Instance->DeleteLocalSignDataForOrderNo(order);
  }
}

// Counts from 1: 1 January gives 1 and 1 February gives 32. The time of day is cut off first, so
// any hour of a day gives the same number.
static int DayOfYear(LocalTime time) {
  using namespace std::chrono;
  local_days day = floor<days>(time);
  return int((day - local_days(year_month_day(day).year() / January / 1)).count()) + 1;
}

void GameSceneManager::ReportFirstEntry() {
  ReportDefaultQuality();
  // The flag stays true while the role isn't ready to be reported, so that a later entry tries
  // again.
  bFirstEnterScene = GatherRoleEnterData();
  const GameSceneObj* role = UnitObjectManager::RoleData();
  if (!role) return;
  ForgetDeliveredOrders(*role);
  ChannelMgr::Instance->QuorelSetAny("queryInventoryAsync", "");
  if (LuaManager::Instance) LuaManager::Instance->StartDebugging();
}

// The platform's store takes at most twenty products in a request.
void GameSceneManager::RequestProductDescriptions() {
  constexpr size_t kPerRequest = 20;
  std::string names;
  // exchange empties names as it sends them, so the next request starts afresh.
  auto request = [&] { ChannelMgr::Instance->QuorelSetAny("getProductsDesc", std::exchange(names, {})); };
  const auto& products = ShopDefine::mRmbList;
  for (size_t i = 0; i < products.size(); ++i) {
    // The request goes out before the twentieth name is added, so the first holds 19 products and
    // later full ones 20. With 45 products the requests hold 19, 20 and 6.
    if ((i + 1) % kPerRequest == 0) request();
    names += products[i]->Name;
    if (i + 1 < products.size()) names += ';';
  }
  // Sends the rest. The last product is added after any request in the loop, so it is this call
  // that carries it.
  request();
}

// Returns true when nothing was reported, because there is no role or its Job is above the limit,
// and false once the report is made. ReportFirstEntry stores the result as bFirstEnterScene.
bool GameSceneManager::GatherRoleEnterData() {
  PATCHABLE(this);
  constexpr int kLastReportedJob = 8;
  const RoleObject* role = UnitObjectManager::Role();
  if (!role || role->Job > kLastReportedJob) return true;
  RaiseEvent("AppTrack_CollectPing");
  const GameSceneObj* data = UnitObjectManager::RoleData();
  ChannelMgr::Instance->SetUserInfo(role->Level, std::to_string(role->RGuid), role->Name(),
                                    GlobalData::ServerId, GlobalData::ServerName, "all",
                                    data ? data->QueryPropInt("VipLevel") : 0);
  if (BuglyManager::Instance)
    BuglyManager::Instance->SetUserId(GlobalData::UserAccount + "|" + GlobalData::RoleName);
  return false;
}

void GameSceneManager::GatherRoleLogoutData() {
  PATCHABLE(this);
}

void GameSceneManager::SendThinkingAnalytics() {
  PATCHABLE(this);
  std::string id = Analytics::kGameSdk.Ask<std::string>("getDistinctId");
  // The message needs some id, so a fixed word stands in when the SDK has none to give.
  if (id.empty()) id = "visitorId";
  std::string platform = std::to_string(int(ChannelMgr::Instance->GetPlatform()));
  LogManager::Log("SendThinkingAnalytics:", id, " channel:", platform);
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_THINKING_DATA, 0, id, platform);
}

// Compares the day of creation with the server's today, both as days of the year, and logs an
// event for certain ages of the role.
void GameSceneManager::LoginRoleDot() {
  PATCHABLE(this);
  constexpr int kDaysOfYear = 365;
  const TimeSyncManager& clock = *TimeSyncManager::Instance;
  // The creation time is divided by 1000 because it is kept in milliseconds and the clock converts
  // seconds.
  int created =
      DayOfYear(clock.ConvertSecsToDateTime(GameTools::LongParse(RolePropQueryMgr::RoleCreateTime()) / 1000));
  int day = DayOfYear(clock.GetServerDataTime());
  std::string today = std::to_string(day);
  // The cache holds the day of the last logged event, so another login on that day logs nothing
  // more.
  if (today == PlayerPrefsManager::Instance->LocalFriendCache()) return;

  // A smaller day number means that the year has turned: created on day 364 and seen on day 1, the
  // role is 1 - 364 + 365 = 2 days old.
  int age = day - created + (day < created ? kDaysOfYear : 0);
  // The day of creation counts as day 1 in the event's name, so ages 1, 2 and 6 are logged as
  // Day2, Day3 and Day7.
  if (age != 1 && age != 2 && age != 6) return;
  ChannelMgr::Instance->LogEvent(fmt::format("Day{} Retention", age + 1), {}, 1);
  // Stored after the event is logged. On days without an event the cache keeps its older value.
  PlayerPrefsManager::Instance->SetLocalFriendCache(today);
}

}  // namespace game
