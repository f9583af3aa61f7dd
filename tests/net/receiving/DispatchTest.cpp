/*
 * Feeds hand-built messages to a receiver that already has its tables and a scene, and follows
 * them from the id to the reader. The compressed and compact forms must end in the same events as
 * the plain one. Results show in the noted events, the log and the mirror. The last tests hand in
 * a message from inside a listener, which must not disturb the one still being read.
 */
#include "engine/core/Error.h"
#include "net/codec/QuickLZStreams.h"
#include "net/receiving/ReceiverTest.h"

namespace game {
namespace {

class DispatchTest : public ReceiverTest {
 protected:
  DispatchTest() {
    ReceiveTables();
    EnterScene();
  }
  // The message in the compressed form that has this id.
  static ServerMessage Compressed(int id, std::span<const uint8_t> message) {
    // The id byte stays out of the stream, as the compressed form's own id takes its place: 202
    // carries a 116, 204 a 124 and 206 a 130.
    std::vector<uint8_t> stream = QuickLZStreams({{1, {message.begin() + 1, message.end()}}})[0];
    return ServerMessage(id).Bytes(stream.data(), stream.size());
  }
};

TEST_F(DispatchTest, MessagesWithoutAReaderAreReported) {
  // 133 has a name to log, while 7 has none and is logged as its number.
  for (auto [id, name] : {std::pair(133, "SERVER_SERVER_INFO"), {7, "7"}}) {
    EXPECT_EQ(Receive(ServerMessage(id)), "");
    EXPECT_TRUE(Logged(std::string("DispatchNow: has not id matched for:") + name));
  }
  mLog.clear();
  Receive(ServerMessage(138));
  EXPECT_TRUE(mLog.empty());
  mReceiver->ProcessMsg({});
  EXPECT_TRUE(Logged("Error, HandleMessage data is 0 "));
}

TEST_F(DispatchTest, ReadersCanBeReplaced) {
  SocketRevMsgHandle& handle = *mReceiver->m_RecvHandle;
  // The error has to stop at the handle, which logs it under the message's name. A null reader,
  // further down, takes the entry away again.
  handle.AddEvent(GlobalServerMsg::SERVER_QUEUE,
                  [](GlobalServerMsg, std::span<const uint8_t>, int32_t) { throw Error("no"); });
  Receive(ServerMessage(139));
  EXPECT_TRUE(Logged("ExcuteEvent: handler exception:SERVER_QUEUE no"));
  handle.AddEvent(GlobalServerMsg::SERVER_QUEUE, nullptr);
  Receive(ServerMessage(139));
  EXPECT_TRUE(Logged("DispatchNow: has not id matched for:SERVER_QUEUE"));
}

TEST_F(DispatchTest, CompactMessagesAreExpanded) {
  mReceiver->SetSimpleProtocal(true);
  // 109: the kind in the top two bits of the count
  EXPECT_EQ(Receive(ServerMessage(109).Object(1, 1).I16(1).I16(2).I32(5)), "31: 1-1 \"Level\"\n30: 1-1 1");
  // 0xC005 is 11 in the top two bits and a count of 5. No property follows, yet the 5 is announced
  // as sent.
  EXPECT_EQ(Receive(ServerMessage(109).Object(2, 7).I16(0xC005)), "44: \"2\" \"7\" 5");
  // 116 and 117: in the top four bits of the record's index
  ServerMessage rows = ServerMessage(116).Object(0, 0).I16(0x2000).I16(0).I16(1).U8(1).I16(2).Text("a");
  // 0x2000 is holder 2, the scene, and index 0. As a 202 it has to be decompressed before it can
  // be expanded.
  EXPECT_EQ(Receive(Compressed(202, rows)), "21: \"Items\" 0 1");
  // 118: the kind, the index and the count in one word
  EXPECT_EQ(Receive(ServerMessage(118).Object(0, 0).I16(0x8001).I16(0).U8(0).U8(9)),
            "24: \"Items\" 0 0\n23: \"Items\" 1");
  EXPECT_EQ(Receive(ServerMessage(117).Object(0, 0).I16(0x2000).I16(0)), "22: \"Items\" 0");
  // Movement has all its numbers in hundredths, and a gravity.
  EXPECT_EQ(Receive(ServerMessage(125).Object(1, 1).I16(100).I16(200).I16(300).I16(150)), "62: 1-1");
  EXPECT_EQ(mClient->GetSceneObj({1, 1})->GetOrient(), 1.5f);
  EXPECT_EQ(Receive(ServerMessage(127)
                        .I16(1)
                        .Object(1, 1)
                        .I16(100)
                        .I16(200)
                        .I16(300)
                        .I16(150)
                        .I16(400)
                        .I16(500)
                        .I16(600)
                        .I16(980)
                        .I32(7)),
            "58: 1-1\n60: 1");
  // The gravity, 980, comes between this 600 and the mode, so a mode of 7 shows that the reader
  // went past it.
  EXPECT_EQ(mClient->GetSceneObj({1, 1})->GetJumpSpeed(), 6);
  EXPECT_EQ(mClient->GetSceneObj({1, 1})->GetMode(), 7);
}

TEST_F(DispatchTest, CompressedMessagesHaveALimit) {
  auto custom = [](size_t length) { return ServerMessage(124).I16(1).U8(8).Text(std::string(length, 'x')); };
  int length = 0;
  mReceiver->RegisterCallBack(SocketEvent::E_ON_CUSTOM,
                              [&](VarList& values) { length = int(values.GetString(1).size()); });
  Receive(Compressed(204, custom(131'064)));
  EXPECT_EQ(length, 131'064);
  // Reset, so that 0 afterwards means that no event came for a text one character longer.
  length = 0;
  Receive(Compressed(204, custom(131'065)));
  EXPECT_EQ(length, 0);
  EXPECT_TRUE(Logged("(GameReceiver::ProcessMessage)decompress size error"));
}

TEST_F(DispatchTest, AMessageIsReadToItsEndWhenItsEventsBringInAnother) {
  ServerMessage levels = ServerMessage(130).I16(2);
  // Both entries are for one object: a Level of 6 means the second was still intact after the
  // listener had another message decompressed.
  for (int level : {5, 6}) levels.Object(1, 1).I16(1).I16(2).I32(level);
  ServerMessage next = Compressed(204, ServerMessage(124).I16(1).U8(8).Text(std::string(200, 'x')));
  mReceiver->RegisterCallBack(SocketEvent::E_ON_OBJECT_PROPERTY_CHANGE,
                              [&](VarList&) { mReceiver->ProcessMsg(next); });
  Receive(Compressed(206, levels));
  EXPECT_EQ(mClient->GetSceneObj({1, 1})->QueryPropInt("Level"), 6);

  // Compact ones too, whether or not both fit the buffer in which they are expanded.
  mReceiver->SetSimpleProtocal(true);
  for (size_t size : {10, 300'000}) {
    // It has no property, for an object that isn't there, so it doesn't call the listener again.
    next = ServerMessage(109).Object(9, 9).I16(0).Bytes(std::string(size, 'x').data(), size);
    Receive(ServerMessage(109).Object(1, 1).I16(2).I16(2).I32(7).I16(2).I32(8));
    EXPECT_EQ(mClient->GetSceneObj({1, 1})->QueryPropInt("Level"), 8);
  }
}

TEST_F(DispatchTest, AListenerThatHandsInAMessageStillReadsItsOwnValues) {
  std::vector<std::string> read;
  mReceiver->RegisterCallBack(SocketEvent::E_ON_QUEUE, [&](VarList& values) {
    // The inner message begins with 4, which ends the nesting. It is noted first, and the outer
    // list must still read 1 2 3 after it.
    if (values.GetInt(0) == 1) mReceiver->ProcessMsg(ServerMessage(139).I32(4).I32(5).I32(6));
    read.push_back(Shown(values));
  });
  Receive(ServerMessage(139).I32(1).I32(2).I32(3));
  EXPECT_EQ(read, (std::vector<std::string>{"4 5 6", "1 2 3"}));
}

}  // namespace
}  // namespace game
