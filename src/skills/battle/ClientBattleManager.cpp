/*
 * Turns the releases of the own role's skills into messages to the server. Most releases send the
 * facing first, then either the beginning of a skill that the client decides or a request that the
 * server has to answer; ClientDecides makes that choice. In client PvE, attacks, stunts and
 * general skills are then also played through CPVEReleaseSkill, with the number that was drawn for
 * the report. A request stamps askedAt, which AwaitsSkill reads until OnAnswered clears it or the
 * wait runs out.
 */
#include "skills/battle/ClientBattleManager.h"

#include "actions/animator/ActionDefine.h"
#include "actions/animator/AnimatorComponent.h"
#include "app/settings/GlobalData.h"
#include "config/RowMap.h"
#include "engine/core/math/Random.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"
#include "net/messages/CustomHeader.h"
#include "net/values/ObjID.h"
#include "session/commands/GameCommand.h"
#include "skills/runtime/SkillComponent.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillInfo.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

constexpr float kLeastAimDistance = 0.3f;
constexpr double kLongestWait = 0.5;  // for the answer: a refusal has none
// Starts a full wait in the past, so that AwaitsSkill is false even at time 0.
double askedAt = -kLongestWait;

// In client PvE the server still decides the skills of type 3.
bool ClientDecides(int64_t skillId) {
  const SkillType type = FieldOr(SkillData::GetSkillInfo(skillId), &SkillInfo::mSkillType);
  return GlobalData::CPVE && type != SkillType_3;
}

ObjID LockedIdent(const RoleObject& role) {
  return role.mLockTarget() ? role.mLockTarget()->Ident() : ObjID::zero;
}

// A point at the role's own feet would give the server no direction.
Vector3 AtLeastAhead(const RoleObject& role, const Vector3& point) {
  // The replacement lies along the role's forward axis, whichever way the near point was: one that
  // is 0.1 to the role's left becomes one 0.3 in front of it.
  if (glm::distance(point, role.Position()) >= kLeastAimDistance) return point;
  return role.Position() + role.Transform()->Forward() * kLeastAimDistance;
}

template <class... More>
void SendUse(const RoleObject& role, int64_t skillId, const Vector3& point, const More&... more) {
  // Only this path starts the wait. SendBegin leaves the stamp alone, because a skill that the
  // client decides has no answer to wait for.
  askedAt = Time::SinceStart();
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_USE_SKILL, skillId, role.Position(),
                          ClientBattleManager::Facing(role), point, more...);
}

// Sends the lock target in a fixed place before the point. Extra values go at the end, after the
// facing, so a caller can add to the message without moving the other fields.
template <class... More>
void SendBegin(const RoleObject& role, int64_t skillId, int64_t skillIndex, const Vector3& point,
               const More&... more) {
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_CLIENT_FIGHT,
                          int32_t(CustomHeader::C2S_FIGHT_TYPE_SKILL_BEGIN), skillId, skillIndex,
                          LockedIdent(role), point, ClientBattleManager::Facing(role), more...);
}

}  // namespace

ClientBattleManager& ClientBattleManager::Instance() {
  PATCHABLE();
  static ClientBattleManager manager;
  return manager;
}

int64_t ClientBattleManager::GetID() {
  PATCHABLE(this);
  // Starts again before the counter could overflow. Counting up from 0, the numbers run from 1 to
  // INT64_MAX - 1, so 0 is never handed out and Release can use it for a skill without a number.
  if (mIDIndex >= INT64_MAX - 1) mIDIndex = 0;
  return ++mIDIndex;
}

std::optional<int> ClientBattleManager::RandSeed() const {
  PATCHABLE(this);
  return std::nullopt;
}

void ClientBattleManager::SetRandSeed(int value) {
  PATCHABLE(this, value);
  // The value goes straight to Random, from which BattleFormula::IsCrit draws too, and isn't kept
  // here.
  Random::Seed(value);
}

bool ClientBattleManager::AwaitsSkill() const {
  PATCHABLE(this);
  // A negative difference, as after a clock that was set back, counts as no wait; otherwise the
  // role could stay blocked until the clock caught up.
  const double waited = Time::SinceStart() - askedAt;
  return waited >= 0 && waited < kLongestWait;
}

void ClientBattleManager::OnAnswered() {
  askedAt = -kLongestWait;
}

RoleObject* ClientBattleManager::PlacedRole() {
  RoleObject* role = UnitObjectManager::Role();
  return role && role->Transform() ? role : nullptr;
}

float ClientBattleManager::Facing(const IUnitObject& unit) {
  // The angle about the vertical axis: a unit turned by 90 degrees is reported as about 1.57.
  return glm::radians(ToEuler(unit.Rotation()).y);
}

void ClientBattleManager::SendFacing(const RoleObject& role) {
  GameCommand::RequstRoleROTATION_IMA(role.Position(), Facing(role));
}

void ClientBattleManager::SendSkill(int64_t skillId, const Vector3& vec, const ObjID& objId,
                                    int64_t skillIndex) {
  PATCHABLE(this, skillId, vec, objId, skillIndex);
  const RoleObject* role = PlacedRole();
  if (!role) return;
  SendFacing(*role);
  // The index reaches the server only with a skill that the client decides; a request goes without
  // it. The object's identity is the last value in both forms.
  ClientDecides(skillId) ? SendBegin(*role, skillId, skillIndex, vec, objId)
                         : SendUse(*role, skillId, vec, objId);
}

void ClientBattleManager::SendSkillRemote(int64_t skillId, const ObjID& objId, const Vector3& position,
                                          int64_t skillIndex) {
  PATCHABLE(this, skillId, objId, position, skillIndex);
  const RoleObject* role = PlacedRole();
  if (!role) return;
  // When the client decides, the object given is left out and the server gets the role's lock
  // target instead, with the point as it is. Only a request has its point moved away from the
  // role's feet.
  ClientDecides(skillId) ? SendBegin(*role, skillId, skillIndex, position)
                         : SendUse(*role, skillId, AtLeastAhead(*role, position), objId);
}

void ClientBattleManager::ReleaseAttack(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (sender && sender->SkillComponent) sender->SkillComponent->PlaySkillAction(ActionDefine::Attack, step);
}

void ClientBattleManager::ReleaseAttack2Server(IUnitObject* sender, int64_t skillId, const Vector3& vec,
                                               int64_t skillIndex) {
  PATCHABLE(this, sender, skillId, vec, skillIndex);
  // The caller supplies the index here, and the same one goes into the report and the local play.
  // No object is named.
  SendSkill(skillId, vec, ObjID::zero, skillIndex);
  if (GlobalData::CPVE) CPVEReleaseSkill(skillId, vec, skillIndex);
}

void ClientBattleManager::ReleaseRemoteAttack2Server(IUnitObject* sender, const ObjID& ibjId, int64_t skillId,
                                                     const Vector3& position) {
  PATCHABLE(this, sender, ibjId, skillId, position);
  // Drawn once and used twice, so that the report and what is played locally carry the same
  // number.
  const int64_t index = GetID();
  SendSkillRemote(skillId, ibjId, position, index);
  if (GlobalData::CPVE) CPVEReleaseSkill(skillId, position, index);
}

void ClientBattleManager::ReleaseRoll(IUnitObject* sender, int64_t skillId, const Vector3& vec) {
  PATCHABLE(this, sender, skillId, vec);
  Roll(sender, skillId, vec, ActionDefine::Roll, ActionDefine::RockRoll);
}

void ClientBattleManager::ReleaseRollBack(IUnitObject* sender, int64_t skillId, const Vector3& vec) {
  PATCHABLE(this, sender, skillId, vec);
  Roll(sender, skillId, vec, ActionDefine::RollBack, ActionDefine::RockRollBack);
}

// Shared by both directions. A plain roll under way stops everything, the message included.
// Otherwise the counter clip is forced within the roll-back time and the plain one outside it;
// when a counter roll is already playing, no clip is forced, but the skill is still sent. A sender
// without an animator sends nothing.
void ClientBattleManager::Roll(IUnitObject* sender, int64_t skillId, const Vector3& vec,
                               const std::string& plain, const std::string& counter) {
  AnimatorComponent* animation = sender ? sender->AnimatorComponent.Get() : nullptr;
  if (!animation || animation->isRollAndNotRock()) return;
  if (animation->IsRollBackTime() && !animation->isRollAndRock()) {
    animation->Force(counter);
  } else if (!animation->isRollAndRock()) {
    animation->Force(plain);
  }
  SendSkill(skillId, vec, ObjID::zero, GetID());
}

void ClientBattleManager::ReleaseStunt(IUnitObject* sender, int64_t skillId, const Vector3& vec) {
  PATCHABLE(this, sender, skillId, vec);
  const int64_t index = GetID();
  SendSkill(skillId, vec, ObjID::zero, index);
  if (GlobalData::CPVE) CPVEReleaseSkill(skillId, vec, index);
}

void ClientBattleManager::ReleaseDash(IUnitObject* sender, int64_t skillId, const Vector3& vec,
                                      const ObjID& objId) {
  PATCHABLE(this, sender, skillId, vec, objId);
  // Only reported: unlike a stunt, a dash isn't passed to CPVEReleaseSkill here.
  SendSkill(skillId, vec, objId, GetID());
}

void ClientBattleManager::ReleaseSkill(IUnitObject* sender, int64_t skillId, const Vector3& vec) {
  PATCHABLE(this, sender, skillId, vec);
  // Without a target Release may move both points forward, and it names the role's lock target in
  // a request.
  if (RoleObject* role = PlacedRole()) Release(*role, sender, skillId, {vec, vec, std::nullopt});
}

void ClientBattleManager::ReleaseSkill(IUnitObject* sender, int64_t skillId, const ObjID& objId) {
  PATCHABLE(this, sender, skillId, objId);
  if (RoleObject* role = PlacedRole())
    Release(*role, sender, skillId, {role->Position(), role->Position(), objId});
}

void ClientBattleManager::ReleaseSkillWithParams(IUnitObject* sender, const Vector3& pos, int64_t skillId,
                                                 const ObjID& objId) {
  PATCHABLE(this, sender, pos, skillId, objId);
  // The server is told the point at the role's own height, while local play keeps the real one.
  // With the role at height 2, a throw at (4, 7, 5) is reported as (4, 2, 5) and played at (4, 7,
  // 5).
  if (RoleObject* role = PlacedRole())
    Release(*role, sender, skillId, {{pos.x, role->Position().y, pos.z}, pos, objId});
}

void ClientBattleManager::Release(RoleObject& role, IUnitObject* sender, int64_t skillId, Aim aim) {
  SendFacing(role);
  // Stays 0 for a skill that the server decides. In client PvE one of type 3 is therefore played
  // below with the index 0.
  int64_t index = 0;
  if (ClientDecides(skillId)) {
    index = GetID();
    SendBegin(role, skillId, index, aim.reported);
  } else {
    // Both points change together, so that what is played lands where the server was told. With a
    // target they stay as the caller set them.
    if (!aim.target) aim.reported = aim.played = AtLeastAhead(role, aim.reported);
    SendUse(role, skillId, aim.reported, aim.target ? *aim.target : LockedIdent(role),
            sender ? sender->Ident() : ObjID::zero);
  }
  if (GlobalData::CPVE) CPVEReleaseSkill(skillId, aim.played, index);
}

void ClientBattleManager::ReleasePartnerSkill(int64_t partnerId, const Vector3& pos) {
  PATCHABLE(this, partnerId, pos);
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_PARTNER_USE_SKILL, partnerId, pos);
}

void ClientBattleManager::SendSpecialSkill2Server(int64_t skillId, const ObjID& objId, const Vector3& pos,
                                                  int64_t skillIndex) {
  PATCHABLE(this, skillId, objId, pos, skillIndex);
  // The role is needed for its facing, which comes before the point in this message.
  if (const RoleObject* role = PlacedRole())
    GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_SKILL_HIT_TARGET, skillId, objId, skillIndex,
                            Facing(*role), pos);
}

void ClientBattleManager::SendSpecialSkillSycState2Server(int64_t skillId, int64_t skillIndex) {
  PATCHABLE(this, skillId, skillIndex);
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_SKILL_SYCSTATE, skillId, skillIndex);
}

void ClientBattleManager::SendRolePosition2Server(int motionMode, const Vector3& src, const Vector3& vec,
                                                  float speed) {
  PATCHABLE(this, motionMode, src, vec, speed);
  // The role is only checked for being there; start, end and speed are the caller's. BattleType
  // isn't tested here, so a caller that must respect it has to do so first. The last argument is
  // all that differs from SendRoleNoOrientPosition2Server, which passes 0.
  if (PlacedRole())
    GameCommand::RequestRoleCustomMove(motionMode, src.x, src.y, src.z, vec.x, vec.y, vec.z, speed,
                                       glm::pi<float>());
}

void ClientBattleManager::SendRoleNoOrientPosition2Server(int motionMode, const Vector3& src,
                                                          const Vector3& vec, float speed) {
  PATCHABLE(this, motionMode, src, vec, speed);
  if (PlacedRole())
    GameCommand::RequestRoleCustomMove(motionMode, src.x, src.y, src.z, vec.x, vec.y, vec.z, speed, 0);
}

void ClientBattleManager::SendRoleBeHurtPosition2Server(const Vector3& src, const Vector3& vec, float speed) {
  PATCHABLE(this, src, vec, speed);
}

}  // namespace game
