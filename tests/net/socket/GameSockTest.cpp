/*
 * Runs the game connection of a ClientNet against servers on the loopback address and checks which
 * events it announces, when it beats and notices silence, and how it logs in. The fixture
 * registers callbacks that append to one list, and Hears pumps the net with Excutue until the
 * wanted event is in it. The heartbeat test goes through simulated seconds on a held clock, and
 * the login test uses a whole play server instead of the bare one.
 */
#include "net/socket/GameSock.h"

#include "PlayServer.h"
#include "app/settings/GlobalData.h"
#include "engine/core/WallClock.h"
#include "net/ClientNet.h"
#include "net/codec/KRV.h"
#include "net/messages/GlobalClineMsgId.h"
#include "net/socket/TestServer.h"

namespace game {
namespace {

class GameSockTest : public testing::Test {
 protected:
  GameSockTest() {
    EXPECT_EQ(KRV::Krv_init(0, REGIONTYPE::CN), 0);
    net->Init("device");
    sock = net->GetGameSock();
    for (SocketEvent event : {SocketEvent::E_ON_CONNECTED, SocketEvent::E_ON_CONNECT_FAIL,
                              SocketEvent::E_ON_CONNECT_BLOCK, SocketEvent::E_ON_CLOSE})
      sock->RegisterCallBack(event,
                             [this, event](VarList& args) { heard.emplace_back(event, args.GetString(0)); });
  }
  ~GameSockTest() override {
    // These settings are global, so they are put back here. Otherwise the encoding that the
    // heartbeat test turns off and the clock it holds would carry over into the next test.
    GlobalData::QXEncode = true;
    WallClock::Hold(std::nullopt);
  }

  bool Hears(SocketEvent event) {
    return Eventually([&] {
      net->Excutue();
      return std::ranges::count(heard, event, [](const auto& one) { return one.first; }) > 0;
    });
  }

  Own<ClientNet> net = Make<ClientNet>();
  GameSock* sock;
  std::vector<std::pair<SocketEvent, std::string>> heard;
};

TEST_F(GameSockTest, AnnouncesConnects) {
  TestServer server;
  sock->Connect("127.0.0.1", server.Port());
  EXPECT_TRUE(Hears(SocketEvent::E_ON_CONNECTED));
  EXPECT_EQ(heard[0].second, "127.0.0.1");
  sock->Disconnect(true);
  sock->InitUserSock();
  // The listener closes but Port still gives its number, so the next connect goes to a port where
  // nobody listens.
  server.Refuse();
  sock->Connect("127.0.0.1", server.Port());
  EXPECT_TRUE(Hears(SocketEvent::E_ON_CONNECT_FAIL));
  EXPECT_EQ(heard.size(), 2u);  // no close of the socket that was put away
}

// What a server hears that asks for this kind of heartbeat and stays silent, and when it counts as silent.
struct Heartbeat {
  uint32_t type;
  std::vector<int> beats;  // in seconds after the connect
  int block;
};

TEST_F(GameSockTest, BeatsAndNoticesSilence) {
  GlobalData::QXEncode = false;
  // Type 0 sends no beats and is never blocked. Type 1 beats at second 10 and, unanswered, counts
  // as blocked at 16. Type 2 also beats at second 0.
  for (const Heartbeat& wanted : {Heartbeat{0, {}, 0}, Heartbeat{1, {10}, 16}, Heartbeat{2, {0, 10}, 16}}) {
    TestServer server;
    net->Init("device");
    sock = net->GetGameSock();
    int block = 0, second = 0;
    sock->RegisterCallBack(SocketEvent::E_ON_CONNECT_BLOCK, [&](VarList&) { block = second; });
    sock->GetGameReceiver()->SetBeatType(wanted.type);
    UnixTime start = WallClock::Now();
    WallClock::Hold(start);
    ASSERT_TRUE(sock->Connect("127.0.0.1", server.Port()));
    ASSERT_TRUE(server.Accept());
    ASSERT_TRUE(Eventually([&] { return sock->Connected(); }));
    net->Excutue();  // the connect event
    std::vector<int> beats;
    for (; second < 40; ++second) {
      WallClock::Hold(start + std::chrono::seconds(second));
      net->Excutue();
      // ClientReady comes last in each second, so all frames read before it are beats of that
      // second, and the inner loop needs no timeout to know when to stop.
      sock->GetGameSender()->ClientReady();  // marks the end of this second
      while (true) {
        // With QXEncode off a frame is a four-byte length and then the plain message, whose first
        // byte is its id. The lowest length byte suffices for messages this short.
        std::vector<uint8_t> length = server.Read(4);
        ASSERT_EQ(length.size(), 4u);
        if (server.Read(length[0])[0] == GlobalClineMsgId::CLIENT_READY) break;
        beats.push_back(second);
      }
    }
    EXPECT_EQ(beats, wanted.beats);
    EXPECT_EQ(block, wanted.block);
    EXPECT_EQ(sock->IsNetBlock(), block > 0);
  }
}

TEST_F(GameSockTest, LogsInToThePlayServer) {
  PlayServer server;
  sock->Connect("127.0.0.1", server.gamePort);
  ASSERT_TRUE(Hears(SocketEvent::E_ON_CONNECTED));
  Ref<GameSender> sender = sock->GetGameSender();
  sender->SendToken();
  EXPECT_TRUE(sender->TokenSended());
  sender->LoginByString("Kaito", "secret", "device");
  EXPECT_EQ(server.Await("token")["event"], "token");
  EXPECT_EQ(server.Await("login")["account"], "Kaito");
  // Minus one tells "no login event yet" from a login that reports zero roles.
  int roles = -1;
  sock->GetGameReceiver()->RegisterCallBack(SocketEvent::E_ON_LOGIN_SUCCEED,
                                            [&](VarList& args) { roles = args.GetInt(8); });
  EXPECT_TRUE(Eventually([&] {
    net->Excutue();
    return roles == 0;
  }));
}

}  // namespace
}  // namespace game
