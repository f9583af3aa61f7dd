#include "ui/hud/HUDNpc.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void HUDNpc::ShowSpeakUI(bool, const std::string&) {
  NOT_BUILT_YET();
}

void HUDNpc::ShowEmoji(bool, const std::string&) {
  NOT_BUILT_YET();
}

void HUDNpc::SetWorldImageFill() {
  NOT_BUILT_YET();
}

}  // namespace game
