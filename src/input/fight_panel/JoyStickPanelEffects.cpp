/*
 * Loads the panel's click and running effects and takes them away again. AskForEffect refuses a
 * request while a timer of the given name runs. The arrivals for the lock change and for
 * PlaySkill9Effect hand their effect to mHeldEffects for a second, after which an UpLoad method
 * stops the timer and gives the effect back. PlaySkill10Effect works differently: its effect stays
 * in mJoyStickEff and is only switched on and off.
 */
#include "input/fight_panel/JoyStickPanel.h"

#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "input/fight_overlay/JoyStickOtherPanel.h"
#include "input/fight_panel/FightPanelSteps.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/effects/UIEffectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr int kThumbOrder = 5, kEffectOrder = 6;  // above the panel

}  // namespace

// Used as a gate for optional effects: nothing new is asked for while JoyStickOtherPanel is
// covered.
bool JoyStickPanel::ShowUIEffect() const {
  PATCHABLE(this);
  return !JoyStickOtherPanel::IsCovered();
}

void JoyStickPanel::LoadEffect(const std::string& effect, Transform* parent, EffectArrival arrival,
                               bool async) {
  UIEffectManager::GetUIEffect(effect, GameObjectDelegate(this, arrival), parent, false, async);
}

// The tag comes back as the second argument of the arrival, which can tell from it which request
// has been met.
void JoyStickPanel::LoadEffect(const std::string& effect, Transform* parent, TaggedArrival arrival,
                               const Value& tag, bool async) {
  UIEffectManager::GetUIEffect(effect, UIEffectManager::GetUIEffectDelegate(this, arrival), parent, false,
                               tag, async);
}

void JoyStickPanel::AskForEffect(const std::string& timer, bool gated, const std::string& effect,
                                 Transform* parent, EffectArrival arrival, bool async) {
  // The name has to match the one under which the arrival holds the effect, as
  // "UpLoadSkill9Effect" does, or repeated presses wouldn't be held back. A gated effect is also
  // dropped while the panel is covered.
  if (TimerManager::Instance->HasTimer(timer) || (gated && !ShowUIEffect())) return;
  LoadEffect(effect, parent, arrival, async);
}

void JoyStickPanel::PlayDefaultUIEffect(Transform* parent) {
  PATCHABLE(this, parent);
  AskForEffect("UpLoadDefaultUIEffect", false, mUIdefalutClickEffect, parent,
               &JoyStickPanel::LoadDefaultUIEffectComplete);
}

void JoyStickPanel::PlayResetCameraEffect() {
  PATCHABLE(this);
  AskForEffect("ResetCameraEffect", false, mResetCameraEffect, &mEnemyLockChangeBtn->GetTransform(),
               &JoyStickPanel::LoadResetCameraEffectComplete);
}

void JoyStickPanel::PlayLingdangEffect() {
  PATCHABLE(this);
  AskForEffect("UpLoadSkill4Effect", true, mSkill4UIEffect, &Slot(kStunt),
               &JoyStickPanel::LoadSkill4EffectComplete);
}

// Passes false for async, so this effect isn't asked for in the background.
void JoyStickPanel::PlaySkill14Effect() {
  PATCHABLE(this);
  AskForEffect("UpLoadAttackEffect", true, mAttackUIEffect, &Slot(kGranted),
               &JoyStickPanel::LoadAttackEffectComplete, false);
}

void JoyStickPanel::LoadLockEffectComplete(SceneObject* go) {
  PATCHABLE(this, go);
  if (!go) return;
  GameTools::SetRendererOrder(go, SortOrder() + kEffectOrder);
  // The field is set only if Hold accepts the effect. While it is set, onEnemyLockChange replays
  // this effect and loads no other.
  if (mHeldEffects.Hold(go, "UpLoadChangeEffect", 1, {this, &JoyStickPanel::UpLoadChangeEffect}))
    mLockChangeEffectGo = go;
}

void JoyStickPanel::UpLoadChangeEffect(const ValueList& args) {
  PATCHABLE(this, args);
  mHeldEffects.Stop("UpLoadChangeEffect");
  CollectLockChangeEffect();
}

void JoyStickPanel::CollectLockChangeEffect() {
  PATCHABLE(this);
  // The exchange empties the field as the effect goes, so a later press can't replay one that has
  // been given back.
  UIEffectManager::GiveBack(std::exchange(mLockChangeEffectGo, nullptr));
}

void JoyStickPanel::PlaySkill9Effect() {
  PATCHABLE(this);
  AskForEffect("UpLoadSkill9Effect", false, mFastRunEffect1, &mFastEffectGo->GetTransform(),
               &JoyStickPanel::LoadSkill9EffectComplete);
}

void JoyStickPanel::LoadSkill9EffectComplete(SceneObject* go) {
  PATCHABLE(this, go);
  // The canvas and the renderers under it are both put above the panel: with a panel order of 10
  // they get 15 and 16, so the renderers lie over the canvas.
  thumpCanvas->sortingOrder = SortOrder() + kThumbOrder;
  GameTools::SetRendererOrder(ScenePart(thumpCanvas).Object(), SortOrder() + kEffectOrder);
  if (mHeldEffects.Hold(go, "UpLoadSkill9Effect", 1, {this, &JoyStickPanel::UpLoadSkill9Effect}))
    mJoyStickEff2 = go;
}

void JoyStickPanel::UpLoadSkill9Effect(const ValueList& args) {
  PATCHABLE(this, args);
  mHeldEffects.Stop("UpLoadSkill9Effect");
  CollectJoystickEff2();
}

void JoyStickPanel::CollectJoystickEff2() {
  PATCHABLE(this);
  UIEffectManager::GiveBack(std::exchange(mJoyStickEff2, nullptr));
}

void JoyStickPanel::PlaySkill10Effect() {
  PATCHABLE(this);
  if (!QualityIs("High")) return;
  // Once loaded, the effect is just switched on again.
  if (mJoyStickEff) return mJoyStickEff->SetActive(true);
  LoadEffect(mFastRunEffect2, &mJoyStickEffectGo->GetTransform(), &JoyStickPanel::LoadSkill10EffectComplete);
}

void JoyStickPanel::LoadSkill10EffectComplete(SceneObject* go) {
  PATCHABLE(this, go);
  // If two loads overlap, the first to arrive stays in the field and the second is hidden.
  if (mJoyStickEff) {
    Activate(go, false);
  } else {
    mJoyStickEff = go;
  }
  Activate(mJoyStickEff, sPressedFastRunBtn);  // the run may have ended during the load
}

// Hides the effect but keeps it for the next run, unlike CollectJoystickEff2, which gives its
// effect back.
void JoyStickPanel::CollectJoystickEff() {
  PATCHABLE(this);
  Activate(mJoyStickEff, false);
}

}  // namespace game
