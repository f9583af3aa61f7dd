/*
 * Loads the red packets, quick answers, wages, gathering and chase, and answers lookups on them.
 * Two wage tables stand side by side: mGuildBigWageDataList has groups with items inside,
 * mGuildWageDataList has single rows by Wages_id. The chase is one object that rows are merged
 * into, and has no lookup here. A missing id is answered with null, except in GetGuildWageList,
 * which answers with no value.
 */
#include "app/log/LogManager.h"
#include "features/guilds/guild/GuildData.h"

namespace game {

void GuildData::LoadGuildActiveRedpackDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mGuildActiveRedpackDataList, "guild_active_redpacks/guild_active_redpack",
                      &GuildActiveRedpackData::ID);
}

void GuildData::LoadGuildRedpackDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mGuildRedpackDataList, "guild_redpacks/guild_redpack", &GuildRedpackData::ID);
}

void GuildData::LoadGuildFastAnswerDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mGuildFastAnswerDataList, "guild_fast_answers/guild_fast_answer",
                      &GuildFastAnswerData::ID);
}

void GuildData::LoadGuildBigWageDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mGuildBigWageDataList, "guild_big_wages/guild_big_wage", &GuildBigWageData::ID);
}

void GuildData::LoadGuildWageDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Wages_id is the key, so that is the id GetGuildMyWage expects.
  ConfigFile(o).Reload(mGuildWageDataList, "guild_wages/guild_wage", &GuildWageData::Wages_id);
}

void GuildData::LoadGuildGatherDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mGuildGatherDataList, "guild_gathers/guild_gather", &GuildGatherData::ID);
}

void GuildData::LoadGuild_chaseDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile file(o);
  // A new object is made so that nothing from an earlier load shows through the merge. If the file
  // can't be used, the former object is left in place.
  if (file) mGuildChaseItem = Make<GuildChaseItem>();
  file.Merge(mGuildChaseItem, "guild_chases/guild_chase");
}

GuildActiveRedpackData* GuildData::GetGuildRedPackActiveData(int64_t id) {
  PATCHABLE(id);
  return mGuildActiveRedpackDataList.Find(id);
}

GuildActiveRedpackData* GuildData::GetGuildMaxRedPackData() {
  PATCHABLE();
  // Starting from 0 takes ids to be positive: 3, 9 and 5 give the row of 9. On an empty table the
  // search for 0 finds nothing, and the answer is null.
  int64_t largest = 0;
  for (const auto& [id, row] : mGuildActiveRedpackDataList) largest = std::max(largest, id);
  return mGuildActiveRedpackDataList.Find(largest);
}

std::vector<GuildActiveRedpackData*> GuildData::GetGuildRedPackDataList() {
  PATCHABLE();
  return mGuildActiveRedpackDataList.List();
}

GuildRedpackData* GuildData::GetGuildRedPackData(int64_t id) {
  PATCHABLE(id);
  return mGuildRedpackDataList.Find(id);
}

std::vector<GuildFastAnswerData*> GuildData::GetGuildFastAnswerList() {
  PATCHABLE();
  return mGuildFastAnswerDataList.List();
}

std::vector<GuildBigWageData*> GuildData::GetGuildWageItemList() {
  PATCHABLE();
  // The groups themselves; GetGuildWageList gives the items inside one of them.
  return mGuildBigWageDataList.List();
}

GuildBigWageData* GuildData::GetGuildWage(int id) {
  PATCHABLE(id);
  return mGuildBigWageDataList.Find(id);
}

std::optional<std::vector<GuildBigWageItemData*>> GuildData::GetGuildWageList(int id) {
  PATCHABLE(id);
  // Asked through GetGuildWage and not the map, so a script that patches that lookup changes this
  // list too.
  GuildBigWageData* group = GetGuildWage(id);
  // Keeps an unknown group apart from a known one that has no items.
  if (!group) return std::nullopt;
  std::vector<GuildBigWageItemData*> items = group->GuildBigWageItemDataList.List();
  // Written at each successful call, so calling this in a loop fills the log.
  LogManager::Log(" id ", id, " data list ", items.size());
  return items;
}

std::vector<GuildWageData*> GuildData::GetGuildMyWageList() {
  PATCHABLE();
  return mGuildWageDataList.List();
}

GuildWageData* GuildData::GetGuildMyWage(int id) {
  PATCHABLE(id);
  return mGuildWageDataList.Find(id);
}

GuildGatherData* GuildData::GetGatherData(int64_t id) {
  PATCHABLE(id);
  return mGuildGatherDataList.Find(id);
}

}  // namespace game
