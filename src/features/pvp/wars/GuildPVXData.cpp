/*
 * Loads the five tables for a guild's tower defence and looks rows up in them. A loader empties
 * its table and passes the file's nodes one by one to the matching Add method, which stores a row
 * under a key column. Four of the tables are then searched directly by that key. The awards are
 * different: their key is text for a level or a range of levels, so GetAwardItem has to go through
 * them.
 */
#include "features/pvp/wars/GuildPVXData.h"

#include "app/tools/DelimitedText.h"
#include "config/ConfigFile.h"
#include "config/binary/TbXmlNode.h"

namespace game {

void GuildPVXData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"tower_build_level_info", LoadLevelsComplete},
      {"tower_guildPVXAward", LoadAwardsComplete},
      {"tower_defence_born_info", LoadPointsComplete},
      {"tower_defence_item_skill_info", LoadSkillsComplete},
      {"tower_guildPVXSummonPartner", {this, &GuildPVXData::LoadSummonsComplete}},
  });
}

void GuildPVXData::Clear() {
  PATCHABLE(this);
  ClearWith(mGuildPVXDataDic, mGuildPVXAwardDataDic, mGuildPVXPointDataDic, mGuildPVXSkillDataDic,
            mGuildPVXSummonDataDic);
}

void GuildPVXData::LoadLevelsComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Empty(mGuildPVXDataDic)
      .Each("tower_build_level_infos/tower_build_level_info", AddGuildPVXDataData);
}

void GuildPVXData::LoadAwardsComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Empty(mGuildPVXAwardDataDic).Each("guildPVXAwards/guildPVXAward", AddGuildPVXAwardDataData);
}

void GuildPVXData::LoadPointsComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Empty(mGuildPVXPointDataDic)
      .Each("tower_defence_born_infos/tower_defence_born_info", AddGuildPVXPointDataData);
}

void GuildPVXData::LoadSkillsComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Empty(mGuildPVXSkillDataDic)
      .Each("tower_defence_item_skill_infos/tower_defence_item_skill_info", AddGuildPVXSkillDataData);
}

void GuildPVXData::LoadSummonsComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o)
      .Empty(mGuildPVXSummonDataDic)
      .Each("guildPVXSummonPartners/guildPVXSummonPartner", AddGuildPVXSummonDataData);
}

void GuildPVXData::AddGuildPVXDataData(const TbXmlNode& node) {
  PATCHABLE(node);
  // The key is the Level, not the row's Id, since GetItem asks by level.
  StoreRowOf(node, mGuildPVXDataDic, &GuildPVXItem::Level);
}

void GuildPVXData::AddGuildPVXAwardDataData(const TbXmlNode& node) {
  PATCHABLE(node);
  StoreRowOf(node, mGuildPVXAwardDataDic, &GuildPVXAwardItem::ID);
}

void GuildPVXData::AddGuildPVXPointDataData(const TbXmlNode& node) {
  PATCHABLE(node);
  StoreRowOf(node, mGuildPVXPointDataDic, &GuildPVXPointItem::TowerType);
}

void GuildPVXData::AddGuildPVXSkillDataData(const TbXmlNode& node) {
  PATCHABLE(node);
  // Keyed by SkillType; the row's ID and SkillId aren't used to find it.
  StoreRowOf(node, mGuildPVXSkillDataDic, &GuildPVXSkillItem::SkillType);
}

void GuildPVXData::AddGuildPVXSummonDataData(const TbXmlNode& node) {
  PATCHABLE(node);
  StoreRowOf(node, mGuildPVXSummonDataDic, &GuildPVXSummonItem::PartnerId);
}

GuildPVXItem* GuildPVXData::GetItem(int Level) {
  PATCHABLE(Level);
  return mGuildPVXDataDic.Find(Level);
}

int GuildPVXData::GetAwardItem(int Level) {
  PATCHABLE(Level);
  // Goes through a copy of the table, so the iteration doesn't depend on the shared map staying
  // unchanged. The first range that holds the level decides, so overlapping ranges are settled by
  // the table's order.
  for (const auto& [levels, award] : RowMap(mGuildPVXAwardDataDic)) {
    std::vector<DelimitedText> ends = DelimitedText{levels, ",", true}.Parts();
    // Both ends are inclusive. The index ends.size() > 1 is 1 for a range and 0 for a single
    // level: "3,6" matches levels 3 to 6, and "5" is compared with itself at both ends and matches
    // just 5.
    if (DelimitedForm<int>::Read(ends[0]) <= Level &&
        Level <= DelimitedForm<int>::Read(ends[ends.size() > 1]))
      return award->AwardNum;
  }
  // Reached when no range holds the level, and also while the table is still empty.
  return 1;
}

GuildPVXPointItem* GuildPVXData::GetPointItem(int Level) {
  PATCHABLE(Level);
  return mGuildPVXPointDataDic.Find(Level);
}

GuildPVXSkillItem* GuildPVXData::GetSkillItem(int skillType) {
  PATCHABLE(skillType);
  return mGuildPVXSkillDataDic.Find(skillType);
}

GuildPVXSummonItem* GuildPVXData::GetSummonItem(int partnerId) {
  PATCHABLE(partnerId);
  return mGuildPVXSummonDataDic.Find(partnerId);
}

}  // namespace game
