/*
 * Puts together and takes apart the components a unit works with. Those bound to the body sit on
 * the model and go to the pool with it, disabled; movement, flying and hanging sit on the unit's
 * own scene object and outlast a change of model, as the buffs do. Where a trait governs a
 * component, the NPC's script is asked before it is added. DestroyComponent undoes all this either
 * for a change of model or for good, and saves what the next model needs. The collider helpers
 * bend the character controller and later restore it from the saved values.
 */
#include "actions/aim/ArrowAIMComponent.h"
#include "actions/animator/AnimatorComponent.h"
#include "actions/fighting/AutoFightComponent.h"
#include "actions/fighting/FightComponent.h"
#include "actions/gear/AttachmentComponent.h"
#include "actions/gear/LiveComponent.h"
#include "actions/gear/WeaponComponent.h"
#include "actions/movement/FlyComponent.h"
#include "actions/movement/HangComponent.h"
#include "actions/movement/MoveComponent.h"
#include "actions/movement/ScriptAnimCompnent.h"
#include "actions/states/FSMComponent.h"
#include "engine/physics/CharacterController.h"
#include "engine/scene/SceneObject.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/runtime/CPVEHurtComponent.h"
#include "skills/runtime/SkillComponent.h"
#include "skills/tables/ChangeRoleData.h"
#include "ui/hud/HUDManager.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/kinds/local/LocalUnitObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

// A pooled model still has the components of its last unit, disabled: they are taken over.
template <class T>
bool Adopt(IUnitObject& unit, Ref<T>& component, SceneObject* carrier) {
  // Without a carrier the reference is left as it was, and false tells the caller that there is
  // nothing to initialise.
  if (!carrier) return false;
  component = &carrier->GetOrAdd<T>();
  component->SetEnabled(true);
  // A component from the pool may still point to the unit that had the model before.
  component->UnitObject = &unit;
  return true;
}

template <class T>
bool AddToModel(IUnitObject& unit, Ref<T>& component) {
  if (!Adopt(unit, component, unit.ModelObject.Get())) return false;
  // Runs last, so Init finds the component enabled and already tied to its unit.
  component->Init();
  return true;
}

template <class T>
void LeaveOnModel(Ref<T>& component) {
  // Clear comes first, while the component is still enabled. The reference is tested again
  // afterwards in case Clear has emptied it. The component itself stays on the model for Adopt to
  // find.
  if (component) component->Clear();
  if (component) component->SetEnabled(false);
  component = nullptr;
}

template <class T>
void RemoveFromHolder(Ref<T>& component) {
  // These sit on the unit and not on a pooled model, so no later unit could take them over and
  // they are destroyed.
  if (component) component->Clear();
  if (component) SceneObject::DestroyNow(*component);
}

// What it was is kept until it is restored, however often the collider is bent.
void BendRadius(CharacterController& controller, GameDefine::CharacterControllData& saved, bool restore,
                float radius) {
  // A saved radius of 0 means that nothing is bent. From 0.5, bending to 1 saves 0.5, bending on
  // to 2 leaves the saved 0.5 alone, and restoring sets 0.5 and clears the mark. A second restore
  // then changes nothing.
  if (saved.radius == 0) {
    if (restore) return;
    saved.radius = controller.Radius();
  }
  controller.SetRadius(restore ? std::exchange(saved.radius, 0.f) : radius);
}

}  // namespace

bool IUnitObject::MayHave(NpcTrait component) {
  // Traits limit NPCs only; the script is not asked for other units.
  return !AsNpc() || ScriptHas(Script(), component);
}

void IUnitObject::AddAnimator() {
  PATCHABLE(this);
  // A LocalUnitObject gets its animator whatever its script says, and AddMoveBase makes the same
  // exception.
  if (!MayHave(NpcTrait::Animator) && !dynamic_cast<LocalUnitObject*>(this)) return;
  if (AddToModel(*this, AnimatorComponent)) CheckFirstMove();
}

void IUnitObject::AddSkillBase() {
  PATCHABLE(this);
  if (MayHave(NpcTrait::Fighting)) AddToModel(*this, SkillComponent);
}

void IUnitObject::AddFightBase() {
  PATCHABLE(this);
  if (!MayHave(NpcTrait::Fighting)) return;
  AddToModel(*this, FightComponent);
  Adopt(*this, CPVEHurtComponent, ModelObject.Get());
}

void IUnitObject::AddScriptAnimBase() {
  PATCHABLE(this);
  if (MayHave(NpcTrait::ScriptedMotion)) AddToModel(*this, ScriptAnimCompnent);
}

void IUnitObject::AddMoveBase() {
  PATCHABLE(this);
  if (IsDestroyed || (!MayHave(NpcTrait::Moving) && !dynamic_cast<LocalUnitObject*>(this))) return;
  // The unit's own object, not the model: this method runs again after each change of model and
  // then finds the components it made before.
  SceneObject* holder = &GetSceneObject();
  Adopt(*this, MoveComponent, holder);
  if (IsRoleOrPlayer()) {
    if (!FlyComponent) Adopt(*this, FlyComponent, holder);
    FlyComponent->Initialize();
    FlyComponent->UnitObject = this;
    if (!HangComponent) Adopt(*this, HangComponent, holder);
    HangComponent->Initialize();
    HangComponent->UnitObject = this;
  }
  MoveComponent->Initialize();
  if (mDataObject) MoveComponent->SetmSpeed(mDataObject->QueryPropFloat("MoveSpeed"));
  MoveComponent->moveListener = {this, &IUnitObject::MoveState};
  CheckFirstMove();

  // Acts only where property and movement disagree. Climbing without HANG starts the hang, HANG
  // without climbing stops it, and a unit for which both agree is left alone. HangComponent is
  // used only past this check because other units have none.
  if (!IsRoleOrPlayer() || IsClimbing() == (moveType == MoveType::HANG)) return;
  if (IsClimbing()) {
    moveType = MoveType::HANG;
    HangComponent->StartHang();
  } else {
    HangComponent->StopHang();
  }
}

void IUnitObject::AddFSMBase() {
  PATCHABLE(this);
  const bool added = MayHave(NpcTrait::Moving) && AddToModel(*this, FSMComponent);
  // In its next models a player goes on: the server's last order would take it back to where that ended.
  if (added && IsRoleOrPlayer() && !mHasHadBody) OnMoving();
}

void IUnitObject::AddWeaponBase() {
  PATCHABLE(this);
  if (MayHave(NpcTrait::Gear)) AddToModel(*this, WeaponComponent);
}

void IUnitObject::AddAttachmentBase() {
  PATCHABLE(this);
  if (MayHave(NpcTrait::Gear)) AddToModel(*this, AttachmentComponent);
}

void IUnitObject::AddLiveBase() {
  PATCHABLE(this);
  AddToModel(*this, LiveComponent);
}

void IUnitObject::AddAutoFightBase() {
  PATCHABLE(this);
  // The component may be new or come from the pool, so the setting that DestroyComponent saved is
  // put back.
  if (AddToModel(*this, AutoFightComponent)) AutoFightComponent->SetAutoFight(LastAutoFight);
}

void IUnitObject::AddArrowAIMIKBase() {
  PATCHABLE(this);
  AddToModel(*this, ArrowAIMComponent);
}

void IUnitObject::AddBuffBase() {
  PATCHABLE(this);
  if (!MayHave(NpcTrait::Buffs)) return;
  // Buffs are no part of the model, so an object that is already there is set up again instead of
  // replaced.
  if (!BuffComponent) BuffComponent = Make<game::BuffComponent>();
  BuffComponent->UnitObject = this;
  BuffComponent->Init();
}

// With freeHud false the unit only changes its model: movement and buffs stay. With true they go
// as well, along with the HUD.
void IUnitObject::DestroyComponent(bool freeHud) {
  PATCHABLE(this, freeHud);
  LeaveOnModel(AnimatorComponent);
  LeaveOnModel(SkillComponent);
  LeaveOnModel(FSMComponent);
  if (freeHud) {
    RemoveFromHolder(MoveComponent);
    // The local owner keeps the object alive until Clear has returned, even if BuffComponent is
    // reset on the way.
    if (Own<game::BuffComponent> buffs = BuffComponent) buffs->Clear();
    BuffComponent = nullptr;
    RemoveFromHolder(FlyComponent);
    RemoveFromHolder(HangComponent);
  } else if (BuffComponent) {
    // Kept for the next model, but hidden while the unit has no body to show them on.
    BuffComponent->Show(false);
  }
  LeaveOnModel(AttachmentComponent);
  LeaveOnModel(ArrowAIMComponent);
  LeaveOnModel(WeaponComponent);
  // Has to be read before LeaveOnModel empties the reference; AddAutoFightBase hands it to the
  // next model.
  if (AutoFightComponent) LastAutoFight = AutoFightComponent->AutoFight();
  LeaveOnModel(AutoFightComponent);
  LeaveOnModel(FightComponent);
  LeaveOnModel(CPVEHurtComponent);
  LeaveOnModel(LiveComponent);
  LeaveOnModel(ScriptAnimCompnent);
  // Jewelry comes off while the model is still here, or it would go to the pool on the body and
  // turn up on another unit.
  if (IsRoleOrPlayer() || IsNpcWith(NpcTrait::Fashion)) ClearJewelry();
  IsInShow = false;
  if (freeHud) FreeHUD();
  // Comes last, because the steps above still work on the model.
  ParkModel();
}

// False bends the collider to the shape's centre and radius, true restores both. Without shape
// data neither happens, not even the restoring.
void IUnitObject::SetCharacterCtrl(bool status, game::ChangeRoleData* data) {
  PATCHABLE(this, status, data);
  CharacterController* controller = MoveComponent ? MoveComponent->CharacterCtrl() : nullptr;
  if (!controller || !data) return;
  const bool isBent = characterContrlData.radius != 0;
  // The centre is saved only on the first bend, or a second one would save a bent centre as the
  // original. The saved radius serves as the mark for both values, so BendRadius, which sets and
  // clears it, has to run last.
  if (!status && !isBent) characterContrlData.center = controller->Center();
  if (!status || isBent) controller->SetCenter(status ? characterContrlData.center : data->CtrlCenter);
  BendRadius(*controller, characterContrlData, status, data->CtrlRadius);
}

void IUnitObject::SetCharacterCtrl(bool status, float radius) {
  PATCHABLE(this, status, radius);
  CharacterController* controller = MoveComponent ? MoveComponent->CharacterCtrl() : nullptr;
  if (controller) BendRadius(*controller, characterContrlData, status, radius);
}

void IUnitObject::ShowBloodNumber(int num, GameDefine::SKILL_EFFECT_TYPE type,
                                  GameDefine::BloodNpcType npcType) {
  PATCHABLE(this, num, type, npcType);
  // Takes the boss's hurt point if there is one, then the head, then the unit itself.
  Ref<engine::Transform> anchor = BossHurtPoint ? BossHurtPoint : HeadPoint ? HeadPoint : mTransform;
  RoleObject* role = UnitObjectManager::Role();
  bool isRoles = role && MirrorOf(*this).QueryPropObject("MasterID") == role->Ident();
  // A unit whose master is the role counts as the role's own only when the number rises from its
  // head point; the role himself counts from any anchor.
  bool isRole = AsRole() || (!BossHurtPoint && HeadPoint && isRoles);
  HUDManager::Instance->ShowBloodNumber(isRole, anchor.Get(), num, type, npcType);
}

void IUnitObject::AddAudioListener() {
  PATCHABLE(this);
}
void IUnitObject::AddHud(const std::string& name, int hp, int maxHp) {
  PATCHABLE(this, name, hp, maxHp);
}
// DestroyComponent calls this before it parks the model, so the model is still in place here.
void IUnitObject::FreeHUD() {
  PATCHABLE(this);
}
void IUnitObject::UpdateTaskInfo(const std::string& taskFlag) {
  PATCHABLE(this, taskFlag);
}
void IUnitObject::UpdateName() {
  PATCHABLE(this);
}
void IUnitObject::SetLockEffectStatus(ClientConstDefine::LOCKEFFECTTYPE status) {
  PATCHABLE(this, status);
}
void IUnitObject::UpdateShadowCircleScale() {
  PATCHABLE(this);
}
void IUnitObject::SetShadowCirleStatus(int flag) {
  PATCHABLE(this, flag);
}

}  // namespace game
