#pragma once

#include "app/events/Subscriptions.h"
#include "skills/steps/ISkillStep.h"
#include "skills/steps/shared/CommonStep.h"

namespace game {

class IUnitObject;

// The stunt's vanishing. It waits, as long as the sender lives, for the server to say that it has come out.
class Kelvaro_Stunt_Step_1 : public CommonStep {
 public:
  STEP_TYPE(Kelvaro_Stunt_Step_1, "Kelvaro_Stunt");

  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void OnDestroy() override;
  void PlayAction();
  void OnStuntSplash(const Value& obj);

 private:
  OPEN_TO_SCRIPTS;

  Subscriptions mSubscriptions;
};

}  // namespace game
