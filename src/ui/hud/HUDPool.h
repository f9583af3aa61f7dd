#pragma once

#include "ui/hud/HUDManager.h"

namespace game {

// The labels that are not in use.
class HUDPool : public Object {
 public:
  HUD* GetCacheHUD(HUDManager::HUDType type);
  void FreeHud(HUD* hud);
};

}  // namespace game
