/*
 * Loads the table of weather effects and answers which scenes show weather to roles of any level.
 * Loading goes from Init through LoadConfig to the callback, which refills the shared static list
 * that Clear empties.
 */
#include "world/weather/WeatherData.h"

#include "app/tools/GameTools.h"
#include "config/ConfigFile.h"
#include "config/game/GameData.h"
#include "engine/core/Lists.h"
#include "engine/core/text/Text.h"

namespace game {

Nullable<std::vector<Vector3>> WeatherEffectItem::ReadPoints(const std::string& text) {
  // Null means there was no element to read; a row whose text holds no valid point gives an empty
  // list.
  if (!Column::Element()) return {};
  std::vector<Vector3> points;
  for (std::string_view point : Split(text, ';')) {
    auto numbers = ReadDelimited<std::vector<std::string>>(point, ",");
    // "1,2,3;4,5;6,7,8" yields two points, as the middle one has two numbers.
    if (numbers.size() != 3) continue;
    points.emplace_back(GameTools::FloatParse(numbers[0]), GameTools::FloatParse(numbers[1]),
                        GameTools::FloatParse(numbers[2]));
  }
  return points;
}

void WeatherData::Init() {
  PATCHABLE(this);
  LoadConfig("weather_effect", LoadWeatherEffectComplete);
}

void WeatherData::Clear() {
  PATCHABLE(this);
  ClearWith(mWeatherEffectList);
}

void WeatherData::LoadWeatherEffectComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mWeatherEffectList, "weather_effects/weather_effect");
}

bool WeatherData::IsNotLevelLimitScene(int sceneId) {
  PATCHABLE(sceneId);
  auto scenes = ReadDelimited<std::vector<int>>(GameData::GetGameData("WeatherIsNotLevelLimitScene"), ",");
  return Contains(scenes, sceneId);
}

}  // namespace game
