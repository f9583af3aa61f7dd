/*
 * Plays the store and the fund panel from tap to result: each test enters the game, presses
 * widgets by their path, and compares what the panels show with the client's count of gold and the
 * server's reports. Orders to mServer change the other side, such as its clock, its silence or the
 * player's money. Answers take time to arrive, so many checks first wait with PlayUntil, Await or
 * Play.
 */
#include <gmock/gmock.h>

#include "ClientTest.h"
#include "app/tools/GameTools.h"
#include "engine/ui/graphics/Image.h"
#include "features/store/Shopper.h"
#include "features/store/StoreDataProvider.h"
#include "features/store/StoreMoneyData.h"
#include "platform/channel/MorvaneMgr.h"

namespace game {

class StorePaymentTest : public Shopper<ClientTest> {
 protected:
  static constexpr int kGold = 3;

  static std::string Fund(const std::string& path) {
    return "FoundationPanel/content/CC/FoundationPanelPanel/" + path;
  }
  static std::string Day(int day, const std::string& path) {
    return Fund(fmt::format("Container/Scroll View/Viewport/Content/Day{}/img_lable/{}", day, path));
  }
  // Goes by the grey state of the button's image alone, so the fund panel must be open and the
  // day's button must exist.
  static bool CanClaim(int day) {
    return !GameTools::GetButtonGray(Widget(Day(day, "GetBtn"))->Get<Image>());
  }
  void OpenFund() {
    Press("MainPanel/content/RT/Menu/Menu_Fund");
    Play(2);
  }
};

TEST_F(StorePaymentTest, ATapPaysThroughThePublisherAndEarnsAGift) {
  ASSERT_TRUE(EnterGame());
  OpenStore();
  Press(At("RightBtn/4"));
  ASSERT_EQ(NumberCells("Storetype4/StoreItemView"), 2);
  Press(Cell("Storetype4/StoreItemView", 1, "Buy"));
  // He starts with 30 gold and the purchase adds 60. The 50 left in the gold-priced fund's test
  // rests on the same 30.
  EXPECT_TRUE(PlayUntil([] { return StoreDataProvider::GetCoinByType(kGold) == 90; }));
  EXPECT_EQ(mServer.Take("credited")["product"], "jade_60");

  EXPECT_TRUE(Await(At("TabLay/2/Red")));
  Press(At("TabLay/2/Imabg"));
  Press(Cell("Storetype4/StoreGridItemView", 1, "Claim"));
  EXPECT_EQ(TextAt(Cell("Storetype4/StoreGridItemView", 1, "Claim/Text")), "Claimed");
  EXPECT_FALSE(Widget(At("TabLay/2/Red")) || Widget(At("RightBtn/4/Red")));

  Press(At("TabLay/3/Imabg"));
  for (int tap = 0; tap < 2; ++tap) {
    Press(Cell("Storetype4/StoreItemTab3View", 1, "buyBtn/bg"));
    Play(2);
  }
  // Asks for a product directly, without a button. The pause after it gives a wrong credit time to
  // arrive, where the second Take would find it.
  StoreDataProvider::sendMessage_recharge(1, "not_on_sale");
  Play(2);
  EXPECT_EQ(mServer.Take("credited")["product"], "pack_weekend");
  EXPECT_EQ(mServer.Take("credited"), nullptr) << "the pack's limit is 1, and the other is no product";
}

TEST_F(StorePaymentTest, ABuildWithoutAStoreKeepsNobodyWaiting) {
  ASSERT_TRUE(EnterGame());
  OpenStore();
  Press(At("RightBtn/4"));
  MorvaneMgr::m_CurrentPlatform = CPlatform::Brindel;
  Press(Cell("Storetype4/StoreItemView", 1, "Buy"));
  EXPECT_FALSE(Widget("ReconnectionWaitPanel"));
}

TEST_F(StorePaymentTest, APaymentThatTakesTooLongDoesntEndTheWaitForALostConnection) {
  constexpr double kBefore = 5, kLongestPayment = 20;
  ASSERT_TRUE(EnterGame());
  OpenStore();
  Press(At("RightBtn/4"));
  ASSERT_EQ(NumberCells("Storetype4/StoreItemView"), 2);
  mServer.Do({{"do", "silent"}, {"on", true}});
  Press(Cell("Storetype4/StoreItemView", 1, "Buy"));
  Play(kBefore);
  // Refusing has to start before the drop, or the client could reconnect at once and nothing would
  // be left to wait for.
  mServer.Do({{"do", "refuse"}, {"on", true}});
  mServer.Do({{"do", "drop"}});
  // Fills up the 20 seconds since the tap, 5 + 15. The panel must outlast the payment's own time
  // limit, as the connection is still down.
  Play(kLongestPayment - kBefore);
  EXPECT_TRUE(Widget("ReconnectionWaitPanel"));

  mServer.Do({{"do", "refuse"}, {"on", false}});
  mServer.Do({{"do", "silent"}, {"on", false}});
  EXPECT_TRUE(PlayUntil([] { return StoreDataProvider::GetCoinByType(kGold) == 90; }));
  EXPECT_TRUE(PlayUntil([] { return !Widget("ReconnectionWaitPanel"); }));
}

TEST_F(StorePaymentTest, AFundBecomesClaimableByTheServersTime) {
  ASSERT_TRUE(EnterGame());
  OpenFund();
  EXPECT_FALSE(CanClaim(1));
  Press(Fund("SVLC_anniu"));
  ASSERT_TRUE(PlayUntil([] { return CanClaim(1); }));
  Play(2);
  EXPECT_FALSE(CanClaim(2));
  // Some seconds have passed since the purchase, so less than 24 hours are left and the countdown
  // begins with 23.
  EXPECT_THAT(TextAt(Day(2, "Text (1)")), testing::StartsWith("Opens in 23:"));
  EXPECT_EQ(TextAt(Day(3, "Text (1)")), "Opens on day 3");

  mServer.Do({{"do", "skip time"}, {"seconds", 86400}});
  ASSERT_TRUE(PlayUntil([] { return CanClaim(2); }));
  Press(Day(2, "GetBtn"));
  EXPECT_EQ(TextAt(Day(2, "GetBtn/Txt_1_2")), "Claimed");

  // A reopened panel must still know that day 2 was taken, while day 1, never claimed, stays open
  // to him.
  Press(Fund("Close"));
  OpenFund();
  EXPECT_EQ(TextAt(Day(2, "GetBtn/Txt_1_2")), "Claimed");
  EXPECT_TRUE(CanClaim(1));
  EXPECT_FALSE(CanClaim(3));
}

TEST_F(StorePaymentTest, AFundWithoutAProductCostsGold) {
  ASSERT_TRUE(EnterGame());
  // Changes the loaded row itself, so this has to come after EnterGame and before the panel shows
  // a price.
  StoreMoneyData::GetStoreMoneyItemByType(8)->ProductID = "";
  StoreMoneyData::GetStoreMoneyItemByType(8)->money_num = "";
  OpenFund();
  EXPECT_EQ(TextAt(Fund("SVLC_anniu/rename")), "680");
  Press(Fund("SVLC_anniu"));
  Press(Fund("tipObj/OK"));
  ASSERT_TRUE(Await(At("RightBtn/4/Checkmark"))) << "too little leads to the top-up";
  Press(At("Close"));

  // 30 + 700 - 680 leaves the 50 checked below.
  mServer.Do({{"do", "money"}, {"currency", kGold}, {"amount", 700}});
  OpenFund();
  Press(Fund("SVLC_anniu"));
  Press(Fund("tipObj/OK"));
  EXPECT_EQ(TextAt(Fund("SVLC_anniu/rename")), "Bought");
  EXPECT_EQ(StoreDataProvider::GetCoinByType(kGold), 50);
}

TEST_F(StorePaymentTest, AFundThatHasEndedIsNoLongerSold) {
  ASSERT_TRUE(EnterGame());
  OpenFund();
  EXPECT_TRUE(Widget(Fund("SVLC_anniu")));
  mServer.Do({{"do", "skip time"}, {"seconds", 7 * 86400}});
  EXPECT_TRUE(PlayUntil([] { return !Widget(Fund("SVLC_anniu")); }));
}

}  // namespace game
