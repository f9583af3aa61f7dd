/*
 * Loads four configuration tables into static maps and answers look-ups from them. Init pairs each
 * table's name with the function that fills its map, so look-ups have rows to find only after that
 * function has run. They hand out plain pointers to rows the maps hold, null for an unknown key,
 * so callers should not keep them across a reload.
 */
#include "ui/map/MapData.h"

#include <charconv>

#include "app/tools/GameTools.h"
#include "engine/core/math/Colors.h"

namespace game {

void MapData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"mapproperty", LoadMapPropertyComplete},
      {"sceneidcomparision", LoadScenesComplete},
      {"map_big_positon", LoadBigMapComplete},
      {"map_scenes_npclist", LoadNpcListsComplete},
  });
}

void MapData::Clear() {
  PATCHABLE(this);
  ClearWith(mMapDic, mMapSceneNpcListDataList);
}

void MapData::LoadMapPropertyComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mMapDic, "mappropertys/mapproperty", &MapPrperty::MapId, Repeated::kFails);
}

void MapData::LoadScenesComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Empty(mSceneNpcDic)
      .Each<SceneIdComparision>(
          "sceneidcomparisions/sceneidcomparision", [](const Own<SceneIdComparision>& row) {
            mSceneNpcDic.Store(row->ID, row, Repeated::Logged(" mSceneNpcDic  ContainsKey "));
            // The same row is stored for each scene of its group: ID 10 with group 11 and 12
            // answers for all three.
            for (const std::string& scene : row->GroupId) mSceneNpcDic.Store(scene, row);
          });
}

void MapData::LoadBigMapComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mMapBigItemDic, "map_big_positons/map_big_positon", &MapBigData::ID, Repeated::kFails);
}

void MapData::LoadNpcListsComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  auto& lists = mMapSceneNpcListDataList;
  ConfigFile(o).Empty(lists).Each<MapSceneNpcListData>("map_scenes_npclist/MapSceneNpcList",
                                                       [&](const Own<MapSceneNpcListData>& row) {
                                                         lists.Store(row->ID, row);
                                                         // This map has numeric keys while the group lists
                                                         // its scenes as text, hence the parsing.
                                                         for (const std::string& scene : row->GroupId)
                                                           lists.Store(GameTools::LongParse(scene), row);
                                                       });
}

MapPrperty* MapData::GetMapDataById(const std::string& id) {
  PATCHABLE(id);
  return mMapDic.Find(id);
}

SceneIdComparision* MapData::GetSceneNpcData(const std::string& id) {
  PATCHABLE(id);
  return mSceneNpcDic.Find(id);
}

std::string MapData::GetSceneNameById(const std::string& id) {
  PATCHABLE(id);
  return mSceneNpcDic.Get(id, &SceneIdComparision::SceneName);
}

MapBigData* MapData::GetMapBigData(const std::string& id) {
  PATCHABLE(id);
  return mMapBigItemDic.Find(id);
}

// An unknown page gives an empty list, just as a page without points in that scene does.
std::vector<MapBigItemData*> MapData::GetMapPossBySceneID(const std::string& id, int sceneid) {
  PATCHABLE(id, sceneid);
  const MapBigData* page = mMapBigItemDic.Find(id);
  if (!page) return {};
  return AllWhere(page->MapItemList, &MapBigItemData::SceneId, sceneid);
}

MapSceneNpcListData* MapData::GetMapNpcData(int64_t id) {
  PATCHABLE(id);
  return mMapSceneNpcListDataList.Find(id);
}

Color MapData::HexToColor(const std::string& hex) {
  PATCHABLE(hex);
  constexpr size_t kDigits = 8;
  if (hex.empty()) return kWhite;
  uint32_t bits = 0;
  // The length is tested first so that the eight digits can be addressed. Parsing must reach the
  // end of the eighth, so a prefix such as # or 0x throws; anything after the eighth is ignored.
  if (hex.size() < kDigits || std::from_chars(&hex[0], &hex[kDigits], bits, 16).ptr != &hex[kDigits])
    throw Error("\"{}\" is no colour of eight hexadecimal digits", hex);
  // Each byte becomes a share of 255: ff800040 gives about 1, 0.5, 0 and 0.25.
  return ToColor(Vector4(bits >> 24, uint8_t(bits >> 16), uint8_t(bits >> 8), uint8_t(bits)) / 255.0f);
}

}  // namespace game
