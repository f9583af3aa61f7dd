#pragma once

#include "ui/hud/HUDFighter.h"

namespace game {

// The label over a boss whose row asks for it. Its name and its bar are decided anew at each check.
class HUDBoss : public HUDFighter {
 public:
  void OnFrame() override;
  void OnRemove() override;
  void ShowChildrenStatus(bool val) override;
  void SetName() override;
  void SetHpAndNameTextColorByForce(bool val);

 private:
  OPEN_TO_SCRIPTS;

  void ReBuildName() override;
  void UpdateTextColor() override;
};

}  // namespace game
