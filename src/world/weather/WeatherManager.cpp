/*
 * Turns server messages about time and weather into what the scene shows. A message sets a goal,
 * eDayNightType or WeatherType, and either jumps a blend to its end or works out how much of its
 * fade is already behind it. OnUpdate then moves the blends of DayNight and SnowEffect until they
 * arrive, while rain is simply switched. Named effects go another way: they are loaded, kept in
 * mWeatherEffectDic and copied into the scene. The role's level and the scene's row can overrule
 * the server.
 */
#include "world/weather/WeatherManager.h"

#include "app/events/RaiseEvent.h"
#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "config/game/SceneRows.h"
#include "config/game/UnLockData.h"
#include "engine/core/Lookup.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "net/messages/CustomHeader.h"
#include "net/values/VarList.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"
#include "session/commands/GameCommand.h"
#include "session/hubs/CustomSystem.h"
#include "session/mirror/GameSceneObj.h"
#include "session/role/RoleSafeCallbackManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/loading/GameSceneManager.h"
#include "world/loading/LoadingManager.h"
#include "world/weather/BoxRain.h"
#include "world/weather/DayNight.h"
#include "world/weather/SnowEffect.h"
#include "world/weather/WeatherData.h"

namespace game {

namespace {

constexpr const char* kEffectSuffix = "_weather";  // of a named effect's object

// Counts as locked while the unlock entry or the role's data is missing. If the entry asks for
// level 30, a role of 29 is locked out, except in the listed scenes.
bool IsWeatherUnlocked() {
  constexpr int kWeatherFunction = 31;
  const UnLockItemData* entry = UnLockData::GetUnLockItemDataByUnLockId(kWeatherFunction);
  const GameSceneObj* role = UnitObjectManager::RoleData();
  if (!entry || !role) return false;
  return WeatherData::IsNotLevelLimitScene(GameSceneManager::Instance->SceneId) ||
         role->QueryPropInt("Level") >= entry->level;
}

// A scene's row may fix its time of day.
DayNightType UnlessFixed(DayNightType type) {
  // A row with 2 turns day into night; 0 leaves the type as it was asked for.
  const GameDefine::SceneInfo* row = GameSceneManager::Instance->Row();
  return row && row->dayOrNight >= 1 ? DayNightType(row->dayOrNight) : type;
}

// Zero can be compared exactly, because 1 - done is exactly 0 once Advance has clamped done to 1.
bool HasArrived(float blend, bool atOne) {
  return atOne ? std::abs(blend - 1) < 1e-6f : blend == 0;
}

}  // namespace

void WeatherManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void WeatherManager::Init() {
  PATCHABLE(this);
  eDayNightType = DayNightType_Day;
  CustomSystem::RegistCustomCallback(CustomHeader::SERVER_CUSTOMMSG_GAMETIME,
                                     {this, &WeatherManager::on_daynight_change});
  CustomSystem::RegistCustomCallback(CustomHeader::SERVER_CUSTOMMSG_WEATHER,
                                     {this, &WeatherManager::on_weather_change});
  RoleSafeCallbackManager::Instance->BandProp("Level", {this, &WeatherManager::OnLevelChange}, false);
}

void WeatherManager::OnDestroyed() {
  PATCHABLE(this);
  CustomSystem::UnRegistCustomCallback(CustomHeader::SERVER_CUSTOMMSG_GAMETIME,
                                       {this, &WeatherManager::on_daynight_change});
  CustomSystem::UnRegistCustomCallback(CustomHeader::SERVER_CUSTOMMSG_WEATHER,
                                       {this, &WeatherManager::on_weather_change});
}

void WeatherManager::Unload() {
  PATCHABLE(this);
  mWeatherEffectDic.clear();
  // A load under way still completes, but LoadEffectComplete then places nothing. Entries stay
  // until their load returns, so that it finds this answer.
  for (auto& [name, wanted] : mLoadingEffects) wanted = false;
  // Makes a DelaySceneLoaded that is still waiting drop its event.
  ++mLevels;
}

// Asks the server for both states again, as the new level may have unlocked them.
void WeatherManager::OnLevelChange(GameSceneObj* role) {
  PATCHABLE(this, role);
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_GAMETIME, 0);
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_WEATHER, 0);
}

void WeatherManager::OnUpdate() {
  PATCHABLE(this);
  DayNightChange();
  SnowWeatherChange();
}

// Adds this frame to a blend's time, and returns the share that is done.
float WeatherManager::Advance(float& elapsed) {
  // Keeps the division below from a zero or negative time; written as a negation, it catches NaN
  // too. Day and snow share this duration, but each has its own elapsed time.
  if (!(mDuringTime > 0)) mDuringTime = 1;
  elapsed += float(Time::Delta());
  return std::clamp(elapsed / mDuringTime, 0.0f, 1.0f);
}

void WeatherManager::on_daynight_change(const VarList& args) {
  PATCHABLE(this, args);
  enum { kCommand = 2, kType, kGradual };
  constexpr int kChange = 2;
  if (args.GetInt(kCommand) != kChange) return;
  auto type = DayNightType(args.GetInt(kType));
  mDuringTime = GameTools::FloatParse(GameData::GetGameData("DayNightDuringTime"));
  // Any value but 1 jumps straight to the goal, and a new battle scene then starts by day.
  if (args.GetInt(kGradual) != 1) {
    SetDayNight(LoadingManager::Instance->IsNewBattleScene() ? DayNightType_Day : type);
  } else if (IsWeatherUnlocked()) {
    HeadFor(UnlessFixed(type));
    // Follows HeadFor, because the scene's row may have changed the type that decides the
    // direction.
    dayNightDuring = DayNight ? AlreadyPassed(DayNight->blend, eDayNightType == DayNightType_Night) : 0;
  }
}

void WeatherManager::HeadFor(DayNightType type) {
  eDayNightType = type;
  RaiseEvent("ChangeDayNightEvent", ToValue(type));
}

// So that a blend which turns round goes on from where it is.
float WeatherManager::AlreadyPassed(float blend, bool toOne) const {
  // With a duration of 10 and a blend of 0.3, the way to one starts at 3 seconds and the way to
  // zero at 7, where 1 - 0.7 is 0.3 again.
  return mDuringTime * (toOne ? blend : 1 - blend);
}

void WeatherManager::SetDayNight(DayNightType type) {
  PATCHABLE(this, type);
  if (DayNight) {
    HeadFor(UnlessFixed(IsWeatherUnlocked() ? type : DayNightType_Day));
    if (eDayNightType == DayNightType_Night) DayNight->blend = 1;
    if (eDayNightType == DayNightType_Day) DayNight->blend = 0;
    Start(DelayRePlaySound());
  }
  // Runs without a DayNight too, so that "SceneLoaded" is raised in scenes that have no time of
  // day.
  Start(DelaySceneLoaded());
}

void WeatherManager::DayNightChange() {
  PATCHABLE(this);
  if (!DayNight) return;
  bool night = eDayNightType == DayNightType_Night;
  // DayNightType_None doesn't count as arrived. It goes on to ChangeDayNight, where the blend
  // stands still unless the lock or the scene's row makes it day or night.
  if ((night || eDayNightType == DayNightType_Day) && HasArrived(DayNight->blend, night)) return;
  ChangeDayNight(eDayNightType, true);
}

void WeatherManager::ChangeDayNight(DayNightType type, bool update) {
  PATCHABLE(this, type, update);
  if (DayNight && UnitObjectManager::Role()) {
    // A locked role gets day, but a time fixed by the scene's row still wins over that.
    type = UnlessFixed(IsWeatherUnlocked() ? type : DayNightType_Day);
    if (type != eDayNightType) HeadFor(type);
    float done = Advance(dayNightDuring);
    if (eDayNightType == DayNightType_Night) DayNight->blend = done;
    if (eDayNightType == DayNightType_Day) DayNight->blend = 1 - done;
  }
  if (!update) RaiseEvent("SceneLoaded");
}

Routine WeatherManager::DelaySceneLoaded() {
  PATCHABLE_ROUTINE(this);
  // Taken before the wait, to be compared with the count that Unload may raise meanwhile.
  const int level = mLevels;
  co_await Seconds(0.5);
  if (level == mLevels) RaiseEvent("SceneLoaded");  // else it would end the next level's loading screen
}

Routine WeatherManager::DelayRePlaySound() {
  PATCHABLE_ROUTINE(this);
  co_await Seconds(1);
  RaiseEvent("MusicMuteChange", false);
}

void WeatherManager::on_weather_change(const VarList& args) {
  PATCHABLE(this, args);
  constexpr int kCommand = 2, kSetWeather = 0, kNamedEffect = 1;
  if (int command = args.GetInt(kCommand); command == kSetWeather) {
    constexpr int kWhenUnlocked = 3, kWhenLocked = 6, kFadeIn = 7;
    // The message carries two weathers, one for roles who have unlocked the function and one for
    // the rest.
    SetWeather(WEATHER_TYPE(args.GetInt(IsWeatherUnlocked() ? kWhenUnlocked : kWhenLocked)),
               args.GetInt(kFadeIn) != 0);
  } else if (command == kNamedEffect) {
    enum { kShow = 3, kName, kPlacement };
    if (args.GetInt(kShow) == 0) {
      // Covers an effect that is still loading; the next line removes one that already stands in
      // the scene. Hiding needs no unlock, unlike showing.
      if (bool* wanted = Lookup(mLoadingEffects, args.GetString(kName))) *wanted = false;
      DestoryEffect(args.GetString(kName) + kEffectSuffix);
    } else if (IsWeatherUnlocked()) {
      RequestEffect(args.GetString(kName), args.GetString(kPlacement));
    }
  }
}

void WeatherManager::SetWeather(WEATHER_TYPE weather, bool fadeIn) {
  bool rain = weather == WEATHER_TYPE_RAIN, snow = weather == WEATHER_TYPE_SNOW;
  bool sceneLacksIt = (rain && !BoxRain::Instance) || (snow && !SnowEffect::Instance);
  WeatherType = sceneLacksIt ? WEATHER_TYPE_NONE : weather;
  // Uses the weather that was asked for. If snow stops at a blend of 0.4 with a duration of 10, 6
  // seconds count as passed, and the fade goes on from 0.4.
  snowDuring = SnowEffect::Instance ? AlreadyPassed(SnowEffect::Instance->blend, snow) : 0;
  // Snow and no weather both end the rain; other types leave it as it is.
  if (BoxRain::Instance && (rain || snow || weather == WEATHER_TYPE_NONE))
    BoxRain::Instance->SetEnabled(rain);
  // Full at once, so SnowWeatherChange finds it arrived and starts no fade.
  if (snow && !fadeIn && SnowEffect::Instance) SnowEffect::Instance->blend = 1;

  const RoleObject* role = UnitObjectManager::Role();
  // Comes after SetEnabled, which may just have switched the rain on.
  if (weather != WEATHER_TYPE_NONE && role && role->mQteType != 0) GameTools::OpenOrCloseRain(false);
}

void WeatherManager::SnowWeatherChange() {
  PATCHABLE(this);
  if (SnowEffect::Instance && !HasArrived(SnowEffect::Instance->blend, WeatherType == WEATHER_TYPE_SNOW))
    SnowChange();
}

void WeatherManager::SnowChange() {
  PATCHABLE(this);
  if (!SnowEffect::Instance || !UnitObjectManager::Role()) return;
  // The snow then recedes. The type stays NONE even if the role unlocks weather later, until
  // another message sets it; OnLevelChange asks for one.
  if (!IsWeatherUnlocked()) WeatherType = WEATHER_TYPE_NONE;
  float done = Advance(snowDuring);
  SnowEffect::Instance->blend = WeatherType == WEATHER_TYPE_SNOW ? done : 1 - done;
}

void WeatherManager::RequestEffect(const std::string& name, const std::string& placement) {
  // The suffixed name marks an effect as shown, so a repeated request neither doubles nor moves
  // it.
  if (SceneObject::Find(name + kEffectSuffix)) return;
  if (const Own<SceneObject>* effect = Lookup(mWeatherEffectDic, name))
    return PlaceEffect(**effect, name, placement);
  // False for a name that is already loading. The assignment still marks it as wanted again, which
  // undoes a hide that came in between, and the first request's placement is the one used.
  if (!mLoadingEffects.insert_or_assign(name, true).second) return;
  IResManager::Instance->LoadAsset(ResourcesDefine::GetCommonEffectPath() + name,
                                   {this, &WeatherManager::LoadEffectComplete}, ValueList{name, placement},
                                   IResExtend::Prefab, true, true);
}

void WeatherManager::LoadEffectComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  if (!obj) return;
  auto [name, placement] = obj.As<std::pair<std::string, std::string>>();
  // Taken out before the result is checked, so that a failed load can be requested again. The
  // extracted node still holds the flag.
  const auto request = mLoadingEffects.extract(name);
  auto* effect = dynamic_cast<SceneObject*>(o.Get());
  if (!effect) return;
  // Kept even if no longer wanted, which saves the next request a load. The key is the object's
  // own name, while RequestEffect looks up the requested one, so the two must agree.
  mWeatherEffectDic.try_emplace(effect->Name(), effect);
  if (!request || request.mapped()) PlaceEffect(*effect, name, placement);
}

// The placement is "x,y,z,yaw".
void WeatherManager::PlaceEffect(const SceneObject& effect, const std::string& name,
                                 const std::string& placement) {
  // "1,2,3,90" stands at (1, 2, 3), turned by 90 about the y axis. With more or fewer commas
  // nothing is placed.
  if (std::ranges::count(placement, ',') != 3) return;
  auto numbers = ReadDelimited<Vector4>(placement, ",");
  ShowWeatherEffect(effect, Vector3(numbers), FromEuler({0, numbers.w, 0}), name + kEffectSuffix);
}

SceneObject& WeatherManager::ShowWeatherEffect(const SceneObject& effect, const Vector3& position,
                                               const Quaternion& rotation, const std::string& name) {
  PATCHABLE(this, effect, position, rotation, name);
  // The loaded object stays untouched as the template for later copies. The copy's name matters,
  // since RequestEffect and DestoryEffect find it by that.
  SceneObject& shown = SceneObject::Copy(effect);
  shown.GetTransform().SetPosition(position);
  shown.GetTransform().SetRotation(rotation);
  shown.SetName(name);
  return shown;
}

void WeatherManager::DestoryEffect(const std::string& name) {
  PATCHABLE(this, name);
  if (SceneObject* effect = SceneObject::Find(name)) effect->Destroy();
}

}  // namespace game
