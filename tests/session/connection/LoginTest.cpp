/*
 * Plays whole logins of the client against a scripted play server and checks what the session
 * tells the rest of the program. EnterGame brings the session into the scene, mServer.Do gives the
 * server its next command as JSON, and Play or PlayUntil lets both sides run. Events returns the
 * events since it was last asked and forgets them, so a bare call throws away what the login
 * raised. Take and Await show the other direction, what the client has sent.
 */
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/timing/TimerManager.h"
#include "net/socket/TestServer.h"
#include "net/values/VarType.h"
#include "session/SessionTest.h"
#include "session/clock/TimeSyncManager.h"
#include "session/commands/GameCommand.h"
#include "session/connection/NetManager.h"
#include "session/hubs/CustomSystem.h"
#include "world/loading/LoadingManager.h"

namespace game {
namespace {

class LoginTest : public SessionTest {};

TEST_F(LoginTest, EndsInTheScene) {
  ASSERT_TRUE(EnterGame());
  EXPECT_EQ(Events(), "LoginCreateRolePanel EntryScene");
  EXPECT_EQ(mServer.Take("login")["account"], "Ninja");
  EXPECT_EQ(GlobalData::LoginStr, "pass-Ninja");
  // The login string is kept for later use, but must not turn up in the log.
  EXPECT_FALSE(Logged("pass-Ninja"));
  ExpectMirrorOf(mServer);
}

TEST_F(LoginTest, TheMirrorFollowsTheServer) {
  ASSERT_TRUE(EnterGame());
  using Json = nlohmann::json;
  Json player{1, 1}, fox{9, 1};
  mServer.Do({{"do", "add"}, {"object", {{"id", fox}, {"properties", {{"Name", "Fox"}}}}}});
  // Hp is larger than 32 bits can hold, so a mirror that narrows numbers fails here. LastObject
  // refers to another object by its id.
  mServer.Do(
      {{"do", "change"}, {"id", fox}, {"properties", {{"Hp", 5'000'000'000}, {"LastObject", player}}}});
  mServer.Do({{"do", "remove"}, {"id", {2, 1}}});
  mServer.Do(
      {{"do", "rows"}, {"id", player}, {"record", "capital_rec"}, {"rows", {{4, 4, 7, 7}}}, {"start", 1}});
  // The order of the record commands counts. Once row 0 is gone the rows behind it move up, so the
  // next command's row 0 is a different row, and a mirror that left its rows in place would put
  // the 8 elsewhere.
  mServer.Do({{"do", "remove row"}, {"id", player}, {"record", "capital_rec"}, {"row", 0}});
  mServer.Do(
      {{"do", "cell"}, {"id", player}, {"record", "capital_rec"}, {"row", 0}, {"column", 2}, {"value", 8}});
  mServer.Do({{"do", "item"}, {"view", 2}, {"place", 7}, {"properties", {{"ConfigID", 500003}}}});
  mServer.Do({{"do", "remove item"}, {"view", 2}, {"place", 1}});
  mServer.Do({{"do", "burst"}, {"count", 150}});  // compressed
  ExpectMirrorOf(mServer);
}

TEST_F(LoginTest, MessagesGoBothWays) {
  ASSERT_TRUE(EnterGame());
  std::string heard;
  // The message's own arguments begin at index 2, so 5 is read from there and "five" from index 3.
  CustomSystem::RegistCustomCallback(
      77, [&](VarList& args) { heard += fmt::format("{} {};", args.GetInt(2), args.GetString(3)); });
  mServer.Do({{"do", "custom"}, {"id", 77}, {"arguments", {5, "five"}}});
  EXPECT_TRUE(PlayUntil([&] { return !heard.empty(); }));
  EXPECT_EQ(heard, "5 five;");

  GameCommand::SendCustom(78, {6, "six"});
  // An empty JSON value has no id, so the loop asks at least once. Custom messages with other ids
  // are thrown away on the way to 78.
  nlohmann::json told;
  while (told["id"] != 78) told = mServer.Await("custom");
  EXPECT_EQ(told["arguments"], (nlohmann::json{6, "six"}));

  // The first message of a ready server makes the client ask for the role's guild.
  mSession.mFirstReady = true;
  mServer.Do({{"do", "custom"}, {"id", 212}, {"arguments", nlohmann::json::array()}});
  // The flag falls when the client has dealt with the message. The loop after it starts with 78
  // still in told, so it waits for a fresh message.
  PlayUntil([&] { return !mSession.mFirstReady; });
  while (told["id"] != 70) told = mServer.Await("custom");
  EXPECT_EQ(told["arguments"], (nlohmann::json{10, 31}));
  EXPECT_TRUE(PlayUntil([] { return TimeSyncManager::Instance->RecievedServerTime(); }));
}

TEST_F(LoginTest, ANewRoleIsChosenOnceItIsThere) {
  PlayServer empty;
  // The second server has to be in mServers to be run along with the first one.
  mServers.push_back(&empty);
  GlobalData::CreateGuide = true;
  mSession.ConnectTo("127.0.0.1", empty.textPort, false);
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));  // with the guide's role
  EXPECT_EQ(empty.Take("create role")["temporary"], 1);
  EXPECT_EQ(empty.Take("choose role")["name"], "Guide");
}

// What the text server answers, and how that ends: with the game server, with an event, or still waiting.
struct TextAnswer {
  nlohmann::json line;
  std::string events;
  bool waiting = false;
};

TEST_F(LoginTest, TheTextServerNamesTheGameServer) {
  // Adding 65536 to the port tests the range: port 5000 would become 70536, which cut to 16 bits
  // is 5000 again, and the client would get in by mistake. An empty line is an answer that fails,
  // while a null one leaves the client waiting, like lines it doesn't understand.
  for (const TextAnswer& answer : std::vector<TextAnswer>{
           {fmt::format("svrlist $0.0.0.0 {}", mServer.gamePort), "LoginCreateRolePanel EntryScene"},
           {fmt::format("svrlist $0.0.0.0 {}", mServer.gamePort + 65536), "TextServer_Connect_Failed"},
           {"svrlist $ 5", "TextServer_Connect_Failed"},
           {"", "TextServer_Connect_Failed"},
           {"version_error", ""},
           {"welcome $somewhere 5", "", true},
           {"svr%list \x01", "", true},
           {nullptr, "", true}}) {
    SCOPED_TRACE(answer.line);
    mServer.Do({{"do", "text"}, {"line", answer.line}});
    AskTextServer();
    Play(5);
    EXPECT_EQ(Events(), answer.events);
    // The timer is the sign of a client that still waits. Any answer that settles the matter has
    // to stop it, even one that raises no event.
    EXPECT_EQ(TimerManager::Instance->HasTimer("CheckServerListen"), answer.waiting);
    // Ends this round's connection, waiting or not, before the next answer is tried.
    mSession.SelfBreakNet();
  }
  mSession.ConnectTo("127.0.0.1", 1, false);  // where nobody listens
  Play(5);
  EXPECT_EQ(Events(), "TextServer_Connect_Failed");
}

TEST_F(LoginTest, ALineAfterTheTextServersAnswerDoesNotCount) {
  TestServer text;
  mSession.InitNetWork();
  mSession.ConnectTo("127.0.0.1", text.Port(), false);
  ASSERT_TRUE(text.Accept());
  // Waits for the whole request, 9 bytes with its line end, before answering.
  text.Read(std::string_view("svrlist\r\n").size());
  for (std::string line : {"svrlist $0.0.0.0 5\r\n", "version_error\r\n"}) {
    text.Write(std::vector<uint8_t>(line.begin(), line.end()));
    std::this_thread::sleep_for(std::chrono::milliseconds(20));  // each is received by itself
  }
  // The client runs only now, with both lines already sent. The port stays 5 because the first
  // line settles the matter.
  Play(1);
  EXPECT_EQ(PlayerPrefsManager::Instance->Server().server_port, 5);
}

struct ErrorCase {
  int code;
  std::string events;
};

TEST_F(LoginTest, TheServersErrorsAreTold) {
  ASSERT_TRUE(EnterGame());
  Events();
  // A code with a text of its own shows that text, and one without, such as 77, shows its number.
  // 21106 is passed over silently, and 21121 raises an event of its own before the tip.
  for (const ErrorCase& error : std::vector<ErrorCase>{
           {21106, ""},
           {21109, "TipsPanel_ShowTip(This name can't be used.) CommonErrorCode(21109)"},
           {21121, "ERR_ROLE_LOCKED TipsPanel_ShowTip(That role is blocked.) CommonErrorCode(21121)"},
           {77, "TipsPanel_ShowTip(77) CommonErrorCode(77)"},
       }) {
    mServer.Do({{"do", "error"}, {"code", error.code}});
    Play(0.5);
    EXPECT_EQ(Events(), error.events);
  }
}

TEST_F(LoginTest, SomeErrorsLeadBackToTheLogin) {
  for (const ErrorCase& error : std::vector<ErrorCase>{
           {20130, "CommonErrorCode(20130) TipsPanel_ShowTip(Your login is no longer valid. Log in again.)"},
           {51003,
            "TipsPanel_ShowTip(Your account is blocked.) CommonErrorCode(51003) "
            "TipsPanel_ShowTip(Your account is blocked.)"},
       }) {
    // Each round logs in afresh, without the string that the last one left behind.
    GlobalData::LoginStr = "";
    ASSERT_TRUE(EnterGame());
    Events();
    mServer.Do({{"do", "error"}, {"code", error.code}});
    PlayServer::Settle(mServers, mNow);  // a lost connection takes along what has not been received
    mServer.Do({{"do", "drop"}});
    Play(GlobalData::TimeoutBeat);
    EXPECT_EQ(Events(), error.events);  // the close isn't answered
  }
}

TEST_F(LoginTest, AKickOutWaitsUntilTheLevelHasLoaded) {
  ASSERT_TRUE(EnterGame());
  Events();
  LoadingManager::Instance->SetIsLoading(true);
  mServer.Do({{"do", "error"}, {"code", 20116}});
  PlayServer::Settle(mServers, mNow);
  mServer.Do({{"do", "drop"}});
  // During loading only the code itself is told. The kick-out and its tip are held back, although
  // the connection has already gone.
  Play(2);
  EXPECT_EQ(Events(), "CommonErrorCode(20116)");
  LoadingManager::Instance->SetIsLoading(false);
  Play(12);
  // And no way back by itself.
  EXPECT_EQ(Events(), "Server_Kick_Out TipsPanel_ShowTip(The server has ended your session.)");
  EXPECT_FALSE(mSession.GameSock()->Connected());
}

}  // namespace
}  // namespace game
