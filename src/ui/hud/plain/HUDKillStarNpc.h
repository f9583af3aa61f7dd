#pragma once

#include "ui/panels/Widgets.h"

#include "ui/hud/HUD.h"

namespace engine {
class Image;
class Text;
class Transform;
}  // namespace engine

namespace game {

class IUnitObject;

// The label over the NPC of a trial: its name, and an icon while somebody fights it.
class HUDKillStarNpc : public HUD {
 public:
  using HUD::InitHUD;

  void OnCreate() override;
  void InitHUD(IUnitObject* owner, const std::string& name, int hp, int maxHp, HUDType type) override;
  void InitHUD(IUnitObject* owner, const std::string& sName, int quality, HUDType type) override;
  void Release() override;
  void OnRemove() override;

  void FollowOwner() override;
  void ShowChildrenStatus(bool val) override;
  void ShowFuncIconStatus(bool val) override;
  void ShowNpcState(int arg) override;
  void UpdateHudName(Transform* owner, const std::string& sName) override;
  void UpdateHudTaskFlag(Transform* owner, const std::string& taskFlag) override;

 private:
  OPEN_TO_SCRIPTS;

  static constexpr int kInFight = 2;  // of NpcState

  void OnGameOptionChange(const Value& obj);
  void ReBuildName();
  void UpdateTextColor();
  void ScaleIcon();
  HIDDEN void Rename(const std::string& name);

  Ref<Text> WIDGET(mTextMesh, "Name");
  Ref<Image> WIDGET(mFightIcon, "fightIcon", Widgets::kOptional);
  std::string mTaskFlag;  // not shown
  Vector3 mIconScale{1};
  int NpcState = -1;
};

}  // namespace game
