/*
 * Trades in the exchange and the auctions through the panels, then checks the silver, the bag and
 * the texts. OpenTab leads to a panel, Line names a part of one of its rows, Offer confirms a
 * payment, and Skip moves the server's clock and lets the panels catch up. The sums rest on the
 * 200 silver the player starts with, so a changed price or starting amount shifts many expected
 * values.
 */
#include <gmock/gmock.h>

#include "features/store/Shopper.h"
#include "features/store/StoreDataProvider.h"
#include "session/clock/TimeSyncManager.h"
#include "session/containers/ViewPortManager.h"
#include "ui/panels/GUIManager.h"
#include "world/GameTest.h"

namespace game {
namespace {

using testing::HasSubstr;
using testing::IsEmpty;

// The store's exchange and auctions, by taps. A rival of the play server bids once on each lot.
class TradeTest : public Shopper<GameTest> {
 protected:
  static constexpr int kSilver = 1, kContribution = 7, kExchange = 5, kMarket = 6, kAuctions = 7;
  static constexpr int kFoxTail = 500002, kBead = 540001, kBlade = 600003, kCometBlade = 600004;

  void OpenTab(int tab) {
    // The store may be closed, at the start or after a link led out of it. If it's open, only the
    // tab is pressed.
    if (!GUIManager::Instance->HasView("StorePanel")) OpenStore();
    Press(At("RightBtn/" + std::to_string(tab)));
  }
  static std::string Line(const std::string& panel, int line, const std::string& part) {
    return fmt::format("{}/Window/List/Viewport/Content/Line{}/{}", panel, line, part);
  }
  // A bid or a purchase takes his silver, so the player is asked.
  void Offer(const std::string& button) {
    Press(button);
    Press("MessageBoxPanel/Window/Ok");
  }
  void Skip(int seconds) {
    Order({{"do", "skip time"}, {"seconds", seconds}});
    // One and a half seconds cover at least one redraw, so Skip(0) is a way to wait for it without
    // moving the clock.
    Play(1.5);  // the panels redraw once a second
  }
  void Earn(int currency, int amount) {
    Order({{"do", "money"}, {"currency", currency}, {"amount", amount}});
  }
  static std::string Tip() { return TextAt("TipsPanel/Tip1/Text"); }
  static int64_t Owned(int currency) { return StoreDataProvider::GetCoinByType(currency); }
  static int Count(int64_t item) { return ViewPortManager::Instance->GetItemCountByItemId("2", item); }
};

TEST_F(TradeTest, TheExchangeTakesTokensUpToALimit) {
  const std::string bead = "ShopPanel/Window/List/Viewport/Content/Line1/";
  OpenTab(kExchange);
  Press("ShopPanel/Window/Choice3");
  Press(bead + "Button1");
  EXPECT_EQ(Tip(), "You can't afford it.");
  Earn(kContribution, 35);
  // The bag grows as the limit shrinks: with 2 left he has 1 bead, with 0 left he has 3. The last
  // purchase replaces the count by "Sold out" and removes the button.
  for (int left : {2, 1, 0}) {
    Press(bead + "Button1");
    EXPECT_EQ(Count(kBead), 3 - left);
    EXPECT_EQ(TextAt(bead + "Note"), left ? fmt::format("Left today: {}/3", left) : "Sold out");
  }
  EXPECT_EQ(TextAt("CapitalPanel/Bar/Currency1/Coin/num"), "5");
  EXPECT_FALSE(Widget(bead + "Button1"));
  Press(At("RightBtn/1"));
  EXPECT_FALSE(Widget("ShopPanel"));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(TradeTest, AnItemsWaysLeadOutOfTheExchange) {
  // Takes the first link of an item in the given shop. Wherever it leads, both the item's panel
  // and the shop must be gone.
  auto follow = [&](int shop, int line) {
    OpenTab(kExchange);
    Press(fmt::format("ShopPanel/Window/Choice{}", shop));
    Press(Line("ShopPanel", line, "Item"));
    Press("ItemInfoPanel/Window/Link1");
    Play(0.5);
    EXPECT_FALSE(Widget("ItemInfoPanel") || Widget("ShopPanel"));
  };
  follow(3, 2);
  EXPECT_TRUE(Widget(At("RightBtn/1/Checkmark")));
  follow(1, 2);
  EXPECT_TRUE(Widget("QuestPanel"));
  EXPECT_FALSE(Widget("StorePanel")) << "it would lie over the quests or come back without its page";
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(TradeTest, WhoTapsQuicklyBuysSeveral) {
  const std::string buy = "ShopPanel/Window/List/Viewport/Content/Line1/Button1";
  OpenTab(kExchange);
  Press("ShopPanel/Window/Choice3");
  Earn(kContribution, 35);
  // The loop only taps and lets time pass, so the button has to be there and settled beforehand.
  ASSERT_TRUE(Await(buy));
  Play(0.5);
  for (int count : {1, 2, 3}) {
    Tap(buy);
    LetTimePass();
    EXPECT_EQ(Count(kBead), count);
  }
}

TEST_F(TradeTest, WhoIsOutbidHasHisMoneyBackAndTheLastBidderTheLot) {
  OpenTab(kMarket);
  auto blade = [](const std::string& part) { return Line("AuctionPanel", 1, part); };
  EXPECT_THAT(TextAt(blade("Facts")), HasSubstr("Attack +60"));
  Offer(Line("AuctionPanel", 3, "Button2"));
  EXPECT_EQ(Tip(), "You can't afford it.");

  Offer(blade("Button2"));
  // His first bid is 80. Ren's higher one returns it in full, and the next costs 96, which is the
  // most he has bound in this lot.
  EXPECT_EQ(Owned(kSilver), 120);
  EXPECT_THAT(TextAt(blade("Note")), HasSubstr("You lead"));
  Skip(5);
  EXPECT_EQ(Owned(kSilver), 200);
  EXPECT_THAT(TextAt(blade("Note")), HasSubstr("Ren leads"));
  Offer(blade("Button2"));
  EXPECT_EQ(Owned(kSilver), 200 - 96);
  // Bids on the lot and then buys it outright. Both together cost 20, so the bid isn't paid on top
  // of the full price.
  for (const char* offer : {"Button2", "Button1"}) Offer(Line("AuctionPanel", 2, offer));
  EXPECT_EQ(Owned(kSilver), 200 - 96 - 20);
  EXPECT_EQ(Count(kFoxTail), 2) << "who pays its full price has a lot at once, also if he leads";
  EXPECT_EQ(Count(kBlade), 0);
  Skip(3600);
  EXPECT_EQ(Count(kBlade), 1);
  // Winning takes nothing more, since the 96 were paid with the bid.
  EXPECT_EQ(Owned(kSilver), 200 - 96 - 20);
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(TradeTest, TwoPlayersBidAgainstEachOther) {
  constexpr int kAuction = 893, kBid = 2, kLot = 1;
  Order({{"do", "visit"}, {"name", "Yuki"}});
  auto yukiBids = [&](int amount) {
    Order({{"do", "visitor sends"}, {"name", "Yuki"}, {"id", kAuction}, {"values", {kBid, kLot, amount}}});
    Play(0.5);
  };
  auto blade = [](const std::string& part) { return Line("AuctionPanel", 1, part); };
  OpenTab(kMarket);
  yukiBids(80);
  EXPECT_THAT(TextAt(blade("Note")), HasSubstr("Yuki leads"));
  // She is away when his bid of 88 beats her 80, so her money has to come back without her being
  // there.
  Order({{"do", "visitor leaves"}, {"name", "Yuki"}});
  Offer(blade("Button2"));
  EXPECT_EQ(Owned(kSilver), 200 - 88);
  Order({{"do", "visit"}, {"name", "Yuki"}});
  yukiBids(160);  // for which she needs her first bid
  EXPECT_EQ(Owned(kSilver), 200);
  EXPECT_EQ(TextAt(blade("Name")), "Fox Tail") << "the blade is hers";
}

TEST_F(TradeTest, WhatAFullBagHasNoRoomForComesLater) {
  constexpr int kSlots = 60, kPlainBlade = 600001;
  // Counts on two of the 60 slots being in use already, so that 58 blades fill the bag.
  Order({{"do", "give"}, {"item", kPlainBlade}, {"amount", kSlots - 2}});
  OpenTab(kMarket);
  Earn(kSilver, 300);
  Offer(Line("AuctionPanel", 3, "Button1"));
  EXPECT_EQ(Count(kCometBlade), 0);
  Order({{"do", "take"}, {"item", kPlainBlade}});
  // No time is skipped; this only waits for the delivery once there is room.
  Skip(0);
  EXPECT_EQ(Count(kCometBlade), 1);
}

TEST_F(TradeTest, EachTabShowsItsPanelAgain) {
  const std::map<int, std::string> panels{
      {kExchange, "ShopPanel"}, {kMarket, "AuctionPanel"}, {kAuctions, "AuctionpmPanel"}};
  // The order matters: it goes to tab 1, which has none of these panels, and back, and between the
  // market and the auctions both ways. A panel that stays open or fails to return shows up in the
  // inner loop.
  for (int tab : {kMarket, 1, kMarket, kExchange, kMarket, kAuctions, kMarket, kAuctions, kExchange}) {
    OpenTab(tab);
    for (const auto& [owner, panel] : panels) EXPECT_EQ(bool(Widget(panel)), owner == tab) << panel << tab;
  }
}

TEST_F(TradeTest, AnOwnLotIsAnnouncedAndSold) {
  OpenTab(kMarket);
  Press("AuctionPanel/Window/Choice2");
  Press(Line("AuctionPanel", 1, "Button1"));
  EXPECT_THAT(TextAt("AuctionPanel/Window/Standing"), HasSubstr("1 of 2 lots"));
  // The lot leaves the bag when it is offered, not when it is sold, and nothing else remains to
  // offer.
  EXPECT_EQ(Count(kFoxTail), 0);
  EXPECT_TRUE(Widget("AuctionPanel/Window/None"));
  Press("AuctionPanel/Window/Choice1");
  EXPECT_THAT(TextAt(Line("AuctionPanel", 4, "Note")), HasSubstr("Opens in 00:00:"));
  EXPECT_FALSE(Widget(Line("AuctionPanel", 4, "Button1")));
  Press("AuctionPanel/Window/Genre3");
  Press("AuctionPanel/Window/Genre3");
  EXPECT_TRUE(Widget(Line("AuctionPanel", 2, "Name")));
  EXPECT_FALSE(Widget(Line("AuctionPanel", 3, "Name")));
  // Less than a minute was left until the opening, so after 40 seconds the rival has had time to
  // bid.
  Skip(40);
  EXPECT_THAT(TextAt(Line("AuctionPanel", 2, "Note")), HasSubstr("Ren leads"));
  Skip(600);
  // The sale brings 10 on top of his 200.
  EXPECT_EQ(Owned(kSilver), 210);
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(TradeTest, GuildsBidFirstInTheDailyAuctionsAndShareWhatIsPaid) {
  constexpr int kDay = 86400, kGuildsHour = 1800;
  // Goes to half an hour past the next midnight from any second of the day: at 43200 it skips
  // 45000.
  Skip(kDay + kGuildsHour - TimeSyncManager::Instance->GetServerTotleSecond());
  OpenStore();
  EXPECT_TRUE(Widget(At("RightBtn/7/Red")));
  OpenTab(kAuctions);
  EXPECT_FALSE(Widget(At("RightBtn/7/Red")));
  Offer(Line("AuctionpmPanel", 1, "Button2"));
  EXPECT_EQ(Owned(kSilver), 200 - 8);
  // Without a guild he is turned away at this hour. The guild is given back further down, since
  // the share at the end goes to members.
  Order({{"do", "change"}, {"id", {1, 1}}, {"properties", {{"GuildGuid", 0}}}});
  Offer(Line("AuctionpmPanel", 2, "Button2"));
  EXPECT_EQ(Tip(), "Only guild members bid at this hour.");
  Skip(3600);
  EXPECT_EQ(TextAt(Line("AuctionpmPanel", 2, "Button2/Text")), "Bid 40 Silver") << "the guilds' was less";
  Offer(Line("AuctionpmPanel", 2, "Button2"));
  // Only the 40 are missing, so the 8 bid earlier have been returned.
  EXPECT_EQ(Owned(kSilver), 200 - 40);
  Order({{"do", "change"}, {"id", {1, 1}}, {"properties", {{"GuildGuid", 31}}}});
  Skip(5);
  // With the skips before it this stops shortly before midnight: 1800 + 3600 + 5 + 80970 is 86375
  // of 86400 seconds.
  Skip(kDay - 3600 - kGuildsHour - 30);
  // 53 / 9 is 5.9, and the fraction is dropped.
  EXPECT_EQ(Owned(kSilver), 200 + 5) << "a ninth of 53, as the guilds have nine members";
  EXPECT_THAT(Errors(), IsEmpty());
}

}  // namespace
}  // namespace game
