#include "ui/hud/HUDMonster.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void HUDMonster::ShowSpeakUI(bool, const std::string&) {
  NOT_BUILT_YET();
}

void HUDMonster::ShowEmoji(bool, const std::string&) {
  NOT_BUILT_YET();
}

void HUDMonster::SetName() {
  NOT_BUILT_YET();
}

void HUDMonster::SetGuildHostileHud() {
  NOT_BUILT_YET();
}

void HUDMonster::CarrierName(bool) {
  NOT_BUILT_YET();
}

void HUDMonster::SetSealRate(int, int) {
  NOT_BUILT_YET();
}

void HUDMonster::SetChargeRate(int, int) {
  NOT_BUILT_YET();
}

void HUDMonster::SetSealEffect() {
  NOT_BUILT_YET();
}

void HUDMonster::SetChargeEffect() {
  NOT_BUILT_YET();
}

}  // namespace game
