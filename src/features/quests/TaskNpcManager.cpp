/*
 * Gathers the quest flags of NPCs in one static table and puts off showing them. Adding or
 * removing an entry sets a mark, and OnUpdate turns a set mark into one refresh of the units and
 * the map. UpdateTaskNpc hands a single unit the flag that the table holds for it.
 */
#include "features/quests/TaskNpcManager.h"

#include "features/quests/QuestData.h"
#include "units/base/IUnitObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/loading/GameSceneManager.h"

namespace game {

bool TaskNpcManager::NeedToUpdate() const {
  PATCHABLE(this);
  return mNeedToUpdate;
}

void TaskNpcManager::SetNeedToUpdate(bool value) {
  PATCHABLE(this, value);
  mNeedToUpdate = value;
}

void TaskNpcManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void TaskNpcManager::OnUpdate() {
  PATCHABLE(this);
  // The mark stays set while the scene isn't ready, so a change made during loading shows
  // afterwards.
  if (!EveryFrames(10) || !GameSceneManager::Instance->SceneReady() || !NeedToUpdate()) return;
  UnitObjectManager::Instance->UpdateTaskStatus();
  RaiseEvent("UpdateMapTaskNpcIcon");
  SetNeedToUpdate(false);
}

void TaskNpcManager::AddNpc(int64_t configId, int questType, int state, int sceneId, const Vector3& pos) {
  PATCHABLE(this, configId, questType, state, sceneId, pos);
  // An id below 1, or a type and state without a row, leaves the table as it is.
  const QuestShowFlagInfo* row = configId >= 1 ? QuestData::GetQuestShowFlagInfo(questType, state) : nullptr;
  if (!row) return;
  auto entry = Make<TaskNpcInfo>();
  entry->npcId = configId;
  entry->weight = row->Weight;
  entry->flag = row->FlagIcon;
  entry->sceneId = sceneId;
  entry->pos = pos;
  entry->taskType = questType;
  entry->taskState = state;
  Own<TaskNpcInfo>& held = mTaskNpcDic[configId];
  // A new NPC has an empty slot here. On equal weights the later flag wins: 5 replaces 5, but 4
  // doesn't.
  if (!held || held->weight <= entry->weight) held = entry;
  SetNeedToUpdate(true);
}

void TaskNpcManager::RemoveNpc(int64_t configId) {
  PATCHABLE(this, configId);
  if (mTaskNpcDic.erase(configId) > 0) SetNeedToUpdate(true);
}

void TaskNpcManager::Clear() {
  PATCHABLE(this);
  mTaskNpcDic.clear();
}

void TaskNpcManager::UpdateTaskNpc(IUnitObject* unit) {
  PATCHABLE(this, unit);
  if (unit) unit->UpdateTaskInfo(GetTaskFlag(unit->ConfigId()));
}

Nullable<std::string> TaskNpcManager::GetTaskFlag(int64_t configId) {
  PATCHABLE(configId);
  return FieldOr(LookupRow(mTaskNpcDic, configId), &TaskNpcInfo::flag, "");
}

std::vector<Own<TaskNpcInfo>> TaskNpcManager::GetSceneMapNpcIcon(int sceneId) {
  PATCHABLE(sceneId);
  std::vector<Own<TaskNpcInfo>> marks;
  for (const auto& [npc, entry] : mTaskNpcDic)
    if (entry->sceneId == sceneId) marks.push_back(entry);
  return marks;
}

}  // namespace game
