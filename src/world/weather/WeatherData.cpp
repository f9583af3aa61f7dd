#include "world/weather/WeatherData.h"

#include "app/tools/GameTools.h"
#include "config/ConfigFile.h"
#include "config/game/GameData.h"
#include "engine/core/Lists.h"
#include "engine/core/text/Text.h"

namespace game {

std::vector<Vector3> WeatherEffectItem::ReadPoints(const std::string& text) {
  std::vector<Vector3> points;
  for (std::string_view point : Split(text, ';'))
    if (std::ranges::count(point, ',') == 2) points.push_back(ReadDelimited<Vector3>(point, ","));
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
