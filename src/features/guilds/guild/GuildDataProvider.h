#pragma once

#include "features/guilds/guild/GuildBuildRows.h"

namespace game {

class VarList;

// The role's guild, in the order in which the server tells it. Until then its texts are absent.
class ServerGuildData : public Object {
 public:
  Nullable<std::string> guildName;
  int guildRank = 0;  // -1: not in the list
  int guildLevel = 0;
  int guildMember = 0;
  int guildMemberMax = 0;
  Nullable<std::string> guildPresident;
  Nullable<std::string> guildCreatMember;  // the founder
  Nullable<std::string> guildInfo;         // the announcement
  int64_t guildContribute = 0;
  int64_t guildGuidId = 0;
  int guildGuidExp = 0;
  int guildActivity = 0;
  int guildInLimit = 0;
  Nullable<std::string> guildFlagId;
  int guildAutoClean = 0;
  int guildSetMerge = 0;
  int64_t guildTotalPower = 0;
};

// For the scripts' lists.
class GuildMember : public Object {
 public:
  int64_t guid = 0;
  Nullable<std::string> name;
  int level = 0, job = 0, sex = 0, position = 0;
  int64_t contribute = 0, contributehis = 0;  // now, and ever
  int active = 0;
  int64_t guildGuidId = 0, lasttime = 0, power = 0, HeadFrame = 0, partnerID = 0;
};

// What the server has told of the role's guild, and the guild's daily requests.
class GuildDataProvider {
 public:
  static inline int64_t RedPoint = 0;  // 1: a red packet waits
  static inline Own<ServerGuildData> guilddata = Make<ServerGuildData>();

  static void GetSubMsgGuildInCustomPanel(VarList& args);  // the main screen's handler of message 34
  static void SetMyGuildData(const VarList& args);
  static void FollowRole(int64_t rguid);  // forgets what was told to another one

  static std::vector<Own<GuildBuildDataInfo>> GetGuildBuildDataList();
  static int GetLordState();
  static bool GetOpenLordActivityState();

  static void SendMsgCheckIn();
  static void SendMsgGetRedpacket();
  // For scripts to patch.
  static void RecCheckInMessage(VarList& varList);
  static void RecRedPackMessage(VarList& varList);

 private:
  OPEN_TO_SCRIPTS;

  static inline int64_t mRoleGuid = 0;
};

}  // namespace game
