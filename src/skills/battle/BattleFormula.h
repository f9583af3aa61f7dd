#pragma once

namespace game {

class IUnitObject;

class BattleTypeEnum {
 public:
  static constexpr int PVE = 1, PVP = 2;
};

// 1 to 5 are the elements: wind, thunder, soil, water, fire.
enum SkillHurtType : int {
  SkillHurtType_Unknown,
  SkillHurtType_1,
  SkillHurtType_2,
  SkillHurtType_3,
  SkillHurtType_4,
  SkillHurtType_5,
  SkillHurtType_6
};

// The client's own rules of damage between the role and an NPC, for scripts. What is shown comes from the
// server.
class BattleFormula {
 public:
  static bool IsHit(IUnitObject& sender, IUnitObject& reciever);  // always
  static bool IsCrit(IUnitObject& sender, IUnitObject& reciever);
  static float GetCrit(IUnitObject& sender, IUnitObject& reciever);  // in percent, as the next
  static float GetMiss(IUnitObject& sender, IUnitObject& reciever);
  static float GetCapacityFactor(IUnitObject& sender,
                                 IUnitObject& reciever);  // 0 against a fighting capacity of 0
  static float GetHurtAddFactor(IUnitObject* sender, IUnitObject* reciever);
  static int GetHurt(IUnitObject& sender, IUnitObject& reciever, float skillDamage,
                     const std::vector<SkillHurtType>& category, bool crit);  // without the fraction
};

}  // namespace game
