/*
 * Turns skill messages into releases on ClientBattleManager. Stage messages come in through
 * OnUnitObjectAction, or through OnCPVEUnitObjectAction with some values given by the caller, and
 * successes through OnUnitSkillSuccess. Both ways find the caster, note the skill on its
 * SkillComponent and pick a PlaySkillEffect overload by target type, which then chooses the
 * release by mSkillStepType. The begin stage of an NPC stops short of that and only prepares or
 * warns.
 */
#include "actions/animator/AnimatorComponent.h"
#include "actions/movement/MoveComponent.h"
#include "actions/states/FSMComponent.h"
#include "actions/states/FSMDefine.h"
#include "app/events/ClientEventDefine.h"
#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "app/tools/GameTools.h"
#include "features/partners/PartnerData.h"
#include "features/partners/PartnerReleaseSkillPanel.h"
#include "net/values/VarList.h"
#include "skills/battle/ClientBattleManager.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/runtime/CPVEHurtComponent.h"
#include "skills/runtime/SkillComponent.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillInfo.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/SkillMessage.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/loading/GameSceneManager.h"

namespace game {

namespace {

// The two share the value -1: given to SKILLSTAGE_BEGIN it means "read this from the message",
// given as a step index it means there is none. A real skill id must therefore not be -1.
constexpr int kFromMessage = -1, kNoStep = -1;

bool IsReeling(IUnitObject& caster) {
  return GlobalData::CPVE && caster.AsNpc() && caster.CPVEHurtComponent &&
         caster.CPVEHurtComponent->CPVEHurtState();
}

// Notes the skill on its caster; false when it can't be played.
bool TakeUpSkill(IUnitObject& caster, int64_t skillId, const char* complaint) {
  // The comma logs first and then yields false; a missing SkillComponent gives false without a log
  // entry.
  if (!SkillData::GetSkillInfo(skillId)) return LogManager::LogError(complaint, skillId), false;
  if (caster.SkillComponent) caster.SkillComponent->SkillId = skillId;
  return bool(caster.SkillComponent);
}

// The same for a release; null when it can't be played.
Own<SkillInfo> SkillToRelease(IUnitObject* caster, const ObjID& ident, int64_t skillId) {
  // A result that isn't null also proves that the caster and its SkillComponent exist, so the
  // PlaySkillEffect overloads test only the skill before using them.
  Own<SkillInfo> skill = ShareOwnership(SkillData::GetSkillInfo(skillId));
  if (!skill) return LogManager::LogError("OnUnitSkillSuccess null:", skillId), nullptr;
  if (!caster) return LogManager::LogError("IUnitObject null:", ident.ToString()), nullptr;
  if (!caster->SkillComponent) return nullptr;
  caster->SkillComponent->SkillId = skillId;
  if (caster->AsRole()) ClientBattleManager::Instance().OnAnswered();
  return skill;
}

Vector3 PlaceOf(const IUnitObject* target) {
  return target ? target->Position() : Vector3(0);
}

// Step types released with both a target and a position. Skill_AOE1 is among them, so one thrown
// as a parabola can get this release on top of the remote one.
bool IsAimedSkill(std::string_view stepType) {
  return IsOneOf(stepType, {"Kelvaro_Mobrelith", "Kelvaro_SAvatar", "Kelvaro_DYMobrelith", "Skill_AOE1",
                            "RoleSkill_Rotate", "Skill_DynamicAOE", "Skill_MutiAOE", "Skill_MutiDirection",
                            "Skill_TargetAOE1", "Attack_Dash", "Skill_Remote2", "Skill_Remote3",
                            "Skill_Remote4", "Skill_Remote5"});
}

void ShowPartnerBanner(int64_t skillId, PartnerSkillFeature* feature) {
  const std::string name = "PartnerReleaseSkillPanel";
  if (!GUIManager::Instance->HasView(name)) {
    OpenPanel(name, skillId);
  } else if (auto* panel = dynamic_cast<PartnerReleaseSkillPanel*>(GUIManager::Instance->GetView(name))) {
    panel->InitPanel(feature);
  }
}

// Who strikes or casts on the run is shown a little behind, and still comes to where he has stopped.
void StopToCast(IUnitObject& player) {
  constexpr float kLeastWay = 0.08f, kFarthestBehind = 1.5f;
  const Ref movement = player.MoveComponent;
  const bool walks = movement && player.IsMoving() && !movement->mIsFly;
  // Without a walk this is 0 and fails the test at the end, so movement is used there only when it
  // isn't null. Example: with 4 of a way of 5 covered, 1 is left and he walks on by 1; with 2
  // covered, 3 is left, more than 1.5, and he stays where he stopped.
  const float left =
      walks ? movement->distance - GameTools::Distance2D(movement->start, player.Position()) : 0;
  const Vector3 way = walks ? Normalized(movement->target - movement->start) : Vector3(0);
  // The rest of the way and its direction are worked out before this call, while the player still
  // counts as moving.
  player.Stop();
  if (left > kLeastWay && left < kFarthestBehind)
    player.Move(player.Position() + way * left, movement->mLastSpeed(), false, false);
}

}  // namespace

// Messages that come before the scene is ready are dropped, not kept for later, and stages other
// than these three are ignored.
void UnitObjectManager::OnUnitObjectAction(const VarList& args) {
  PATCHABLE(this, args);
  if (!GameSceneManager::Instance->SceneReady()) return;
  switch (SkillStage::StageOf(args)) {
    case GameDefine::SKILLSTAGE_BEGIN:
      return SKILLSTAGE_BEGIN(args, kFromMessage, kFromMessage, kFromMessage);
    case GameDefine::SKILLSTAGE_EFFECT:
      return SKILLSTAGE_EFFECT(args, kFromMessage);
    case GameDefine::SKILLSTAGE_HIT:
      return SkillStageHit(args);
  }
}

// The caller gives target type, skill and index, while caster, instance and targets still come
// from the message. No facing is read on this way in, so SKILLSTAGE_BEGIN turns the caster with 0.
// The hit stage does nothing here.
void UnitObjectManager::OnCPVEUnitObjectAction(const VarList& args, int skill_stage, int targetType,
                                               int64_t skillId, int skillIndex) {
  PATCHABLE(this, args, skill_stage, targetType, skillId, skillIndex);
  if (!GameSceneManager::Instance->SceneReady()) return;
  if (skill_stage == GameDefine::SKILLSTAGE_BEGIN) SKILLSTAGE_BEGIN(args, targetType, skillId, skillIndex);
  if (skill_stage == GameDefine::SKILLSTAGE_EFFECT) SKILLSTAGE_EFFECT(args, skillId);
}

void UnitObjectManager::OnUnitSkillSuccess(const VarList& args) {
  PATCHABLE(this, args);
  PlaySkillSuccess(args);
}

// A hit plays nothing; it only makes the units that were struck candidates for the role's lock.
void UnitObjectManager::SkillStageHit(const VarList& args) {
  PATCHABLE(this, args);
  SetRoleBeAttackLock(args);
}

void UnitObjectManager::SKILLSTAGE_BEGIN(const VarList& args, int targetType, int64_t skillid,
                                         int skillIndex) {
  PATCHABLE(this, args, targetType, skillid, skillIndex);
  ObjID ident = args.GetObject(SkillStage::kCaster);
  IUnitObject* caster = FindUnitObject(ident);
  if (!caster || (caster->AsPlayer() && caster->IsEmptyRes()) || IsReeling(*caster)) return;
  float facing = 0;
  if (skillid == kFromMessage) {
    // The low byte holds the index, the next one the target type and the upper 16 bits the facing
    // in hundredths. Example: 0x23280102 gives index 2, type 1 and 0x2328 = 9000, a facing of 90.
    // Being unsigned, the number shifts in zeros, so the facing can't turn negative.
    uint32_t aim = args.GetInt(SkillStage::kAim);
    skillIndex = aim & 0xFF;
    targetType = aim >> 8 & 0xFF;
    facing = float(aim >> 16) / 100;
    skillid = SkillStage::SkillOf(args);
  }

  if (caster->AsNpc()) {
    // The NPC's running skill is stopped before the new one is announced. A partner then gets only
    // its banner and isn't turned; other NPCs turn and warn. Either way TakeUpSkill isn't reached,
    // so SkillId isn't set here.
    if (caster->FSMComponent) caster->FSMComponent->EnterState(FSMDefine::FSMSTATE_SKILL);
    caster->SkillStop();
    if (IsPartner(caster)) return SetPartnerSkillView(caster, skillid);
    caster->RotateAroundY(facing, true);
    return NPCWarning(skillid, ident, facing, targetType, args);  // the skill itself comes as a success
  }
  if (caster->AsPlayer()) {
    // With a run attack the player keeps moving. The turn is made in both cases, after any short
    // walk that StopToCast starts.
    const bool shootsOnTheRun = caster->AnimatorComponent && caster->AnimatorComponent->isRunAttack();
    if (!shootsOnTheRun) StopToCast(*caster);
    caster->RotateAroundY(facing, true);
  }
  SetPartnerSkillView(caster, skillid);
  if (!TakeUpSkill(*caster, skillid, "SKILLSTAGE_BEGIN null:")) return;

  int64_t uuid = args.GetInt64(SkillStage::kInstance);
  // A single target goes with its present position, or the origin if it isn't found; a single
  // point is first put on the ground; several points go without the step index. An unlisted type
  // releases nothing, although SkillId has been set.
  switch (targetType) {
    case GameDefine::SkillStageTargetType_Target: {
      ObjID target = args.GetObject(SkillStage::kTargets);
      return PlaySkillEffect(uuid, skillid, ident, target, PlaceOf(FindUnitObject(target)), skillIndex);
    }
    case GameDefine::SkillStageTargetType_Position:
      return PlaySkillEffect(uuid, skillid, ident, ObjID::zero, OnGround(SkillStage::Point(args)),
                             skillIndex);
    case GameDefine::SkillStageTargetType_MultiPosition:
      return PlaySkillEffect(uuid, skillid, ident, SkillStage::Points(args), kNoStep);
    case GameDefine::SkillStateTargetType_MulTiTarget:
      return PlaySkillEffect(uuid, skillid, ident, SkillStage::Targets(args), skillIndex);
  }
}

void UnitObjectManager::PlaySkillSuccess(const VarList& args) {
  PATCHABLE(this, args);
  // This message has its own layout: skill in slot 3, caster in 4, target type in 5, targets from
  // 6. A single point has x, y and z in 6, 7 and 8; for a list, slot 6 holds the count.
  enum { kInstance = 2, kSkill, kCaster, kTargetType, kTargets };
  int64_t uuid = args.GetInt64(kInstance), skill = args.GetInt64(kSkill);
  ObjID ident = args.GetObject(kCaster);
  IUnitObject* caster = FindUnitObject(ident);
  if (!caster || IsReeling(*caster) || !TakeUpSkill(*caster, skill, "SKILLSTAGE_BEGIN skillinfo null:"))
    return;

  auto pointAt = [&](int i) { return Vector3(args.GetFloat(i), args.GetFloat(i + 1), args.GetFloat(i + 2)); };
  switch (args.GetInt(kTargetType)) {
    case GameDefine::SkillStageTargetType_Target: {
      ObjID target = args.GetObject(kTargets);
      return PlaySkillEffect(uuid, skill, ident, target, PlaceOf(FindUnitObject(target)), kNoStep);
    }
    case GameDefine::SkillStageTargetType_Position:
      return PlaySkillEffect(uuid, skill, ident, ObjID::zero, pointAt(kTargets), kNoStep);
    case GameDefine::SkillStageTargetType_MultiPosition: {
      CountedList list(args, kTargets, args.GetInt(kTargets), 3);
      std::vector<Vector3> points;
      for (int i = list.first; i < list.end; i += 3) points.push_back(pointAt(i));
      return PlaySkillEffect(uuid, skill, ident, points, kNoStep);
    }
    case GameDefine::SkillStateTargetType_MulTiTarget:
      return PlaySkillEffect(uuid, skill, ident, CountedList(args, kTargets, args.GetInt(kTargets)).Idents(),
                             kNoStep);
  }
}

void UnitObjectManager::PlaySkillEffect(int64_t uuid, int64_t skillid, const ObjID& ident,
                                        const ObjID& lastObj, const Vector3& pos, int64_t skillIndex) {
  PATCHABLE(this, uuid, skillid, ident, lastObj, pos, skillIndex);
  IUnitObject *caster = FindUnitObject(ident), *target = FindUnitObject(lastObj);
  const Own<SkillInfo> skill = SkillToRelease(caster, ident, skillid);
  if (!skill) return;
  // Overwritten on each release through this overload, the lock with null when no target is found.
  // The overloads for lists leave both alone.
  caster->SkillComponent->SkillIndex = skillIndex;
  caster->SkillComponent->LockTarget = target;

  // The role has played its attacks and throws already, unless a buff leaves them to the server.
  bool isRole = caster->AsRole();
  // A role without a BuffComponent counts as having played. For other casters this is false, so
  // their attacks and throws are released here.
  bool played = isRole && !(caster->BuffComponent && caster->BuffComponent->HasBuff(BuffType_11) != -1);
  ClientBattleManager& battle = ClientBattleManager::Instance();
  std::string_view type = skill->mSkillStepType;
  // No else follows: a Skill_AOE1 thrown as a parabola goes on to the aimed release below, even
  // when this one is skipped. Skill_Parabola matches nothing further down.
  if (type == "Skill_Parabola" || (type == "Skill_AOE1" && skill->mIsParabolaAOE))
    if (!played) battle.OnServerReleaseRemote(caster, skillid, pos);

  if (type == "Attack_Melee" || type == "Skill_Remote1") {
    if (!played) battle.OnServerReleaseAttack(caster, target, skillid);
  } else if (type == "Skill_MutiPositionFlyAOE") {
    battle.OnServerReleaseSkill(caster, skillid, uuid, std::vector{pos}, skillIndex);
  } else if (type == "Kelvaro_Stunt") {
    if (isRole) RaiseEvent(ClientEventDefine::Role_BeHurt, false);
    battle.OnServerReleaseSkill(caster, nullptr, skillid, uuid, Vector3(0), kNoStep);
  } else if (type == "Skill_Roll" || type == "Skill_RollBack") {
    // The role's own roll is skipped whatever buffs it has, unlike the attacks above.
    if (!isRole) battle.OnServerReleaseRoll(caster, skillid);
  } else if (IsAimedSkill(type)) {
    battle.OnServerReleaseSkill(caster, target, skillid, uuid, pos, skillIndex);
  }
}

void UnitObjectManager::PlaySkillEffect(int64_t uuid, int64_t skillid, const ObjID& ident,
                                        const std::vector<Vector3>& position, int64_t skillIndex) {
  PATCHABLE(this, uuid, skillid, ident, position, skillIndex);
  IUnitObject* caster = FindUnitObject(ident);
  // This runs before the step type is looked at, so a type not handled here still sets SkillId
  // and, for the role, reports the answer.
  const Own<SkillInfo> skill = SkillToRelease(caster, ident, skillid);
  if (skill && (skill->mSkillStepType == "Skill_MutiPositionAOE" ||
                skill->mSkillStepType == "Skill_MutiPositionFlyAOE"))
    ClientBattleManager::Instance().OnServerReleaseSkill(caster, skillid, uuid, position, skillIndex);
}

void UnitObjectManager::PlaySkillEffect(int64_t uuid, int64_t skillid, const ObjID& ident,
                                        const std::vector<ObjID>& targets, int64_t skillIndex) {
  PATCHABLE(this, uuid, skillid, ident, targets, skillIndex);
  IUnitObject* caster = FindUnitObject(ident);
  const Own<SkillInfo> skill = SkillToRelease(caster, ident, skillid);
  if (skill && skill->mSkillStepType == "Skill_MutiTargetAOE1")
    ClientBattleManager::Instance().OnServerReleaseSkill(caster, targets, skillid, uuid, skillIndex);
}

void UnitObjectManager::SetPartnerSkillView(IUnitObject* unit, int64_t skillid) {
  PATCHABLE(this, unit, skillid);
  constexpr int kAlwaysAnnounced = 3;  // of the attack types that have a banner
  if (!unit || (!unit->AsRole() && !IsPartner(unit))) return;
  const SkillInfo* skill = SkillData::GetSkillInfo(skillid);
  // Type 3 gets a banner from the role and from any partner, even without a feature. Types 2 and 8
  // need a feature and a MasterID that is the role's.
  if (!skill || !IsOneOf<int>(skill->mAttackType, {2, kAlwaysAnnounced, 8})) return;
  PartnerSkillFeature* feature = PartnerData::GetPatnerFeatureData(skillid);
  if (skill->mAttackType == kAlwaysAnnounced) ShowPartnerBanner(skillid, feature);
  if (feature && Role() && MirrorOf(*unit).QueryPropObject("MasterID") == Role()->Ident())
    ShowPartnerBanner(skillid, feature);
}

}  // namespace game
