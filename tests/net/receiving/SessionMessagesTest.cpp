/*
 * Covers the messages about the session: login with its roles, single announcements, custom
 * values, menus and the version. Most of them have no effect but an event, so the noted text is
 * the result; for roles, menus and the heartbeat the receiver's getters are read as well. Many
 * cases come in pairs, a complete message and one that is cut or has a wrong value, to show what
 * is then still announced or kept.
 */
#include "net/receiving/ReceiverTest.h"
#include "net/receiving/RecvPacket.h"

namespace game {
namespace {

class SessionMessagesTest : public ReceiverTest {};

TEST_F(SessionMessagesTest, LoginListsTheRoles) {
  auto login = [](int roles) {
    return ServerMessage(101).I32(2).I32(5).I32(2024).I32(1).I32(2).I32(3).I32(4).I32(5).I32(roles);
  };
  auto addRole = [](ServerMessage& message, const std::string& name) {
    message.I32(4).I32(1).Text(name).Text("p").I32(0).F64(1.5).I64(9);
  };
  // Gives the mirror a view, so that the count of 0 below shows that a login empties it.
  Receive(ServerMessage(110).I16(2).I16(50).I16(0));
  ServerMessage two = login(2);
  addRole(two, "Ann");
  addRole(two, "Bob");
  EXPECT_EQ(Receive(two), "14: true 5 2024 1 2 3 4 5 2");
  EXPECT_EQ(mClient->GetViewCount(), 0);
  EXPECT_EQ(mReceiver->GetRoleCount(), 2);
  EXPECT_EQ(mReceiver->GetRoleName(1), "Bob");
  EXPECT_EQ(mReceiver->GetRoleDeleteTime(0), 1.5);
  // An index past the end gives an empty name without a word in the log; a negative one is logged
  // as an exception.
  EXPECT_EQ(mReceiver->GetRoleName(2), "");
  EXPECT_FALSE(Logged("GetRoleName"));
  EXPECT_EQ(mReceiver->GetRoleName(-1), "");
  EXPECT_TRUE(Logged("GameReceiver.GetRoleName Exception:"));

  ServerMessage cut = login(2);
  addRole(cut, "Eve");
  // The second role ends after its first field. The login isn't announced, but the role read
  // before it stays.
  EXPECT_EQ(Receive(cut.I32(4)), "");
  EXPECT_EQ(mReceiver->GetRoleCount(), 1);
  EXPECT_TRUE(Logged("RecvPacket recvLoginSuccess readLoginRoleData failed"));
  EXPECT_EQ(Receive(login(0)), "14: true 5 2024 1 2 3 4 5 0");
  EXPECT_EQ(mReceiver->GetRoleCount(), 0);
}

TEST_F(SessionMessagesTest, FieldsAreAnnounced) {
  // The field has a fixed width of 66 bytes, which these letters fill to the end without a
  // terminating zero. U+4141 is E4 85 81 in UTF-8.
  std::string longName(66, 'A');  // 33 units of 0x4141
  std::string name33;
  for (int i = 0; i < 33; ++i) name33 += "\xE4\x85\x81";
  struct {
    ServerMessage message;
    std::string events;
  } cases[] = {
      {ServerMessage(134).I32(60).I32(20), "9: 60 20"},
      {ServerMessage(135).Bytes(longName.data(), 60).I32(5).U8(0), "8: "},
      {ServerMessage(135).Bytes(longName.data(), 60).I32(6).U8(0), ""},
      {ServerMessage(136).I32(-7), "1: -7"},
      {ServerMessage(137).I16(-1).Text0("info"), "64: -1 \"info\""},
      {ServerMessage(137).I16(1).Bytes("info", 4), ""},
      {ServerMessage(139).I32(1).I32(2).I32(3), "6: 1 2 3"},
      {ServerMessage(140).I32(4), "7: 4"},
      {ServerMessage(128).I16(1).Text0(""), "75: 1 \"\""},
      {ServerMessage(129).I32(9).Bytes(longName.data(), 66).Text0("hi"), "13: 9 \"" + name33 + "\" \"hi\""},
      {ServerMessage(146).Text("valid").Text("account"), "10: \"valid\" \"account\""},
      {ServerMessage(147).Text("qr"), "15: \"qr\""},
      {ServerMessage(120).Object(1, 2).Text0("hello"), "71: 1-2 \"hello\""},
      {ServerMessage(121).I16(3).Text0("news"), "72: 3 \"news\""},
      {ServerMessage(138), ""},
  };
  for (const auto& [message, events] : cases) EXPECT_EQ(Receive(message), events);
}

TEST_F(SessionMessagesTest, CustomMessagesCarryTypedValues) {
  // Each value has its type in front, 3 for a word and 4 for an int. The event's list starts with
  // the count as it was sent.
  EXPECT_EQ(Receive(ServerMessage(124).I16(2).U8(3).I16(522).U8(4).I32(1)), "12: 2 522w 1");
  // One value of each type. Words are signed, so 40000 arrives as 40000 - 65536 = -25536.
  EXPECT_EQ(Receive(ServerMessage(124)
                        .I16(8)
                        .U8(1)
                        .I32(1)
                        .U8(2)
                        .U8(200)
                        .U8(5)
                        .I64(-1)
                        .U8(6)
                        .F32(0.5f)
                        .U8(7)
                        .F64(0.25)
                        .U8(8)
                        .Text("a")
                        .U8(10)
                        .Object(1, 2)
                        .U8(3)
                        .I16(40000)),
            "12: 8 1 200b -1l 0.5f 0.25d \"a\" 1-2 -25536w");
  EXPECT_EQ(Receive(ServerMessage(124).I16(0)), "12: 0");
  // An int of which two bytes are there: the message is dropped, together with the word that could
  // be read.
  EXPECT_EQ(Receive(ServerMessage(124).I16(2).U8(3).I16(522).U8(4).I16(1)), "");
  EXPECT_EQ(Receive(ServerMessage(124).I16(2).U8(0).U8(2).U8(7)), "12: 2 7b") << "no type, no value";
  EXPECT_EQ(Receive(ServerMessage(124).I16(2).U8(9).U8(2).U8(7)), "") << "a value of unknown length";
  EXPECT_TRUE(Logged("error arg type:9"));

  // To a fight server, where all small numbers take 32 bits.
  EXPECT_EQ(Receive(ServerMessage(145).I16(2).U8(2).I32(7).U8(8).Text("acc")), "78: 2 7 \"acc\"");
  // The text claims 9 bytes and has none. Unlike message 124, this one is still announced, but
  // without values.
  EXPECT_EQ(Receive(ServerMessage(145).I16(2).U8(2).I32(7).U8(8).I32(9)), "78: ");
}

TEST_F(SessionMessagesTest, MenusStayUntilTheyAreCleared) {
  ServerMessage menu =
      ServerMessage(122).Object(1, 2).I16(2).U8(1).I16(-2).Text("talk").U8(3).I16(4).Text("buy");
  EXPECT_EQ(Receive(menu), "73: 1-2 2");
  EXPECT_EQ(mReceiver->GetMenuMark(0), -2);
  EXPECT_EQ(mReceiver->GetMenuContent(1), "buy");
  // One past the last entry, which gives 0 and not an error.
  EXPECT_EQ(mReceiver->GetMenuType(2), 0);
  EXPECT_EQ(Receive(ServerMessage(123)), "74: ");
  EXPECT_EQ(mReceiver->GetMenuCount(), 0);
}

TEST_F(SessionMessagesTest, VersionSetsTheHeartbeat) {
  // With a beat of 10, a check of 0 or 10 gives way to an interval of 15, while 30 is taken as it
  // is.
  for (auto [beat, check, expected] : {std::tuple(10, 0, 15), {10, 10, 15}, {10, 30, 30}}) {
    const ServerMessage message = ServerMessage(0).U8(1).U8(beat).U8(check).U8(0).U8(2).Text("").Text("1.2");
    const std::span<const uint8_t> version = message;
    RecvPacket::recvServerMsgVersion(GlobalServerMsg(0), version, int32_t(version.size()));
    EXPECT_EQ(mReceiver->GetCheckInterval(), uint32_t(expected));
  }
  EXPECT_EQ(mReceiver->GetBeatType(), 2u);
  // The version message also switches the receiver to compact messages.
  EXPECT_TRUE(mReceiver->m_RecvHandle->m_bSimpleProtocal);
}

}  // namespace
}  // namespace game
