#pragma once

#include "ui/hud/HUDFighter.h"

namespace game {

// The label over a monster, a partner or any other NPC that fights.
class HUDMonster : public HUDFighter {
 public:
  void UpdateInfomation() override;
  void SetName() override;
  void SetGuildHostileHud();
  void SetHpAndNameTextColorByForce(bool val);

 private:
  OPEN_TO_SCRIPTS;

  void ReBuildName() override;
  Nullable<std::string> SetPartnerName(const std::string& name);
  Nullable<std::string> SetCrossSeverPartnerName(const std::string& name);
  HIDDEN bool IsPartner() const;
};

}  // namespace game
