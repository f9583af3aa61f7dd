/*
 * Plays the way into the game as a user would: from the login panel over the list of servers and
 * the choice of a role to the main panel, and back out again. Tests tap and type in the running
 * client, and steer the other side through mServer.Do and WebFault, which make servers drop,
 * stall, queue or answer wrongly. They then play on until a widget, a tip or a role's name shows
 * the outcome. Reports, web requests and server events are read afterwards to check what was sent.
 */
#include <gmock/gmock.h>

#include "ClientTest.h"
#include "Lua.h"
#include "app/events/ClientEventManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/device/Phone.h"
#include "engine/device/Screen.h"
#include "engine/input/Keyboard.h"
#include "engine/render/Camera.h"
#include "engine/storage/Files.h"
#include "engine/ui/RectTransform.h"
#include "features/items/bag/RolePackageData.h"
#include "platform/JsonReply.h"
#include "platform/channel/ChannelMgr.h"
#include "platform/servers/DistrictsServerList.h"
#include "platform/simulated/SimulatedPhone.h"
#include "session/containers/ViewPortManager.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "ui/richtext/InlineText.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

// The steps that the login tests share. mTip is filled by a listener that OpenLogin registers, so
// TipAfter works only after OpenLogin. Tests that begin with StartApp or EnterGame look at the tip
// panel itself instead.
class LoginPanelTest : public ClientTest {
 protected:
  void OpenLogin() {
    StartApp();
    ASSERT_TRUE(Await("LoginPanel"));
    ClientEventManager::Instance->AddEventListener("TipsPanel_ShowTip",
                                                   [this](const Value& text) { mTip = text.ToText(); });
  }
  void FillIn(const std::string& field, const std::string& text) {
    TapWhenFree(field);
    // Control+A selects what the field holds, so the typing replaces it. Without this a second
    // password would be appended to the first.
    Keyboard::Strike({.key = KeyCode::A, .control = true});
    TypeText(text);
  }
  std::string TipAfter(const std::string& button) {
    // Cleared first, because a tip left from an earlier step would end the wait at once, and
    // several steps expect the same text.
    mTip.clear();
    TapWhenFree("LoginPanel/Window/" + button);
    PlayUntil([&] { return !mTip.empty(); });
    return mTip;
  }
  // Calls the channel's callback directly, without a tap, so a test can let the provider answer at
  // a moment when nobody waits for it. The half second gives a request time to go out.
  void AnswerAsProvider() {
    ChannelMgr::Instance->OnLoginSuccessCallback(
        R"({"result": "0", "logintype": "google", "token": "t", "userid": "u"})");
    Play(0.5);
  }
  std::string Reported() {
    std::string names;
    // Takes the events out of the phone, so the next call returns just the newer ones. Each name
    // is followed by a space, the last one too.
    for (const auto& event : std::exchange(mPhone->events, {})) names += event.name + " ";
    return names;
  }

  std::string mTip;
};

TEST_F(LoginPanelTest, APlayerRegistersMakesARoleAndEntersTheScene) {
  // The space, the ampersand and the letter outside ASCII would be damaged by careless encoding,
  // and then the login after the registration would fail.
  const std::string password = "s3cret & wörd";
  OpenLogin();
  TapWhenFree("LoginPanel/Community1");
  EXPECT_EQ(Phone::openedUrl, "https://forum.example.org/");
  FillIn("LoginPanel/Window/Account", "hana");
  FillIn("LoginPanel/Window/Password", password);
  EXPECT_EQ(TipAfter("Register"), "Your account is ready. Log in now.");
  TapWhenFree("LoginPanel/Window/Login");
  ASSERT_TRUE(Await("ServerListPanel"));
  EXPECT_EQ(Reported(),
            "event_init event_reg create_account_success af_complete_registration event_login account_login "
            "af_login ");
  EXPECT_EQ(GlobalData::DistrictsServerList->districtsList.front()->district_id, 99);
  EXPECT_EQ(TextAt("ServerListPanel/Window/Server1/Text") + TextAt("ServerListPanel/Window/Server2/Text"),
            "Hidden Valley *Misty Shore");

  TapWhenFree("ServerListPanel/Window/Server1");
  FillIn("LoginRolePanel/New/Name", "Nagi");
  TapWhenFree("LoginRolePanel/New/Create");
  EXPECT_TRUE(PlayUntil([] { return RolePropQueryMgr::Name() == "Nagi"; }));
  // The play server gets the account with a prefix, not as the player typed it.
  EXPECT_EQ(mServer.Take("login")["account"], "self_hana");
  TapWhenFree("MainPanel/content/RT/Menu/Menu_LogOut");
  TapWhenFree("MessageBoxPanel/Window/Ok");
  EXPECT_TRUE(Await("LoginRolePanel"));
  Play(0.5);
  std::string records;
  for (const nlohmann::json& request : WebRequests("/report/track")) {
    const nlohmann::json record = JsonReply(request["values"]["jsonData"]).Json();
    // Fields that a record lacks become empty texts, so the first record, sent before anybody has
    // logged in, appears as "10001 ," alone.
    records += fmt::format("{} {}{}, ", record.value("dataType", ""), record.value("account", ""),
                           record.value("roleName", ""));
  }
  EXPECT_EQ(records, "10001 , 10004 hana, 10002 hanaNagi, 10003 hanaNagi, ");

  // Looks for the plain beginning of the password, which reads the same even where the other
  // characters were escaped. A masked password counts as logged too.
  EXPECT_FALSE(Logged("s3cret") || Logged("***"));
  for (const auto& file : std::filesystem::recursive_directory_iterator(mFolder))
    if (file.is_regular_file()) EXPECT_EQ(ReadFile(file)->find("s3cret"), std::string::npos) << file;
}

TEST_F(LoginPanelTest, ANoticeIsReadableAndItsLinkLeadsToTheWeb) {
  OpenLogin();
  Play(0.5);
  auto& notice = *Widget("LoginPanel/Notice")->Get<InlineText>();
  EXPECT_THAT(notice.OutputText(),
              testing::StartsWith("Welcome: The gates of the village are <b>open</b>. <"));
  // The link's box is in the text's own coordinates, so its centre is turned into a point on the
  // screen. A box at x 10 with a width of 40 is tapped at 30.
  const Rectangle& link = notice.HreInfos().at(0)->localBoxes.at(0);
  Tap(notice.GetRectTransform().LocalToScreen({link.x + link.width / 2, link.y + link.height / 2}));
  EXPECT_EQ(Phone::openedUrl, "https://news.example.org/");
}

TEST_F(LoginPanelTest, EachFailureLeavesATipAndAUsablePanel) {
  OpenLogin();
  FillIn("LoginPanel/Window/Account", "hana");
  FillIn("LoginPanel/Window/Password", "right");
  TipAfter("Register");
  // The first four faults hit the login itself: a body that isn't JSON, a code without data, an
  // empty answer and a server error. The other three let the login pass and spoil the list of
  // servers, and must lead to the same tip.
  const std::pair<const char*, nlohmann::json> cases[] = {
      {"/user/login", {{"body", "<html>"}}},
      {"/user/login", {{"body", R"({"ErrCode": 200})"}}},
      {"/user/login", {{"status", 204}}},
      {"/user/login", {{"status", 500}}},
      {"/servers", {{"status", 502}}},
      {"/servers", {{"body", R"({"code": 3})"}}},
      {"/servers", {{"body", R"({"servers": [7], "districts": []})"}}}};
  for (auto [path, fault] : cases) {
    // The fault is used up by one request, so the next case starts against a healthy server. The
    // binding above copies the pair, which leaves the table unchanged.
    fault.update(nlohmann::json{{"path", path}, {"times", 1}});
    WebFault(fault);
    EXPECT_EQ(TipAfter("Login"), "The server could not be reached. Try again.") << fault;
  }
  FillIn("LoginPanel/Window/Password", "wrong");
  EXPECT_EQ(TipAfter("Login"), "The password is wrong.");
  TapWhenFree("LoginPanel/Window/Guest");
  EXPECT_TRUE(Await("ServerListPanel"));
}

TEST_F(LoginPanelTest, AProviderLogsInOnceAndBindsAnother) {
  OpenLogin();
  TapWhenFree("LoginPanel/Window/Google");
  ASSERT_TRUE(Await("ServerListPanel"));
  Play(3);  // beyond the timer that stands in for the SDK's logout
  EXPECT_EQ(WebRequests("/google/verify").size(), 1u);

  // Turns the next provider's answer into a binding for the account that is logged in, instead of
  // a login. The flag must be back at 0 afterwards.
  GlobalData::SaveBind = 1;
  ChannelMgr::Instance->Login(2, "1");
  ASSERT_TRUE(PlayUntil([&] { return mTip == "The account is bound."; }));
  EXPECT_EQ(ToValue(LoginManager::Instance->GetLoginResult())
                .As<MorvaneLoginManager::LoginResult>()
                .Data->BindChannels,
            "facebook");
  EXPECT_EQ(GlobalData::SaveBind, 0);
  AnswerAsProvider();
  EXPECT_TRUE(WebRequests("/google/verify").empty()) << "a second answer to the binding logs nobody in";

  // The server checks each signature.
  LoginManager::Instance->LoginOppo("a&b=c", "id");
  LoginManager::Instance->LoginHuawei("1", "2", "3", "4+4");
  LoginManager::Instance->LoginApple("jwt", "1");
  Play(0.5);
  // An accepted login goes on to ask for the list of servers, so three requests mean that three
  // signatures matched. The &, = and + in the tokens would arrive changed if they were sent
  // without escaping.
  EXPECT_EQ(WebRequests("/servers").size(), 3u);
}

TEST_F(LoginPanelTest, AProvidersAccountWithoutAnIdentityIsSentToItsPage) {
  OpenLogin();
  // Replaces one answer of the verification, clears both possible outcomes and waits for whichever
  // comes, a tip or an opened page.
  auto answer = [this](const char* body) {
    WebFault({{"path", "/google/verify"}, {"times", 1}, {"body", body}});
    mTip.clear();
    Phone::openedUrl.clear();
    TapWhenFree("LoginPanel/Window/Google");
    PlayUntil([&] { return !mTip.empty() || !Phone::openedUrl.empty(); });
  };
  answer(R"({"ErrCode": 54020})");
  EXPECT_EQ(mTip, "The provider did not confirm your login.");
  // The code is the same as before, but now an account comes with it, and that sends the player to
  // the page instead of showing a tip.
  answer(R"({"ErrCode": 54020, "Data": {"Account": "google-7"}})");
  EXPECT_THAT(Phone::openedUrl, testing::HasSubstr("?user_name=google-7&hash="));
}

TEST_F(LoginPanelTest, NoticesAreReadInThePlayersLanguage) {
  WebFault({{"path", "/Notice.json"},
            {"body", R"({"Notice": {"NoticeNumber": [{"title": "Today", "content": "kai"},
                        {"useCustomSysInfo": "1", "title": "Setting_Music", "content": "kai"}]}})"}});
  OpenLogin();
  // The first notice appears as it was written. The second has useCustomSysInfo set, so its title
  // and content are translated, and the same "kai" reads "On" there.
  EXPECT_EQ(TextAt("LoginPanel/Notice"), "Today: kai\nMusic: On");
}

TEST_F(LoginPanelTest, WhoChangesTheAccountAtTheListOfServersChoosesAmongTheNewOnes) {
  OpenLogin();
  TapWhenFree("LoginPanel/Window/Guest");
  ASSERT_TRUE(Await("ServerListPanel/Window/Server2"));
  // Prepared before the account changes, so that the request which follows the change gets this
  // list, with a single server that wasn't shown before.
  WebFault({{"path", "/servers"},
            {"times", 1},
            {"body", R"({"servers": [{"server_id": 7, "server_name": "Far Coast"}], "districts": []})"}});
  ChannelMgr::Instance->OnUserInfoCallback(
      R"({"ns_120d": "j", "uid": "u", "platform": "p", "operation": "1", "type": "t"})");
  EXPECT_TRUE(PlayUntil([] { return TextAt("ServerListPanel/Window/Server1/Text") == "Far Coast"; }));
}

TEST_F(LoginPanelTest, EachOfManyServersCanBeReached) {
  nlohmann::json servers = nlohmann::json::array();
  for (int id = 1; id <= 12; ++id)
    servers.push_back({{"server_id", id}, {"server_name", fmt::format("Server {}", id)}});
  OpenLogin();
  WebFault({{"path", "/servers"},
            {"times", 1},
            {"body", nlohmann::json{{"servers", servers}, {"districts", nlohmann::json::array()}}.dump()}});
  TapWhenFree("LoginPanel/Window/Guest");
  ASSERT_TRUE(Await("ServerListPanel/Window/Server8"));
  TapWhenFree("ServerListPanel/Window/More");
  // A page holds eight servers, so the second has numbers 9 to 12 in its first four places and
  // nothing in the fifth. More then leads from the last page back to the first.
  EXPECT_EQ(TextAt("ServerListPanel/Window/Server4/Text"), "Server 12");
  EXPECT_FALSE(Widget("ServerListPanel/Window/Server5"));
  TapWhenFree("ServerListPanel/Window/More");
  EXPECT_EQ(TextAt("ServerListPanel/Window/Server1/Text"), "Server 1");
}

TEST_F(LoginPanelTest, AConnectionLostInThePreviewOfANewRoleComesBackWithItsNameAndFigure) {
  OpenLogin();
  TapWhenFree("LoginPanel/Window/Guest");
  TapWhenFree("ServerListPanel/Window/Server1");
  FillIn("LoginRolePanel/New/Name", "Nagi");
  TapWhenFree("LoginRolePanel/New/Kind4");
  const std::string figure = TextAt("LoginRolePanel/New/About");
  // The second round loses a connection whose panel has itself been restored, so the name and the
  // figure must survive being restored too.
  for (int time = 0; time < 2; ++time) {
    TapWhenFree("LoginRolePanel/New/Dress");
    Play(1);
    const Ref<SceneObject> before = Widget("LoginRolePanel");
    mServer.Do({{"do", "drop"}});
    // The new panel has the same path as the old one. Waiting until the old object is gone makes
    // sure that the widget found belongs to the new one.
    ASSERT_TRUE(PlayUntil([&] { return !before && Widget("LoginRolePanel/New/Name"); }));
    Play(1);
    EXPECT_EQ(TextAt("LoginRolePanel/New/About"), figure);
  }
  // The name isn't typed again, so the role can be called Nagi only if the panel kept it through
  // both losses.
  TapWhenFree("LoginRolePanel/New/Create");
  EXPECT_TRUE(PlayUntil([] { return RolePropQueryMgr::Name() == "Nagi"; }));
}

TEST_F(LoginPanelTest, AFigureIsChosenWhereItStandsAlsoInAWindowOfANewShape) {
  OpenLogin();
  TapWhenFree("LoginPanel/Window/Guest");
  TapWhenFree("ServerListPanel/Window/Server1");
  ASSERT_TRUE(Await("LoginRolePanel/New/About"));
  const Transform& stage = SceneObject::Find("Root/Role911")->GetTransform();
  // The second width changes the shape of the picture, which puts the figures elsewhere on the
  // screen. A tap that still reckoned with the old shape would miss them.
  for (int width : {1334, 1000}) {
    Screen::SetResolution(width, 750);
    for (int i = 0; i < stage.ChildCount(); ++i) {
      const Transform& figure = stage.Child(i);
      // The stage has other children as well, and just those with this ending are figures to
      // choose.
      if (!figure.GetSceneObject().Name().ends_with("Create(Clone)")) continue;
      Play(0.5);
      // Aims 0.9 above the figure's own position, and the camera turns that into the point to tap.
      Tap(Vector2(Camera::Main()->WorldToScreen(figure.Position() + Vector3(0, 0.9f, 0))));
      EXPECT_LT(figure.LocalPosition().z, -0.5f) << "it steps forward " << width;
    }
  }
}

TEST_F(LoginPanelTest, AServerThatHangsUpOrIsAwayOrSilentHoldsNobody) {
  OpenLogin();
  TapWhenFree("LoginPanel/Window/Guest");
  TapWhenFree("ServerListPanel/Window/Server1");
  TapWhenFree("LoginRolePanel/New/Random");
  mServer.Do({{"do", "silent"}, {"on", true}});
  TapWhenFree("LoginRolePanel/New/Create");
  // No answer to the creation will come, yet the way back has to become free.
  TapWhenFree("LoginRolePanel/Roles/Back");

  TapWhenFree("LoginPanel/Window/Guest");
  mServer.Do({{"do", "cut"}, {"message", 146}});
  TapWhenFree("ServerListPanel/Window/Server1");
  TapWhenFree("LoginRolePanel/Roles/Back");

  mServer.Do({{"do", "refuse"}, {"on", true}});
  TapWhenFree("LoginPanel/Window/Guest");
  TapWhenFree("ServerListPanel/Window/Server1");
  EXPECT_TRUE(IsTold("The server could not be reached. Try again."));
  // The server accepts connections again but now leaves the text request without an answer, which
  // must give a different tip from a refused connection.
  mServer.Do({{"do", "refuse"}, {"on", false}});
  mServer.Do({{"do", "text"}, {"line", nullptr}});
  Play(0.5);  // or the tap may overtake that
  TapWhenFree("ServerListPanel/Window/Server1");
  EXPECT_TRUE(IsTold("That server does not answer."));
}

TEST_F(LoginPanelTest, ANameIsHadOnceAndEachRoleKeepsWhatItHas) {
  constexpr int64_t kFoxTail = 500002;
  auto tails = [] {
    return ViewPortManager::Instance->GetItemCountByItemId(RolePackageData::kBagView, kFoxTail);
  };
  ASSERT_TRUE(EnterGame());
  // What a role has at the start is the measure for the rest: the first role must end with seven
  // more, and a new one with just this number.
  const int few = tails();
  mServer.Do({{"do", "give"}, {"item", kFoxTail}, {"amount", 7}});
  ASSERT_TRUE(PlayUntil([&] { return tails() == few + 7; }));
  TapWhenFree("MainPanel/content/RT/Menu/Menu_LogOut");
  TapWhenFree("MessageBoxPanel/Window/Ok");

  FillIn("LoginRolePanel/New/Name", "Kaito");
  TapWhenFree("LoginRolePanel/New/Create");
  Play(0.5);
  EXPECT_EQ(TextAt("TipsPanel/Tip1/Text"), "Somebody has that name already.");
  FillIn("LoginRolePanel/New/Name", "Nagi");
  TapWhenFree("LoginRolePanel/New/Create");
  ASSERT_TRUE(PlayUntil([&] { return RolePropQueryMgr::Name() == "Nagi" && tails() == few; }));

  TapWhenFree("MainPanel/content/RT/Menu/Menu_LogOut");
  TapWhenFree("MessageBoxPanel/Window/Ok");
  // The second role is the one just made. Deleting it must not touch the first, whose seven
  // additional items are counted once more at the end.
  TapWhenFree("LoginRolePanel/Roles/Role2/Delete");
  TapWhenFree("MessageBoxPanel/Window/Ok");
  EXPECT_TRUE(PlayUntil([] { return !Widget("LoginRolePanel/Roles/Role2"); }));
  TapWhenFree("LoginRolePanel/Roles/Role1");
  EXPECT_TRUE(PlayUntil([&] { return tails() == few + 7; }));
}

TEST_F(LoginPanelTest, APlayServerKeepsAccountsAndRolesInItsFile) {
  const std::string file = mFolder / "kept" / "accounts.json", unfinished = file + ".new";
  // Two servers live one after the other on the same file. The first round registers the account
  // and makes a role, and the second has to find both there.
  for (bool isNew : {true, false}) {
    PlayServer server("", file);
    // A folder in the place of the unfinished file makes the writing fail while the account and
    // the role are made. It is removed before this round's server goes, so the server must still
    // save them after that.
    if (isNew) std::filesystem::create_directory(unfinished);  // as on a full disk, nothing can be written
    server.Do({{"do", "publish"}, {"folder", AppPaths::Packaged()}});
    mRoots = server.web + "/";
    StartApp();
    FillIn("LoginPanel/Window/Account", "Ayame");
    FillIn("LoginPanel/Window/Password", "wisteria");
    if (isNew) TapWhenFree("LoginPanel/Window/Register");
    TapWhenFree("LoginPanel/Window/Login");
    TapWhenFree("ServerListPanel/Window/Server1");
    if (isNew) {
      TapWhenFree("LoginRolePanel/Figure4");
      FillIn("LoginRolePanel/New/Name", "Nagi");
    }
    TapWhenFree(isNew ? "LoginRolePanel/New/Create" : "LoginRolePanel/Roles/Role1");
    ASSERT_TRUE(PlayUntil([] { return RolePropQueryMgr::Name() == "Nagi"; }));
    // Here 21 means job 2 and sex 1, as Figure4 gives them. In the second round the same values
    // have to come out of the file.
    EXPECT_EQ(RolePropQueryMgr::Job() * 10 + RolePropQueryMgr::Sex(), 21);
    std::filesystem::remove(unfinished);
  }
  EXPECT_THAT(*ReadFile(file), testing::Not(testing::HasSubstr("wisteria")));
}

TEST_F(LoginPanelTest, TheNextRoleDoesntGoOnWithTheQuestOfTheLast) {
  // Gives the account a second role, to which the player changes after the first has left with a
  // quest still under way.
  mServer.Do({{"do", "role"}, {"name", "Nagi"}});
  ASSERT_TRUE(EnterGame());
  TapWhenFree("MainPanel/content/RT/Menu/Menu_LogOut");
  // He leaves a dungeon for a quest, but the game before the server has brought him out.
  Lua("QuestManager.currentExcuteTaskID = 201 QuestManager.Instance:on_ok_btn_func(nil)");
  TapWhenFree("MessageBoxPanel/Window/Ok");
  TapWhenFree("LoginRolePanel/Roles/Role2");
  ASSERT_TRUE(PlayUntil([] { return RolePropQueryMgr::Name() == "Nagi"; }));
  const Vector3 place = UnitObjectManager::Role()->Position();
  // If the quest went on, the role would set out on its own, so its place after four seconds must
  // be exactly the same.
  Play(4);
  EXPECT_EQ(UnitObjectManager::Role()->Position(), place);
}

TEST_F(LoginPanelTest, WhoLogsOutOfTheGuidesFightMakesARoleOfHisOwn) {
  StartApp();
  TapWhenFree("LoginPanel/Window/Guest");
  TapWhenFree("ServerListPanel/Window/Server1");
  // The account's role is deleted first, because the guide's fight is meant for an account that
  // has none.
  TapWhenFree("LoginRolePanel/Roles/Role1/Delete");
  TapWhenFree("MessageBoxPanel/Window/Ok");
  ASSERT_TRUE(PlayUntil([] { return !Widget("LoginRolePanel/Roles/Role1"); }));
  TapWhenFree("LoginRolePanel/Roles/Back");

  // With these settings the choice of a server leads straight to the main panel, without a role
  // being made. Logging out from there must open the panel for roles.
  GlobalData::CreateGuide = true;
  PlayerPrefsManager::Instance->SetGuideFight(false);
  TapWhenFree("LoginPanel/Window/Guest");
  TapWhenFree("ServerListPanel/Window/Server1");
  TapWhenFree("MainPanel/content/RT/Menu/Menu_LogOut");
  TapWhenFree("MessageBoxPanel/Window/Ok");
  EXPECT_TRUE(Await("LoginRolePanel"));
}

TEST_F(LoginPanelTest, ANewPlayerMakesARoleAlsoWhereTheServerMightHaveMadeOneForHim) {
  OpenLogin();
  GlobalData::mVantorQOESwitch = true;
  FillIn("LoginPanel/Window/Account", "hana");
  FillIn("LoginPanel/Window/Password", "secret");
  TipAfter("Register");
  TapWhenFree("LoginPanel/Window/Login");
  TapWhenFree("ServerListPanel/Window/Server1");
  // Waits for the Create button and not just for the panel, since the panel also opens where there
  // are roles to choose from.
  EXPECT_TRUE(Await("LoginRolePanel/New/Create"));
}

TEST_F(LoginPanelTest, WhoIsKickedOutIsToldSoAndCanLogInAgain) {
  ASSERT_TRUE(EnterGame());
  mServer.Do({{"do", "error"}, {"code", 20116}});
  ASSERT_TRUE(Await("LoginPanel"));
  Play(0.5);
  EXPECT_EQ(TextAt("TipsPanel/Tip1/Text"), "The server has ended your session.");
  IView::SetUIData("LoginRolePanel", true);  // as an account without roles leaves it
  // The value left above must not keep an account that does have a role from coming in.
  EXPECT_TRUE(LogIn());
}

// The parameter holds properties that replace those of the scene that the server announces. Two
// cases name a resource that the client lacks, one written as a number and one as a word, and the
// third gives an unknown id.
struct MissingSceneTest : LoginPanelTest, testing::WithParamInterface<nlohmann::json> {};
INSTANTIATE_TEST_SUITE_P(Scenes, MissingSceneTest,
                         testing::Values(nlohmann::json{{"Resource", "10619999"}},
                                         nlohmann::json{{"Resource", "harbour"}},
                                         nlohmann::json{{"ID", 9999}}));

TEST_P(MissingSceneTest, LeadsBackToTheLoginWithANotice) {
  ASSERT_TRUE(EnterGame());
  mServer.Do({{"do", "scene"}, {"id", 1002}, {"properties", GetParam()}});
  ASSERT_TRUE(Await("LoginPanel"));
  Play(0.5);
  EXPECT_EQ(TextAt("TipsPanel/Tip1/Text"),
            "The place where your role is isn't part of this version of the game.");
}

TEST_F(LoginPanelTest, WhoWaitsForAFullServerSeesHisPlaceInTheQueueAndKeepsIt) {
  // Sets the place in the queue at the server and plays until the panel shows the same number, so
  // it also proves that later changes arrive.
  auto wait = [&](int position) {
    std::string text = fmt::format("The server is full. You are number {} in the queue.", position);
    mServer.Do({{"do", "queue"}, {"position", position}});
    EXPECT_TRUE(PlayUntil([&] { return TextAt("QueuePanel/Text") == text; }));
  };
  StartApp();
  TapWhenFree("LoginPanel/Window/Guest");
  mServer.Do({{"do", "queue"}, {"position", 7}});
  TapWhenFree("ServerListPanel/Window/Server1");
  wait(3);
  mServer.Do({{"do", "queue"}, {"position", 0}});
  TapWhenFree("LoginRolePanel/Roles/Role1");
  ASSERT_TRUE(Await("MainPanel"));

  mServer.Do({{"do", "queue"}, {"position", 5}});
  mServer.Do({{"do", "drop"}});
  ASSERT_TRUE(Await("QueuePanel"));
  // Two intervals are long enough for further attempts to connect. A client in the queue must not
  // make them, because a new connection would cost it its place.
  Play(2 * GlobalData::ReConnectInterval);
  wait(1);
  int connections = 0;
  while (!mServer.Take("connected").is_null()) ++connections;
  // One connection is from the first login and one from the return after the drop. Take removes
  // the event it returns, which is why the loop above ends.
  EXPECT_EQ(connections, 2);
  mServer.Do({{"do", "queue"}, {"position", 0}});
  EXPECT_TRUE(PlayUntil([] { return !GUIManager::Instance->HasView("QueuePanel"); }));
}

TEST_F(LoginPanelTest, WhoIsRefusedIsToldSoOnceAndCanChooseAgain) {
  StartApp();
  TapWhenFree("LoginPanel/Window/Guest");
  mServer.Do({{"do", "queue"}, {"position", 7}});
  TapWhenFree("ServerListPanel/Window/Server1");
  ASSERT_TRUE(Await("QueuePanel"));
  mServer.Do({{"do", "error"}, {"code", 20114}});
  // The drop follows right after the refusal. It must neither hide the reason behind another tip
  // nor start a reconnection.
  mServer.Do({{"do", "drop"}});
  Play(1);
  EXPECT_EQ(TextAt("TipsPanel/Tip1/Text"), "The server is full. Try again later.");
  // The server would admit the player from now on, so a client that reconnected by itself would
  // show the panel for roles within the two seconds.
  mServer.Do({{"do", "queue"}, {"position", 0}});
  Play(2);
  EXPECT_FALSE(Widget("LoginRolePanel"));
  TapWhenFree("ServerListPanel/Window/Server1");
  EXPECT_TRUE(Await("LoginRolePanel"));
}

TEST_F(LoginPanelTest, ASilentServerIsLeftAfterTheChoiceOfRoleButNotOneThatIsSlowOrRefuses) {
  constexpr double kSlow = 25;
  StartApp();
  TapWhenFree("LoginPanel/Window/Guest");
  TapWhenFree("ServerListPanel/Window/Server1");
  ASSERT_TRUE(Await("LoginRolePanel"));
  mServer.Do({{"do", "silent"}, {"on", true}});
  // The silent server doesn't react to the choice by itself, but the errors sent by hand still
  // arrive. Either refusal has to end the wait that the tap began, or the wait panel would appear
  // during the 50 seconds below.
  for (int refusal : {21121, 21106}) {
    TapWhenFree("LoginRolePanel/Roles/Role1");
    mServer.Do({{"do", "error"}, {"code", refusal}});
    Play(1);
  }
  Play(2 * kSlow);
  EXPECT_FALSE(Widget("ReconnectionWaitPanel"));
  TapWhenFree("LoginRolePanel/Roles/Role1");
  // After 25 seconds a server still counts as slow, so nothing may be shown yet. The panel is
  // expected some time after that, and then the role can be chosen again on the new connection.
  Play(kSlow);
  EXPECT_FALSE(Widget("ReconnectionWaitPanel"));
  ASSERT_TRUE(Await("ReconnectionWaitPanel"));
  TapWhenFree("LoginRolePanel/Roles/Role1");
  EXPECT_TRUE(PlayUntil([] { return RolePropQueryMgr::Name() == "Kaito"; }));
}

TEST_F(LoginPanelTest, EachWaitOfTheLoginCanBeLeftAndEscapeLosesNoLogin) {
  StartApp();
  ASSERT_TRUE(Await("LoginPanel"));
  mServer.Do({{"do", "web fault"}, {"path", "/user/guest"}, {"stall", true}, {"times", 1}});
  TapWhenFree("LoginPanel/Window/Guest");
  TapWhenFree("ReconnectionWaitPanel/Leave");
  WebMend();           // he may have left before the request was there to stall
  AnswerAsProvider();  // from a window that the player has left
  EXPECT_TRUE(WebRequests("/google/verify").empty());

  TapWhenFree("LoginPanel/Window/Guest");
  mServer.Do({{"do", "queue"}, {"position", 7}});
  TapWhenFree("ServerListPanel/Window/Server1");
  ASSERT_TRUE(Await("QueuePanel"));
  // Silence keeps the login from going on once the place is granted, so that the wait lasts long
  // enough to be left.
  mServer.Do({{"do", "silent"}, {"on", true}});
  mServer.Do({{"do", "message"}, {"hex", "8b000000000000000000000000"}});  // he has a place
  TapWhenFree("ReconnectionWaitPanel/Leave");
  mServer.Do({{"do", "queue"}, {"position", 0}});
  TapWhenFree("ServerListPanel/Window/Server1");
  // Escape comes while the client is connecting and must not throw the login away.
  PressKey(KeyCode::Escape);
  EXPECT_TRUE(Await("LoginRolePanel"));
  AnswerAsProvider();
  ChannelMgr::Instance->OnUserInfoCallback(
      R"({"ns_120d": "j", "uid": "u", "platform": "p", "operation": "1", "type": "t"})");
  Play(0.5);
  EXPECT_TRUE(WebRequests("/verify").empty()) << "he is in by now";
  GlobalData::SaveBind = 1;
  AnswerAsProvider();
  // With SaveBind set the same answer is sent to be bound, though one without it was ignored just
  // before.
  EXPECT_EQ(WebRequests("/google/bind").size(), 1u);

  // The flag stays set, as after a binding that was broken off. The next login by the same
  // provider must be a login all the same, and not a binding.
  GlobalData::SaveBind = 1;  // the provider's window is left
  TapWhenFree("LoginRolePanel/Roles/Back");
  TapWhenFree("LoginPanel/Window/Google");
  EXPECT_TRUE(Await("ServerListPanel"));
}

TEST_F(LoginPanelTest, AServerThatFallsSilentDuringTheLoginIsLeft) {
  auto connectInVain = [this] {
    TapWhenFree("ServerListPanel/Window/Server1");
    // Waiting for the event makes the silence begin during the login and not before the
    // connection. Since Take removes the event, the second call waits for a connection of its own.
    ASSERT_TRUE(PlayUntil([&] { return !mServer.Take("connected").is_null(); }));
    mServer.Do({{"do", "silent"}, {"on", true}});
  };
  StartApp();
  TapWhenFree("LoginPanel/Window/Guest");
  connectInVain();
  EXPECT_TRUE(IsTold("That server does not answer."));

  connectInVain();
  // The server says nothing by itself here, so the answers to the login are sent by hand.
  mServer.Do({{"do", "admit"}, {"account", "a"}, {"string", "s"}, {"role", "Kaito"}});
  mServer.Do({{"do", "message"}, {"hex", "92020000007300020000006100"}});  // and no roles
  EXPECT_TRUE(PlayUntil([] { return RolePropQueryMgr::Name() == "Kaito"; }));
}

TEST_F(LoginPanelTest, AConnectionLostAtTheChoiceOfRoleComesBack) {
  StartApp();
  TapWhenFree("LoginPanel/Window/Guest");
  TapWhenFree("ServerListPanel/Window/Server1");
  ASSERT_TRUE(Await("LoginRolePanel"));
  mServer.Do({{"do", "drop"}});
  ASSERT_TRUE(Await("ReconnectionWaitPanel"));
  // The panel was open before the loss, and the tap waits until it is free again. Entering with
  // the role then shows that the new connection is logged in.
  TapWhenFree("LoginRolePanel/Roles/Role1");
  EXPECT_TRUE(PlayUntil([] { return RolePropQueryMgr::Name() == "Kaito"; }));
}

}  // namespace game
