#include "ui/hud/HUD.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void HUD::ShowChildrenStatus(bool) {
  NOT_BUILT_YET();
}

void HUD::ShowFuncIconStatus(bool) {
  NOT_BUILT_YET();
}

void HUD::ShowNpcState(int) {
  NOT_BUILT_YET();
}

void HUD::ChangeNameColorByProperty() {
  NOT_BUILT_YET();
}

void HUD::UpdateShield(int) {
  NOT_BUILT_YET();
}

void HUD::InitHUD(IUnitObject*, const std::string&, int, int, HUDType) {
  NOT_BUILT_YET();
}

void HUD::InitHUD(IUnitObject*, const std::string&, int, HUDType) {
  NOT_BUILT_YET();
}

void HUD::InitHUD(IUnitObject*, const std::string&, int64_t, const std::string&, HUDType) {
  NOT_BUILT_YET();
}

void HUD::UpdateHp(int) {
  NOT_BUILT_YET();
}

void HUD::UpdateMp(int, int) {
  NOT_BUILT_YET();
}

void HUD::UpdateInfomation() {
  NOT_BUILT_YET();
}

void HUD::UpdateHudName(Transform*, const std::string&) {
  NOT_BUILT_YET();
}

void HUD::UpdateHudTaskFlag(Transform*, const std::string&) {
  NOT_BUILT_YET();
}

void HUD::IsLeader(bool, int) {
  NOT_BUILT_YET();
}

void HUD::ChangeProperty(int) {
  NOT_BUILT_YET();
}

void HUD::ChangeGuild(const std::string&, int) {
  NOT_BUILT_YET();
}

void HUD::ChangeTeam(HUDType, bool) {
  NOT_BUILT_YET();
}

void HUD::ChangeTitle() {
  NOT_BUILT_YET();
}

void HUD::CurrentSpeakUI(const std::string&) {
  NOT_BUILT_YET();
}

void HUD::SetBloodBarVisible(bool) {
  NOT_BUILT_YET();
}

void HUD::SetHangState(bool) {
  NOT_BUILT_YET();
}

}  // namespace game
