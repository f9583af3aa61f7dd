#pragma once

#include "ui/hud/HUD.h"

namespace game {

// The label over a boss.
class HUDBoss : public HUD {
 public:
  void ShowSpeakUI(bool show, const std::string& content);
  void SetSealEffect();
};

}  // namespace game
