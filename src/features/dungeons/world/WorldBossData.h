/*
 * Holds config rows in static tables shared by the whole process, with one loader callback for
 * each kind of file and static getters that need no instance. The loaders receive a whole file,
 * while the Add functions take a single XML node.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "features/dungeons/world/WorldBossRows.h"

namespace game {

class TbXmlNode;

// The world's bosses and elite monsters, their rewards, and the links in mails.
class WorldBossData : public IConfigData {
 public:
  IN_TIER(WorldBossData, Extend, 32);

  static inline RowMap<int, WorldBossItem> mWorldBossDic;
  static inline RowMap<int, WorldBossNationalityItem> mWorldBossNationalityDic;
  // The only table here keyed by text; mail links are looked up by a string id.
  static inline RowMap<std::string, MailConfItem> mMailConfItemDic;
  static inline RowMap<int, WorldBossRewardItem> mWorldBossRewardItemDic;
  static inline RowMap<int, WorldBossPersonalRewardItem> mWorldBossPersonalRewardItemDic;

  void Init() override;
  void Clear() override;
  static void LoadWorldBossComplete(const Own<Object>& o, const Value& obj);
  static void LoadMailConfigComplete(const Own<Object>& o, const Value& obj);
  static void LoadWorldBossPersonalRewardConfigComplete(const Own<Object>& o, const Value& obj);
  static void LoadWorldWorldEliteComplete(const Own<Object>& o, const Value& obj);

  static void LoadWorldBossNationalityComplete(const Own<Object>& o, const Value&);
  static void AddWorldBossData(const TbXmlNode& node);
  static void AddWorldBossNationalityData(const TbXmlNode& node);
  static std::vector<WorldBossItem*> GetWorldBossItemList();  // without the elite
  static std::vector<WorldBossItem*> GetAllWorldBossItemList();
  // Gives out the map itself by non-const reference, so a change made by the caller changes what
  // others read. The list getters above return a vector of their own instead.
  static RowMap<int, WorldBossItem>& GetWorldBossItemDic();
  static WorldBossItem* GetWorldBossItem(int id);
  static std::vector<WorldBossNationalityItem*> GetWorldBossNationalityList();
  static RowMap<int, WorldBossNationalityItem>& GetWorldBossNationalityDic();
  static WorldBossNationalityItem* GetWorldBossNationalityItem(int id);
  static MailConfItem* ByIdGetMailConfItem(const std::string& id);
  // Rewards are found from two values, the boss type first and then the rank within it.
  static int GetWorldBossRewardId(int bossType, int rank);
  static int GetWorldBossPersonalRewardId(int bossType, int rank);  // 0 outside all bands
};

}  // namespace game
