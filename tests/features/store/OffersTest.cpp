/*
 * Plays the offers window page by page: awards, packs, funds, privileges and the round table. A
 * test opens a page, takes a line's button and compares the notes, currencies and item counts
 * before and after. Payments, hunts and the passing of days don't come from taps but from orders
 * to the test server, and the open window has to follow them. The role begins with 30 gold, 1500
 * copper and 5 medicines, which the sums below start from.
 */
#include <gmock/gmock.h>

#include "Lua.h"
#include "features/store/Shopper.h"
#include "features/store/StoreDataProvider.h"
#include "session/containers/ViewPortManager.h"
#include "world/GameTest.h"

namespace game {
namespace {

using testing::HasSubstr;
using testing::IsEmpty;

// What is offered for a time or for having bought gold, by taps.
class OffersTest : public Shopper<GameTest> {
 protected:
  // Counted from 1, because OpenPage puts the number into the name of the button it presses.
  enum Page { kAwards = 1, kPacks, kFunds, kPrivileges, kRoundTable };
  static constexpr int kCopper = 0, kJade = 2, kGold = 3;
  static constexpr int kMedicine = 500001, kTail = 500002, kGift = 500003;

  // Opens the window only if it isn't shown yet, so a test can call this again to change pages.
  void OpenPage(Page page) {
    Play(3);  // until the client knows the server's time
    if (!Widget("PayAwardPanel")) Press("MainPanel/content/RT/Menu/Menu_Offers");
    Press("PayAwardPanel/Window/Choice" + std::to_string(page));
  }
  static std::string Line(int line, const std::string& part) {
    return fmt::format("PayAwardPanel/Window/List/Viewport/Content/Line{}/{}", line, part);
  }
  // Press also waits a little, so the answer can be checked right after this.
  void Take(int line) { Press(Line(line, "Button1")); }
  void Earn(int currency, int amount) {
    Order({{"do", "money"}, {"currency", currency}, {"amount", amount}});
  }
  static int64_t Owned(int currency) { return StoreDataProvider::GetCoinByType(currency); }
  static int Count(int64_t item) { return ViewPortManager::Instance->GetItemCountByItemId("2", item); }
};

TEST_F(OffersTest, AwardsAndPrivilegesComeWithTheGoldThatIsBought) {
  OpenPage(kAwards);
  // EndDate is in milliseconds and names the last second of a day. One second later it must be
  // midnight by the server's zone: with a zone of 8, for example, 57600 + 8 * 3600 = 86400, which
  // leaves no remainder.
  Lua(R"(local ends = StoreMoneyData.GetPayAwardMainBtnDataList()[1].EndDate // 1000
         assert((ends + 1 + TimeSyncManager.Instance.Server_TimeZone * 3600) % 86400 == 0, 'not at midnight'))");
  EXPECT_EQ(TextAt(Line(1, "Note")), "Gold bought: 0/60");
  // The line has no button until enough gold has been bought; the payment below makes Take(1)
  // possible.
  EXPECT_FALSE(Widget(Line(1, "Button1")));
  Take(3);
  EXPECT_EQ(Count(kMedicine), 8) << "a festival's gift";
  EXPECT_FALSE(Widget(Line(3, "Button1")));

  Order({{"do", "happen"}, {"event", "paid"}, {"values", {"jade_60"}}});
  Take(1);
  EXPECT_EQ(Count(kGift), 1);
  OpenPage(kPrivileges);
  Take(4);
  EXPECT_EQ(Count(kTail), 3);
  EXPECT_EQ(TextAt(Line(2, "Note")), "Left today: 5/5") << "of VIP 1";
  Take(2);
  Take(2);
  EXPECT_EQ(TextAt(Line(2, "Note")), "Left today: 3/5");
  EXPECT_EQ(Owned(kCopper), 1500 + 2000);
  // 30 gold at the start and 60 from the payment make 90. The first exchange costs 5 and the
  // second 10.
  EXPECT_EQ(Owned(kGold), 90 - 5 - 10) << "the price rises";

  EXPECT_EQ(TextAt(Line(3, "Note")), "Left today: 2/2");
  Order({{"do", "happen"}, {"event", "paid"}, {"values", {"month_card"}}});
  // The card raises both what is left and the limit at once, without the page being opened again.
  EXPECT_EQ(TextAt(Line(3, "Note")), "Left today: 4/4");

  Order({{"do", "skip time"}, {"seconds", 86400}});
  EXPECT_EQ(TextAt(Line(2, "Note")), "Left today: 5/5");

  OpenPage(kRoundTable);
  Take(1);
  EXPECT_EQ(Owned(kJade), 50) << "the first turn was earned";
  Take(2);
  EXPECT_EQ(Owned(kJade), 40);
  Take(3);
  // Just the first 15 characters are compared, which end with the number of turns; the rest of the
  // text is left open.
  EXPECT_EQ(TextAt("PayAwardPanel/Window/Standing").substr(0, 15), "Turns so far: 3");
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(OffersTest, OfTwoFestivalsOfAKindTheRunningOneShows) {
  Play(3);
  // Both rows have the same type and the same end, but the second starts only 100000 ms, or 100
  // seconds, before that end. So the first is running and the second must not get a line of its
  // own.
  Lua(R"(local row = [[<Property ID="%d" State="1" ActivityType="30" StartDate="%d" EndDate="4102444800000" ActivityName="%s">
                       <Item Index="1" ItemArray="500001,1,0"/></Property>]]
         StoreMoneyData.ParseNewYearStrXML('<Object>' .. row:format(71, 0, 'Now') .. row:format(72, 4102444700000, 'Later') ..
                                           '</Object>', 0, 0))");
  OpenPage(kAwards);
  EXPECT_THAT(TextAt(Line(3, "Name")), HasSubstr("Now"));
  EXPECT_FALSE(Widget(Line(4, "Name")));
}

TEST_F(OffersTest, FundsPayForLevelsAndHunts) {
  OpenPage(kFunds);
  Take(1);
  EXPECT_EQ(TextAt("TipsPanel/Tip1/Text"), "You can't afford it.");
  // 30 + 70 is just the price of 100, so the purchase leaves nothing, and the next tap on the same
  // line pays 100 back.
  Earn(kGold, 70);
  Take(1);
  EXPECT_EQ(Owned(kGold), 0);
  Take(1);
  EXPECT_EQ(Owned(kGold), 100);
  EXPECT_FALSE(Widget(Line(1, "Button1")) || Widget(Line(2, "Button1"))) << "level 20 isn't reached";
  Take(4);
  EXPECT_EQ(Count(kTail), 3);
  for (int hunt = 0; hunt < 5; ++hunt)
    Order({{"do", "hurt"}, {"id", {4, 1}}, {"by", {1, 1}}, {"skill", 20010101}, {"damage", 1000}});
  const Vector2 middle = PlaceOf(*Widget("PayAwardPanel/Window/List"));
  Drag(middle, middle + Vector2(0, 200));
  Play(1);
  Take(7);
  EXPECT_EQ(Count(kGift), 1) << "for the fund's owners";
  EXPECT_EQ(TextAt(Line(8, "Note")), "1/5") << "days of play";
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(OffersTest, AGiftForVictorsComesBackOnceForLess) {
  constexpr int kFox = 4;
  // The offer depends on this victory, so it comes before the page is opened.
  Order({{"do", "hurt"}, {"id", {kFox, 1}}, {"by", {1, 1}}, {"skill", 20010101}, {"damage", 1000}});
  OpenPage(kPacks);
  EXPECT_EQ(TextAt(Line(1, "Button1/Text")), "30 Gold");
  Order({{"do", "skip time"}, {"seconds", 3600}});
  Play(1);
  // An hour later the price has fallen from 30 to 24, which leaves 6 of the role's 30 gold.
  EXPECT_EQ(TextAt(Line(1, "Button1/Text")), "24 Gold");
  Take(1);
  EXPECT_EQ(Owned(kGold), 6);
  EXPECT_EQ(Count(kMedicine), 5 + 5);
  EXPECT_EQ(TextAt(Line(1, "Name")), "Free pack");
  Take(1);
  EXPECT_EQ(Count(kMedicine), 5 + 5 + 2);
  EXPECT_FALSE(Widget(Line(1, "Button1")));

  auto buyGold = [this] { Order({{"do", "happen"}, {"event", "paid"}, {"values", {"jade_60"}}}); };
  buyGold();
  EXPECT_EQ(TextAt(Line(1, "Button1/Text")), "Buy gold: $0.99");
  buyGold();
  EXPECT_EQ(Count(kGift), 1);
  EXPECT_EQ(TextAt(Line(1, "Name")), "Free pack");
  EXPECT_THAT(Errors(), IsEmpty());
}

}  // namespace
}  // namespace game
