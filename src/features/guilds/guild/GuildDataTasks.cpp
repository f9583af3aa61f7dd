/*
 * Loads the guild's tasks and trainings and answers lookups on them. Tasks, task bases and
 * training properties are flat maps by ID. Training rows pass through SetInTrainData, which groups
 * them by type and then by level. A task can be found by the row's key or by one of the ids in its
 * TaskIds.
 */
#include "features/guilds/guild/GuildData.h"

#include "engine/core/Lists.h"

namespace game {

bool GuildTaskData::CheckTaskInData(int64_t id) const {
  PATCHABLE(this, id);
  return Contains(TaskIds, id);
}

void GuildData::LoadGuidTaskDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mTaskItemList, "guild_tasks/guild_task", &GuildTaskData::ID, Repeated::kFails);
}

void GuildData::LoadGuidTaskBaseDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mTaskBaseItemList, "guild_task_bases/guild_task_base", &GuildTaskBaseData::ID,
                       Repeated::kFails);
}

void GuildData::LoadGuidTrainDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Emptied first, since SetInTrainData adds to the groups it finds: on a reload, levelDic would
  // otherwise grow by the same rows again.
  ConfigFile(o).Empty(mTrainsList).Each<GuildTrainData>("guild_trainings/guild_training", SetInTrainData);
}

void GuildData::LoadGuidTrainPropDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mTrainPropsList, "guild_training_propertys/guild_training_property",
                       &GuildTrainPropData::ID);
}

void GuildData::SetInTrainData(const Own<GuildTrainData>& data) {
  PATCHABLE(data);
  GuildTrainsData& trains = mTrainsList.FindOrAdd(data->Type);
  trains.Type = data->Type;
  trains.TrainList.Store(data->Level, data);
  // Adds one element for each row, under the role level it needs: three rows of a type that need
  // level 30 leave three elements under 30.
  trains.levelDic[data->NeedRoleLv].push_back(data->NeedRoleLv);
}

GuildTaskData* GuildData::GetGuildTaskData(int64_t id) {
  PATCHABLE(id);
  return mTaskItemList.Find(id);
}

GuildTaskData* GuildData::GetGuildTaskDataByTaskId(int64_t id) {
  PATCHABLE(id);
  // Goes through the rows until one lists the id, so the cost grows with the table, and the first
  // match wins. With TaskIds 101 and 102 in a row, either id finds it. It doesn't go through
  // CheckTaskInData, so a script's patch of that method has no effect here.
  for (const auto& [key, row] : mTaskItemList)
    if (Contains(row->TaskIds, id)) return row.Get();
  return nullptr;
}

GuildTaskBaseData* GuildData::GetGuildTaskBaseData(int pos) {
  PATCHABLE(pos);
  return mTaskBaseItemList.Find(pos);
}

GuildTrainsData* GuildData::GetGuildTrainData(int type) {
  PATCHABLE(type);
  return mTrainsList.Find(type);
}

GuildTrainPropData* GuildData::GetGuildTrainPropData(int id) {
  PATCHABLE(id);
  return mTrainPropsList.Find(id);
}

std::vector<GuildTrainsData*> GuildData::GetGuildTrainList() {
  PATCHABLE();
  return mTrainsList.List();
}

int GuildData::GetCanTrainLevel(int roleLevel) {
  PATCHABLE(roleLevel);
  return 0;
}

}  // namespace game
