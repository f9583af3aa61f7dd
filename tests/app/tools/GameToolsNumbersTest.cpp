/*
 * Checks how numbers are turned into text for display, and the arithmetic offered to scripts. The
 * static switch sbNeedK changes the money formats from units of ten thousand to units of one
 * thousand and adds grouping commas, so the tests compare both settings and the fixture switches
 * it off again.
 */
#include "app/tools/GameTools.h"

#include "config/texts/TextData.h"

namespace game {
namespace {

class GameToolsNumbers : public testing::Test {
 protected:
  ~GameToolsNumbers() override { GameTools::sbNeedK = false; }
  const std::string mUnit = TextData::GetText("UI_Money_023");
};

TEST_F(GameToolsNumbers, ShowsMoneyInFullOrInItsUnit) {
  // The unit cuts instead of rounding: 123456 becomes 12, and two decimals only append zeros,
  // giving "12.00". Below one unit the number is written in full, as are negative ones. An empty
  // value counts as 0.
  struct {
    Value value;
    bool unit;
    int decimals;
    std::string text, inThousands;
  } cases[] = {
      {123456, true, 0, "12" + mUnit, "123" + mUnit},
      {123456, true, 2, "12.00" + mUnit, "123.00" + mUnit},
      {9999, true, 0, "9999", "9" + mUnit},
      {290000, true, -1, "29" + mUnit, "290" + mUnit},
      {1234.5, false, 2, "1234.50", "1,234.50"},
      {1234.5, false, -1, "1234.5", "1,235"},
      {123456789, false, 0, "123456789", "123,456,789"},  // exact, past what a float can hold
      {"1234567", false, -1, "1234567", "1,234,567"},
      {{}, false, 0, "0", "0"},
      {-20000, true, 0, "-20000", "-20,000"},
  };
  for (const auto& [value, unit, decimals, text, inThousands] : cases) {
    // Set in each round, because the round before leaves it on.
    GameTools::sbNeedK = false;
    EXPECT_EQ(GameTools::FormatMoney(value, unit, decimals), text);
    GameTools::sbNeedK = true;
    EXPECT_EQ(GameTools::FormatMoney(value, unit, decimals), inThousands);
  }
}

TEST_F(GameToolsNumbers, SmartNumbersShowDecimalsOnlyWhereThereAreAny) {
  EXPECT_EQ(GameTools::SmartFormatNum(125000, true, 1), "12.5" + mUnit);
  EXPECT_EQ(GameTools::SmartFormatNum(130000, true, 1), "13" + mUnit);
  EXPECT_EQ(GameTools::SmartFormatNum(5000, true, 1), "5000");
  // With one decimal 7.75 is rounded to 7.8, but with none it is cut to 7.
  EXPECT_EQ(GameTools::SmartFormatNum(7.75f, false, 1), "7.8");
  EXPECT_EQ(GameTools::SmartFormatNum(7.75f, false, 0), "7");
}

TEST_F(GameToolsNumbers, WritesIntegersWithAndWithoutTheCache) {
  // The second round runs after Init has filled the cache and must give the same texts. The values
  // include both ends of the int range, which no cache could reach.
  for (int round = 0; round < 2; ++round) {
    for (int value : {-501, -500, -1, 0, 500, 999, 1000, INT32_MIN, INT32_MAX}) {
      EXPECT_EQ(GameTools::Int2String(value), std::to_string(value));
      EXPECT_EQ(GameTools::IntMoney2String(value), std::to_string(value));
    }
    GameTools::Init();
  }
  GameTools::sbNeedK = true;
  EXPECT_EQ(GameTools::IntMoney2String(999), "999");
  EXPECT_EQ(GameTools::IntMoney2String(1000), "1,000");
}

TEST_F(GameToolsNumbers, CalculatesForScripts) {
  // Both 0.125 and 0.375 are exact in binary, so they are true ties, and ties go to the even
  // digit: 0.12 and 0.38.
  EXPECT_FLOAT_EQ(GameTools::GetDecimal(0.125f, 2), 0.12f);
  EXPECT_FLOAT_EQ(GameTools::GetDecimal(0.375f, 2), 0.38f);
  EXPECT_EQ(GameTools::GetDecimal(1.5f, 0), 2);
  // The bit number wraps at 32, so bit 32 is bit 0.
  EXPECT_TRUE(GameTools::HasBitValue(1, 32));
  EXPECT_TRUE(GameTools::HasBitValue(INT32_MIN, 31));
  EXPECT_FALSE(GameTools::HasBitValue(2, 0));
  Vector3 a(0), b(1, 2, 0), c(4, 0, 0);
  EXPECT_EQ(GameTools::CalculateCubicBezierPoint(0, a, b, c), a);
  // Three points make a quadratic curve. Halfway the weights are 1/4, 1/2 and 1/4, so x is 0.5 + 1
  // = 1.5 and y is 1.
  EXPECT_EQ(GameTools::CalculateCubicBezierPoint(0.5f, a, b, c), Vector3(1.5f, 1, 0));
  EXPECT_EQ(GameTools::CalculateCubicBezierPoint(1, a, b, c), c);
  // Keeps the last seven digits, which a float can still hold exactly; 0 keeps the whole number.
  EXPECT_EQ(GameTools::Long2Float(1700001234567, 7), 1234567);
  EXPECT_EQ(GameTools::Long2Float(1500, 0), 1500);
}

}  // namespace
}  // namespace game
