/*
 * Turns text columns of the map tables into numbers, colours and points, and sorts out a scene's
 * characters by their type.
 */
#include "ui/map/MapRows.h"

#include "app/log/LogManager.h"
#include "engine/core/Lists.h"
#include "ui/map/MapData.h"

namespace game {

float MapPrperty::Needed(Column column) {
  return Column::Element() ? column.Required().As<float>() : 0;
}

Color SceneSimpleNpcData::HexColor(Column column) {
  return MapData::HexToColor(column.As<std::string>());
}

// Without parts the result is the zero vector, and with fewer than three it throws. Parts after
// the third are ignored: "1,2,3,4" gives (1, 2, 3).
Vector3 MapBigItemData::WholePoint(Column column) {
  std::optional<std::vector<float>> parts = column.Split(",").Required().OrNothing();
  if (!parts) return Vector3(0);
  if (parts->size() < 3) throw Error("PosId: a point has three numbers, not {}", parts->size());
  return {parts->at(0), parts->at(1), parts->at(2)};
}

std::vector<MapNpcData*> MapSceneNpcListData::GetNpcListByType(int type) const {
  PATCHABLE(this, type);
  return AllWhere(MapNpcDataList, &MapNpcData::Type, type);
}

std::vector<int> MapSceneNpcListData::GetNpcListTypes() const {
  PATCHABLE(this);
  std::vector<int> types;
  for (const auto& [index, npc] : MapNpcDataList) AddOnce(types, npc->Type);
  LogManager::Log("list :", int(types.size()));
  return types;
}

}  // namespace game
