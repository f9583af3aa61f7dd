/*
 * Shows what one stage of a skill did to one unit. SKILLSTAGE_EFFECT finds the unit, turns away
 * those that lack a needed component, and builds a SkillHit for the length of one call. Play
 * chooses the action by the effect byte, and the actions read the same few detail values, each in
 * its own way. Those that play a hurt first note the skill on the unit; changes of HP and MP end
 * in the FightComponent's Hurt.
 */
#include "actions/animator/AnimatorComponent.h"
#include "actions/fighting/FightComponent.h"
#include "actions/movement/ScriptAnimCompnent.h"
#include "app/events/ClientEventDefine.h"
#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "input/role_control/RoleControlManager.h"
#include "net/values/VarList.h"
#include "resources/ResourcesDefine.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/effects/EffectManager.h"
#include "skills/runtime/SkillComponent.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillInfo.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/SkillMessage.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "units/tables/NpcData.h"

namespace game {

namespace {

// One thing that a skill does to one unit, which has all the components that show it.
class SkillHit {
 public:
  using Effect = GameDefine::SKILL_EFFECT_TYPE;
  using HitType = ClientConstDefine::HitType;
  using enum GameDefine::SKILL_EFFECT_TYPE;

  // The message and the unit are held by reference, so a SkillHit must not outlive the call that
  // made it.
  SkillHit(UnitObjectManager& manager, const VarList& args, int64_t skillId, IUnitObject& unit)
      : mManager(manager),
        mArgs(args),
        mSkillId(skillId),
        mUnit(unit),
        mEffect(Effect(args.GetByte(SkillStage::kEffect))) {}

  void Play() {
    switch (mEffect) {
      case SkillStageEffectType_DecHP:
      case SkillStageEffectType_AppendDamage:
      case SkillStageEffectType_Jyutsu:
      case SkillStageEffectType_Ninbou:
      case SkillStageEffectType_Parry:
      case SkillStageEffectType_VA:
      case SkillStageEffectType_Seckill:
        return Damage();
      case SkillStageEffectType_HitBack:
      case SkillStageEffectType_HitDown:
      case SkillStageEffectType_HitFly:
      case SkillStageEffectType_HitKneel:
        return Knock();
      case SkillStageEffectType_Spurt:
      case SkillStageEffectType_NTSpurt:
        return Spurt();
      case SkillStageEffectType_AddHP:
      case SkillStageEffectType_AddHPVA:
        // A heal of 0 is dropped here, whereas the two MP cases report even a 0.
        return Amount() == 0 ? void() : Report(UnitAt(kFirst), Amount(), mEffect);
      case SkillStageEffectType_AddMP:
        return Report(UnitAt(kFirst), Amount(), mEffect);
      case SkillStageEffectType_DecMP:
        return Report(UnitAt(kFirst), Loss(), mEffect);
      case SkillStageEffectType_Will:
        return ShakeWill();
      case SkillStageEffectType_BreakWill:
        return BreakWill();
      case SkillStageEffectType_HitDoubleFly:
        return KnockInTheAir();
      case SkillStageEffectType_HitBreak:
        return Interrupt();
      case SkillStageEffectType_Dodge:
        return Dodge();
      case SkillStageEffectType_Absorb:
        return Absorb();
      case SkillStageEffectType_Dead:
        return Die();
      case SkillStageEffectType_Flash:
        return Flash();
      case SkillStageEffectType_SycState:
        return EffectManager::Instance->ChangeSkillState(mArgs.GetInt64(SkillStage::kInstance));
      case SkillStageEffectType_Sneer:
        return PlayEffectOn(&mUnit, ResourcesDefine::mTauntEffect);
      case SkillStageEffectType_Chain:
        return Chain();
      case SkillStageEffectType_Strike:
        return Strike();
      case SkillStageEffectType_HitCount:
        return Count();
      // An effect without a case shows nothing and is no error.
      default:
        return;
    }
  }

 private:
  // What these values mean depends on the effect. Damage has the attacker in kFirst and the amount
  // in kThird; a knock has the action's name in kFirst and the attacker in kSecond.
  static constexpr int kFirst = SkillStage::kDetails, kSecond = kFirst + 1, kThird = kFirst + 2;

  IUnitObject* UnitAt(int index) const { return mManager.FindUnitObject(mArgs.GetObject(index)); }
  int Amount() const { return mArgs.GetInt(kThird); }
  // Negates as unsigned, since negating the lowest int directly would overflow: 25 becomes -25,
  // and the lowest int stays itself.
  int Loss() const { return int(0u - uint32_t(Amount())); }
  bool HasRowWithEffects() const {
    // The 1 given as fallback makes an NPC without a row fail the test; a Fixed of 0 passes it.
    return FieldOr(NpcData::GetNpcItem(mUnit.ConfigId()), &NpcItem::Fixed, 1) < 1;
  }

  // Before the hurt is shown: a large boss shows it where it was hit.
  void NoteSkill(const IUnitObject* attacker = nullptr) {
    mUnit.SkillComponent->BeSkillId = mSkillId;
    // With no attacker, BeSkillPos keeps the place of an earlier hit.
    if (attacker) mUnit.SkillComponent->BeSkillPos = attacker->Position();
  }

  // The attacker comes from a detail value and the caster from the message's own place for it, so
  // they can be two different units, and either can be null.
  void Report(IUnitObject* attacker, int amount, Effect shownAs) {
    mUnit.FightComponent->Hurt(attacker, UnitAt(SkillStage::kCaster), amount, mArgs.GetInt(kSecond), shownAs);
  }

  void PlayHurt(IUnitObject* attacker, HitType style = HitType::NormalHit, float height = 0) {
    mUnit.AnimatorComponent->PlayHurtEffectStartIndexEvent(height, attacker, style);
    mUnit.AnimatorComponent->PlayHurtSoundStartIndexEvent();
  }

  // An NPC only shows the role's hits, and not those that the client has shown as it computed them.
  void ShowHurt(IUnitObject* attacker, HitType style = HitType::NormalHit, float height = 0) {
    // A unit that is no NPC passes even with a null attacker. An NPC with a null attacker never
    // does, which is why Spurt makes its own test.
    if (!mUnit.AsNpc() || (attacker && attacker->AsRole() && HasRowWithEffects() && !GlobalData::CPVE))
      PlayHurt(attacker, style, height);
  }

  void ShowWord() {
    // The word appears at the first point that the unit has: the boss's hurt point, then the head,
    // then the unit's own transform.
    Transform* point = (mUnit.BossHurtPoint ? mUnit.BossHurtPoint
                        : mUnit.HeadPoint   ? mUnit.HeadPoint
                                            : mUnit.Transform())
                           .Get();
    HUDManager::Instance->ShowBloodNumber(mUnit.AsRole(), point, 0, mEffect, GameDefine::BloodNpcType::NONE);
  }

  void Damage() {
    bool critical = mEffect == SkillStageEffectType_VA, deadly = mEffect == SkillStageEffectType_Seckill;
    // Parry is neither plain, critical nor deadly, so it skips the hurt list below but still plays
    // its hurt on a unit in the air.
    bool plain = !critical && !deadly && mEffect != SkillStageEffectType_Parry;
    IUnitObject* attacker = UnitAt(kFirst);
    NoteSkill(attacker);
    // A plain hit doesn't start the hurt again on a unit that is already being hit in the air; the
    // other kinds do.
    if (!plain || !mUnit.AnimatorComponent->isGetHitAir())
      ShowHurt(attacker, critical ? HitType::DoubleHit : HitType::NormalHit);
    // A deadly hit is reported as VA, while mEffect itself stays Seckill.
    Report(attacker, Loss(), deadly ? SkillStageEffectType_VA : mEffect);

    if ((plain || critical) && attacker && attacker->AsNpc() && mUnit.AsRole()) {
      // This leaves the whole method, so CheckRoleHpDead isn't reached for such an attacker
      // either.
      if (attacker->Script() == GameDefine::NPC_SCRIPT::NinjaArenaNpc) return;
      mUnit.AsRole()->AddHurtList(attacker->Ident());
    }
    if (deadly) PlayEffectOn(&mUnit, ResourcesDefine::mSecKillEffect);
    // The blow kills if it takes at least the Hp that the mirror has now: 120 against 100 does, 80
    // doesn't.
    if (mUnit.AsNpc() && Amount() >= MirrorOf(mUnit).QueryPropInt64("Hp")) {
      // True when both hold or neither does: outside CPVE the fall is forced for killing blows
      // other than Seckill, and under CPVE for Seckill alone.
      if (GlobalData::CPVE == deadly) ForceAction(mUnit, "GetHitGround");
      if (attacker && attacker->AsRole()) mUnit.Turn2Target(attacker);
    }
    mManager.CheckRoleHpDead(&mUnit, Amount());
  }

  void Knock() {
    constexpr int kFramesWithoutControl = 6;
    if (mUnit.AsRole()) RoleControlManager::Instance->SetUnControl(kFramesWithoutControl);
    IUnitObject* attacker = UnitAt(kSecond);
    if (attacker && mUnit.AsNpc()) mUnit.Turn2Target(attacker);
    // -1 means no buff, and also covers an attacker that is null or has no BuffComponent.
    int64_t buff = attacker && attacker->BuffComponent ? attacker->BuffComponent->HasBuff(BuffType_2) : -1;
    // BeEffectAddId is written before the hurt is shown, and without a row for the buff it keeps
    // its earlier value.
    if (const BuffInfo* row = buff == -1 ? nullptr : SkillData::GetBuffInfo(buff))
      mUnit.SkillComponent->BeEffectAddId = row->mEffectAdd;
    NoteSkill(attacker);
    ShowHurt(attacker);
    ForceAction(mUnit, mArgs.GetString(kFirst));
  }

  void KnockInTheAir() {
    constexpr float kHeight = 1.8f;
    const Nullable<std::string> action = mArgs.GetString(kFirst);
    NoteSkill();
    ShowHurt(UnitAt(kSecond), HitType::NormalHit, kHeight);
    // The two sides have different conditions: an NPC is moved by any action outside CPVE, any
    // other unit by any action but BreakWill.
    if (mUnit.AsNpc() ? !GlobalData::CPVE : action != "BreakWill") ForceAction(mUnit, action);
  }

  void Spurt() {
    // A 0 here means that there is no spurt to show.
    if (mArgs.GetInt(kSecond) == 0) return;
    NoteSkill();
    // The test of ShowHurt without its demand for the role as attacker, because this effect names
    // no attacker.
    if (!mUnit.AsNpc() || (HasRowWithEffects() && !GlobalData::CPVE)) PlayHurt(nullptr);
    ForceAction(mUnit, mArgs.GetString(kFirst));
  }

  void ShakeWill() {
    IUnitObject* attacker = UnitAt(kFirst);
    NoteSkill(attacker);
    // SKILLSTAGE_EFFECT doesn't ask for this component, so it has to be tested here.
    if (mUnit.ScriptAnimCompnent) {
      mUnit.ScriptAnimCompnent->PlayAbilityAnimation(0);
      mUnit.ScriptAnimCompnent->PlayAbilitySound();
    }
    ShowHurt(attacker);
  }

  void BreakWill() {
    // kFirst is a number for the will here and not a unit, so the skill is noted without an
    // attacker.
    mUnit.SetWillInfo(mArgs.GetInt(kFirst));
    if (mUnit.AsNpc()) ForceAction(mUnit, "BreakWill");
    NoteSkill();
    mUnit.SetWillLoopEffect(false);
    PlayEffectOn(&mUnit,
                 mUnit.AsNpc() ? ResourcesDefine::mWillBreakEffect : ResourcesDefine::mWillBreakEffectPlayer);
    ShowWord();
  }

  void Interrupt() {
    if (!mUnit.AsNpc() || !mUnit.Transform()) return;
    LogManager::LogError("SkillStageEffectType_HitBreak:", mArgs.GetInt(kFirst));
    RaiseEvent(ClientEventDefine::UpdateBreakSkillEvent,
               ValueList{ToValue(mUnit.Ident()), mArgs.GetInt(kFirst)});
  }

  void Dodge() {
    IUnitObject* attacker = UnitAt(kFirst);
    // A dodge matters to the player only if the role is on one of the two sides.
    if (mUnit.AsRole() || (attacker && attacker->AsRole())) ShowWord();
  }

  void Absorb() {
    // Calls Hurt directly, since it needs an amount of 0 and a fixed 1 where Report would pass
    // kSecond.
    mUnit.FightComponent->Hurt(UnitAt(kFirst), UnitAt(SkillStage::kCaster), 0, 1, mEffect);
    PlayEffectOn(&mUnit, ResourcesDefine::mShieldEffect);
  }

  void Die() {
    NoteSkill();
    ShowHurt(nullptr);
    // An NPC whose row sets DeadCantDisplace dies where it stands; all other units get the fall to
    // the ground.
    bool onTheSpot =
        mUnit.AsNpc() && FieldOr(NpcData::GetNpcItem(mUnit.ConfigId()), &NpcItem::DeadCantDisplace);
    mUnit.AnimatorComponent->ForcePlayAction(onTheSpot ? "GetHitDead" : "GetHitGround", true, true,
                                             AnimatorComponent::kBodyLayer);
  }

  void Flash() {
    // Shares ownership so that the row lasts through the event raised below.
    const Own<SkillInfo> skill = ShareOwnership(SkillData::GetSkillInfo(mSkillId));
    if (!skill) return;
    if (skill->mSkillStepType == "Kelvaro_Stunt")
      RaiseEvent(ClientEventDefine::Role_Stunt, ToValue(mUnit.Ident()));
    if (skill->mSkillStepType == "Attack_Melee" && skill->mSkillFlashEffect != 0)
      PlayEffectOn(&mUnit, skill->mSkillFlashEffect);
  }

  void Chain() {
    SkillInfo* skill = SkillData::GetSkillInfo(mSkillId);
    // The first of the skill's hurt effects ends the chain, or 0 if the skill is unknown or has
    // none.
    int64_t atTheEnd = skill && !skill->GetSkillBeHurtEffect().empty() ? skill->GetSkillBeHurtEffect()[0] : 0;
    EffectManager::Instance->PlayServerEffect(GameDefine::SERVER_EFFECT_TYPE::LINE_EFFECT2,
                                              mArgs.GetInt64(kFirst), mArgs.GetObject(kSecond),
                                              mArgs.GetObject(kThird), atTheEnd);
  }

  void Strike() {
    // kSecond holds the number of struck units as a byte, and kFirst the one effect that each of
    // them gets.
    for (const ObjID& struck : CountedList(mArgs, kSecond, mArgs.GetByte(kSecond)).Idents())
      PlayEffectOn(mManager.FindUnitObject(struck), int(mArgs.GetInt64(kFirst)));
  }

  void Count() {
    if (mUnit.AsNpc() && !GlobalData::CPVE) return;
    NoteSkill();
    mUnit.SkillComponent->BeSkillIndex = mArgs.GetInt(kFirst);
  }

  UnitObjectManager& mManager;
  const VarList& mArgs;
  int64_t mSkillId;
  IUnitObject& mUnit;
  Effect mEffect;
};

}  // namespace

void UnitObjectManager::SKILLSTAGE_EFFECT(const VarList& args, int64_t skillid) {
  PATCHABLE(this, args, skillid);
  IUnitObject* unit = FindUnitObject(args.GetObject(SkillStage::kAffected));
  // SkillHit uses these three components without testing them, so every unit without one must stop
  // here.
  if (!unit || unit->IsEmptyRes() || !unit->SkillComponent || !unit->AnimatorComponent ||
      !unit->FightComponent)
    return;
  // A skillid of -1 means that the caller doesn't know the skill, and it is read from the message.
  SkillHit(*this, args, skillid == -1 ? SkillStage::SkillOf(args) : skillid, *unit).Play();
}

}  // namespace game
