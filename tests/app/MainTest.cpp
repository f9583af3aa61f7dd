/*
 * Drives the program's entry component through its start-up, its pauses and a reset, and reads the
 * effects from the log, the raised events and static state. The fixture puts the managers and
 * UIRoot in place before a test adds Main, because that sets the start-up going. From there frames
 * are run by hand, so a test can check what has happened by a given frame.
 */
#include "app/Main.h"

#include "app/ClientEventManager.h"
#include "app/GameInstance.h"
#include "app/PlayerPrefsManager.h"
#include "camera/CameraManager.h"
#include "engine/device/Screen.h"
#include "engine/scene/SceneObject.h"
#include "platform/LoginSceneManager.h"
#include "resources/ResourceTest.h"
#include "world/LoadingManager.h"

using namespace game;

class MainTest : public ResourceTest {
 protected:
  MainTest() {
    launch.Add<PlayerPrefsManager>();
    launch.Add<ClientEventManager>();
    launch.Add<LoadingManager>();
    SceneObject::Create("UIRoot");
    EXPECT_TRUE(Prepare());
    // Drops what the preparation logged, so that Steps finds lines of the test itself.
    mLog.clear();
  }
  // The screen outlives the test, so the size read when the fixture was built is put back.
  ~MainTest() override { Screen::SetResolution(mWidth, mHeight); }

  // The places in the log of the start-up's lines, -1 for one that isn't there.
  std::vector<int> Steps(std::initializer_list<std::string_view> lines) {
    std::vector<int> places;
    for (std::string_view line : lines) {
      auto found = std::ranges::find_if(mLog, [&](auto& logged) { return logged.ends_with(line); });
      places.push_back(found == mLog.end() ? -1 : int(found - mLog.begin()));
    }
    return places;
  }

  // Dereferenced while the members are initialised, so the base class must have made Launch by
  // then.
  SceneObject& launch = *SceneObject::Find("Launch");

 private:
  int mWidth = Screen::Width(), mHeight = Screen::Height();
};

TEST_F(MainTest, StartsInItsStages) {
  LoginSceneManager::openRoleLogin = true;
  launch.Add<Main>();
  Frames(9);  // a table in each
  EXPECT_EQ(Steps({"CheckInit"}).front(), -1);
  Frames(2);
  EXPECT_EQ(Steps({"DelayLoadHUD"}).front(), -1);
  Frame();
  std::vector<int> steps = Steps({"lua start", "start init", "CheckInit", "DelayLoadHUD", "OnLoadComplete"});
  // Missing lines are -1 and could still be in order: {-1, 4, 7} is sorted too. With the first
  // place at 0 or more, the sorted order proves that all five were found.
  EXPECT_GE(steps.front(), 0);
  EXPECT_TRUE(std::ranges::is_sorted(steps));
  EXPECT_FALSE(LoginSceneManager::openRoleLogin);

  Main::Instance->CheckInit();  // once is enough
  Frames(5);
  EXPECT_EQ(std::ranges::count_if(mLog, [](auto& line) { return line.ends_with("DelayLoadHUD"); }), 1);
}

TEST_F(MainTest, TellsOfPausesAndSetsTheScreenAnew) {
  std::string events;
  for (const char* name : {"OnApplicationPause", "OnApplicationResume"})
    ClientEventManager::Instance->AddEventListener(name, [&events, name](const Value&) { events += name; });
  launch.Add<Main>();
  Screen::SetResolution(1000, 500);

  Loop::SetPaused(false);  // without a pause before
  EXPECT_EQ(Screen::Width(), 1000);
  Loop::SetPaused(true);
  Loop::SetPaused(false);
  EXPECT_EQ(Screen::Width(), 1001);
  EXPECT_EQ(Screen::Height(), 501);
  Loop::SetPaused(true);
  Loop::SetPaused(false);
  EXPECT_EQ(Screen::Width(), 1001);  // from the first pause, however many there are
  EXPECT_EQ(events,
            "OnApplicationResumeOnApplicationPauseOnApplicationResumeOnApplicationPauseOnApplicationResume");
}

TEST_F(MainTest, AResetMakesTheNextEntryTheFirst) {
  launch.Add<Main>();
  // Each flag starts as the opposite of what the reset must leave.
  GameInstance::mFirstInGame = false;
  GameInstance::mFirstCreateRole = true;
  CameraManager::Instance->m_FirstIntoScene = false;
  GameInstance::ResetGame();
  EXPECT_TRUE(GameInstance::mFirstInGame);
  EXPECT_FALSE(GameInstance::mFirstCreateRole);
  EXPECT_TRUE(CameraManager::Instance->m_FirstIntoScene);
}
