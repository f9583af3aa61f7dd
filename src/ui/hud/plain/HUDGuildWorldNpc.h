/*
 * Declares a HUD label whose texts, title object and title picture are bound to child objects by
 * path. The using-declaration matters because the InitHUD override would otherwise hide the base's
 * other overloads from callers that hold this type.
 */
#pragma once

#include "ui/hud/parts/LabelTitle.h"

#include "ui/hud/HUD.h"

namespace engine {
class Image;
class SceneObject;
class Text;
class Transform;
}  // namespace engine

namespace game {

class TitleItem;

class IUnitObject;
class UGUIImageLoader;

// The label over a player's statue: his name, guild and title.
class HUDGuildWorldNpc : public HUD {
 public:
  using HUD::InitHUD;

  void OnCreate() override;
  // The title is read from the statue itself.
  void InitHUD(IUnitObject* owner, const std::string& guildName, int64_t title, const std::string& name,
               HUDType type) override;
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

  void OnGameOptionChange(const Value& obj);
  void ReBuildName();
  void UpdateTextColor();
  void SetTtiltData(TitleItem& titleData);
  HIDDEN LabelTitle Title() const;

  Ref<Text> WIDGET(mGuildNameTex, "guildName");
  Ref<Text> WIDGET(mTitleText, "TitleObj/TitleText");
  Ref<Text> WIDGET(mNameTex, "name");
  Vector3 mIconScale{1};  // for scripts
  std::string mGuildName;
  // Both the title text and the title picture have paths below this object, so it is the common
  // parent of all the title's widgets.
  Ref<SceneObject> WIDGET(mTitleObj, "TitleObj");
  // Shares its path with mTitleIma: the loader and the image are two components of one object.
  Ref<UGUIImageLoader> WIDGET(mTtilteImaLoder, "TitleObj/TitleImage");
  Ref<Image> WIDGET(mTitleIma, "TitleObj/TitleImage");
};

}  // namespace game
