/*
 * Gathers constants, enumerations and small row types in one class used like a namespace, with two
 * pieces of behaviour: GetModelPoint and the skill slots of RoleLingdangeSkill. Enumerators
 * without a number count on from the one before, so inserting one in the middle shifts those after
 * it, up to the next written number. The std::string members and TempRoleJob can be changed at run
 * time and are shared by the whole program, whereas the constants made with NAME are fixed at
 * compile time. The layer names have to match the strings that DefineGameLayers registers.
 */
#pragma once

#include <tsl/ordered_map.h>

#include "engine/core/Nullable.h"
#include "engine/core/Object.h"
#include "engine/core/math/Math.h"

namespace engine {
class Transform;
}

namespace game {

// What units, skills, effects, scenes and panels agree on: names, states and kinds, the bind points of
// models, and the rows of the scene, camp and force tables. Names and numbers are the server's and the
// assets' own, spelling included. An enumeration whose members carry no prefix of their own is an enum class.
class GameDefine {
 public:
// Makes the text equal to the identifier, so NAME(High) defines High as "High", and renaming a
// constant changes its string. Entries whose text differs are written out by hand. Comparing two
// such pointers with == compares addresses, so compare them as std::string or std::string_view.
#define NAME(constant) static constexpr const char* constant = #constant
  static constexpr const char* Define_StepMin = "StepMin";
  static constexpr const char* Define_StepMax = "StepMax";

  // The engine's layers, by name.
  static inline std::string LayerMask_Effect = "Effect";
  static inline std::string LayerMask_ModelView = "ModelView";
  static inline std::string LayerMask_Player = "Player";
  // In capitals, as DefineGameLayers registers it; the same goes for "HUD" below.
  static inline std::string LayerMask_Npc = "NPC";
  static inline std::string LayerMask_Hud = "HUD";
  static inline std::string LayerMask_Monster = "Monster";
  static inline std::string LayerMask_Talk = "Talk";
  static inline std::string LayerMask_InVisible = "InVisible";

  // Values of an item's property "Script".
  static inline std::string Script_PlayerExpItem = "PlayerExpItem";
  static inline std::string Script_CapitalItem = "CapitalItem";

  // The last ordinary job. A role with a higher one is temporary and wears no fashion parts or jewellery.
  static inline int TempRoleJob = 50;

  static inline std::string Panel_ShiZhuang = "ShizhuangPanel";
  static inline std::string Panel_TalkDialog = "TalkDialogPanel";

  // The sprites of health bars: blue, monster, green and yellow.
  static inline std::string XueTiaoLan = "xuetiao_lan";
  static inline std::string XueTiaoGuai = "xuetiao_guai";
  static inline std::string XueTiaoLv = "xuetiao_lv";
  static inline std::string XueTiaoHuang = "xuetiao_huang";

  struct GameQuality {
    NAME(High);
    NAME(Mid);
    NAME(Low);
    NAME(None);
  };

  // Values of an NPC's property "Script", which say what kind of NPC it is.
  struct NPC_SCRIPT {
    NAME(NormalNpc);
    NAME(FunctionNpc);
    NAME(NinjaArenaNpc);
    NAME(TriggerNpc);
    NAME(OcclusionNpc);
    NAME(GatherNpc);
    NAME(MapNpc);
    NAME(DoorNpc);
    NAME(QuestionNpc);
    NAME(PartnerNpc);
    NAME(PKFlagNpc);
    NAME(ControllerNpc);
    NAME(ObstructNpc);
    NAME(TrapNpc);
    NAME(TowerSceneDoor);
    NAME(GroupPKNpc);
    NAME(GroupPKNormalNpc);
    NAME(FoodNpc);
    NAME(GroupPKGatherNpc);
    NAME(VelishaTrialNpc);
    NAME(GeneralNpc);
    NAME(PatrolNpc);
    static constexpr const char* PracticingEneryNpc = "MagicPracticeCollectNpc";
    NAME(AdventureManualDelegaNpc);
    NAME(GuideNpc);
    NAME(SummonNpc);
    NAME(TrajactoryNpc);
    NAME(OcclusionAttackingNpc);
    NAME(HoldingWeddingNpc);
    NAME(ItemDropsNpc);
    NAME(EventNpc);
    static constexpr const char* CarryObj = "";
    NAME(QuestFlowNpc);
    NAME(SmokeNpc);
    NAME(BonfireAffectNpc);
    NAME(QteNpc);
    NAME(SkillNpc);
    NAME(ConvoyNpc);
    NAME(CircleNpc);
    NAME(EventBoom);
    NAME(Mounts);
    NAME(WorldWarMounts);
    NAME(WorldWarCannon);
    NAME(WorldWarBattleNpc);
    NAME(WorldWarFlag);
    NAME(StatueNpc);
    NAME(ShadowNpc);
    NAME(SpecialNpc);
    NAME(GroupNpc);
    NAME(CondottiereNpc);
    NAME(LeiTaiFlagNpc);
    NAME(NewyearCjNpc);
    // The text has a capital Y and the constant a small one, so NAME can't make it.
    static constexpr const char* NewyearBoss = "NewYearBoss";
    NAME(TowerRobotNpc);
    NAME(OpenFunctionPanelNpc);
  };

  // The effects that the server announces on units.
  struct SERVER_EFFECT_TYPE {
    NAME(COMMON_EFFECT);
    NAME(LINE_EFFECT);
    NAME(LINE_EFFECT1);
    NAME(LINE_EFFECT2);
    NAME(LINE_EFFECT3);
    NAME(LINE_EFFECT4);
    NAME(IMMUNE_EFFECT);
    NAME(TEXT_EFFECT);
    NAME(RESISTBACK_EFFECT);
    NAME(DESTORY_LINE_EFFECT);
    NAME(TRAP_EFFECT);
    NAME(SBLOOD_EFFECT);
    NAME(RBLOOD_EFFECT);
    NAME(WILL_EFFECT);
    NAME(BORN_EFFECT);
    NAME(ONCE_EFFECT);
    NAME(SEAL_EFFECT);
    NAME(DBM_NAME_EFFECT);
    NAME(DBM_COUNT_EFFECT);
  };
#undef NAME

  // Partly numbered by counting: NPC_TYPE_AREN_NPC is 6, NPC_TYPE_WORLD_BOSS 15,
  // NPC_TYPE_LINGDANG_BUFF 20 and NPC_TYPE_SUMMON 23. The values 8, 11 and 21 have no member.
  enum NORMAL_NPC_TYPE : int {
    NPC_TYPE_NOMAL = 1,
    NPC_TYPE_ELITE,
    NPC_TYPE_BOSS,
    NPC_TYPE_DESC = 5,
    NPC_TYPE_AREN_NPC,
    NPC_TYPE_NORMAL_BOSS,
    // Fills the gap between 3 and 5. A member added right after it without a number would become 5
    // and collide with NPC_TYPE_DESC.
    NPC_TYPE_PARTNER = 4,
    NPC_TYPE_VISION = 9,
    NPC_TYPE_NO_BLOOD,
    NPC_TYPE_WORLD_NO_NAME = 12,
    NPC_TYPE_WORLD_HAS_NAME,
    NPC_TYPE_WORLD_Chump,
    NPC_TYPE_WORLD_BOSS,
    NPC_TYPE_MARRYNPC,
    NPC_COPY_INVINCIBLE,
    NPC_TYPE_LINGDANG,
    NPC_TYPE_LINGDANG_SKILL,
    NPC_TYPE_LINGDANG_BUFF,
    NPC_TYPE_S_BOSS = 22,
    NPC_TYPE_SUMMON,
    NPC_TYPE_GUIDE = 30,
    NPC_TYPE_NewYearBoss = 224
  };

  enum class BloodNpcType : int { NONE, ROLE, PARTNER, NPC };
  // Has no members, but with int as its fixed underlying type it can still hold any int through a
  // cast.
  enum FUNCTION_NPC_TYPE : int {};
  // Engine layer numbers.
  enum LAYER_TYPE : int {
    LAYER_DEFAULT,
    LAYER_UI = 5,
    // Counts up from here without a gap to LAYER_INVISIBLE at 20. Numbers 4 and 23 to 26 are taken
    // too, by layers that DefineGameLayers numbers itself.
    LAYER_GROUND = 9,
    LAYER_PLAYER,
    LAYER_MONSTER,
    LAYER_NPC,
    LAYER_HUD,
    LAYER_BUILD,
    LAYER_PREVIEW,
    LAYER_PLANT,
    LAYER_MODELVIEW,
    LAYER_PREVIEWUI,
    LAYER_EFFECT,
    LAYER_INVISIBLE,
    LAYER_TALK = 22
  };

  // Bit flags.
  enum UnitObjectType : int {
    // Each value has a bit of its own, so kinds combine: Player with Npc is 2 | 4 = 6. The result
    // of | is an int and needs a cast to become a UnitObjectType again.
    UnitObjectType_Scene = 1,
    UnitObjectType_Player = 2,
    UnitObjectType_Npc = 4,
    UnitObjectType_Item = 8,
    UnitObjectType_Helper = 16,
    UnitObjectType_Weakbox = 32
  };

  // FORCE_STATE_HIRED_KILLER is 10 and 11 is skipped, so FORCE_STATE_MAX is 15 although only 14
  // states come before it. It serves as an upper bound, not as a count.
  enum ForceState : int {
    FORCE_STATE_NORMAL,
    FORCE_STATE_CHALLENGE,
    FORCE_STATE_ARENA,
    FORCE_STATE_TEMPTATION,
    FORCE_STATE_GROUP_PK,
    FORCE_STATE_TEAM_PK,
    FORCE_STATE_WORLD_WAR,
    FORCE_STATE_NORTH_AREA,
    FORCE_STATE_SMALL_FIGHT,
    FORCE_STATE_RM,
    FORCE_STATE_HIRED_KILLER,
    FORCE_STATE_SINGLE_MATCHMAKING = 12,
    FORCE_STATE_MULTI_MATCHMAKING,
    FORCE_STATE_TIME_LIMIT_TOWER,
    FORCE_STATE_MAX
  };

  enum MoveMode : int {
    MoveMode_Stop,
    MoveMode_Motion,
    MoveMode_Jump,
    MoveMode_Jumpto,
    MoveMode_Fly,
    MoveMode_Swim,
    MoveMode_Drift,
    MoveMode_Climb,
    MoveMode_Slide,
    MoveMode_Sink,
    MoveMode_Locate
  };

  // GetModelPoint resolves these. A new member needs a case there or a row in kBones; one with
  // neither, such as ModelPoint_Max, gives null.
  enum ModelPoint : int {
    ModelPoint_Original,
    ModelPoint_Bip001_L_Foot,
    ModelPoint_Bip001_R_Foot,
    ModelPoint_Bip001_L_Hand,
    ModelPoint_Bip001_R_Hand,
    ModelPoint_Bip001_Head,
    ModelPoint_Bip001_Neck,
    ModelPoint_Bip001_L_UpperArm,
    ModelPoint_Bip001_R_UpperArm,
    ModelPoint_Bip001_Spine,
    ModelPoint_Bip001_Spine2,
    ModelPoint_Bip001_L_Forearm,
    ModelPoint_Bip001_R_Forearm,
    ModelPoint_Bip001_L_Thigh,
    ModelPoint_Bip001_R_Thigh,
    ModelPoint_Bip001_L_Calf,
    ModelPoint_Bip001_R_Calf,
    ModelPoint_Bip001_Bone035,
    ModelPoint_Bip001_Weapon,
    ModelPoint_Bip001_Weapon2,
    ModelPoint_Bip001_Bone051,
    ModelPoint_Bip001_10120029_01,
    // Resolves to the child "Bip001 Pelvis", not to the Bip001 node above it.
    ModelPoint_Bip001,
    ModelPoint_HitPoint,
    Dummy004,
    ModelPoint_Max
  };

  // Currencies.
  enum CapitalType : int {
    // Makes the count go on from 0, so a zeroed CapitalType means CapitalType_Cooper and not
    // unknown.
    CapitalType_Unknown = -1,
    CapitalType_Cooper,
    CapitalType_Silver,
    CapitalType_Gold,
    CapitalType_Yu,
    // Leaves 4 out; from here the values run on to CapitalType_SP at 15.
    CapitalType_Arean = 5,
    CapitalType_Friendly,
    CapitalType_GuildCon,
    CapitalType_Hoon,
    CapitalType_Renown,
    CaptialType_Prestige,
    CaptialType_NinJaPVP,
    CaptialType_NinjaTrain,
    CaptialType_Partner,
    CaptialType_Indult,
    CapitalType_SP
  };

  // Starts at 1, so 0 names neither kind.
  enum ExpType : int { ExpType_Player = 1, ExpType_Patener };
  // Ordered comparisons need care: SKILLSTAGE_FINISH is 6, but the three SKILLSTATE_ members and
  // SKILLSTAGE_HIT follow as 7 to 10, so FINISH isn't the highest value.
  enum SKILL_STAGE : int {
    SKILLSTAGE_NONE,
    SKILLSTAGE_BEGIN,
    SKILLSTAGE_PREPARE,
    SKILLSTAGE_LEAD,
    SKILLSTAGE_EFFECT,
    SKILLSTAGE_BREAK,
    SKILLSTAGE_FINISH,
    SKILLSTATE_RESETDEST,
    SKILLSTATE_FORCESTORAGE,
    SKILLSTATE_FORCESTORAGEEND,
    SKILLSTAGE_HIT
  };

  enum SKILL_STAGE_TARGET_TYPE : int {
    SkillStageTargetType_None,
    SkillStageTargetType_Target,
    SkillStageTargetType_Position,
    SkillStageTargetType_MultiPosition,
    SkillStateTargetType_MulTiTarget
  };

  enum SKILL_EFFECT_TYPE : int {
    SkillStageEffectType_None,
    SkillStageEffectType_DecHP,
    SkillStageEffectType_Will,
    SkillStageEffectType_HitBack,
    SkillStageEffectType_Spurt,
    SkillStageEffectType_NTSpurt,
    SkillStageEffectType_Drag,
    SkillStageEffectType_HitDown,
    SkillStageEffectType_HitFly,
    SkillStageEffectType_HitDoubleFly,
    SkillStageEffectType_HitKneel,
    SkillStageEffectType_HitBreak,
    SkillStageEffectType_Hits,
    SkillStageEffectType_AddHP,
    SkillStageEffectType_AddHPVA,
    SkillStageEffectType_AddMP,
    SkillStageEffectType_DecMP,
    SkillStageEffectType_Parry,
    SkillStageEffectType_VA,
    SkillStageEffectType_Dodge,
    SkillStageEffectType_WeakDef,
    SkillStageEffectType_Absorb,
    SkillStageEffectType_Dead,
    SkillStageEffectType_Flash,
    SkillStageEffectType_SycState,
    SkillStageEffectType_Seckill,
    SkillStageEffectType_BreakWill,
    SkillStageEffectType_AppendDamage,
    SkillStageEffectType_Sneer,
    SkillStageEffectType_Chain,
    SkillStageEffectType_Strike,
    SkillStageEffectType_HitCount,
    // SkillStageEffectType_HitCount is 31; 32 and 33 are left out, which puts
    // SkillStageEffectType_Ninbou at 35.
    SkillStageEffectType_Jyutsu = 34,
    SkillStageEffectType_Ninbou
  };

  enum LogicState : int { LS_NORMAL, LS_FIGHTING };
  enum PartnerDisplayType : int { PARTNER_FIGHT_DISPLAY_TYPE_ALWAYS, PARTNER_FIGHT_DISPLAY_TYPE_FIGHTING };
  // BE_ATTACK_STATE_HIT_MAX is 4, the number of states before it, since they count from 0 without
  // a gap.
  enum BeAttack_State : int {
    BE_ATTACK_STATE_NORMAL,
    BE_ATTACK_STATE_HIT_BACK,
    BE_ATTACK_STATE_HIT_DOWN,
    BE_ATTACK_STATE_HIT_FLY,
    BE_ATTACK_STATE_HIT_MAX
  };

  enum class InvisibleMatType : int { MODEL, WQ };
  // NONE is -1, so a value-initialised ShowingStep is FIGHTING, not NONE.
  enum class ShowingStep : int { NONE = -1, FIGHTING, READY_IDLE, DEAD, LOST_IDLE, HELP, TALKING };
  enum TSBOSSSTATE : int { TSBOSSSTATE_NONE, TSBOSSSTATE_EXIST, TSBOSSSTATE_DEAD };
  // Not interchangeable with MoveMode: FLY is 3 here, while MoveMode_Fly is 4.
  enum class MoveType : int { NONE, MOVE, JUMP, FLY, HANG, HandStand };

  // Incomplete types at this point: holding one by value or reading its fields takes the full
  // definition.
  struct SceneInfo;  // rows of the scene tables, in config/game/SceneRows.h
  struct PartnerSceneInfo;

  struct SceneNameInfo : Object {
    int mId = 0;
    Nullable<std::string> mSceneName;
    Nullable<std::string> mHighSceneName;  // of the variant in high resolution
  };

  // The shape of a unit's collider.
  struct CharacterControllData {
    Vector3 center;
    float radius = 0;
    float height = 0;
  };

  // Nothing in the struct keeps the three lists disjoint or mutual: camp 1 may list 2 as hostile
  // while 2 lists 1 as neutral. The same holds for Force.
  struct Camp : Object {
    int mId = 0;
    std::vector<int> mHostile, mFriendly, mNeutral;  // camps
  };

  struct Force : Object {
    int mId = 0;
    int mCamp = 0;
    std::vector<int> mHostile, mFriendly, mNeutral;  // forces
  };

  struct SealBoosItem {
    int id = 0;
    bool sealEffectState = false;
  };

  // The skills of the bell battle on the skill buttons, by slot.
  class RoleLingdangeSkill {
   public:
    static void AddSkillID(int index, int64_t skillID);
    static void RemoveSkillID(int index);
    static std::optional<std::vector<int64_t>> GetSkillIDs();  // nothing when no slot is taken
    static void Clear();

    // Maps a slot to its skill id in order of insertion, which GetSkillIDs passes on. Being
    // static, it keeps its entries until something takes them out, as RemoveSkillID and Clear do.
    static inline tsl::ordered_map<int, int64_t> skillIDIndex;
  };

  // The place on a model where effects, weapons and head-up displays are attached; null when the model has
  // none.
  static Transform* GetModelPoint(Transform& model, ModelPoint point);
};

}  // namespace game
