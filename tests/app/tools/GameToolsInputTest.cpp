/*
 * Checks what players may type: phone numbers, mail addresses, names, text widths, emoji and
 * identity numbers. Most checks depend on the text alone and run from tables. The age check also
 * needs today's date, so its fixture adds a TimeSyncManager and holds the wall clock still.
 */
#include "EngineTest.h"
#include "app/tools/GameTools.h"
#include "engine/core/WallClock.h"
#include "engine/scene/SceneObject.h"
#include "session/clock/TimeSyncManager.h"

namespace game {
namespace {

TEST(GameToolsInput, ChecksPhoneNumbersMailsAndNames) {
  // Each row pairs a check with texts it must accept and refuse. The bad ones mostly miss by a
  // single trait: a trailing line break, a month 13, a small x as the last sign. Lengths count
  // characters, not bytes: six Chinese characters pass as an account although they take 18 bytes.
  struct {
    bool (*check)(const std::string&);
    std::vector<std::string> good, bad;
  } cases[] = {
      {GameTools::PhoneNumIsMatch,
       {"13800138000", "18912345678"},
       {"", "1380013800", "12800138000", "13800138000\n"}},
      {GameTools::CheckMailValidly,
       {"a.b-c_1@mail.example.com", "x@[10.0.0.1]", "x@a.bc"},
       {"", "a@b", "@b.com", "a b@c.com", "a@b..com", "a@b.c", "a@b.museum", "a@b@c.com"}},
      {GameTools::CheckAccountLength, {"123456", "忍者忍者忍者", "123456789012"}, {"12345", "1234567890123"}},
      {GameTools::CheckChinaName, {"忍者", "一龥"}, {"忍", "忍者a", "忍者忍者忍者忍者忍者忍"}},
      {GameTools::CheckID,
       {"110101199003071234", "11010119900307123X", "110101900307123"},
       {"", "010101199003071234", "110101199013071234", "11010119900307123x", "1101011990030712345",
        "11010119900|071234"}},
  };
  for (const auto& [check, good, bad] : cases) {
    for (const std::string& text : good) EXPECT_TRUE(check(text)) << text;
    for (const std::string& text : bad) EXPECT_FALSE(check(text)) << text;
  }
}

TEST(GameToolsInput, LimitsTheWidthAndRefusesEmoji) {
  // A Chinese character counts as two, so this text is 1 + 1 + 2 = 4 wide: over a limit of 3 but
  // not of 4.
  EXPECT_TRUE(GameTools::CheckOverLimitCharCount("ab忍", 3));
  EXPECT_FALSE(GameTools::CheckOverLimitCharCount("ab忍", 4));
  EXPECT_TRUE(GameTools::CheckOverLimitCharCount("😀", 3));
  EXPECT_TRUE(GameTools::CheckInputCharCount("1234567890", 'a', 10));
  EXPECT_FALSE(GameTools::CheckInputCharCount("1234567890", 'a', 11));
  // The limit of 100 can't be the reason for a refusal here. Half of a surrogate pair has to be
  // refused like a whole emoji.
  for (char32_t emoji : {U'😀', char32_t(0xD83D), U'✂', U'➰'})
    EXPECT_TRUE(GameTools::CheckInputCharCount("", emoji, 100)) << uint32_t(emoji);
  EXPECT_EQ(GameTools::MyOnValidateInput("", 0, U'忍'), U'忍');
  EXPECT_TRUE(GameTools::BEmoji("a😀", {"x", "\\p{Cs}"}));
  EXPECT_TRUE(GameTools::CheckPasswordCharacter('z'));
  EXPECT_FALSE(GameTools::CheckPasswordCharacter(U'ａ'));
  // Four code points but two consonants: the signs written above them add nothing.
  EXPECT_EQ(GameTools::GetTaiyuCharNum("กิน้"), 2);
  EXPECT_EQ(GameTools::GetTaiyuCharNum("ก"), 1);
  EXPECT_EQ(GameTools::GetTaiyuCharNum("ab"), 0);
}

class IdentityNumber : public EngineTest {
 protected:
  IdentityNumber() {
    SceneObject::Create("Launch").Add<TimeSyncManager>();
    // Ages depend on the date, so it is fixed at 10 May 2024.
    HoldWallClock(std::chrono::local_days(std::chrono::year(2024) / 5 / 10));
  }
  ~IdentityNumber() override { WallClock::Hold({}); }
};

// Results 3 and 4 part at the 18th birthday: born on 10 May 2006 is of age that very day, born on
// the 11th is not. A year still to come, or a month or day of 00, gives 2; month 13 gives 1.
TEST_F(IdentityNumber, TellsWhoIsOfAgeOnTheServersDate) {
  struct {
    const char* birth;
    int result;
  } cases[] = {
      {"20060510", 3}, {"20060511", 4}, {"20060609", 4}, {"20060411", 3}, {"19900307", 3},
      {"20200101", 4}, {"20250101", 2}, {"19900007", 2}, {"19900300", 2}, {"19901307", 1},
  };
  for (const auto& [birth, result] : cases)
    EXPECT_EQ(GameTools::CheckIdCardNo(fmt::format("110101{}123X", birth)), result) << birth;
  EXPECT_EQ(GameTools::CheckIdCardNo(""), 0);
  // The short form has 15 digits and writes the year with two, so 900307 has to be read as 1990.
  EXPECT_EQ(GameTools::CheckIdCardNo("110101900307123"), 3);
}

}  // namespace
}  // namespace game
