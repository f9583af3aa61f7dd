#include "units/base/NpcScripts.h"

namespace game {

namespace npc_scripts {

using enum NpcTrait;

constexpr NpcTrait operator|(NpcTrait a, NpcTrait b) {
  return NpcTrait(uint32_t(a) | uint32_t(b));
}

constexpr NpcTrait kUnarmed = ScriptedMotion | Fighting | Moving | Buffs;
constexpr NpcTrait kFighter = kUnarmed | Gear;
constexpr NpcTrait kEffects = BornEffect | DestroyEffect;

// A script without a line has none of the traits.
const std::unordered_map<std::string_view, NpcTrait> kTraits = {
    {"BonfireAffectNpc", Animator | kFighter | MonsterBubble},
    {"CondottiereNpc", Animator | kFighter},
    {"ControllerNpc", Animator},
    {"ConvoyNpc", Animator | kFighter | DestroyEffect},
    {"EventNpc", Animator | Fighting | Moving | Buffs | kEffects},
    {"FunctionNpc", Animator | Moving},
    {"GeneralNpc", Animator | kFighter},
    {"GroupNpc", Animator | kUnarmed},
    {"GroupPKGatherNpc", Animator},
    {"GroupPKNormalNpc", Animator | kFighter},
    {"GroupPKNpc", Animator | kFighter},
    {"GuideNpc", Animator | kFighter | kEffects},
    {"HoldingWeddingNpc", kFighter},
    {"MapNpc", kFighter},
    {"Mounts", Animator | kFighter},
    {"NewYearBoss", Animator | kFighter | kEffects},
    {"NinjaArenaNpc", Animator | kFighter | Fashion | ChangesFashion},
    {"NormalNpc", Animator | kFighter | kEffects | MonsterBubble},
    {"ObstructNpc", Animator},
    {"OcclusionAttackingNpc", Animator},
    {"PartnerNpc", Animator | kFighter | kEffects},
    {"PatrolNpc", Animator | kFighter},
    {"QteNpc", kFighter},
    {"QuestFlowNpc", Animator | kFighter},
    {"ShadowNpc", Animator | kFighter | MonsterBubble},
    {"SkillNpc", Animator | kFighter | kEffects | MonsterBubble},
    {"SpecialNpc", Animator | kUnarmed | kEffects | MonsterBubble},
    {"StatueNpc", Fashion},
    {"SummonNpc", Animator | kFighter | BornEffect},
    {"TowerRobotNpc", Animator | kFighter | Fashion | ChangesFashion},
    {"TrajactoryNpc", Animator | kFighter},
    {"TrapNpc", Animator | kUnarmed},
    {"WorldWarBattleNpc", Animator | kFighter},
    {"WorldWarCannon", Animator | kFighter},
    {"WorldWarFlag", Buffs},
    {"WorldWarMounts", Animator | kFighter},
};

}  // namespace npc_scripts

bool ScriptHas(std::string_view script, NpcTrait trait) {
  auto found = npc_scripts::kTraits.find(script);
  return found != npc_scripts::kTraits.end() && (uint32_t(found->second) & uint32_t(trait));
}

}  // namespace game
