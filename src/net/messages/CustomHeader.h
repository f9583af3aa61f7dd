/*
 * Fixes the numbers that custom messages carry: an id in front, then for some of them a value from
 * one of the sub-command lists. Nothing here computes or keeps state; code that builds or takes
 * apart a message picks the constants in that order. Both ends of the connection must agree on
 * them, so a number can't be changed on this side alone. A number has a meaning only together with
 * its direction, and a sub-command only together with its list.
 */
#pragma once

#include <cstdint>

namespace game {

// Ids of custom messages, the first argument that each of them carries. Incoming and outgoing ids are number
// spaces of their own: SERVER_, MSG_SERVER_ and CHECKINFO_SERVER_ come in, all others go out, except that
// MSG_CLIENT_CUSTOMMSG_GAMETIME_MSG comes in.
class CustomHeader {
 public:
  static constexpr int32_t CLIENT_CUSTOMMSG_HEART_BEAT = 4;
  static constexpr int32_t CLIENT_CUSTOMMSG_GUIDE_FIGHT = 9;
  static constexpr int32_t CLIENT_CUSTOMMSG_GM = 100;
  static constexpr int32_t CLIENT_CUSTOMMSG_USE_SKILL = 200;
  static constexpr int32_t CLIENT_CUSTOMMSG_INTERRUPT_CURRENT_SKILL = 201;
  static constexpr int32_t CLIENT_CUSTOMMSG_SKILL_HIT_TARGET = 202;
  static constexpr int32_t CLIENT_CUSTOMMSG_SKILL_SYCSTATE = 203;
  static constexpr int32_t CLIENT_CUSTOMMSG_SELECT_TARGET = 204;
  static constexpr int32_t CLIENT_CUSTOMMSG_PARTNER_USE_SKILL = 207;
  static constexpr int32_t CLIENT_CUSTOMMSG_CLIENT_FIGHT = 219;
  // The ids don't stand in order of value, so search the whole class before giving a new message a
  // number: 355 comes before 354 here, and 301 follows 525.
  static constexpr int32_t SERVER_CUSTOMMSG_SERVER_TIME = 355;
  static constexpr int32_t SERVER_CUSTOMMSG_ITEM_DROP = 354;
  static constexpr int32_t CLIENT_CUSTOMMSG_CHECKED_SELECTROLE = 360;
  static constexpr int32_t CLIENT_CUSTOMMSG_GAMETIME = 363;
  static constexpr int32_t SERVER_CUSTOMMSG_GAMETIME = 365;
  // The two directions can use different numbers for one subject: this comes in as 366, while
  // CLIENT_CUSTOMMSG_WEATHER goes out as 482.
  static constexpr int32_t SERVER_CUSTOMMSG_WEATHER = 366;
  static constexpr int32_t MSG_CLIENT_CUSTOMMSG_TEAM = 400;
  static constexpr int32_t MSG_CLIENT_CUSTOMMSG_MULTISCENE = 401;
  static constexpr int32_t MSG_CLIENT_CUSTOMMSG_TOWERSCENE = 402;
  static constexpr int32_t CLIENT_CUSTOMMSG_NPC_CREATED = 404;
  static constexpr int32_t CLIENT_CUSTOMMSG_AUTO_FIGHT_STATE = 405;
  static constexpr int32_t CLIENT_CUSTOMMSG_AUTO_FINDPATH_STATE = 406;
  static constexpr int32_t CLIENT_CUSTOMMSG_PAYMENT = 462;
  static constexpr int32_t MSG_CLIENT_CUSTOMMSG_QUEST_ANSWER_MSG = 465;
  static constexpr int32_t CLIENT_CUSTOMMSG_GLOBAL_EVENT_NPC = 467;
  static constexpr int32_t MSG_CLIENT_CUSTOMMSG_QTE_MSG = 468;
  static constexpr int32_t CLIENT_CUSTOMMSG_WEATHER = 482;
  // SERVER_CUSTOMMSG_PREPARE_PANEL is 501 too. They don't clash, because this one goes out and the
  // other comes in.
  static constexpr int32_t CLIENT_CUSTOMMSG_ANSWER = 501;
  static constexpr int32_t CLIENT_CUSTOMMSG_PARTNER = 510;
  static constexpr int32_t CLIENT_CUSTOMMSG_FRIEND = 511;
  static constexpr int32_t MSG_CLIENT_CUSTOMMSG_CHAPTER = 512;
  // MSG_CLIENT_CUSTOMMSG_SWITCH_SCENE is 519 as well and also goes out, so the id alone doesn't
  // tell which name the sender used.
  static constexpr int32_t CLIENT_CUSTOMMSG_SWITCH_SCENE = 519;
  static constexpr int32_t CLIENT_CUSTOMMSG_GET_SERVERTIME = 521;
  static constexpr int32_t CLIENT_CUSTOMMSG_PICK_UP_DROP_ITEM = 522;
  static constexpr int32_t CLIENT_CUSTOMMSG_TRIGGER_EVENT = 523;
  static constexpr int32_t CLIENT_CUSTOMMSG_TRAP_EVENT = 525;
  static constexpr int32_t CLIENT_CUSTOMMSG_REQUEST_MOVE = 301;
  static constexpr int32_t CLIENT_CUSTOMMSG_ASSIST_NPC_MOVE = 302;
  static constexpr int32_t CLIENT_CUSTOMMSG_REQUEST_FASTRUN = 303;
  static constexpr int32_t CLIENT_CUSTOMMSG_QUEST = 880;
  static constexpr int32_t CLIENT_CUSTOMMSG_GATHER_MSG = 881;
  static constexpr int32_t CLIENT_CUSTOMMSG_APPRENTICE = 892;
  static constexpr int32_t CLIENT_CUSTOMMSG_USEMED = 516;
  static constexpr int32_t CLIENT_CUSTOMMSG_PLAY_ACTION = 553;
  static constexpr int32_t CLIENT_SERVER_TEAM_ADDEX_MESSAGE = 556;
  static constexpr int32_t CLIENT_CUSTOMMSG_BUFF = 558;
  static constexpr int32_t MSG_CLIENT_CUSTOMMSG_HIREDKILLER_MSG = 571;
  static constexpr int32_t CLIENT_CUSTOMMSG_SKILL = 514;
  static constexpr int32_t CLIENT_CUSTOMMSG_SYNC_IK = 205;
  static constexpr int32_t CLIENT_CUSTOMMSG_QUEST_FLOW = 469;
  static constexpr int32_t CLIENT_CUSTOMMSG_ACTION_BROADCAST = 11;
  // One number serves both directions: 226 goes out under this name and comes in under the next.
  static constexpr int32_t CLIENT_CSTOMMSG_NPC_HATE = 226;
  static constexpr int32_t SERVER_CSTOMMSG_NPC_HATE = 226;
  static constexpr int32_t CLIENT_CUSTOMMSG_SET_DOWNLOAD_STATE = 12;
  static constexpr int32_t CHECKINFO_CLIENT_TITLE_MSG = 885;
  static constexpr int32_t CLIENT_CUSTOMMSG_COMRADE_MSG = 897;
  static constexpr int32_t CLIENT_CUSTOMMSG_SEND_TIMESCALE = 206;
  static constexpr int32_t CLIENT_CUSTOMMSG_CARRIER_MSG = 483;
  // Equal to SERVER_CUSTOMMSG_GAMETIME, which comes in too. A switch over incoming ids can name
  // only one of them, since C++ rejects equal case labels.
  static constexpr int32_t MSG_CLIENT_CUSTOMMSG_GAMETIME_MSG = 365;
  static constexpr int32_t MSG_SERVER_CUSTOMMSG_TEAM_LOGIC_STATE_CHANGE = 130;
  static constexpr int32_t SERVER_CUSTOMMSG_TEAM_LEADER_LAST_OBJECT_CHANGE = 131;
  static constexpr int32_t MSG_SERVER_CUSTOMMSG_SCENE_DAMAGE = 132;
  static constexpr int32_t SERVER_CUSTOM_MEMBER_POSITION = 110;
  static constexpr int32_t SERVER_CUSTOMMSG_BASE_AREA = 492;
  static constexpr int32_t CLIENT_CUSTOMMSG_BASE_AREA = 903;
  static constexpr int32_t CLIENT_CUSTOMMSG_SWITCH_BRANCH = 528;
  static constexpr int32_t SERVER_CUSTOMMSG_BRANCH = 499;
  static constexpr int32_t MSG_CLIENT_CUSTOMMSG_SWITCH_SCENE = 519;
  static constexpr int32_t CLIENT_CUSTOMMSG_SMALL_FIGHT = 487;
  static constexpr int32_t SERVER_CUSTOMMSG_SMALL_FIGHT = 500;
  static constexpr int32_t CLIENT_CUSTOMMSG_PREPARE_PANEL = 488;
  static constexpr int32_t SERVER_CUSTOMMSG_PREPARE_PANEL = 501;
  static constexpr int32_t CLIENT_CUSTOMMSG_COMMON_REPORT_LOG = 1000;
  static constexpr int32_t SERVER_CUSTOMMSG_GM_LEVEL = 902;
  static constexpr int32_t CLIENT_CUSTOMMSG_THINKING_DATA = 998;
  static constexpr int32_t CLIENT_CUSTOMMSG_SKILL_BAR_UNLOCK = 513;
  static constexpr int32_t CLIENT_CUSTOMMSG_GUILD = 70;
  static constexpr int32_t CLIENT_CUSTOMMSG_DATA_BACK = 568;
  static constexpr int32_t CLIENT_CUSTOMMSG_TLOG = 574;
  static constexpr int32_t CLIENT_CUSTOMMSG_RANDOM_PLAY = 490;

  // Sub-commands: the first value after the id.
  enum PrepareType : int32_t {
    // Zero is the refusal, so a variable that was merely zero-initialized doesn't read as consent.
    PREPARE_PANEL_REFUSE = 0,
    PREPARE_PANEL_AGREE = 1,
  };
  // The enums are unscoped: their values convert to int32_t without a cast, and all of them share
  // the scope of the class, so no two enumerators may have the same name.
  enum Prepare_Opt : int32_t {
    S2C_PREPARE_OPEN_PANEL = 0,
    S2C_PREPARE_PANEL_RESULT = 1,
  };
  // The fixed underlying type lets any int32_t be cast to the enum, listed or not. A 7 becomes a
  // SmallFightMode that equals none of these, so a switch over received values has to allow for
  // that.
  enum SmallFightMode : int32_t {
    S2C_SMALL_FIGHT_BATTLE_INFO = 0,
    S2C_SMALL_FIGHT_UPDATE_SCORE = 1,
    S2C_SMALL_FIGHT_PLAYER_STATE = 2,
    S2C_SMALL_FIGHT_TIME_END = 3,
    S2C_SMALL_FIGHT_FINISH = 4,
    S2C_SMALL_FIGHT_DEL_MEMBER = 5,
    S2C_SMALL_FIGHT_WAIT_INFO = 6,
  };
  // Counts from 0 again: 1 is C2S_SMALL_FIGHT_EXIT here but S2C_SMALL_FIGHT_UPDATE_SCORE in
  // SmallFightMode.
  enum SALL_FIGHT_MODE : int32_t {
    C2S_SMALL_FIGHT_APPLY_FIGHT = 0,
    C2S_SMALL_FIGHT_EXIT = 1,
    C2S_SMALL_FIGHT_USE_SKILL = 2,
  };
  enum SMAL_FIGHT : int32_t {
    C2S_SMALL_FIGHT_PICKUP = 2,
  };
  // The sides are single bits and SMALL_CAMP_BOTH is their union, 1 | 2 = 3. A test with & finds
  // either side in it: 3 & SMALL_CAMP_RIGHT gives 2.
  enum CampSide : int32_t {
    SMALL_CAMP_LEFT = 1,
    SMALL_CAMP_RIGHT = 2,
    SMALL_CAMP_BOTH = 3,
  };
  enum OnlineStatus : int32_t {
    SF_PLAYER_STATE_ONLINE = 0,
    SF_PLAYER_STATE_OFFLINE = 1,
    SF_PLAYER_STATE_LEAVE = 2,
  };
  // Starts at 1, so a 0 matches no entry.
  enum ChapterCustom : int32_t {
    ChapterCustom_Enter = 1,
    ChapterCustom_Complete = 2,
    ChapterCustom_RecvStarReward = 3,
    ChapterCustom_SweepLevel = 4,
    ChapterCustom_BuyCount = 5,
    ChapterCustom_Quit = 6,
    ChapterCustom_StoryBegin = 7,
    ChapterCustom_StoryEnd = 8,
  };
  enum E_RANDOMPLAY_MSG : int32_t {
    E_RANDOMPLAY_GET_QUEST = 0,
    E_RANDOMPLAY_RESET = 1,
  };
  enum CLIENT_FIGHT_MSG : int32_t {
    C2S_FIGHT_TYPE_SKILL_BEGIN = 0,
    C2S_FIGHT_TYPE_SKILL_HIT = 1,
    C2S_FIGHT_TYPE_SKILL_EFFECT = 2,
  };
  enum BRAMOL_LOG_TYPE : int32_t {
    BRAMOL_LOG_LEVEL_FLOW = 1,
    BRAMOL_LOG_MAIL_FLOW = 2,
    BRAMOL_LOG_SOCIAL_FLOW = 3,
    BRAMOL_LOG_TUTORIAL_START = 4,
    BRAMOL_LOG_TUTORIAL_STEP = 5,
    BRAMOL_LOG_RESOURCE_LOAD = 6,
    BRAMOL_LOG_TUTORIAL_END = 7,
    BRAMOL_LOG_TASK_FLOW = 8,
    BRAMOL_LOG_GUILD_CREATE = 9,
    BRAMOL_LOG_GUILD_DELETE = 10,
    BRAMOL_LOG_GUILD_MEMBER = 11,
    BRAMOL_LOG_GUILD_LEVEL_FLOW = 12,
    BRAMOL_LOG_SETTING_FLOW = 13,
    BRAMOL_LOG_SHOP_FLOW = 14,
    // The explicit value matters here: the list jumps from 14 to 19, and without it this entry
    // would become 15.
    BRAMOL_LOG_ROLE_LOGOUT = 19,
  };
};

}  // namespace game
