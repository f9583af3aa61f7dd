/*
 * Makes the NPCs that a quest criterion asks for, and keeps those standing in the scene apart from
 * those parked for later. A criterion's id arrives by event and ends in CheckCreateFlowNpc, which
 * parks each NPC, takes over its unit or makes a new one, then starts the stories and sets the
 * role following. Both lists are static and shared with the manager's other methods.
 * FindFlowCacheNpc also clears out entries whose units are gone, while the two const finders only
 * read.
 */
#include "features/quests/escorts/QuestFlowNpcManager.h"

#include "actions/movement/MoveComponent.h"
#include "camera/story/StoryData.h"
#include "engine/scene/SceneObject.h"
#include "features/quests/QuestCriteriaData.h"
#include "features/quests/QuestData.h"
#include "features/quests/QuestDataItem.h"
#include "features/quests/executor/QuestScenes.h"
#include "net/messages/CustomHeader.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"
#include "session/clock/TimeSyncManager.h"
#include "session/commands/GameCommand.h"
#include "session/mirror/GameSceneObj.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/loading/GameSceneManager.h"

namespace game {

// Story ids without a row are left out and repeated ones collapse: 11, 12, 11 with no row for 12
// gives just 11, not yet told.
static tsl::ordered_map<int, bool> Untold(const std::vector<int>& stories) {
  tsl::ordered_map<int, bool> told;
  for (int story : stories)
    if (StoryData::GetStoryItem(story)) told[story] = false;
  return told;
}

void QuestFlowNpcManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
  mSubscriptions.Event("QuestCheckFlowNpcCreate", {this, &QuestFlowNpcManager::EventCheckFlowNpcCreate});
  mSubscriptions.Event("SwitchScene", {this, &QuestFlowNpcManager::SwitchScene});
  mSubscriptions.Event("BreakAutoPath", {this, &QuestFlowNpcManager::RoleEndFindPath});
  // An escort made before this template has arrived gets no mark, because NewEscort tests for it.
  IResManager::Instance->LoadAsset(ResourcesDefine::GetGuideNpcEffect(),
                                   {this, &QuestFlowNpcManager::GuideNpcEffectLoadOver}, {},
                                   IResExtend::Prefab, true, true);
}

void QuestFlowNpcManager::Destroy() {
  PATCHABLE(this);
  mSubscriptions.Clear();
}

void QuestFlowNpcManager::GuideNpcEffectLoadOver(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  mGuideNpcEffectObj = ShareOwnership(dynamic_cast<SceneObject*>(o.Get()));
}

void QuestFlowNpcManager::EventCheckFlowNpcCreate(const Value& arg) {
  PATCHABLE(this, arg);
  CheckCreateFlowNpc(arg.AsInt());
}

void QuestFlowNpcManager::CheckCreateFlowNpc(int64_t criteriaID) {
  PATCHABLE(this, criteriaID);
  const QuestCriteriaItem* criterion = QuestCriteriaData::GetQuestCriteriaItem(criteriaID);
  const Own<SubQuestDataItem> held = QuestData::GetOneCriteriaByID(criteriaID);
  // A criterion that the role doesn't hold still passes; only an unknown or completed one ends
  // here.
  if (!criterion || (held && held->subTaskState == QUEST_CRITERIA_STATUS_COMPLETED)) return;
  const std::vector<int64_t> npcs = criterion->FlowNpc();
  const std::vector<QuestFlowScenePos> births = criterion->FlowNpcBornPos(),
                                       targets = criterion->FlowNpcTargetPos();
  // The three lists are read by one index, so a differing length would pair the wrong places or
  // run past an end.
  if (births.size() != npcs.size() || targets.size() != npcs.size()) return;
  const std::vector<int> stories = criterion->StartStoryID();

  Ref<IUnitObject> leader;
  for (size_t i = 0; i < npcs.size(); ++i) {
    // Each entry into a scene announces the criterion anew, before the level is there. An escort that is
    // parked on its way then stays where it has got to.
    const QuestFlowCachePos* parked = FindParked(births[i].SceneID, npcs[i]);
    // An entry parked for another criterion doesn't count: its position is ignored, and parking
    // the NPC again in that scene replaces it.
    const bool isOnItsWay = parked && parked->CriteriaID == criteriaID;
    const bool isHere = IsThisScene(births[i].SceneID);
    QuestFlowCacheNpc* present = isHere ? FindFlowCacheNpc(npcs[i]) : nullptr;
    // A unit that is already here is used even while the scene is still loading; only a missing
    // one has to wait.
    if (!present && (!isHere || !GameSceneManager::Instance->SceneReady())) {
      if (!isOnItsWay)
        AddFlowNpcCache(births[i].SceneID, npcs[i], births[i].pos, targets[i].pos, criteriaID, false);
      continue;
    }
    IUnitObject* unit = present ? TakeOver(*present, criteriaID)
                                : NewEscort(i, npcs[i], OnGround(isOnItsWay ? parked->Pos : births[i].pos));
    // A failure ends the whole call: NPCs entered so far stay, but neither the stories nor the
    // following begin.
    if (!unit) return;
    if (!leader) leader = unit;
    // Has to come after the position was read, as this erases the entry that parked points to.
    Unpark(npcs[i]);
    WatchArrival(*unit);
    UnitObjectManager::Instance->CheckNpcDontQuitHide(MirrorOf(*unit).QueryPropString("Resource"));
    AddFlowNpcUnit(SceneIdNow(), unit, Untold(stories), targets[i].pos, criteriaID);
  }
  PlayStories(stories, kStartStory, criteriaID);

  const RoleObject* role = UnitObjectManager::Role();
  // There is no leader when each of the NPCs was parked, and then nobody to follow yet.
  if (!leader || !role || !role->MoveComponent) return;
  Follow(*criterion, leader.Get(), leader->Position());
  UpdateRoleFlow();
}

// A unit can be gone in two ways: the reference is empty, or it still leads to an object marked as
// destroyed.
IUnitObject* QuestFlowNpcManager::LiveUnit(const QuestFlowCacheNpc& npc) {
  IUnitObject* unit = npc.FlowNpcObject.Get();
  return unit && !unit->IsDestroyed ? unit : nullptr;
}

// The unit manager moves on to the next free identity when this one is taken.
IUnitObject* QuestFlowNpcManager::NewUnit(int64_t salt, int64_t npcId, const Vector3& pos) {
  // The salt keeps NPCs made at the same moment apart: at time 1000, indexes 0 and 1 start from
  // 1000 and 1001. The sum is unsigned because overflow is then well defined, before it is cut
  // down to an int.
  auto ident = int(uint64_t(salt) + uint64_t(TimeSyncManager::Instance->GetUTCTime()));
  return UnitObjectManager::Instance->CreateLocalNpcUnit(ident, npcId, QuestFlowNpc, pos);
}

IUnitObject* QuestFlowNpcManager::NewEscort(int64_t salt, int64_t npcId, const Vector3& pos) {
  IUnitObject* unit = NewUnit(salt, npcId, pos);
  if (unit && !unit->guideEffect && mGuideNpcEffectObj) {
    unit->guideEffect = &SceneObject::Copy(*mGuideNpcEffectObj, unit->Transform().Get());
    unit->guideEffect->SetActive(true);
  }
  return unit;
}

// The unit of an earlier criterion leaves the list, to be entered anew.
IUnitObject* QuestFlowNpcManager::TakeOver(QuestFlowCacheNpc& npc, int64_t criteriaID) {
  // Needs an entry with a live unit, as FindFlowCacheNpc returns. The unit is taken out first,
  // since the entry leaves the list below, and the message must go while the entry still tells the
  // old criterion. Unlike RemoveFlowNpcUnit, this leaves the unit standing.
  IUnitObject& unit = *npc.FlowNpcObject;
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_QUEST_FLOW, kEscortHandedOver, npc.CriteriaID,
                          unit.ConfigId(), criteriaID);
  unit.flowIsReach = false;
  unit.StopAutoMoveAndClearData(false, false);  // or the old target would count as the new one
  std::erase(mQuestFlowNpcList, ShareOwnership(&npc));
  return &unit;
}

void QuestFlowNpcManager::WatchArrival(IUnitObject& unit) {
  if (!unit.MoveComponent) return;
  const UnitPathEndListener arrived(this, &QuestFlowNpcManager::FlowNpcIsReach);
  // A unit taken over is being watched already; removing the listener first keeps its arrival from
  // being handled twice.
  unit.MoveComponent->unitPathEndListener -= arrived;
  unit.MoveComponent->unitPathEndListener += arrived;
}

void QuestFlowNpcManager::AddFlowNpcUnit(int sceneId, IUnitObject* unit,
                                         const tsl::ordered_map<int, bool>& storyFinish,
                                         const Vector3& targetPos, int64_t criteriaId) {
  PATCHABLE(this, sceneId, unit, storyFinish, targetPos, criteriaId);
  QuestFlowCacheNpc& npc = *mQuestFlowNpcList.emplace_back(Make<QuestFlowCacheNpc>());
  npc.SceneID = sceneId;
  npc.FlowNpcObject = unit;
  npc.storyFinish = storyFinish;
  npc.TargetPos = targetPos;
  npc.CriteriaID = criteriaId;
}

void QuestFlowNpcManager::RemoveFlowNpcUnit(QuestFlowCacheNpc* npc) {
  PATCHABLE(this, npc);
  // Holds the entry through the erase, as its unit is still needed afterwards. Null or an entry no
  // longer listed does nothing, and one whose unit is gone is merely struck off.
  const Own<QuestFlowCacheNpc> leaving = ShareOwnership(npc);
  if (!leaving || std::erase(mQuestFlowNpcList, leaving) == 0 || !LiveUnit(*leaving)) return;
  UnitObjectManager::Instance->RemoveAUnitByIdent(leaving->FlowNpcObject->Ident());
  leaving->FlowNpcObject->DestroyObject();
}

void QuestFlowNpcManager::AddFlowNpcCache(int sceneId, int64_t npcId, const Vector3& pos,
                                          const Vector3& targetPos, int64_t criteriaId, bool isReach) {
  PATCHABLE(this, sceneId, npcId, pos, targetPos, criteriaId, isReach);
  auto parked = Make<QuestFlowCachePos>();
  parked->NpcID = npcId;
  parked->Pos = pos;
  parked->TargetPos = targetPos;
  parked->CriteriaID = criteriaId;
  parked->IsReach = isReach;
  auto& inScene = mQuestFlowOtherSceneDic[sceneId];
  // An NPC has one entry per scene: parking it again replaces its position, target and criterion.
  std::erase_if(inScene, [&](const auto& earlier) { return earlier->NpcID == npcId; });
  inScene.push_back(parked);
}

void QuestFlowNpcManager::RemoveFlowNpcCache(int sceneId, QuestFlowCachePos* pos) {
  PATCHABLE(this, sceneId, pos);
  // Asking first keeps the index operator from adding an empty list for an unknown scene.
  if (mQuestFlowOtherSceneDic.contains(sceneId))
    std::erase(mQuestFlowOtherSceneDic[sceneId], ShareOwnership(pos));
}

// The pointer leads into the list and holds only until that entry is removed or replaced.
QuestFlowCachePos* QuestFlowNpcManager::FindParked(int sceneId, int64_t npcId) {
  const auto* inScene = Lookup(mQuestFlowOtherSceneDic, sceneId);
  return inScene ? FirstWhere(*inScene, &QuestFlowCachePos::NpcID, npcId) : nullptr;
}

// It stands in this scene now, and mustn't come a second time with the role's next visit.
void QuestFlowNpcManager::Unpark(int64_t npcId) {
  for (auto scene = mQuestFlowOtherSceneDic.begin(); scene != mQuestFlowOtherSceneDic.end(); ++scene)
    if (IsThisScene(scene.key()))
      std::erase_if(scene.value(), [&](const auto& parked) { return parked->NpcID == npcId; });
}

QuestFlowCacheNpc* QuestFlowNpcManager::FindFlowCacheNpc(int64_t npcId) {
  PATCHABLE(this, npcId);
  // Goes backwards because RemoveFlowNpcUnit erases during the search. If entry 1 of 0 to 2 is
  // dropped, the old entry 2 moves to 1, which was checked already, and the search goes on at 0.
  // Dead entries before a match stay for a later call.
  for (size_t i = mQuestFlowNpcList.size(); i-- > 0;) {
    QuestFlowCacheNpc& npc = *mQuestFlowNpcList.at(i);
    if (!LiveUnit(npc)) {
      RemoveFlowNpcUnit(&npc);
    } else if (npc.FlowNpcObject->ConfigId() == npcId) {
      return &npc;
    }
  }
  return nullptr;
}

IUnitObject* QuestFlowNpcManager::FindFlowNpcObject(int64_t npcId) const {
  PATCHABLE(this, npcId);
  // Walks a copy of the list, so a change to the list meanwhile can't upset the loop. Dead entries
  // are passed over, not removed.
  for (const Own<QuestFlowCacheNpc>& npc : std::vector(mQuestFlowNpcList))
    if (IUnitObject* unit = LiveUnit(*npc); unit && unit->ConfigId() == npcId) return unit;
  return nullptr;
}

QuestFlowCacheNpc* QuestFlowNpcManager::FindFlowCacheNpcByIdent(const ObjID& ident) const {
  PATCHABLE(this, ident);
  Ref<QuestFlowCacheNpc> found;
  for (const Own<QuestFlowCacheNpc>& npc : std::vector(mQuestFlowNpcList))
    if (IUnitObject* unit = LiveUnit(*npc); unit && unit->Ident() == ident) {
      found = npc;
      break;
    }
  return found.Get();
}

}  // namespace game
