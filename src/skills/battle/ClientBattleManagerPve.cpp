/*
 * Plays the own role's skills in client PvE and reports to the server what came of them.
 * CPVEReleaseSkill first carries out the skill's rush, then finds where its first range lands, and
 * BeginLocally hands the result to UnitObjectManager in the form of a server message. The order
 * matters, because the landing point is measured from where the rush has left the role. Hits and
 * places are reported by separate methods, with the unit's facing added to each place.
 */
#include "skills/battle/ClientBattleManager.h"

#include "app/defines/GameDefine.h"
#include "app/log/LogManager.h"
#include "app/tools/GameTools.h"
#include "engine/scene/Transform.h"
#include "net/messages/CustomHeader.h"
#include "net/values/ObjID.h"
#include "net/values/VarList.h"
#include "session/commands/GameCommand.h"
#include "skills/tables/SkillActionInfo.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillInfo.h"
#include "skills/tables/SkillRangeInfo.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/paths/NavMeshDataManager.h"

namespace game {

namespace {

constexpr int kRush = 401, kLeap = 311;  // the FuncIds of rows that move the role
// Compared directly with a row's RushType, so the order is part of the table's format: kAhead is 0
// and kTowardTarget is 4.
enum RushGoal { kAhead, kPoint, kBehindTarget, kBeforeTarget, kTowardTarget };

// Where a shape lands; nothing for one that isn't played here.
std::optional<Vector3> CentreOf(const SkillRangeInfo& range, const RoleObject& role, const Vector3& aimed) {
  auto ahead = [&](float distance) {
    return OnGround(role.Position() + role.Transform()->Forward() * distance);
  };
  // A lock target without a transform has no usable place and counts as none.
  const IUnitObject* target =
      role.mLockTarget() && role.mLockTarget()->Transform() ? role.mLockTarget().Get() : nullptr;
  switch (range.mHitType) {
    case TARGETFILTER_SHAPETYPE_CIRCLE1:
    case TARGETFILTER_SHAPETYPE_FAN:
      return role.Position();
    case TARGETFILTER_SHAPETYPE_CIRCLE2:
      return target ? target->Position() : role.Position();
    case TARGETFILTER_SHAPETYPE_CIRCLE_DIST1:
    case TARGETFILTER_SHAPETYPE_RECTANGLE1:
    case TARGETFILTER_SHAPETYPE_RECTANGLE2:
      return ahead(range.Param3());
    case TARGETFILTER_SHAPETYPE_RECTANGLE_DIST1:
      // This shape keeps its distance in the first parameter, where the others that lie ahead use
      // the third.
      return ahead(range.Param1());
    case TARGETFILTER_SHAPETYPE_CIRCLE3:
    case TARGETFILTER_SHAPETYPE_RECTANGLE_PICK:
    case TARGETFILTER_SHAPETYPE_CIRCLE4:
      return OnGround(aimed);
    case TARGETFILTER_SHAPETYPE_CIRCLE_DIST2:
      // The target only decides whether there is a distance at all; the point still lies ahead of
      // the role, not of the target.
      return target ? ahead(range.Param3()) : role.Position();
    default:
      return std::nullopt;
  }
}

// From where and to where the role rushes.
std::optional<std::pair<Vector3, Vector3>> WayOfRush(const SkillActionInfo& rush, const RoleObject& role,
                                                     const Vector3& aimed) {
  const Vector3 here = role.Position();
  const auto length = float(rush.Param1);
  if (rush.RushType == kAhead) return {{here, here + role.Transform()->Forward() * length}};
  // Goes all the way to the aimed point; the row's length plays no part.
  if (rush.RushType == kPoint) return {{here, aimed}};
  const IUnitObject* target = role.mLockTarget().Get();
  if (!target || !target->Transform()) return std::nullopt;
  // With a target at (0, 0, 0) that faces along z and a length of 2, the rush ends at (0, 0, -2)
  // behind it or (0, 0, 2) before it.
  const Vector3 there = target->Position(), inFront = target->Transform()->Forward() * length;
  // Both of these ways start at the target and not at the role, so the walkable point is sought
  // from there.
  if (rush.RushType == kBehindTarget) return {{there, there - inFront}};
  if (rush.RushType == kBeforeTarget) return {{there, there + inFront}};
  // The length is measured from the role and isn't cut at the target: with 3 between them and a
  // length of 5, the way ends 2 beyond it.
  if (rush.RushType == kTowardTarget) return {{here, here + Normalized(there - here) * length}};
  return std::nullopt;
}

void SendPlace(int64_t skillId, int64_t effectId, const IUnitObject& unit, const Vector3& pos) {
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_CLIENT_FIGHT,
                          int32_t(CustomHeader::C2S_FIGHT_TYPE_SKILL_EFFECT), skillId, effectId, unit.Ident(),
                          pos, ClientBattleManager::Facing(unit));
}

}  // namespace

void ClientBattleManager::CPVEReleaseSkill(int64_t skillId, const Vector3& pos, int64_t skillIndex) {
  PATCHABLE(this, skillId, pos, skillIndex);
  SkillInfo* skill = SkillData::GetSkillInfo(skillId);
  if (!skill) return LogManager::LogError("CPVEReleaseSkill null:", skillId);
  // Has to come before the range is looked up, since it can move the role and CentreOf reads the
  // role's position. An error further down doesn't take the move back.
  SetSkillClientEffect(skillId, skill->SkillClientEffect, pos);
  const SkillInfo::Texts& ranges = skill->GetRangeIds();
  if (!ranges.empty()) {
    // Only the first range places the skill; further ones in the list aren't read here.
    const int rangeId = GameTools::IntParse(ranges.front());
    SkillRangeInfo* range = SkillData::GetSkillRangeInfo(rangeId);
    if (!range) return LogManager::LogError("SkillRangeInfo null:", rangeId);
    SetSkillTargetTypeByRange(skill, *range, skillId, pos, skillIndex);
  } else if (RoleObject* role = PlacedRole()) {
    // Drawn in a statement of its own: C++ doesn't fix the order in which arguments are evaluated,
    // so two GetID calls in one argument list could swap their numbers. Without a range the skill
    // begins at the role's feet.
    const int64_t uuid = GetID();
    BeginLocally(*role, skillId, uuid, GetID(), nullptr, role->Position());
  }
}

void ClientBattleManager::SetSkillTargetTypeByRange(SkillInfo* si, SkillRangeInfo& sri, int64_t skillId,
                                                    const Vector3& dst, int64_t skillIndex) {
  PATCHABLE(this, si, sri, skillId, dst, skillIndex);
  RoleObject* role = PlacedRole();
  if (!role) return;
  const int64_t uuid = GetID();
  // A skill without a shape needs the lock target itself. The zero point passed along is never
  // read, as BeginLocally writes the target's identity in its place.
  if (sri.mHitType == TARGETFILTER_SHAPETYPE_NONE) {
    if (!role->mLockTarget()) return LogManager::LogError("No Target,Release Skill Fail");
    BeginLocally(*role, skillId, uuid, skillIndex, role->mLockTarget().Get(), Vector3(0));
  } else if (std::optional<Vector3> centre = CentreOf(sri, *role, dst)) {
    BeginLocally(*role, skillId, uuid, skillIndex, nullptr, *centre);
  }
}

// Makes up the server's message of a skill's beginning, at a target or else at a point.
void ClientBattleManager::BeginLocally(RoleObject& role, int64_t skillId, int64_t uuid, int64_t skillIndex,
                                       IUnitObject* target, const Vector3& point) {
  // Fills the places of values that travel as arguments of the call below, so that the fields
  // after them keep their positions.
  constexpr int32_t kGivenWithTheCall = -1;
  Own<VarList> message = VarList::GetVarList();
  message->AddByte(0);
  message->AddByte(0);
  message->Add(kGivenWithTheCall, uuid, role.Ident(), kGivenWithTheCall);
  if (target) {
    message->Add(target->Ident());
  } else {
    for (float metres : {point.x, point.y, point.z}) message->AddFloat(metres);
  }
  // Has to follow the same test as the field written above: it tells the receiver whether one
  // identity or three floats end the message.
  const int aim =
      target ? GameDefine::SkillStageTargetType_Target : GameDefine::SkillStageTargetType_Position;
  UnitObjectManager::Instance->OnCPVEUnitObjectAction(*message, GameDefine::SKILLSTAGE_BEGIN, aim, skillId,
                                                      int(skillIndex));
  message->Collect();
}

void ClientBattleManager::SetSkillClientEffect(int64_t skillId, int skillClientEffect, const Vector3& pos) {
  PATCHABLE(this, skillId, skillClientEffect, pos);
  const SkillActionInfo* rush = SkillData::GetSkillActionInfo(skillClientEffect);
  RoleObject* role = PlacedRole();
  if (!role || !rush || (rush->FuncId != kRush && rush->FuncId != kLeap)) return;
  auto way = WayOfRush(*rush, *role, pos);
  if (!way) return;
  // Starts as the present place, so that a search that leaves it unwritten doesn't move the role.
  Vector3 destination = role->Position();
  NavMeshDataManager::Instance->GetCanWalkPoint(way->first, way->second, destination);
  role->SetPosition(destination);
  // Comes after the move, because it reports the position that the role has by then.
  SendCPVELocation(skillId, skillClientEffect);
}

void ClientBattleManager::SendCPVEHit(int64_t skillId, const std::vector<Ref<IUnitObject>>& unitList,
                                      int64_t skillIndex) {
  PATCHABLE(this, skillId, unitList, skillIndex);
  // A skill that hit nobody sends no message and doesn't reach GetRoleHitTarget either.
  if (unitList.empty()) return;
  Own<VarList> message = VarList::GetVarList();
  message->Add(int32_t(CustomHeader::C2S_FIGHT_TYPE_SKILL_HIT), skillId, skillIndex);
  // A null entry is sent as ObjID::zero, so the message has as many identities as the list has
  // units.
  for (const Ref<IUnitObject>& unit : unitList) message->Add(unit ? unit->Ident() : ObjID::zero);
  // The number of units is known only at run time, so the values go as one list and not as
  // separate arguments like those of SendPlace. The list is collected only after the call.
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_CLIENT_FIGHT, ValueList{Value(message.Get())});
  message->Collect();
  UnitObjectManager::Instance->GetRoleHitTarget(unitList);
}

void ClientBattleManager::SendCPVELocation(int64_t skillId, int64_t effectId) {
  PATCHABLE(this, skillId, effectId);
  RoleObject* role = PlacedRole();
  if (!role) return;
  SendFacing(*role);
  SendPlace(skillId, effectId, *role, role->Position());
}

void ClientBattleManager::SendCPVEEffect(int64_t skillId, IUnitObject* unit, const Vector3& pos,
                                         int64_t effectId) {
  PATCHABLE(this, skillId, unit, pos, effectId);
  // The place is the caller's and only the facing is read from the unit, so pos may differ from
  // where the unit stands now.
  if (unit && unit->Transform()) SendPlace(skillId, effectId, *unit, pos);
}

}  // namespace game
