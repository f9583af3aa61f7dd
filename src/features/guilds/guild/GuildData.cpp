/*
 * Names the loader that goes with each guild config and fills the tables of the organisation:
 * flags, positions, main-page entries, welfare, settings and welcomes. A loader wraps the object
 * it is given in a ConfigFile, which reads the rows under a path and stores them in a static map
 * under the chosen key field. The lookups below read the same maps, so they find nothing until the
 * loaders have run. Clear empties the tables of all the guild's source files, not just those
 * filled here.
 */
#include "features/guilds/guild/GuildData.h"

#include "config/loading/CachedConfigs.h"

namespace game {

void GuildData::Init() {
  PATCHABLE(this);
  // A new table needs an entry here as well as its loader and its place in Clear. The name is that
  // of the config, while the path to its rows stands in the loader: guild_flag is read from
  // guild_flags/guild_flag.
  LoadConfigs({
      {"guild_flag", LoadFlagDataComplete},
      {"guild_position", LoadGuidPositionDataComplete},
      {"guild_main", LoadGuidMainItemDataComplete},
      {"guild_task", LoadGuidTaskDataComplete},
      {"guild_task_base", LoadGuidTaskBaseDataComplete},
      {"guild_training", LoadGuidTrainDataComplete},
      {"guild_training_property", LoadGuidTrainPropDataComplete},
      {"guild_welfare", LoadGuidWelfareItemDataComplete},
      {"guild_build", LoadGuidBuildDataComplete},
      {"guild_setting", LoadGuidSettingDataComplete},
      {"guild_active_redpack", LoadGuildActiveRedpackDataComplete},
      {"guild_redpack", LoadGuildRedpackDataComplete},
      {"guild_fast_answer", LoadGuildFastAnswerDataComplete},
      {"guild_big_wage", LoadGuildBigWageDataComplete},
      {"guild_wage", LoadGuildWageDataComplete},
  });
  // These loaders have the same signature as those above, but are handed to the cached route. The
  // one for guild_chase fills a single object, the others fill maps.
  LoadCachedConfigs({
      {"guild_gather", LoadGuildGatherDataComplete},
      {"guild_welcome", LoadGuildWelcomeDataComplete},
      {"guild_chase", LoadGuild_chaseDataComplete},
      {"guild_donate", LoadGuild_donateDataComplete},
  });
}

void GuildData::Clear() {
  PATCHABLE(this);
  // The tables are static and outlive any GuildData object, so they have to be emptied by name.
  // One left out of this list would keep its rows.
  ClearWith(mFlagList, mPositionList, mMainItemList, mTaskItemList, mTaskBaseItemList, mTrainsList,
            mTrainPropsList, mWelfaresList, mBuildsList, mGuildSettingList, mGuildActiveRedpackDataList,
            mGuildRedpackDataList, mGuildFastAnswerDataList, mGuildBigWageDataList, mGuildWageDataList,
            mGuildGatherDataList, mGuildWelcomeItemDic, mGuildDonateDataDic, mGuildChaseItem);
}

void GuildData::LoadFlagDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // With kFails a second row of the same ID is an error and doesn't replace the first.
  ConfigFile(o).Reload(mFlagList, "guild_flags/guild_flag", &GuildFlagData::ID, Repeated::kFails);
}

void GuildData::LoadGuidPositionDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // The key is the Position field, which is what GetGuildPositionData is asked with.
  ConfigFile(o).Reload(mPositionList, "guild_positions/guild_position", &GuildPositionData::Position,
                       Repeated::kFails);
}

void GuildData::LoadGuidMainItemDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mMainItemList, "guild_mains/guild_main", &GuildMainData::ID, Repeated::kFails);
}

void GuildData::LoadGuidWelfareItemDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mWelfaresList, "guild_welfares/guild_welfare", &GuildWelfareData::ID,
                       Repeated::kFails);
}

void GuildData::LoadGuidSettingDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mGuildSettingList, "guild_settings/guild_setting", &GuildSettingData::Level);
}

void GuildData::LoadGuildWelcomeDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mGuildWelcomeItemDic, "guild_welcomes/guild_welcome", &GuildWelcomeItemData::ID,
                       Repeated::kFails);
}

std::vector<GuildFlagData*> GuildData::GetFlagList() {
  PATCHABLE();
  // The vector is the caller's own, but its pointers own nothing: don't keep one across Clear or
  // another load.
  return mFlagList.List();
}

GuildFlagData* GuildData::GetFlagData(int64_t id) {
  PATCHABLE(id);
  return mFlagList.Find(id);
}

GuildPositionData* GuildData::GetGuildPositionData(int pos) {
  PATCHABLE(pos);
  return mPositionList.Find(pos);
}

std::vector<GuildPositionData*> GuildData::GetGuildPositionList() {
  PATCHABLE();
  return mPositionList.List();
}

GuildSettingData* GuildData::GetGuildSetting() {
  PATCHABLE();
  // The key is a level, so this is the row of level 1, or null if the file has none.
  return mGuildSettingList.Find(1);
}

std::vector<GuildMainData*> GuildData::GetMainItemList() {
  PATCHABLE();
  return mMainItemList.List();
}

std::vector<GuildWelfareData*> GuildData::GetWelfareItemList() {
  PATCHABLE();
  return mWelfaresList.List();
}

}  // namespace game
