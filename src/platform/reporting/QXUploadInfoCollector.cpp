/*
 * Takes a snapshot of the role, its server, its currencies and its relations, and writes it as
 * JSON. UpdateProperties copies the values in from the game's data, while ToJson reads only the
 * copies, so an update has to come first for current values. The single facts come from the .def
 * list, where one entry yields a field, its getter and setter, and its JSON key. The other values
 * are parallel lists, in which one index means one currency or one related role.
 */
#include "platform/reporting/QXUploadInfoCollector.h"

#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/tools/GameTools.h"
#include "config/RowMap.h"
#include "config/texts/TextData.h"
#include "engine/core/math/Nearly.h"
#include "features/store/CapitalDataProvider.h"
#include "platform/JsonReply.h"
#include "platform/servers/DistrictsServerList.h"
#include "session/role/RolePropQueryMgr.h"
#include "session/role/RoleRecord.h"

namespace game {

// The .def is expanded with another ROLE_FACT in each place: the header declares, this one defines
// the accessors, and ToJson writes the keys.
#define ROLE_FACT(Kind, field, Property)                  \
  Kind QXUploadInfoCollector::Property() const {          \
    PATCHABLE(this);                                      \
    return field;                                         \
  }                                                       \
  void QXUploadInfoCollector::Set##Property(Kind value) { \
    PATCHABLE(this, value);                               \
    field = value;                                        \
  }
#include "platform/reporting/QXUploadInfoCollector.def"

// Built on first use; mInstance is set before Init runs, so Init could itself call Instance
// without building a second one.
QXUploadInfoCollector& QXUploadInfoCollector::Instance() {
  PATCHABLE();
  if (!mInstance) {
    mInstance = Make<QXUploadInfoCollector>();
    mInstance->Init();
  }
  return *mInstance;
}

void QXUploadInfoCollector::Init() {
  PATCHABLE(this);
}

// Assigning a fresh object puts the facts back to their zero values and the lists back to absent,
// not merely empty.
void QXUploadInfoCollector::Clear() {
  PATCHABLE(this);
  *this = QXUploadInfoCollector();
}

void QXUploadInfoCollector::UpdateProperties() {
  PATCHABLE(this);
  roleid = RolePropQueryMgr::RGuid();
  rolename = RolePropQueryMgr::Name();
  power = RolePropQueryMgr::FightingCapacity();
  vip = RolePropQueryMgr::VipLevel();
  rolelevel = RolePropQueryMgr::Level();
  partyid = RolePropQueryMgr::GuildGuid();
  partyrolename = RolePropQueryMgr::GuildName();
  professionid = RolePropQueryMgr::Job();
  // The zeros are fixed text, not padding: job 3 looks up "Job_003" and job 12 "Job_0012".
  profession = TextData::GetText(fmt::format("Job_00{}", professionid));

  PlayerPrefsManager::ServerInfo server = PlayerPrefsManager::Instance->Server();
  zoneid = server.district_id;
  serverId = server.server_id;
  serverName = server.server_name;
  // Looks the district up by zoneid, so it has to follow the assignment above.
  CollectZoneName();

  // Friends and enemies are both appended to these lists, so they are emptied here, once for the
  // two. Without this a second update would repeat each relation. The assignment also makes the
  // lists present, so a role with no relations gets [] in the JSON.
  nexusids = std::vector<int64_t>();
  nexusnames = std::vector<std::string>();
  intimacys = std::vector<int>();
  CollectFriends();
  CollectEnemies();
  CollectMoney();
}

// When the list of districts isn't loaded, or none has this zoneid, zonename keeps the value it
// had.
void QXUploadInfoCollector::CollectZoneName() {
  PATCHABLE(this);
  const DistrictsServerList* list = GlobalData::DistrictsServerList.Get();
  if (!list || !list->districtsList.IsThere()) return;
  if (ServerDistrict* district = FirstWhere(list->districtsList, &ServerDistrict::district_id, zoneid))
    zonename = district->district_name;
}

// Starts its own lists afresh, so unlike CollectFriends and CollectEnemies it can be repeated
// without doubling entries.
void QXUploadInfoCollector::CollectMoney() {
  PATCHABLE(this);
  balanceids = std::vector<int>();
  balancenames = std::vector<std::string>();
  balancenums = std::vector<int64_t>();
  for (const CapitalDataProvider::TagCapitalRow& row : CapitalDataProvider::GetCapitalList()) {
    balancenames.push_back(CapitalDataProvider::GetCapitalName(row.type));
    balanceids.push_back(row.type);
    balancenums.push_back(row.count);
  }
}

void QXUploadInfoCollector::CollectFriends() {
  PATCHABLE(this);
  constexpr int kIntimacyColumn = 9;
  CollectRelated("FriendRecord", kIntimacyColumn);
}

void QXUploadInfoCollector::CollectEnemies() {
  PATCHABLE(this);
  CollectRelated("EnemyRecord", std::nullopt);
}

// Adds one entry to each of the three relation lists for each row of the record, and nothing while
// the role's data isn't valid.
void QXUploadInfoCollector::CollectRelated(const std::string& record, std::optional<int> intimacyColumn) {
  PATCHABLE(this, record, intimacyColumn);
  if (!GameTools::CheckRoleDataValidate()) return;
  const RoleRecord related(record);
  for (int row = 0, rows = related.Rows(); row < rows; ++row) {
    nexusids.push_back(related.Int64(row, 0));
    nexusnames.push_back(TextData::GetText("UI_adventureManual_039"));
    // Without an intimacy column, as for enemies, a 0 is still added to keep the lists equally
    // long.
    intimacys.push_back(intimacyColumn ? ToWhole(related.Float(row, *intimacyColumn)) : 0);
  }
}

void QXUploadInfoCollector::ArrayToJson(nlohmann::ordered_json& jd) {
  auto write = [&](const char* key, const auto& list) {
    // The key is written in any case: a list never assigned shows as "", an empty one as [].
    jd[key] = "";
    if (list.IsThere())
      jd[key] = static_cast<const typename std::remove_cvref_t<decltype(list)>::Present&>(list);
  };
  write("balanceids", balanceids);
  write("balancenames", balancenames);
  write("balancenums", balancenums);
  write("roleids", roleids);
  write("intimacys", intimacys);
  write("nexusids", nexusids);
  write("nexusnames", nexusnames);
  write("listids", listids);
  write("nums", nums);
  write("coins", coins);
  write("costs", costs);
}

std::string QXUploadInfoCollector::ToJson() {
  PATCHABLE(this);
  nlohmann::ordered_json jd;
  ArrayToJson(jd);
#define ROLE_FACT(Kind, field, Property) jd[#field] = field;
#include "platform/reporting/QXUploadInfoCollector.def"
  // ROLE_FACT has already written partyid as it stands. This replaces it with a text, "" for
  // anything below 1 and "57" for 57; the key keeps its place in the ordered object.
  jd["partyid"] = partyid < 1 ? "" : std::to_string(partyid);
  return JsonOf(jd);
}

void QXUploadInfoCollector::UploadRoleInfo(const std::string& action) {
  PATCHABLE(this, action);
}

}  // namespace game
