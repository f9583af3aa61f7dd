#pragma once

#include "net/values/ObjID.h"
#include "skills/battle/BattleFormula.h"

namespace game {

class IUnitObject;
class RoleObject;
class SkillInfo;
class SkillRangeInfo;

// Reports the own role's skills to the server, and starts the skills that the server reports of any unit. In
// client PvE (GlobalData::CPVE) the client decides itself where a skill lands, plays it as if the server had
// announced it, and reports the facts. Without a role nothing is sent.
class ClientBattleManager : public Object {
 public:
  static ClientBattleManager& Instance();

  int64_t mIDIndex = 0;
  int BattleType = BattleTypeEnum::PVP;  // with any other, attacks and skills' moves aren't reported

  int64_t GetID();                               // a new number for a release or a cast
  READABLE std::optional<int> RandSeed() const;  // never there: it can only be set
  void SetRandSeed(int value);
  HIDDEN static float Facing(const IUnitObject& unit);  // as reports carry it, in radians

  // The server has been asked for a skill of the role, which begins with the answer, and ends what the role
  // does by then.
  READABLE bool AwaitsSkill() const;
  HIDDEN void OnAnswered();

  // ---- The role's releases (ClientBattleManager.cpp)
  void ReleaseAttack(IUnitObject* sender, int64_t skillId, int step);  // only plays it; its clip reports
  void ReleaseAttack2Server(IUnitObject* sender, int64_t skillId, const Vector3& vec, int64_t skillIndex);
  void ReleaseRemoteAttack2Server(IUnitObject* sender, const ObjID& ibjId, int64_t skillId,
                                  const Vector3& position);
  void ReleaseRoll(IUnitObject* sender, int64_t skillId, const Vector3& vec);
  void ReleaseRollBack(IUnitObject* sender, int64_t skillId, const Vector3& vec);
  void ReleaseStunt(IUnitObject* sender, int64_t skillId, const Vector3& vec);
  void ReleaseDash(IUnitObject* sender, int64_t skillId, const Vector3& vec, const ObjID& objId);
  void ReleaseSkill(IUnitObject* sender, int64_t skillId, const Vector3& vec);
  void ReleaseSkill(IUnitObject* sender, int64_t skillId, const ObjID& objId);
  void ReleaseSkillWithParams(IUnitObject* sender, const Vector3& pos, int64_t skillId,
                              const ObjID& objId);  // a throw
  void ReleasePartnerSkill(int64_t partnerId, const Vector3& pos);
  void SendSkill(int64_t skillId, const Vector3& vec, const ObjID& objId, int64_t skillIndex);
  void SendSkillRemote(int64_t skillId, const ObjID& objId, const Vector3& position, int64_t skillIndex);

  void SendSpecialSkill2Server(int64_t skillId, const ObjID& objId, const Vector3& pos,
                               int64_t skillIndex);                           // a hit moment
  void SendSpecialSkillSycState2Server(int64_t skillId, int64_t skillIndex);  // the next stage
  // A skill has moved the role; the first may also turn it.
  void SendRolePosition2Server(int motionMode, const Vector3& src, const Vector3& vec, float speed);
  void SendRoleNoOrientPosition2Server(int motionMode, const Vector3& src, const Vector3& vec, float speed);
  void SendRoleBeHurtPosition2Server(const Vector3& src, const Vector3& vec, float speed);  // does nothing

  // ---- Client PvE (ClientBattleManagerPve.cpp)
  void CPVEReleaseSkill(int64_t skillId, const Vector3& pos, int64_t skillIndex);  // plays it
  void SetSkillClientEffect(int64_t skillId, int skillClientEffect,
                            const Vector3& pos);  // the rush before it
  void SetSkillTargetTypeByRange(SkillInfo* si, SkillRangeInfo& sri, int64_t skillId, const Vector3& dst,
                                 int64_t skillIndex);
  void SendCPVEHit(int64_t skillId, const std::vector<Ref<IUnitObject>>& unitList, int64_t skillIndex);
  void SendCPVELocation(int64_t skillId, int64_t effectId);  // where a skill has put the role,
  void SendCPVEEffect(int64_t skillId, IUnitObject* unit, const Vector3& pos,
                      int64_t effectId);  // or another unit

  // ---- The server's releases (ClientBattleManagerServer.cpp)
  void OnServerReleaseAttack(IUnitObject* sender, IUnitObject* turn2Target, int64_t skillId);
  void OnServerReleaseRemote(IUnitObject* sender, int64_t skillId, const Vector3& position);
  void OnServerReleaseRoll(IUnitObject* sender,
                           int64_t skillId);  // plays nothing: the roller's client sends the action
  void OnServerReleaseSkill(IUnitObject* sender, IUnitObject* enemy, int64_t skillId, int64_t uuid,
                            const Vector3& pos, int64_t skillIndex);
  void OnServerReleaseSkill(IUnitObject* sender, int64_t skillId, int64_t uuid,
                            const std::vector<Vector3>& positions, int64_t skillIndex);
  void OnServerReleaseSkill(IUnitObject* sender, const std::vector<ObjID>& targets, int64_t skillId,
                            int64_t uuid, int64_t skillIndex);

 private:
  OPEN_TO_SCRIPTS;

  // Where a release is aimed: as the server is told, and as client PvE plays it.
  struct HIDDEN Aim {
    Vector3 reported, played;
    std::optional<ObjID> target;  // without one, at the point, and the server gets the role's lock target
  };

  HIDDEN static RoleObject* PlacedRole();  // null also while it has no place

  HIDDEN static void SendFacing(const RoleObject& role);
  HIDDEN void Release(RoleObject& role, IUnitObject* sender, int64_t skillId, Aim aim);
  HIDDEN void Roll(IUnitObject* sender, int64_t skillId, const Vector3& vec, const std::string& plain,
                   const std::string& counter);
  HIDDEN void BeginLocally(RoleObject& role, int64_t skillId, int64_t uuid, int64_t skillIndex,
                           IUnitObject* target, const Vector3& point);
};

}  // namespace game
