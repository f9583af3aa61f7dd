#pragma once

#include "features/guilds/rankings/RankEntries.h"

namespace game {

class RecordToModel;

// The names of the server's rank lists, the requests for them, and what their cells share. RankPanel has the
// lists.
class RankDataProvider {
 public:
  enum class DoubleAwardType { BountyMission, NinjaCultivation, XiaoInvasion };

  static inline int CLIENT_CUSTOMMSG_GUILD = 70;
  static inline int CHECKINFO_CLIENT_TITLE_MSG = 885;  // about another player, with one of the next four
  static inline int CHECKINFO_CLIENT_CUSTOMMSG_INFO = 0;
  static inline int CHECKINFO_CLIENT_GETPLAYEREQUTP_INDEX = 1;
  static inline int CHECKINFO_CLIENT_GETPLAYER_STAT = 2;
  static inline int CHECKINFO_CLIENT_GETPLAYERINFO_CHATLINK = 3;
  static inline int CLIENT_CUSTOMMSG_WORLD_RANK = 963;
  static inline int C_2S_QUERY_RANK_LIST = 0, C_2S_QUERY_FIRST_RANK_LIST = 1;
  static inline int SERVER_CUSTOMMSG_WORLD_RANK = 400;
  static inline int S_2C_QUERY_RANK_LIST = 0, S_2C_QUERY_FIRST_RANK_LIST = 1;

  static inline std::string player_fight_power_rank_list_Record = "player_fight_power_rank_list";
  static inline std::string partner_fight_power_rank_list_Record = "Partner_Fighting_Capacity_rank_list";
#define LIST(name) static inline std::string name = #name
  LIST(level_rank_list);
  LIST(guild_fight_power_rank_list);
  LIST(adventure_book_rank_list);
  LIST(renown_rank_list);
  LIST(war_medal_rank_list);
  LIST(single_matching_rank_list);
  LIST(multi_matching_rank_list);
  LIST(tower_scene_best_scores);
  LIST(ninja_arena_rank_list);
  // By the slot of the piece.
  LIST(equip_fight_power_rank_list_1);
  LIST(equip_fight_power_rank_list_2);
  LIST(equip_fight_power_rank_list_3);
  LIST(equip_fight_power_rank_list_4);
  LIST(equip_fight_power_rank_list_5);
  LIST(equip_fight_power_rank_list_6);
  LIST(equip_fight_power_rank_list_7);
  LIST(equip_fight_power_rank_list_8);
  LIST(equip_fight_power_rank_list_9);
  LIST(equip_fight_power_rank_list_10);
  // Of teams.
  LIST(multi_scene_rank_list_1);
  LIST(multi_scene_rank_list_2);
  LIST(multi_scene_rank_list_3);
  LIST(multi_scene_rank_list_4);
  LIST(multi_scene_rank_list_5);
  LIST(multi_scene_rank_list_6);
  LIST(multi_scene_rank_list_7);
  LIST(multi_scene_rank_list_8);
  LIST(multi_scene_rank_list_9);
  LIST(multi_scene_rank_list_10);
  LIST(multi_scene_rank_list_11);
  LIST(multi_scene_rank_list_12);
  LIST(multi_scene_rank_list_13);
  LIST(multi_scene_rank_list_14);
  LIST(multi_scene_rank_list_15);
  LIST(multi_scene_rank_list_16);
  LIST(multi_scene_rank_list_17);
  LIST(multi_scene_rank_list_18);
#undef LIST
  // Which of the numbered lists a record is; 0 when none.
  HIDDEN static int EquipmentListNumber(const std::string& record);
  HIDDEN static int TeamListNumber(const std::string& record);

  static void SendRankTypeInfo(const std::string& RecordName);
  static void SendShouShaInfo(int Id);  // asks for first places
  static void sendMessage_GetEquipDataList(int64_t uid, int index);
  static void sendMessage_GetPartnerData(int64_t uid);
  static void SendMsgGetGuildInfo(int64_t guildId);

  static void GetTowerList(std::vector<Own<Tower_scene_best_scores>>& tableData);  // appends the role's
  static std::vector<Own<RecordToModel>> ModeTypeE();
  static std::optional<std::string> GetPlayerHeadIcon(int job, int sex, int64_t partnerId);
  // Puts a frame beside a head's picture, in place of an earlier one. -1 only takes that away; 0 does
  // nothing.
  static void GetFrameTitle(SceneObject& obj, int64_t kuangId, bool showEffect);
  static std::string GetEquipmentIconDi(int equip_colorlevel);

  static bool OutDoubleLimitTime(int type, const std::string& _num, int mask);
  // How a kind of rewards is doubled: 0 not, 1 normally, 2 specially.
  static int GetAwardIconData(int type, int mask);
};

}  // namespace game
