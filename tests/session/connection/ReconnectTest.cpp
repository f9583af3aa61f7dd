/*
 * Breaks the connection at many points and checks whether the session finds its way back into the
 * scene or gives up. A loss is followed by ReconnectCount for an attempt and EntryScene when the
 * scene is reached; Reconnect comes after that if the lost connection had already shown the role.
 * When the attempts are used up, Server_Reconnect_Failed and a tip end the series. The tests order
 * a fault with mServer.Do, let time pass with Play or PlayUntil, and compare the events gathered
 * since the last call of Events.
 */
#include "app/events/ClientEventManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/start/Main.h"
#include "engine/core/WallClock.h"
#include "net/messages/CallbackDefine.h"
#include "net/socket/TestServer.h"
#include "session/connection/ConnectionTest.h"
#include "session/connection/NetManager.h"
#include "session/hubs/CustomSystem.h"
#include "world/loading/LoadingManager.h"
#include "world/loading/SceneDefine.h"

namespace game {
namespace {

using Json = nlohmann::json;

using ReconnectTest = ConnectionTest;

TEST_F(ReconnectTest, ADropLeadsBackToTheScene) {
  ASSERT_TRUE(EnterGame());
  Events();
  // A listener that throws must not keep the session from reconnecting.
  ClientEventManager::Instance->AddEventListener("ReconnectCount",
                                                 [](const Value&) { throw Error("a panel that has gone"); });
  mServer.Do({{"do", "drop"}});
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  EXPECT_EQ(Events(), "ReconnectCount EntryScene Reconnect");
  ExpectPlaying(mServer);
}

TEST_F(ReconnectTest, ACutInTheMiddleOfAnyMessageIsMadeGood) {
  constexpr int kLoginString = 146, kRoles = 101, kRecordTable = 103, kScene = 104, kObjects = 131,
                kItem = 113;
  for (int message : {kLoginString, kRoles, kRecordTable, kScene, kObjects, kItem}) {
    SCOPED_TRACE(message);
    // The cut is ordered before the login, so that it strikes while the client is still getting
    // in. EnterGame succeeds only if the session recovers by itself.
    mServer.Do({{"do", "cut"}, {"message", message}});
    ASSERT_TRUE(EnterGame());
    ExpectPlaying(mServer);
    // Leaves the game and drops the login string, so that the next round goes through the whole
    // login again and meets its own message.
    mSession.Back2LoginPanel();
    GlobalData::LoginStr = "";
  }
}

TEST_F(ReconnectTest, ASilentServerIsLeftAfterTheHeartbeatsGrace) {
  ASSERT_TRUE(EnterGame());
  Play(2 * GlobalData::HeartBeat);
  Events();
  mServer.Do({{"do", "silent"}, {"on", true}});
  // One second short of the limit nothing may happen yet. Soon after it the client leaves the
  // silent server, whose silence ends with that connection: nobody switches it off here.
  Play(GlobalData::TimeoutBeat - 1);  // the last beat may have been answered late
  EXPECT_EQ(Events(), "");
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  EXPECT_EQ(Events(), "ReconnectCount EntryScene Reconnect");
  ExpectPlaying(mServer);
}

TEST_F(ReconnectTest, ASlowServerHasTimeToLetThePlayerBackInASilentOneIsAskedAgain) {
  GlobalData::ReConnectInterval = 2;
  GlobalData::ReConnectCount = 5;
  ASSERT_TRUE(EnterGame());
  Events();
  // Throws away the note of the first login's connection. Otherwise the wait below would end at
  // once, before the client had called again.
  mServer.Take("connected");
  mServer.Do({{"do", "drop"}});
  ASSERT_TRUE(PlayUntil([&] { return !mServer.Take("connected").is_null(); }));
  mServer.Do({{"do", "silent"}, {"on", true}});
  Play(GlobalData::TimeoutBeat);
  // The new connection stands but says nothing, and the client waits out the whole TimeoutBeat on
  // it before the second ReconnectCount.
  EXPECT_EQ(Events(), "ReconnectCount");
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  EXPECT_EQ(Events(), "ReconnectCount EntryScene Reconnect");
}

TEST_F(ReconnectTest, AServerThatFallsSilentBeforeItShowsTheRoleIsLeft) {
  ASSERT_TRUE(EnterGame());
  mServer.Do({{"do", "message"}, {"hex", "6b0100000001000000"}});  // as if it hadn't been shown
  mServer.Do({{"do", "silent"}, {"on", true}});
  Events();
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  // Reconnect is missing here, because the role counted as not yet shown when the connection was
  // lost.
  EXPECT_EQ(Events(), "ReconnectCount EntryScene");
  ExpectPlaying(mServer);
}

TEST_F(ReconnectTest, AServerThatSaysNothingAfterTheQueueIsLeft) {
  ASSERT_TRUE(EnterGame());
  // The queue has to be set before the drop, so that the returning client runs into it.
  mServer.Do({{"do", "queue"}, {"position", 1}});
  mServer.Do({{"do", "drop"}});
  Play(3);
  mServer.Do({{"do", "message"}, {"hex", "8b000000000000000000000000"}});  // he has a place
  // The client stays paused for the rest of the test, and must still leave the server in the end.
  Main::Instance->OnPaused(true);
  Events();
  Play(3 * GlobalData::TimeoutBeat);
  EXPECT_EQ(Events(), "");  // which a slow server doesn't cost him
  // Each check empties the events, so ReconnectCount has to come alone between two checks. The
  // queue is then opened for the attempt that follows.
  ASSERT_TRUE(PlayUntil([&] { return Events() == "ReconnectCount"; }));
  mServer.Do({{"do", "queue"}, {"position", 0}});
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  ExpectPlaying(mServer);
}

TEST_F(ReconnectTest, ThePauseOfTheClientIsNoSilenceOfTheServer) {
  constexpr int kBeatWhenQuiet = 1;
  ASSERT_TRUE(EnterGame());
  mSession.GameRecv()->SetBeatType(kBeatWhenQuiet);
  mSession.GameRecv()->SetCheckInterval(1);
  Main::Instance->OnPaused(true);
  Events();
  // Moves the clock 3 seconds on during the pause, with a check interval of 1. If the pause
  // counted as silence, the first check after it would take the server for lost.
  WallClock::Hold(WallClock::Now() + std::chrono::seconds(3));
  Main::Instance->OnPaused(false);
  Play(0.1);
  EXPECT_EQ(Events(), "");
  // The held clock is shared by the whole program, so it has to be let go for the tests that
  // follow.
  WallClock::Hold(std::nullopt);
}

TEST_F(ReconnectTest, ItGivesUpAServerThatTakesNoConnections) {
  mServer.Do({{"do", "refuse"}, {"on", true}});
  AskTextServer();
  Play(3);
  // Without a game to return to there is no ReconnectCount, just the tip.
  EXPECT_EQ(Events(), "TipsPanel_ShowTip(The server could not be reached. Try again.)");

  mServer.Do({{"do", "refuse"}, {"on", false}});
  ASSERT_TRUE(EnterGame());
  Events();
  mServer.Do({{"do", "refuse"}, {"on", true}});
  mServer.Do({{"do", "drop"}});
  Play(5 * GlobalData::ReConnectInterval);
  EXPECT_EQ(Events(),
            "ReconnectCount ReconnectCount ReconnectCount Server_Reconnect_Failed "
            "TipsPanel_ShowTip(The connection to the server is lost.)");

  // Giving up must leave nothing behind that hinders a new login.
  mServer.Do({{"do", "refuse"}, {"on", false}});
  ASSERT_TRUE(EnterGame());
  ExpectPlaying(mServer);
}

TEST_F(ReconnectTest, ItGivesUpAServerOnlyIfItNeverShowsTheRole) {
  ASSERT_TRUE(EnterGame());
  CustomSystem::UnRegistCustomCallback(CallbackDefine::SERVER_CUSTOMMSG_HEART_BEAT,
                                       CallBack(&mSession, &NetManager::on_heart_beat));  // it is too slow
  // One loss more than the allowed attempts: with a limit of 3 the loop runs from 0 to 3, four
  // losses. It passes only if showing the role starts the count anew.
  for (int loss = 0; loss <= GlobalData::ReConnectCount; ++loss) {
    mServer.Do({{"do", "drop"}});
    ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); })) << loss;
  }
  Events();

  // Orders the next cut at every attempt. The client reaches the scene each time but loses the
  // connection before the role is shown, so the attempts add up until the limit.
  ClientEventManager::Instance->AddEventListener("ReconnectCount", [this](const Value&) {
    constexpr int kObjects = 131;  // the role before all others
    mServer.Do({{"do", "cut"}, {"message", kObjects}});
  });
  mServer.Do({{"do", "drop"}});
  Play(4 * GlobalData::ReConnectCount);
  EXPECT_EQ(Events(),
            "ReconnectCount EntryScene Reconnect ReconnectCount EntryScene ReconnectCount EntryScene "
            "Server_Reconnect_Failed TipsPanel_ShowTip(The connection to the server is lost.)");
}

TEST_F(ReconnectTest, ItGivesUpAServerThatHangsUpBeforeTheLogin) {
  TestServer rude;
  PlayerPrefsManager::ServerInfo server = PlayerPrefsManager::Instance->Server();
  server.server_ip = "127.0.0.1";
  server.server_port = rude.Port();
  PlayerPrefsManager::Instance->SetServer(server);
  mSession.InitNetWork();
  mSession.ConnectGameServer();
  std::string events;
  // The first call and then ReConnectCount repeats, each accepted and closed at once. An accepted
  // connection alone must not start the count anew.
  for (int call = 0; call <= GlobalData::ReConnectCount; ++call) {
    PlayServer::Settle(mServers, mNow);
    ASSERT_TRUE(rude.Accept());
    rude.Close();
    ASSERT_TRUE(PlayUntil([&] { return !(events = Events()).empty(); }));
  }
  Play(3);
  // Two results of Events are joined here, which is why no space stands between the failure and
  // the tip. The loop overwrites events each round, so it holds the last round's alone.
  EXPECT_EQ(events + Events(),
            "Server_Reconnect_Failed"
            "TipsPanel_ShowTip(The connection to the server is lost.)");
}

TEST_F(ReconnectTest, RubbishEndsTheConnectionOrNothing) {
  ASSERT_TRUE(EnterGame());
  for (const char* message :
       {"05", "c9ffffffff", "7c", "7cff7f08ffffffff", "74000100000001000000ff7f00000100"})
    mServer.Do({{"do", "message"}, {"hex", message}});
  ExpectPlaying(mServer);
  // The messages before this one are bad in themselves and the game goes on after them. These raw
  // bytes spoil the stream, and the client has to connect again.
  mServer.Do({{"do", "raw"}, {"hex", "ffffffff0000000000"}});
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  ExpectPlaying(mServer);
}

TEST_F(ReconnectTest, AScriptCanLeaveForTheLoginInTheMiddle) {
  for (const char* event : {"ReconnectCount", "EntryScene"}) {
    SCOPED_TRACE(event);
    GlobalData::LoginStr = "";
    ASSERT_TRUE(EnterGame());
    ObjectDelegate leave(&mSession, [&](const Value&) { mSession.Back2LoginPanel(); });
    // Added after EnterGame, because the login raises EntryScene too and would lead straight out
    // again. The delegate is kept in a variable so that the same one can be removed below.
    ClientEventManager::Instance->AddEventListener(event, leave);
    mServer.Do({{"do", "drop"}});
    Play(2 * GlobalData::ReConnectInterval);
    ClientEventManager::Instance->RemoveEventListener(event, leave);
    // After two intervals an attempt that was still pending would have shown itself, so leaving
    // has to call it off.
    EXPECT_EQ(LoadingManager::Instance->CurrentSceneName(), SceneDefine::Scene_Login);
    EXPECT_FALSE(mSession.GameSock()->Connected());
  }
}

// A command to the server, and the event inside which a script starts the network anew.
struct Interruption {
  SocketEvent event;
  Json command;
};

TEST_F(ReconnectTest, TheNetworkCanBeReplacedInsideAnyEvent) {
  Json player{1, 1}, row{9, 9, 7, 7};
  // Several commands carry more than one entry, such as two rows or both Hp and Mp. The receiver
  // is then still in the middle of its work when the first event replaces the network, and must
  // not go on with what is gone.
  for (const Interruption& interruption : std::vector<Interruption>{
           {SocketEvent::E_ON_ADD_OBJECT, {{"do", "burst"}, {"count", 5}}},
           {SocketEvent::E_ON_BEFORE_REMOVE_OBJECT, {{"do", "remove"}, {"id", {2, 1}}}},
           {SocketEvent::E_ON_OBJECT_PROPERTY_CHANGE,
            {{"do", "change"}, {"id", player}, {"properties", {{"Hp", 5}, {"Mp", 6}}}}},
           {SocketEvent::E_ON_RECORD_ADD_ROW,
            {{"do", "rows"}, {"id", player}, {"record", "capital_rec"}, {"rows", {row, row}}}},
           {SocketEvent::E_ON_RECORD_SINGLE_GRID,
            {{"do", "cell"},
             {"id", player},
             {"record", "capital_rec"},
             {"row", 0},
             {"column", 2},
             {"value", 8}}},
           {SocketEvent::E_ON_RECORD_REMOVE_BEFORE_ROW,
            {{"do", "remove row"}, {"id", player}, {"record", "capital_rec"}, {"row", 0}}},
           {SocketEvent::E_ON_VIEW_ADD,
            {{"do", "item"}, {"view", 2}, {"place", 9}, {"properties", {{"Amount", 2}}}}},
       }) {
    SCOPED_TRACE(int(interruption.event));
    ASSERT_TRUE(EnterGame());
    bool replaced = false;
    // Registered after the login, whose own objects and rows would otherwise set it off too early.
    mSession.GameRecv()->RegisterCallBack(interruption.event, [&](VarList&) {
      replaced = true;
      mSession.SetBClear(false);
      mSession.InitNetWork();
    });
    mServer.Do(interruption.command);
    EXPECT_TRUE(PlayUntil([&] { return replaced; }));
    // The new network starts without a scene, and the rest of the interrupted message must not
    // bring one back.
    EXPECT_FALSE(mSession.GameClient()->GetCurrentScene());
  }
  ASSERT_TRUE(EnterGame());
  ExpectPlaying(mServer);
}

}  // namespace
}  // namespace game
