/*
 * Keeps one NPC at the role's side while a quest is on offer. The state is mFollowRoleNpc:
 * CheckFollowRoleNpc fills it, BringFollower renews its unit, UpdateNpcFollowRole steers it and
 * ReleaseFollowNpcData empties it. AcceptQuest drives both ends from the rows added to the quest
 * records.
 */
#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "engine/scene/Transform.h"
#include "features/quests/QuestData.h"
#include "features/quests/QuestDataItem.h"
#include "features/quests/QuestDefine.h"
#include "features/quests/QuestRows.h"
#include "features/quests/escorts/QuestFlowNpcManager.h"
#include "features/quests/executor/QuestScenes.h"
#include "session/role/RolePropQueryMgr.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

// Appends the job as a last digit: NPC 1203 with job 2 gives 12032. Jobs must stay below 10, or
// job 10 of NPC 5 would meet job 0 of NPC 6 at 60.
int64_t FollowerForJob(int64_t npcId, int job) {
  return npcId * 10 + job;
}

}  // namespace

int64_t QuestFlowNpcManager::GetCheckRoleNpcId() {
  PATCHABLE(this);
  // 0 stands for not read yet, so a value that parses to 0 is looked up again on each call.
  if (mCheckRoleFlowId == 0) mCheckRoleFlowId = GameTools::LongParse(GameData::GetGameData(mCheckKey));
  return mCheckRoleFlowId;
}

int64_t QuestFlowNpcManager::ChangeRoleNpcId(int64_t npcId) {
  PATCHABLE(this, npcId);
  const RoleObject* role = UnitObjectManager::Role();
  // Only the NPC named in the global table varies by job; others, or a call without a role, get
  // their id back unchanged.
  return role && npcId == GetCheckRoleNpcId() ? FollowerForJob(npcId, role->Job) : npcId;
}

bool QuestFlowNpcManager::CheckIsRoleNpc(int64_t npcId) {
  PATCHABLE(this, npcId);
  return npcId == FollowerForJob(GetCheckRoleNpcId(), RolePropQueryMgr::Job());
}

void QuestFlowNpcManager::CheckFollowRoleNpc(const QuestItem* quest) {
  PATCHABLE(this, quest);
  const RoleObject* role = UnitObjectManager::Role();
  // One follower at a time: while there is one, further offers are passed over.
  if (!quest || quest->FlowRoleNpc == 0 || !role || !IsThisScene(quest->AcceptAreaID) || mFollowRoleNpc)
    return;
  const int64_t npcId = ChangeRoleNpcId(quest->FlowRoleNpc);
  mFollowRoleNpc = Make<QuestFlowCacheNpc>();
  mFollowRoleNpc->SceneID = quest->SceneID;
  mFollowRoleNpc->CriteriaID = quest->ID;
  mFollowRoleNpc->FlowNpcObject = NewUnit(quest->FlowRoleNpc, npcId, role->Position());
}

// Its unit has gone with the scene before.
void QuestFlowNpcManager::BringFollower() {
  const RoleObject* role = UnitObjectManager::Role();
  if (!mFollowRoleNpc) {
    // The first fitting offer wins, as CheckFollowRoleNpc returns early for those after it.
    for (const Own<QuestDataItem>& offer : QuestData::GetCanAcceptTaskList())
      CheckFollowRoleNpc(QuestData::GetQuestItem(offer->taskId));
  } else if (const QuestItem* quest = QuestData::GetQuestItem(mFollowRoleNpc->CriteriaID);
             quest && role && !LiveUnit(*mFollowRoleNpc)) {
    mFollowRoleNpc->FlowNpcObject =
        NewUnit(quest->FlowRoleNpc, ChangeRoleNpcId(quest->FlowRoleNpc), role->Position());
  }
}

void QuestFlowNpcManager::UpdateNpcFollowRole() {
  PATCHABLE(this);
  constexpr float kFarBehind = 5, kCatchUpSpeed = 1;
  const RoleObject* role = UnitObjectManager::Role();
  IUnitObject* follower = mFollowRoleNpc ? LiveUnit(*mFollowRoleNpc) : nullptr;
  if (!follower || !role) return;
  bool lags = distance(follower->Position(), role->Position()) > kFarBehind;
  // Aims behind the role rather than at him; at a distance of 6 it walks 1 faster than he does, at
  // 5 just as fast.
  follower->SetFindPathMove(role->Position() - role->Transform()->Forward(),
                            RolePropQueryMgr::MoveSpeed() + (lags ? kCatchUpSpeed : 0), true, false, true);
}

void QuestFlowNpcManager::ReleaseFollowNpcData(bool flag) {
  PATCHABLE(this, flag);
  if (!mFollowRoleNpc || (!flag && mFollowRoleNpc->SceneID == SceneIdNow())) return;
  // The member is emptied before the unit is destroyed, so code that runs meanwhile finds no
  // follower.
  Own<QuestFlowCacheNpc> leaving = std::exchange(mFollowRoleNpc, nullptr);
  if (IUnitObject* unit = LiveUnit(*leaving)) unit->DestroyObject();
  leaving->CriteriaID = 0;
}

void QuestFlowNpcManager::RemoveFollowRoleNpc() {
  PATCHABLE(this);
  ReleaseFollowNpcData(true);
}

void QuestFlowNpcManager::AcceptQuest(const QuestItem* quest, const std::string& recordName) {
  PATCHABLE(this, quest, recordName);
  if (!quest) return;
  if (recordName == QuestRecords::kOffers) CheckFollowRoleNpc(quest);
  // For the follower CriteriaID holds the quest's id, so accepting a different quest leaves it in
  // place.
  if (recordName == QuestRecords::kQuests && mFollowRoleNpc && mFollowRoleNpc->CriteriaID == quest->ID)
    RemoveFollowRoleNpc();
}

}  // namespace game
