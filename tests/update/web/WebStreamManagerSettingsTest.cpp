/*
 * Feeds JSON texts to the parsers of the base and the resource configuration, and checks what then
 * stands in the static fields of GlobalData, in the quality manager and in the log. Each test
 * calls a parser and reads the results at once, without playing a frame. Because the fields are
 * static, what one parse has set remains when a later text lacks the key, unless the parser resets
 * it; two tests parse a second text to tell these cases apart.
 */
#include "EngineTest.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/scene/SceneObject.h"
#include "platform/channel/ChannelMgr.h"
#include "render/quality/QualityManager.h"
#include "update/web/ForceUpdateInfo.h"
#include "update/web/WebStreamManager.h"

using namespace game;

class WebSettingsTest : public EngineTest {
 protected:
  // Members are initialised in this order, so the object exists before the components are added to
  // it.
  SceneObject& launch = SceneObject::Create("Launch");
  WebStreamManager& web = launch.Add<WebStreamManager>();
  PlayerPrefsManager& prefs = launch.Add<PlayerPrefsManager>();
  ChannelMgr& channel = launch.Add<ChannelMgr>();
};

TEST_F(WebSettingsTest, ReadsEachKindOfValue) {
  // The types are mixed: the number 17 has to become the text "17", and the text "30" the number
  // 30.
  web.ParseBaseConfig(R"({
    "gameid": 17, "language": "EN", "debug": "true", "trace": true, "hotfixenable": "1", "LoadAsync": 2,
    "heartbeat": "30", "timeoutbeat": "soon", "pausetime": 1.5, "reconnectinterval": "2.5", "QXEncode": true,
    "ServerQueue": 6.0,
    "ChannelSandBox": "true", "QrCode": {"en": "code"}, "CollectPingCount": 7})");
  EXPECT_EQ(GlobalData::mGameID, "17");
  EXPECT_EQ(GlobalData::mLanguageVersion, "EN");
  EXPECT_TRUE(GlobalData::mDebug);
  EXPECT_FALSE(GlobalData::isTrace) << "only the text \"true\" counts";
  EXPECT_TRUE(GlobalData::HotFixEnable);
  EXPECT_TRUE(GlobalData::mHotfixEnable());
  EXPECT_FALSE(GlobalData::LoadAsync);
  EXPECT_EQ(GlobalData::HeartBeat, 30);
  // A text that is no number, here "soon", gives 0 and throws nothing.
  EXPECT_EQ(GlobalData::TimeoutBeat, 0);
  EXPECT_EQ(GlobalData::PauseTime, 1.5f);
  EXPECT_EQ(GlobalData::ReConnectInterval, 2.5f);
  EXPECT_TRUE(GlobalData::QXEncode);
  EXPECT_TRUE(Logged("QXEncode is no number: true"));
  EXPECT_TRUE(GlobalData::ChannelSandbox);
  EXPECT_EQ(GlobalData::CollectPingCount, 7);
  // A whole number may be written with a fraction part, as 6.0.
  EXPECT_EQ(GlobalData::ServerQueue, 6);
  EXPECT_EQ(GlobalData::LeftMemory, 1024) << "the default stays";

  // The code is filed under "en", so it is found only after that language has been selected.
  EXPECT_EQ(GlobalData::QrCode(), "");
  prefs.SetSelectLanguage("en");
  EXPECT_EQ(GlobalData::QrCode(), "code");
}

TEST_F(WebSettingsTest, LogsWhatIsMissing) {
  web.ParseBaseConfig("{}");
  // The logged text is compared letter by letter, so its spelling and spacing have to stay as they
  // are.
  EXPECT_EQ(mLog.front(), "config eror:gameid");
  EXPECT_TRUE(Logged("config eror: QuorelEncode"));
  EXPECT_FALSE(Logged("CollectPing"));
  EXPECT_FALSE(Logged("ios"));
  EXPECT_FALSE(Logged("hotfixluafile"));
  // The total is exact: one more or one fewer key that gets logged changes it.
  EXPECT_EQ(mLog.size(), 74u);

  web.ParseBaseConfig("{");
  EXPECT_TRUE(mLog.back().starts_with("config json error->"));
}

TEST_F(WebSettingsTest, ScriptDebuggingFollowsItsKey) {
  // The key alone switches debugging on, even with an empty text. The second parse has an address
  // and a port but lacks the key, and it switches debugging off again.
  web.ParseBaseConfig(R"({"hotfixluafile": "", "hotfixip": "10.0.0.1", "hotfixport": 0})");
  EXPECT_TRUE(GlobalData::RemoteDebug);
  web.ParseBaseConfig(R"({"hotfixip": "10.0.0.1", "hotfixport": 8000})");
  EXPECT_FALSE(GlobalData::RemoteDebug);
}

TEST_F(WebSettingsTest, KeepsTheFirstPagesOfAChannel) {
  web.ParseBaseConfig(R"({
    "community": [{"channel": "0", "community_blog": "first"}, {"channel": "0", "community_blog": "second"}],
    "NoticePath": [{"channel": 5, "url": "five"}, {"channel": "6"}]})");
  EXPECT_EQ(GlobalData::community_blog(), "first");
  EXPECT_EQ(GlobalData::community_video(), "");
  EXPECT_EQ(GlobalData::NoticePath(), "") << "neither this channel's nor one for all";
  EXPECT_EQ(GlobalData::ShareImagePath(), "");
}

TEST_F(WebSettingsTest, OnlyTheTextTrueForcesAnUpgrade) {
  auto& quality = launch.Add<QualityManager>();
  web.ParseBaseConfig(
      R"({"forceupdate": [{"channel": "1", "update": "true"}, {"channel": "2", "update": true}]})");
  EXPECT_TRUE(quality.GetForceUpdateInfo("1")->mUpdate);
  EXPECT_FALSE(quality.GetForceUpdateInfo("2")->mUpdate);
}

TEST_F(WebSettingsTest, ReadsTheResourceServers) {
  web.ParseResConfig(R"({"androidres": {"resserver": "a|b|"}, "ChannelName": "north"})");
  // The bar at the end yields an empty third entry.
  EXPECT_EQ(GlobalData::mResourceServer, (TextList{"a", "b", ""}));
  web.ParseResConfig(R"({"ChannelName": "south"})");
  // Without "androidres" the three servers of the first parse stay, while the channel's name is
  // replaced.
  EXPECT_EQ(GlobalData::mResourceServer.size(), 3u);
  EXPECT_EQ(GlobalData::ChannelName, "south");
  EXPECT_TRUE(Logged("config eror:androidres"));
}
