#pragma once

namespace game {

#define NAME(name) static inline const std::string name = #name

// What a skill's row may name as its type of step.
class SkillStepType {
 public:
  NAME(Skill_RollBack);
  NAME(Skill_Roll);
  NAME(Skill_Sprint);
  NAME(Attack_Melee);
  NAME(Skill_Remote1);
  NAME(Skill_Remote2);
  NAME(Skill_Remote3);
  NAME(Skill_Remote4);
  NAME(Skill_Remote5);
  NAME(Skill_Parabola);
  NAME(Skill_Dash);
  NAME(Attack_Dash);
  NAME(Skill_AOE1);
  NAME(Skill_DynamicAOE);
  NAME(Skill_MutiAOE);
  NAME(Skill_TargetAOE1);
  NAME(Skill_MutiTargetAOE1);
  NAME(Skill_MutiPositionAOE);
  NAME(Skill_MutiPositionFlyAOE);
  NAME(Skill_MutiDirection);
  static inline const std::string Kelvaro_Skill1 = "Kelvaro_Skill_1";
  NAME(Kelvaro_Swordhand);
  NAME(Kelvaro_Mobrelith);
  NAME(Kelvaro_SAvatar);
  NAME(Kelvaro_DYMobrelith);
  NAME(Kelvaro_Stunt);
  NAME(RoleSkill_Rotate);
  NAME(Skill_Warning);
};

// The keys by which clips call the steps that have registered with SkillComponent.
class SkillExtandCallBackKey {
 public:
  NAME(Kelvaro_Skill2_1);
  NAME(Kelvaro_Skill3_1_1);
  NAME(Kelvaro_Skill3_1_2);
  NAME(Kelvaro_Skill3_1_3);
  NAME(Kelvaro_Skill3_3_1);
  NAME(Kelvaro_Skill3_3_2);
};

#undef NAME

}  // namespace game
