/*
 * Loads server states and friends' roles over HTTP, and groups servers into extra districts for
 * display. Both PullServerStatusWithAccount overloads start a LoadInfo routine, and both routines
 * end in AnswerStatus, which reads the reply, lets Parse add the districts, and calls back with
 * the list or null. PullFriendsServer stores its result in GlobalData::FriendsList, which Parse
 * reads, so friends show up only in status replies that are parsed after the friends' reply has
 * arrived.
 */
#include "platform/servers/ServerStatusManager.h"

#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/core/Lists.h"
#include "engine/core/WallClock.h"
#include "platform/JsonReply.h"
#include "update/http/SafeHttpManager.h"
#include "update/http/SafeHttpTool.h"

namespace game {

JSON_FIELDS(ServerStatusManager::District, DistrictId, DistrictName, Timezone)
JSON_FIELDS(ServerStatusManager::Server, DistrictId, ServerId, ServerName, ServerStatus, RecommendStatus,
            ServerPlayers, ServerMaxPlayers, ServerIp, ServerPort, RoleLevel)
JSON_FIELDS(ServerStatusManager::UserServerInfo, GameId, DistrictId, ServerId, RoleName, RoleLevel)
JSON_FIELDS(ServerStatusManager::ServerList, Ok, Err, Districts, Servers, MyServers)
JSON_FIELDS(ServerStatusManager::Friend, DistrictId, ServerId, RoleName, OpenId, RoleLevel)
JSON_FIELDS(ServerStatusManager::FriendsList, Ok, Err, Friends)

namespace {

using StatusList = ServerStatusManager::ServerList;
using StatusServers = std::vector<Own<ServerStatusManager::Server>>;

constexpr int kStatusTimeoutSeconds = 30;
// Ids of the districts that Parse adds. The copied servers carry them too, so no district of the
// service may use one of them.
constexpr int kFriendsDistrict = 97, kOwnDistrict = 98, kRecommendedDistrict = 99;

// Servers are copied, since the copy gets the new district's id while the original stays in its
// own: server 5 of district 2 is then listed under 2 and under 99. `servers` must not be
// list.Servers itself, which grows in the loop.
void AddDistrict(StatusList& list, int id, const std::string& name, const StatusServers& servers) {
  auto district = Make<ServerStatusManager::District>();
  district->DistrictId = id;
  district->DistrictName = name;
  // Goes to the front, so the district that is added last is shown first.
  list.Districts.insert(list.Districts.begin(), district);
  for (const auto& server : servers)
    list.Servers.emplace_back(Make<ServerStatusManager::Server>(*server))->DistrictId = id;
}

// A role's server shows its level, unless it shows as much already. Returns the servers that have changed.
template <class Roles>
StatusServers RaiseLevels(const StatusServers& servers, const Roles& roles) {
  StatusServers raised;
  // With a server at level 0 and roles of level 10 and 30 on it, the level rises to 10, then to
  // 30. In the opposite order the second role finds no match, as 10 isn't above 30.
  for (const auto& role : roles) {
    auto server = std::ranges::find_if(servers, [&](const auto& one) {
      return one->DistrictId == role->DistrictId && one->ServerId == role->ServerId &&
             one->RoleLevel < role->RoleLevel;
    });
    // No such server, or it shows this level or a higher one already.
    if (server == servers.end()) continue;
    (*server)->RoleLevel = role->RoleLevel;
    // Several roles can raise the same server, which must still be listed once.
    AddOnce(raised, *server);
  }
  return raised;
}

// Whole hours that local time is ahead of UTC, negative to the west. The cast cuts towards zero,
// so 5:30 gives 5 and -3:30 gives -3.
int TimeZoneHours() {
  UnixTime now = WallClock::Now();
  return int(std::chrono::duration_cast<std::chrono::hours>(WallClock::ToLocal(now).time_since_epoch() -
                                                            now.time_since_epoch())
                 .count());
}

// The address of a status request by GET ends in "KEY/ACCOUNT/GROUP?...", which is not for the log.
std::string WithoutKey(std::string url) {
  // The query goes first, then the last three parts: "host/7/KEY/ACCOUNT/2?p=1" becomes
  // "host/7/KEY/ACCOUNT/2" and finally "host/7". The count of 3 has to match the format that
  // PullServerStatusWithAccount builds, where key and account are escaped so that a slash in them
  // doesn't count as a separator.
  url = url.substr(0, url.find('?'));
  for (int part = 0; part < 3; ++part) url = url.substr(0, url.rfind('/'));
  return url;
}

// Calls `answer` once on each path, with null when the request failed or its reply couldn't be
// read. `loggedUrl` goes into the log as it is, so the caller must have removed any key from it.
void AnswerStatus(HttpRequest& request, const std::string& loggedUrl,
                  const std::function<void(const Own<StatusList>&)>& answer) {
  if (!request.IsOk()) {
    answer(nullptr);
    if (request.IsError()) return LogManager::Log("server status error:", loggedUrl);
    return LogManager::Log("server status errorcode:", request.Status());
  }
  Own<StatusList> list;
  try {
    list = ServerStatusManager::ReadServerList(request.Body());
    list->Parse();
  } catch (const Error& error) {
    LogManager::LogError(error.what());
    // An Error may come from Parse, when the list is already there but only partly prepared.
    list = nullptr;
  }
  // Outside the try block, so that an Error raised by the callback isn't taken for an unreadable
  // reply.
  answer(list);
}

}  // namespace

void ServerStatusManager::ServerList::Parse() {
  PATCHABLE(this);
  // Without districts or servers the list stays as it came, and no district is added.
  if (Districts.empty() || Servers.empty()) return;
  StatusServers recommended;
  for (const Own<Server>& server : Servers)
    if (server->RecommendStatus != 0) recommended.push_back(server);
  if (!recommended.empty())
    AddDistrict(*this, kRecommendedDistrict, TextData::GetText("CreateRole34"), recommended);
  // A server counts as the account's own when one of its roles raises the level shown, so a role
  // that isn't above that level adds nothing.
  if (StatusServers own = RaiseLevels(Servers, MyServers); !own.empty())
    AddDistrict(*this, kOwnDistrict, TextData::GetText("CreateRole35"), own);

  // Null until PullFriendsServer has had a readable reply.
  Own<FriendsList> friends = GlobalData::FriendsList;
  if (!friends) return;
  if (friends->Friends.empty()) return LogManager::Log("本游戏内好友数量为0");
  // Runs after the own district was filled, so the copies there keep the account's own levels
  // while the originals rise to those of the friends.
  if (StatusServers theirs = RaiseLevels(Servers, friends->Friends); !theirs.empty())
    AddDistrict(*this, kFriendsDistrict, "好友服务器", theirs);
}

void ServerStatusManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

Own<ServerStatusManager::ServerList> ServerStatusManager::ReadServerList(const std::string& json) {
  return JsonReply(json).As<ServerList>();
}

void ServerStatusManager::PullServerStatusWithAccount(bool saveInfo, const std::string& url, int gameid,
                                                      const std::string& seckey, const std::string& account,
                                                      const complete1& cb, const Value& args) {
  PATCHABLE(this, saveInfo, url, gameid, seckey, account, cb, args);
  Start(LoadInfo(saveInfo, url, gameid, seckey, account, cb, args));
}

Routine ServerStatusManager::LoadInfo(bool saveInfo, Nullable<std::string> url, int gameid,
                                      Nullable<std::string> seckey, Nullable<std::string> account,
                                      complete1 cb, Value args) {
  PATCHABLE_ROUTINE(this, saveInfo, url, gameid, seckey, account, cb, args);
  HttpRequest::Form form{{"gameid", std::to_string(gameid)},
                         {"seckey", seckey},
                         {"account", account},
                         {"filter", std::to_string(GlobalData::StateServerGroup)}};
  // Joined before the time zone is added, so that field is sent but isn't part of this text.
  // Moving the next line up would change what the request is made with.
  std::string vertify = SafeHttpTool::Joined(form);
  form["timezone"] = std::to_string(TimeZoneHours());
  Own<HttpRequest> request = SafeHttpManager::Instance().Post(url, vertify, form, kStatusTimeoutSeconds);
  co_await request->Answer();
  if (request->IsOk()) LogManager::Log(request->Body());
  // The lambda may capture by reference, because AnswerStatus calls it before it returns and
  // doesn't keep it.
  AnswerStatus(*request, url, [&](const Own<ServerList>& list) { cb(args, list, saveInfo); });
}

void ServerStatusManager::PullServerStatusWithAccount(const std::string& url, int gameid,
                                                      const std::string& seckey, const std::string& account,
                                                      const complete& cb, const Value& args) {
  PATCHABLE(this, url, gameid, seckey, account, cb, args);
  constexpr int kCachedSeconds = 300;
  // The game id follows `url` directly, so `url` has to bring its own closing slash: "host/", 7,
  // "k", "a" and group 2 give "host/7/k/a/2?...".
  Start(LoadInfo(fmt::format("{}{}/{}/{}/{}?:timezone={}&p={}", url, gameid, HttpRequest::Escape(seckey),
                             HttpRequest::Escape(account), GlobalData::StateServerGroup, TimeZoneHours(),
                             int64_t(GameTools::GetTimestamp(kCachedSeconds))),
                 "serverstatus", cb, args));
}

Routine ServerStatusManager::LoadInfo(Nullable<std::string> url, std::string vertify, complete cb,
                                      Value args) {
  PATCHABLE_ROUTINE(this, url, vertify, cb, args);
  Own<HttpRequest> request = SafeHttpManager::Instance().Get(url, vertify, kStatusTimeoutSeconds);
  co_await request->Answer();
  // This address holds the key and the account, unlike that of the POST request, which sends them
  // in its form.
  AnswerStatus(*request, WithoutKey(url), [&](const Own<ServerList>& list) { cb(args, list); });
}

void ServerStatusManager::PullFriendsServer(const std::string& url, const std::string& openid,
                                            const std::string& friends) {
  PATCHABLE(this, url, openid, friends);
  Start(LoadFriendsInfo(url, openid, friends));
}

Routine ServerStatusManager::LoadFriendsInfo(Nullable<std::string> url, Nullable<std::string> openid,
                                             Nullable<std::string> friends) {
  PATCHABLE_ROUTINE(this, url, openid, friends);
  HttpRequest::Form form{{"openid", openid}, {"friends", friends}};
  Own<HttpRequest> request =
      SafeHttpManager::Instance().Post(url, openid + friends, form, kStatusTimeoutSeconds);
  co_await request->Answer();
  // On a failure the earlier friends list stays in place and no event is raised.
  if (request->IsError()) co_return LogManager::Log("server friends info error:", url);
  if (!request->IsOk()) co_return LogManager::Log("server friends info errorcode:", request->Status());
  LogManager::Log(request->Body());
  try {
    GlobalData::FriendsList = JsonReply(request->Body()).As<FriendsList>();
  } catch (const Error& error) {
    co_return LogManager::LogError(error.what());
  }
  // Raised after the list was stored, so that listeners find the new one.
  RaiseEvent("Friends_Server_Info");
}

}  // namespace game
