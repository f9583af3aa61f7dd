#pragma once

#include "skills/steps/ISkillStep.h"
#include "skills/steps/shared/CommonStep.h"

namespace game {

class IUnitObject;

// The swing of the sword-hand skill. Enemies are held still until its clip lets the blade go.
class BladeSwingStep : public CommonStep {
 public:
  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void OnDestroy() override;
  void PlayEffect();
  void AddExtendCallBack();
  void RemoveExtendCallBack();
  void ExtendCallBack();  // starts the flight, and runs on beside it

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN virtual Own<ISkillStep> TakeFlight();

  HIDDEN bool mPausesEnemies = false;
};

}  // namespace game
