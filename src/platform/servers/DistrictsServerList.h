#pragma once

#include <tsl/ordered_map.h>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Nullable.h"
#include "engine/core/Object.h"

namespace game {

// A game server as the server-list service describes it. Most of it is only for the scripts.
class ServersModel : public Object {
 public:
  // Values of server_flag: recommended to the players of its country, and to this player.
  static constexpr int kForItsCountry = 1, kRecommended = 3;

  Nullable<std::string> game_version;
  int district_id = 0;
  int server_id = 0;
  int server_type = 0;
  int server_state = 0;
  int server_white = 0;
  int server_flag = 0;
  Nullable<std::string> server_name;
  Nullable<std::string> server_addr;
  int server_port = 0;
  int server_group = 0;
  Nullable<std::string> platform;
  Nullable<std::string> country;
  int realServerId = 0;
  bool isMerged = false;
  Nullable<std::string> extraInfo;
  int openTimestamp = 0;
  Nullable<tsl::ordered_map<std::string, std::string>> extraKV;
  Nullable<std::string> pingAddr;
  int time = 0;
};

// Servers that are shown together.
class ServerDistrict : public Object {
 public:
  static constexpr int kRecommended = 99;  // stands for the servers with that flag

  int district_id = 0;
  Nullable<std::string> district_name;
};

// The game servers that the account may enter.
class DistrictsServerList : public Object {
 public:
  Nullable<std::vector<Own<ServerDistrict>>> districtsList;
  Nullable<std::vector<Own<ServersModel>>> serverList;
  Nullable<std::string> country;  // the player's

  void UpdateRecommandServer();  // recommends the servers that are for the player's country
  void GetDistrictsList();       // puts the recommended district first, when it has servers
  // Server 0 is the one that the player is on; an unknown one is named by its number.
  std::optional<std::string> GetServerNameById(int serverId);
  // Any server of the player's country, or any at all when that has none.
  ServersModel* GetDefaultOwnerCountry();
};

}  // namespace game
