/*
 * Loads the series table into a static map and finds its rows by SeriesID.
 */
#include "features/quests/tables/SeriesData.h"

namespace game {

void SeriesData::Init() {
  PATCHABLE();
  // LoadSeriesComplete merges into the map, so once the flag is set the table is not requested
  // again.
  if (!seriesDataLoaded) LoadConfig("series", LoadSeriesComplete);
}

bool SeriesData::SeriesDataLoaded() {
  PATCHABLE();
  return seriesDataLoaded;
}

void SeriesData::LoadSeriesComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Mark(seriesDataLoaded).Merge(mSericesDataDic, "Object/Property", "SeriesID");
}

SeriesItem* SeriesData::GetSeriesItem(const std::string& itemName) {
  PATCHABLE(itemName);
  return mSericesDataDic.Find(itemName);
}

}  // namespace game
