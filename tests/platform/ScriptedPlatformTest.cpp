/*
 * Runs Lua sources in the started client and checks what they cause outside the script: requests
 * in the server's log, the address the phone opened, or a file on disk. Scripts reach the managers
 * through the same bindings as the game's own, so tables, nils and numbers in place of texts are
 * converted on the way. Replies arrive while the test plays on, so results are awaited and not
 * read at once.
 */
#include "ClientTest.h"
#include "app/scripting/LuaManager.h"
#include "engine/device/Phone.h"
#include "engine/storage/Files.h"
#include "engine/storage/Md5.h"
#include "script/Environment.h"
#include "update/Published.h"

namespace game {

// What only scripts ask of the platform and the updaters, with the tables and nils that they pass.
class ScriptedPlatformTest : public ClientTest {
 protected:
  static void Script(const std::string& source) { LuaManager::Instance->Lua()->Run(source, "test"); }
  // Also asked before the script has set the global, so nil has to read as false.
  static bool IsSet(const std::string& global) { return LuaManager::Instance->Lua()->Global<bool>(global); }
};

TEST_F(ScriptedPlatformTest, ReportsTakeTablesAndTheLatencySamplesEnd) {
  ASSERT_TRUE(EnterGame());
  Play(1);
  // The result is dropped: the requests made while entering the game are not to be counted below.
  WebRequests("");
  // A listed server without a name gives nil, while an unlisted id gives its own number as text.
  // The ping settings are changed and the old timer removed before sampling starts again, so the
  // new values hold from the first sample.
  Script(R"(
    assert(GlobalData.IosGoogleAppid == nil and GlobalData.CallCenter == '')
    local list, server = DistrictsServerList(), ServersModel()
    server.server_id, list.serverList = 7, {server}
    assert(list:GetServerNameById(7) == nil and list:GetServerNameById(8) == '8')
    ChannelMgr.Instance:LogEvent('name', nil, 1)
    ChannelMgr.Instance:Share('', 'picture', '', nil)
    local tracker = AppTrackManager.Instance
    tracker:OnAppTrackLogin({'me', 7, 'Valley', 'Kaito', '1', 1, 2, 3, 1001})
    tracker:OnAppTrackRegister({'me', 'mail'})
    tracker:OnAppTrackRegister('me')
    tracker:AppDataReport('event', {count = 3})
    tracker:AppDataReport('event', nil)
    GlobalData.CollectPingDuring, GlobalData.CollectPingCount = 1, 2
    TimerManager.Instance:RemoveTimer('CollectPingDataTimer')
    tracker:AppCollectPingData(nil))");
  Play(8);
  std::map<std::string, int> counts;
  std::string properties;
  for (const nlohmann::json& request : WebRequests("/report/")) {
    ++counts[request["path"]];
    // A report without a count adds nothing, so the text "3" shows that one of the two data
    // reports had properties and the nil one was sent without.
    properties += request["values"].value("count", "");
  }
  EXPECT_EQ(properties, "3");
  // Three track calls give two reports, as one of the registrations is not sent. With
  // CollectPingCount at 2 the pings end at three, although play goes on.
  EXPECT_EQ(counts, (std::map<std::string, int>{
                        {"/report/track", 2}, {"/data/report/start", 2}, {"/report/ping", 3}}));
}

TEST_F(ScriptedPlatformTest, TheSurveyAndTheIdentityCheckOpenTheirPages) {
  ASSERT_TRUE(EnterGame());
  WebFault({{"path", "/survey"}, {"body", R"({"data": {"survey_info": [{"page_url": "https://ask"}]}})"}});
  WebFault({{"path", "/game/pruvelo/verify"}, {"body", R"({"ErrCode": 54020})"}});
  Script("WebStreamManager.Instance:WenJuanByLua(GlobalData.LoginServerPath .. '/survey')");
  EXPECT_TRUE(PlayUntil([] { return Phone::openedUrl.starts_with("https://ask?role_id="); }));
  Script(R"(
    GlobalData.VietnamIDServerPath, GlobalData.VietnamIDWebPath = GlobalData.LoginServerPath, 'https://id'
    LoginManager.Instance:CheckVietnam('a&b')
    LoginManager.Instance:ForgetRequests() -- the server has let him in meanwhile)");
  // The opened address is still the survey's until the reply has been handled. The & in the name
  // must be escaped, or it would cut user_name short.
  EXPECT_TRUE(PlayUntil([] { return Phone::openedUrl.starts_with("https://id?user_name=a%26b&hash="); }));
}

TEST_F(ScriptedPlatformTest, AScriptFetchesTheHighResolutionPack) {
  ASSERT_TRUE(EnterGame());
  Published published;
  std::string pack = ArchiveOf({{"ui/big.ab", "pixels"}});
  published.Put("p/" + Md5::Of(pack), pack);
  // The pack lies under the MD5 of its content, and the list names the same sum in m. The 2 in s
  // is what the script sees as UpdateTotalSize; it is not the archive's real length.
  published.Put("HighResVersionZip.xml",
                fmt::format("<root><as n='a' m='{}' s='2' p='p'/></root>", Md5::Of(pack)));
  mServer.Do({{"do", "publish"}, {"folder", published.folder}});
  // Both handlers are set before PrepareResource starts the work, so no event can be missed. The
  // first starts the download, and the second stores HasHighRes in the global that the loop below
  // waits for.
  Script(R"(
    local pack = SceneObject.Find('Launch'):Add(HighResUpdaterManager)
    pack.OnConnectResServerSuccessEvent = function()
      if pack.NeedOnlineLoad and pack.UpdateTotalSize == 2 then pack:StartLoadOnline() end
    end
    ClientEventManager.Instance:AddEventListener('FinashHighResLoad', function() loaded = pack.HasHighRes end)
    pack:PrepareResource(GlobalData.mResourceServer[1]))");
  // The worker's threads take real time.
  auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
  while (!IsSet("loaded") && std::chrono::steady_clock::now() < end) Play(0.125);
  // The loop also ends after 20 seconds without a result, so this line tells success from a
  // timeout.
  EXPECT_TRUE(IsSet("loaded"));
  EXPECT_EQ(ReadFile(mFolder / "HighRes/ui/big.ab"), "pixels");
}

}  // namespace game
