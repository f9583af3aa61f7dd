/*
 * Sends a playing role from the normal server to a fight server and back, and breaks the way at
 * each stage: the text server's answer, the game connection, the queue and the entry. Two play
 * servers run side by side. SendThere asks the client to go by a custom message, while Transfer is
 * for a role that the normal server has already let go. Nearly all tests end with ExpectPlaying,
 * which names the server where the role must have ended up.
 */
#include "app/events/ClientEventManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "net/socket/TestServer.h"
#include "session/connection/ConnectionTest.h"
#include "session/connection/NetManager.h"
#include "ui/panels/GUIManager.h"

namespace game {
namespace {

using Json = nlohmann::json;

// The last two are the first argument of the custom message and give the direction.
constexpr int kCrossHelp = 457, kThere = 0, kBack = 1;

class FightServerTest : public ConnectionTest {
 protected:
  FightServerTest() {
    // Before EnterGame, so that both servers are settled whenever time passes.
    mServers.push_back(&mFight);
    // The account and role are those the client already uses. The string is the one that SendThere
    // and Transfer hand to the client for this server.
    mFight.Do({{"do", "admit"}, {"account", "Ninja"}, {"string", "fight-pass"}, {"role", "Kaito"}});
    EXPECT_TRUE(EnterGame());
    Events();
  }

  void SendThere() {
    mServer.Do({{"do", "custom"},
                {"id", kCrossHelp},
                {"arguments", {kThere, "127.0.0.1", mFight.textPort, "fight-pass", 3}}});
  }

  // The server has let the role go already.
  void Transfer() {
    mSession.SetBClear(false);  // the listeners stay
    mServer.Do({{"do", "transfer"},
                {"arguments", {"Ninja", "pass-Ninja", "fight-pass", "127.0.0.1", mFight.textPort, 3}}});
  }

  // Hides the base method rather than overriding it. The addresses are compared to learn whether
  // this server is the fight server, and the session's flag must agree.
  void ExpectPlaying(PlayServer& server) {
    EXPECT_EQ(mSession.mbFightServer, &server == &mFight);
    ConnectionTest::ExpectPlaying(server);
  }

  PlayServer mFight;
};

TEST_F(FightServerTest, TheRoleGoesThereAndComesBack) {
  // The second round finds what the first left behind, such as a flag or a listener too many.
  for (int round = 0; round < 2; ++round) {
    SendThere();
    ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
    // Read before ExpectPlaying, which throws away the events gathered so far.
    EXPECT_EQ(Events(), "SwitchFightServer(True) SwitchFightServer(True) EntryScene Reconnect");
    ExpectPlaying(mFight);

    mFight.Do({{"do", "custom"}, {"id", kCrossHelp}, {"arguments", Json::array({kBack})}});
    ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
    EXPECT_EQ(Events(),
              "SwitchFightServer(False) SwitchFightServer(False) "
              "SwitchFightServer(False) EntryScene Reconnect");
    ExpectPlaying(mServer);
  }
}

TEST_F(FightServerTest, ATransferredRoleIsFollowed) {
  mServer.Do({{"do", "message"}, {"hex", "91060008"}});  // cut short: no strings are lost
  Transfer();
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  // The session keeps the second argument of the transfer as its login string, not the one for the
  // fight server.
  EXPECT_EQ(GlobalData::LoginStr, "pass-Ninja");
  ExpectPlaying(mFight);
}

TEST_F(FightServerTest, ARoleWhoseAccountWasNeverNamedIsLetInByItsLoginString) {
  mFight.Do({{"do", "admit"}, {"account", ""}, {"string", "fight-pass"}, {"role", "Kaito"}});
  GlobalData::UserChargeAccount = {};
  SendThere();
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  ExpectPlaying(mFight);
}

TEST_F(FightServerTest, ACutOnTheWayEndsThereOrBack) {
  // An answer that names no game server, so the way ends at the text server.
  mFight.Do({{"do", "text"}, {"line", "svrlist $ 0"}});
  SendThere();
  Play(5);
  // The role was never let go, so it plays on where it was and no scene is entered again.
  EXPECT_EQ(Events(), "TextServer_Connect_Failed");
  ExpectPlaying(mServer);
  // After a transfer the normal server no longer has the role, so here the session must enter its
  // scene anew. The second answer is a JSON null in place of a line.
  for (const Json& answer : {Json("svrlist $ 0"), Json()}) {
    mFight.Do({{"do", "text"}, {"line", answer}});
    Transfer();
    ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
    ExpectPlaying(mServer);
  }

  // Now the text server names a real port, but the game server behind it refuses: the way breaks
  // one step later.
  mFight.Do({{"do", "text"}, {"line", fmt::format("svrlist $127.0.0.1 {}", mFight.gamePort)}});
  mFight.Do({{"do", "refuse"}, {"on", true}});
  SendThere();
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  ExpectPlaying(mServer);
  mServer.Do({{"do", "drop"}});
  // 3 is less than the TimeoutBeat of 5, so a missed heartbeat can't be what brings the session
  // back.
  Play(3);
  EXPECT_TRUE(EnteredScene());  // at once, not only when the heartbeat is missed

  mFight.Do({{"do", "refuse"}, {"on", false}});
  // Cut at either message, the way there must still end on the fight server, and the way back must
  // work afterwards.
  for (int message : {104, 131}) {
    SCOPED_TRACE(message);
    mFight.Do({{"do", "cut"}, {"message", message}});
    SendThere();
    ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
    ExpectPlaying(mFight);
    mFight.Do({{"do", "custom"}, {"id", kCrossHelp}, {"arguments", Json::array({kBack})}});
    ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
    ExpectPlaying(mServer);
  }
}

TEST_F(FightServerTest, ATextServerThatAnswersTooLateChangesNothing) {
  // A bare socket that says nothing until the test writes to it.
  TestServer text;
  mSession.SetBClear(false);
  mServer.Do({{"do", "transfer"},
              {"arguments", {"Ninja", "pass-Ninja", "fight-pass", "127.0.0.1", text.Port(), 3}}});
  // Without an answer the session gives up the way and enters the normal server again.
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  ExpectPlaying(mServer);
  for (int drop : {1, 2}) {
    SCOPED_TRACE(drop);
    mServer.Do({{"do", "drop"}});
    Play(3);
    EXPECT_TRUE(EnteredScene());
  }
  PlayServer::Settle(mServers, mNow);
  ASSERT_TRUE(text.Accept());
  // The late answer names a fight server that would let the role in, so following it would show in
  // the check below.
  std::string answer = fmt::format("svrlist $127.0.0.1 {}\r\n", mFight.gamePort);
  text.Write(std::vector<uint8_t>(answer.begin(), answer.end()));
  Play(10);
  ExpectPlaying(mServer);
}

TEST_F(FightServerTest, WhoLeavesForTheLoginOnTheWayStaysThere) {
  mFight.Do({{"do", "text"}, {"line", "svrlist $ 0"}});
  // Kept in a variable, as the same delegate is needed to remove the listener.
  ObjectDelegate leave(&mSession, [&](const Value&) { mSession.Back2LoginPanel(); });
  ClientEventManager::Instance->AddEventListener("TextServer_Connect_Failed", leave);
  Transfer();
  // Two full intervals, so a reconnect still pending would have come by now.
  Play(2 * GlobalData::ReConnectInterval);
  ClientEventManager::Instance->RemoveEventListener("TextServer_Connect_Failed", leave);
  EXPECT_FALSE(EnteredScene());
  EXPECT_FALSE(mSession.GameSock()->Connected());
}

TEST_F(FightServerTest, AfterAVainWayThereEachCutIsNoticedAtOnce) {
  mFight.Do({{"do", "refuse"}, {"on", true}});
  SendThere();
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  // The second cut shows that the first recovery left the session just as alert. Both waits are
  // shorter than the heartbeat's timeout.
  for (int drop : {1, 2}) {
    SCOPED_TRACE(drop);
    mServer.Do({{"do", "drop"}});
    Play(3);
    EXPECT_TRUE(EnteredScene());
  }
}

TEST_F(FightServerTest, WhoWaitsForAPlaceThereKeepsIt) {
  mFight.Do({{"do", "queue"}, {"position", 4}});
  SendThere();
  // 15, longer than the heartbeat's timeout and the reconnect interval of 10: waiting in the queue
  // must not pass for a dead connection.
  Play(3 * GlobalData::TimeoutBeat);
  mFight.Do({{"do", "queue"}, {"position", 0}});
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  ExpectPlaying(mFight);
  // One report and no second: the session held one connection throughout and so kept its place.
  EXPECT_FALSE(mFight.Take("connected").is_null());
  EXPECT_TRUE(mFight.Take("connected").is_null());

  mFight.Do({{"do", "queue"}, {"position", 4}});
  mFight.Do({{"do", "drop"}});
  // The panel must be open before the next drop, as the test is about closing it when the queue is
  // gone.
  ASSERT_TRUE(PlayUntil([] { return GUIManager::Instance->HasView("QueuePanel"); }));
  mFight.Do({{"do", "drop"}});
  Play(0.2);
  mFight.Do({{"do", "queue"}, {"position", 0}});  // who comes back now finds no queue
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  EXPECT_FALSE(GUIManager::Instance->HasView("QueuePanel"));
}

TEST_F(FightServerTest, WhoIsSentThereByTheLoginItselfComesBackToo) {
  mFight.Do({{"do", "refuse"}, {"on", true}});
  mSession.Back2LoginPanel();
  // The queue holds the login at the normal server, so the transfer reaches a client that isn't in
  // the game yet.
  mServer.Do({{"do", "queue"}, {"position", 1}});
  AskTextServer();
  Play(3);
  Transfer();
  mServer.Do({{"do", "queue"}, {"position", 0}});
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  ExpectPlaying(mServer);
}

TEST_F(FightServerTest, WhoIsSentToADeadOneAgainAndAgainIsToldSo) {
  mFight.Do({{"do", "text"}, {"line", "svrlist $ 0"}});
  mServer.Do({{"do", "queue"}, {"position", 1}});  // never into the game
  mServer.Do({{"do", "drop"}});
  // Each transfer leads to a text server without a game server, as many times as the session may
  // try to reconnect.
  for (int cycle = 0; cycle < GlobalData::ReConnectCount; ++cycle) {
    Play(3);
    Transfer();
  }
  Play(3);
  // Searched for rather than compared, as the failed ways raise events of their own.
  EXPECT_NE(Events().find("Server_Reconnect_Failed"), std::string::npos);
}

// A fight server that is gone for good: the session comes back by way of the text server that the player
// chose.
TEST_F(FightServerTest, ALostFightServerLeadsBackToTheNormalOne) {
  SendThere();
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  mFight.Do({{"do", "refuse"}, {"on", true}});
  mFight.Do({{"do", "drop"}});
  Events();
  // 50, more than three tries at an interval of 10. A scene entered during this wait still counts
  // for the next line.
  Play(5 * GlobalData::ReConnectInterval);
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  EXPECT_NE(Events().find("SwitchFightServer(False)"), std::string::npos);
  ExpectPlaying(mServer);
}

TEST_F(FightServerTest, ASlowOneHasTimeToLetThePlayerBackIn) {
  // Just above the timeout: 5.5 against 5.
  GlobalData::ReConnectInterval = GlobalData::TimeoutBeat + 0.5f;
  SendThere();
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  // Takes the report of the first entry away, so the wait below is for the new connection.
  mFight.Take("connected");
  mFight.Do({{"do", "drop"}});
  ASSERT_TRUE(PlayUntil([&] { return !mFight.Take("connected").is_null(); }));
  mFight.Do({{"do", "silent"}, {"on", true}});
  // 6 passes both the timeout and the interval, yet no further connection may be opened while the
  // server is silent.
  Play(GlobalData::TimeoutBeat + 1);
  EXPECT_TRUE(mFight.Take("connected").is_null());
}

TEST_F(FightServerTest, ASlowTextServerHasTimeToLeadBackToTheNormalOne) {
  GlobalData::ReConnectInterval = 2;
  TestServer text;
  // Changed only after the player is in the game, so just the way back leads to the silent socket.
  // The way there uses the port in the message.
  PlayerPrefsManager::Instance->SetSelectServerPort(text.Port());
  SendThere();
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  mFight.Do({{"do", "refuse"}, {"on", true}});
  mFight.Do({{"do", "drop"}});
  ASSERT_TRUE(PlayUntil([&] { return mSession.ReconnectFaild(); }));
  PlayServer::Settle(mServers, mNow);
  ASSERT_TRUE(text.Accept());
  // 3, longer than the interval of 2: the session must still be waiting for this text server when
  // the answer comes.
  Play(1.5 * GlobalData::ReConnectInterval);
  std::string answer = fmt::format("svrlist $127.0.0.1 {}\r\n", mServer.gamePort);
  text.Write(std::vector<uint8_t>(answer.begin(), answer.end()));
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  ExpectPlaying(mServer);
}

}  // namespace
}  // namespace game
