#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Nullable.h"
#include "engine/core/Value.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

namespace game {

// Asks the status service for the state of all servers and the account's roles on them, and the friends
// service for where friends play. The scripts know their addresses and keys.
class ServerStatusManager : public Component {
 public:
  class District : public Object {
   public:
    int DistrictId = 0;
    Nullable<std::string> DistrictName;
    Nullable<std::string> Timezone;
  };
  class Server : public Object {
   public:
    int DistrictId = 0;
    int ServerId = 0;
    Nullable<std::string> ServerName;
    int ServerStatus = 0;
    int RecommendStatus = 0;  // not 0: recommended
    int ServerPlayers = 0;
    int ServerMaxPlayers = 0;
    Nullable<std::string> ServerIp;
    int ServerPort = 0;
    int RoleLevel = 0;
  };
  class UserServerInfo : public Object {
   public:
    int GameId = 0;
    int DistrictId = 0;
    int ServerId = 0;
    Nullable<std::string> RoleName;
    int RoleLevel = 0;
  };
  class Friend : public Object {
   public:
    int DistrictId = 0;
    int ServerId = 0;
    Nullable<std::string> RoleName;
    Nullable<std::string> OpenId;
    int RoleLevel = 0;
  };
  class FriendsList : public Object {
   public:
    bool Ok = false;
    Nullable<std::string> Err;
    Nullable<std::vector<Own<Friend>>> Friends;
  };
  class ServerList : public Object {
   public:
    bool Ok = false;
    Nullable<std::string> Err;
    Nullable<std::vector<Own<District>>> Districts;
    Nullable<std::vector<Own<Server>>> Servers;
    Nullable<std::vector<Own<UserServerInfo>>> MyServers;

    // Puts up to three districts first, which hold copies of servers: the friends', the account's own and the
    // recommended ones.
    void Parse();
  };

  // The list is absent when it couldn't be had.
  using complete = Delegate<void(const Value& args, const Own<ServerList>& result)>;
  using complete1 = Delegate<void(const Value& args, const Own<ServerList>& result, bool saveInfo)>;

  static inline Ref<ServerStatusManager> Instance;

  void OnCreated() override;

  // By POST, and by GET.
  void PullServerStatusWithAccount(bool saveInfo, const std::string& url, int gameid,
                                   const std::string& seckey, const std::string& account, const complete1& cb,
                                   const Value& args);
  void PullServerStatusWithAccount(const std::string& url, int gameid, const std::string& seckey,
                                   const std::string& account, const complete& cb, const Value& args);
  // Fills GlobalData::FriendsList, and raises "Friends_Server_Info".
  void PullFriendsServer(const std::string& url, const std::string& openid, const std::string& friends);

  HIDDEN static Own<ServerList> ReadServerList(const std::string& json);  // raises an Error

 private:
  OPEN_TO_SCRIPTS;

  Routine LoadInfo(bool saveInfo, Nullable<std::string> url, int gameid, Nullable<std::string> seckey,
                   Nullable<std::string> account, complete1 cb, Value args);
  Routine LoadInfo(Nullable<std::string> url, std::string vertify, complete cb, Value args);
  Routine LoadFriendsInfo(Nullable<std::string> url, Nullable<std::string> openid,
                          Nullable<std::string> friends);
};

}  // namespace game
