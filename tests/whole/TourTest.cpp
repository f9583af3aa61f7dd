/*
 * Plays the client from its first start until it quits, and fails on an error, on a text key left
 * on the screen or on a tour that stops early. The test itself publishes a changed login panel,
 * starts the app and taps through the splash; then an unattended player takes over and announces
 * its stations by the event "TourStation". Each station goes through AtStation, which records it,
 * checks the texts and may save a picture. The publishing has to come before the start, so that
 * the update finds something to fetch.
 */
#include <gmock/gmock.h>

#include <regex>
#include <thread>

#include "ClientTest.h"
#include "PackedContent.h"
#include "app/events/ClientEventManager.h"
#include "app/start/Main.h"
#include "engine/scene/SceneObject.h"
#include "engine/storage/Files.h"
#include "engine/ui/graphics/Text.h"
#include "platform/simulated/UnattendedPlayer.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "update/Published.h"

namespace game {

// The tour of content/lua/tour/, from an empty data folder. With TOUR_PICTURES=FOLDER it saves a picture of
// each station there.
class TourTest : public ClientTest {
 protected:
  // The name is recorded first, so the pictures are numbered from 1: the first is "01 the
  // splash.png".
  void AtStation(const std::string& name) {
    mStations.push_back(name);
    ExpectNoKeyOnScreen(name);
    if (const char* folder = std::getenv("TOUR_PICTURES"))
      SavePicture(fmt::format("{}/{:02} {}.png", folder, mStations.size(), name));
  }

  // A text that is missing shows as its key.
  static void ExpectNoKeyOnScreen(const std::string& station) {
    // Links are cut out before the check, for one such as [12#open_shop] holds an underscore and
    // would pass for a key.
    static const std::regex kLink(R"(\[-?\d*#[^\]]*\])");
    // Matches an underscore between letters or digits, as in Login_Title, and a placeholder that
    // was never filled in, as {0}.
    constexpr const char* kKey = R"([A-Za-z0-9]_[A-Za-z0-9]|\{[0-9]\})";
    // The early stations may come before there are any panels to look at.
    if (!GUIManager::Instance) return;
    for (const Ref<IView>& panel : GUIManager::Instance->ShowingView())
      for (const auto& text : panel->GetSceneObject().GetAll<Text>(false))
        EXPECT_THAT(std::regex_replace(text->Content(), kLink, ""),
                    testing::Not(testing::ContainsRegex(kKey)))
            << station << ": " << panel->ViewName << ", " << text->GetSceneObject().Name();
  }

  void LetTimePass() override {
    ClientTest::LetTimePass();
    // The friend is another process, for which time passes as for us.
    if (mStations.back() == "waiting for a friend")
      std::this_thread::sleep_for(std::chrono::milliseconds(125));
  }

  // A panel with a new picture.
  void PublishNews() {
    std::string panel = *ReadFile("content/panels/login/LoginPanel.xml");
    // Without that object in the file find() gives npos, and insert() then throws instead of
    // publishing an unchanged panel.
    panel.insert(panel.find("<Object name=\"Title\""),
                 "<Object name=\"News\" look=\"Picture\" at=\"0 270\" sprite=\"Textures/News\"/>");
    mServer.Do(
        {{"do", "publish"},
         {"folder", PackChanged(mNews.folder, {{"panels/login/LoginPanel.xml", panel},
                                               {"Textures/News.xml",
                                                "<Texture width='64' height='64'><Ellipse "
                                                "at='32 32' size='60 60' color='#e04040'/></Texture>"}})}});
  }

  PackedContent mNews;
  std::vector<std::string> mStations;
};

TEST_F(TourTest, TheWholeGameIsPlayedByTapsWithoutAnError) {
  PublishNews();
  StartApp();
  Frames(10);
  Tap(Vector2(100));
  AtStation("the splash");
  Tap(Vector2(100));  // this one skips it
  ASSERT_TRUE(Await("CC/ResLoad"));
  AtStation("the update");
  UnattendedPlayer::Install("Tour");
  mServer.Do({{"do", "client"}, {"program", AppPaths::BesideTheProgram("client")}});
  ASSERT_TRUE(PlayUntil([] { return bool(Main::Instance); }));
  ClientEventManager::Instance->AddEventListener("TourStation",
                                                 [&](const Value& name) { AtStation(name.AsText()); });
  // The picture exists only in the published package, so seeing it proves that the update was
  // installed.
  EXPECT_TRUE(Await("LoginPanel/Window/News"));
  // One call may give up before the tour is over, so it is repeated, ten times at most, until the
  // app quits.
  for (int minute = 0; minute < 10 && !Loop::IsQuitting(); ++minute) PlayUntil(Loop::IsQuitting);

  EXPECT_TRUE(Loop::IsQuitting());
  // Quitting alone would not show that the tour got through.
  EXPECT_THAT(mStations, testing::Contains("the end"));
  for (const std::string& error : Errors()) ADD_FAILURE() << error;
}

}  // namespace game
