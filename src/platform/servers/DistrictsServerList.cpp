/*
 * Refines a server list that was filled elsewhere: it raises flags, adds a district for the
 * flagged servers, and finds a server by number or by country. UpdateRecommandServer has to run
 * before GetDistrictsList, which looks for flags that are already set.
 */
#include "platform/servers/DistrictsServerList.h"

#include "app/settings/GlobalData.h"
#include "config/RowMap.h"
#include "config/texts/TextData.h"
#include "engine/core/math/Random.h"

namespace game {

void DistrictsServerList::UpdateRecommandServer() {
  PATCHABLE(this);
  for (const Own<ServersModel>& server : serverList)
    if (server->country == country && server->server_flag == ServersModel::kForItsCountry)
      server->server_flag = ServersModel::kRecommended;
}

void DistrictsServerList::GetDistrictsList() {
  PATCHABLE(this);
  // Each call that passes this test inserts another district, so call it once for a list.
  if (!districtsList.IsThere() ||
      !FirstWhere(serverList, &ServersModel::server_flag, ServersModel::kRecommended))
    return;
  auto recommended = Make<ServerDistrict>();
  recommended->district_id = ServerDistrict::kRecommended;
  recommended->district_name = TextData::GetText("CreateRole34");
  districtsList.insert(districtsList.begin(), recommended);
}

std::optional<std::string> DistrictsServerList::GetServerNameById(int serverId) {
  PATCHABLE(this, serverId);
  if (serverId == 0) return GlobalData::ServerName;
  if (ServersModel* server = FirstWhere(serverList, &ServersModel::server_id, serverId))
    return server->server_name;
  return std::to_string(serverId);
}

ServersModel* DistrictsServerList::GetDefaultOwnerCountry() {
  PATCHABLE(this);
  // OneOf is thus asked only for lists that have an element. The result points to a server of
  // serverList.
  if (serverList.empty()) return nullptr;
  std::vector<ServersModel*> near = AllWhere(serverList, &ServersModel::country, country);
  return near.empty() ? Random::OneOf(serverList).Get() : Random::OneOf(near);
}

}  // namespace game
