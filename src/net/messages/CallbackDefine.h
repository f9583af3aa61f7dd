/*
 * Names the numbers by which custom messages are told apart. They are compile-time constants, so
 * they can serve as case labels. The list follows neither the order of the values nor strict
 * groups, and a value may occur twice, so search all of it before adding a number.
 */
#pragma once

#include <cstdint>

namespace game {

// Further ids of custom messages, see CustomHeader. Mostly incoming; CLIENT_CUSTOMMSG_GUILD, _SCREEN_PLAYER
// and _OPTION go out, and SUB_CUSTOMMSG_GUILD_REDPACKET is a sub-command of the guild messages.
class CallbackDefine {
 public:
  static constexpr int32_t SERVER_CUSTOMMSG_SYSINFO = 1;
  static constexpr int32_t SERVER_CUSTOMMSG_SPEECH = 2;
  // This group is split: 60 and 61 here, but 5 to 7 for the three below, so no single range covers
  // it.
  static constexpr int32_t SERVER_CUSTOMMSG_VIRTUALREC_ADD = 60;
  static constexpr int32_t SERVER_CUSTOMMSG_VIRTUALREC_CLEAR = 61;
  static constexpr int32_t SERVER_CUSTOMMSG_VIRTUALREC_UPDATE = 5;
  static constexpr int32_t SERVER_CUSTOMMSG_VIRTUALREC_UPDATE_ROW = 6;
  static constexpr int32_t SERVER_CUSTOMMSG_VIRTUALREC_REMOVE_ROW = 7;
  static constexpr int32_t SERVER_CUSTOMMSG_GUIDE_FIGHT = 10;
  static constexpr int32_t SERVER_CUSTOMMSG_HEART_BEAT = 11;
  static constexpr int32_t SERVER_CUSTOMMSG_PARTNER = 40;
  static constexpr int32_t SERVER_CUSTOMMSG_FRIEND = 50;
  static constexpr int32_t SERVER_CUSTOMMSG_PAYMENT = 80;
  static constexpr int32_t SERVER_CUSTOMMSG_TEAM_PROP_CHANGE = 109;
  static constexpr int32_t SERVER_CUSTOMMSG_PLAYER_ONREADY = 212;
  static constexpr int32_t SERVER_CUSTOMMSG_CROSS_HELP = 457;
  // The values from 700 to 708, without 703, are scattered from here down to
  // SERVER_CUSTOMMSG_SKILL_CONSUME and out of order.
  static constexpr int32_t SERVER_CUSTOMMSG_USE_SKILL = 701;
  static constexpr int32_t SERVER_CUSTOMMSG_SWITCH_LOCATION = 705;
  static constexpr int32_t SERVER_CUSTOMMSG_SITU_DEAD = 410;
  static constexpr int32_t SERVER_CUSTOMMSG_EFFECT = 301;
  static constexpr int32_t SERVER_CUSTOMMSG_SKILL_SUCCESS = 702;
  static constexpr int32_t SERVER_CUSTOMMSG_SKILL_CD_TIME = 700;
  static constexpr int32_t SERVER_CUSTOMMSG_MULTI_SKILL = 704;
  static constexpr int32_t SERVER_CUSTOMMSG_INTERRUPT_SKILL = 706;
  static constexpr int32_t SERVER_CUSTOMMSG_STOPSOCIALACTION = 461;
  static constexpr int32_t SERVER_CUSTOMMSG_SYNC_IK = 707;
  static constexpr int32_t SERVER_CUSTOMMSG_MORPH = 225;
  static constexpr int32_t SERVER_CUSTOMMSG_PLAYER_ACTION = 20;
  static constexpr int32_t SERVER_CUSTOMMSG_GUILD = 34;
  // Differs from the incoming 34, so the two directions can't be swapped for one another.
  static constexpr int32_t CLIENT_CUSTOMMSG_GUILD = 70;
  // Counts among the sub-commands, so its place right after the message ids 60 and 61 means
  // nothing. Don't compare it with a message id.
  static constexpr int32_t SUB_CUSTOMMSG_GUILD_REDPACKET = 62;
  static constexpr int32_t SERVER_CUSTOMMSG_OPTION_MODULE = 724;
  static constexpr int32_t CLIENT_CUSTOMMSG_SCREEN_PLAYER = 361;
  // A search for SERVER_CUSTOMMSG misses this name, as it does SERVER_CUSTOM_DATA_BACK,
  // CHECKINFO_SERVER_TITLE_MSG and NewYearForClient.
  static constexpr int32_t SERVER_CUSTOM_MEMBER_POSITION = 110;
  static constexpr int32_t SERVER_CUSTOM_DATA_BACK = 503;
  static constexpr int32_t SERVER_CUSTOMMSG_PARTNER_PLAY = 600;
  static constexpr int32_t SERVER_CUSTOMMSG_DBM = 726;
  static constexpr int32_t SERVER_CUSTOMMSG_SKILL_CONSUME = 708;
  static constexpr int32_t SERVER_CUSTOMMSG_TLOG = 510;
  static constexpr int32_t MSG_SERVER_CUSTOMMSG_CHAT = 150;
  // The same value as CLIENT_CUSTOMMSG_SCREEN_PLAYER. The id alone doesn't tell the two apart, and
  // one switch can't have both as cases.
  static constexpr int32_t CLIENT_CUSTOMMSG_OPTION = 361;
  static constexpr int32_t MSG_CLIENT_CUSTOMMSG_GAMETIME_MSG = 365;
  static constexpr int32_t CHECKINFO_SERVER_TITLE_MSG = 451;
  static constexpr int32_t SERVER_CUSTOMMSG_RECHOOSE_ROLE = 522;
  static constexpr int32_t NewYearForClient = 141;
};

}  // namespace game
