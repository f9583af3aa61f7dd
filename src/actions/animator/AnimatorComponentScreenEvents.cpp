/*
 * Answers the events by which animation clips change what the player sees: screen colors, a
 * blackened scene, the camera's far plane, slow motion, camera shots and hidden models. The
 * handlers first decide whether this unit's clip may do so, by ownership, boss rank, distance or
 * graphics quality, and then pass the work to CameraManager, TimerManager or the unit itself. The
 * far plane and the vanished model are put back by timers that a repeated event restarts. Slow
 * motion goes through StartAnimatorScale, where timer weights settle which kind wins.
 */
#include "actions/animator/AnimatorComponent.h"
#include "actions/animator/ClipTexts.h"
#include "app/timing/TimerManager.h"
#include "app/tools/DelimitedText.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "engine/render/Camera.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/runtime/SkillComponent.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillInfo.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

// A single fixed key is enough because only the own role's clips start this timer. While it
// exists, mCameraFar holds the distance to restore.
constexpr const char* kCameraClipTimer = "TimerID_OnChangeCameraClip";
constexpr float kBossDeathRange = 30;  // within which its camera plays
constexpr float kLongestInvisibility = 2;
constexpr int kTimedSlowMotion = 2;  // the only mode
enum SlowMotionKind { kOfSkill = 1, kOfBrokenWill, kOfBossDeath };

// Of the NPCs only bosses get the big scenes.
bool DeservesScene(const Ref<IUnitObject>& unit) {
  if (!unit) return false;
  // A unit that is no NPC passes at once; an NPC needs one of the three boss types.
  return !unit->AsNpc() || unit->NpcType == GameDefine::NPC_TYPE_BOSS ||
         unit->NpcType == GameDefine::NPC_TYPE_NORMAL_BOSS ||
         unit->NpcType == GameDefine::NPC_TYPE_WORLD_BOSS;
}

bool CanVanish(const Ref<IUnitObject>& unit) {
  return unit && (unit->IsRoleOrPlayer() || unit->IsBoss || IsPartner(unit.Get()));
}

bool CanDarkenScreen() {
  // Besides the quality setting, this keeps a new change from starting on top of a black scene
  // that is still on.
  return QualityIs("High") && !CameraManager::Instance->IsBlackScene;
}

}  // namespace

void AnimatorComponent::OnAnimatorColorRevert(int frame) {
  PATCHABLE(this, frame);
  if (IsOwnRole()) CameraManager::Instance->StartColorRevert(frame);
}

void AnimatorComponent::OnAnimatorColorGray(int frame) {
  PATCHABLE(this, frame);
  if (IsOwnRole()) CameraManager::Instance->StartColorGray(frame);
}

void AnimatorComponent::OnBlackCameraColor(const std::string& param) {
  PATCHABLE(this, param);
  if (!IsOwnRole() || !UnitObject->SkillComponent || !CanDarkenScreen()) return;
  const SkillInfo* skill = SkillData::GetSkillInfo(UnitObject->SkillComponent->SkillId);
  // The clip may be shared by several skills, so the skill in use must ask for the effect through
  // mShowSpecial.
  if (skill && skill->mShowSpecial) StartBlackScene(param);
}

void AnimatorComponent::OnBossBlackCameraColor(const std::string& param) {
  PATCHABLE(this, param);
  if (CanDarkenScreen()) StartBlackScene(param);
}

void AnimatorComponent::StartBlackScene(const std::string& param) {
  PATCHABLE(this, param);
  // A text with fewer than four numbers is ignored, and an empty one gives just one. The fourth is
  // turned round: 200 is passed on as 55, and 300 is first clamped to 255 and becomes 0.
  std::vector<int> fade = ClipTexts::Numbers(param);
  if (fade.size() >= 4)
    CameraManager::Instance->ShowPreview(fade[0], fade[1], fade[2], 255 - std::clamp(fade[3], 0, 255));
}

void AnimatorComponent::OnChangeCameraClip(const std::string& param) {
  PATCHABLE(this, param);
  if (!IsOwnRole() || !CanDarkenScreen()) return;
  Ref<Camera> camera = CameraManager::Instance->mCurrentCamera;
  if (!camera) return;
  // While an earlier change lasts, the camera doesn't have the distance to go back to.
  if (!TimerManager::Instance->HasTimer(kCameraClipTimer)) mCameraFar = camera->farPlane;
  auto numbers = ReadDelimited<std::vector<float>>(param, ",");
  if (numbers.size() < 2) return;
  camera->farPlane = numbers[0];
  // With "50,1.5" the far plane is 50 for 1.5 seconds. A second clip within that time starts the
  // wait again, yet the distance from before the first one is what comes back.
  TimerManager::Instance->RestartOnceTimer(kCameraClipTimer, numbers[1],
                                           {this, &AnimatorComponent::OnChangeCameraClipCallback});
}

void AnimatorComponent::OnChangeCameraClipCallback(const ValueList& args) {
  PATCHABLE(this, args);
  if (Ref<Camera> camera = CameraManager::Instance->mCurrentCamera) camera->farPlane = mCameraFar;
}

// The timer wouldn't find the unit any more.
void AnimatorComponent::EndCameraClip() {
  if (!IsOwnRole() || !TimerManager::Instance || !TimerManager::Instance->HasTimer(kCameraClipTimer)) return;
  TimerManager::Instance->RemoveTimer(kCameraClipTimer, true);
  // The timer is gone by now, so the restore is called directly; it needs no arguments.
  OnChangeCameraClipCallback({});
}

void AnimatorComponent::OnAnimatorScaleStartEvent(const std::string& param) {
  PATCHABLE(this, param);
  if (IsOwnRole()) StartAnimatorScale(param, kOfSkill);
}

void AnimatorComponent::OnBossWillAnimatorScaleStartEvent(const std::string& param) {
  PATCHABLE(this, param);
  if (DeservesScene(UnitObject)) StartAnimatorScale(param, kOfBrokenWill);
}

void AnimatorComponent::OnBossDieAnimatorScaleStartEvent(const std::string& param) {
  PATCHABLE(this, param);
  if (!DeservesScene(UnitObject) || !UnitObject->IsDead()) return;
  // The role's skill movement is completed before time slows down, and this happens even if
  // StartAnimatorScale then declines.
  if (RoleObject* role = UnitObjectManager::Role(); role && role->SkillComponent)
    role->SkillComponent->OnSkillMovementCompleteCallback();
  StartAnimatorScale(param, kOfBossDeath);
}

void AnimatorComponent::StartAnimatorScale(const std::string& param, int kind) {
  PATCHABLE(this, param, kind);
  if (CameraManager::Instance->IsCameraAnimation()) return;
  TimerManager& timers = *TimerManager::Instance;
  TimerWeight weight = kind == kOfBrokenWill  ? TimerWeight2
                       : kind == kOfBossDeath ? TimerWeight4
                                              : TimerWeight0;
  // A skill's slow motion takes part in no contest. The two boss kinds give up when a heavier
  // timer is running and otherwise clear the lighter ones, so a boss's death at TimerWeight4
  // outranks a broken will at TimerWeight2.
  if (weight != TimerWeight0) {
    if (timers.HasHighWeightTimer(weight)) return;
    timers.RemoveLowWeightTimer(weight);
  }
  auto parts = ReadDelimited<std::vector<std::string>>(param, ",");
  if (parts.size() < 3) return;
  float scale = GameTools::FloatParse(parts[0]);
  // Written as a negated comparison so that NaN is refused along with negative numbers; a scale of
  // 0 is accepted. The text "0.3,2,1.5" passes, sets the scale to 0.3 and gives 1.5 to the timer.
  if (!(scale >= 0) || GameTools::IntParse(parts[1]) != kTimedSlowMotion || !UnitObject) return;
  GameTools::SetTimeScale(scale);
  mSetTimeScale = true;
  timers.AddOnceTimerScale(GameTools::FloatParse(parts[2]), weight);
}

void AnimatorComponent::OnBossDieCameraAnimationStartFocus(const std::string& param) {
  PATCHABLE(this, param);
}

void AnimatorComponent::OnBossDieCameraAnimationStartEvent(const std::string& param) {
  PATCHABLE(this, param);
  CameraManager& camera = *CameraManager::Instance;
  if (!camera.MayBeginShot()) return;
  // A shot that is already running is stopped, and this event then starts none of its own.
  if (camera.IsCameraAnimation()) return camera.StopAllCameraAnimation();
  RoleObject* role = UnitObjectManager::Role();
  if (!role || !DeservesScene(UnitObject) || !UnitObject->IsDead()) return;
  // Measured in two dimensions from the role; a distance of exactly 30 still gets the shot.
  if (GameTools::Distance2D(role->Position(), UnitObject->Position()) > kBossDeathRange) return;
  UnitObjectManager::Instance->PlayerAttack2Idle();
  camera.StartBossDieCameraAnimation(param, *UnitObject);
}

void AnimatorComponent::BossDieCameraAttack2Idle() {
  PATCHABLE(this);
  if (isAttack()) SetFlag("Idle", true);
}

void AnimatorComponent::OnBossCameraAnimationStartEvent(const std::string& param) {
  PATCHABLE(this, param);
  CameraManager& camera = *CameraManager::Instance;
  if (!UnitObject || !camera.MayBeginShot() || camera.IsCameraAnimation()) return;
  // The others are hidden only after the checks above, so nobody disappears for a shot that
  // doesn't begin.
  UnitObjectManager::Instance->BossCameraShowPlayerAndRole(false);
  camera.StartCameraAnimation(param, *UnitObject);
}

void AnimatorComponent::OnCameraAnimationStartEvent(const std::string& param) {
  PATCHABLE(this, param);
  CameraManager& camera = *CameraManager::Instance;
  // SetPvpSkillCamera stands last, so it is called only when the earlier tests have let the event
  // through; if it returns true, the clip's own shot is dropped.
  if (!UnitObject || UnitObject->AsPlayer() || !camera.MayBeginShot() || camera.SetPvpSkillCamera()) return;
  camera.StartCameraAnimation(param, *UnitObject);
}

void AnimatorComponent::OnAnimatorModelInvisiableStartEvent() {
  PATCHABLE(this);
  if (!CanVanish(UnitObject)) return;
  UnitObject->ShowModel(false, HiddenBy::Clip);
  // The clip may be cut off before its end event.
  TimerManager::Instance->RestartOnceTimer(TimerKey(kInvisibleTimer), kLongestInvisibility,
                                           {this, &AnimatorComponent::OnAnimatorModelInvisiableEndComplete});
}

void AnimatorComponent::OnAnimatorModelInvisiableEndComplete(const ValueList& args) {
  PATCHABLE(this, args);
  if (!UnitObject) return;
  // Shares the ending with the clip's own end event, so a clip that was cut off shows the model
  // under the same conditions.
  TimerManager::Instance->RemoveTimer(TimerKey(kInvisibleTimer));
  OnAnimatorModelInvisiableEndEvent();
}

void AnimatorComponent::OnAnimatorModelInvisiableEndEvent() {
  PATCHABLE(this);
  if (!CanVanish(UnitObject)) return;
  BuffComponent* buffs = UnitObject->BuffComponent.Get();
  if (!IsOwnRole() && buffs && buffs->HasBuff(BuffType_16) != -1) return;  // that buff keeps it invisible
  // The end event leaves the timer running, so this may be reached a second time; once the unit is
  // visible that does nothing.
  if (!UnitObject->SelfVisible()) UnitObject->ShowModel(true, HiddenBy::Clip);
}

void AnimatorComponent::OnClientAnimatorHideStartEvent() {
  PATCHABLE(this);
  // Takes a unit of whatever kind and sets no timer, unlike the vanishing above, so showing the
  // model again is left to the end event.
  if (UnitObject) UnitObject->ShowModel(false, HiddenBy::Clip);
}

void AnimatorComponent::OnClientAnimatorHideEndEvent() {
  PATCHABLE(this);
  if (UnitObject && !UnitObject->SelfVisible()) UnitObject->ShowModel(true, HiddenBy::Clip);
}

}  // namespace game
