#pragma once

#include <string>
#include <unordered_map>

#include "engine/core/Value.h"
#include "engine/core/math/Math.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "world/weather/DayNightType.h"

namespace game {

class DayNight;
class GameSceneObj;
class VarList;

enum WEATHER_TYPE : int32_t { WEATHER_TYPE_NONE, WEATHER_TYPE_RAIN, WEATHER_TYPE_SNOW };

// Turns the server's time of day and weather into what the scene's DayNight, BoxRain and SnowEffect show; a
// scene may lack any of them. A role below the level that unlocks the weather stays in daylight.
class WeatherManager : public Component {
 public:
  static inline Ref<WeatherManager> Instance;

  Ref<game::DayNight> DayNight;
  DayNightType eDayNightType = DayNightType_None;  // where the scene is heading
  WEATHER_TYPE WeatherType = WEATHER_TYPE_NONE;

  void Init();
  void OnUpdate();
  void Unload();
  void OnLevelChange(GameSceneObj* role);  // asks the server again

  // Day and night. Setting them at once is what ends a scene's loading screen.
  void on_daynight_change(const VarList& args);
  void SetDayNight(DayNightType type);
  void DayNightChange();
  void ChangeDayNight(DayNightType type, bool update);  // one frame of the blend
  Routine DelaySceneLoaded();
  Routine DelayRePlaySound();

  // Rain, snow and named effects.
  void on_weather_change(const VarList& args);
  void SnowWeatherChange();
  void SnowChange();  // one frame of the blend
  SceneObject& ShowWeatherEffect(const SceneObject& effect, const Vector3& position,
                                 const Quaternion& rotation, const std::string& name);
  void DestoryEffect(const std::string& name);
  void LoadEffectComplete(const Own<Object>& o, const Value& obj);

  void OnCreated() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void HeadFor(DayNightType type);
  HIDDEN float Advance(float& elapsed);
  HIDDEN float AlreadyPassed(float blend, bool toOne) const;
  HIDDEN void SetWeather(WEATHER_TYPE weather, bool fadeIn);
  HIDDEN void RequestEffect(const std::string& name, const std::string& placement);
  HIDDEN void PlaceEffect(const SceneObject& effect, const std::string& name, const std::string& placement);

  std::unordered_map<std::string, Own<SceneObject>> mWeatherEffectDic;  // templates
  std::unordered_map<std::string, bool> mLoadingEffects;                // whether they are still wanted
  int mLevels = 0;                                                      // that have begun to load
  float mDuringTime = 0;                                                // how long a blend takes, of snow too
  float dayNightDuring = 0;
  float snowDuring = 0;
};

}  // namespace game
