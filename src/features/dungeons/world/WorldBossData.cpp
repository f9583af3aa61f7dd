/*
 * Loads the world bosses, elites, nationalities, mails and personal rewards, and answers lookups
 * in them. Bosses and elites come from separate files but share one map, told apart by IsEliteNpc.
 * The nationality file is requested from within the boss handler, the other four by Init. The
 * lookups read the maps directly and do not start a load.
 */
#include "features/dungeons/world/WorldBossData.h"

#include "config/ConfigFile.h"
#include "config/binary/TbXmlNode.h"

namespace game {

void WorldBossData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"world_boss", LoadWorldBossComplete},
      {"mail_config", LoadMailConfigComplete},
      {"world_boss_personal_reward", LoadWorldBossPersonalRewardConfigComplete},
      {"world_elite", LoadWorldWorldEliteComplete},
  });
}

void WorldBossData::Clear() {
  PATCHABLE(this);
  ClearWith(mWorldBossDic, mWorldBossNationalityDic, mMailConfItemDic, mWorldBossRewardItemDic,
            mWorldBossPersonalRewardItemDic);
}

void WorldBossData::LoadWorldBossComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Emptying the map here also drops elites, so their file has to be handled after this one. The
  // nationalities are requested only if reading the bosses reports success.
  if (ConfigFile(o).Empty(mWorldBossDic).Each("world_bosss/world_boss", AddWorldBossData))
    LoadConfig("world_boss_nationality", LoadWorldBossNationalityComplete);
}

void WorldBossData::LoadMailConfigComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mMailConfItemDic, "mail_configs/mail_config", &MailConfItem::ID);
}

void WorldBossData::LoadWorldBossPersonalRewardConfigComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Empty(mWorldBossPersonalRewardItemDic)
      .Each<WorldBossPersonalRewardItem>("world_bosss/Property", [](const auto& row) {
        // Rebuilt from the row's own list, so a band can also be found by its exact rank.
        row->mBossRankRewardItemDic.clear();
        for (const auto& band : row->mBossRankRewardItemList)
          row->mBossRankRewardItemDic.Store(band->Rank, band);
        mWorldBossPersonalRewardItemDic.Store(row->BossType, row);
      });
}

void WorldBossData::LoadWorldWorldEliteComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Adds to the bosses' map without emptying it, as the bosses are already in there.
  ConfigFile(o).Each("world_elite/world_boss", AddWorldBossData);
}

void WorldBossData::LoadWorldBossNationalityComplete(const Own<Object>& o, const Value& argument2) {
  PATCHABLE(o, argument2);
  ConfigFile(o)
      .Empty(mWorldBossNationalityDic)
      .Each("world_boss_nationalitys/world_boss_nationality", AddWorldBossNationalityData);
}

void WorldBossData::AddWorldBossData(const TbXmlNode& node) {
  PATCHABLE(node);
  // Used for both the boss and the elite file; the ids of the two share one key space.
  StoreRowOf(node, mWorldBossDic, &WorldBossItem::ID);
}

void WorldBossData::AddWorldBossNationalityData(const TbXmlNode& node) {
  PATCHABLE(node);
  StoreRowOf(node, mWorldBossNationalityDic, &WorldBossNationalityItem::ID);
}

std::vector<WorldBossItem*> WorldBossData::GetWorldBossItemList() {
  PATCHABLE();
  // Leaves out the elites, which GetAllWorldBossItemList includes.
  return AllWhere(mWorldBossDic, &WorldBossItem::IsEliteNpc, 0);
}

std::vector<WorldBossItem*> WorldBossData::GetAllWorldBossItemList() {
  PATCHABLE();
  return mWorldBossDic.List();
}

RowMap<int, WorldBossItem>& WorldBossData::GetWorldBossItemDic() {
  PATCHABLE();
  // This is the live map and not a copy: changes made through it are seen by the other lookups,
  // and a reload or Clear changes it under the caller.
  return mWorldBossDic;
}

WorldBossItem* WorldBossData::GetWorldBossItem(int id) {
  PATCHABLE(id);
  return mWorldBossDic.Find(id);
}

std::vector<WorldBossNationalityItem*> WorldBossData::GetWorldBossNationalityList() {
  PATCHABLE();
  return mWorldBossNationalityDic.List();
}

RowMap<int, WorldBossNationalityItem>& WorldBossData::GetWorldBossNationalityDic() {
  PATCHABLE();
  return mWorldBossNationalityDic;
}

WorldBossNationalityItem* WorldBossData::GetWorldBossNationalityItem(int id) {
  PATCHABLE(id);
  return mWorldBossNationalityDic.Find(id);
}

MailConfItem* WorldBossData::ByIdGetMailConfItem(const std::string& id) {
  PATCHABLE(id);
  // Mails are keyed by text, unlike the number keys of the bosses.
  return mMailConfItemDic.Find(id);
}

int WorldBossData::GetWorldBossRewardId(int bossType, int rank) {
  PATCHABLE(bossType, rank);
  const WorldBossRewardItem* rewards = mWorldBossRewardItemDic.Find(bossType);
  // The rank must match an entry exactly; it is not placed in a band as in
  // GetWorldBossPersonalRewardId.
  return rewards ? rewards->mBossRankRewardItemDic.Get(rank, &BossRankRewardItem::Reward) : 0;
}

int WorldBossData::GetWorldBossPersonalRewardId(int bossType, int rank) {
  PATCHABLE(bossType, rank);
  const auto* bands =
      mWorldBossPersonalRewardItemDic.Find(bossType, &WorldBossPersonalRewardItem::mBossRankRewardItemList);
  // Each band runs from its Rank up to the next one's, so the list must rise by Rank. The last
  // entry only marks the end: with entries at 1, 4 and 11, rank 11 and beyond get 0.
  if (!bands || bands->empty() || rank >= bands->back()->Rank) return 0;
  auto above = std::ranges::find_if(*bands, [&](const auto& band) { return band->Rank > rank; });
  // The entry before the first higher one holds the rank. With entries at 1, 4 and 11, rank 3
  // stops at 4 and gets the reward of entry 1. Rank 0 stops at the first entry, which has none
  // before it, and gets 0.
  return above == bands->begin() ? 0 : above[-1]->Reward;
}

}  // namespace game
