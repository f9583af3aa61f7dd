/*
 * Fetches an account's server list over HTTP and hands it to a callback. PullServerList starts the
 * routine Get, which sends the request, waits, and passes the body of a good reply to Read. Read
 * turns the JSON into a DistrictsServerList and prepares it, or gives null and a reason, which Get
 * logs after the callback has run.
 */
#include "platform/servers/PendrelMgr.h"

#include "app/log/LogManager.h"
#include "app/tools/GameTools.h"
#include "config/game/ConfigUrlData.h"
#include "engine/core/text/JsonText.h"
#include "engine/core/text/Text.h"
#include "platform/JsonReply.h"
#include "update/http/SafeHttpManager.h"

namespace game {

JSON_FIELDS(ServerDistrict, district_id, district_name)
JSON_FIELDS(ServersModel, game_version, district_id, server_id, server_type, server_state, server_white,
            server_flag, server_name, server_addr, server_port, server_group, platform, country, realServerId,
            isMerged, extraInfo, openTimestamp, extraKV, pingAddr, time)

void PendrelMgr::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void PendrelMgr::PullServerList(const PullServerListComplete& comCb, const std::string& account,
                                const Value& args) {
  PATCHABLE(this, comCb, account, args);
  if (!GlobalData::OpenID.empty() || !account.empty()) Start(Get(comCb, account, args));
}

// The parameters are copies, because the routine goes on after PullServerList has returned and its
// references may have ended.
Routine PendrelMgr::Get(PullServerListComplete comCb, Nullable<std::string> account, Value args) {
  PATCHABLE_ROUTINE(this, comCb, account, args);
  constexpr int kTimeoutSeconds = 30;
  std::string version = GlobalData::AppVersion(), platform = LowerCase(GlobalData::sDevicePlatform());
  std::string openId = GlobalData::OpenID;
  if (openId.empty()) openId = account;
  if (openId.empty()) co_return;
  std::string query = HttpRequest::Encode({{"game_version", version},
                                           {"district_group", std::to_string(GlobalData::StateServerGroup)},
                                           {"open_id", openId},
                                           {"platform", platform}});
  // The second argument joins version, open id and lower-case platform without separators: "1.2",
  // "7" and "android" give "1.27android". The district group is only in the query.
  Own<HttpRequest> request = SafeHttpManager::Instance().Get(
      ConfigUrlData::Address(GlobalData::ServerStatusPath, "serverstatus") + "?" + query,
      version + openId + platform, kTimeoutSeconds);
  co_await request->Answer();

  // This starts as the request's own problem, and Read overwrites it when a good reply can't be
  // used. Without a callback the body isn't read at all.
  std::string fault = request->Problem();
  if (comCb) comCb(request->IsOk() ? Read(request->Body(), fault) : nullptr, args);
  if (!fault.empty()) LogManager::LogError(fault);
}

Own<DistrictsServerList> PendrelMgr::Read(const std::string& body, std::string& fault) {
  try {
    JsonReply reply(body);
    if (!reply) throw Error("parse servers json error");
    const nlohmann::json& json = reply.Json();
    // Any code but 0 is a refusal, and its message becomes the fault.
    if (int code = GameTools::IntParse(JsonText(json, "code")); code != 0)
      throw Error("PullServerList Code = {} Message = {}", code, JsonText(json, "message"));
    auto list = Make<DistrictsServerList>();
    ReadJsonMember(json, "country", list->country);
    ReadJsonMember(json, "servers", list->serverList);
    ReadJsonMember(json, "districts", list->districtsList);
    // The country and the servers must have been read by now, and the flags set here decide
    // whether GetDistrictsList adds its district.
    list->UpdateRecommandServer();
    if (!list->serverList.IsThere() || !list->districtsList.IsThere())
      throw Error("servers is null or empty");
    list->GetDistrictsList();
    return list;
  } catch (const Error& error) {
    fault = error.what();
    return nullptr;
  }
}

}  // namespace game
