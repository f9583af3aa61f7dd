/*
 * Turns a unit's attack and skill commands into turns, dashes and calls on ClientBattleManager.
 * ReleaseAttack picks a target and then, unless the unit is an archer, CheckDash either dashes to
 * that target or strikes where the unit stands; archers go through their animation instead.
 * ReleaseSkill sends rolls and stunts off at once and turns the unit before other skills. The
 * component also keeps the attack chain, the dash cooldown and callbacks stored by key. Init has
 * to follow Clear before it is used again, as Clear drops the unit and the lists.
 */
#include "skills/runtime/SkillComponent.h"

#include "actions/animator/ActionDefine.h"
#include "actions/animator/AnimatorComponent.h"
#include "actions/fighting/AutoFightComponent.h"
#include "app/events/Callbacks.h"
#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "config/RowMap.h"
#include "config/game/GameData.h"
#include "engine/core/Lookup.h"
#include "engine/core/classes/TypeId.h"
#include "engine/scene/Time.h"
#include "input/role_control/RoleControlManager.h"
#include "net/values/ObjID.h"
#include "skills/battle/ClientBattleManager.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillInfo.h"
#include "skills/tables/SkillStepType.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "units/tables/NpcData.h"
#include "units/tables/NpcItem.h"

namespace game {

namespace {

constexpr float kMeleeReach = 3.1f;  // beyond it an attack becomes a dash
constexpr int kDashFramesWithoutControl = 6;
constexpr int kAttackTypeOnTheMove = 8;  // such a skill lets a lunge go on

}  // namespace

// Null for a unit that isn't a role, which makes the attack chain, the dash and EndTurn do nothing
// for it.
RoleObject* SkillComponent::Role() const {
  return UnitObject ? UnitObject->AsRole() : nullptr;
}

Ref<AnimatorComponent> SkillComponent::Animation() const {
  return UnitObject ? UnitObject->AnimatorComponent : nullptr;
}

// Needs a UnitObject; the callers make sure of one by testing Animation() first.
bool SkillComponent::IsArcher() const {
  return UnitObject->mIsArrow && !UnitObject->ChangeResource;
}

void SkillComponent::ForgetRelease() {
  SkillId = SkillIndex = BeSkillId = 0;
  BeSkillIndex = BeEffectAddId = ActionId = RemoteStep = 0;
  BeSkillPos = SenderPos = RemotePosition = mNextTargetPosZ = Vector3(0);
  IsReleaseSkill = ArrowAttackCommand = false;
  mTargets.Drop();
  mExptendCallBacks.Drop();
  mAttackList.Drop();
  mAttackStep = kChainLength;
  mMoveOrient = true;
}

void SkillComponent::Init() {
  PATCHABLE(this);
  ForgetRelease();
  // ForgetRelease has dropped these containers; clearing makes them present and empty again.
  mTargets.clear();
  mExptendCallBacks.clear();
  mAttackList.clear();
  mColliderMovingIndex = 0;
  InitColliderMove();
}

void SkillComponent::Clear() {
  PATCHABLE(this);
  // Comes before UnitObject is let go, since the timer is only looked for while there is a unit.
  if (UnitObject && TimerManager::Instance && TimerManager::Instance->HasTimer(MovementTimer()))
    TimerManager::Instance->RemoveTimer(MovementTimer(), true);
  UnitObject = nullptr;
  ForgetRelease();
}

void SkillComponent::OnUpdate() {
  PATCHABLE(this);
  if (mMoving) CheckMove();
  if (mColliderMoving) CheckColliderMove();
}

void SkillComponent::OnDisabled() {
  PATCHABLE(this);
  // A unit whose TeamFollowRGUID is 1 or more is following and isn't halted.
  if (UnitObject && UnitObject->DataObject() &&
      UnitObject->DataObject()->QueryPropInt64("TeamFollowRGUID") < 1)
    UnitObject->Stop();
}

void SkillComponent::CheckAttackList() {
  PATCHABLE(this);
  const RoleObject* role = Role();
  if (!role || !mAttackList.empty()) return;
  // The chain is a run of consecutive ids: an mAttackId of 1001 with an mAttackStep of 3 gives
  // 1001, 1002, 1003. A list that has entries is left as it is.
  for (int place = 0; place < mAttackStep; ++place) mAttackList.push_back(role->mAttackId + place);
}

int64_t SkillComponent::GetAttackSkillByIndex(int index) {
  PATCHABLE(this, index);
  // The cast turns a negative index into a huge one, so a single comparison covers both ends.
  return size_t(index) < mAttackList.size() ? mAttackList[index] : -1;
}

void SkillComponent::ReleaseAttack(int64_t skillId) {
  PATCHABLE(this, skillId);
  const Ref animation = Animation();
  if (!animation || animation->isDash() || animation->isSkill() || UnitObject->IsDead() || InCutscene())
    return;
  if (!SkillData::GetSkillInfo(skillId)) return LogManager::LogError("SkillInfo is null! ", skillId);
  CheckAttackList();
  IsReleaseSkill = true;
  // Has to precede CheckDash, which measures the distance to the locked target and turns towards
  // it.
  CheckTarget();
  if (!IsArcher()) {
    CheckDash(skillId);
  } else if (animation->isNormalIdle()) {
    animation->Force(ActionDefine::Idle);  // which carries out the command
  } else {
    animation->PlayAction(ActionDefine::Attack, 0);
  }
}

void SkillComponent::CheckTarget() {
  PATCHABLE(this);
  RoleObject* role = UnitObjectManager::Role();
  // A target that is already locked is kept, and auto-fight is left to choose its own.
  if (role && !role->mLockTarget() && !role->AutoFight()) role->CheckHurtTarget();
}

void SkillComponent::CheckDash(int64_t skillId) {
  PATCHABLE(this, skillId);
  RoleObject* role = Role();
  SkillInfo* skill = SkillData::GetSkillInfo(skillId);
  // Only the opening blow of the chain can become a dash, and only for a melee skill, a role with
  // an mDashId and a unit that isn't in the middle of an attack.
  bool mayDash = role && skill && Animation() && skillId == role->mAttackId &&
                 skill->mSkillStepType == SkillStepType::Attack_Melee && role->mDashId != 0 &&
                 !Animation()->isAttack();
  // Reads the cooldown and the range that the next conditions compare with, so it can't come
  // later.
  if (mayDash) InitDash();
  if (mayDash && !InDashCD()) {
    const SkillInfo::Texts& ranges = skill->GetRangeIds();
    const std::string range = ranges.empty() ? "" : ranges.front();
    if (!SkillData::GetSkillRangeInfo(GameTools::IntParse(range)))
      return LogManager::LogError("skillRange is null:", range);
    if (IUnitObject* target = role->mLockTarget().Get()) {
      const float distance = glm::distance(role->Position(), target->Position());
      // With an mDashMaxDistance of 5, a target at 4 is dashed to, while one at 3 is near enough
      // and one at 9 is beyond 8.1; both of those get an ordinary blow.
      if (distance > kMeleeReach && distance <= mDashMaxDistance + kMeleeReach) return Dash(*role, *target);
    }
  }
  TurnBlow(skillId);
  ClientBattleManager::Instance().ReleaseAttack(UnitObject.Get(), skillId, 0);
}

void SkillComponent::Dash(RoleObject& role, IUnitObject& target) {
  if (Animation()->isDash()) return;
  // While mIsPress is set, the role keeps its own heading.
  if (!RoleControlManager::Instance->mIsPress) role.Turn2Target(&target);
  RoleControlManager::Instance->SetUnControl(kDashFramesWithoutControl);
  Animation()->Force(ActionDefine::Dash);
  ClientBattleManager& battle = ClientBattleManager::Instance();
  battle.ReleaseDash(&role, role.mDashId, target.Position(), target.Ident());
  if (GlobalData::CPVE) {
    // Given the place from which the dash starts, so it must be called before SetPosition moves
    // the role.
    battle.CPVEReleaseSkill(role.mDashId, role.Position(), battle.GetID());
    // Puts the role on its own side of the target, mCollisionSize away: from (0, 0, 0) to a target
    // at (0, 0, 10) of size 1, it lands at (0, 0, 9).
    role.SetPosition(target.Position() +
                     Normalized(role.Position() - target.Position()) * float(target.mCollisionSize));
    if (const SkillInfo* dash = SkillData::GetSkillInfo(role.mDashId))
      battle.SendCPVELocation(role.mDashId, dash->SkillClientEffect);
  }
  mDashLastTime = float(Time::SinceStart());
}

void SkillComponent::InitDash() {
  PATCHABLE(this);
  // Role() is tested first, so a call without a role doesn't use up the single reading. After that
  // the tables aren't read again, even if DashMaxDistance was empty and both values kept their
  // defaults.
  if (!Role() || std::exchange(mDashInited, true)) return;
  const std::string& distance = GameData::GetGameData("DashMaxDistance");
  if (distance.empty()) return;
  mDashMaxDistance = GameTools::FloatParse(distance);
  mDashCD = GameTools::FloatParse(GameData::GetGameData("DashCD"));
}

bool SkillComponent::InDashCD() {
  PATCHABLE(this);
  // After a dash at second 30 with an mDashCD of 5, this is true until second 35.
  return float(Time::SinceStart()) - mDashLastTime < mDashCD;
}

// Of the own role to where it is steered: the server hears now where it will look.
void SkillComponent::EndTurn() {
  if (RoleObject* role = Role()) role->SetRotation(role->targetRotation());
}

// A blow reports where it goes as it begins, so the others would see a turn in its middle only with the next.
void SkillComponent::TurnBlow(int64_t skillId) {
  constexpr float kNoticedTurn = 10;
  const RoleObject* role = Role();
  // Taken before EndTurn and CheckTurn2Target, as both may turn the role.
  const Vector3 before = role ? role->Rotation() * kForward : Vector3(0);
  EndTurn();
  // Runs after EndTurn, so a turn to the target overrides the steered direction.
  CheckTurn2Target(skillId);
  // Only a blow already under way needs the extra message. A turn of 4 waits for the next blow;
  // one of 25 is sent at once.
  if (role && Animation() && Animation()->isAttack() &&
      AngleBetween(before, role->Rotation() * kForward) > kNoticedTurn)
    RoleControlManager::Instance->SendStop2Server();
}

void SkillComponent::CheckTurn2Target(int64_t skillId) {
  PATCHABLE(this, skillId);
  if (!UnitObject) return;
  // Auto-fight turns the unit even for skills that don't ask for it.
  if (!FieldOr(SkillData::GetSkillInfo(skillId), &SkillInfo::mTurn2Target) && !UnitObject->AutoFight())
    return;
  const RoleObject* role = UnitObjectManager::Role();
  if (role && role->mLockTarget()) UnitObject->Turn2Target(role->mLockTarget().Get());
}

void SkillComponent::ReleaseSkill(int64_t skillId, const Vector3& vec) {
  PATCHABLE(this, skillId, vec);
  if (InCutscene()) return;
  // SkillControlState looks this id up later to decide whether the running skill leaves control.
  SkillId = skillId;
  IsReleaseSkill = true;
  const SkillInfo* skill = SkillData::GetSkillInfo(skillId);
  if (!skill) return LogManager::LogError("ReleaseSkill null:", skillId);
  // Ends the movement of an earlier skill before the new one starts, except for the type that may
  // run alongside it.
  if (skill->mAttackType != kAttackTypeOnTheMove) OnSkillMovementCompleteCallback();

  ClientBattleManager& battle = ClientBattleManager::Instance();
  IUnitObject* unit = UnitObject.Get();
  // The roll kinds and the stunt leave before EndTurn and CheckTurn2Target, so they don't turn the
  // unit here.
  if (skill->mSkillStepType == SkillStepType::Skill_RollBack)
    return battle.ReleaseRollBack(unit, skillId, vec);
  if (skill->mSkillStepType == SkillStepType::Skill_Roll) return battle.ReleaseRoll(unit, skillId, vec);
  if (skill->mSkillStepType == SkillStepType::Kelvaro_Stunt) return battle.ReleaseStunt(unit, skillId, vec);
  EndTurn();
  CheckTurn2Target(skillId);
  battle.ReleaseSkill(unit, skillId, vec);
}

bool SkillComponent::SkillControlState() {
  PATCHABLE(this);
  const Ref animation = Animation();
  if (!animation) return true;
  if (IsArcher() && (animation->isRunAttack() || animation->isAttack())) return true;
  if (!animation->isAttack() && !animation->isSkill()) return true;
  // Outside attacks and skills the answer is already true. Here the row of the last released skill
  // decides, and a missing row counts as 1, so the state isn't lost for want of data.
  return FieldOr(SkillData::GetSkillInfo(SkillId), &SkillInfo::mControlState, 1) != 0;
}

void SkillComponent::PlaySkillAction(const std::string& skill, int id) {
  PATCHABLE(this, skill, id);
  if (Animation()) Animation()->PlayAction(skill, id);
}

void SkillComponent::OnArrowAttackCommandEvent() {
  PATCHABLE(this);
  // The flag is taken down as it is read, so one command plays one attack however often the event
  // comes.
  if (std::exchange(ArrowAttackCommand, false) && Animation())
    Animation()->PlayAction(ActionDefine::Attack, 0);
}

void SkillComponent::OnPartnerSkillEvent() {
  PATCHABLE(this);
  if (!UnitObject) return;
  const NpcItem* npc = NpcData::GetNpcItem(UnitObject->ConfigId());
  if (!npc) return LogManager::LogError("OnPartnerSkillEvent npcData is null:", UnitObject->ConfigId());
  const NpcSkillPak* skills = NpcData::GetNpcSkillPak(npc->SkillStr);
  if (!skills) return LogManager::LogError("OnPartnerSkillEvent() nsp is null:", npc->SkillStr);
  ClientBattleManager::Instance().ReleaseSkill(UnitObject.Get(), skills->NormalSkill, UnitObject->Position());
}

void SkillComponent::OnPartnerQuitEvent() {
  PATCHABLE(this);
}

void SkillComponent::AddSkillExptendCallBack(const std::string& key, const VoidDelegate& callback) {
  PATCHABLE(this, key, callback);
  // Without a spare node the map allocates one. On either path a key that is already there keeps
  // its first callback.
  if (!mIdleCallBack) return void(mExptendCallBacks.try_emplace(key, callback));
  mIdleCallBack.key() = key;
  mIdleCallBack.mapped() = callback;
  // insert hands the node back if the key was taken, so it stays spare; otherwise mIdleCallBack
  // ends up empty.
  mIdleCallBack = mExptendCallBacks.insert(std::move(mIdleCallBack)).node;
}

void SkillComponent::RemoveSkillExptendCallBack(const std::string& key) {
  PATCHABLE(this, key);
  auto removed = mExptendCallBacks.extract(key);
  if (!removed) return;
  // Lets go of the callback at once, so that the spare node doesn't hold on to it. Only one node
  // is kept; a later removal replaces it.
  removed.mapped() = nullptr;
  mIdleCallBack = std::move(removed);
}

void SkillComponent::OnSkillExptendCallBackEvent(const std::string& key) {
  PATCHABLE(this, key);
  const VoidDelegate* stored = Lookup(mExptendCallBacks, key);
  const VoidDelegate callback = stored ? *stored : nullptr;  // it may remove itself
  callback();
}

}  // namespace game
