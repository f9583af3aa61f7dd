/*
 * Shakes and blurs the camera when a clip asks for it, and slows the time of the whole game. A
 * shake depends on quality, open panels and the kind of unit, a blur on its being the own role. A
 * slowdown waits on a named timer, with its weight and values as arguments; when the delay is
 * over, the weight decides whether the time scale is set. A second timer then takes over the rest.
 */
#include "skills/runtime/SkillComponent.h"

#include "actions/animator/AnimatorComponent.h"
#include "app/defines/GameDefine.h"
#include "app/log/LogManager.h"
#include "app/timing/TimerManager.h"
#include "app/tools/DelimitedText.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "engine/core/classes/ValueType.h"
#include "engine/ui/RectTransform.h"
#include "net/values/ObjID.h"
#include "render/image/Quorel_Blur.h"
#include "session/commands/GameCommand.h"
#include "skills/tables/CameraShakeInfo.h"
#include "skills/tables/SkillData.h"
#include "ui/panels/GUIManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

// One name for all units: while one slowdown waits, a request from any other is dropped.
const std::string kSlowDownTimer = "RoleActionPointDelay";

}  // namespace

bool SkillComponent::MayShakeCamera() const {
  if (!UnitObject || QualityIs("Low") || GUIManager::Instance->HasView(GameDefine::Panel_ShiZhuang) ||
      UnitObject->AsPlayer())
    return false;
  // Partners are asked about before NPCs, so one with a master shakes the camera without being on
  // the list of bosses. Other NPCs must be on it, and a unit that is neither goes straight to the
  // last test.
  if (IsPartner(UnitObject.Get())) {
    if (!UnitObject->MasterRole()) return false;
  } else if (UnitObject->AsNpc()) {
    if (!IsOneOf(UnitObject->NpcType, {GameDefine::NPC_TYPE_BOSS, GameDefine::NPC_TYPE_NORMAL_BOSS,
                                       GameDefine::NPC_TYPE_VISION, GameDefine::NPC_TYPE_WORLD_BOSS}))
      return false;
  }
  // Refused only while a camera animation runs and CameraAnimationBoss is set; one of the two
  // alone doesn't prevent it.
  return !CameraManager::Instance->IsCameraAnimation() || !CameraManager::Instance->CameraAnimationBoss;
}

void SkillComponent::OnCameraShakeEvent(int shakeId) {
  PATCHABLE(this, shakeId);
  if (!MayShakeCamera()) return;
  const CameraShakeInfo* shake = SkillData::GetCameraShakeInfo(shakeId);
  if (!shake) return LogManager::LogError("CameraShakeInfo is null:", shakeId);
  if (!shake->mRadioBlur.empty()) {
    // "0.5,1,2" gives two fractions and a whole number. With fewer than three parts the shake is
    // dropped too, while an empty text only leaves out the blur.
    auto blur = ReadDelimited<std::vector<std::string>>(shake->mRadioBlur, ",");
    if (blur.size() < 3) return LogManager::LogError("RadioBlur param error:", shake->mRadioBlur);
    CameraManager::Instance->StartRadioBlur(GameTools::FloatParse(blur[0]), GameTools::FloatParse(blur[1]),
                                            GameTools::IntParse(blur[2]));
  }
  shake->Play();
}

void SkillComponent::SetBlur(bool on) {
  // Clips of other units leave the camera's blur alone.
  if (Role() && CameraManager::Instance->mBlur && !QualityIs("Low"))
    CameraManager::Instance->mBlur->SetEnabled(on);
}

void SkillComponent::OnAnimatorBlurStartEvent() {
  PATCHABLE(this);
  SetBlur(true);
}

void SkillComponent::OnAnimatorBlurEndEvent() {
  PATCHABLE(this);
  SetBlur(false);
}

void SkillComponent::OnTraceEffectEvent(int id) {
  PATCHABLE(this, id);
}

void SkillComponent::DelayActionStop(TimerWeight weight, float actionDelay, float actionStop,
                                     float actionContiune) {
  PATCHABLE(this, weight, actionDelay, actionStop, actionContiune);
  if (TimerManager::Instance->HasTimer(kSlowDownTimer) || !Animation() || !Animation()->mAnimator) return;
  // ActionPointDelayComplete reads these three by position, so their order must match there.
  TimerManager::Instance->AddOnceTimer(kSlowDownTimer, actionDelay,
                                       {this, &SkillComponent::ActionPointDelayComplete},
                                       {int(weight), actionStop, actionContiune});
}

void SkillComponent::ActionPointDelayComplete(const ValueList& args) {
  PATCHABLE(this, args);
  if (!Animation()) return;
  // DelayActionStop turns requests away for as long as this name is taken.
  TimerManager::Instance->RemoveTimer(kSlowDownTimer);
  const auto weight = args.at(0).As<TimerWeight>();
  // Asked after the delay and not at the request, as another slowdown may have begun in between.
  if (!TimerManager::Instance->HasHighWeightTimer(weight))
    StartActionPoint(weight, args.at(1).As<float>(), args.at(2).As<float>());
}

void SkillComponent::StartActionPoint(TimerWeight weight, float stopTime, float continueTime) {
  PATCHABLE(this, weight, stopTime, continueTime);
  if (!Animation() || !Animation()->mAnimator || UnitObject->Ident().IsNull()) return;
  // stopTime is a time scale, not a duration: 0.2 runs the game at a fifth of its speed. It is
  // continueTime that goes to the timer.
  GameTools::SetTimeScale(stopTime);
  TimerManager::Instance->AddOnceTimerScale(continueTime, weight);
}

void SkillComponent::OnTimerScaleResumeComplete(const ValueList& args) {
  PATCHABLE(this, args);
  TimerManager::Instance->RemoveTimer("TimerID_TimeScaleResume");
  SendTimeScaleResume(SkillIndex);
}

void SkillComponent::SendTimeScaleResume(int64_t skillIndex) {
  PATCHABLE(this, skillIndex);
  GameCommand::SendTimeScaleResume(SkillIndex);
}

}  // namespace game
