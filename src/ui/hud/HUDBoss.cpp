#include "ui/hud/HUDBoss.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void HUDBoss::ShowSpeakUI(bool, const std::string&) {
  NOT_BUILT_YET();
}

void HUDBoss::SetSealEffect() {
  NOT_BUILT_YET();
}

}  // namespace game
