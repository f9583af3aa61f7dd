/*
 * Gathers the shared vocabulary of the client: string constants, numbered states and kinds, and
 * small records passed between systems and panels. The class serves as a namespace and has no
 * state of its own beyond the constants. The enumerations have int as their fixed base, so a
 * number without a listed member can still be cast to one, and a switch should allow for it. Many
 * members get their number from their position, so inserting or reordering them shifts those that
 * follow.
 */
#pragma once

#include "app/events/Callbacks.h"
#include "engine/core/Nullable.h"
#include "engine/core/math/Math.h"
#include "net/values/ObjID.h"

namespace game {

// The names of what the server keeps, ClientConstDefine::Level, and the states, kinds and small records that
// go with them. An enumeration whose members carry no prefix of their own is an enum class.
class ClientConstDefine {
 public:
// Here both macros only declare, and NAMED leaves its text unused; ClientConstDefine.cpp expands
// the same list again to give the values. They are undefined afterwards so that the second
// expansion can set its own.
#define NAME(constant) static const std::string constant;
#define NAMED(constant, text) static const std::string constant;
#include "app/defines/ClientConstDefine.def"
#undef NAME
#undef NAMED

  static constexpr int64_t FireNpcConfig = 69901032;
  static constexpr int64_t DiffcultChapterID = 70201001;  // the first of the difficult dungeon chapters

  // Numbered without gaps from 1 to 38, so 0 is no request. A new member belongs at the end: one
  // put in the middle would renumber all that follow.
  enum FriendSubMsg : int {
    REQUESTTYPE_JOIN_SINGLEPLAYER = 1,
    REQUESTTYPE_EXCHANGE,
    REQUESTTYPE_GUILD,
    REQUESTTYPE_FRIEND,
    REQUESTTYPE_BLACKLIST,
    REQUESTTYPE_ACTION,
    REQUESTTYPE_INVITE_STUTDENT,
    REQUESTTYPE_INVITE_TEACHER,
    REQUESTTYPE_FREE_TEACHRELATION,
    REQUESTTYPE_MARRIAGE,
    REQUESTTYPE_DIVORCMENT,
    REQUESTTYPE_CLIECKNEWS,
    REQUESTTYPE_CORPS,
    REQUESTTYPE_TRANS_TOOL,
    REQUESTTYPE_CHALLENGE,
    REQUESTTYPE_INVITE_SINGLEPLAYER,
    REQUESTTYPE_INVITE_SMALLTEAM,
    REQUESTTYPE_JOIN_LARGETEAM,
    REQUESTTYPE_RANK_CHALLENGE,
    REQUESTTYPE_LIFE_JOB_SHARE,
    REQUESTTYPE_GET_ON_BATTLERCARRIER,
    REQUESTTYPE_INVITEBC,
    REQUESTTYPE_DUEL,
    REQUESTTYPE_GET_ON_MOUNT,
    REQUESTTYPE_INVITE_MOUNT,
    REQUESTTYPE_INVITE_CHATROOM,
    REQUESTTYPE_INVITE_ENTER_CLONE,
    REQUESTTYPE_INVITE_ARENATEAM,
    REQUESTTYPE_GUILD_RELATION,
    REQUESTTYPE_JOIN_CAMPWAR,
    REQUESTTYPE_DELETE_FRIEND,
    REQUESTTYPE_JOIN_TEAM,
    REQUESTTYPE_INVITE_TEAM,
    REQUESTTYPE_TEAM_FALLIN,
    REQUESTTYPE_INVITE_GUILD,
    REQUESTTYPE_DELETE_TEACHER,
    REQUESTTYPE_DELETE_STUDENT,
    REQUESTTYPE_TEAM_INVITECREATETEAM
  };

  // Two groups share the type. The first eleven run from 0 to 10; from MMODE_MOTION_HITBACK on,
  // the values are multiples of 256, as 6400 is 25 * 256 and 6656 is 26 * 256. The low byte of the
  // second group is therefore zero.
  enum MOTION_MODE : int {
    MMODE_STOP,
    MMODE_MOTION,
    MMODE_JUMP,
    MMODE_JUMPTO,
    MMODE_FLY,
    MMODE_SWIM,
    MMODE_DRIFT,
    MMODE_CLIMB,
    MMODE_SLIDE,
    MMODE_SINK,
    MMODE_LOCATE,
    MMODE_MOTION_HITBACK = 6400,
    MMODE_MOTION_HITAIR = 6656,
    MMODE_MOTION_HITGROUND = 6912,
    MMODE_MOTION_SPRINT = 7168,
    MMODE_MOTION_DEAD = 7424,
    MMODE_MOTION_MOVE_NO_ROTATION = 7680,
    MMODE_MOTION_ROTATION = 7936,
    MMODE_MOTION_DASH = 8192,
    MMODE_MOTION_PASSIVE = 8448,
    MMODE_MOTION_DRAG = 8704,
    MMODE_MOTION_ATKMOVE1 = 8960,
    MMODE_MOTION_ATKMOVE2 = 9216,
    MMODE_MOTION_ATKMOVE3 = 9472,
    MMODE_MOTION_ATKMOVE4 = 9728,
    MMODE_MOTION_ATKMOVE5 = 9984,
    MMODE_MOTION_ATKMOVE6 = 10240,
    MMODE_MOTION_ATKMOVE7 = 10496,
    MMODE_MOTION_ATKMOVE8 = 10752,
    MMODE_MOTION_ATKSTOP = 11008,
    MMODE_MOTION_CARRYMOVE = 11264,
    MMODE_MOTION_CARRYSTOP = 11520,
    MMODE_MOTION_FIGHT_HOVER = 11776,
    MMODE_MOTION_STRIKE_SKILL_STOP = 12032,
    MMODE_MOTION_SPURT = 12288,
    MMODE_MOTION_COMPEL_STOP = 12544,
    MMODE_MOTION_ROTATION_IMA = 12800,
    MMODE_MOTION_EMBRACE = 13056,
    MMODE_MOTION_SNATCH = 13312,
    MMODE_MOTION_CLIMBING_TREE = 13568,
    MMODE_MOTION_CLIMBINGOff_TREE = 13824,
    // The row jumps here from 54 * 256 to 59 * 256, so the values can't be worked out by counting
    // members.
    MMODE_MOTION_HANDSTAND_FOLLOW = 15104,
    MMODE_MOTION_HANDSTAND_FOLLOW_STOP = 15360,
    MMODE_MOTION_CLIENT_SPRINT = 15616
  };

  // Runs from 0 for AI_STATE_BORN to 8 for AI_STATE_ALERT. A zeroed variable thus reads as
  // AI_STATE_BORN, not as unknown.
  enum AI_STATE_MODE : int {
    AI_STATE_BORN,
    AI_STATE_PATROL,
    AI_STATE_FIGHT,
    AI_STATE_BACK,
    AI_STATE_DIED,
    AI_STATE_FOLLOW,
    AI_STATE_ESCAPE,
    AI_RECUPERATE,
    AI_STATE_ALERT
  };

  // Bit flags of what the player may do with an event NPC.
  enum NpcHandleType : int {
    // Each member is one bit, so they combine: picking up and clicking is 1 | 4 = 5, and 5 & 2 is
    // 0, so such an NPC can't be pushed. Test with &, not ==. A new flag must be the next power of
    // two, 256.
    EVENT_NPC_HANDLE_CAN_PICK_UP = 1,
    EVENT_NPC_HANDLE_CAN_PUSH = 2,
    EVENT_NPC_HANDLE_CAN_CLICK = 4,
    EVENT_NPC_HANDLE_CAN_BE_DAMAGE = 8,
    EVENT_NPC_HANDLE_CAN_GATHER = 16,
    EVENT_NPC_HANDLE_CAN_TALKDETECTION = 32,
    EVENT_NPC_HANDLE_CAN_SITDOWN = 64,
    EVENT_NPC_HANDLE_CAN_FIRE = 128
  };

  // Ranges of cool-down ids.
  enum COOL_DOWN_MODE : int {
    // The two ranges don't overlap, so an id alone shows its kind: 7500 lies among the items,
    // 20000001 among the skills.
    COOLDOWN_ITEM_BEGIN = 7000,
    COOLDOWN_ITEM_END = 8000,
    COOLDOWN_SKILL_BEGIN = 20000000,
    COOLDOWN_SKILL_END = 30000000
  };

  enum JUMP_STEP_MODE : int { STEP_0, STEP_1, STEP_2 };
  enum E_WORLD_WAR_SQUAD_TYPE : int {
    WORLD_WAR_SQUAD_TYPE_NONE,
    WORLD_WAR_SQUAD_TYPE_FEEL,
    WORLD_WAR_SQUAD_TYPE_MEDICAL,
    WORLD_WAR_SQUAD_TYPE_SEAL,
    WORLD_WAR_SQUAD_TYPE_RAID
  };

  enum E_WORLD_WAR_TRAP_VISUAL : int { WORLD_WAR_TRAP_VISUAL_NO, WORLD_WAR_TRAP_VISUAL_YES };
  enum E_WORLD_WAR_CAMP : int { WORLD_WAR_CAMP_NONE, WORLD_WAR_CAMP_RED, WORLD_WAR_CAMP_BLUE };
  // Being scoped, its members need the type's name and a cast to become an int, unlike the plain
  // enumerations around it.
  enum class RM_FORCE_STATE : int { NONE, SAFE, FIGHT };
  enum RealSexType : int { REAL_SEX_NONE, REAL_SEX_MAN, REAL_SEX_WOMAN };
  enum BuffEffect : int {
    BUFF_EFFECT_NORMAL,
    BUFF_EFFECT_PETRIFICATION,
    BUFF_EFFECT_SNEER,
    BUFF_EFFECT_SPURT,
    BUFF_EFFECT_FLOATED,
    BUFF_EFFECT_CONTINUOUS
  };

  // Kinds of operating events.
  enum PayAwardType : int {
    // Stands for no event at all, because 0 is already a kind of its own, the one-day recharge.
    OPERATING_ACTIVITY_TYPE_NIL = -1,
    OPERATING_ACTIVITY_TYPE_ONE_DAY_RECHARGE,
    OPERATING_ACTIVITY_TYPE_ACCUMULATIVE_RECHARGE,
    OPERATING_ACTIVITY_TYPE_CONTINUOUS_RECHARGE,
    OPERATING_ACTIVITY_TYPE_ONCE_RECHARGE,
    OPERATING_ACTIVITY_TYPE_ONE_DAY_COST,
    OPERATING_ACTIVITY_TYPE_ACCUMULATIVE_COST,
    OPERATING_ACTIVITY_TYPE_CONTINUOUS_LOGIN,
    OPERATING_ACTIVITY_TYPE_CONTINUOUS_DAY_RECHARGE,
    OPERATING_ACTIVITY_TYPE_JIGSAW,
    OPERATING_ACTIVITY_TYPE_MAGATAMA,
    OPERATING_ACTIVITY_TYPE_TIMETOSTRENGTHEN,
    OPERATING_ACTIVITY_TYPE_SHURIKEN,
    OPERATING_ACTIVITY_TYPE_TIEM_DOUBLE_REWARD,
    OPERATING_ACTIVITY_TYPE_LEVEL_ACTIVE_RANK,
    OPERATING_ACTIVITY_TYPE_LEVEL_PACK,
    OPERATING_ACTIVITY_TYPE_TEHUI_PACK,
    OPERATING_ACTIVITY_TYPE_THREE_DAY,
    OPERATION_ACTIVITY_TYPE_EVERYDAY_CHARGE,
    OPERATING_ACTIVITY_TYPE_FIGHT_REACH,
    OPERATING_ACTIVITY_TYPE_FIGHT_RANK,
    OPERATING_ACTIVITY_TYPE_GUILD_ACTIVE_TYPE,
    // Set by hand: the member before it is 20, so 21 to 23 have no name. Counting resumes from 24.
    OPERATING_ACTIVITY_TYPE_QIANDAO_ACTIVE_TYPE = 24,
    OPERATING_ACTIVITY_TYPE_NewYearQiFU_ACTIVE_TYPE,
    OPERATING_ACTIVITY_TYPE_NewYearFindItem_ACTIVE_TYPE,
    OPERATING_ACTIVITY_TYPE_NewYearBoss_ACTIVE_TYPE,
    OPERATING_ACTIVITY_TYPE_NewYearWish_ACTIVE_TYPE,
    // Also set by hand; the member before it is 28, which leaves 29 without a name.
    OPERATING_ACTIVITY_TYPE_NewYearAward_ACTIVE_TYPE = 30
  };

  enum class CheckNpcType : int { None, World, HandStand, Talk };
  // PARTNER_BATTLE counts from 0, so a message whose number was left at zero reads as
  // SUB_CREATE_PARTNER.
  enum class HitType : int { NormalHit, DoubleHit };
  // Sub-messages of the partner-battle server message.
  enum PARTNER_BATTLE : int { SUB_CREATE_PARTNER, SUB_DESTORY_PARTNER, SUB_PARTNER_ANG, SUB_PARTNER_ALIVE };
  // Activity ids.
  enum BATTLE_ACTIVITY : int {
    // The ids are given one by one and are sparse, so they can't serve as indexes, and a new
    // activity needs its own number.
    DAILY_DELEGATE = 2,
    NINJA_BATTLE = 4,
    GUILD_DELEGATE = 9,
    TREASURE_HUNTER = 23,
    BOUNTY_BOOK = 39
  };

  // Lock-on marker display.
  enum class LOCKEFFECTTYPE : int { NONE, SHOW, HIDE, HIDE_SELECT, HIDE_BOX, SHOW_BOX };
  enum class LOCKTARGETTYPE : int { NONE, AUTO, HAND };

  // Colours as the rich text and labels take them.
  struct ColorDef {
    static constexpr const char* MainLeftPanel_Select = "#f8e6d0";
    static constexpr const char* MainLeftPanel_UnSelect = "#8a4d2f";
    // The last two digits are alpha: FF is opaque. The six-digit texts carry none, so code that
    // cuts these strings must allow for both lengths.
    static constexpr const char* CopyLevelInfoPanel_Pass = "#207000FF";
    static constexpr const char* CopyLevelInfoPanel_UnPass = "323232FF";
    static constexpr const char* GroupItemPanel_Online = "#c3ff00";
    static constexpr const char* GroupItemPanel_Offline = "#4D4D4D";
  };

  // The names are older than the colours.
  struct RGBColorDef {
    // Channels run from 0 to 1, with alpha last. TeammateGreen and TeammatePurple hold the same
    // value, so a colour can't be traced back to its name.
    static constexpr Color TeammateWhite{1, 1, 1, 1};
    static constexpr Color TeammateGreen{0, 0, 0, 1};
    static constexpr Color TeammateBlue{0, 0, 1, 1};
    static constexpr Color TeammatePurple{0, 0, 0, 1};
    static constexpr Color TeammateOrange{1, 0, 0, 1};
  };

  // What the panel "MessageBoxPanel" is opened with.
  struct MessageBoxPanelData : Object {
    // Sets every field, which matters for msg_type, as it has no default of its own.
    MessageBoxPanelData(int type, const std::string& info, const std::string& title, const Value& arg,
                        const ObjectDelegate& ok, const ObjectDelegate& cancel);
    int msg_type;
    // The texts are Nullable and open to assignment, so a reader should allow for null although
    // the constructor takes plain strings.
    Nullable<std::string> msg_info;
    Nullable<std::string> msg_title;
    Value msg_arg;
    ObjectDelegate msg_ok_call, msg_cancel_call;
  };

  // A transfer that the player confirms while a count-down runs.
  struct TransferDataInfo : Object {
    TransferDataInfo(const IntDelegate& ok, const VoidDelegate& cancel, int arg, const std::string& info,
                     int time);
    // The two answers differ in type: confirming calls back with an int, cancelling with nothing.
    IntDelegate msg_ok_call;
    VoidDelegate msg_cancel_call;
    Value msg_arg;
    Nullable<std::string> msg_info;
    int msg_time;
  };

  // What the panels "StoryPlotPanel" and "VideoPlayerPanel" are opened with; userdata is the story's row.
  struct StoryPlotPanelData : Object {
    // Fills all five fields; the numbers and isSkip have no defaults, so there is no way to make a
    // half-filled record.
    StoryPlotPanelData(const std::string& name, const Value& story, int type, int plot, bool skip);
    Nullable<std::string> plotName;
    Value userdata;
    int playType;
    int plotID;
    bool isSkip;
  };

  // The twin of StoryPlotPanelData, but a separate type, so one can't be passed where the other is
  // expected.
  struct VideoPlayerPanelData : Object {
    VideoPlayerPanelData(const std::string& name, const Value& story, int type, int plot, bool skip);
    Nullable<std::string> clipName;
    Value userdata;
    int playType;
    int plotID;
    bool isSkip;
  };

  // A skill of the bell battle.
  struct SmallFightSkillData : Object {
    // Records without a constructor start from these zeros and are filled field by field.
    int64_t skillID = 0;
    int useCount = 0;
    int index = 0;
  };

  // A plain value that doesn't derive from Object, unlike the records around it.
  struct NpcAndPlayerSync {
    int64_t guid = 0;
    // Has no initial value written here, unlike its neighbours, so set it before reading it.
    Vector3 position;
    int objectType = 0;
  };

  // A partner in battle.
  struct PartnerBattle : Object {
    // Identifies the partner's object in the scene, whereas partnerId is a separate number; don't
    // compare one with the other.
    ObjID objId;
    int64_t partnerId = 0;
    int angleRate = 0;
    bool matchStatus = false;
  };
};

}  // namespace game
