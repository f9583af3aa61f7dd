/*
 * Sets up the lasting object "Launch" and then plays the splash clips one after another, driven by
 * the events of the video player. The end of a clip starts the next, while an empty list, an error
 * or a second tap ends in Leave. Leave acts once, guarded by isPass, and loads the scene "Updater"
 * some frames later.
 */
#include "app/start/Splash.h"

#include "app/events/ClientEventManager.h"
#include "app/objects/ScenePart.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/assets/BuiltIn.h"
#include "engine/device/Screen.h"
#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/video/VideoPlayer.h"
#include "platform/phone/PluginsManager.h"
#include "ui/widgets/pointer/UGUIEventListener.h"
#include "world/loading/LoadingManager.h"

namespace game {

// Plays the first of the clips and takes it off the list.
static void PlayFirst(VideoPlayer& player, std::vector<std::string>& clips) {
  // The list must not be empty, since front() on an empty vector is undefined; both callers test
  // that first.
  player.clip = clips.front();
  clips.erase(clips.begin());
  player.Play();
}

void Splash::OnCreated() {
  PATCHABLE(this);
  SceneObject& launch = SceneObject::Create("Launch");
  launch.SurviveSceneLoads();
  launch.Add<PluginsManager>();
  launch.Add<PlayerPrefsManager>();
  launch.Add<ClientEventManager>();
  launch.Add<LoadingManager>();
  // Works only after the Add above, which creates the instance.
  PluginsManager::Instance->Init(launch.Name());
  if (SceneObject* analytics = CopyTemplate(BuiltIn::Load("Analytics").Get()))
    analytics->SetName("Analytics");
  Screen::SetStaysOn(true);
  mLastScreenWidth = Screen::Width();
  mLastScreenHeight = Screen::Height();
  Start(PlayLater());
}

Routine Splash::PlayLater() {
  PATCHABLE_ROUTINE(this);
  co_await EndOfFrame();
  co_await EndOfFrame();
  StartVideos();
}

void Splash::StartVideos() {
  PATCHABLE(this);
  if (mSplash) player = mSplash->Get<VideoPlayer>();
  // With no clips or no player the splash is skipped. Past this test mSplash is set too, because
  // the player was taken from it.
  if (videos.empty() || !player) return Leave();
  mSplash->GetOrAdd<UGUIEventListener>().onClick += {this, &Splash::OnTap};
  PlayFirst(*player, videos);
  player->onPrepared += {this, &Splash::OnPrepared};
  player->onEnded += {this, &Splash::PlayNext};
  player->onError += {this, [this](const std::string&) { Leave(); }};
}

void Splash::OnPrepared() {
  PATCHABLE(this);
}

void Splash::PlayNext() {
  PATCHABLE(this);
  if (videos.empty()) return Leave();
  PlayFirst(*player, videos);
}

void Splash::OnTap(SceneObject* object) {
  PATCHABLE(this, object);
  constexpr double kOneTap = 0.3;  // seconds within which taps count as one
  double now = Time::SinceStart();
  // Measured from the last tap that counted. With taps at 5.0, 5.2 and 5.4 seconds, the one at 5.2
  // is ignored and leaves the time at 5.0, so the one at 5.4 counts as the second and leaves the
  // splash.
  if (now - mLastClickTime < kOneTap) return;
  mLastClickTime = now;
  if (++mTapCount > 1) return Leave();
  Activate(mTapSkip, true);
  Start(HideHintLater());
}

// Gives the first tap two seconds: after that the count is back at 0, and the next tap only shows
// the hint again.
Routine Splash::HideHintLater() {
  PATCHABLE_ROUTINE(this);
  co_await Seconds(2);
  // The splash may have been left during the wait; then the hint is no longer touched.
  if (isPass) co_return;
  mTapCount = 0;
  Activate(mTapSkip, false);
}

void Splash::Leave() {
  PATCHABLE(this);
  if (isPass) return;
  // Set before the player is stopped, so that an event raised by the stop cannot lead through here
  // twice.
  isPass = true;
  mTapCount = 0;
  if (UGUIEventListener* listener = mSplash ? mSplash->Get<UGUIEventListener>() : nullptr)
    listener->onClick -= {this, &Splash::OnTap};
  if (player) player->Stop();
  Start(LoadUpdaterLater());
}

Routine Splash::LoadUpdaterLater() {
  PATCHABLE_ROUTINE(this);
  for (int frame = 0; frame < 3; ++frame) co_await EndOfFrame();
  Scenes::Load("Updater");
}

}  // namespace game
