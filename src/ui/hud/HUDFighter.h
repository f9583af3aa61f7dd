#pragma once

#include <map>

#include "app/events/Subscriptions.h"
#include "engine/scene/LatestRoutine.h"
#include "ui/hud/parts/HealthBar.h"
#include "ui/panels/Widgets.h"
#include "units/tables/NpcItem.h"

#include "ui/hud/HUD.h"

namespace engine {
class Canvas;
class CanvasGroup;
class Image;
class RectTransform;
class SceneObject;
class Text;
class Transform;
}  // namespace engine

namespace game {

class IUnitObject;
class InlineText;
class RoleObject;
class UGUISpriteName;

// What the labels of monsters and of bosses share, which is all but the rules of their names: the health bar,
// bubbles, the gauge of a skill that can be broken, and the buttons of the world war.
class HUDFighter : public HUD {
 public:
  using HUD::InitHUD;
  using HUD::ShowEmoji;

  // ---- Life, name, bar and bubbles (HUDFighter.cpp)
  void OnCreate() override;
  void InitHUD(IUnitObject* owner, const std::string& name, int hp, int maxHp, HUDType type) override;
  void InitHUD(IUnitObject* owner, const std::string& name, int quality,
               HUDType type) override;  // without the gauge
  void Release() override;
  void OnRemove() override;
  void OnFrame() override;

  void ShowChildrenStatus(bool val) override;
  void UpdateHudName(Transform* owner, const std::string& sName) override;
  void ChangeNameColorByProperty() override;
  void ChangeProperty(int val) override;
  void UpdateHp(int hpRatio) override;
  void UpdateShield(int shield) override;
  void SetBloodBarVisible(bool val) override;  // a bar that was forced hidden returns with the next check

  virtual void SetName() = 0;  // composes it; it shows with the next check
  void CarrierName(bool status);
  void ShowSpeakUI(bool show, const std::string& content);
  void ShowEmoji(bool show, const std::string& emoji);
  void OnGameOptionChange(const Value& obj);

  // ---- The gauge (HUDFighterBreaks.cpp). Every label hears these events, and heeds its owner's.
  void OnShowBreakSkill(const Value& obj);    // caster, layers, seconds
  void OnUpdateBreakSkill(const Value& obj);  // caster, layers broken
  void OnBreakSkill(const Value& obj);        // caster
  void OnBossBreakWillUI(const Value& obj);   // caster
  void UpdateBreakSkill();
  void ResetBreakImage();
  void LoadBreakEffectCallback(SceneObject* effect, const Value& obj);
  void LoadLightEffectCallback(SceneObject* effect, const Value& obj);
  void LoadBreakWillEffectCallback(SceneObject* effect, const Value& obj);

  // ---- Sealing and charging (HUDFighterWar.cpp)
  void SetWarUnitVisible(bool status);
  bool GetSealStatus();
  bool GetChargeStatus();
  void SetSealImageStatus();
  void SetChargeImageStatus();
  void SetSeal();
  void SetCharge();
  void SetSealRate(int seal, int maxSeal);
  void SetChargeRate(int charge, int maxCharge);
  void SetSealEffect();
  void SetChargeEffect();
  void SetWorldEffect(SceneObject* effect, bool status, int type);  // 1 the seal's, 2 the charge's
  void LoadEffectComplete(const Own<Object>& asset, const Value& type);
  void SetWarUnitSortOrder();
  void SetWarUnitPosition();
  void OnClickSealHandler(SceneObject* go);
  void OnClickChargeHandler(SceneObject* go);

 protected:
  OPEN_TO_SCRIPTS;

  static constexpr const char* kYellow = "ffd71c";

  virtual void ReBuildName();
  virtual void UpdateTextColor();
  Nullable<std::string> SetCarrierName();
  void SetNamePrefix();
  void UpdateIconIndicate();
  void PrivateSetBloodStatus(bool val);
  void SetShield(int shield);
  HIDDEN void ShowParts(bool val);
  HIDDEN void NameAsFoe(const std::string& name, const RoleObject& role);
  HIDDEN bool IsOnRolesSide() const;
  HIDDEN bool IsCarrier() const;

  HIDDEN std::optional<uint64_t> mShownEdition;  // of its owner's properties
  HIDDEN bool mHasWarButton = false;
  bool mBreakProgressing = false, mBreakFading = false;

  Ref<Image> WIDGET(mHp, "HpBg/Hp");
  Ref<UGUISpriteName> WIDGET(mHpSpriteName, "HpBg/Hp");
  Ref<Text> WIDGET(mTextMesh, "Name");
  Ref<RectTransform> WIDGET(mHpBgRect, "HpBg");
  Ref<Image> WIDGET(mShield1, "HpBg/Shield1");
  Ref<Image> WIDGET(mShield2, "HpBg/Shield2");
  Ref<Image> WIDGET(mSpeakImage, "speak", Widgets::kOptional);
  Ref<InlineText> WIDGET(mSpeakContent, "speak/speakContent", Widgets::kOptional);
  Ref<Transform> WIDGET(mEmoticon, "emoticon", Widgets::kOptional);
  Own<NpcItem> npcItem;
  Ref<Image> WIDGET(mHardMosterIcon, "Name/Icon");
  Ref<UGUISpriteName> WIDGET(mSpiteName, "Name/Icon");

  Ref<RectTransform> WIDGET(mWarUnit, "WarUnit");
  Ref<RectTransform> WIDGET(mSealUnit, "WarUnit/Seal");
  Ref<Canvas> WIDGET(mWarCanvas, "WarUnit");
  Ref<Image> WIDGET(mSealImage, "WarUnit/Seal/SealBg");
  Ref<Image> WIDGET(mSealRateImage, "WarUnit/Seal/SealImage");
  Ref<RectTransform> WIDGET(mChargeUnit, "WarUnit/Charge");
  Ref<Image> WIDGET(mChargeImage, "WarUnit/Charge/ChargeBg");
  Ref<Image> WIDGET(mChargeRateImage, "WarUnit/Charge/ChargeImage");
  bool mForceHide = false;             // the bar
  HIDDEN bool mColorHidesBar = false;  // also at the checks that follow
  bool mCarrierStatus = false;         // the owner carries somebody

  Ref<CanvasGroup> WIDGET(mBreakSkillCanvas, "BreakSkill");
  Ref<Image> WIDGET(mProgressImage, "BreakSkill/Progress/Image");
  std::vector<Ref<Image>> WIDGET(mBreakImage, "BreakSkill/Break{}/Break", 1, 5);
  float mBreakProgressIndex = 0;  // the fill of a frame
  int mBreakLayer = 0;
  std::string mUI_ZJM_BossSkillStop_Break = "UI_ZJM_BossSkillStop_Break";
  std::string mUI_ZJM_BossSkillStop_Light = "UI_ZJM_BossSkillStop_Light";
  Ref<SceneObject> mBreakEffect;
  std::map<int, Ref<SceneObject>> mBreakLightEffectDic;  // by layer
  float mLastBreakTime = 0;
  bool mBossSkillBreakStarting = false;  // the gauge runs
  Ref<SceneObject> mBreakWillEffect;
  std::string mUI_ZJM_BossWill_Break = "UI_ZJM_broke_01";
  Ref<SceneObject> mSealEffect, mChargeEffect;
  std::string mWorldEffectName = "UI_VKMT_chakelapaoxuli";

 private:
  HIDDEN HealthBar Bar() const;
  HIDDEN void ShowWarButton(const Ref<RectTransform>& button, bool shown);
  HIDDEN void Begin(const std::string& name);
  HIDDEN void FindRow();
  HIDDEN void ListenForBreaks();
  HIDDEN void ShowBesideGauge(SceneObject& effect, LatestRoutine& end, Ref<SceneObject>& kept);
  HIDDEN void ClearGaugeEffects();
  HIDDEN bool IsOwner(const Value& caster) const;
  HIDDEN void CloseGauge();
  HIDDEN void EndBreakSkill();
  HIDDEN void ReleaseGauge();
  HIDDEN void ShowMembers(const std::string& record, const Ref<SceneObject>& effect, int type);

  HIDDEN Subscriptions mBreakEvents;
  HIDDEN LatestRoutine mBreakEnd, mBreakWillEnd;
};

}  // namespace game
