/*
 * Shares the war's four tables as static maps, so the static getters need no instance. The Find
 * getters return pointers to rows that the maps own, and the two award getters return a single
 * field by value.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "features/pvp/wars/EndureWorldWarRows.h"

namespace game {

// The guilds' war for territories.
class EndureWorldWarData : public IConfigData {
 public:
  IN_TIER(EndureWorldWarData, Extend, 47);

  // By TerritoryID; the first row of a territory is the one kept.
  static inline RowMap<int, EndureWorldMap> mEndureWorldMapDic;
  // By PosID, and just the rows that have a place on the screen.
  static inline RowMap<int, EndureWorldDefencesMapItem> mEndureWorldDefencesMapItemDic;
  static inline RowMap<int, WorldWarConfig> mWorldWarConfigDic;
  static inline RowMap<int, StatueItem> mStatueDic;

  void Init() override;
  void Clear() override;
  static void LoadTerritoriesComplete(const Own<Object>& o, const Value& obj);
  static void LoadDefencesComplete(const Own<Object>& o, const Value& obj);
  static void LoadSettingsComplete(const Own<Object>& o, const Value& obj);
  void LoadStatuesComplete(const Own<Object>& o, const Value& obj);

  static EndureWorldMap* GetEndureWorldMapItem(int TerritoryID);
  static int64_t GetDailyAwardIDById(int TerritoryID);
  static int64_t GetGuildLeaderAward(int TerritoryID);
  static EndureWorldDefencesMapItem* GetEndureWorldDefencesMapItem(int PosID);
  static WorldWarConfig* GetWorldWarConfigItem(int ID);
  static StatueItem* GetStatueItemById(int id);
};

}  // namespace game
