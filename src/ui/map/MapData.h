#pragma once

#include "config/IConfigData.h"
#include "ui/map/MapRows.h"

namespace game {

// The tables of the maps: the scenes' pictures and fixed points, the map of the
// world, and the NPCs to walk to.
class MapData : public IConfigData {
 public:
  IN_TIER(MapData, Extend, 17);

  static inline RowMap<std::string, MapPrperty> mMapDic;
  static inline RowMap<std::string, SceneIdComparision> mSceneNpcDic;  // by scene, also of its group
  static inline RowMap<std::string, MapBigData> mMapBigItemDic;
  static inline RowMap<int64_t, MapSceneNpcListData> mMapSceneNpcListDataList;  // likewise

  void Init() override;
  void Clear() override;  // keeps the scenes and the map of the world

  static MapPrperty* GetMapDataById(const std::string& id);
  static SceneIdComparision* GetSceneNpcData(const std::string& id);
  static std::string GetSceneNameById(const std::string& id);
  static MapBigData* GetMapBigData(const std::string& id);
  static std::vector<MapBigItemData*> GetMapPossBySceneID(const std::string& id, int sceneid);
  static MapSceneNpcListData* GetMapNpcData(int64_t id);
  static Color HexToColor(const std::string& hex);  // "rrggbbaa"; empty is white

 private:
  OPEN_TO_SCRIPTS;

  static void LoadMapPropertyComplete(const Own<Object>& o, const Value& obj);
  static void LoadScenesComplete(const Own<Object>& o, const Value& obj);
  static void LoadBigMapComplete(const Own<Object>& o, const Value& obj);
  static void LoadNpcListsComplete(const Own<Object>& o, const Value& obj);
};

}  // namespace game
