#include "input/fight_panel/JoyStickPanel.h"

#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "engine/ui/Canvas.h"
#include "input/fight_overlay/JoyStickOtherPanel.h"
#include "input/fight_panel/PanelParts.h"
#include "ui/widgets/effects/UIEffectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr int kThumbOrder = 5, kEffectOrder = 6;  // above the panel

}  // namespace

bool JoyStickPanel::ShowUIEffect() const {
  PATCHABLE(this);
  return !JoyStickOtherPanel::IsCovered();
}

void JoyStickPanel::LoadEffect(const std::string& effect, Transform* parent, EffectArrival arrival,
                               bool async) {
  UIEffectManager::GetUIEffect(effect, GameObjectDelegate(this, arrival), parent, false, async);
}

void JoyStickPanel::LoadEffect(const std::string& effect, Transform* parent, TaggedArrival arrival,
                               const Value& tag, bool async) {
  UIEffectManager::GetUIEffect(effect, UIEffectManager::GetUIEffectDelegate(this, arrival), parent, false,
                               tag, async);
}

void JoyStickPanel::AskForEffect(const std::string& timer, const std::string& effect, Transform* parent,
                                 EffectArrival arrival, bool async) {
  if (!TimerManager::Instance->HasTimer(timer)) LoadEffect(effect, parent, arrival, async);
}

// Presses of several frames may have asked for an effect while it loaded: only the first to arrive is held.
bool JoyStickPanel::HoldEffect(SceneObject* go, const std::string& timer, float seconds, TimerEnd end,
                               const Vector2& place) {
  if (!go) return false;
  go->GetTransform().SetLocalPosition(Vector3(place, 0));
  if (StartTimer(timer, seconds, end, {go})) return true;
  UIEffectManager::DestoryEffect(go);
  return false;
}

void JoyStickPanel::GiveEffectBack(const std::string& timer, const ValueList& args) {
  StopTimer(timer);
  if (!args.empty() && args[0].GetKind() == Value::Kind::Object)
    UIEffectManager::DestoryEffect(dynamic_cast<SceneObject*>(args[0].AsObject().Get()));
}

// False while one of that name runs. The end has to stop the timer.
bool JoyStickPanel::StartTimer(const std::string& timer, float seconds, TimerEnd end, const ValueList& args) {
  if (TimerManager::Instance->HasTimer(timer)) return false;
  EndLostTimers();
  mTimers[timer] = {end, args};
  TimerManager::Instance->AddOnceTimer(timer, seconds, {this, end}, args);
  return true;
}

void JoyStickPanel::StopTimer(const std::string& timer) {
  TimerManager::Instance->RemoveTimer(timer);
  mTimers.erase(timer);
}

// A level's load drops all timers, but the panel outlives it: its effects would stay for ever.
void JoyStickPanel::EndLostTimers() {
  auto isLost = [](const auto& timer) { return !TimerManager::Instance->HasTimer(timer.first); };
  for (auto lost = mTimers.end(); (lost = std::ranges::find_if(mTimers, isLost)) != mTimers.end();) {
    const auto [end, args] = mTimers.extract(lost).mapped();
    (this->*end)(args);
  }
}

void JoyStickPanel::PlayDefaultUIEffect(Transform* parent) {
  PATCHABLE(this, parent);
  AskForEffect("UpLoadDefaultUIEffect", mUIdefalutClickEffect, parent,
               &JoyStickPanel::LoadDefaultUIEffectComplete);
}

void JoyStickPanel::PlayResetCameraEffect() {
  PATCHABLE(this);
  AskForEffect("ResetCameraEffect", mResetCameraEffect, &mEnemyLockChangeBtn->GetTransform(),
               &JoyStickPanel::LoadResetCameraEffectComplete);
}

void JoyStickPanel::PlayLingdangEffect() {
  PATCHABLE(this);
  if (ShowUIEffect())
    AskForEffect("UpLoadSkill4Effect", mSkill4UIEffect, &Slot(kStunt),
                 &JoyStickPanel::LoadSkill4EffectComplete);
}

void JoyStickPanel::PlaySkill14Effect() {
  PATCHABLE(this);
  if (ShowUIEffect())
    AskForEffect("UpLoadAttackEffect", mAttackUIEffect, &Slot(kGranted),
                 &JoyStickPanel::LoadAttackEffectComplete, false);
}

void JoyStickPanel::LoadLockEffectComplete(SceneObject* go) {
  PATCHABLE(this, go);
  if (!HoldEffect(go, "UpLoadChangeEffect", 1, &JoyStickPanel::UpLoadChangeEffect)) return;
  GameTools::SetRendererOrder(go, SortOrder() + kEffectOrder);
  mLockChangeEffectGo = go;
}

void JoyStickPanel::UpLoadChangeEffect(const ValueList& args) {
  PATCHABLE(this, args);
  StopTimer("UpLoadChangeEffect");
  CollectLockChangeEffect();
}

void JoyStickPanel::CollectLockChangeEffect() {
  PATCHABLE(this);
  UIEffectManager::DestoryEffect(std::exchange(mLockChangeEffectGo, nullptr).Get());
}

void JoyStickPanel::PlaySkill9Effect() {
  PATCHABLE(this);
  AskForEffect("UpLoadSkill9Effect", mFastRunEffect1, &mFastEffectGo->GetTransform(),
               &JoyStickPanel::LoadSkill9EffectComplete);
}

void JoyStickPanel::LoadSkill9EffectComplete(SceneObject* go) {
  PATCHABLE(this, go);
  if (!HoldEffect(go, "UpLoadSkill9Effect", 1, &JoyStickPanel::UpLoadSkill9Effect)) return;
  thumpCanvas->sortingOrder = SortOrder() + kThumbOrder;
  GameTools::SetRendererOrder(ObjectOf(thumpCanvas), SortOrder() + kEffectOrder);
  mJoyStickEff2 = go;
}

void JoyStickPanel::UpLoadSkill9Effect(const ValueList& args) {
  PATCHABLE(this, args);
  StopTimer("UpLoadSkill9Effect");
  CollectJoystickEff2();
}

void JoyStickPanel::CollectJoystickEff2() {
  PATCHABLE(this);
  UIEffectManager::DestoryEffect(std::exchange(mJoyStickEff2, nullptr).Get());
}

void JoyStickPanel::PlaySkill10Effect() {
  PATCHABLE(this);
  if (!QualityIs("High")) return;
  if (mJoyStickEff) return mJoyStickEff->SetActive(true);
  LoadEffect(mFastRunEffect2, &mJoyStickEffectGo->GetTransform(), &JoyStickPanel::LoadSkill10EffectComplete);
}

void JoyStickPanel::LoadSkill10EffectComplete(SceneObject* go) {
  PATCHABLE(this, go);
  if (mJoyStickEff) {
    UIEffectManager::DestoryEffect(go);
  } else {
    mJoyStickEff = go;
  }
  ShowPart(mJoyStickEff, sPressedFastRunBtn);  // the run may have ended during the load
}

void JoyStickPanel::CollectJoystickEff() {
  PATCHABLE(this);
  ShowPart(mJoyStickEff, false);
}

}  // namespace game
