/*
 * Runs the calculator over formulas with known results, then over texts that it must reject with
 * -1 and a line in the log.
 */
#include "app/helpers/NBolan.h"

#include "EngineTest.h"
#include "app/settings/GlobalData.h"

namespace game {
namespace {

class NBolanTest : public EngineTest {
 protected:
  NBolanTest() { GlobalData::isTrace = true; }
  ~NBolanTest() override { GlobalData::Reset(); }
};

TEST_F(NBolanTest, FollowsPriorityAndAssociativity) {
  // Powers group from the right, 2^(3^2) = 512, and minus from the left, (8-3)-2 = 3. A leading
  // minus binds weaker than a power, and % keeps the sign of its left side.
  struct {
    const char* formula;
    double value;
  } cases[] = {
      {"1+2*3", 7},     {"(1+2)*3", 9}, {"2^3^2", 512},      {"8-3-2", 3},    {"8/4/2", 1}, {"-3*2", -6},
      {"-2^2", -4},     {"7%3", 1},     {"(0-7)%3", -1},     {"1.5*2", 3},    {"2(3)", 3},  {"2*3^2+1", 19},
      {"2*(3+4)-5", 9}, {"12", 12},     {"(( 30+2)*2)", 64}, {"10-4%3*2", 8},
  };
  for (const auto& [formula, value] : cases) EXPECT_EQ(NBolan::Calucate(formula), value) << formula;
  EXPECT_TRUE(mLog.empty());
  EXPECT_TRUE(std::isinf(NBolan::Calucate("1/0")));
}

TEST_F(NBolanTest, AnswersMinusOneForWhatIsNoFormula) {
  const std::string cases[] = {"", "abc", "1+", "2*-3", "1)", "(1", "1..2+1", "1 + 2"};
  for (const std::string& formula : cases) {
    mLog.clear();
    EXPECT_EQ(NBolan::Calucate(formula), -1) << formula;
    // As -1 is also a true result, for example of (0-7)%3, the log has to tell the two apart.
    EXPECT_TRUE(Logged("表达式格式错误:" + formula)) << formula;
  }
}

}  // namespace
}  // namespace game
