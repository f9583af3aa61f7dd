/*
 * Finds units for fighting: enemies within a region, the nearest enemy, NPCs that quests want
 * killed, and the hit unit to offer the role as a lock. Most region searches pair a test for their
 * shape with a TargetRules and let FindEnemies apply both. The region searches fill the shared
 * member temp and return a reference, so the next one replaces the result, and a caller that needs
 * it longer must copy it. The lock starts from a hit message in SetRoleBeAttackLock, which hands
 * the units it finds to GetRoleHitTarget.
 */
#include "actions/animator/AnimatorComponent.h"
#include "actions/fighting/AutoFightComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/log/LogManager.h"
#include "app/tools/GameTools.h"
#include "engine/render/Camera.h"
#include "engine/scene/Transform.h"
#include "features/quests/QuestCriteriaData.h"
#include "input/role_control/RoleControlManager.h"
#include "net/values/VarList.h"
#include "units/kinds/RoleObject.h"
#include "units/kinds/local/LocalUnitObject.h"
#include "units/kinds/npcs/EventNpcObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/manager/UnitScan.h"
#include "units/shared/Surroundings.h"
#include "units/tables/NpcData.h"

namespace game {

namespace {

// What sets one query of a region apart from the others.
struct TargetRules {
  // IfLockable needs a table row that allows locking; Always takes the event NPC without asking
  // the row. NoRule leaves out the whole check, the one for auto fight too, and lets otherKinds
  // decide.
  enum class EventNpcs { IfLockable, Always, NoRule };  // for the role; never while it fights by itself
  // All is narrower than AlsoDummies: it takes the Target and EventTarget traits, and AlsoDummies
  // adds NPC_TYPE_WORLD_Chump. OnlyLockable takes Target or a row that allows locking; EventTarget
  // alone isn't enough.
  enum class OtherKinds { AlsoDummies, All, OnlyLockable };

  bool gated = true;  // by the server's marks on the NPC; then only the role finds any
  EventNpcs eventNpcs = EventNpcs::IfLockable;
  OtherKinds otherKinds = OtherKinds::All;
  bool skipsAppearing = true;
  bool skipsLocalUnits = false;
  bool wantsRow = false;  // complains of an event NPC without one
};

// Drops the height: (3, 7, 5) becomes (3, 5). Circles, rings and rectangles thus ignore how high a
// unit stands, while the sector and ball tests are handed the full point.
Vector2 OnMap(const Vector3& point) {
  return {point.x, point.z};
}

auto CircleAround(const Vector3& centre, float radius) {
  return [centre = OnMap(centre), radius](const Vector3& point) {
    return GameTools::InCircle(centre, radius, OnMap(point));
  };
}

// Across the way ahead, also when the searcher looks aside: in a blow, the thumb may point to the next foe.
auto RectangleFrom(const Vector3& base, const Vector3& forward, float width, float height) {
  // The base is the middle of the near edge, not the centre. Example: base (0, 0), forward along
  // z, width 4 and height 10 give corners at x -2 and 2 and at z 0 and 10.
  Vector2 side = OnMap(LookAlong(forward) * Vector3(width / 2, 0, 0)), length = OnMap(forward * height);
  return [left = OnMap(base) - side, right = OnMap(base) + side, length](const Vector3& point) {
    return GameTools::InRect(OnMap(point), left, right, right + length, left + length);
  };
}

bool IsLivingOther(IUnitObject& unit, const IUnitObject* searcher) {
  return &unit != searcher && IsPlaced(unit) && !unit.IsDead();
}

bool IsAppearing(const IUnitObject& unit) {
  return unit.AnimatorComponent && unit.AnimatorComponent->isBorn();
}

bool IsLockableEventNpc(IUnitObject& npc, bool wantsRow) {
  if (npc.Script() != GameDefine::NPC_SCRIPT::EventNpc &&
      npc.Script() != GameDefine::NPC_SCRIPT::WorldWarBattleNpc)
    return false;
  const NpcItem* row = NpcData::GetNpcItem(npc.ConfigId());
  if (!row && wantsRow) LogManager::LogError("NpcItem null:", npc.ConfigId());
  return row && row->CanBeLocked;
}

bool IsWantedKind(IUnitObject& npc, TargetRules::OtherKinds others, bool lockable) {
  using enum TargetRules::OtherKinds;
  if (npc.IsNpcWith(NpcTrait::Target)) return true;
  if (others == OnlyLockable) return lockable;
  return npc.IsNpcWith(NpcTrait::EventTarget) ||
         (others == AlsoDummies && npc.NpcType == GameDefine::NPC_TYPE_WORLD_Chump);
}

bool IsNpcTarget(UnitObjectManager& manager, IUnitObject* searcher, IUnitObject& npc,
                 const TargetRules& rules) {
  using enum TargetRules::EventNpcs;
  if (rules.skipsLocalUnits && dynamic_cast<LocalUnitObject*>(&npc)) return false;
  RoleObject* role = searcher ? searcher->AsRole() : nullptr;
  const GameSceneObj& object = MirrorOf(npc);
  // One mark is enough to refuse the NPC: a positive CantBeLtdLock, an exclusion that covers this
  // role, or a CurState of 0.
  if (rules.gated && (object.QueryPropInt("CantBeLtdLock") > 0 || !manager.ExclusiveCanBeAttack(role, &npc) ||
                      object.QueryPropByte("CurState") == 0))
    return false;

  // With Always the row isn't read and lockable stays false. That would matter only to
  // OnlyLockable, and no query here joins the two.
  bool lockable = rules.eventNpcs != Always && IsLockableEventNpc(npc, rules.wantsRow);
  if (role && rules.eventNpcs != NoRule && npc.Script() == GameDefine::NPC_SCRIPT::EventNpc) {
    bool fightsByItself = role->AutoFightComponent && role->AutoFightComponent->AutoFight();
    if (fightsByItself || (rules.eventNpcs == IfLockable && !lockable)) return false;
  }
  return IsWantedKind(npc, rules.otherKinds, lockable) &&
         !IsOneOf(npc.NpcType, {GameDefine::NPC_TYPE_DESC, GameDefine::NPC_TYPE_VISION,
                                GameDefine::NPC_COPY_INVINCIBLE}) &&
         !(rules.skipsAppearing && IsAppearing(npc));
}

// The region is tested first: it is the cheapest test, and few units pass it. With `pve` an NPC also counts
// with the side of its body that faces `anchor`.
template <class Region>
UnitObjectManager::Units& FindEnemies(UnitObjectManager& manager, IUnitObject* searcher,
                                      const TargetRules& rules, const Vector3& anchor, bool pve,
                                      Region region) {
  // Moves the tested point from the NPC's middle towards the anchor by its CollideRadius. Example:
  // with a circle of radius 5 around the anchor, an NPC 6 away with a CollideRadius of 2 is tested
  // again at 4 and counts.
  auto reachesIn = [&](IUnitObject& unit) {
    Vector3 position = unit.Position();
    if (region(position)) return true;
    int body = pve && unit.AsNpc() ? FieldOr(unit.npcConfigData(), &NpcItem::CollideRadius) : 0;
    return body > 0 && region(position + Normalized(anchor - position) * float(body));
  };
  manager.temp.clear();
  return CollectUnits(manager, manager.temp, [&](IUnitObject& unit) {
    // Units that aren't NPCs skip the rules; they need only be in reach, placed, alive and not on
    // the searcher's team.
    return reachesIn(unit) && IsLivingOther(unit, searcher) &&
           (!unit.AsNpc() || IsNpcTarget(manager, searcher, unit, rules)) && !manager.IsTeam(searcher, &unit);
  });
}

// Only rows in state 1 count, and without a role or record the list is empty. An NPC wanted by two
// criteria is listed twice.
std::vector<int64_t> NpcsThatQuestsWantKilled() {
  constexpr int kQuestColumn = 0, kStateColumn = 1, kUnderWay = 1;
  static const std::string record = "QuestCriteriaRecord";
  std::vector<int64_t> npcs;
  const GameSceneObj* role = UnitObjectManager::RoleData();
  int rows = role && role->FindRecord(record) ? role->GetRecordRows(record) : 0;
  for (int row = 0; row < rows; ++row) {
    if (role->QueryRecordByte(record, row, kStateColumn) != kUnderWay) continue;
    const QuestCriteriaItem* criterion =
        QuestCriteriaData::GetQuestCriteriaItem(role->QueryRecordInt64(record, row, kQuestColumn));
    if (!criterion) continue;
    for (const auto& [npc, count] : criterion->KillNpcList) npcs.push_back(npc);
  }
  return npcs;
}

bool MayBeOfferedForLock(IUnitObject& unit) {
  if (unit.IsRole) return false;
  // For these kinds the table row must allow locking; other units are offered without a look at
  // the row.
  bool rowDecides = dynamic_cast<EventNpcObject*>(&unit) || ScriptHas(unit.Script(), NpcTrait::LockedByRow);
  return !rowDecides || FieldOr(NpcData::GetNpcItem(unit.ConfigId()), &NpcItem::CanBeLocked);
}

}  // namespace

UnitObjectManager::Units& UnitObjectManager::GetEnemysInSector(IUnitObject* unitObj, const Vector3& pos,
                                                               const Vector3& forward, float radius,
                                                               float degree, bool pve) {
  PATCHABLE(this, unitObj, pos, forward, radius, degree, pve);
  TargetRules rules{
      .otherKinds = TargetRules::OtherKinds::AlsoDummies, .skipsLocalUnits = true, .wantsRow = true};
  return FindEnemies(*this, unitObj, rules, pos, pve, [&](const Vector3& point) {
    return GameTools::InSector(pos, forward, radius, degree, point);
  });
}

UnitObjectManager::Units& UnitObjectManager::GetEnemysInCircle(IUnitObject* unitObj, const Vector3& pos,
                                                               const Vector3& forward, float radius,
                                                               float fDis, bool includeBornAction, bool pve) {
  PATCHABLE(this, unitObj, pos, forward, radius, fDis, includeBornAction, pve);
  // Against its name, includeBornAction set to true leaves out NPCs that are still appearing, and
  // false lets them in.
  TargetRules rules{.otherKinds = TargetRules::OtherKinds::AlsoDummies, .skipsAppearing = includeBornAction};
  // The anchor stays pos even when fDis moves the circle ahead, so with pve a body reaches towards
  // pos, not towards the circle's centre.
  FindEnemies(*this, unitObj, rules, pos, pve, CircleAround(pos + forward * fDis, radius));

  // An insertion sort: it keeps equals in their order without allocating, and the lists are short.
  auto rank = [this](const Ref<IUnitObject>& unit) {
    // Players come first with 0, other scripted units follow by weight from 1 to 99, and those
    // without a script or with the EventNpc one come last.
    if (unit->AsPlayer()) return 0;
    return unit->Script().empty() || unit->Script() == GameDefine::NPC_SCRIPT::EventNpc
               ? INT_MAX
               : GetEneymySortWeight(*unit);
  };
  // What lies before next is already sorted; upper_bound finds the first unit there with a higher
  // rank, and rotate puts next in front of it. Ranks 1, 99, 2 become 1, 2, 99 in the last round.
  for (auto next = temp.begin(); next != temp.end(); ++next)
    std::rotate(std::ranges::upper_bound(temp.begin(), next, rank(*next), {}, rank), next, next + 1);
  return temp;
}

UnitObjectManager::Units& UnitObjectManager::GetEnemysInCircleContrainsEventNpc(
    IUnitObject* unitObj, const Vector3& pos, const Vector3& forward, float radius, float fDis, bool pve) {
  PATCHABLE(this, unitObj, pos, forward, radius, fDis, pve);
  // Without the gate the server's marks aren't asked, so searchers other than the role can find
  // NPCs too.
  TargetRules rules{.gated = false, .eventNpcs = TargetRules::EventNpcs::Always};
  return FindEnemies(*this, unitObj, rules, pos, pve, CircleAround(pos + forward * fDis, radius));
}

UnitObjectManager::Units& UnitObjectManager::GetEnemysInRing(IUnitObject* unitObj, const Vector3& pos,
                                                             const Vector3& forward, float radius1,
                                                             float radius2, float fDis, bool pve) {
  PATCHABLE(this, unitObj, pos, forward, radius1, radius2, fDis, pve);
  TargetRules rules{.gated = false, .eventNpcs = TargetRules::EventNpcs::Always};
  Vector2 centre = OnMap(pos + forward * fDis);
  return FindEnemies(*this, unitObj, rules, pos, pve, [&](const Vector3& point) {
    return GameTools::InRing(centre, radius1, radius2, OnMap(point));
  });
}

UnitObjectManager::Units& UnitObjectManager::GetEnemysInBall(IUnitObject* unitObj, const Vector3& pos,
                                                             const Vector3& forward, float radius, float fDis,
                                                             bool pve) {
  PATCHABLE(this, unitObj, pos, forward, radius, fDis, pve);
  Vector3 centre = pos + forward * fDis;
  return FindEnemies(*this, unitObj, {}, pos, pve,
                     [&](const Vector3& point) { return GameTools::InBall(centre, radius, point); });
}

UnitObjectManager::Units& UnitObjectManager::GetEnemysInRect(IUnitObject& unitObj, const Vector3& forward,
                                                             float width, float height, bool pve) {
  PATCHABLE(this, unitObj, forward, width, height, pve);
  TargetRules rules{.eventNpcs = TargetRules::EventNpcs::NoRule,
                    .otherKinds = TargetRules::OtherKinds::OnlyLockable,
                    .wantsRow = true};
  Vector3 base = unitObj.Position();
  return FindEnemies(*this, &unitObj, rules, base, pve, RectangleFrom(base, forward, width, height));
}

UnitObjectManager::Units& UnitObjectManager::GetEnemysInRectContrainsEventNpc(
    IUnitObject& unitObj, Transform& t, const Vector3& forward, float width, float height, bool pve) {
  PATCHABLE(this, unitObj, t, forward, width, height, pve);
  TargetRules rules{.eventNpcs = TargetRules::EventNpcs::Always};
  // The rectangle starts at t, but with pve the bodies reach towards unitObj, which may stand
  // elsewhere.
  return FindEnemies(*this, &unitObj, rules, unitObj.Position(), pve,
                     RectangleFrom(t.Position(), forward, width, height));
}

UnitObjectManager::Units& UnitObjectManager::GetTaskEnemysInCircle(IUnitObject* unitObj, const Vector3& pos,
                                                                   const Vector3& forward, float radius,
                                                                   float fDis) {
  PATCHABLE(this, unitObj, pos, forward, radius, fDis);
  temp.clear();
  auto inCircle = CircleAround(pos + forward * fDis, radius);
  // Goes through the units once per wanted NPC. No TargetRules apply, so neither the server's
  // marks nor the excluded NPC types matter here.
  for (int64_t wanted : NpcsThatQuestsWantKilled()) {
    CollectUnits(*this, temp, [&](IUnitObject& unit) {
      return unit.mConfig == wanted && unit.AsNpc() && IsLivingOther(unit, unitObj) && !IsAppearing(unit) &&
             !IsTeam(unitObj, &unit) && inCircle(unit.Position());
    });
  }
  return temp;
}

bool UnitObjectManager::IsTaskEnemy(int64_t configId) const {
  PATCHABLE(this, configId);
  return Contains(NpcsThatQuestsWantKilled(), configId);
}

bool UnitObjectManager::HasQuestEnemy() {
  PATCHABLE(this);
  RoleObject* role = mRoleObject.Get();
  if (!role || !role->AutoFightComponent) return false;
  float radius = role->AutoFightComponent->GetSearchRadiusByEnum(SceneModeNow());
  // No quest is consulted: an enemy within the auto fight radius is enough, with appearing NPCs
  // left out and bodies not counted. The search refills temp, so a result still held from an
  // earlier one is replaced.
  return !GetEnemysInCircle(role, role->Position(), role->Transform()->Forward(), radius, 0, true, false)
              .empty();
}

IUnitObject* UnitObjectManager::GetEnemysNearestRoleByDistance(IUnitObject* unitObj, float distance) {
  PATCHABLE(this, unitObj, distance);
  if (!unitObj || !unitObj->Transform()) return nullptr;
  // The distance itself is already too far. The NPC rules aren't applied, so this can return a
  // unit that the region searches would refuse.
  return NearestUnit(*this, unitObj, [&](IUnitObject& unit, float away) {
    return away < distance && IsLivingOther(unit, unitObj) && !IsTeam(unitObj, &unit);
  });
}

void UnitObjectManager::GetRoleHitTarget(const Units& units) {
  PATCHABLE(this, units);
  if (!mRoleObject) return;
  IUnitObject* locked = mRoleObject->mLockTarget().Get();
  auto away = [from = mRoleObject->Position()](IUnitObject& unit) { return distance(from, unit.Position()); };
  IUnitObject* offered = nullptr;
  for (const Ref<IUnitObject>& unit : units) {
    if (!unit) continue;
    // The unit already locked wins as soon as it is met, however far away. Example: with hits at 3
    // and 5 and the lock on the one at 5, that one is offered; without a lock it is the one at 3.
    // Of two equally near, the first stays.
    if (locked && unit->Ident() == locked->Ident()) {
      offered = locked;
      break;
    }
    if (MayBeOfferedForLock(*unit) && (!offered || away(*unit) < away(*offered))) offered = unit.Get();
  }
  if (offered) RaiseEvent(ClientEventDefine::BeLockTargetEnemy, offered);
}

void UnitObjectManager::SetRoleBeAttackLock(const VarList& args) {
  PATCHABLE(this, args);
  constexpr int kCaster = 4, kCount = 5;
  if (!mRoleObject || (mRoleObject->isEnemyLock() && !mRoleObject->LastLockUnit())) return;
  IUnitObject* caster = FindUnitObjectByIdent(args.GetObject(kCaster));
  if (!caster || !caster->IsRole || args.GetByte(kCount) == 0) return;
  Units hit;
  // The struck units follow the count: with a count of 2 they are in slots 6 and 7. Those no
  // longer found are left out.
  for (int i = 1; i <= args.GetByte(kCount); ++i)
    if (IUnitObject* unit = FindUnitObjectByIdent(args.GetObject(kCount + i))) hit.push_back(unit);
  GetRoleHitTarget(hit);
}

void UnitObjectManager::CheckRoleHpDead(IUnitObject* unit, int hurt) {
  PATCHABLE(this, unit, hurt);
  constexpr int kFramesWithoutControl = 30;
  // Only the role with its Hp at 0 gets further. Idle is forced only out of a run, so other
  // animations aren't cut off here.
  if (!unit || !unit->AsRole() || MirrorOf(*unit).QueryPropInt64("Hp") != 0) return;
  RoleControlManager::Instance->SetUnControl(kFramesWithoutControl);
  if (unit->AnimatorComponent && unit->AnimatorComponent->isRun()) ForceAction(*unit, "Idle");
}

bool UnitObjectManager::ExclusiveCanBeAttack(RoleObject* player, IUnitObject* target) const {
  PATCHABLE(this, player, target);
  if (!player || !target || !target->DataObject()) return false;
  const GameSceneObj& object = MirrorOf(*target);
  int64_t only = object.QueryPropInt64("ExclusiveGUID"), allBut = object.QueryPropInt64("ExcluOtherGUID");
  int team = object.QueryPropInt("ExclusiveTeamID");
  // A value below 1 sets no limit, and all three conditions must hold. Example: with ExclusiveGUID
  // 0 and ExcluOtherGUID equal to the player's RGuid the answer is false, even if the team
  // matches.
  return (only < 1 || only == player->RGuid) && (allBut < 1 || allBut != player->RGuid) &&
         (team < 1 || team == player->TeamID);
}

int UnitObjectManager::GetEneymySortWeight(IUnitObject& obj) const {
  PATCHABLE(this, obj);
  // The values of "NpcType", the most important first.
  constexpr int kOrder[] = {3, 15, 7, 2, 1, 4, 10, 12, 13, 14, 16, 19, 20, 30, 6}, kOthers = 99;
  bool elite = obj.NpcType == GameDefine::NPC_TYPE_S_BOSS || obj.NpcType == GameDefine::NPC_TYPE_SUMMON;
  // The weight is the place in the list counted from 1, which leaves 0 for the players in
  // GetEnemysInCircle. Type 3 gives 1, type 15 gives 2, type 6 gives 15 and an unlisted one 99.
  // S_BOSS and SUMMON are looked up as ELITE.
  const int* found = std::ranges::find(kOrder, elite ? GameDefine::NPC_TYPE_ELITE : obj.NpcType);
  return found == std::end(kOrder) ? kOthers : int(found - kOrder) + 1;
}

bool UnitObjectManager::InRect(Transform& regionTrans, const Vector3& targetPos, float width,
                               float height) const {
  PATCHABLE(this, regionTrans, targetPos, width, height);
  // Uses the same rectangle as the searches, but tests just the point, without the reach of a
  // body.
  return RectangleFrom(regionTrans.Position(), regionTrans.Forward(), width, height)(targetPos);
}

bool UnitObjectManager::InSector(Transform& regionTrans, Transform& targetTrans, float radius,
                                 float degree) const {
  PATCHABLE(this, regionTrans, targetTrans, radius, degree);
  return GameTools::InSector(regionTrans.Position(), regionTrans.Forward(), radius, degree,
                             targetTrans.Position());
}

bool UnitObjectManager::IsInView(const Vector3& worldPos) const {
  PATCHABLE(this, worldPos);
  Camera* camera = Camera::Main();
  // Without a main camera nothing counts as in view.
  if (!camera) return false;
  return camera->Sees(worldPos);
}

}  // namespace game
