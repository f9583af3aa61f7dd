/*
 * Runs the gauge that fills while a skill can be broken, with marks for its layers.
 * OnShowBreakSkill starts a run and UpdateBreakSkill advances it each frame. The run ends when the
 * gauge fills, the skill is broken, another starts or the label is released, in each case through
 * EndBreakSkill. Effects arrive later by callback and are handed back to UIEffectManager when
 * their time is up or the gauge is cleared.
 */
#include "ui/hud/HUDFighter.h"

#include "app/objects/ScenePart.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/graphics/Image.h"
#include "resources/ResourcesDefine.h"
#include "ui/widgets/effects/UIEffectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr float kGaugeFramesPerSecond = 30;
constexpr float kGaugeFadePerFrame = 0.07f;
constexpr float kSecondsBetweenBreaks = 0.5f;

void BeginGaugeEffect(const std::string& name, const UIEffectManager::GetUIEffectDelegate& keep,
                      Transform* parent, const Value& obj) {
  UIEffectManager::GetUIEffect(name, keep, parent, false, obj, false);
}

}  // namespace

void HUDFighter::ListenForBreaks() {
  // Keeps a label that is set up again from hearing each event twice.
  mBreakEvents.Clear();
  mBreakEvents.Event("ShowBreakSkillEvent", {this, &HUDFighter::OnShowBreakSkill});
  mBreakEvents.Event("BreakSkillEvent", {this, &HUDFighter::OnBreakSkill});
  mBreakEvents.Event("UpdateBreakSkillEvent", {this, &HUDFighter::OnUpdateBreakSkill});
  mBreakEvents.Event("BossBreakWillUIEvent", {this, &HUDFighter::OnBossBreakWillUI});
}

bool HUDFighter::IsOwner(const Value& caster) const {
  return mOwner && caster.As<ObjID>() == mOwner->Ident();
}

void HUDFighter::OnShowBreakSkill(const Value& obj) {
  PATCHABLE(this, obj);
  if (!mOwner) return;
  ValueList arguments = obj.AsList();
  if (!IsOwner(arguments.at(0))) return;
  if (mBossSkillBreakStarting) EndBreakSkill();  // whoever counts them hears an end for each start
  ClearGaugeEffects();
  mBreakLayer = arguments.at(1).As<int>();
  mBreakSkillCanvas->SetAlpha(1);
  mProgressImage->SetFillAmount(0);
  ResetBreakImage();
  // With 3 layers, slots 0 to 2 show and later ones hide.
  for (int i = 0; i < std::ssize(mBreakImage); ++i)
    Activate(Ref(mBreakImage[i]->GetTransform().Parent()), i < mBreakLayer);
  mBreakFading = false;
  float frames = arguments.at(2).As<float>() * kGaugeFramesPerSecond;
  // The fill for one usual frame: 4 seconds make 120 frames, so 1/120 each. A duration of 0 gives
  // 1, which fills the gauge in a single usual frame.
  mBreakProgressIndex = frames > 0 ? 1 / frames : 1;
  mBreakProgressing = mBossSkillBreakStarting = true;
  RaiseEvent("BossBreakSkillStartEvent");
}

void HUDFighter::ResetBreakImage() {
  PATCHABLE(this);
  for (size_t i = 0; i < mBreakImage.size(); ++i) Activate(mBreakImage[i], false);
}

void HUDFighter::UpdateBreakSkill() {
  PATCHABLE(this);
  if ((!mBreakFading && !mBreakProgressing) || !mBreakSkillCanvas || !mProgressImage) return;
  // Time is counted in usual frames, so a frame of twice the usual length moves fade and fill
  // twice as far.
  const auto frames = float(Time::Delta() / Time::kUsualFrame);
  if (mBreakFading) {
    // From full alpha, steps of 0.07 take 15 usual frames to reach nothing.
    mBreakSkillCanvas->SetAlpha(mBreakSkillCanvas->Alpha() - kGaugeFadePerFrame * frames);
    mBreakFading = mBreakSkillCanvas->Alpha() > 0;
  }
  if (!mBreakProgressing) return;
  mProgressImage->SetFillAmount(mProgressImage->FillAmount() + mBreakProgressIndex * frames);
  if (mProgressImage->FillAmount() < 1 || mBreakFading) return;
  // Both flags change before the event, so a listener finds the fill already stopped.
  mBreakProgressing = false;
  mBreakFading = true;
  EndBreakSkill();
}

void HUDFighter::OnUpdateBreakSkill(const Value& obj) {
  PATCHABLE(this, obj);
  if (!mOwner || !mBreakSkillCanvas) return;
  ValueList arguments = obj.AsList();
  // 64 bits keep the difference from overflowing. With 5 layers and 2 broken, 3 remain: marks 0 to
  // 2 are switched on, later ones off and given a light. A negative result is dropped.
  int64_t remaining = int64_t(mBreakLayer) - arguments.at(1).As<int>();
  if (remaining < 0 || !IsOwner(arguments[0])) return;
  for (int i = 0; i < std::ssize(mBreakImage); ++i) {
    Ref<Image> mark = mBreakImage[i];
    Activate(mark, i < remaining);
    if (i < remaining) continue;
    // Must leave the map before the new light is asked for, since LoadLightEffectCallback keeps
    // the one already stored for a layer and destroys the newcomer.
    if (auto light = mBreakLightEffectDic.extract(i)) UIEffectManager::GiveBack(light.mapped());
    BeginGaugeEffect(mUI_ZJM_BossSkillStop_Light, {this, &HUDFighter::LoadLightEffectCallback},
                     mark->GetTransform().Parent(), ValueList{i});
  }
  PlayEffectOn(mOwner.Get(), ResourcesDefine::mWarningBreakEffect1);
}

void HUDFighter::OnBreakSkill(const Value& obj) {
  PATCHABLE(this, obj);
  auto now = float(Time::SinceStart());
  // Whose it is comes first: else the break of one caster would swallow that of the next.
  if (now - mLastBreakTime < kSecondsBetweenBreaks || !mBossSkillBreakStarting || !mBreakSkillCanvas ||
      !IsOwner(obj))
    return;
  // Moves only with an accepted break: after one at 10.0 seconds, one at 10.3 is ignored and
  // doesn't delay the next.
  mLastBreakTime = now;
  CloseGauge();
  UIEffectManager::GiveBack(std::exchange(mBreakEffect, nullptr));
  BeginGaugeEffect(mUI_ZJM_BossSkillStop_Break, {this, &HUDFighter::LoadBreakEffectCallback}, &GetTransform(),
                   false);
  EndBreakSkill();
  PlayEffectOn(mOwner.Get(), ResourcesDefine::mWarningBreakEffect2);
}

void HUDFighter::OnBossBreakWillUI(const Value& obj) {
  PATCHABLE(this, obj);
  if (!IsOwner(obj)) return;
  UIEffectManager::GiveBack(std::exchange(mBreakWillEffect, nullptr));
  BeginGaugeEffect(mUI_ZJM_BossWill_Break, {this, &HUDFighter::LoadBreakWillEffectCallback}, &GetTransform(),
                   false);
}

void HUDFighter::LoadBreakEffectCallback(SceneObject* effect, const Value& obj) {
  PATCHABLE(this, effect, obj);
  if (effect) ShowBesideGauge(*effect, mBreakEnd, mBreakEffect);
}

void HUDFighter::LoadLightEffectCallback(SceneObject* effect, const Value& obj) {
  PATCHABLE(this, effect, obj);
  if (effect && !mBreakLightEffectDic.try_emplace(obj.AsList().at(0).As<int>(), effect).second)
    UIEffectManager::DestoryEffect(effect);
}

void HUDFighter::LoadBreakWillEffectCallback(SceneObject* effect, const Value& obj) {
  PATCHABLE(this, effect, obj);
  if (effect) ShowBesideGauge(*effect, mBreakWillEnd, mBreakWillEffect);
}

// At the gauge's place, but not in it: the gauge itself is transparent by then.
void HUDFighter::ShowBesideGauge(SceneObject& effect, LatestRoutine& end, Ref<SceneObject>& kept) {
  constexpr double kShownSeconds = 1;
  kept = &effect;
  effect.GetTransform().SetLocalPosition(mBreakSkillCanvas->GetTransform().LocalPosition());
  // The end is set for one second later and writes through kept, so callers must pass a field of
  // the label; a local would be gone by then.
  end.Start(*this, kShownSeconds, [&kept] { UIEffectManager::GiveBack(std::exchange(kept, nullptr)); });
}

void HUDFighter::ClearGaugeEffects() {
  for (Ref<SceneObject>* effect : {&mBreakEffect, &mBreakWillEffect})
    UIEffectManager::GiveBack(std::exchange(*effect, nullptr));
  for (auto& [layer, light] : std::exchange(mBreakLightEffectDic, {})) UIEffectManager::GiveBack(light);
}

void HUDFighter::CloseGauge() {
  // Raises no event: whoever ends a run that started must call EndBreakSkill as well.
  mBreakProgressing = mBreakFading = false;
  if (mBreakSkillCanvas) mBreakSkillCanvas->SetAlpha(0);
}

void HUDFighter::EndBreakSkill() {
  mBossSkillBreakStarting = false;
  RaiseEvent("BossBreakSkillEndEvent");
}

void HUDFighter::ReleaseGauge() {
  ClearGaugeEffects();
  mBreakEvents.Clear();
  mBreakProgressIndex = 0;
  CloseGauge();
  // An idle label raises nothing, which keeps ends matched with starts.
  if (mBossSkillBreakStarting) EndBreakSkill();
}

}  // namespace game
