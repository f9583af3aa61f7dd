/*
 * Google Test cases that call the platform's managers directly and check what reaches the
 * simulated phone, the listeners or a local play server. The fixture hangs the basic managers on
 * one scene object, and a test adds the further ones it needs. Where an answer comes later, the
 * test runs the frames itself. Settings, notification rows and the held clock are static and
 * outlive a test.
 */
#include "EngineTest.h"
#include "PlayServer.h"
#include "app/events/ClientEventManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/settings/ServiceKeys.h"
#include "app/timing/TimerManager.h"
#include "engine/core/WallClock.h"
#include "engine/device/NativeBridge.h"
#include "engine/device/Phone.h"
#include "engine/http/HttpTransfer.h"
#include "engine/scene/SceneObject.h"
#include "engine/storage/Files.h"
#include "platform/JsonReply.h"
#include "platform/channel/ChannelMgr.h"
#include "platform/channel/MorvaneMgr.h"
#include "platform/phone/CaptureScreenshotMgr.h"
#include "platform/phone/NotificationData.h"
#include "platform/phone/NotificationManager.h"
#include "platform/phone/PluginsManager.h"
#include "platform/reporting/AppTrackManager.h"
#include "platform/reporting/QXUploadInfoCollector.h"
#include "platform/sdk/SDKInterface.h"
#include "platform/simulated/SimulatedPhone.h"
#include "platform/simulated/SimulatedPublisher.h"
#include "session/clock/TimeSyncManager.h"
#include "update/http/SafeHttpManager.h"

namespace game {

// The platform's managers on the simulated phone, without the rest of the client.
class PlatformTest : public EngineTest {
 protected:
  // The phone and the scene object are member initialisers, so both exist before this body adds
  // managers. The platform is static and is reset here, because an earlier test may have chosen a
  // store.
  PlatformTest() {
    MorvaneMgr::m_CurrentPlatform = CPlatform::None;
    mLaunch.Add<PluginsManager>().Init("Launch");
    mLaunch.Add<PlayerPrefsManager>();
    mLaunch.Add<ClientEventManager>();
    mLaunch.Add<ChannelMgr>().InitWithGameObject("Launch");
    SafeHttpManager::Instance().Init(ServiceKeys::Get("http_signing"), "device", true, true);
  }
  // Called after each web request and before the next, so the server's log keeps the order of
  // sending and a callback has run before its result is read.
  void Answered() {
    HttpTransfer::FinishAll();
    Frame();
  }

  SimulatedPhone& mPhone = SimulatedPhone::Install("");
  SceneObject& mLaunch = SceneObject::Create("Launch");
};

TEST_F(PlatformTest, APermissionIsAnswered) {
  // The refusal comes first, so the second round also shows that a no is not kept. An optional
  // that is still empty equals neither value, so a missing answer fails too.
  for (bool grants : {false, true}) {
    mPhone.grantsPermissions = grants;
    std::optional<bool> answer;
    PluginsManager::Instance->RequestPermission(PERMISSIONS::PERMISSION_RECORD_AUDIO, "",
                                                [&](bool granted) { answer = granted; });
    Frame();
    EXPECT_EQ(answer, grants);
    EXPECT_EQ(PluginsManager::Instance->GetPermissionGranted(PERMISSIONS::PERMISSION_RECORD_AUDIO), grants);
  }
}

TEST_F(PlatformTest, AWebPaymentEscapesItsValues) {
  mPhone.config["MorvanePlatform"] = "5";
  ChannelMgr::Instance->GetPlatform();
  GlobalData::WebPayURL = "https://pay/?server={1}&product={4}";
  GlobalData::ServerId = "7";
  // Unescaped, the & and = in the product would start a parameter of their own. {1} takes the
  // server's id and {4} the product.
  ChannelMgr::Instance->Purchase("a&role=2", 1, "1", 0, 0, "", "");
  EXPECT_EQ(Phone::openedUrl, "https://pay/?server=7&product=a%26role%3D2");
}

TEST_F(PlatformTest, NotificationsAreThoseStillToComeOnTheServersDay) {
  using namespace std::chrono;
  // The server's clock is set 24 hours ahead of this held noon, so the hour is the same on both
  // clocks but the weekday is not. Row 3 below is found only if the server's day is used.
  WallClock::Hold(UnixTime(sys_days(2030y / January / 2) + 12h));
  auto& clock = mLaunch.Add<TimeSyncManager>();
  mLaunch.Add<NotificationManager>();
  int64_t ahead = duration_cast<seconds>((WallClock::Now() + 24h).time_since_epoch()).count();
  clock.CorrectLocalTime(ahead, ahead * 1000, 0);
  DateTime now(clock.GetServerDataTime());
  int id = 0;
  // Week -1 binds a row to no weekday. Row 2 is an hour ahead and due in 3600 seconds; row 3 is
  // the present hour and still counts, with 0. Row 4 is past, and row 5 belongs to tomorrow.
  for (auto [week, hour] : {std::pair{-1, 24},  // no time, which keeps no other from the phone
                            {-1, now.hour + 1},
                            {now.weekday, now.hour},
                            {-1, now.hour - 1},
                            {(now.weekday + 1) % 7, now.hour + 1}}) {
    NotificationInfoData& row = NotificationData::mNotificationDatas.FindOrAdd(++id);
    row.mNotificationId = id;
    row.mWeek = week;
    row.mTime = fmt::format("{}:00", hour);
  }
  // Stands for a notification from before; registering must take it off the phone, or 9 would turn
  // up in the text below.
  mPhone.notifications[9] = {};
  NotificationManager::Instance->RegisterAllNotification();
  std::string scheduled;
  for (auto& [number, notification] : mPhone.notifications)
    scheduled += fmt::format("{}:{} ", number, notification.seconds);
  EXPECT_EQ(scheduled, "2:3600 3:0 ");
  // The rows and the held clock are given back for later tests. EXPECT_EQ goes on after a failure,
  // so this is reached even then.
  NotificationData::mNotificationDatas.clear();
  WallClock::Hold(std::nullopt);
}

TEST_F(PlatformTest, AShareEndsInAnEventAlsoWhenItsPictureCantBeWritten) {
  auto& camera = mLaunch.Add<CaptureScreenshotMgr>();
  std::string told;
  for (const char* event : {"SharePhotoSuccessEvent", "SharePhotoFailEvent"})
    ClientEventManager::Instance->AddEventListener(event,
                                                   [&](const Value& code) { told += code.ToText() + " "; });
  // An ordinary file can't serve as a folder, so writing file/picture ends in -2, while the plain
  // name ends in 0.
  OverwriteFile(mFolder / "file", "");
  for (const char* name : {"file/picture", "picture"}) {
    camera.MyShareCaptureScreen(name);
    Frames(5, 0.25);
  }
  EXPECT_EQ(told, "-2 0 ");
  EXPECT_TRUE(
      ReadFile(mPhone.GetSceneObject().Get<SimulatedPublisher>()->sharedPicture)->starts_with("\xff\xd8"));
}

TEST_F(PlatformTest, TheStatusListGetsItsOwnDistrictsAndItsKeyIsNotLogged) {
  PlayServer server("Kaito");
  auto& status = mLaunch.Add<ServerStatusManager>();
  status.PullFriendsServer(server.web + "/friends", "me", "ann");
  Answered();
  std::string told;
  auto tell = [&](const Value&, const Own<ServerStatusManager::ServerList>& list, auto...) {
    if (!list) return void(told += "nothing");
    for (const auto& one : list->Servers) told += fmt::format("{}:{} ", one->DistrictId, one->RoleLevel);
    told += fmt::format("first {}; ", list->Districts.front()->DistrictId);
  };
  // With the flag and a friends list, district 1 has level 30 and 97 is listed; without them it
  // has level 12 and 97 is gone. The unknown path yields a null list.
  status.PullServerStatusWithAccount(true, server.web + "/status", 1, "the key", "me", tell, {});
  Answered();
  GlobalData::FriendsList = nullptr;
  for (const char* path : {"/status/", "/nowhere/"}) {
    status.PullServerStatusWithAccount(server.web + path, 1, "hush", "me", tell, {});
    Answered();
  }
  EXPECT_EQ(told, "1:30 99:0 98:12 97:30 first 97; 1:12 99:0 98:12 first 98; nothing");
  EXPECT_TRUE(Logged("server status error:") && !Logged("hush"));
}

TEST_F(PlatformTest, ReportsAreSignedAndALogoutRepeatsItsLoginsPeriod) {
  PlayServer server;
  GlobalData::AppTrackPath = server.web + "/report/track?jsonData=";
  GlobalData::DataReportPath = server.web + "/data";
  auto& tracker = mLaunch.Add<AppTrackManager>();
  // A&B must be escaped to survive in an address, 4294967297 is 2^32 + 1 and would shrink to 1 in
  // 32 bits, and the level x is no number and is reported as 0.
  ValueList role{"me", "7", "Valley", "A&B", "4294967297", "1", "2", "x", "1001"};
  for (auto report : {&AppTrackManager::OnAppTrackLogin, &AppTrackManager::OnAppTrackLogout,
                      &AppTrackManager::OnAppTrackRegister}) {
    (tracker.*report)(role);
    Answered();
  }
  tracker.AppDataReport("event", {{"deviceID", "forged"}, {"count", 3}});
  Answered();
  server.Do({{"do", "web log"}});
  nlohmann::json requests = server.Await("web log")["requests"];
  ASSERT_EQ(requests.size(), 3u) << "nine values are no registration";
  JsonReply login(requests[0]["values"]["jsonData"]), logout(requests[1]["values"]["jsonData"]);
  EXPECT_EQ(login["roleName"] + " " + login["RGUID"] + " " + login["level"], "A&B 4294967297 0");
  // A UUID in text form has 36 characters; the logout must carry the one its login made.
  EXPECT_TRUE(login["lifeSpan"].size() == 36 && login["lifeSpan"] == logout["lifeSpan"]);
  EXPECT_EQ(requests[2]["values"]["count"], "3");
  EXPECT_EQ(server.Take("fault"), nullptr);
}

TEST_F(PlatformTest, TheActivityGetsItsParametersAsTexts) {
  std::string called;
  NativeBridge::Offer(NativeBridge::kActivity,
                      [&](std::string_view method, const ValueList& arguments) -> Value {
                        called += fmt::format("{} {}", method, arguments.at(0).ToText());
                        // The call is noted before the throw. getFriendsList must keep the error
                        // to itself, or the test would end there, while showMenu must pass it on.
                        throw Error("it fails");
                      });
  SDKInterface::Instance().getFriendsList(1, 20, true, false);
  EXPECT_EQ(called, R"(getFriendsList {"type":"1","limit":"20","isNext":"1","fromBegin":"0"})");
  EXPECT_THROW(SDKInterface::Instance().showMenu(true, 1), Error);
}

TEST_F(PlatformTest, TheRolesInformationHasListsOnceTheyAreGathered) {
  QXUploadInfoCollector& collector = QXUploadInfoCollector::Instance();
  // Gathering turns the list fields from empty text into [], even with nothing in them, and Clear
  // turns them back.
  collector.UpdateProperties();
  collector.SetPartyid(123);
  EXPECT_TRUE(
      collector.ToJson().starts_with(R"({"balanceids":[],"balancenames":[],"balancenums":[],"roleids":"",)"));
  EXPECT_EQ(JsonReply(collector.ToJson()).Json()["partyid"], "123");
  collector.Clear();
  EXPECT_TRUE(collector.ToJson().starts_with(R"({"balanceids":"",)"));
  EXPECT_EQ(JsonReply(collector.ToJson())["partyid"], "");
}

}  // namespace game
