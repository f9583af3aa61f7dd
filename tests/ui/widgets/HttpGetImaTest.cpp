/*
 * Asks the help widget for texts, pictures and gift codes against a play server, and reads the
 * outcome from the noted events, the size of the picture or the order the server received. The
 * answers don't come within the call that asks for them, so the checks follow AwaitAnswers, which
 * finishes the transfers and then plays frames in which the widget can handle them.
 */
#include "PlayServer.h"
#include "app/events/ClientEventManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/settings/ServiceKeys.h"
#include "engine/http/HttpTransfer.h"
#include "engine/storage/Files.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "ui/PanelTest.h"
#include "ui/widgets/help/HttpGetIma.h"
#include "update/http/SafeHttpManager.h"

namespace game {

namespace {

class HttpGetImaTest : public PanelTest {
 protected:
  HttpGetImaTest() {
    AddFromClient("Resources/Keys.json");
    Show("<Object name='Help' look='Picture'><HttpGetIma mIma='.'/></Object>");
    SafeHttpManager::Instance().Init(ServiceKeys::Get("http_signing"), "device", false, false);
    GlobalData::GameSpritePath = mServer.web + "/help/images";
    PlayerPrefsManager::Instance->SetSelectLanguage("en");
  }
  HttpGetIma& Help() { return At<HttpGetIma>("Help"); }
  void AwaitAnswers() {
    Frame();
    HttpTransfer::FinishAll();
    Frames(12);
  }

  // As a member it is constructed before the constructor's body, which already needs its address.
  PlayServer mServer;
};

TEST_F(HttpGetImaTest, TheHelpAnswersByEventsAndABrokenReplyByNone) {
  Hear({"GameHelpFristDataEvent"});
  ClientEventManager::Instance->AddEventListener("GameHelpDataEvent", [&](const Value& data) {
    // Content carries the number and Key the text, as the answer "0 UI_GameHelp_001" below shows.
    Note(data.As<HttpGetIma::Data>().Content + " " + data.As<HttpGetIma::Data>().Key);
  });
  auto ask = [&](const std::string& key) {
    Help().GetGameHelpSeverData(key);
    AwaitAnswers();
    return Notes();
  };
  EXPECT_EQ(ask("a skill"), "2 Tap a skill to use it.");
  // The ampersand belongs to the key and must be escaped on its way; otherwise the request would
  // carry a second key, guilds.
  EXPECT_EQ(ask("skill&key=guilds"), "0 UI_GameHelp_001");
  EXPECT_EQ(ask(""), "GameHelpFristDataEvent");
  std::vector<HelpItem*> tab = Help().GetHelpItemType1DataList(1);
  ASSERT_EQ(tab.size(), 2);
  EXPECT_EQ(tab[0]->ID, 2);
  EXPECT_EQ(tab[0]->SubType, "");

  // The replies are an array, something that isn't JSON, and an object whose K is whole while its
  // C breaks off.
  for (const char* body :
       {"[]", "<html>", R"({"Code":200,"K":"<Object><Property ID='9'/></Object>","C":"<Object>"})"}) {
    mServer.Do({{"do", "web fault"}, {"path", "/help"}, {"body", body}, {"times", 1}});
    mServer.Do({{"do", "web log"}});
    // Waiting for the log makes sure that the server has taken the fault before the next request
    // goes out.
    mServer.Await("web log");
    EXPECT_EQ(ask(""), "") << body;
  }
  EXPECT_TRUE(Help().GetHelpItemData(9));
}

TEST_F(HttpGetImaTest, PicturesComeOnlyFromTheWebAndAreFitted) {
  std::filesystem::create_directories(mFolder);
  std::string small = Picture(100, 50).ToPng();
  ReplaceFile(mFolder / "small.png", small);
  ReplaceFile(mFolder / "wide.png", Picture(2134, 600).ToPng());
  // It begins as a readable picture, so what gets it refused is its length of more than 9 MiB.
  ReplaceFile(mFolder / "heavy.png", small + std::string(9 << 20, ' '));
  ReplaceFile(mFolder / "text.png", "no picture");
  mServer.Do({{"do", "publish"}, {"folder", mFolder}});
  mServer.Do({{"do", "web log"}});
  mServer.Await("web log");
  std::string web = mServer.web + "/res/";
  auto shown = [&](const std::string& address) {
    Help().GetImaData(address);
    AwaitAnswers();
    // Fitting may change the rectangle or its scale, so the product of both is compared.
    return At<RectTransform>("Help").Size() * At<Transform>("Help").LocalScale().x;
  };
  EXPECT_EQ(shown(web + "small.png"), Vector2(100, 50));
  for (std::string refused :
       {"file://" + (mFolder / "small.png").string(), web + "heavy.png", web + "text.png", web + "none"})
    EXPECT_EQ(shown(refused), Vector2(0)) << refused;

  std::filesystem::remove(mFolder / "small.png");
  // The next request overtakes this one: the wide picture must not replace the small one, whose
  // file has gone from the folder by now.
  Help().GetImaData(web + "wide.png");
  EXPECT_EQ(shown(web + "small.png"), Vector2(100, 50));
  EXPECT_EQ(shown(web + "wide.png"), Vector2(533.5, 300));
}

TEST_F(HttpGetImaTest, AGiftCodeIsPostedAsJsonWhenItsValuesAreWhole) {
  // Six values are too few and x is no level, so neither of these is posted. The third has an
  // eighth value, which is left out, and a quote and a backslash in the name, which must be
  // escaped.
  for (const char* content :
       {"1,2,0,12,7001,Kaito", "1,2,0,x,7001,Kaito,A", "1,2,0,12,7001,K\"a\\,CODE,more"})
    Help().CDKPost(mServer.web + "/cdk", content);
  AwaitAnswers();
  nlohmann::json posted = mServer.Await("gift code");
  EXPECT_EQ(posted["type"], "application/json");
  EXPECT_EQ(
      posted["order"],
      nlohmann::json::parse(
          R"({"game_id":1,"server_id":2,"sex":0,"level":12,"RGuid":7001,"role_name":"K\"a\\","cdk":"CODE"})"));
  EXPECT_EQ(mServer.Take("gift code"), nullptr);
}

}  // namespace

}  // namespace game
