/*
 * Shows short-lived notices over a fight. Events subscribed to on the first frame call the
 * handlers; those for warnings and banners fill a widget, switch it on and start a routine that
 * switches it off some seconds later. OnFrame needs no event: it polls the role for a buff with
 * progress, ends a combo whose time has run out and shrinks the count after a pop.
 */
#include "input/fight_overlay/JoyStickOtherPanel.h"

#include "app/settings/PlayerPrefsManager.h"
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/animation/Animator.h"
#include "engine/core/text/FillPattern.h"
#include "engine/core/text/Text.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Time.h"
#include "engine/tween/TweenAnimation.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Text.h"
#include "resources/ResourcesDefine.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/buffs/IBuff.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillInfo.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/texts/CustomImageNumber.h"
#include "ui/widgets/tweens/TweenManager.h"
#include "ui/widgets/tweens/UGUITweenColor.h"
#include "units/base/GameObjectLayerManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

using Overlay = JoyStickOtherPanel;
constexpr auto kComboMask = GameObjectLayerManager::LayerMask::Layer_UI3DScene;
constexpr double kBannerSeconds = 2.5;

constexpr std::pair<const char*, void (Overlay::*)(const Value&)> kOverlayEvents[] = {
    {"EnemySmallSkill", &Overlay::OnEnemySmallSkill},
    {"EnemyDBM", &Overlay::OnEnemyDBM},
    {"ServerDBM", &Overlay::OnServerDBM},
    {"EnemyBigSkill", &Overlay::OnEnemyBigSkill},
    {"HideControlByScene", &Overlay::OnHideControl},
    {"SwitchScene", &Overlay::OnSwitchScene},
    {"MainPanel_ComboMsg", &Overlay::AddCombo},
    {"ShiZhuangPanelOpenFlag", &Overlay::OnShiZhuangPanelOpenFlag}};

}  // namespace

void JoyStickOtherPanel::OnPreView() {
  PATCHABLE(this);
  IView::OnPreView();
  // Later moves are undone from these two: OnShiZhuangPanelOpenFlag shifts the whole combo, and
  // UpdateCombo shakes its word.
  mOrigPos = mRT->AnchoredPosition();
  mCombocharPos = Vector3(mComboImgIma->AnchoredPosition(), 0);
}

void JoyStickOtherPanel::OnFirstFrame() {
  PATCHABLE(this);
  GameObjectLayerManager::Register(kComboMask, mComboIma.Get());
  for (auto [event, handler] : kOverlayEvents) mSubscriptions.Event(event, {this, handler});
}

void JoyStickOtherPanel::OnDestroy() {
  PATCHABLE(this);
  IView::OnDestroy();
  mSubscriptions.Clear();
  GameObjectLayerManager::Unregister(kComboMask, mComboIma.Get());
}

void JoyStickOtherPanel::OnFrame() {
  PATCHABLE(this);
  constexpr float kShrinkRate = 25;
  if (!UnitObjectManager::Role()) return;
  ShowBuffProgress();
  if (!mComboIma) return;
  // A deadline of zero means that no combo is on show; the test against 0 keeps OnTimerCallBack
  // from running in each such frame.
  if (mComboEndTime > 0 && mComboEndTime < Time::Game()) OnTimerCallBack();
  // The scale falls by 25 a second, so a pop of 3 is back at 1 after 2 / 25 = 0.08 seconds. The
  // maximum stops it at exactly 1, however long a frame takes.
  if (mScale > 1) ScaleCount(std::max(mScale - kShrinkRate * float(Time::Delta()), 1.0f));
}

bool JoyStickOtherPanel::IsCovered() {
  static const std::string kBag = "RolePackagePanel", kPartners = "PartnerPanel";
  return GUIManager::Instance->InShow(kBag) || GUIManager::Instance->InShow(kPartners);
}

bool JoyStickOtherPanel::ShowUIEffect() const {
  PATCHABLE(this);
  return !IsCovered();
}

// ---- Warnings

void JoyStickOtherPanel::OnEnemyDBM(const Value& obj) {
  PATCHABLE(this, obj);
  if (!ShowUIEffect()) return;
  const ValueList values = obj.As<ValueList>();
  // The second entry is optional; if it is missing or no text, ShowDBM gets an empty parameter.
  const bool hasText = values.size() > 1 && values[1].GetKind() == Value::Kind::Text;
  ShowDBM(values.at(0).AsInt(), hasText ? values[1].AsText() : "");
}

void JoyStickOtherPanel::ShowDBM(int64_t skillId, const std::string& param) {
  PATCHABLE(this, skillId, param);
  Ref<SkillInfo> skill = SkillData::GetSkillInfo(skillId);
  if (!skill || skill->DBM.empty()) return;
  const std::string pattern = TextData::GetText(skill->DBM);
  // A pattern with a gap and nothing to fill it is dropped, rather than shown with a bare {0}.
  if (param.empty() && pattern.find("{0}") != std::string::npos) return;
  Warn(FillPattern(pattern, ValueList{param}));
  if (auto* animation = mDBM->GetSceneObject().Get<TweenAnimation>()) animation->Restart();
  mWarningEnd.Start(*this, HideDBM(skill->DBMTime));
}

void JoyStickOtherPanel::OnServerDBM(const Value& obj) {
  PATCHABLE(this, obj);
  if (!ShowUIEffect()) return;
  const std::string text = TextData::GetText(std::to_string(obj.AsInt()));
  // The pieces are views into text, which must outlive them. A warning can't hold a comma itself:
  // "Run,2.5" shows "Run" for 2.5 seconds.
  const std::vector<std::string_view> pieces = Split(text, ',');
  if (pieces.size() < 2) return;
  Warn(std::string(pieces[0]));
  mWarningEnd.Start(*this, HideDBM(GameTools::FloatParse(std::string(pieces[1]))));
}

// The content has to be set before PreferredWidth is read, as the background is sized from it. Up
// to a width of 265 x stays 0; a wider warning shifts left by half of the excess. A text of 100
// gives 220 and no shift, one of 245 gives 365 and (265 - 365) / 2 = -50.
void JoyStickOtherPanel::Warn(const std::string& warning) {
  constexpr float kMargins = 120, kHeight = 55, kWidthInPlace = 265, kAboveBottom = 135;
  Activate(mDBM, true);
  Text& text = *Widgets::At<Text>(mDBM.Get(), "Text");
  text.SetContent(warning);
  const float width = text.PreferredWidth() + kMargins;
  RectOf(mDBM->FindChild("Bg")).SetSizeDelta({width, kHeight});
  RectOf(mDBM).SetAnchoredPosition({std::min(kWidthInPlace - width, 0.0f) / 2, kAboveBottom});
}

Routine JoyStickOtherPanel::HideDBM(float time) {
  PATCHABLE_ROUTINE(this, time);
  co_await Seconds(time);
  Activate(mDBM, false);
}

// ---- Banners

void JoyStickOtherPanel::OnEnemySmallSkill(const Value& obj) {
  PATCHABLE(this, obj);
  if (!ShowUIEffect()) return;
  Ref<SkillInfo> skill = SkillData::GetSkillInfo(obj.AsInt());
  if (!skill) return;
  Activate(mSmallSkill, true);
  mSmallSkill->SetImagePath(skill->mNameIconPath);
  UGUITweenColor& fade = *Ref(mSmallSkill->GetSceneObject().Get<UGUITweenColor>());
  fade.Stop(true);
  // Set anew for each banner, because OnShowEnemySmallSkill leaves the duration at 1 for the fade
  // back.
  fade.duration = 0.2f;
  fade.DoColor();
  mSmallBannerEnd.Start(*this, OnShowEnemySmallSkill());
}

// The banner stands for 2.5 seconds, then its colour reverts over 1 second while
// OnHideEnemySmallSkill waits 1.5, so the fade can finish before the object goes off, 4 seconds
// after the event.
Routine JoyStickOtherPanel::OnShowEnemySmallSkill() {
  PATCHABLE_ROUTINE(this);
  co_await Seconds(kBannerSeconds);
  UGUITweenColor& fade = *Ref(mSmallSkill->GetSceneObject().Get<UGUITweenColor>());
  fade.duration = 1;
  fade.Revert();
  mSmallBannerEnd.Start(*this, OnHideEnemySmallSkill());
}

Routine JoyStickOtherPanel::OnHideEnemySmallSkill() {
  PATCHABLE_ROUTINE(this);
  co_await Seconds(1.5);
  Activate(mSmallSkill, false);
}

void JoyStickOtherPanel::OnEnemyBigSkill(const Value& obj) {
  PATCHABLE(this, obj);
  Ref<SkillInfo> skill = SkillData::GetSkillInfo(obj.AsInt());
  if (!skill) return;
  // A loader doesn't call back for the picture that it has, and a boss repeats its skills.
  mBigSkill1->SetImagePath("");
  mBigSkill2->SetImagePath("");
  mBigSkill1->SetImagePath(skill->mNameIconPath, {this, &Overlay::LoadSkill1Complete});
  mBigSkill2->SetImagePath(skill->mNameIconPath2, {this, &Overlay::LoadSkill2Complete});
  mBigBannerEnd.Start(*this, OnHideEnemyBigSkill());
}

void JoyStickOtherPanel::LoadSkill1Complete() {
  PATCHABLE(this);
  mLoad1Complete = true;
  CheckAllLoadComplete();
}

void JoyStickOtherPanel::LoadSkill2Complete() {
  PATCHABLE(this);
  mLoad2Complete = true;
  CheckAllLoadComplete();
}

// The pictures may arrive in either order; the second arrival shows the banner. Both flags are
// cleared together, so the next skill waits for two new arrivals.
void JoyStickOtherPanel::CheckAllLoadComplete() {
  PATCHABLE(this);
  if (!mLoad1Complete || !mLoad2Complete) return;
  mLoad1Complete = mLoad2Complete = false;
  Activate(mBigBanner, true);
  if (auto* animator = ParentOf(mBigSkill1).GetSceneObject().Get<Animator>()) {
    animator->Play("UI_boss_skilltext", Animator::kAnyLayer, 0);
    animator->Update(0);  // or this frame would show the animation's end
  }
}

Routine JoyStickOtherPanel::OnHideEnemyBigSkill() {
  PATCHABLE_ROUTINE(this);
  co_await Seconds(kBannerSeconds);
  Activate(mBigBanner, false);
}

// ---- A buff's progress

void JoyStickOtherPanel::ShowBuffProgress() {
  PATCHABLE(this);
  constexpr Vector2 kFullBar{100, 11};
  RoleObject* role = UnitObjectManager::Role();
  if (!mBuffProgress || !role || !role->BuffComponent) return;
  if (InCutscene()) return Activate(mBuffBar, false);
  Ref<IBuff> buff = role->BuffComponent->GetProgressBuff();
  Activate(mBuffBar, bool(buff));
  // The new id, -1 for no buff, is stored before the early return, so the icon loads when the id
  // changes and not in each frame.
  const int64_t former = std::exchange(mProgressBuffId, buff ? buff->mUnitId : -1);
  if (!buff) return;
  if (mProgressBuffId != former)
    mBuffProgressIcon->SetImagePath(fmt::format("{}lan/{}/{}", ResourcesDefine::mBuffIconPath,
                                                PlayerPrefsManager::Instance->SelectLanguage(),
                                                buff->mBuffInfo->mProgressIcon));
  // A buff with no duration gets an empty bar instead of a division by zero. A share of 0.25 makes
  // the bar 25 wide and 11 high.
  const float share = buff->ContinueTime > 0 ? buff->ExcuteTime() / buff->ContinueTime : 0;
  mBuffProgress->SetSizeDelta(kFullBar * Vector2(share, 1));
}

// ---- The combo

void JoyStickOtherPanel::AddCombo(const Value& obj) {
  PATCHABLE(this, obj);
  // Hits made while a large panel covers the fight aren't counted at all.
  if (!ShowUIEffect()) return;
  ++mComboNum;
  ShowCombo();
}

void JoyStickOtherPanel::OnShowCombo() {
  PATCHABLE(this);
  ShowCombo();
}

void JoyStickOtherPanel::ShowCombo() {
  PATCHABLE(this);
  constexpr int kFewestHits = 3;
  constexpr double kLongestPause = 4;
  // The first two hits set no deadline, so OnFrame doesn't drop them: a third shows 3 however late
  // it comes, unless a reset came between.
  if (mComboNum < kFewestHits) return;
  if (!std::exchange(mComboVisable, true)) Activate(mComboIma, true);
  UpdateCombo();
  mComboEndTime = Time::Game() + kLongestPause;
}

void JoyStickOtherPanel::UpdateCombo() {
  PATCHABLE(this);
  constexpr float kPop = 3;
  const bool shakes = !QualityIs("Low");
  // A count of 10 still has style 0, 11 to 20 have 1, and 21 has 2.
  mComboNumCus->SetStyleIndex(mComboNum <= 10 ? 0 : mComboNum <= 20 ? 1 : 2);
  mComboNumCus->SetNumber(mComboNum);
  // The old shake is killed before the word is put back, and a new one starts after that;
  // otherwise quick hits would shake it from a displaced start.
  if (shakes) TweenManager::Instance->DoKill(*mComboImgIma);
  mComboImgIma->SetAnchoredPosition(mCombocharPos);
  if (!shakes) return;
  TweenManager::Instance->DOShakePosition(*mComboImgIma, 0.5f, 5, 10, 90, false, true);
  ScaleCount(kPop);
}

void JoyStickOtherPanel::ScaleCount(float scale) {
  mVec = Vector3(mScale = scale);
  mImageNumTrans->SetLocalScale(mVec);
}

// May run with no combo on show, as a change of scene calls it regardless. Clearing mComboVisable
// makes the next ShowCombo switch the object on again.
void JoyStickOtherPanel::OnTimerCallBack() {
  PATCHABLE(this);
  mComboEndTime = 0;
  mComboVisable = false;
  mComboNum = 0;
  Activate(mComboIma, false);
}

void JoyStickOtherPanel::OnHideControl(const Value& obj) {
  PATCHABLE(this, obj);
  if (obj.AsInt() == 1) OnTimerCallBack();
}

void JoyStickOtherPanel::OnSwitchScene(const Value& obj) {
  PATCHABLE(this, obj);
  OnTimerCallBack();
}

void JoyStickOtherPanel::OnShiZhuangPanelOpenFlag(const Value& obj) {
  PATCHABLE(this, obj);
  // Moved away instead of switched off, the combo goes on counting and timing out, and is back in
  // its place when the flag turns false.
  constexpr Vector2 kOutOfSight{999, 999};
  mRT->SetAnchoredPosition(obj.As<bool>() ? kOutOfSight : mOrigPos);
}

}  // namespace game
