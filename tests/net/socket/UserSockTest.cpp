/*
 * Checks the framed connection over loopback: the bytes it writes, the order in which it reports
 * connects, messages and closes, and that it leaves no descriptors open. The callee records most
 * reports as texts in one list, so tests can compare both order and number. ProcessMessage is what
 * the test calls to hear of them, while an I/O thread works on the socket. A plain frame is a
 * little-endian four-byte length and the message; two global flags add check bytes and encryption.
 */
#include "net/socket/UserSock.h"

#include <filesystem>

#include "app/settings/GlobalData.h"
#include "app/settings/ServiceKeys.h"
#include "engine/core/Error.h"
#include "net/codec/KRV.h"
#include "net/socket/TestServer.h"

namespace game {
namespace {

using Bytes = std::vector<uint8_t>;

// Takes two digits per byte, so the text needs an even number of them.
Bytes FromHex(std::string_view hex) {
  Bytes bytes;
  for (size_t i = 0; i < hex.size(); i += 2)
    bytes.push_back(std::stoi(std::string(hex.substr(i, 2)), nullptr, 16));
  return bytes;
}

// Frames that tools/world/wire.py has made.
const Bytes kTextFrame = FromHex("16000000785634123984e910480a66adbbd70e25faabdc275186");
const Bytes kErrorFrame = FromHex("09000000070000009d92f65305");

// Records what the socket reports and can also misbehave inside OnSockReceive: feed the socket
// more bytes, close it or throw. The first message uses up gives and fails, while closes stays set
// until a test changes it.
struct Callee : IUserSockCallee {
  void OnSockConnected(UserSock&, const std::string& addr, int32_t) override {
    heard.push_back("up " + addr);
  }
  void OnSockConnectFail(UserSock&, const std::string& addr, int32_t) override {
    heard.push_back("fail " + addr);
  }
  void OnSockReceive(UserSock& sock, std::span<const uint8_t> data, int32_t) override {
    // The bytes are taken out before the call, because a nested delivery would otherwise feed them
    // again without end. They are fed before this message is recorded, so a wrong order would show
    // in heard.
    if (Bytes more = std::exchange(gives, {}); !more.empty()) sock.ReceiveDataByLen(more);
    heard.emplace_back(data.begin(), data.end());
    if (closes) sock.Close(true);
    if (std::exchange(fails, false)) throw Error("on purpose");
  }
  void OnSockSend(UserSock&, int32_t size) override { sent += size; }
  void OnSockClose(UserSock&) override { heard.push_back("close"); }
  void OnSockLog(UserSock&, const std::string&) override {}
  void OnSockError(UserSock&, int32_t error_type, const std::string&) override { error = error_type; }

  std::vector<std::string> heard;
  int32_t sent = 0, error = 0;
  Bytes gives;  // to the socket, before it has read a message
  bool closes = false, fails = false;
};

class UserSockTest : public testing::Test {
 protected:
  UserSockTest() {
    EXPECT_EQ(KRV::Krv_init(0, REGIONTYPE::CN), 0);
    GlobalData::QXEncode = GlobalData::QuorelEncode = false;
  }
  ~UserSockTest() override {
    GlobalData::QXEncode = true;
    GlobalData::QuorelEncode = false;
  }

  // Can be called again within a test, since Accept first closes the server's previous peer. The
  // caller must clear heard before that, or the older "up" entry satisfies the wait at once.
  void Connect() {
    ASSERT_TRUE(sock->Open("127.0.0.1", server.Port()));
    ASSERT_TRUE(server.Accept());
    ASSERT_TRUE(Hears("up 127.0.0.1"));
  }
  bool Hears(const std::string& what) {
    return Eventually([&] {
      sock->ProcessMessage();
      return std::ranges::count(callee->heard, what) > 0;
    });
  }

  TestServer server;
  Own<Callee> callee = Make<Callee>();
  // Declared last and so destroyed first, while the callee and the server still exist.
  Own<UserSock> sock = Make<UserSock>(callee);
};

TEST_F(UserSockTest, FramesWhatItSends) {
  Connect();
  const Bytes message{25, 1, 2};
  sock->Send(message);
  EXPECT_EQ(server.Read(7), (Bytes{3, 0, 0, 0, 25, 1, 2}));

  GlobalData::QuorelEncode = true;
  const std::string table = ServiceKeys::Get("check_table");
  // An empty message still makes four bytes of content: a running number, two further bytes and a
  // check byte. The check byte is the table's entry at the sum of the other three, modulo its
  // length. The plain frame before didn't count, so the numbers start at 0.
  for (uint8_t number : {0, 1}) {
    sock->Send({});
    Bytes frame = server.Read(8);
    ASSERT_EQ(frame.size(), 8u);
    EXPECT_EQ(frame[0], 4);
    EXPECT_EQ(frame[4], number);
    EXPECT_EQ(frame[7], table[(frame[4] + frame[5] + frame[6]) % table.size()]);
  }

  GlobalData::QXEncode = true;
  sock->Send(message);
  Bytes frame = server.Read(15);
  ASSERT_EQ(frame.size(), 15u);
  // The 11 bytes are four of serial, four of check bytes and three of message.
  EXPECT_EQ(frame[0], 11);
  uint32_t serial;
  std::memcpy(&serial, &frame[4], 4);
  // The serial's bytes are swapped before it serves to decrypt, and the decryption works in place
  // on all that follows it.
  KRV::Krv_decrypt(__builtin_bswap32(serial), std::span(frame).subspan(8));
  EXPECT_EQ(frame[8], 2);  // the third check number
  EXPECT_EQ(Bytes(frame.begin() + 12, frame.end()), message);
}

TEST_F(UserSockTest, SendsInOrderWhatWasGivenWhileConnecting) {
  EXPECT_FALSE(sock->Send(Bytes{1}));
  TestServer gone;
  gone.Refuse();
  ASSERT_TRUE(sock->Open("127.0.0.1", gone.Port()));
  sock->Send(Bytes{1});  // lost with the connect
  ASSERT_TRUE(Hears("fail 127.0.0.1"));
  ASSERT_TRUE(sock->Open("127.0.0.1", server.Port()));
  EXPECT_FALSE(sock->Open("127.0.0.1", server.Port()));
  Bytes expected;
  for (uint8_t i = 0; i < 50; ++i) {
    EXPECT_TRUE(sock->Send(Bytes{i}));
    // These frames must be the first that the server gets. The byte given to the refused
    // connection may not turn up ahead of them.
    expected.insert(expected.end(), {1, 0, 0, 0, i});
  }
  ASSERT_TRUE(server.Accept());
  ASSERT_TRUE(Hears("up 127.0.0.1"));
  EXPECT_EQ(server.Read(expected.size()), expected);
  EXPECT_TRUE(Eventually([&] { return sock->ProcessMessage(), callee->sent == int32_t(expected.size()); }));
}

TEST_F(UserSockTest, SendsAllThatWasGivenJustBeforeAClose) {
  // Whether the close overtakes the sending is a matter of timing, so one round would prove
  // little.
  for (int round = 0; round < 20; ++round) {
    callee->heard.clear();
    Connect();
    for (uint8_t i : {1, 2, 3}) sock->Send(Bytes{i});
    sock->Close(true);
    // Three frames of five bytes make 15. Asking for one more makes the read go on to the end of
    // the connection, so a surplus byte would show as well.
    EXPECT_EQ(server.Read(16).size(), 15u);
  }
}

TEST_F(UserSockTest, SendsWholeWhatTheSystemTakesInParts) {
  Connect();
  sock->Send(Bytes(8 << 20, 7));
  sock->Send(Bytes{9});
  Bytes sent = server.Read((8 << 20) + 9);
  // Neither length field contains a 7, so the count covers just the content of the big message.
  // The 9 at the end shows that its rest went out before the next frame.
  EXPECT_EQ(std::ranges::count(sent, 7), 8 << 20);
  EXPECT_EQ(sent.back(), 9);
}

TEST_F(UserSockTest, TakesAFloodATickAtATime) {
  Connect();
  constexpr size_t kFrames = 100'000;
  Bytes flood;
  for (size_t i = 0; i < kFrames; ++i) flood.insert(flood.end(), kTextFrame.begin(), kTextFrame.end());
  // The flood is 2.6 MB, and a send blocks once the system's buffers are full. It needs a thread
  // of its own so that this one can go on to ProcessMessage.
  std::jthread sender([&] { server.Write(flood); });
  std::this_thread::sleep_for(std::chrono::milliseconds(50));
  sock->ProcessMessage();
  EXPECT_LT(callee->heard.size(), kFrames / 2);
  EXPECT_TRUE(Eventually([&] { return sock->ProcessMessage(), callee->heard.size() == 1 + kFrames; }));
}

TEST_F(UserSockTest, OpensTheDestinationThatItWasMadeWith) {
  sock = Make<UserSock>(callee, "127.0.0.1", server.Port());
  // Attach reports the present state to the callee: a fail while there is no connection and a
  // second "up" once there is one.
  EXPECT_FALSE(sock->Attach());
  ASSERT_TRUE(sock->Open() && server.Accept() && Hears("up 127.0.0.1"));
  EXPECT_TRUE(sock->Attach());
  sock->ProcessMessage();
  EXPECT_EQ(callee->heard, (std::vector<std::string>{"fail 127.0.0.1", "up 127.0.0.1", "up 127.0.0.1"}));
}

TEST_F(UserSockTest, HandsOnWholeMessages) {
  Connect();
  for (uint8_t byte : kTextFrame) server.Write({&byte, 1});
  EXPECT_TRUE(Hears("sent by the server"));
  Bytes both = kTextFrame;
  both.insert(both.end(), kErrorFrame.begin(), kErrorFrame.end());
  server.Write(both);
  // The length is given because the text contains zero bytes, at the first of which it would end
  // otherwise.
  EXPECT_TRUE(Hears(std::string("\x88\1\0\0\0", 5)));
  EXPECT_EQ(callee->heard.size(), 4u);
}

TEST_F(UserSockTest, HandsOnWhatArrivedBeforeTheServerClosed) {
  Connect();
  server.Write(kTextFrame);
  server.Close();
  // Waits until the end of the connection has been noticed, so that the close and the message are
  // both pending. The close is then told first, and the message still follows with the next call.
  ASSERT_TRUE(Eventually([&] { return !sock->Connected(); }));
  sock->ProcessMessage();
  EXPECT_EQ(callee->heard.back(), "close");
  sock->ProcessMessage();
  EXPECT_EQ(callee->heard.back(), "sent by the server");
  EXPECT_EQ(callee->error, 0);
}

TEST_F(UserSockTest, WhatTheCalleeGivesItWhileReadingComesAfterwards) {
  for (int i = 0; i < 3; ++i)
    callee->gives.insert(callee->gives.end(), kErrorFrame.begin(), kErrorFrame.end());
  sock->ReceiveDataByLen(kTextFrame);
  ASSERT_EQ(callee->heard.size(), 4u);
  EXPECT_EQ(callee->heard.front(), "sent by the server");
}

TEST_F(UserSockTest, AnErrorOfTheCalleeCostsNoFurtherMessage) {
  Bytes both = kTextFrame;
  both.insert(both.end(), kErrorFrame.begin(), kErrorFrame.end());
  callee->fails = true;
  EXPECT_THROW(sock->ReceiveDataByLen(both), Error);
  // The error left the second frame unread in the socket, and this call hands it on without new
  // data.
  sock->ProcessMessage();
  EXPECT_EQ(callee->heard.size(), 2u);
}

TEST_F(UserSockTest, HandsOnNothingOnceItIsClosed) {
  callee->closes = true;
  Connect();
  Bytes both = kTextFrame;
  both.insert(both.end(), kTextFrame.begin(), kTextFrame.end());
  server.Write(both);
  EXPECT_TRUE(Hears("close"));
  EXPECT_EQ(callee->heard, (std::vector<std::string>{"up 127.0.0.1", "sent by the server", "close"}));

  // The next connection knows nothing of the rest.
  callee->heard.clear();
  Connect();
  server.Write(kErrorFrame);
  EXPECT_TRUE(Hears("close"));
  // The callee still closes at its first message, so the three entries are the connect, the error
  // message and the close. A text frame left from before would have taken the message's place.
  EXPECT_EQ(callee->heard.size(), 3u);
}

TEST_F(UserSockTest, ClosesOnAFrameThatCannotBe) {
  // Read as little-endian numbers these are 3, which is less than the four-byte serial, then -1 if
  // signed, and 2147483647.
  for (const char* length : {"03000000", "ffffffff", "ffffff7f"}) {
    callee->heard.clear();
    Connect();
    server.Write(FromHex(length + std::string("0101010101")));
    EXPECT_TRUE(Hears("close"));
  }
}

TEST_F(UserSockTest, TellsOfAFailedConnect) {
  server.Refuse();
  ASSERT_TRUE(sock->Open("127.0.0.1", server.Port()));
  EXPECT_TRUE(Hears("fail 127.0.0.1"));
  EXPECT_EQ(sock->GetSockState(), SockState::Failed);
  EXPECT_TRUE(Eventually([&] { return sock->ProcessMessage(), callee->error == 10061; }));
  EXPECT_THROW(sock->Open("localhost", 1), Error);
  // Cut to 16 bits this would be the same port again, so it has to be refused rather than wrapped.
  EXPECT_THROW(sock->Open("127.0.0.1", server.Port() + 65536), Error);
}

// The iterator holds a descriptor of its own while it counts, which adds the same one to each
// result.
size_t OpenFiles() {
  return std::distance(std::filesystem::directory_iterator("/proc/self/fd"), {});
}

TEST_F(UserSockTest, LeavesNothingBehindInAnyState) {
  Connect();
  sock->Close(false);
  EXPECT_TRUE(server.Read(1).empty());
  server.Close();
  size_t before = OpenFiles();  // with those that the I/O thread keeps
  // State 0 is never opened, 1 is opened but not accepted, 2 is accepted and 3 has data waiting to
  // go out. Each is dropped once after a Close and once without, where the destructor alone has to
  // clean up.
  for (int state = 0; state < 4; ++state) {
    for (bool closes : {true, false}) {
      Own<UserSock> dropped = Make<UserSock>(callee);
      if (state >= 1) dropped->Open("127.0.0.1", server.Port());
      if (state >= 2) ASSERT_TRUE(server.Accept());
      if (state == 3) {  // much on its way, which nobody reads
        ASSERT_TRUE(Eventually([&] { return dropped->Connected(); }));
        for (int i = 0; i < 100; ++i) dropped->Send(Bytes(1 << 20));
      }
      if (closes) dropped->Close(state % 2 == 0);
      dropped = nullptr;
      server.Close();
      EXPECT_TRUE(Eventually([&] { return OpenFiles() == before; })) << state << closes;
    }
  }
}

}  // namespace
}  // namespace game
