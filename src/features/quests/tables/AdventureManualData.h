#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "features/quests/tables/AdventureManualRows.h"

namespace game {

// The adventure manual: a book of tasks, and the ranks that they lead to.
class AdventureManualData : public IConfigData {
 public:
  IN_TIER(AdventureManualData, Extend, 42);

  // The tasks by their quests: the ordinary ones and those for a promotion; then both for the player-built
  // scene.
  static inline RowMap<int64_t, AdventureManualItem> mConfigDic, mConfigDicJInji;
  static inline RowMap<int64_t, AdventureManualItem> mConfigDicDiy, mConfigDicDiyJInji;
  static inline RowMap<int, AdventureManualJobInfoItem> mConfigDicAdventureManualJobInfo;
  static inline RowMap<int, AdventureManualNinjaLevelItem> mConfigDicAdventureManualNinjaLevel;
  static inline RowMap<std::string, AdventureManualGlobalItem> mConfigDicAdventureManualNinjaGlobal;
  static inline RowMap<int, Adventure_book_offer_reward_config> mConfigDicAdventure_book_offer_reward_config;

  void Init() override;
  void Clear() override;
  void LoadConfigAdventure_manualComplete(const Own<Object>& o, const Value& obj);
  void LoadConfigAdventure_manual_DiyComplete(const Own<Object>& o, const Value& obj);
  void LoadConfigAdventure_manual_job_infoComplete(const Own<Object>& o, const Value& obj);
  void LoadConfigAdventure_manual_NinjaLevelComplete(const Own<Object>& o, const Value& obj);
  void LoadConfigAdventure_manual_globalComplete(const Own<Object>& o, const Value& obj);
  void LoadConfigAdventure_book_offer_reward_configComplete(const Own<Object>& o, const Value& obj);

  static AdventureManualItem* GetItem(int64_t id, int type);
  static AdventureManualItem* GetItemDiy(int64_t id, int type);
  static AdventureManualItem* GetItemByQuestId(int64_t questId);
  static AdventureManualJobInfoItem* GetAdventureManualJobInfoItem(int id);  // by job
  static AdventureManualNinjaLevelItem* GetAdventureManualNinjaLevelItem(int id);
  // The player-built scene has values of its own.
  static std::optional<std::string> GetAdventureManualGlobalValue(const std::string& id);
  static Adventure_book_offer_reward_config* GetAdventure_book_offer_reward_config(int id);  // by level
};

}  // namespace game
