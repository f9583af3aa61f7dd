/*
 * Maps an NPC's script name to the unit class that is put on its holder and to a set of trait
 * bits. Both public functions read one constant table: AddNpcOfScript runs the add function of the
 * script's line, and ScriptHas tests the bits of that line. A name without a line gives null from
 * the one and false from the other, so a new script starts with a line here.
 */
#include "units/base/NpcScripts.h"
#include "engine/core/Lookup.h"
#include "engine/scene/SceneObject.h"
#include "units/kinds/local/MapItemNpcObject.h"
#include "units/kinds/npcs/CarrierNpcObject.h"
#include "units/kinds/npcs/ControllerNpcObject.h"
#include "units/kinds/npcs/EventNpcObject.h"
#include "units/kinds/npcs/GatherNpcObject.h"
#include "units/kinds/npcs/ObstructNpc.h"
#include "units/kinds/npcs/OcclusionAttackingNpcObject.h"
#include "units/kinds/npcs/OcclusionNpcObject.h"
#include "units/kinds/npcs/PartnerNpcObject.h"
#include "units/kinds/npcs/TrajactoryNpcObject.h"
#include "units/kinds/npcs/TrapNpcObject.h"
#include "units/kinds/npcs/TriggerNpcObject.h"

namespace game {

namespace npc_scripts {

using enum NpcTrait;

// A scoped enum has no | of its own, so the bits go through uint32_t. A combination needn't match
// a named enumerator, which the enum's fixed underlying type allows.
constexpr NpcTrait operator|(NpcTrait a, NpcTrait b) {
  return NpcTrait(uint32_t(a) | uint32_t(b));
}

// By their bits kUnarmed is 4 + 8 + 16 + 32 = 60, and kFighter adds Gear for 62. Neither holds
// Animator, so a line that wants it names it separately, and QteNpc goes without.
constexpr NpcTrait kUnarmed = ScriptedMotion | Fighting | Moving | Buffs;
constexpr NpcTrait kFighter = kUnarmed | Gear;
constexpr NpcTrait kEffects = BornEffect | DestroyEffect;
// Includes Target, so scripts that are to be found as an EventTarget instead, such as EventNpc and
// GroupNpc, spell out Combatant and FighterModel rather than use this.
constexpr NpcTrait kFoe = Combatant | FighterModel | Target;

// Each instance is a plain function with the same signature, which is what lets the table store a
// class as a pointer. Kind must derive from NpcObject for the return to convert.
template <class Kind>
NpcObject& Add(SceneObject& holder) {
  return holder.Add<Kind>();
}

struct Script {
  NpcObject& (*add)(SceneObject& holder);  // null for one that only the client gives its NPCs
  // Zero unless the line gives traits, so CircleNpc gets a unit but fails each trait test.
  NpcTrait traits{};
};

// A script without a line gets no unit, and has none of the traits.
const std::unordered_map<std::string_view, Script> kScripts = {
    {"BonfireAffectNpc", {Add<NpcObject>, Animator | kFighter | MonsterBubble | kFoe}},
    {"CircleNpc", {Add<NpcObject>}},
    {"CondottiereNpc", {Add<NpcObject>, Animator | kFighter | FighterModel}},
    {"ControllerNpc", {Add<ControllerNpcObject>, Animator | Copied}},
    {"ConvoyNpc", {Add<NpcObject>, Animator | kFighter | DestroyEffect | kFoe}},
    {"DoorNpc", {Add<NpcObject>, NameLabel | Copied}},
    {"EventBoom", {Add<EventNpcObject>}},
    {"EventNpc",
     {Add<EventNpcObject>, Animator | Fighting | Moving | Buffs | kEffects | Combatant | FighterModel |
                               EventTarget | LockedByRow}},
    {"FoodNpc", {Add<GatherNpcObject>, Copied}},
    {"FunctionNpc", {Add<NpcObject>, Animator | Moving | NameLabel | Copied}},
    {"GatherNpc", {Add<NpcObject>, NameLabel | Copied}},
    {"GeneralNpc", {Add<NpcObject>, Animator | kFighter | NameLabel | Copied}},
    {"GroupNpc", {Add<NpcObject>, Animator | kUnarmed | Combatant | FighterModel | EventTarget}},
    {"GroupPKGatherNpc", {Add<NpcObject>, Animator | Copied}},
    {"GroupPKNormalNpc", {Add<NpcObject>, Animator | kFighter | kFoe | Copied}},
    {"GroupPKNpc", {Add<NpcObject>, Animator | kFighter | kFoe | Copied}},
    {"GuideNpc", {Add<NpcObject>, Animator | kFighter | kEffects | kFoe | Copied}},
    {"HoldingWeddingNpc", {Add<NpcObject>, kFighter | NameLabel}},
    {"ItemDropsNpc", {Add<NpcObject>, NameLabel | Copied}},
    {"LeiTaiFlagNpc", {Add<NpcObject>, NameLabel}},
    {"MagicPracticeCollectNpc", {Add<NpcObject>}},
    {"MapNpc", {Add<MapItemNpcObject>, kFighter | FighterModel | Copied}},
    {"Mounts", {Add<CarrierNpcObject>, Animator | kFighter | MonsterBubble | kFoe | WorldWar}},
    {"NewYearBoss", {Add<NpcObject>, Animator | kFighter | kEffects | kFoe | Monster | Queued | Copied}},
    {"NewyearCjNpc", {Add<GatherNpcObject>, Copied}},
    {"NinjaArenaNpc", {Add<NpcObject>, Animator | kFighter | Fashion | ChangesFashion | kFoe | Copied}},
    {"NormalNpc",
     {Add<NpcObject>, Animator | kFighter | kEffects | MonsterBubble | kFoe | Monster | Queued | Copied}},
    {"ObstructNpc", {Add<ObstructNpc>, Animator | Copied}},
    {"OcclusionAttackingNpc", {Add<OcclusionAttackingNpcObject>, Animator}},
    {"OcclusionNpc", {Add<OcclusionNpcObject>, Copied}},
    {"PKFlagNpc", {Add<NpcObject>, Copied}},
    {"PartnerNpc", {Add<PartnerNpcObject>, Animator | kFighter | kEffects | kFoe | Copied}},
    {"PatrolNpc", {Add<NpcObject>, Animator | kFighter | FighterModel}},
    {"QteNpc", {Add<NpcObject>, kFighter}},
    {"QuestFlowNpc", {nullptr, Animator | kFighter | FighterModel}},
    {"QuestionNpc", {Add<NpcObject>, NameLabel | Copied}},
    {"ShadowNpc", {Add<NpcObject>, Animator | kFighter | MonsterBubble | FighterModel | Target}},
    {"SkillNpc", {Add<NpcObject>, Animator | kFighter | kEffects | MonsterBubble | kFoe | Monster | Copied}},
    {"SmokeNpc", {Add<NpcObject>, NameLabel}},
    {"SpecialNpc",
     {Add<NpcObject>, Animator | kUnarmed | kEffects | MonsterBubble | Combatant | FighterModel |
                          EventTarget | LockedByRow | Monster | Copied}},
    {"StatueNpc", {Add<NpcObject>, Fashion | Copied}},
    {"SummonNpc", {Add<NpcObject>, Animator | kFighter | BornEffect | kFoe | Copied}},
    {"TowerRobotNpc", {Add<NpcObject>, Animator | kFighter | Fashion | ChangesFashion | kFoe}},
    {"TowerSceneDoor", {Add<NpcObject>, NameLabel | Copied}},
    {"TrajactoryNpc", {Add<TrajactoryNpcObject>, Animator | kFighter}},
    {"TrapNpc", {Add<TrapNpcObject>, Animator | kUnarmed | FighterModel | Copied}},
    {"TriggerNpc", {Add<TriggerNpcObject>, Copied}},
    {"VelishaTrialNpc", {Add<NpcObject>, NameLabel | Copied}},
    {"WorldWarBattleNpc",
     {Add<NpcObject>, Animator | kFighter | FighterModel | EventTarget | LockedByRow | WorldWar}},
    {"WorldWarCannon", {Add<CarrierNpcObject>, Animator | kFighter | MonsterBubble | kFoe | WorldWar}},
    {"WorldWarFlag", {Add<NpcObject>, Buffs | Combatant | NameLabel}},
    {"WorldWarMounts", {Add<CarrierNpcObject>, Animator | kFighter | MonsterBubble | kFoe | WorldWar}},
};

}  // namespace npc_scripts

// One shared bit is enough. For QteNpc, whose traits are 62, asking for Gear gives 62 & 2 = 2 and
// so true, while Animator gives 62 & 1 = 0 and so false. Asked with a combination, it answers
// whether the script has at least one of them, not all.
bool ScriptHas(std::string_view script, NpcTrait trait) {
  const npc_scripts::Script* line = Lookup(npc_scripts::kScripts, script);
  return line && (uint32_t(line->traits) & uint32_t(trait));
}

// Null has two causes: no line at all, or a line whose add is null, as for QuestFlowNpc. The
// second still has traits, so a null here doesn't mean that ScriptHas will answer false.
NpcObject* AddNpcOfScript(SceneObject& holder, std::string_view script) {
  const npc_scripts::Script* line = Lookup(npc_scripts::kScripts, script);
  return line && line->add ? &line->add(holder) : nullptr;
}

}  // namespace game
