#pragma once

#include "skills/steps/ISkillStep.h"
#include "skills/steps/shared/TimedHitStep.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

class IUnitObject;

// An area round a caster who turns: meanwhile the joystick turns the own role instead of moving it.
class RoleSkill_BrokenWater_Step_1 : public TimedHitStep {
 public:
  STEP_TYPE(RoleSkill_BrokenWater_Step_1, "RoleSkill_Rotate");

  Ref<SceneObject> mEffect;

  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void OnDestroy() override;
  void PlayEffect();
  void LoadEffectComplete(SceneObject* go);
  // For scripts, which may have it hear "RoleSkill_ButtonUp".
  void OnRoleSkillButtonUp(const Value& obj);
  void SendUseSkill();  // one of the three skills after this one, by how long it has been held

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void LetJoystickTurn(bool on);

  HIDDEN bool mTurning = false;  // the role may be gone by the end
};

}  // namespace game
