/*
 * Turns blows on one unit into numbers, a flash and client events, and plays its death and duel
 * effects. A blow enters at Hurt, which reports the attacker, starts the flash and hands over to
 * ChangeHp, where ShowNumber decides whether a number appears and so whether the blow can count
 * for the combo. UnitObject must be set before Init, which gathers its renderers. OnFrame drives
 * the fades, whose flags and counters are shared with the code for the looks.
 */
#include "actions/fighting/FightComponent.h"

#include "actions/animator/AnimatorComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/timing/TimerManager.h"
#include "engine/scene/SceneObject.h"
#include "resources/ResourcesDefine.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/panels/GUIManager.h"
#include "ui/widgets/effects/UIEffectManager.h"
#include "units/kinds/npcs/CarrierNpcObject.h"
#include "units/kinds/npcs/EventNpcObject.h"
#include "units/shared/Surroundings.h"
#include "units/tables/NpcData.h"
#include "world/loading/GameSceneManager.h"

namespace game {

namespace {

using G = GameDefine;

bool HasScript(IUnitObject& unit, std::initializer_list<std::string_view> scripts) {
  return Contains(scripts, unit.Script());
}

// The own role, or a vehicle, whose hits count as its driver's.
bool HitsAsRole(IUnitObject& unit) {
  return unit.AsRole() || dynamic_cast<CarrierNpcObject*>(&unit);
}

bool BreaksTransfer(IUnitObject& attacker) {
  return attacker.AsPlayer() ||
         (attacker.AsNpc() && attacker.DataObject() &&
          IsOneOf(attacker.NpcType, {G::NPC_TYPE_BOSS, G::NPC_TYPE_NORMAL_BOSS, G::NPC_TYPE_WORLD_BOSS}));
}

// True if the unit would survive the blow with the health it has now: a damage of -100 needs at
// least 1 + 100 = 101. The sum is done in 64 bits, so even the lowest int can be negated.
bool FlashesWhenHurt(IUnitObject& unit, int damage) {
  static constexpr std::string_view kModelsThatNeverDo[] = {"10810022", "10810024"};
  if (Contains(kModelsThatNeverDo, unit.ModelId)) return false;
  return unit.DataObject() && unit.DataObject()->QueryPropInt64("Hp") >= 1 - int64_t(damage);
}

// Bonus health raises the limit: with MaxHp 1000 and MaxHpAdd 200 it is 60, so 59 is near death
// and 61 is not. The mirrored health is taken as it stands; the blow is not subtracted here.
bool IsNearDeath(const IUnitObject& unit) {
  constexpr double kLeast = 0.05;  // of its health
  const GameSceneObj& data = MirrorOf(unit);
  return double(data.QueryPropInt64("Hp")) <
         kLeast * double(data.QueryPropInt64("MaxHp") + data.QueryPropInt64("MaxHpAdd"));
}

bool CountsForCombo(int damageCate, int type) {
  return IsOneOf(damageCate, {2, 3, 10}) &&
         IsOneOf(type,
                 {G::SkillStageEffectType_DecHP, G::SkillStageEffectType_Parry, G::SkillStageEffectType_VA,
                  G::SkillStageEffectType_Jyutsu, G::SkillStageEffectType_Ninbou});
}

}  // namespace

void FightComponent::Init() {
  PATCHABLE(this);
  InitRenderer();
  ResetCounters();
  // Dropping the old subscriptions keeps a second Init from hearing each quality change twice.
  mSubscriptions.Clear();
  mSubscriptions.Event(ClientEventDefine::GameOption_QualityChange,
                       {this, &FightComponent::OnGameOptionChange});
}

void FightComponent::OnFrame() {
  PATCHABLE(this);
  FadeRim();
  OnUpdateWYHide();
  OnUpdateWYShow();
}

void FightComponent::Clear() {
  PATCHABLE(this);
  mSubscriptions.Clear();
  DestroyDuelEffect();
  // The resets need the unit, the renderer lists and the outer material, and the timer's key is
  // built from the unit's Ident, so all this comes before the fields are emptied.
  ResetWaiyi();
  ResetRim();
  ResetMat();
  if (UnitObject && TimerManager::Instance) TimerManager::Instance->RemoveTimer(RimTimerKey(), true);
  UnitObject = nullptr;
  mNpcRenderers = mRoleRenderers = {};
  mWaiyiSmr = nullptr;
  mWeiyi_mat = nullptr;
  mwyTrans = nullptr;
  ResetCounters();
}

// A null `sender` drops the blow, but UnitObject must be set. Healing and zero damage still reach
// ChangeHp and still raise RoleBeHurtEvent for the own role; the flash, Role_HpHurt, the lock and
// the end of a transfer need lost health.
void FightComponent::Hurt(IUnitObject* sender, IUnitObject* pSender, int damage, int damageCate, int type) {
  PATCHABLE(this, sender, pSender, damage, damageCate, type);
  if (!sender) return;
  IUnitObject& unit = *UnitObject;
  CheckBeLockTargetByHurt(sender, damage);
  if (damage < 0) {
    if (FlashesWhenHurt(unit, damage)) BeHurtRim();
    if (unit.AsRole() && IsOneOf(type, {G::SkillStageEffectType_DecHP, G::SkillStageEffectType_Parry,
                                        G::SkillStageEffectType_VA, G::SkillStageEffectType_Seckill}))
      RaiseEvent(ClientEventDefine::Role_HpHurt, IsNearDeath(unit));
  }
  ChangeHp(sender, pSender, damage, damageCate, type);
  if (!unit.AsRole()) return;
  RaiseEvent(ClientEventDefine::RoleBeHurtEvent);
  if (unit.AnimatorComponent && unit.AnimatorComponent->isGather())
    RaiseEvent(ClientEventDefine::RoleHurtBreakGatherEvent);
  if (damage < 0 && BreaksTransfer(*sender)) unit.SetIsTransfer(false);
}

void FightComponent::CheckBeLockTargetByHurt(IUnitObject* sender, int damage) {
  PATCHABLE(this, sender, damage);
  if (!sender || damage >= 0 || !UnitObject->AsRole()) return;
  // An NPC of these scripts is passed over only if its table row forbids locking; without a row it
  // is reported like other attackers.
  if (HasScript(*sender, {"EventNpc", "WorldWarBattleNpc", "SpecialNpc"})) {
    const NpcItem* row = NpcData::GetNpcItem(sender->ConfigId());
    if (row && !row->CanBeLocked) return;
  }
  RaiseEvent(ClientEventDefine::BeLockTargetEnemy, sender);
}

void FightComponent::ChangeHp(IUnitObject* sender, IUnitObject* pSender, int changeHp, int damageCate,
                              int type) {
  PATCHABLE(this, sender, pSender, changeHp, damageCate, type);
  // ShowNumber both draws and answers, so it comes last: a dead unit gets no number, and a blow
  // that shows none adds nothing to the combo.
  if (!sender || UnitObject->IsDead() || !ShowNumber(*sender, changeHp, type)) return;
  if (pSender && pSender->Ident() == sender->Ident() && HitsAsRole(*sender) &&
      CountsForCombo(damageCate, type) && !GameSceneManager::Instance->OtherPlayerEffectLow)
    RaiseEvent(ClientEventDefine::MainPanel_ComboMsg);
}

// Only fights in which the player has a part show numbers. Whether this one did.
bool FightComponent::ShowNumber(IUnitObject& sender, int changeHp, int type) {
  IUnitObject& unit = *UnitObject;
  // Blows by or against helpers show numbers at High quality only, even when the own role is hit.
  // In other fights the own role or a vehicle must deal the blow, or the own role must take it.
  const bool byHelper = IsPartner(&unit) || IsPartner(&sender) || (sender.AsNpc() && sender.MasterRole());
  if (byHelper ? !QualityIs("High") : !HitsAsRole(sender) && !unit.AsRole()) return false;
  const bool isDummy = unit.NpcType == G::NPC_TYPE_WORLD_Chump;
  if (!isDummy && dynamic_cast<EventNpcObject*>(&unit)) return false;

  // The lowest int has no positive counterpart, so it is raised by one before std::abs; -250
  // simply gives 250.
  int amount = std::abs(std::max(changeHp, -std::numeric_limits<int>::max()));
  unit.ShowBloodNumber(amount, G::SKILL_EFFECT_TYPE(type), GetBloodType(&sender, changeHp));
  // Listeners get the signed change: a blow of -250 shows 250 but is sent as -250.
  if (isDummy && sender.AsRole() &&
      IsOneOf(type, {G::SkillStageEffectType_DecHP, G::SkillStageEffectType_VA,
                     G::SkillStageEffectType_AppendDamage}))
    RaiseEvent(ClientEventDefine::ChumpDamage, changeHp);
  return true;
}

GameDefine::BloodNpcType FightComponent::GetBloodType(IUnitObject* unit, int changeHp) const {
  PATCHABLE(this, unit, changeHp);
  if (!unit || changeHp >= 1) return G::BloodNpcType::NONE;
  return HitsAsRole(*unit) ? G::BloodNpcType::ROLE
         : IsPartner(unit) ? G::BloodNpcType::PARTNER
                           : G::BloodNpcType::NONE;
}

void FightComponent::PlayDeadEffect() {
  PATCHABLE(this);
  if (!UnitObject || !UnitObject->AsNpc() || QualityIs("Low")) return;
  IUnitObject& npc = *UnitObject;
  if (!HasScript(npc, {"NormalNpc", "SkillNpc", "SpecialNpc", "GroupNpc", "NewYearBoss"})) return;
  const NpcItem* row = NpcData::GetNpcItem(npc.ConfigId());
  if (row && row->DeadEffect != 0) PlayEffectAt(npc, row->DeadEffect);
}

void FightComponent::PlayDuelEffect() {
  PATCHABLE(this);
  DestroyDuelEffect();
  GameObjectDelegate loaded =
      mDuelLoad.Newest(this, &FightComponent::LoadDuelEffectComplete, UIEffectManager::DestoryEffect);
  UIEffectManager::GetUIEffect(ResourcesDefine::mRoleDuelEffect, loaded,
                               GUIManager::Instance->ExtendEffectParent().Get(), false, true);
}

void FightComponent::LoadDuelEffectComplete(SceneObject* go) {
  PATCHABLE(this, go);
  mDuelEffect = go;
}

void FightComponent::DestroyDuelEffect() {
  PATCHABLE(this);
  mDuelLoad.Cancel();
  // The field is emptied as the effect is handed over, so a second call cannot return the same one
  // again.
  UIEffectManager::GiveBack(std::exchange(mDuelEffect, nullptr));
}

}  // namespace game
