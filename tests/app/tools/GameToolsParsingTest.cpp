/*
 * Checks how text and loosely typed values become numbers and booleans. Text that isn't wholly a
 * number of the wanted type, or is out of its range, gives zero rather than an error or a partial
 * result. One table runs the integer and the double parser over the same texts, so that their
 * differences show side by side.
 */
#include "app/tools/GameTools.h"

namespace game {
namespace {

TEST(GameToolsParsing, TextThatIsNoNumberOfTheTypeGivesZero) {
  // Commas are digit grouping for doubles only: "-1,234.25" is -1234.25, but a comma in front of
  // the digits or inside the fraction spoils the text.
  struct {
    const char* text;
    int whole;
    double real;
  } cases[] = {
      {" -12 ", -12, -12}, {"+7", 7, 7},
      {"+-7", 0, 0},       {"12a", 0, 0},
      {"", 0, 0},          {"99999999999", 0, 99999999999},
      {"1.5", 0, 1.5},     {"-1,234.25", 0, -1234.25},
      {",5", 0, 0},        {"1.2,3", 0, 0},
      {".5", 0, 0.5},      {"2e3", 0, 2000},
      {"2e999", 0, 0},     {"nan", 0, 0},
      {"0x10", 0, 0},      {"\t3\r\n", 3, 3},
      {"5.", 0, 5},        {"-", 0, 0},
      {"1 2", 0, 0},
  };
  for (const auto& [text, whole, real] : cases) {
    EXPECT_EQ(GameTools::IntParse(text), whole) << text;
    EXPECT_EQ(GameTools::DoubleParse(text), real) << text;
  }
  // One above the largest 16-bit value gives 0; it doesn't wrap to -32768.
  EXPECT_EQ(GameTools::ShortParse("32768"), 0);
  EXPECT_EQ(GameTools::ByteParse("255"), 255);
  EXPECT_EQ(GameTools::ByteParse("-1"), 0);
  EXPECT_EQ(GameTools::LongParse("-9223372036854775808"), INT64_MIN);
  EXPECT_EQ(GameTools::FloatParse("1e39"), 0);
}

TEST(GameToolsParsing, OnlyTheWordTrueIsTrue) {
  EXPECT_TRUE(GameTools::BoolParse(" TRUE\n"));
  EXPECT_FALSE(GameTools::BoolParse("1"));
  EXPECT_FALSE(GameTools::BoolParse("true1"));
}

TEST(GameToolsParsing, ReadsNumbersFromValues) {
  EXPECT_EQ(GameTools::ParseDouble({}), 0);
  EXPECT_EQ(GameTools::ParseDouble(2.5f), 2.5);
  EXPECT_EQ(GameTools::ParseDouble("1,000"), 1000);
  EXPECT_EQ(GameTools::ParseDouble(true), 0);
}

}  // namespace
}  // namespace game
