/*
 * Works out on the client whether a blow is critical and how much damage it does, from properties
 * read through each unit's mirror and ratios in the global game data. GetHurt is where the parts
 * meet: it multiplies damage ratio, defence share, capacity factor and element bonus, and takes
 * the critical result as a flag, which IsCrit can supply. The ratios are read only for a role
 * against an NPC or the reverse; for other pairs they are 0, and so is the damage.
 */
#include "skills/battle/BattleFormula.h"

#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "engine/core/math/Nearly.h"
#include "engine/core/math/Random.h"
#include "net/values/ObjID.h"
#include "session/mirror/GameSceneObj.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

// Whole numbers: a float would lose the difference of large ones.
int64_t StatOf(const IUnitObject& unit, const std::string& property) {
  return MirrorOf(unit).QueryPropInt(property);
}

// With what equipment and buffs add.
int64_t FullStatOf(const IUnitObject& unit, const std::string& property) {
  return StatOf(unit, property) + StatOf(unit, property + "Add");
}

// A global value that has one version for the role striking an NPC and one for the reverse.
float DirectedRatio(const std::string& name, IUnitObject& sender, IUnitObject& receiver) {
  const char* version = sender.AsRole() && receiver.AsNpc()   ? "2"
                        : sender.AsNpc() && receiver.AsRole() ? "3"
                                                              : nullptr;
  return version ? GameTools::FloatParse(GameData::GetGameData(name + version)) : 0;
}

// The sender's lead as a part of the receiver's capacity, times 100 and the ratio: 1200 against
// 1000 with a ratio of 0.5 gives 200 * 50 / 1000 = 10. A weaker sender gets a negative result.
float CapacityLead(const std::string& ratio, IUnitObject& sender, IUnitObject& receiver) {
  const int64_t theirs = StatOf(receiver, "FightingCapacity");
  return theirs == 0 ? 0
                     : float(StatOf(sender, "FightingCapacity") - theirs) *
                           (100 * DirectedRatio(ratio, sender, receiver)) / float(theirs);
}

float ElementBonus(IUnitObject& sender, IUnitObject& receiver, const std::vector<SkillHurtType>& categories) {
  static const std::array<std::string, 5> kElements{"Wind", "Thunder", "Soil", "Water", "Fire"};
  float bonus = 0;
  int64_t lead = 0;  // a category that is no element counts as the one before it
  // A lead of 200 in the list {SkillHurtType_1, SkillHurtType_6} adds 200 / 100 / 2 = 1 twice, as
  // the second entry repeats the lead. An empty list never reaches the division and gives 0.
  for (SkillHurtType category : categories) {
    if (category >= SkillHurtType_1 && category <= SkillHurtType_5)
      lead =
          StatOf(sender, kElements[category - 1] + "Atk") - StatOf(receiver, kElements[category - 1] + "Def");
    bonus += float(lead) / 100 / float(categories.size());
  }
  return bonus;
}

}  // namespace

bool BattleFormula::IsHit(IUnitObject& sender, IUnitObject& reciever) {
  PATCHABLE(sender, reciever);
  return true;
}

bool BattleFormula::IsCrit(IUnitObject& sender, IUnitObject& reciever) {
  PATCHABLE(sender, reciever);
  return Random::Range(0.0f, 100.0f) <= GetCrit(sender, reciever);
}

float BattleFormula::GetCrit(IUnitObject& sender, IUnitObject& reciever) {
  PATCHABLE(sender, reciever);
  // FullStatOf can't serve for the sender, as it would read "CriAdd"; "CritAdd" also raises the
  // critical multiplier in GetHurt.
  const int64_t lead = StatOf(sender, "Cri") + StatOf(sender, "CritAdd") - FullStatOf(reciever, "CriDef");
  return std::clamp((1 + CapacityLead("CriStaticRatio", sender, reciever)) * float(lead), 0.0f, 100.0f);
}

float BattleFormula::GetMiss(IUnitObject& sender, IUnitObject& reciever) {
  PATCHABLE(sender, reciever);
  const int64_t lead = FullStatOf(sender, "Hit") - FullStatOf(reciever, "Dodge");
  return std::clamp((1 + CapacityLead("DodgeStaticRatio", sender, reciever)) * float(lead), 0.0f, 100.0f);
}

float BattleFormula::GetCapacityFactor(IUnitObject& sender, IUnitObject& reciever) {
  PATCHABLE(sender, reciever);
  return CapacityLead("FPSuppressRatio", sender, reciever);
}

float BattleFormula::GetHurtAddFactor(IUnitObject* sender, IUnitObject* reciever) {
  PATCHABLE(sender, reciever);
  return sender && reciever ? DirectedRatio("DamageAddRatio", *sender, *reciever) : 0;
}

int BattleFormula::GetHurt(IUnitObject& sender, IUnitObject& reciever, float skillDamage,
                           const std::vector<SkillHurtType>& category, bool crit) {
  PATCHABLE(sender, reciever, skillDamage, category, crit);
  // Defence 500 at level 9 makes a whole of 500 + 450 + 50 = 1000, so half the damage is taken
  // off.
  const int64_t defence = FullStatOf(reciever, "Def"), whole = defence + 50 * StatOf(reciever, "Level") + 50;
  const float share = whole == 0 ? 0 : float(defence) / float(whole);
  float damage = GetHurtAddFactor(&sender, &reciever) * (1 - share) * skillDamage;
  // A critical blow does at least 1.5 times the damage while "CritAdd" isn't negative; with 50 it
  // does 2 times.
  if (crit) damage *= float(StatOf(sender, "CritAdd")) / 100 + 1.5f;
  return ToWhole((GetCapacityFactor(sender, reciever) + 1) * damage *
                 (1 + ElementBonus(sender, reciever, category)));
}

}  // namespace game
