/*
 * Turns rows of the role's team and request records into objects, and keeps the members' health
 * between calls. Members and requests are built afresh on each call, so changing a returned object
 * doesn't change the record. Health is different: it lives in mPlayerHpList, which SetTeamDatas
 * brings into being and trims to the current team, and SetPlayerHp fills. The checks on following
 * all start from the leader's row.
 */
#include "features/social/team/TeamDataProvider.h"

#include "app/tools/DelimitedText.h"
#include "app/tools/GameTools.h"
#include "config/RowMap.h"
#include "config/game/GameData.h"
#include "engine/core/text/Text.h"
#include "session/role/RolePropQueryMgr.h"
#include "session/role/RoleRecord.h"

namespace game {

namespace {

constexpr const char *kMembersRecord = "team_rec", *kRequestsRecord = "BeRequestRecord";

// The numbers are column positions in the record and must match its layout. Columns 18 and 19 are
// left to ReadPartnersAndFrame, so a member from here alone has zeros there.
Own<TeamDataInfo> MemberOf(const RoleRow& row) {
  Own<TeamDataInfo> member = Make<TeamDataInfo>();
  member->rguid = row.Int64(0);
  member->memName = row.String(1);
  member->sex = row.Int(2);
  member->level = row.Int(3);
  member->fightVal = row.Int(4);
  member->lineState = row.Int(5);
  member->sceneId = row.Int(6);
  member->job = row.Int(7);
  member->vipLv = row.Int(8);
  member->mainScene = row.Int(9);
  member->offlineTime = row.Int64(10);
  member->followTarget = row.Int64(11);
  member->skillGenre = row.Int(12);
  member->fashion = row.String(13);
  member->groupID = row.Int(14);
  member->enchant = row.String(15);
  member->realSex = row.Int(16);
  member->questInGroup = row.Int(17);
  member->partnerFashionId = row.Int(20);
  member->index = row.number + 1;
  member->hasTeam = true;
  return member;
}

void ReadPartnersAndFrame(const RoleRow& row, TeamDataInfo& member) {
  member.HeadFrame = row.Int64(19);
  const auto ids = ReadDelimited<std::vector<std::string>>(row.String(18), ",");
  // Three ids are needed, in the order changed look, first partner, second partner. With any other
  // count the partner fields stay 0, which reads as no partners; the frame is already set by then.
  if (ids.size() != 3) return;
  member.changePartnerId = GameTools::LongParse(ids[0]);
  member.partnerId1 = GameTools::LongParse(ids[1]);
  member.partnerId2 = GameTools::LongParse(ids[2]);
}

}  // namespace

void TeamDataProvider::GetTeamDataList(std::vector<Own<TeamDataInfo>>& list, bool noalloc) {
  PATCHABLE(list, noalloc);
  for (RoleRow row : RoleRecord(kMembersRecord)) {
    Own<TeamDataInfo> member = MemberOf(row);
    ReadPartnersAndFrame(row, *member);
    // Without noalloc a row replaces the entry at its own number: a list of two and a team of
    // three gives two replacements and one appended member.
    if (noalloc || size_t(row.number) >= list.size()) {
      list.push_back(member);
    } else {
      list[row.number] = member;
    }
  }
}

Own<TeamDataInfo> TeamDataProvider::GetLeaderDataInfo() {
  PATCHABLE();
  const RoleRecord members(kMembersRecord);
  // A negative row means that the leader isn't in the record, as without a team, and gives null.
  const int row = members.RowOf(RolePropQueryMgr::LeaderID());
  return row >= 0 ? MemberOf({members, row}) : nullptr;
}

int TeamDataProvider::GetTeamNum() {
  PATCHABLE();
  return RoleRecord(kMembersRecord).Rows();
}

std::vector<Own<RequestDataInfo>> TeamDataProvider::GetRequestByType(int type) {
  PATCHABLE(type);
  std::vector<Own<RequestDataInfo>> requests;
  for (RoleRow row : RoleRecord(kRequestsRecord)) {
    if (row.Int(6) != type) continue;
    RequestDataInfo& request = *requests.emplace_back(Make<RequestDataInfo>());
    request.uid = row.Int64(0);
    request.fname = row.String(1);
    request.job = row.Int(2);
    request.level = row.Int(3);
    request.sex = row.Int(4);
    request.sword = row.Int(5);
    // The filter above has made column 6 equal to the argument, so either could be stored.
    request.type = type;
    request.guild = "";
    request.time = row.Int64(7);
    request.target = row.String(8);
    request.showDel = request.apply = true;
  }
  return requests;
}

std::vector<Own<RequestDataInfo>> TeamDataProvider::GetArrayRequest() {
  PATCHABLE();
  return GetRequestByType(kArrayRequest);
}

int TeamDataProvider::GetRequestNum() {
  PATCHABLE();
  int requests = 0;
  // The comparison adds 1 for a match and 0 otherwise, which counts without building the request
  // objects.
  for (RoleRow row : RoleRecord(kRequestsRecord)) requests += row.Int(6) == kJoinRequest;
  return requests;
}

// False without a leader. Otherwise only the two conditions together forbid it: a leader on a team
// quest can still be followed outside the big world.
bool TeamDataProvider::LeaderCanBeFollow() {
  PATCHABLE();
  Own<TeamDataInfo> leader = GetLeaderDataInfo();
  return leader && !(GameTools::SceneIsBigWorld(leader->sceneId) && leader->questInGroup > 0);
}

bool TeamDataProvider::CheckAllowConvey(int sceneType) {
  PATCHABLE(sceneType);
  if (!LeaderCanBeFollow()) return false;
  // The setting is a list such as "2,5", which allows scene types 2 and 5. Empty parts are skipped
  // before parsing, so a trailing comma can't match a scene type.
  return std::ranges::any_of(Split(GameData::GetGameData("TeamFollowAllowTransferScene"), ','),
                             [&](std::string_view type) {
                               return !type.empty() && GameTools::IntParse(std::string(type)) == sceneType;
                             });
}

void TeamDataProvider::SetPlayerHp(int64_t rguid, int64_t curHp, int64_t maxHp) {
  PATCHABLE(rguid, curHp, maxHp);
  // Health that arrives before the first SetTeamDatas is dropped.
  if (!mPlayerHpList.IsThere()) return;
  TeamPlayerHp* health = FirstWhere(mPlayerHpList, &TeamPlayerHp::rguid, rguid);
  // A new entry is added first and filled below, so known and new members share the same
  // assignments.
  if (!health) health = mPlayerHpList.emplace_back(Make<TeamPlayerHp>()).Get();
  health->rguid = rguid;
  health->curHp = curHp;
  health->maxHp = maxHp;
}

int64_t TeamDataProvider::GetTeamPlayerMaxHp(int64_t rguid) {
  PATCHABLE(rguid);
  if (!mPlayerHpList.IsThere()) return 0;
  // A member without an entry gives FieldOr's fallback.
  return FieldOr(FirstWhere(mPlayerHpList, &TeamPlayerHp::rguid, rguid), &TeamPlayerHp::maxHp);
}

void TeamDataProvider::SetTeamDatas(const std::vector<Own<TeamDataInfo>>& teamList) {
  PATCHABLE(teamList);
  // From here on the list counts as there, and SetPlayerHp begins to record.
  if (!mPlayerHpList.IsThere()) mPlayerHpList.clear();
  std::erase_if(mPlayerHpList, [&](const Own<TeamPlayerHp>& health) {
    return !FirstWhere(teamList, &TeamDataInfo::rguid, health->rguid);
  });
}

void TeamDataProvider::ClearPlayerHpList() {
  PATCHABLE();
  if (mPlayerHpList.IsThere()) mPlayerHpList.clear();
}

// Resets following to "ended by the player", so it isn't resumed. Health is left alone;
// ClearPlayerHpList empties that.
void TeamDataProvider::Clear() {
  PATCHABLE();
  LastFollowStatus->IsFollow = false;
  LastFollowStatus->Manul = true;
  Convying = false;
}

}  // namespace game
