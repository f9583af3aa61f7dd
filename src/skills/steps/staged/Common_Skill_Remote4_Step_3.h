#pragma once

#include "net/values/ObjID.h"
#include "skills/steps/shared/TimedHitStep.h"

namespace game {

class IUnitObject;

// The burst where the projectile has ended.
class Common_Skill_Remote4_Step_3 : public TimedHitStep {
 public:
  ObjID mTarget;  // whom the projectile has found, if anybody

  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void OnDestroy() override;
  void PlayEffect();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Strike(const Vector3& centre, const Vector3& from) override;
};

}  // namespace game
