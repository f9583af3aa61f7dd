/*
 * Moves escorted NPCs between live units in mQuestFlowNpcList and parked records in
 * mQuestFlowOtherSceneDic as the role changes scene. CheckSceneFlowNpcClear parks the escorts that
 * belong elsewhere, and CheckSceneFlowNpcAdd turns parked ones back into units once their scene is
 * entered. The server's record fills in arrived escorts that neither list holds, once for each
 * reset of mRecovered. CheckQuestFailOrRemove drops what no longer belongs to a quest under way,
 * from both lists and from the role's own following.
 */
#include "config/game/GameData.h"
#include "features/quests/QuestDefine.h"
#include "features/quests/escorts/QuestFlowNpcManager.h"
#include "features/quests/executor/QuestScenes.h"
#include "session/role/RoleRecord.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

// `withoutQuest` is the answer for a criterion whose quest the role doesn't hold.
bool IsStillEscorted(int64_t criteriaID, bool withoutQuest) {
  constexpr int kQuestOfCriterion = 4, kState = 1;
  RoleRecord criteria(QuestRecords::kCriteria), quests(QuestRecords::kQuests);
  const int step = criteria.RowOf(criteriaID);
  if (step < 0) return false;
  const int quest = quests.RowOf(criteria.Int64(step, kQuestOfCriterion));
  return quest >= 0 ? quests.Byte(quest, kState) == QUEST_STATUS_DOING : withoutQuest;
}

}  // namespace

void QuestFlowNpcManager::CheckSceneFlowNpcClear(int sceneId) {
  PATCHABLE(this, sceneId);
  mRecovered = false;
  for (size_t i = mQuestFlowNpcList.size(); i-- > 0;) {
    // The owning pointer keeps the record alive past its removal. The unit's ID and position are
    // read first, because they come from the unit being removed. Going from the back keeps the
    // remaining indices valid.
    const Own<QuestFlowCacheNpc> npc = mQuestFlowNpcList.at(i);
    const IUnitObject* unit = LiveUnit(*npc);
    if (!unit || npc->SceneID == sceneId) continue;
    const int64_t npcId = unit->ConfigId();
    const Vector3 place = unit->Position();
    RemoveFlowNpcUnit(npc.Get());
    AddFlowNpcCache(npc->SceneID, npcId, place, npc->TargetPos, npc->CriteriaID, false);
  }
}

void QuestFlowNpcManager::SwitchScene(const Value& arg) {
  PATCHABLE(this, arg);
  if (!UnitObjectManager::Role()) return;
  ReleaseFollowNpcData(false);
  BringFollower();
  // GiveUpFollowing also clears isFlow, so the escort is resumed further down only if the mode
  // passed in is an open world.
  if (!IsOpenWorld(arg.As<SceneMode>())) GiveUpFollowing();
  CheckSceneFlowNpcAdd(SceneIdNow());
  if (!UnitObjectManager::Role()) return;
  if (mFlowData->isFlow) CheckRoleFlow(mFlowData->criteriaID);
  mFlowData->isFlow = false;
}

void QuestFlowNpcManager::CheckSceneFlowNpcAdd(int sceneId) {
  PATCHABLE(this, sceneId);
  const GameDefine::SceneInfo* scene = GameData::GetSceneInfo(sceneId);
  const auto* inScene = scene ? Lookup(mQuestFlowOtherSceneDic, scene->mMainID) : nullptr;
  if (!inScene) return;
  // A copy, since RemoveFlowNpcCache below changes the list while its records are still in use. If
  // a unit can't be made, it and those not yet handled stay parked.
  const std::vector<Own<QuestFlowCachePos>> waiting = *inScene;
  for (size_t i = waiting.size(); i-- > 0;) {
    QuestFlowCachePos& parked = *waiting[i];
    IUnitObject* unit = NewEscort(i, parked.NpcID, OnGround(parked.Pos));
    if (!unit) return;
    unit->flowIsReach = parked.IsReach;
    AddFlowNpcUnit(sceneId, unit, {}, parked.TargetPos, parked.CriteriaID);
    RemoveFlowNpcCache(scene->mMainID, &parked);
    WatchArrival(*unit);
  }
}

// The server keeps the escorts that have arrived. What the client still has of one is newer.
void QuestFlowNpcManager::RecoverNpcDataFromServer() {
  PATCHABLE(this);
  if (std::exchange(mRecovered, true)) return;
  RoleRecord arrived("QuestFlowNpcRecord");
  for (int row = 0; row < arrived.Rows(); ++row) {
    const int sceneId = arrived.Int(row, 1);
    const int64_t npcId = arrived.Int64(row, 2);
    if (FindFlowNpcObject(npcId) || FindParked(sceneId, npcId)) continue;
    const Vector3 place(arrived.Float(row, 3), arrived.Float(row, 4), arrived.Float(row, 5));
    // The place serves as both position and target, because an escort that has arrived has no way
    // left to walk.
    AddFlowNpcCache(sceneId, npcId, place, place, arrived.Int64(row, 0), true);
  }
}

void QuestFlowNpcManager::CheckQuestFailOrRemove() {
  PATCHABLE(this);
  // Without both records every criterion would seem to be gone, and all escorts would be dropped.
  if (!RoleRecord(QuestRecords::kCriteria).Exists() || !RoleRecord(QuestRecords::kQuests).Exists()) return;
  for (size_t i = mQuestFlowNpcList.size(); i-- > 0;) {
    const Own<QuestFlowCacheNpc> npc = mQuestFlowNpcList.at(i);
    // While the quest's row is missing, a live escort stays but a parked one goes; a missing
    // criterion row removes either.
    if (!IsStillEscorted(npc->CriteriaID, true)) RemoveFlowNpcUnit(npc.Get());
  }
  for (const auto& [sceneId, inScene] : tsl::ordered_map(mQuestFlowOtherSceneDic))
    for (size_t i = inScene.size(); i-- > 0;)
      if (!IsStillEscorted(inScene[i]->CriteriaID, false)) RemoveFlowNpcCache(sceneId, inScene[i].Get());
  if (!IsStillEscorted(mFlowData->criteriaID, true)) EndEscorting(mFlowData->criteriaID);
}

void QuestFlowNpcManager::RemoveDatas() {
  PATCHABLE(this);
  mRecovered = false;
  mQuestFlowNpcList.clear();
  mQuestFlowOtherSceneDic.clear();
  RemoveFollowRoleNpc();
}

}  // namespace game
