/*
 * Handles animation events of the body: what follows a stun check, a fall, a birth jump, a roll
 * back or an attack, and which weapons show. The ends of both kinds of fall ask the same question,
 * whether the unit stays down, and lead either to lying dead on the ground or to a rising action.
 * A birth jump runs in two halves joined by a timer, which carries the landing place and angle to
 * the second half. A roll back stores a start time and a length, which a later query compares with
 * the clock.
 */
#include "actions/animator/ActionDefine.h"
#include "actions/animator/AnimatorComponent.h"
#include "actions/fighting/AutoFightComponent.h"
#include "actions/gear/WeaponComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/timing/TimerManager.h"
#include "app/tools/DelimitedText.h"
#include "engine/core/text/Text.h"
#include "engine/scene/Time.h"
#include "input/role_control/RoleControlManager.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/buffs/IBuff.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr float kBornJumpSeconds = 0.5f;

// The dead flag alone does not decide: a unit flagged dead whose data already shows Hp above 0
// gets up. Dead with Hp 0 gives true, dead with Hp 50 gives false. Without a data object the flag
// is all there is.
bool StaysDown(IUnitObject& unit) {
  return unit.IsDead() && !(unit.DataObject() && unit.DataObject()->QueryPropInt64("Hp") > 0);
}

}  // namespace

void AnimatorComponent::OnStunCheckEvent() {
  PATCHABLE(this);
  if (!IsOwnRole() || !UnitObject->BuffComponent) return;
  // HasBuff gives -1 for a buff the unit does not hold, so idle is forced once that buff is gone,
  // and a unit that still has it keeps its present action.
  if (UnitObject->BuffComponent->HasBuff(BuffType_13) == -1) Force(ActionDefine::Idle);
}

void AnimatorComponent::OnGetHitGroundEndEvent() {
  PATCHABLE(this);
  if (UnitObject) StaysDown(*UnitObject) ? LieDead() : Force(ActionDefine::GetHitGroundUp);
}

void AnimatorComponent::OnGetDownEndEvent() {
  PATCHABLE(this);
  if (!UnitObject) return;
  if (StaysDown(*UnitObject)) return LieDead();
  Force(ActionDefine::GetDownUp);
  if (UnitObject->AsNpc()) mGetHitGroundUpHoldIndex = 0;
}

void AnimatorComponent::LieDead() {
  // Both fall ends come through here, so the flag is raised whichever fall the unit died in.
  mCheckRelive = true;
  CheckDieGround();
}

void AnimatorComponent::CheckDieGround() {
  PATCHABLE(this);
  if (UnitObject) UnitObject->SetPosition(NearestGround(UnitObject->Position()));
}

void AnimatorComponent::OnAttackUnRotateEvent(int frame) {
  PATCHABLE(this, frame);
  if (IsOwnRole()) RoleControlManager::Instance->SetUnRotate(frame);
}

void AnimatorComponent::OnHurtCompleteEvent() {
  PATCHABLE(this);
  if (IsOwnRole()) RaiseEvent(ClientEventDefine::Role_BeHurt, false);
}

void AnimatorComponent::BornJump(const Vector3& dest, float orient) {
  PATCHABLE(this, dest, orient);
  if (!UnitObject) return;
  Force(ActionDefine::Born_Jump1);
  // Hidden under the Clip reason, which BornJumpComplete must name again to show the model.
  UnitObject->ShowModel(false, HiddenBy::Clip);
  // The place and angle travel as one list inside the argument list, so the callback finds them at
  // args[0][0] and args[0][1]. Changing this nesting means changing BornJumpComplete too.
  TimerManager::Instance->RestartOnceTimer(TimerKey(kBornJumpTimer), kBornJumpSeconds,
                                           {this, &AnimatorComponent::BornJumpComplete},
                                           ValueList{Value(ValueList{ToValue(dest), orient})});
}

void AnimatorComponent::BornJumpComplete(const ValueList& args) {
  PATCHABLE(this, args);
  if (!UnitObject || !UnitObject->AnimatorComponent) return;
  // Taken out of args before the timer is removed, so the steps below read nothing that the timer
  // may hold.
  const ValueList landing = args.at(0).AsList();
  TimerManager::Instance->RemoveTimer(TimerKey(kBornJumpTimer));
  UnitObject->ShowModel(true, HiddenBy::Clip);
  UnitObject->SetPosition(landing.at(0).As<Vector3>());
  UnitObject->RotateAroundY(landing.at(1).As<float>(), true);
  Force(ActionDefine::Born_Jump2);
}

void AnimatorComponent::OnRollBackSkillStartEvent(float t) {
  PATCHABLE(this, t);
  mInRollBackTime = t;
  mLastRollBackTime = float(Time::SinceStart());
}

bool AnimatorComponent::IsRollBackTime() const {
  PATCHABLE(this);
  // The end of the window counts as inside: with a start at 10 s and a length of 0.5 s, 10.5 s is
  // still in and 10.6 s is out. A new start event replaces both values, so windows do not add up.
  return Time::SinceStart() - mLastRollBackTime <= mInRollBackTime;
}

void AnimatorComponent::OnAutoFightAttackCheck() {
  PATCHABLE(this);
  // Units with mIsArrow are left out here; OnArrowAutoFight is the event for arrow skills.
  if (IsOwnRole() && !UnitObject->mIsArrow) RaiseEvent(ClientEventDefine::AutoFight_AttackCheck);
}

void AnimatorComponent::OnArrowAutoFight() {
  PATCHABLE(this);
  if (!IsOwnRole()) return;
  Ref<AutoFightComponent> autoFight = UnitObject->AutoFightComponent;
  if (!autoFight || autoFight->ArrowSkillIndex() == AutoFightComponent::kNormalAttack) return;
  RaiseEvent(ClientEventDefine::AutoFight_Skill, autoFight->ArrowSkillIndex());
  // The reset comes after the event because the event carries the index. The Ref is tested again,
  // as a handler may have removed the component.
  if (autoFight) autoFight->ResetArrowAutoData();
}

void AnimatorComponent::OnWeaponAnimatorEvent(const std::string& param) {
  PATCHABLE(this, param);
  auto parts = ReadDelimited<std::vector<std::string>>(param, ",");
  // Two fields are needed: "a,b" passes a and b, "a" alone is ignored, and fields past the second
  // are not read.
  if (parts.size() >= 2 && UnitObject && UnitObject->WeaponComponent)
    UnitObject->WeaponComponent->PlayWeaponAnimator(parts[0], parts[1]);
}

void AnimatorComponent::OnWeaponShowEvent(const std::string& param) {
  PATCHABLE(this, param);
}

void AnimatorComponent::OnShowWeaponEvent(const std::string& param) {
  PATCHABLE(this, param);
  if (!UnitObject || !UnitObject->WeaponComponent) return;
  for (std::string_view name : Split(param, ',')) UnitObject->WeaponComponent->ShowWeapon(std::string(name));
}

void AnimatorComponent::OnHideWeaponEvent() {
  PATCHABLE(this);
  // A unit with mIsArrow keeps its weapons while an attack plays, even when the clip asks to hide
  // them.
  if (!UnitObject || !UnitObject->WeaponComponent || (UnitObject->mIsArrow && isAttack())) return;
  UnitObject->WeaponComponent->HideAllWeapon();
}

void AnimatorComponent::OnAttackBuffEffect(int buffId) {
  PATCHABLE(this, buffId);
  if (!UnitObject || !UnitObject->BuffComponent) return;
  if (IBuff* buff = UnitObject->BuffComponent->GetBuff(buffId)) buff->PlayBuffEffectAdd();
}

}  // namespace game
