/*
 * Checks how the store's tables combine a base file with the file of the current channel. Every
 * table gets the same pair of files, then each data class loads its own with Init, and the sizes
 * and names that result show which rule it follows: replace the base, join with the channel's row
 * first, or join with the base's row first.
 */
#include "app/settings/GlobalData.h"
#include "config/TableTest.h"
#include "features/store/StoreMoneyData.h"
#include "features/store/draws/SmokePreviewData.h"
#include "features/store/tables/AuctionData.h"
#include "features/store/tables/TimeLimitData.h"

namespace game {

using StoreTablesTest = TableTest;

TEST_F(StoreTablesTest, EachTableTakesAChannelsRowsInItsOwnWay) {
  GlobalData::ChannelName = "abc";
  for (std::string table :
       {"charge_shop", "store_gift", "auction_genre", "draw_item", "limit_time_gift_trigger"}) {
    // Both files hold row 1 and one row of their own: base has 1 and 2, channel 1 and 3. Joined
    // they make three rows, and the Name of row 1 tells whose version was kept.
    auto file = [&](const char* name, int otherId) {
      return fmt::format("<{0}s><{0} ID='1' Name='{1}'/><{0} ID='{2}'/></{0}s>", table, name, otherId);
    };
    PutTable(table, file("base", 2));
    PutTable("Channel/abc/" + table, file("channel", 3));
  }

  StoreMoneyData().Init();
  EXPECT_FALSE(StoreMoneyData::GetStoreMoneyItem(2)) << "the products are replaced";
  EXPECT_EQ(StoreMoneyData::GetStoreGiftDic().size(), 3u) << "the gifts are joined";
  AuctionData().Init();
  ASSERT_EQ(AuctionData::mAuctionGenreList.size(), 3u);
  EXPECT_EQ(AuctionData::mAuctionGenreList[0]->Name, "channel");
  SmokePreviewData().Init();
  ASSERT_EQ(SmokePreviewData::mSmokeItemList.size(), 3u);
  EXPECT_EQ(SmokePreviewData::mSmokeItemList[0]->Name, "channel");
  TimeLimitData().Init();
  EXPECT_EQ(TimeLimitData::mTimeLimitDataDic.size(), 3u);
  // Here the base row wins a shared ID, unlike in the two lists above.
  EXPECT_EQ(TimeLimitData::mTimeLimitDataDic.at(1)->Name, "base");
}

}  // namespace game
