/*
 * Drives the splash scene with a player whose clips last five seconds and records which scene is
 * loaded afterwards. Whether the videos run out, are tapped away, fail or don't exist, the way
 * must end with a single load of "Updater". The first test also checks which managers the splash
 * leaves behind on the Launch object.
 */
#include "app/start/Splash.h"

#include "EngineTest.h"
#include "engine/core/classes/TypeName.h"
#include "engine/device/Screen.h"
#include "engine/scene/ObjectTree.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/video/VideoPlayer.h"
#include "ui/widgets/pointer/UGUIEventListener.h"

using namespace game;

class SplashTest : public EngineTest {
 protected:
  SplashTest() {
    // Names are appended, so a scene loaded twice would show as "UpdaterUpdater". An empty scene
    // is enough for the load to succeed.
    Scenes::SetSource([this](std::string_view name) {
      loaded += name;
      return ObjectTree::Parse("<Scene/>", "test");
    });
    splash.videos = {"first", "second", "third"};
    splash.mSplash = &player.GetSceneObject();
    splash.mTapSkip = &SceneObject::Create("Hint");
    splash.mTapSkip->SetActive(false);
    player.clipLength = 5;
  }
  ~SplashTest() override { Scenes::SetSource(nullptr); }

  // Calls the click handler directly, and does nothing while none is hooked up.
  void Tap() {
    auto* listener = player.GetSceneObject().Get<UGUIEventListener>();
    if (listener->onClick) listener->onClick(&player.GetSceneObject());
  }

  std::string loaded;
  Splash& splash = SceneObject::Create("Splash").Add<Splash>();
  VideoPlayer& player = SceneObject::Create("Video").Add<VideoPlayer>();
};

TEST_F(SplashTest, PlaysEveryVideoInOrderAndGoesOn) {
  std::string played;
  for (int second = 0; second < 20; ++second) {
    Frame(1);
    // The check of `loaded` has to come first: the next scene takes the splash's objects away, so
    // the player mustn't be touched after that. Three clips of 5 seconds end within the 20 seconds
    // of the loop.
    if (loaded.empty() && player.IsPlaying() && !played.ends_with(player.clip)) played += " " + player.clip;
  }
  EXPECT_EQ(played, " first second third");
  EXPECT_EQ(loaded, "Updater");
  EXPECT_TRUE(Screen::StaysOn());

  SceneObject* launch = SceneObject::Find("Launch");
  ASSERT_TRUE(launch);
  std::string managers;
  for (auto& component : launch->Components()) managers += " " + TypeName(typeid(*component));
  EXPECT_EQ(managers, " Transform PluginsManager PlayerPrefsManager ClientEventManager LoadingManager");
  EXPECT_FALSE(SceneObject::Find("Splash"));
}

// The first tap only shows the hint. A second one after 0.25 seconds is ignored, while one after
// 0.5 skips. Two quiet seconds hide the hint again, and the next tap is then a first one.
TEST_F(SplashTest, TwoTapsSkipTheVideos) {
  Frames(2, 0.25);
  Tap();
  EXPECT_TRUE(splash.mTapSkip->IsActive());
  Frame(0.25);
  Tap();  // too soon to count
  Frames(8, 0.25);
  EXPECT_FALSE(splash.mTapSkip->IsActive());
  EXPECT_TRUE(player.IsPlaying());

  Tap();  // counts anew
  EXPECT_TRUE(splash.mTapSkip->IsActive());
  Frame(0.5);
  Tap();
  EXPECT_FALSE(player.IsPlaying());
  player.onEnded();  // the video ends in the same frame
  Frames(6);
  EXPECT_EQ(loaded, "Updater");
}

TEST_F(SplashTest, GoesOnWhenAVideoCantBePlayed) {
  Frames(2);
  player.Fail("no such file");
  Frames(5);
  EXPECT_EQ(loaded, "Updater");
}

TEST_F(SplashTest, GoesOnWithoutVideos) {
  splash.videos.clear();
  Frames(7);
  EXPECT_EQ(loaded, "Updater");
}
