#pragma once

#include "config/Column.h"
#include "config/IConfigData.h"

namespace game {

// A row of "weather_effect". Only scripts read them.
class WeatherEffectItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(WeatherBefore);
  int COLUMN(WeatherAfter);
  Nullable<std::string> COLUMN(WeatherEffect);
  Nullable<std::vector<Vector3>> RandomPos = ReadPoints(Column("RandomPos"));
  int COLUMN(DayAndNight);

 private:
  OPEN_TO_SCRIPTS;

  // "1,2,3;4,5,6"; others are left out.
  HIDDEN static Nullable<std::vector<Vector3>> ReadPoints(const std::string& text);
};

// Scripts make and load this table.
class WeatherData : public IConfigData {
 public:
  static inline std::vector<Own<WeatherEffectItem>> mWeatherEffectList;

  void Init() override;
  void Clear() override;
  static void LoadWeatherEffectComplete(const Own<Object>& o, const Value& obj);

  static bool IsNotLevelLimitScene(int sceneId);  // roles of any level see its weather
};

}  // namespace game
