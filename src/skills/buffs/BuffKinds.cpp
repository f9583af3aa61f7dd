/*
 * Gives several buff types their own effect on a unit, such as a forced animation, a lift off the
 * ground, a reversed joystick or an event for the interface. The methods hook into the life that
 * IBuff runs: OnInit sets a change up once the base has stored the unit, OnUpdate keeps it going
 * and OnDestroy takes it back. The base OnDestroy forgets the unit, so whatever still needs it has
 * to come before that call.
 */
#include "skills/buffs/BuffKinds.h"

#include "actions/animator/ActionDefine.h"
#include "actions/animator/AnimatorComponent.h"
#include "actions/fighting/FightComponent.h"
#include "app/events/ClientEventDefine.h"
#include "engine/animation/Animator.h"
#include "engine/core/math/Colors.h"
#include "engine/render/Renderer.h"
#include "input/role_control/RoleControlManager.h"
#include "net/values/ObjID.h"
#include "render/materials/MaterialUtil.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/effects/EffectManager.h"
#include "skills/tables/SkillData.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

void BuffTelvune::OnInit(int64_t unitId, int64_t buffId, IUnitObject* owner) {
  PATCHABLE(this, unitId, buffId, owner);
  IBuff::OnInit(unitId, buffId, owner);
  SetBuffEffect();
}

void BuffTelvune::SetBuffEffect() {
  PATCHABLE(this);
}

void BuffTelvune::OnDestroy() {
  PATCHABLE(this);
  constexpr float kPlainRimPower = 0.6f;
  IBuff::OnDestroy();
  if (mRenderer) MaterialUtil::SetRim(mRenderer->OwnMaterial(), 0, kPlainRimPower, kWhite);
}

void BuffDirectRevert::OnInit(int64_t unitId, int64_t buffId, IUnitObject* owner) {
  PATCHABLE(this, unitId, buffId, owner);
  IBuff::OnInit(unitId, buffId, owner);
  if (IsOnOwnRole()) SetBuffEffect();
}

void BuffDirectRevert::SetBuffEffect() {
  PATCHABLE(this);
  RoleControlManager::Instance->mDirectionRevert = true;
}

void BuffDirectRevert::OnDestroy() {
  PATCHABLE(this);
  // IsOnOwnRole reads UnitObject, which the base call clears; asked afterwards it would be false
  // and the joystick would stay reversed.
  if (IsOnOwnRole() && RoleControlManager::Instance) RoleControlManager::Instance->mDirectionRevert = false;
  IBuff::OnDestroy();
}

void BuffFerret::OnInit(int64_t unitId, int64_t buffId, IUnitObject* owner) {
  PATCHABLE(this, unitId, buffId, owner);
  IBuff::OnInit(unitId, buffId, owner);
  if (Animation()) Animation()->Force("FerretStart");
}

void BuffFerret::OnDestroy() {
  PATCHABLE(this);
  // A dead unit keeps the animation it has. Animation() is null without a unit, so its test also
  // guards the IsDead call.
  if (Animation() && !UnitObject->IsDead()) Animation()->Force("FerretDown");
  IBuff::OnDestroy();
}

void BuffFerret::ShowOnNewModel() {
  IBuff::ShowOnNewModel();
  if (Animation()) Animation()->Force("FerretStart");
}

void BuffYOffset::OnInit(int64_t unitId, int64_t buffId, IUnitObject* owner) {
  PATCHABLE(this, unitId, buffId, owner);
  IBuff::OnInit(unitId, buffId, owner);
  SetBuffEffect();
}

void BuffYOffset::SetBuffEffect() {
  PATCHABLE(this);
  if (UnitObject) UnitObject->SetPosition(UnitObject->Position() + kUp);
}

void BuffYOffset::OnDestroy() {
  PATCHABLE(this);
  // The end doesn't subtract kUp again: the unit may have moved over other terrain meanwhile, so
  // it is put on the ground at the place where it is now.
  if (UnitObject && UnitObject->Transform()) UnitObject->SetPosition(OnGround(UnitObject->Position()));
  IBuff::OnDestroy();
}

void BuffEffectAdd::OnInit(int64_t unitId, int64_t buffId, IUnitObject* owner) {
  PATCHABLE(this, unitId, buffId, owner);
  IBuff::OnInit(unitId, buffId, owner);
  const BuffInfo* row = SkillData::GetBuffInfo(buffId);
  mEffectId = row ? row->mEffectAdd : 0;
}

void BuffEffectAdd::OnDestroy() {
  PATCHABLE(this);
  if (UnitObject)
    EffectManager::Instance->PlayEffect(UnitObject.Get(), UnitObject.Get(), mEffectId, 0.0f, {}, 0, -1,
                                        false);
  IBuff::OnDestroy();
}

void BuffFear::OnUpdate() {
  PATCHABLE(this);
  IBuff::OnUpdate();
  // Only the two idle animations are replaced. Other actions play out, and the unit runs again on
  // the first update that finds it idle.
  if (Animation() && (Animation()->isIdle() || Animation()->isFightIdle()))
    Animation()->Force(ActionDefine::Run);
}

void BuffStone::OnUpdate() {
  PATCHABLE(this);
  constexpr float kStandstill = 0.1f;
  IBuff::OnUpdate();
  if (!Animation() || !Animation()->mAnimator || !UnitObject->FightComponent) return;
  const float usual = MirrorOf(*UnitObject).QueryPropFloat("RunSpeed");
  const float speed = usual + MirrorOf(*UnitObject).QueryPropFloat("RunSpeedAdd");
  // The exchange runs only at or below 0.1, so the stone effect is set once and not again in every
  // frame.
  if (speed <= kStandstill && !std::exchange(mStonePlayed, true))
    UnitObject->FightComponent->SetEffectStone(true);
  // With a usual speed of 4 and an added -2 the animator runs at 2 / 4 = 0.5; with an added -4 it
  // stops. A usual speed of 0 gives 0 instead of a division by zero.
  Animation()->mAnimator->speed = usual != 0 ? speed / usual : 0;
}

void BuffStone::OnDestroy() {
  PATCHABLE(this);
  mStonePlayed = false;
  if (Animation() && Animation()->mAnimator) Animation()->mAnimator->speed = 1;
  if (UnitObject && UnitObject->Transform() && UnitObject->FightComponent)
    UnitObject->FightComponent->ResetMat();
  IBuff::OnDestroy();
}

void BuffStone::ShowOnNewModel() {
  IBuff::ShowOnNewModel();
  // The new model has not had the stone effect yet. With the mark cleared, the next OnUpdate sets
  // it again if the unit still stands.
  mStonePlayed = false;
}

void BuffWillLock::OnInit(int64_t unitId, int64_t buffId, IUnitObject* owner) {
  PATCHABLE(this, unitId, buffId, owner);
  IBuff::OnInit(unitId, buffId, owner);
  if (UnitObject) RaiseEvent(ClientEventDefine::BuffWillLockAdd, ToValue(UnitObject->Ident()));
}

void BuffWillLock::OnDestroy() {
  PATCHABLE(this);
  // The event carries the unit's id, which can't be read any more once the base has cleared
  // UnitObject.
  if (UnitObject) RaiseEvent(ClientEventDefine::BuffWillLockDel, ToValue(UnitObject->Ident()));
  IBuff::OnDestroy();
}

void BuffGreySkill::OnInit(int64_t unitId, int64_t buffId, IUnitObject* owner) {
  PATCHABLE(this, unitId, buffId, owner);
  IBuff::OnInit(unitId, buffId, owner);
  if (IsOnOwnRole()) RaiseEvent(ClientEventDefine::BuffGreySkillAdd);
}

void BuffGreySkill::OnDestroy() {
  PATCHABLE(this);
  if (IsOnOwnRole()) RaiseEvent(ClientEventDefine::BuffGreySkillDel);
  IBuff::OnDestroy();
}

}  // namespace game
