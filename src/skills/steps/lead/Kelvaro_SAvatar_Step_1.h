#pragma once

#include "skills/steps/ISkillStep.h"
#include "skills/steps/shared/CommonStep.h"

namespace game {

class IUnitObject;

// The opening of the avatar skill, until the sender's animator runs.
class Kelvaro_SAvatar_Step_1 : public CommonStep {
 public:
  STEP_TYPE(Kelvaro_SAvatar_Step_1, "Kelvaro_SAvatar");

  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void PlayEffect(int effectId);
  void LoadEffectComplete(const Own<Object>& o, const Value& obj);
};

}  // namespace game
