#include "ui/hud/HUDRole.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void HUDRole::ShowSpeakUI(bool, const std::string&) {
  NOT_BUILT_YET();
}

void HUDRole::ShowEmoji(bool, const std::string&) {
  NOT_BUILT_YET();
}

void HUDRole::UpdateGrayStatus() {
  NOT_BUILT_YET();
}

void HUDRole::UpdatePKMode() {
  NOT_BUILT_YET();
}

void HUDRole::ShowPK(bool) {
  NOT_BUILT_YET();
}

void HUDRole::UpdateRiskTitle() {
  NOT_BUILT_YET();
}

void HUDRole::OnChangeNameSuccess(const std::string&) {
  NOT_BUILT_YET();
}

void HUDRole::ChangeBannerId(int) {
  NOT_BUILT_YET();
}

void HUDRole::SetPlayerCureTeamIcon() {
  NOT_BUILT_YET();
}

void HUDRole::HideHpUnit() {
  NOT_BUILT_YET();
}

void HUDRole::ChangeAdversaryIma() {
  NOT_BUILT_YET();
}

void HUDRole::RemoveAdversaryIma() {
  NOT_BUILT_YET();
}

void HUDRole::OnVantorWarTeamChange(int) {
  NOT_BUILT_YET();
}

void HUDRole::ShowVantorBattleGather() {
  NOT_BUILT_YET();
}

void HUDRole::SetGuildHostileHud() {
  NOT_BUILT_YET();
}

void HUDRole::ShowChase(bool) {
  NOT_BUILT_YET();
}

}  // namespace game
