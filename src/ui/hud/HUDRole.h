#pragma once

#include "ui/hud/HUD.h"

namespace game {

// The label over a player, or over an NPC that is shown like one.
class HUDRole : public HUD {
 public:
  void ShowSpeakUI(bool show, const std::string& content);
  void ShowEmoji(bool show, const std::string& content);
  void UpdateGrayStatus();
  void UpdatePKMode();
  void ShowPK(bool show);
  void UpdateRiskTitle();
  void OnChangeNameSuccess(const std::string& mRoleName);
  void ChangeBannerId(int bannerId);
  void SetPlayerCureTeamIcon();
  void HideHpUnit();
  void ChangeAdversaryIma();
  void RemoveAdversaryIma();
  void OnVantorWarTeamChange(int type);
  void ShowVantorBattleGather();
  void SetGuildHostileHud();
  void ShowChase(bool show);
};

}  // namespace game
