#pragma once

#include "ui/hud/HUDManager.h"

namespace game {

// The base of the labels over units.
class HUD : public Component {
 public:
  using HUDType = HUDManager::HUDType;

  HUDType Type = HUDType::NONE;

  virtual void ShowChildrenStatus(bool val);
  virtual void ShowFuncIconStatus(bool val);
  virtual void ShowNpcState(int arg);
  virtual void ChangeNameColorByProperty();
  virtual void UpdateShield(int shield);
  virtual void InitHUD(IUnitObject* owner, const std::string& name, int hp, int maxHp, HUDType type);
  virtual void InitHUD(IUnitObject* owner, const std::string& name, int quality, HUDType type);
  virtual void InitHUD(IUnitObject* owner, const std::string& guildName, int64_t title,
                       const std::string& name, HUDType type);
  virtual void UpdateHp(int hpRatio);
  virtual void UpdateMp(int mp, int maxMp);
  virtual void UpdateInfomation();
  virtual void UpdateHudName(Transform* owner, const std::string& name);
  virtual void UpdateHudTaskFlag(Transform* owner, const std::string& taskFlag);
  virtual void IsLeader(bool val, int _mask);
  virtual void ChangeProperty(int val);
  virtual void ChangeGuild(const std::string& guildName, int job);
  virtual void ChangeTeam(HUDType type, bool flag);
  virtual void ChangeTitle();
  virtual void CurrentSpeakUI(const std::string& tx);
  virtual void SetBloodBarVisible(bool val);
  virtual void SetHangState(bool val);
};

}  // namespace game
