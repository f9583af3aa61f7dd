#pragma once

#include "ui/hud/HUD.h"

namespace game {

// The label over an ordinary NPC.
class HUDNpc : public HUD {
 public:
  void ShowSpeakUI(bool show, const std::string& content);
  void ShowEmoji(bool show, const std::string& content);
  void SetWorldImageFill();
};

}  // namespace game
