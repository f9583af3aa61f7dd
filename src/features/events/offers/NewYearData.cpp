/*
 * Turns the activity rows into one script table, numbered from 1 in file order, and reads colors
 * from hex text. GetNewYearTable hands out that shared table, not a copy.
 */
#include "features/events/offers/NewYearData.h"

#include <charconv>

#include "config/ConfigFile.h"
#include "config/ScriptRows.h"
#include "engine/core/math/Colors.h"
#include "features/events/offers/FestivalActivity.h"
#include "script/Table.h"

namespace game {

void NewYearData::Init() {
  PATCHABLE(this);
  LoadConfigs({{"activity_control", LoadActivitiesComplete, Versions::Channel}});
}

void NewYearData::LoadActivitiesComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile file(o);
  // Leaving before mTable is replaced keeps the former table when the file can't be used.
  if (!file) return;
  Own<script::Table> table = mTable = NewScriptTable();
  int index = 0;
  file.Each<FestivalActivity>("activity_controls/activity_control", [&](const Own<FestivalActivity>& row) {
    table->Set(++index, ScriptTableOf(*row));
  });
}

Own<script::Table> NewYearData::GetNewYearTable() {
  PATCHABLE();
  return mTable;
}

Color NewYearData::HexToColor(const std::string& hex) {
  PATCHABLE(hex);
  Vector4 channels(1);
  for (size_t i = 0; i < 4 && 2 * i + 2 <= hex.size(); ++i) {
    // from_chars leaves level alone when it finds no hex digit, so such a channel stays at 255,
    // which is 1.0. "ff8000" gives 1, 0.5 and 0, and alpha keeps the 1 it began with.
    uint8_t level = UINT8_MAX;
    std::from_chars(&hex[2 * i], &hex[2 * i + 2], level, 16);
    channels[int(i)] = float(level) / UINT8_MAX;
  }
  return ToColor(channels);
}

}  // namespace game
