/*
 * Loads a table with one fund entry and no seven-day login rows, then checks that the login count
 * is zero and item lookup gives null.
 */
#include "config/TableTest.h"
#include "features/events/rewards/ActivityData.h"

namespace game {

using ActivityDataTest = TableTest;

TEST_F(ActivityDataTest, AReleaseNeedntHaveTheSevenDays) {
  PutTable("sporvek_fund",
           "<sporvek_funds><sporvek_fund ID='1' TagType='1' SubTagType='2'/></sporvek_funds>");
  ActivityData().Init();
  EXPECT_EQ(ActivityData::GetSevendayLoginDataCount(), 0);
  EXPECT_EQ(ActivityData::GetSevendayItemById(1), nullptr);
  EXPECT_EQ(ActivityData::MaxCount(), 1);
}

}  // namespace game
