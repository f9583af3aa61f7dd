/*
 * Feeds small hand-written XML tables to ItemData::Init and checks the rows that come out. Both
 * tests put their tables first, call Init, then read the static dictionaries, so a table put after
 * Init would go unread. What Init fills is static and outlives a test; the fixture therefore
 * clears two containers on the way in and resets GlobalData on the way out, as one test sets
 * ChannelName.
 */
#include "features/items/ItemData.h"

#include "app/settings/GlobalData.h"
#include "config/TableTest.h"

namespace game {
namespace {

class ItemDataTest : public TableTest {
 protected:
  // The catalogue lives as long as the program, so other tests may have filled it.
  ItemDataTest() {
    ItemData::mItemDic.clear();
    ItemData::mAuctionItemList.clear();
  }
  ~ItemDataTest() override { GlobalData::Reset(); }

  // Dereferences the result at once, so ask just for IDs that the test has put into its table.
  ItemDataItem& Item(int64_t id) { return *ItemData::GetItem(id); }
  // Flattens the costs so that one comparison covers count, ID and order. The last entry leaves
  // its comma and space too, so expected strings end with them.
  static std::string Text(const std::vector<Own<ItemCost>>& costs) {
    std::string text;
    for (const Own<ItemCost>& cost : costs) text += fmt::format("{} of {}, ", cost->Count, cost->ID);
    return text;
  }
};

TEST_F(ItemDataTest, ReadsTheCatalogueAndAChannelsVersion) {
  PutTable("item",
           "<items><item ID='1'/><item ID='2' Auction='1' SubType='12' EffectValue1='first' IsClip='2'"
           " SelectItem='601:3,,602' Compose='5,2;6;7,1,9' Way='1,x,3'/><item ID='3' Auction='1'/></items>");
  PutTable("Channel/abc/item", "<items><item ID='2' Level='9' Auction='1' EffectValue1='second'/></items>");
  ItemData::Init();
  EXPECT_EQ(Item(1).JobLimit, 123);
  EXPECT_EQ(Item(1).LimitLevel, 1);
  EXPECT_EQ(Item(1).IsSell, 1);
  EXPECT_EQ(Item(1).CapitalType, -1);
  EXPECT_EQ(Item(1).Resource, "Prefab/Effect/Common/fx_diaoluo_bag");
  EXPECT_FALSE(Item(1).Way.IsThere());
  EXPECT_EQ(Item(1).EffectValue1(), "");
  EXPECT_FALSE(Item(2).IsClip);
  // From '601:3,,602' the empty part is skipped, and 602 without a count counts as 1.
  EXPECT_EQ(Text(Item(2).SelectItemList), "3 of 601, 1 of 602, ");
  // Of '5,2;6;7,1,9' just the first part is a pair; one number or three make no cost.
  EXPECT_EQ(Text(Item(2).Compose), "2 of 5, ");
  // The unreadable 'x' becomes 0 and keeps its place in the list.
  EXPECT_EQ(Item(2).Way, (std::vector{1, 0, 3}));
  // Item 3 has Auction='1' as well but isn't listed; unlike item 2 it has no SubType.
  ASSERT_EQ(ItemData::mAuctionItemList.size(), 1);
  EXPECT_EQ(ItemData::mAuctionItemList[0]->ID, 2);

  GlobalData::ChannelName = "abc";
  ItemData::Init();
  EXPECT_EQ(Item(2).Level, 9);
  EXPECT_EQ(Item(2).EffectValue1(), "first") << "rare columns keep their first value";
  // Item 2 has been read again by now, yet it is listed once.
  EXPECT_EQ(ItemData::mAuctionItemList.size(), 1);
}

TEST_F(ItemDataTest, ReadsEquipmentAndWhatHangsOnIt) {
  PutTable(
      "equipment",
      "<equipments><equipment ID='1'/><equipment ID='2' IsMake='1' IsMaterial='3' LimitLevel='300' Random='1'"
      " ModelEffect='5:a,6:b:c,5:d' StarEffect='3,x;4'/></equipments>");
  PutTable(
      "medicine_item",
      "<medicine_items><medicine_item ID='7' Type='1'/><medicine_item ID='7' Type='1'/></medicine_items>");
  PutTable("equip_star", "<equip_stars><equip_star ID='2' RandomEntryProb='1,2'/></equip_stars>");
  PutTable("expend_box_grid", "<Object><Property ID='4' Limit='5'/></Object>");
  ItemData::Init();
  EquipDataItem& plain = *ItemData::GetEquip(1);
  EXPECT_EQ(plain.Script, "Equipment");
  EXPECT_EQ(plain.SortPriority, 99999);
  EXPECT_EQ(plain.IsUse(), 1);
  EXPECT_TRUE(plain.CanMake);
  EXPECT_THAT(plain.Model, testing::ElementsAre(""));
  EquipDataItem& equip = *ItemData::GetEquip(2);
  EXPECT_FALSE(equip.CanMake);
  EXPECT_TRUE(equip.isMaterial);
  EXPECT_EQ(equip.LimitLevel, 0);
  EXPECT_EQ(equip.CantBaptize(), 1);
  // '6:b:c' has a part too many and is dropped, and the second 5 doesn't replace the first.
  EXPECT_THAT(equip.ModelEffect, testing::ElementsAre(std::pair(5, "a")));
  EXPECT_THAT(equip.StarEffect, testing::ElementsAre(std::pair(3, "x")));
  EXPECT_TRUE(Logged("medicine_item.xml Repeat ID:7"));
  EXPECT_EQ(ItemData::mEquipStarDic.size(), 1);
  EXPECT_EQ(ItemData::mPackageBoxUnlockDataDic.at(4)->Limit, 5);
}

}  // namespace
}  // namespace game
