#include <gmock/gmock.h>

#include <regex>

#include "ClientTest.h"
#include "app/events/ClientEventManager.h"
#include "app/start/Main.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Text.h"
#include "platform/simulated/UnattendedPlayer.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"

namespace game {

// The tour of content/lua/tour/, from an empty data folder. With TOUR_PICTURES=FOLDER it saves a picture of
// each station there.
class TourTest : public ClientTest {
 protected:
  void AtStation(const std::string& name) {
    mStations.push_back(name);
    ExpectNoKeyOnScreen(name);
    if (const char* folder = std::getenv("TOUR_PICTURES"))
      SavePicture(fmt::format("{}/{:02} {}.png", folder, mStations.size(), name));
  }

  // A text that is missing shows as its key.
  static void ExpectNoKeyOnScreen(const std::string& station) {
    static const std::regex kLink(R"(\[-?\d*#[^\]]*\])");
    constexpr const char* kKey = R"([A-Za-z0-9]_[A-Za-z0-9]|\{[0-9]\})";
    for (const Ref<IView>& panel : GUIManager::Instance->ShowingView())
      for (const auto& text : panel->GetSceneObject().GetAll<Text>(false))
        EXPECT_THAT(std::regex_replace(text->Content(), kLink, ""),
                    testing::Not(testing::ContainsRegex(kKey)))
            << station << ": " << panel->ViewName << ", " << text->GetSceneObject().Name();
  }

  // The client tells some ordinary steps on the errors' channel, so that release builds log them too.
  std::vector<std::string> RealErrors() const {
    static constexpr const char* kSteps[] = {"切换下一个场景", "是否经过新手战斗",
                                             "ConnectTo:",     "CheckConnectToMember",
                                             "on_connected",   "on_close",
                                             "SelfBreakNet",   "GetServerList success",
                                             "SendQuality",    "OnMainRoleSkillChargeNum",
                                             "zip更新完成",    "ResVersion1",
                                             "CheckResUpdate", "ViaUserCenter"};
    std::vector<std::string> errors = mErrors;
    std::erase_if(errors, [](const std::string& line) {
      return std::ranges::any_of(kSteps, [&](const char* step) { return line.find(step) != line.npos; });
    });
    return errors;
  }

  std::vector<std::string> mStations;
};

TEST_F(TourTest, TheWholeGameIsPlayedByTapsWithoutAnError) {
  StartApp();
  UnattendedPlayer::Install();
  ASSERT_TRUE(PlayUntil([] { return bool(Main::Instance); }));
  ClientEventManager::Instance->AddEventListener("TourStation",
                                                 [&](const Value& name) { AtStation(name.AsText()); });
  for (int minute = 0; minute < 10 && !Loop::IsQuitting(); ++minute) PlayUntil(Loop::IsQuitting);

  EXPECT_TRUE(Loop::IsQuitting());
  EXPECT_THAT(mStations, testing::Contains("the end"));
  for (const std::string& error : RealErrors()) ADD_FAILURE() << error;
}

}  // namespace game
