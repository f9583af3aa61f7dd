#pragma once

#include "ui/hud/HUD.h"

namespace game {

// The label over a monster or a partner.
class HUDMonster : public HUD {
 public:
  void ShowSpeakUI(bool show, const std::string& content);
  void ShowEmoji(bool show, const std::string& content);
  void SetName();
  void SetGuildHostileHud();
  void CarrierName(bool status);
  void SetSealRate(int seal, int maxSeal);
  void SetChargeRate(int charge, int maxCharge);
  void SetSealEffect();
  void SetChargeEffect();
};

}  // namespace game
