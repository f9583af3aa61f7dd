/*
 * Answers questions about the units that the manager holds and refreshes them in bulk. Each search
 * is a scan with its own condition, giving the first match, all matches or the one nearest to the
 * role. The refreshing methods go over all units and change the labels of players, partners and
 * some NPCs after a change of team, camp, guild or stealth. Many of them compare with the role and
 * so do nothing while there is none.
 */
#include "features/guilds/guild/GuildHostileDataManager.h"
#include "features/quests/TaskNpcManager.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/hud/HUDMonster.h"
#include "ui/hud/HUDRole.h"
#include "units/kinds/RoleObject.h"
#include "units/kinds/npcs/TrapNpcObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/manager/UnitScan.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

using HUDType = HUDManager::HUDType;
using NPC_SCRIPT = GameDefine::NPC_SCRIPT;

// Reads the mirrored property, which can differ from the unit's own IsDead; CheckWatchHasNormalNpc
// therefore asks both.
bool ServerSaysDead(const IUnitObject& unit) {
  return MirrorOf(unit).QueryPropInt("Dead") == 1;
}

// Units other than these two kinds of NPC are ignored, so callers can pass any unit.
void RefreshTasks(IUnitObject& unit) {
  if (unit.AsNpc() && (unit.Script() == NPC_SCRIPT::FunctionNpc || unit.Script() == NPC_SCRIPT::EventNpc))
    TaskNpcManager::Instance->UpdateTaskNpc(&unit);
}

// Null for a unit that is no partner, so callers must test the result.
HUDMonster* PartnersLabel(IUnitObject& unit) {
  return IsPartner(&unit) ? LabelOf<HUDMonster>(unit) : nullptr;
}

}  // namespace

IUnitObject* UnitObjectManager::FindUnitObjectByIdent(const ObjID& ident) const {
  PATCHABLE(this, ident);
  return FindUnitObject(ident);
}

IUnitObject* UnitObjectManager::FindUnitObjectByConfigId(int64_t configId) const {
  PATCHABLE(this, configId);
  return FirstUnit(*this, [&](IUnitObject& unit) { return unit.mConfig == configId; });
}

std::optional<UnitObjectManager::Units> UnitObjectManager::FindUnitObjectsByConfigId(int64_t configId) const {
  PATCHABLE(this, configId);
  Units found = AllUnits(*this, [&](IUnitObject& unit) { return unit.mConfig == configId; });
  // No match gives nullopt, so a list that is returned is never empty.
  if (found.empty()) return std::nullopt;
  return found;
}

IUnitObject* UnitObjectManager::FindUnitObjectByName(const std::string& Name) const {
  PATCHABLE(this, Name);
  const Nullable<std::string> name = Name;  // many a unit has none, which isn't an empty one
  return FirstUnit(*this, [&](IUnitObject& unit) { return unit.XName == name; });
}

IUnitObject* UnitObjectManager::FindUnitObjectByRGuid(int64_t rguid) const {
  PATCHABLE(this, rguid);
  // An RGuid below 1 belongs to nobody; without this test it could match units that have none.
  if (rguid < 1) return nullptr;
  return FirstUnit(*this, [&](IUnitObject& unit) { return unit.RGuid == rguid && unit.DataObject(); });
}

bool UnitObjectManager::FindUnitObjectPositionByRGuid(int64_t rguid, Vector3& pos) const {
  PATCHABLE(this, rguid, pos);
  IUnitObject* found = FirstUnit(*this, [&](IUnitObject& unit) {
    // Compares the mirrored RGuid and not the unit's field, and considers only units that are
    // placed.
    return rguid > 0 && IsPlaced(unit) && MirrorOf(unit).QueryPropInt64("RGuid") == rguid;
  });
  // pos is always overwritten, with zeros if nothing is found. As that is also a possible place,
  // callers must go by the returned value.
  pos = found ? found->Position() : Vector3(0);
  return found;
}

IUnitObject* UnitObjectManager::FindNearestUnitObject() const {
  PATCHABLE(this);
  return NearestToRole(*this, [](IUnitObject& unit, float) { return !unit.AsRole(); });
}

IUnitObject* UnitObjectManager::FindNearestUnitObjectByConfigId(int64_t configId) const {
  PATCHABLE(this, configId);
  return NearestToRole(*this, [&](IUnitObject& unit, float) {
    // A unit that the server has declared dead is passed over even if it is still visible here.
    return unit.mConfig == configId && unit.SelfVisible() && !unit.IsRole && !unit.IsPlayer &&
           !ServerSaysDead(unit);
  });
}

IUnitObject* UnitObjectManager::Find15PVPNearestUnitObjectByident() const {
  PATCHABLE(this);
  return NearestToRole(
      *this, [](IUnitObject& unit, float) { return unit.Script() == NPC_SCRIPT::GroupPKGatherNpc; });
}

IUnitObject* UnitObjectManager::FindLiveCollectNpc(uint32_t m_nIdent) const {
  PATCHABLE(this, m_nIdent);
  if (!mRoleObject) return nullptr;
  // Only the m_nIdent part of the identity is compared, so several units can match, and the last
  // one found is returned.
  Units found = AllUnits(*this, [&](IUnitObject& unit) { return unit.Ident().m_nIdent == m_nIdent; });
  return found.empty() ? nullptr : found.back().Get();
}

IUnitObject* UnitObjectManager::FindBossUnit() const {
  PATCHABLE(this);
  return FirstUnit(*this,
                   [](IUnitObject& unit) { return unit.IsBoss && !unit.IsDead() && unit.SelfVisible(); });
}

UnitObjectManager::Units UnitObjectManager::FindKillBossUnit() const {
  PATCHABLE(this);
  return AllUnits(*this, [](IUnitObject& unit) { return unit.IsKillBoss; });
}

UnitObjectManager::Units UnitObjectManager::FindGuildPartyUnit() const {
  PATCHABLE(this);
  return AllUnits(*this, [](IUnitObject& unit) { return unit.IsGuildParty; });
}

UnitObjectManager::Units UnitObjectManager::GetAllLingdangNpcs() const {
  PATCHABLE(this);
  return AllUnits(*this,
                  [](IUnitObject& unit) { return IsPlaced(unit) && unit.Script() == NPC_SCRIPT::EventNpc; });
}

// Returns the member list itself, so the next call changes what an earlier caller still holds. The
// list is emptied even if there is no role and the result is null.
UnitObjectManager::Units* UnitObjectManager::FindMarrySpeakUnitObject() {
  PATCHABLE(this);
  mMarrySpeakUnitList.clear();
  if (!mRoleObject) return nullptr;
  return &CollectUnits(*this, mMarrySpeakUnitList, [](IUnitObject& unit) {
    return unit.DataObject() &&
           (unit.Script() == NPC_SCRIPT::FunctionNpc || unit.Script() == NPC_SCRIPT::PatrolNpc);
  });
}

bool UnitObjectManager::CheckGuildEnemyInAround(IUnitObject& unitObject, float distance) const {
  PATCHABLE(this, unitObject, distance);
  return mRoleObject && FirstUnit(*this, [&](IUnitObject& unit) {
           return unit.AsPlayer() && IsPlaced(unit) &&
                  GuildHostileDataManager::CheckHostileStateByGuid(unit.GuildGuid) &&
                  glm::distance(unit.Position(), unitObject.Position()) <= distance;
         });
}

bool UnitObjectManager::CheckWatchHasNormalNpc() const {
  PATCHABLE(this);
  return FirstUnit(*this, [](IUnitObject& unit) {
    return unit.IsNpcWith(NpcTrait::Monster) && unit.DataObject() && !unit.IsDead() && !ServerSaysDead(unit);
  });
}

void UnitObjectManager::RemoveAUnitByIdent(const ObjID& ident) {
  PATCHABLE(this, ident);
  // Only the dictionary's entry goes: unlike on_remove_object, this neither calls RemoveObj nor
  // touches the waiting list.
  UnitObjectDic.erase(ident);
}

void UnitObjectManager::RemoveTeamPlayerStatus(int64_t leaderID) {
  PATCHABLE(this, leaderID);
  ForEachUnit([&](IUnitObject& unit) {
    // The label is tested first, and the mirror is asked only for units with a data object.
    if (unit.HudComponent && unit.DataObject() && MirrorOf(unit).QueryPropInt64("LeaderID") == leaderID)
      unit.HudComponent->ChangeTeam(HUDType::PLAYER, true);
  });
}

void UnitObjectManager::SetRoleWorldWarCampChange() {
  PATCHABLE(this);
  if (!mRoleObject) return;
  // The role's camp is copied once, and every player is then compared with that copy.
  ForEachUnit([camp = mRoleObject->mWorldWarCamp](IUnitObject& unit) {
    if (unit.AsPlayer() && unit.HudComponent) {
      bool enemy = unit.mWorldWarCamp != camp;
      // A player of another camp gets the enemy type with true, one of the same camp the player
      // type with false.
      unit.HudComponent->ChangeTeam(enemy ? HUDType::ENEMY_PLAYER : HUDType::PLAYER, enemy);
    } else if (dynamic_cast<TrapNpcObject*>(&unit)) {
      unit.OnWorldWarTrapVisual(nullptr);  // most traps have no label
    }
  });
}

void UnitObjectManager::StealthPKModelChange() {
  PATCHABLE(this);
  if (!mRoleObject) return;
  int team = RolePropQueryMgr::TLTowerTeamID();
  // The type depends on the role's own stealth status, so all the labels changed below get the
  // same one.
  HUDType type = mRoleObject->StealPkStatus ? HUDType::ENEMY_PLAYER : HUDType::PLAYER;
  ForEachUnit([&](IUnitObject& unit) {
    if (!unit.HudComponent) return;
    if (unit.AsPlayer() && unit.DataObject()) {
      // Players of the role's own tower team keep their label, and being players they don't reach
      // the branches below.
      if (MirrorOf(unit).QueryPropInt("TLTowerTeamID") != team) SetHudType(*unit.HudComponent, type, false);
    } else if (HUDMonster* label = PartnersLabel(unit)) {
      label->SetName();
    } else if (unit.AsNpc() && unit.Script() == NPC_SCRIPT::TowerRobotNpc) {
      // Robots change with no test of their team.
      SetHudType(*unit.HudComponent, type, false);
    }
  });
}

void UnitObjectManager::SetHudType(HUD& hud, HUDManager::HUDType type, bool status) {
  PATCHABLE(this, hud, type, status);
  hud.ChangeTeam(type, status);
}

void UnitObjectManager::SetGuildHostileHud() {
  PATCHABLE(this);
  if (!mRoleObject) return;
  ForEachUnit([](IUnitObject& unit) {
    // The two tests are independent: the first is for players with a role's label, the second for
    // partners with a monster's.
    if (HUDRole* label = LabelOf<HUDRole>(unit); label && unit.AsPlayer()) label->SetGuildHostileHud();
    if (HUDMonster* label = PartnersLabel(unit)) label->SetGuildHostileHud();
  });
}

void UnitObjectManager::ChangePlayerPartnerHud(const ObjID& objId) {
  PATCHABLE(this, objId);
  ForEachUnit([&](IUnitObject& unit) {
    HUDMonster* label = PartnersLabel(unit);
    // objId is the master, so only the partners that belong to that player are refreshed.
    if (label && MirrorOf(unit).QueryPropObject("MasterID") == objId) label->SetGuildHostileHud();
  });
}

void UnitObjectManager::UpdateTaskStatus() {
  PATCHABLE(this);
  ForEachUnit(RefreshTasks);
}

void UnitObjectManager::UpdateOneNpcTaskStatus(IUnitObject* unit) {
  PATCHABLE(this, unit);
  if (unit) RefreshTasks(*unit);
}

}  // namespace game
