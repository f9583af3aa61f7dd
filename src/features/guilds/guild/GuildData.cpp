#include "features/guilds/guild/GuildData.h"

namespace game {

void GuildData::Init() {
  PATCHABLE(this);
  LoadConfig("guild_flag", LoadFlagDataComplete);
  LoadConfig("guild_position", LoadGuidPositionDataComplete);
  LoadConfig("guild_main", LoadGuidMainItemDataComplete);
  LoadConfig("guild_task", LoadGuidTaskDataComplete);
  LoadConfig("guild_task_base", LoadGuidTaskBaseDataComplete);
  LoadConfig("guild_training", LoadGuidTrainDataComplete);
  LoadConfig("guild_training_property", LoadGuidTrainPropDataComplete);
  LoadConfig("guild_welfare", LoadGuidWelfareItemDataComplete);
  LoadConfig("guild_build", LoadGuidBuildDataComplete);
  LoadConfig("guild_setting", LoadGuidSettingDataComplete);
  LoadConfig("guild_active_redpack", LoadGuildActiveRedpackDataComplete);
  LoadConfig("guild_redpack", LoadGuildRedpackDataComplete);
  LoadConfig("guild_fast_answer", LoadGuildFastAnswerDataComplete);
  LoadConfig("guild_big_wage", LoadGuildBigWageDataComplete);
  LoadConfig("guild_wage", LoadGuildWageDataComplete);
  LoadConfig("guild_gather", LoadGuildGatherDataComplete);
  LoadConfig("guild_welcome", LoadGuildWelcomeDataComplete);
  LoadConfig("guild_chase", LoadGuild_chaseDataComplete);
  LoadConfig("guild_donate", LoadGuild_donateDataComplete);
}

void GuildData::Clear() {
  PATCHABLE(this);
  IConfigData::Clear();
  mFlagList.clear();
  mPositionList.clear();
  mMainItemList.clear();
  mTaskItemList.clear();
  mTaskBaseItemList.clear();
  mTrainsList.clear();
  mTrainPropsList.clear();
  mWelfaresList.clear();
  mBuildsList.clear();
  mGuildSettingList.clear();
  mGuildActiveRedpackDataList.clear();
  mGuildRedpackDataList.clear();
  mGuildFastAnswerDataList.clear();
  mGuildBigWageDataList.clear();
  mGuildWageDataList.clear();
  mGuildGatherDataList.clear();
  mGuildWelcomeItemDic.clear();
  mGuildDonateDataDic.clear();
  mGuildChaseItem = nullptr;
}

void GuildData::LoadFlagDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  mFlagList.Reload(o, "guild_flags/guild_flag", &GuildFlagData::ID, Repeated::kFails);
}

void GuildData::LoadGuidPositionDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  mPositionList.Reload(o, "guild_positions/guild_position", &GuildPositionData::Position, Repeated::kFails);
}

void GuildData::LoadGuidMainItemDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  mMainItemList.Reload(o, "guild_mains/guild_main", &GuildMainData::ID, Repeated::kFails);
}

void GuildData::LoadGuidWelfareItemDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  mWelfaresList.Reload(o, "guild_welfares/guild_welfare", &GuildWelfareData::ID, Repeated::kFails);
}

void GuildData::LoadGuidSettingDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  mGuildSettingList.Reload(o, "guild_settings/guild_setting", &GuildSettingData::Level);
}

void GuildData::LoadGuildWelcomeDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  mGuildWelcomeItemDic.Reload(o, "guild_welcomes/guild_welcome", &GuildWelcomeItemData::ID, Repeated::kFails);
}

std::vector<GuildFlagData*> GuildData::GetFlagList() {
  PATCHABLE();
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
