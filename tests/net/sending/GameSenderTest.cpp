/*
 * Compares the exact bytes that the sender and the commands on top of it produce. A recorder takes
 * the place of the connection and keeps each message in hexadecimal; the fixture makes it the
 * sender of the static commands. Numbers are little-endian, and a text is its length, counting the
 * final zero, then its bytes and that zero. Calls that must be refused are followed by a check
 * that nothing was sent.
 */
#include "net/sending/GameSender.h"

#include "EngineTest.h"
#include "session/commands/GameCommand.h"

namespace game {
namespace {

class Recorder : public GameSender {
 public:
  bool Deliver(std::span<const uint8_t> message) override {
    sent.push_back(fmt::format("{:02x}", fmt::join(message, "")));
    // Reported as delivered, so a command that returns false was refused before it got here.
    return true;
  }
  std::vector<std::string> sent;
};

class GameSenderTest : public EngineTest {
 protected:
  GameSenderTest() { GameCommand::SetSender(&mSender); }
  ~GameSenderTest() override {
    GameCommand::SetSender(nullptr);
    // The commands keep state between calls, such as the last selection, which must not reach the
    // next test.
    GameCommand::Clear();
  }

  // What was sent since the last call, message by message in hexadecimal.
  std::string Sent() { return fmt::format("{}", fmt::join(std::exchange(mSender.sent, {}), " ")); }

  Recorder mSender;
};

TEST_F(GameSenderTest, WritesTheFieldsOfEachMessage) {
  mSender.ClientReady();
  mSender.SendBeat();
  mSender.Speech("");
  // Even an empty text has a length of 1 and its zero.
  EXPECT_EQ(Sent(), "06 19 0a0100000000");
  mSender.Select({7, 3}, 2);
  EXPECT_EQ(Sent(), "09070000000300000002000000");
  mSender.LoginByString("a", "bc", "d");
  EXPECT_EQ(Sent(),
            "010000000002000000610001000000000300000062630002000000000200000064"
            "00");
  mSender.ClientRetEncode();
  EXPECT_EQ(Sent(), "0c" + std::string(32, '0') + "ffffffff" + std::string(32, '0'));
  VarList move, none, result;
  // The first value is sent as a byte, then the number of floats as a word, then the floats: 1.5
  // is 0000c03f.
  move.Add(3, 1.5f, 2.5f);
  mSender.RequestMove(move, result);
  EXPECT_EQ(Sent(),
            "0803"
            "0200"
            "0000c03f"
            "00002040");
  EXPECT_FALSE(mSender.RequestMove(none, result));
  EXPECT_FALSE(mSender.ChooseRole(""));
  EXPECT_EQ(Sent(), "");
}

TEST_F(GameSenderTest, CustomMessagesCarryTypedValues) {
  // The number of the message is the first value, a word, so one argument makes a count of 2.
  EXPECT_TRUE(GameCommand::SendCustom(100, {5}));
  EXPECT_EQ(Sent(), "0702000364000405000000");
  VarList list;
  list.Add(true, int64_t(-2), 1.5, std::string("hi"), ObjID(1, 2));
  // The number is cut to 16 bits, 0xF001. The list is spread out among the arguments: 1 + 5 + 1 =
  // 7 values. A bool goes as an int.
  EXPECT_TRUE(GameCommand::SendCustom(0x1F001, {Value(&list), 0.5f}));
  EXPECT_EQ(Sent(),
            "070700"
            "0301f0"
            "0401000000"
            "05feffffffffffffff"
            "07000000000000f83f"
            "0803000000686900"
            "0a0100000002000000"
            "060000003f");
  // One value that can't be written is enough for the whole message not to be sent.
  EXPECT_FALSE(GameCommand::SendCustom(1, {Value()}));
  list.AddUserData({1});
  EXPECT_FALSE(GameCommand::SendCustom(1, {Value(&list)}));
  EXPECT_EQ(Sent(), "");
  EXPECT_TRUE(GameCommand::SendCustom(1, "a", int64_t(2)));
  EXPECT_EQ(Sent(),
            "070300030100080200000061000502000000"
            "00000000");
}

TEST_F(GameSenderTest, NewRolesHaveANameAndTypedValues) {
  VarList role;
  role.Add(1);
  // A role needs a second value, its name, and an absent text doesn't count as one.
  EXPECT_FALSE(mSender.CreateRole(role));
  role.AddString(kAbsentText);
  EXPECT_FALSE(mSender.CreateRole(role));
  role.SetString(1, "Ann");
  role.Add(7);
  // The 2 goes between the role's first value and its name. Values after the name follow with a
  // count and their types.
  mSender.CreateTempRole(role, 2);
  EXPECT_EQ(Sent(),
            "0201000000"
            "02"
            "04000000416e6e00"
            "0100"
            "0407000000");
}

TEST_F(GameSenderTest, TraceNumbersRunFromOneTo999AndStartAgainAtZero) {
  for (int i = 0; i < 1000; ++i) mSender.SendTracert(0);
  // The first six bytes are skipped to compare the trace number: the first call has 1, and the
  // 1000th is 0 again.
  EXPECT_EQ(mSender.sent.front().substr(12), "010000000000");
  EXPECT_EQ(mSender.sent.back().substr(12), "000000000000");
}

TEST_F(GameSenderTest, SelectionIsSentOnce) {
  // Repeating the last selection is refused. Clearing it, with the null identity, goes out as
  // custom message 204 and is likewise sent once.
  EXPECT_TRUE(GameCommand::Select({7, 3}, 0));
  EXPECT_FALSE(GameCommand::Select({7, 3}, 0));
  EXPECT_TRUE(GameCommand::Select(ObjID::zero, 0));
  EXPECT_FALSE(GameCommand::Select(ObjID::zero, 0));
  EXPECT_EQ(Sent(), "09070000000300000000000000 07020003cc000a0000000000000000");
}

TEST_F(GameSenderTest, MovesToTheSamePlaceAreNotSent) {
  // The two places differ in height alone, 0 and 5, which doesn't count as a move.
  GameCommand::RequestRoleCustomMove(1, 10, 0, 20, 10, 5, 20, 1, 1);
  GameCommand::SendJumpToServer(GameCommand::MOTION_MODE::MMODE_JUMP, {1, 2, 3}, {1, 2, 3}, 1, 1);
  EXPECT_EQ(Sent(), "");
  GameCommand::SendHandStandStopToServer({0, 1.5f, 0});
  EXPECT_EQ(Sent(),
            "07050003"
            "2d01"
            "04003c0000"
            "0600000000"
            "060000c03f"
            "0600000000");
  GameCommand::SendFastRun();
  EXPECT_EQ(Sent(), "070100032f01");
}

TEST_F(GameSenderTest, GMCommandsSpellOutCustomMessages) {
  struct {
    const char* line;
    const char* sent;
  } cases[] = {
      {"custom 5 int 7 float 1.5", "0703000305000407000000060000c03f"},
      {"custom 5 int", "070100030500"},
      {"custom 5 bool 1", ""},
      {"custom2 5 int#7#string#abc", "0703000305000407000000080400000061626300"},
      {"custom2 5 int#7#string", ""},
      {"custom", ""},
      {"go",
       "07020003640008"
       "03000000676f00"},
  };
  for (const auto& [line, sent] : cases) {
    // The result is true for "go" alone, even where a spelled-out custom message was sent. "go"
    // travels as text in custom message 100. A type without a value is dropped by "custom", but
    // stops "custom2" from sending.
    EXPECT_EQ(GameCommand::SendGM(line), std::string(line) == "go") << line;
    EXPECT_EQ(Sent(), sent) << line;
  }
}

}  // namespace
}  // namespace game
