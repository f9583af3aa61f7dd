#pragma once

#include "ui/panels/Widgets.h"

#include "ui/hud/HUD.h"

namespace engine {
class Image;
class SceneObject;
class Text;
class Transform;
}  // namespace engine

namespace game {

class IUnitObject;
class InlineText;
class NpcItem;
class UGUISpriteName;

// The label over an ordinary NPC: its name and function, a quest or function icon and bubbles. A flag of the
// world war shows a gauge instead.
class HUDNpc : public HUD {
 public:
  using HUD::InitHUD;
  using HUD::ShowEmoji;

  READABLE std::string TaskFlag() const;  // the quest icon's sprite; empty for none
  void SetTaskFlag(const std::string& value);

  void OnCreate() override;
  void InitHUD(IUnitObject* owner, const std::string& name, int hp, int maxHp, HUDType type) override;
  void InitHUD(IUnitObject* owner, const std::string& name, int quality, HUDType type) override;
  void Release() override;
  void OnRemove() override;

  void FollowOwner() override;
  void ShowChildrenStatus(bool val) override;
  void ShowFuncIconStatus(bool val) override;
  void ChangeNameColor(int colorType) override;
  void UpdateHudName(Transform* owner, const std::string& name) override;
  void UpdateHudTaskFlag(Transform* owner, const std::string& taskFlag) override;

  void ShowSpeakUI(bool show, const std::string& content);
  void ShowEmoji(bool show, const std::string& emoji);

  void SetWorldWarState();
  void SetWorldImageFill();
  void SetImageFillValue(Image& sprite, int value);  // in thousandths, of either sign

 private:
  OPEN_TO_SCRIPTS;

  void OnGameOptionChange(const Value& obj);
  void ReBuildName();
  void UpdateTextColor();
  void SetFuncIcon();
  bool GetVantorFlagStatus() const;
  HIDDEN void Begin(const std::string& name);
  HIDDEN NpcItem* OwnersRow() const;

  Ref<UGUISpriteName> WIDGET(mTaskRenderer, "taskIcon");
  Ref<UGUISpriteName> WIDGET(mFuncIma, "Name/funIma");
  Ref<Image> WIDGET(mSpeakImage, "speak", Widgets::kOptional);
  Ref<InlineText> WIDGET(mSpeakContent, "speak/speakContent", Widgets::kOptional);
  Ref<Transform> WIDGET(mEmoticon, "emoticon", Widgets::kOptional);
  Ref<Text> WIDGET(mTextMesh, "Name");
  Ref<SceneObject> WIDGET(mWarUnit, "WarUnit");
  Ref<Image> WIDGET(mFlagUnit, "WarUnit/Flag");
  Ref<UGUISpriteName> WIDGET(mFlagSpriteName, "WarUnit/Flag/FlagSprite");
  Ref<Image> WIDGET(mFlagImage, "WarUnit/Flag/FlagSprite");
  Ref<Image> WIDGET(mSummonUnit, "WarUnit/Summon");
  Ref<UGUISpriteName> WIDGET(mSummonSpriteName, "WarUnit/Summon/SummonSprite");
  Ref<Image> WIDGET(mSummonImage, "WarUnit/Summon/SummonSprite");
  std::string mTaskFlag;
  Vector3 mIconScale{1};
  int mQuality = -1;  // 1 to 3 colour the name; any other shows none
  bool mIsShowFuncIcon = false;
};

}  // namespace game
