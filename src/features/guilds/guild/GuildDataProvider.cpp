/*
 * Keeps what the server tells of the role's guild and sends the guild's daily requests. A message
 * enters through GetSubMsgGuildInCustomPanel, which goes by its argument 2 to fill the summary or
 * set the red point. FollowRole drops both when another role takes over. The buildings are not
 * kept here but read from the role's "GuildBuild" record at each call.
 */
#include "features/guilds/guild/GuildDataProvider.h"

#include "net/messages/CustomHeader.h"
#include "net/values/VarList.h"
#include "session/commands/GameCommand.h"
#include "session/role/RolePropQueryMgr.h"
#include "session/role/RoleRecord.h"

namespace game {

namespace {
constexpr int kCheckIn = 57, kTakeRedPacket = 62;
}

void GuildDataProvider::GetSubMsgGuildInCustomPanel(VarList& args) {
  PATCHABLE(args);
  constexpr int kSummary = 11, kRedPoint = 69;
  // Argument 2 tells the kind of message and its contents start at argument 3. Other kinds are
  // passed over.
  if (args.GetInt(2) == kSummary) SetMyGuildData(args);
  if (args.GetInt(2) == kRedPoint) RedPoint = args.GetInt64(3);
}

void GuildDataProvider::SetMyGuildData(const VarList& args) {
  PATCHABLE(args);
  // The existing object is overwritten in place. Arguments 3 to 19 follow the order of the fields
  // in ServerGuildData, so a field added in the middle shifts the numbers after it.
  ServerGuildData& guild = *guilddata;
  guild.guildName = args.GetString(3);
  guild.guildRank = args.GetInt(4);
  guild.guildLevel = args.GetInt(5);
  guild.guildMember = args.GetInt(6);
  guild.guildMemberMax = args.GetInt(7);
  guild.guildPresident = args.GetString(8);
  guild.guildCreatMember = args.GetString(9);
  guild.guildInfo = args.GetString(10);
  guild.guildContribute = args.GetInt64(11);
  guild.guildGuidId = args.GetInt64(12);
  guild.guildGuidExp = args.GetInt(13);
  guild.guildActivity = args.GetInt(14);
  guild.guildInLimit = args.GetInt(15);
  guild.guildFlagId = args.GetString(16);
  guild.guildAutoClean = args.GetInt(17);
  guild.guildSetMerge = args.GetInt(18);
  guild.guildTotalPower = args.GetInt64(19);
}

void GuildDataProvider::FollowRole(int64_t rguid) {
  PATCHABLE(rguid);
  // The exchange stores the new guid and returns the old one, so a second call for the same role
  // keeps its data.
  if (std::exchange(mRoleGuid, rguid) == rguid) return;
  RedPoint = 0;
  // A new object puts all numbers back to their defaults and makes the texts absent again.
  guilddata = Make<ServerGuildData>();
}

std::vector<Own<GuildBuildDataInfo>> GuildDataProvider::GetGuildBuildDataList() {
  PATCHABLE();
  std::vector<Own<GuildBuildDataInfo>> buildings;
  for (RoleRow row : RoleRecord("GuildBuild")) {
    GuildBuildDataInfo& building = *buildings.emplace_back(Make<GuildBuildDataInfo>());
    building.type = row.Int(0);
    building.level = row.Int(1);
    building.build = row.Int(2);
    building.finish_time = row.Int64(3);
  }
  return buildings;
}

int GuildDataProvider::GetLordState() {
  PATCHABLE();
  return RolePropQueryMgr::ActivityConvoyLord();
}

bool GuildDataProvider::GetOpenLordActivityState() {
  PATCHABLE();
  // Just state 1 counts as open.
  return GetLordState() == 1;
}

void GuildDataProvider::SendMsgCheckIn() {
  PATCHABLE();
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_GUILD, kCheckIn);
}

void GuildDataProvider::SendMsgGetRedpacket() {
  PATCHABLE();
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_GUILD, kTakeRedPacket);
}

void GuildDataProvider::RecCheckInMessage(VarList& varList) {
  PATCHABLE(varList);
}

void GuildDataProvider::RecRedPackMessage(VarList& varList) {
  PATCHABLE(varList);
}

}  // namespace game
