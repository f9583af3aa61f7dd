/*
 * Feeds small documents and messages to the store's parsers and asks its tables questions, without
 * opening a window. Most checks are Lua scripts, since scripts are the users of these functions;
 * the goods message is read straight in C++. The documents hold odd rows on purpose, such as
 * repeated ids, incomplete items and cut-off text, to pin down what is skipped, what is replaced
 * and what raises an error.
 */
#include <gmock/gmock.h>

#include "Lua.h"
#include "features/store/panel/GoodsList.h"
#include "net/values/VarList.h"
#include "world/GameTest.h"

namespace game {

// The store's documents and tables, as its scripts use them.
class StoreDataTest : public GameTest {
 protected:
  // Puts the helpers in front of the script, so that its lines see them as locals. A mismatch
  // raises a Lua error, which reaches C++ as an exception and fails the test; level 2 makes the
  // error point at the line that called same. It compares with ~=, so '7' and 7 differ, and tables
  // are equal only if they are the same one. That is why lists are checked by length and by field.
  static void Check(const std::string& script) {
    EXPECT_NO_THROW(Lua(R"(
      local function same(got, wanted) if got ~= wanted then error(tostring(got) .. ' is not ' .. tostring(wanted), 2) end end
      local Store = StoreMoneyData )" +
                        script));
  }
};

TEST(GoodsListTest, ItHasNoMoreGoodsThanTheMessageHasValuesFor) {
  VarList message;
  // The last value announces how many goods follow. It is far more than the two that are added, so
  // reading has to stop where the values end.
  message.Add(0, 450, 1, 2, 3, 0, INT32_MAX);
  // Each goods takes 17 values. The first one's items are a single group of id, number and
  // binding, while the second one's are two groups.
  for (const char* items : {"1001,5,1", "1,1,0,2,1,0"})
    message.Add(int64_t(77), 2, 3, items, 1, int64_t(16'777'217), 5, 100, "box", 5, "0#Pack#x", int64_t(0),
                int64_t(0), 0, 0, 0, 0);
  GoodsList list = GoodsList::Read(message);
  ASSERT_EQ(list.goods.size(), 2u);
  const StoreGoodsItemData& first = *list.goods[0];
  EXPECT_EQ(std::tuple(first.itemId, first.itemNum, first.bindState, first.isSoldOut),
            std::tuple(1001, 5, 1, true));
  EXPECT_EQ(first.giftName, "Pack");
  // 16777217 * 999 doesn't fit into 32 bits. The unit price is also 2^24 + 1, the first whole
  // number that a float can't hold, so a detour through either type would show.
  EXPECT_EQ(first.PriceOf(999), 16'760'439'783);
  // With more than one group of items, the goods' own id serves as the item id.
  EXPECT_EQ(list.goods[1]->itemId, 77);
}

// The rows with ID 2 are both kept, and their names show three forms: 1# looks the text up, 0#
// takes it as it stands, and a plain name comes through unchanged. Three free pieces are allowed,
// so reporting 3 as used leaves none.
TEST_F(StoreDataTest, TheServersGoodsAndMenu) {
  // A cut-off document raises an error. As pcall isn't the last argument here, only its first
  // result, the success flag, is compared. In the menu, two frames of the same MainType become one
  // list of two entries; a SortType of -1 gives no list, and an entry answers only for its own
  // SubType.
  Check(R"(
    Store.LoaderStoreTab4Data [[<?xml version="1.0" encoding="iso-8859-1"?><Object>
      <Property ID="1" MainType="5" SubType="1" Price="0.99" GoodsName="1#Func_Store#x"/>
      <Property ID="2" MainType="5" SubType="2" Price="0" LimitCount="3" GoodsName="0#Func_Store"/>
      <Property ID="2" MainType="5" SubType="2" Price="6" GoodsName="Café"/></Object>]]
    same(Store.HasFreeCount(1), false)
    same(Store.HasFreeCount(2), true)
    Store.UpdateFreeItemInfo(2, 3)
    same(Store.HasFreeCount(2), false)
    local names = ''
    for type = 1, 3 do Store.GetTabList(type, function(_, goods) names = names .. (goods and goods.GiftName or '-') .. ' ' end) end
    same(names, 'Store Café Func_Store - ')
    same(#Store.GetXianGouDataList(2), 1)
    same(pcall(Store.LoaderStoreTab4Data, '<Object'), false)
    same(Store.HasCloudShopGoods(), false)

    Store.AddStorePayTypeData [[<ShopFrame Version="7">
      <MainFrame MainType="1"><SubFrame SubType="1"><SortFrame SortType="-1"/></SubFrame></MainFrame>
      <MainFrame MainType="1"><SubFrame SubType="2"><SortFrame SortType="4"/></SubFrame></MainFrame></ShopFrame>]]
    local menus = Store.GetSubList(1)
    same(Store.GetStoreVersion(), '7')
    same(Store.GetRdList(menus[1], 1), nil)
    same(Store.GetRdList(menus[2], 1), nil)
    same(Store.GetRdList(menus[2], 2)[1].MinType, 4)
    same(Store.GetSubList(2), nil))");
}

// TimerType 1 counts days from the first date passed in and 2 from the second. With the second
// five days back, the type 2 activity is already over, while type 7 is closed by its level. A pay
// award with EndDate 2 runs through the third day, to one second before midnight + 3 days; the
// round table ends at midnight + 7 days exactly.
TEST_F(StoreDataTest, WindowsCountFromMidnightAndEndDifferently) {
  // One turn costs 100 / 3, rounded up to 34. Awards are ordered by rising Count, and the one
  // without items is dropped; so is the item '1,2', which lacks its third value, and this leaves 3
  // as the first id of the second award. A broken round table document closes the table, whereas
  // broken JSON leaves the list that was stored before.
  Check(R"(
    local now, DAY = TimeSyncManager.Instance:ServerNowSecond(), 86400
    local midnight = now - TimeSyncManager.Instance:CurrentDaySec(now)
    local activities = [[<Object>
      <Property ID="1" State="1" ActivityType="24" TimerType="1" StartDate="0" EndDate="2" UITitle="plain">
        <!-- steps --><Step Index="3" Value1="8" LogicType="6" UIText="1#Func_Store"/></Property>
      <Property ID="2" State="1" ActivityType="7" TimerType="1" EndDate="2" OpenLevel="99"/>
      <Property ID="3" State="1" ActivityType="8" TimerType="2" EndDate="2"/></Object>]]
    Store.ParsePayAwardStrXML(activities, now, now - 5 * DAY)
    same(Store.GetPayAwardRoot(1).EndDate, (midnight + 3 * DAY - 1) * 1000)
    same(Store.GetPayAwardRoot(1).UITitle, '')
    same(Store.GetPayAwardItemByActTypeAndLogicType(24, 6).UIText, 'Store')
    same(Store.PayAwardIsCanOpen(), true)
    same(#Store.GetPayAwardMainBtnDataList(), 0)
    same(Store.ActiveIsCanOpen(7) or Store.ActiveIsCanOpen(8), false)
    same(Store.GetPicturePuzzle(7).ID, 2)

    Store.ParseNewYearStrXML(activities, now, now)
    local year = Store.NewYearTable(24)
    same(year.UITitle, 'plain')
    same(year[24][3].Value1, 8)
    same(year.mPayAwardItemList, nil)
    same(Store.isTimeInOpen(7), true)
    same(Store.isTime(7).StartTime, midnight * 1000)

    Store.ParseRoundTableXML([[<Object><Property State="1" TimerType="2" EndDate="7">
      <DrawCount><data Type="1" Value="100" Count="3"/></DrawCount>
      <Award><data Count="10" ItemArray="1,2;3,4,1"/><data Count="5"/><data Count="1" ItemArray="5,6,0"/></Award>
      </Property></Object>]], 0, now)
    local round = Store.mRoundTableData
    same(round.EndDate, (midnight + 7 * DAY) * 1000)
    same(Store.TablePlayIsCanOpen(), true)
    same(Store.GetTablePlayOneCost(), 34)
    same(#round.awardItems, 2)
    same(round.awardItems[2].items[1].itemID, 3)
    Store.ParseRoundTableXML('<Object', 0, 0)
    same(Store.TablePlayIsCanOpen(), false)

    Store.DrovaneJson(5, '{"user_info": {"nickname": "Ko"}, "video_list": [{"like_count": 12}]}')
    same(pcall(Store.DrovaneJson, 5, '{'), false)
    same(Store.ByUidGetDrovaneData(5)[1].like_count, '12')
    same(Store.ByUidGetDrovaneData(6), nil))");
}

// Prices and tiers go by steps. The cost for right 2 stays at 80 from the seventh use to the
// eleventh, past the last step, and a tier begins at its own bound: 9 is still in tier 1, 10 is in
// tier 2, 99 in tier 3 and 100 in tier 4.
TEST_F(StoreDataTest, TheTablesAnswer) {
  // Panel names are matched with their case, so the two spellings differ in status by 1. Of the
  // auction document's rows, 0 gives the item and the next one a property whose fourth value is
  // read as a number; the row of another record is passed over, and a table without rows gives
  // nil.
  Check(R"(
    same(Store.GetShopBtnItem()[1].mShopBtnSubItemDic[2].ShopId, 3)
    same(Store.GetShopIdaByCapitalType(7), 7)
    same(Store.GetShopBtnDataByShopId(99).Type, 1)
    for count, price in pairs { [0] = 20, [3] = 40, [7] = 80, [11] = 80 } do same(VipRightData.GetCost(2, count), price) end
    same(VipRightData.GetCost(3, 9), 0)
    same(table.concat({ select(2, VipRightData.GetVipItemInfo(1, 7, -1, 0, 0, 0, 0)) }, ' '), '8 10000 3 1000')
    same(VipRightData.mItemDic[3].vipCount, nil)
    for amount, tier in pairs { [9] = 1, [10] = 2, [99] = 3, [100] = 4 } do same(ShopEffectData.GetID(3, amount), tier) end
    same(TimeLimitData.GetSpecialGiftStatus(2, 'StorePanel') - TimeLimitData.GetSpecialGiftStatus(2, 'storepanel'), 1)
    same(LevelFundData.GetLevelFundInfo(3).Index, 2)
    same(OpenServerFundData.GetItemByID(0).RewardID, 0)

    same(#SmokePreviewData.GetSmokeitemByType(15), 1)
    same(#SmokePreviewData.GetSmokeitemByType(0), 3)
    SmokePreviewData.GetDraw_prize_probabilityList()[3].CumulativeNumberOfDrawPrize = 60
    same(SmokePreviewData.GetRamenCheckNum(59) + SmokePreviewData.GetRamenCheckNum(100), 30 + 50)
    same(SmokePreviewData.GetSmokePreviewItem(500001).Tab[2], 2)
    local tabs = SmokePreviewData.GeteLoteryTabTable()[1]
    same(tabs[1].card_random[2], '2')
    same(tabs[2].Isten, true)

    same(AuctionData.mAuctionDescList[1].ID, 2)
    same(AuctionData.GetGenreByType(1)[1].Name, 'Auction_Equipment')
    same(AuctionData.GetChildGenre(2, 3)[1].Name, 'Auction_Hides')
    same(AuctionData.GetGenreInfo(4, 1), nil)
    local equip = AuctionData.ParseAuctionEquipProp [[<Table><Row ID="0" Cfg="600001"/>
      <Row ID="1" Rec="equip_random_prop_rec" Row="2" Value="1,2,HP,3.5"/><Row ID="1" Rec="other"/></Table>]]
    same(equip.ConfigID, 600001)
    same(#equip.RandomPropList, 1)
    same(equip.RandomPropList[1].PropValue, 3.5)
    same(AuctionData.ParseAuctionEquipProp('<Table/>'), nil)

    same(UICapitalData.GetCapitalDataRef('StorePanel', 1), 'Func_Store')
    same(UICapitalData.GetCapitalDataRef('StorePanel', 99), nil)
    same(UICapitalData.GetCaptalIDByTabID('StorePanel', 99), nil)

    local filled = StoreDataProvider.GetStoreItemDataList({})
    same(filled[2].ProductID, 'jade_300')
    same(CapitalDataProvider.GetCapitalList()[4].count, 30))");
}

}  // namespace game
