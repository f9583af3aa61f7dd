/*
 * Loads the six tables of the adventure manual into static maps and looks rows up in them. Init
 * names a callback for each table, and each callback fills its own map or pair of maps. The two
 * task tables go through ReadManualTasks, which parts promotion tasks from ordinary ones, and the
 * task getters repeat that choice by type. The lookups do not start a load themselves, so they
 * find only what the callbacks have stored.
 */
#include "features/quests/tables/AdventureManualData.h"

#include "app/settings/GlobalData.h"

namespace game {

namespace {

using ManualTasks = RowMap<int64_t, AdventureManualItem>;
// Used both to sort rows on loading and to choose the map on lookup; the two must agree or
// promotion tasks are not found.
constexpr int kPromotionTask = 1;

// Adds each row to one of the two maps and does not empty them first.
void ReadManualTasks(const Own<Object>& file, std::string_view path, ManualTasks& ordinary,
                     ManualTasks& promotions) {
  ConfigFile(file).Each<AdventureManualItem>(path, [&](const Own<AdventureManualItem>& row) {
    (row->Type == kPromotionTask ? promotions : ordinary).Store(row->ProxyID, row);
  });
}

}  // namespace

void AdventureManualData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"adventure_manual",
       {this, &AdventureManualData::LoadConfigAdventure_manualComplete},
       Versions::Channel},
      {"adventure_manual_job_info",
       {this, &AdventureManualData::LoadConfigAdventure_manual_job_infoComplete},
       Versions::Channel},
      {"adventure_manual_NinjaLevel",
       {this, &AdventureManualData::LoadConfigAdventure_manual_NinjaLevelComplete},
       Versions::Channel},
      {"adventure_manual_global",
       {this, &AdventureManualData::LoadConfigAdventure_manual_globalComplete},
       Versions::Channel},
      {"adventure_book_offer_reward_config",
       {this, &AdventureManualData::LoadConfigAdventure_book_offer_reward_configComplete},
       Versions::Channel},
      {"adventure_manual_diy",
       {this, &AdventureManualData::LoadConfigAdventure_manual_DiyComplete},
       Versions::Channel},
  });
}

void AdventureManualData::Clear() {
  PATCHABLE(this);
  // The maps are static and outlive any one instance, so a map added to the class has to be added
  // here too, or its rows stay behind.
  ClearWith(mConfigDic, mConfigDicJInji, mConfigDicDiy, mConfigDicDiyJInji, mConfigDicAdventureManualJobInfo,
            mConfigDicAdventureManualNinjaLevel, mConfigDicAdventureManualNinjaGlobal,
            mConfigDicAdventure_book_offer_reward_config);
}

void AdventureManualData::LoadConfigAdventure_manualComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ReadManualTasks(o, "adventure_manuals/adventure_manual", mConfigDic, mConfigDicJInji);
}

void AdventureManualData::LoadConfigAdventure_manual_DiyComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // Has the same row type as the ordinary manual but maps of its own, so one quest can have a
  // different row in each.
  ReadManualTasks(o, "adventure_manual_diys/adventure_manual_diy", mConfigDicDiy, mConfigDicDiyJInji);
}

void AdventureManualData::LoadConfigAdventure_manual_job_infoComplete(const Own<Object>& o,
                                                                      const Value& obj) {
  PATCHABLE(this, o, obj);
  // Keyed by Job, although the rows also have an ID; the getter's `id` is therefore a job.
  ConfigFile(o).Merge(mConfigDicAdventureManualJobInfo,
                      "adventure_manual_job_infos/adventure_manual_job_info",
                      &AdventureManualJobInfoItem::Job);
}

void AdventureManualData::LoadConfigAdventure_manual_NinjaLevelComplete(const Own<Object>& o,
                                                                        const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Merge(mConfigDicAdventureManualNinjaLevel,
                      "adventure_manual_NinjaLevels/adventure_manual_NinjaLevel",
                      &AdventureManualNinjaLevelItem::ID);
}

void AdventureManualData::LoadConfigAdventure_manual_globalComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Merge(mConfigDicAdventureManualNinjaGlobal,
                      "adventure_manual_globals/adventure_manual_global", &AdventureManualGlobalItem::ID);
}

void AdventureManualData::LoadConfigAdventure_book_offer_reward_configComplete(const Own<Object>& o,
                                                                               const Value& obj) {
  PATCHABLE(this, o, obj);
  // Keyed by Level and not by ID, so that the getter can be asked with a player's level.
  ConfigFile(o).Merge(mConfigDicAdventure_book_offer_reward_config,
                      "adventure_book_offer_reward_configs/adventure_book_offer_reward_config",
                      &Adventure_book_offer_reward_config::Level);
}

// `id` is a quest's ID. The type must be that of the row: an ordinary task asked for with type 1
// is not found.
AdventureManualItem* AdventureManualData::GetItem(int64_t id, int type) {
  PATCHABLE(id, type);
  return (type == kPromotionTask ? mConfigDicJInji : mConfigDic).Find(id);
}

// Same rule as GetItem, on the maps of the player-built scene.
AdventureManualItem* AdventureManualData::GetItemDiy(int64_t id, int type) {
  PATCHABLE(id, type);
  return (type == kPromotionTask ? mConfigDicDiyJInji : mConfigDicDiy).Find(id);
}

// For callers that know the quest but not the type. The ordinary task wins when both maps have the
// quest; the maps of the player-built scene are not searched.
AdventureManualItem* AdventureManualData::GetItemByQuestId(int64_t questId) {
  PATCHABLE(questId);
  AdventureManualItem* ordinary = mConfigDic.Find(questId);
  return ordinary ? ordinary : mConfigDicJInji.Find(questId);
}

AdventureManualJobInfoItem* AdventureManualData::GetAdventureManualJobInfoItem(int id) {
  PATCHABLE(id);
  return mConfigDicAdventureManualJobInfo.Find(id);
}

AdventureManualNinjaLevelItem* AdventureManualData::GetAdventureManualNinjaLevelItem(int id) {
  PATCHABLE(id);
  return mConfigDicAdventureManualNinjaLevel.Find(id);
}

std::optional<std::string> AdventureManualData::GetAdventureManualGlobalValue(const std::string& id) {
  PATCHABLE(id);
  // While IsDIYOpen is set, "KEY" is looked up as "KEY_diy", with no return to the plain key: a
  // value without a "_diy" row then comes back as nothing.
  return FieldOrNothing(mConfigDicAdventureManualNinjaGlobal.Find(GlobalData::IsDIYOpen ? id + "_diy" : id),
                        &AdventureManualGlobalItem::Value);
}

Adventure_book_offer_reward_config* AdventureManualData::GetAdventure_book_offer_reward_config(int id) {
  PATCHABLE(id);
  return mConfigDicAdventure_book_offer_reward_config.Find(id);
}

}  // namespace game
