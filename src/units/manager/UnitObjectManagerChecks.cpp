/*
 * Searches the units around the role and raises client events for those it can use, such as quest
 * doors, things to gather, carriers and scene entrances. The searches pass a predicate to a shared
 * scan, and EveryFrames spaces them out, directly or through their caller, except for the bell
 * check. The door and carrier checks remember their last find, so an unchanged find is not
 * announced again. The adventure world check also creates or destroys a local NPC until it agrees
 * with a property of the role.
 */
#include "actions/animator/AnimatorComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "features/dungeons/TeamSceneData.h"
#include "net/messages/CustomHeader.h"
#include "session/clock/TimeSyncManager.h"
#include "session/commands/GameCommand.h"
#include "session/mirror/GameScene.h"
#include "skills/tables/ChangeRoleData.h"
#include "ui/panels/PanelSteps.h"
#include "units/kinds/RoleObject.h"
#include "units/kinds/npcs/CarrierNpcObject.h"
#include "units/kinds/npcs/EventNpcObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/manager/UnitScan.h"
#include "units/shared/Surroundings.h"
#include "units/tables/NpcData.h"
#include "world/loading/GameSceneManager.h"

namespace game {

namespace {

constexpr int kCheckFrames = 20, kBattleCheckFrames = 10;
// Used both to create the local entrance and to find it again on a later pass, so the two must
// share this one id.
constexpr int64_t kWorldEntrance = 66551001;

// The way into the adventure world, while the role has one.
struct WorldEntrance {
  // Compared with GetUTCTime; the entrance is gone once the clock reaches this value.
  int64_t expiry;
  int scene;
  Vector3 position;

  // From "EXPIRY,UNUSED,SCENE,X,Y,Z".
  static std::optional<WorldEntrance> Read(const std::string& text) {
    // "900,0,12,1,2,3" gives expiry 900, scene 12 and position (1, 2, 3). Any other number of
    // fields yields nothing, which the caller treats as having no entrance.
    auto fields = ReadDelimited<std::vector<std::string>>(text, ",");
    if (fields.size() != 6) return std::nullopt;
    auto number = GameTools::FloatParse;
    return WorldEntrance{GameTools::LongParse(fields[0]),
                         GameTools::IntParse(fields[2]),
                         {number(fields[3]), number(fields[4]), number(fields[5])}};
  }
};

// Null for a unit that is no event NPC or has no config data, so a caller has to allow for null
// before reading the row.
const NpcItem* EventNpcRow(IUnitObject& unit) {
  return unit.mNpcConfigData && dynamic_cast<EventNpcObject*>(&unit) ? unit.npcConfigData() : nullptr;
}

bool MayBoard(const RoleObject& role, IUnitObject& carrier, float away) {
  // ChangeRoleData is tested first because the range is read from it. A role standing exactly at
  // GetOnRange may still board.
  if (!carrier.ChangeRoleData || away > carrier.ChangeRoleData->GetOnRange ||
      !dynamic_cast<CarrierNpcObject*>(&carrier))
    return false;
  if (carrier.IsDead() || !carrier.npcConfigData() || carrier.linkObj) return false;
  // Only the cannon asks for a matching camp and a set mChargeStatus; other carriers have passed
  // by now.
  return carrier.Script() != GameDefine::NPC_SCRIPT::WorldWarCannon ||
         (carrier.mWorldWarCamp == role.mWorldWarCamp && carrier.mChargeStatus);
}

}  // namespace

void UnitObjectManager::CheckBigWorldEventNpc() {
  PATCHABLE(this);
  RoleObject* role = mRoleObject.Get();
  if (!role || !EveryFrames(kCheckFrames)) return;
  // During a transfer neither the carry search nor the door check runs.
  if (role->IsTransfer()) return FindEventNpcEvent(false, nullptr);
  // Either bit is enough to stop the carry search, but the door check below runs regardless.
  if (!(role->Occupations() & (IUnitObject::Carries | IUnitObject::Sits))) FindCarryUnitObject();
  CheckKillLordDoor();
}

void UnitObjectManager::CheckKillLordDoor() {
  PATCHABLE(this);
  if (SceneModeNow() != SceneMode::NormalScene) return;
  // The cheap tests on the row and the distance come before the lookups in the role's records,
  // which would otherwise be made for each unit scanned.
  auto isOpenDoor = [&](IUnitObject& unit, float away) {
    const NpcItem* row = EventNpcRow(unit);
    return row && !row->TaskIds.empty() && away <= row->SpringRange && unit.ModelObject &&
           unit.SelfVisible() && GetReceiveTask(row->TaskIds, unit.ConfigId());
  };
  // A role without an animator, or in the midst of a model change, is handled as if no door were
  // near, so a door announced earlier is withdrawn.
  bool able = mRoleObject && mRoleObject->AnimatorComponent && !mRoleObject->ChangeModelState;
  IUnitObject* door = able ? NearestToRole(*this, isOpenDoor) : nullptr;
  // The null event goes out on each pass without a door, whereas a door is announced only when its
  // identity changes. Resetting the id lets the same door be announced again when the role returns
  // to it.
  if (!door) {
    SendNullEventDataEvent(ClientEventDefine::FindLordDoorEvent);
    mKillLordDoorId = ObjID::zero;
  } else if (door->Ident() != mKillLordDoorId) {
    mKillLordDoorId = door->Ident();
    RaiseEvent(ClientEventDefine::FindLordDoorEvent, ToValue(mKillLordDoorId));
  }
}

// True when the config is in the kill record and at least one of the tasks is in the quest record.
// CheckKillLoadRec must stay first: it also establishes that mRoleObject exists, which the lambda
// dereferences. An empty task list gives false.
bool UnitObjectManager::GetReceiveTask(const std::vector<int64_t>& taskIds, int64_t config) const {
  PATCHABLE(this, taskIds, config);
  return CheckKillLoadRec(config) && std::ranges::any_of(taskIds, [&](int64_t quest) {
           return RecordHas(MirrorOf(*mRoleObject), "QuestRecord", 0, quest);
         });
}

bool UnitObjectManager::CheckKillLoadRec(int64_t config) const {
  PATCHABLE(this, config);
  return mRoleObject && RecordHas(MirrorOf(*mRoleObject), "KillLordSceneRec", 0, config);
}

void UnitObjectManager::Check15V15GatherNpc() {
  PATCHABLE(this);
  if (!EveryFrames(kBattleCheckFrames) ||
      !IsOneOf(SceneModeNow(), {SceneMode::PVP15Scene, SceneMode::VantorBattleScene}))
    return;
  FindGatherNpcEvent();
  FindVantorBattleGather();
  FindVantorBattleCarrier();
}

float UnitObjectManager::GetZadezevarGatherDis() {
  PATCHABLE(this);
  // -1 means not read yet. The setting is parsed once and kept, and an empty one gives a distance
  // of 1.
  if (zadezevarPickDis == -1) {
    const std::string& setting = GameData::GetGameData("ZadezevarPickDis");
    zadezevarPickDis = setting.empty() ? 1 : GameTools::FloatParse(setting);
  }
  return zadezevarPickDis;
}

void UnitObjectManager::FindGatherNpcEvent() {
  PATCHABLE(this);
  if (!mRoleObject) return;
  // The reach is captured once, before the scan, and not asked for again for each unit.
  IUnitObject* found = NearestToRole(*this, [reach = GetZadezevarGatherDis()](IUnitObject& unit, float away) {
    return away <= reach && unit.Script() == GameDefine::NPC_SCRIPT::GroupPKGatherNpc;
  });
  // Nothing is remembered here, so the event repeats on each pass with a find, and no event tells
  // that the NPC is out of reach.
  if (found) RaiseEvent(ClientEventDefine::Find15PVPGatherNpc, ToValue(found->Ident()));
}

void UnitObjectManager::FindVantorBattleGather() {
  PATCHABLE(this);
  constexpr int kSupplies = 2;  // a "GatherType"
  if (!mRoleObject) return;
  IUnitObject* found = NearestToRole(*this, [reach = GetZadezevarGatherDis()](IUnitObject& unit, float away) {
    return away <= reach && FieldOr(EventNpcRow(unit), &NpcItem::GatherType) == kSupplies;
  });
  // Sends the unit itself, where FindGatherNpcEvent sends an identity; listeners must expect the
  // right one.
  if (found) RaiseEvent(ClientEventDefine::VantorGatherEvent, found);
}

void UnitObjectManager::FindVantorBattleCarrier() {
  PATCHABLE(this);
  RoleObject* role = mRoleObject.Get();
  if (!role || !role->AnimatorComponent) return;
  bool busy = role->mIsCarrier || role->IsDead() || role->AnimatorComponent->isGather();
  // A busy role with a remembered carrier goes on with nothing found, so that one null event
  // withdraws the carrier. On the next pass nothing is remembered and it returns here.
  if (busy && !nearestCarrierNpc) return;
  Ref<IUnitObject> found =
      busy ? nullptr
           : NearestToRole(*this, [&](IUnitObject& unit, float away) { return MayBoard(*role, unit, away); });
  // Carriers are compared by identity, not by pointer. With nothing found this is false, so the
  // null event is sent.
  bool known = found && nearestCarrierNpc && nearestCarrierNpc->Ident() == found->Ident();
  // Cleared before the event, so a listener that reads it sees the carrier gone. A new carrier is
  // stored only after its event.
  if (!found) nearestCarrierNpc = nullptr;
  if (!known) RaiseEvent(ClientEventDefine::VantorCarrierEvent, found.Get());
  nearestCarrierNpc = found;
}

IUnitObject* UnitObjectManager::FindNearestAdventureGroupUnitObject() const {
  PATCHABLE(this);
  constexpr int kGroupEntrance = 223;  // an "NpcType"
  // Distance is ignored by the predicate; AdventureGroupSceneEntry applies its own limit to the
  // result.
  return NearestToRole(*this, [](IUnitObject& unit, float) {
    return MirrorOf(unit).QueryPropInt("NpcType") == kGroupEntrance;
  });
}

void UnitObjectManager::AdventureGroupSceneEntry() {
  PATCHABLE(this);
  constexpr float kOnIt = 1;
  IUnitObject* entrance = EveryFrames(kCheckFrames) ? FindNearestAdventureGroupUnitObject() : nullptr;
  if (!entrance) return;
  const TeamSceneInfo* mission = TeamSceneData::GetInfoByNpcID(entrance->mConfig);
  // The entrance counts only while the role's quest record holds the mission's DoingTaskLimit.
  if (!mission || !RecordHas(MirrorOf(*mRoleObject), "QuestRecord", 0, mission->DoingTaskLimit)) return;
  if (distance(entrance->Position(), mRoleObject->Position()) < kOnIt)
    RaiseEvent(ClientEventDefine::EnterAdventureGroupScene, entrance);
}

// Returns the first match, not the nearest, and whatever its distance.
IUnitObject* UnitObjectManager::FindAdventureWorldUnitObject() const {
  PATCHABLE(this);
  if (!mRoleObject) return nullptr;
  return FirstUnit(*this, [](IUnitObject& unit) { return unit.ConfigId() == kWorldEntrance; });
}

void UnitObjectManager::AdventureWorldSceneEntry() {
  PATCHABLE(this);
  constexpr float kInSight = 20, kMoved = 0.5f;
  if (!EveryFrames(kCheckFrames) || !GameSceneManager::Instance->SceneReady() || !SceneNow() || !mRoleObject)
    return;
  IUnitObject* npc = FindAdventureWorldUnitObject();
  std::optional<WorldEntrance> entrance =
      WorldEntrance::Read(MirrorOf(*mRoleObject).QueryPropString("WorldTeamScene"));
  int64_t now = TimeSyncManager::Instance->GetUTCTime();
  // True only if the property could be read, which is what makes the later uses of entrance valid.
  const bool isHere =
      entrance && now < entrance->expiry && entrance->scene == Ref(SceneNow())->QueryPropInt("ID");
  if (npc) {
    // The distance is flat because CreateLocalNpcUnit puts the NPC on the ground, so its height
    // may differ from the announced one. A shift of 0.3 is tolerated; one of 0.6 destroys the NPC,
    // and a later pass creates it at the new place.
    if (!isHere || GameTools::Distance2D(npc->Position(), entrance->position) > kMoved) DestroyNpcUnit(npc);
  } else if (isHere && distance(entrance->position, mRoleObject->Position()) < kInSight) {
    // The time only seeds the serial number; CreateLocalNpcUnit counts up from it if that identity
    // is taken.
    CreateLocalNpcUnit(int(now), kWorldEntrance, GameDefine::NPC_SCRIPT::FunctionNpc, entrance->position);
    OpenPanel("NewWorldEntryTipsPanel");
  }
}

void UnitObjectManager::CheckLingDangNpc() {
  PATCHABLE(this);
  constexpr int kAtBell = 2;
  using enum SceneMode;
  if (!mRoleObject ||
      !IsOneOf(SceneModeNow(), {SmallBattReal, SmallBattPre, SCENE_BASE_TYPE_SMALL_SMALL_FIGHT,
                                SCENE_BASE_TYPE_SMALL_GUILD_TOWER}))
    return;
  IUnitObject* bell = NearestOfAll(*this, mRoleObject.Get(), [](IUnitObject& unit, float away) {
    const NpcItem* row = EventNpcRow(unit);
    return row && away <= row->SpringRange;
  });
  if (!bell) return;
  // Sent on every call while a bell is in range; the list below limits only the effect, which each
  // bell plays once.
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_SMALL_FIGHT, kAtBell, bell->Ident());
  if (Contains(mLingDangList, bell->Ident())) return;
  mLingDangList.push_back(bell->Ident());
  // An effect id of 0 means there is nothing to play.
  if (int effect = FieldOr(NpcData::GetNpcItem(bell->ConfigId()), &NpcItem::LingDangTriggerEffect))
    PlayEffectAt(*bell, effect);
}

}  // namespace game
