/*
 * Connects the client and its scripts to the phone, the screen and the connection, mostly through
 * shared state in Phone, Screen and the static fields of GameTools. Shakes are found by comparing
 * the acceleration of successive UpdateShake calls, which do nothing until a callback is
 * registered. SetPing feeds the ping getters, which only read what it stored. A screen capture is
 * saved in the background, while a routine on the TimerManager waits for the outcome and raises an
 * event.
 */
#include <numeric>

#include "app/events/RaiseEvent.h"
#include "app/scripting/LuaManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "engine/assets/Picture.h"
#include "engine/core/Background.h"
#include "engine/core/Log.h"
#include "engine/device/Phone.h"
#include "engine/device/Screen.h"
#include "engine/device/SystemFacts.h"
#include "engine/render/RenderQuality.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"
#include "engine/storage/AppPaths.h"
#include "engine/storage/Files.h"
#include "engine/ui/RectTransform.h"
#include "engine/video/VideoClip.h"
#include "engine/video/VideoPlayer.h"
#include "platform/phone/PluginsManager.h"
#include "ui/widgets/screen/SDEFINE.h"

namespace game {

using Suitable::SDEFINE;

// Only leaves a request in Phone's fields and returns at once; an empty name keeps the earlier
// request.
void GameTools::PlayMovie(const std::string& movieName) {
  PATCHABLE(movieName);
  if (movieName.empty()) return;
  Phone::playedMovie = movieName + ".mp4";
  Phone::movieControl = MovieControl::Hidden;
  Phone::movieFillsScreen = true;
}

std::string GameTools::PlayerCGByXCode(const std::string& movieName) {
  PATCHABLE(movieName);
  return (AppPaths::Packaged() / (movieName + ".mp4")).string();
}

VideoClip* GameTools::GetVideoClip(Object* asset) {
  PATCHABLE(asset);
  // Null when the asset is of another type, or is null itself.
  return dynamic_cast<VideoClip*>(asset);
}

void GameTools::VideoPlayerAddListen(VideoPlayer& player, const VoidDelegate& callback) {
  PATCHABLE(player, callback);
  player.onEnded += callback;
}

Quaternion GameTools::GetGyroscopeRotation() {
  PATCHABLE();
  const Quaternion& given = Phone::attitude;
  float turn = Phone::orientation == ScreenOrientation::LandscapeLeft    ? -90
               : Phone::orientation == ScreenOrientation::LandscapeRight ? 90
                                                                         : 0;
  // Mirroring Z takes the right-handed attitude into our space.
  return Quaternion(-given.w, given.x, given.y, -given.z) * FromEuler({0, 0, turn});
}

void GameTools::Vibrate() {
  PATCHABLE();
  ++Phone::vibrations;
}

// There is one callback: registering again replaces it and keeps the acceleration sampled last.
void GameTools::RegisterShakeDevice(const ShakeDeviceDelegate& callback) {
  PATCHABLE(callback);
  if (!mShakeDeviceDelegate) mOldAcceleration = Phone::acceleration;  // a phone turned meanwhile isn't shaken
  mShakeDeviceDelegate = callback;
}

void GameTools::UnregisterShakeDevice() {
  PATCHABLE();
  mShakeDeviceDelegate = nullptr;
}

void GameTools::UpdateShake() {
  PATCHABLE();
  if (!mShakeDeviceDelegate) return;
  mNewAcceleration = Phone::acceleration;
  mDetalAcceleration = mNewAcceleration - mOldAcceleration;
  mOldAcceleration = mNewAcceleration;
  // The signed differences are compared, so only a rise on some axis counts. With the threshold at
  // 0.8, x going from 0.1 to 1.0 calls back, while 1.0 to 0.1 doesn't.
  const Vector3& rise = mDetalAcceleration;
  if (std::max({rise.x, rise.y, rise.z}) > mCheckValue) mShakeDeviceDelegate();
}

int GameTools::GetScreenHight() {
  PATCHABLE();
  return Screen::Height();
}

int GameTools::GetScreenWidth() {
  PATCHABLE();
  return Screen::Width();
}

float GameTools::GetScreenRate() {
  PATCHABLE();
  constexpr float kDesignWidth = 1334, kDesignHeight = 750;
  // 2668 by 750 gives 1 / 2 = 0.5.
  return (float(Screen::Height()) / kDesignHeight) / (float(Screen::Width()) / kDesignWidth);
}

float GameTools::GetScreenExpandLength(int recthight, bool adapt, float upvalue) {
  PATCHABLE(recthight, adapt, upvalue);
  constexpr float kNotchedScreen = 0.82f;
  float shrink = 1;
  if (adapt) shrink = PluginsManager::Instance->IsSuitIphoneX() ? kNotchedScreen : GetScreenRate();
  SceneObject* canvas = SceneObject::Find("CanvasUI");
  auto* rectangle = canvas ? dynamic_cast<RectTransform*>(&canvas->GetTransform()) : nullptr;
  if (!rectangle) return 0;
  float height = rectangle->Rect().height;
  // With `upvalue` 0.5 this is half the shrunk height: a canvas of 750 and a `recthight` of 600
  // without `adapt` give 375 - 75 = 300.
  return height * upvalue - (height - std::trunc(float(recthight) * shrink)) / 2;
}

float GameTools::ReslutionToScale3D() {
  PATCHABLE();
  // Sorting the sides makes portrait and landscape give the same scale. A screen twice as
  // elongated as the standard one gives 0.5; one less elongated stays at 1.
  auto [shorter, longer] = std::minmax({float(Screen::Width()), float(Screen::Height())});
  return std::min(1.0f, (float(SDEFINE::mStandWidth) / longer) / (float(SDEFINE::mStandHeight) / shorter));
}

void GameTools::SetPing(int p) {
  PATCHABLE(p);
  constexpr size_t kKept = 10;
  // The cap keeps one very long ping from ruling the mean. The grade has its bounds at 200 and
  // 400: 199 is 3, 200 is 2, 400 is 1.
  mPingTime = std::min(p, 2000);
  mPing = p < 200 ? 3 : p < 400 ? 2 : 1;
  mLastPings.push_back(mPingTime);
  if (mLastPings.size() > kKept) mLastPings.erase(mLastPings.begin());
}

std::string GameTools::GetPingTime() {
  PATCHABLE();
  return fmt::format("{}", mPingTime);
}

int GameTools::GetPingTimeMS() {
  PATCHABLE();
  return mPingTime;
}

int GameTools::GetMeanValuePingTimeMS() {
  PATCHABLE();
  if (mLastPings.empty()) return 0;
  // The size is cast because dividing an int by a size_t would be done unsigned. The fraction is
  // dropped: 50 and 51 give 50.
  return std::accumulate(mLastPings.begin(), mLastPings.end(), 0) / int(mLastPings.size());
}

int GameTools::GetPing() {
  PATCHABLE();
  return mPing;
}

// Tells by the event "ScreenCaptured" whether the picture could be saved. Packing it takes some frames' time.
static void Photograph(const std::filesystem::path& name) {
  // The pixels and the path are taken here, before the work starts; only the packing and writing
  // run in the background.
  auto saving = Background::Run([file = AppPaths::Persistent() / name, picture = Screen::Pixels()] {
    ReplaceFile(file, picture.ToPng());
  });
  // The future is a parameter and not a capture: a coroutine keeps its parameters in its own
  // frame, while the captures would die with this temporary lambda at the end of the statement.
  TimerManager::Instance->Start([](std::future<void> result) -> Routine {
    co_await Until([&] { return Background::IsDone(result); });
    bool saved = true;
    try {
      // Rethrows here what the background work threw, so that a failed save still reaches the
      // event, as false.
      result.get();
    } catch (const std::exception& error) {
      Log::Warning(error.what());  // such as a full phone
      saved = false;
    }
    RaiseEvent("ScreenCaptured", saved);
  }(std::move(saving)));
}

void GameTools::CaptureScreen() {
  PATCHABLE();
  Photograph(Value(GetTotalSeconds()).ToText() + ".png");
}

void GameTools::GameToolShareCaptureScreen(const std::string& mypaht) {
  PATCHABLE(mypaht);
  Photograph(mypaht + ".png");
}

bool GameTools::MemoryWarning() {
  PATCHABLE();
  return SystemFacts::Current().megabytes <= 50;
}

void GameTools::SetQuality() {
  PATCHABLE();
  std::string option = PlayerPrefsManager::Instance->GameOptions_Quality();
  // Low and Mid share level 1. An option that is none of the three leaves the level as it was.
  if (option == GameDefine::GameQuality::Low || option == GameDefine::GameQuality::Mid)
    RenderQuality::level = 1;
  if (option == GameDefine::GameQuality::High) RenderQuality::level = 2;
}

float GameTools::GetIPhoneVersion() {
  PATCHABLE();
  const std::string& system = SystemFacts::Current().operatingSystem;
  // "iPhone OS 12.4.1" gives "12.4.1", and then 12. Without a space rfind gives npos, which plus 1
  // is 0, so the whole text is kept.
  std::string version = system.substr(system.rfind(' ') + 1);
  return FloatParse(version.substr(0, version.find('.')));
}

bool GameTools::VoiceType() {
  PATCHABLE();
  return false;
}

bool GameTools::IOSGameObjShowState() {
  PATCHABLE();
  return false;
}

void GameTools::NotifyCharge(GameDefine::CapitalType type) {
  PATCHABLE(type);
}

void GameTools::OpenURL(const std::string& url) {
  PATCHABLE(url);
  Phone::OpenUrl(url);
}

void GameTools::Quit() {
  PATCHABLE();
  Loop::Quit();
}

void GameTools::GameGC() {
  PATCHABLE();
  // Does nothing while there is no LuaManager.
  if (LuaManager::Instance) LuaManager::Instance->Lua()->CollectGarbage();
}

}  // namespace game
