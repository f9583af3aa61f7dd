/*
 * Plays the store window in a running game by taps, keys and orders to the test server, and reads
 * back its texts, widgets and outgoing messages. Goods arrive as message 450 and the client's
 * requests leave as command 461. Sent hands over what has gathered since it was last asked, so a
 * bare call before a step clears the way for the check after it. Play lets the game run on, while
 * the order to skip time moves the clock by hours or days; what depends on the clock may need some
 * play after it to show.
 */
#include <gmock/gmock.h>

#include "Lua.h"
#include "app/events/ClientEventManager.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "features/store/CapitalDataProvider.h"
#include "features/store/Shopper.h"
#include "features/store/StoreMoneyData.h"
#include "features/store/draws/SmokeDrag.h"
#include "session/clock/TimeSyncManager.h"
#include "session/commands/GameCommand.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "world/GameTest.h"

namespace game {

using testing::ElementsAre;
using testing::IsEmpty;
using Json = nlohmann::json;

class StorePanelTest : public Shopper<GameTest> {
 protected:
  static constexpr int kShop = 461;
  static inline const std::string kGoods = "Storetype1/StoreItemView";

  // Cell numbers the shown cells anew at each call, so a path is good only until the list changes
  // or scrolls. Ask for it again after each step instead of keeping it.
  std::string Goods(int place, const std::string& path) { return Cell(kGoods, place, "Frame/" + path); }
  std::string Count() { return TextAt(Pane("ContentText1/buyNum")); }
  // One piece of each costs its place in the list. They are gifts if they have a picture of their own.
  void Offer(const std::vector<std::string>& items, const std::string& picture = "") {
    // Five values lead the message, the last being the number of goods; then come 17 values for
    // each goods, the layout that GoodsList reads.
    Json list{1, 1, 1, 0, items.size()};
    const int isGift = !picture.empty();
    for (int number = 1; const std::string& item : items) {
      // The number serves as both the goods' id and the price. An item "500001" at the third place
      // is sent as id 3, items "500001,1,0" and price 3, so a price on the screen tells which cell
      // was chosen.
      for (const Json& value :
           Json{number, 1, 1, item + ",1,0", 0, number, 0, 100, picture, 0, "", 0, 0, 0, isGift, 0, 0})
        list.push_back(value);
      ++number;
    }
    Order({{"do", "custom"}, {"id", 450}, {"arguments", list}});
    Play(2);
  }
  void OpenAt(const std::string& target) {
    GUIManager::Instance->DestroyView("StorePanel");
    Play(0.2);
    // Set before the panel is created, which takes its opening tab from here. The old panel is
    // destroyed first, so that it opens afresh.
    IView::SetUIData("StorePanel", target);
    GUIManager::Instance->CreateView("StorePanel", true);
    Play(2);
  }
};

TEST_F(StorePanelTest, APurchaseIsSentOnceAndTheLastPieceIsSoldOut) {
  OpenStore();
  ASSERT_EQ(NumberCells(kGoods), 6);
  EXPECT_EQ(TextAt(Goods(2, "Info/money/num")), "120");
  EXPECT_EQ(TextAt("CapitalPanel/Bar/Currency4/Coin/num"), "1500");

  Press(Goods(2, "buyBtn"));
  Press(Pane("ContentText1/add"));
  EXPECT_EQ(Count(), "2");
  EXPECT_EQ(TextAt(Pane("BuyBtn/ContentText2/money/num")), "<color=#a45101ff>240</color>");
  // Drops the requests sent while the store opened, so that only the purchase is left to compare.
  Sent(kShop);
  Press(Pane("BuyBtn"));
  // The command to buy, the goods and the number of pieces: one message for one tap.
  EXPECT_THAT(Sent(kShop), ElementsAre(Json{2, 102, 2}));
  // Two pieces at 120 cost 240, and 1500 - 240 = 1260.
  EXPECT_EQ(CapitalDataProvider::GetMoneyValueByType(0), 1260);
  EXPECT_EQ(TextAt("CapitalPanel/Bar/Currency4/Coin/num"), "1260");
  EXPECT_EQ(TextAt(Pane("Limit/num/pur/num")), "2/3");
  EXPECT_FALSE(Widget(Goods(2, "SPpic")));
  // Two of three are bought, so the count falls back to 1 and the button for the maximum can't
  // raise it.
  EXPECT_EQ(Count(), "1") << "no more is left";
  Press(Pane("ContentText1/maxbtn"));
  EXPECT_EQ(Count(), "1");
  Press(Pane("BuyBtn"));
  EXPECT_TRUE(Widget(Goods(2, "SPpic")));
  EXPECT_FALSE(Widget(Pane("ContentText1/maxbtn")));

  Press(At("rightContent/mask/Cross"));
  Press(Goods(5, "buyBtn"));
  Sent(kShop);
  Press(Pane("BuyBtn"));
  // The client holds back a purchase that the role can't pay for, so no request leaves at all.
  EXPECT_THAT(Sent(kShop), IsEmpty()) << "too dear";
  // Closes the goods' pane first and not the whole store.
  PressKey(KeyCode::Escape);
  EXPECT_FALSE(Widget(Pane("BuyBtn")));
  EXPECT_TRUE(Widget(Goods(2, "buyBtn"))) << "the store itself stays";
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(StorePanelTest, WhatTheRoleCantUseAnyMoreIsntSold) {
  constexpr int kBuy = 2, kLargerBag = 130, kRoughBeads = 127, kRecipe = 125;
  // Level, bag size and known plans are set so that each of the three goods below is refused for a
  // reason of its own.
  Order({{"do", "change"}, {"id", {1, 1}}, {"properties", {{"Level", 31}, {"BagRows", 2}}}});
  Order({{"do", "rows"}, {"id", {1, 1}}, {"record", "living_plan_rec"}, {"rows", {{5, 0, 0}}}});
  for (auto [goods, why] : {std::pair{kLargerBag, "Your bag can't grow any more."},
                            {kRoughBeads, "You have outgrown it."},
                            {kRecipe, "You know this plan already."}}) {
    // Sent without the panel, so it is the answer to the bare request that is tested. The
    // unchanged money at the end shows that none was charged.
    GameCommand::SendCustom(kShop, kBuy, int64_t(goods), 1);
    EXPECT_TRUE(IsTold(why));
  }
  EXPECT_EQ(CapitalDataProvider::GetMoneyValueByType(0), 1500);
}

TEST_F(StorePanelTest, TheKeypadKeepsToTheLimits) {
  OpenStore();
  Press(Goods(1, "buyBtn"));
  Press(Pane("ContentText1/Di (2)"));
  // Digits are appended to the count: 1, 12, 123. The next would make 1234, which is cut to 999.
  // Removing the number leaves 0, not 1.
  for (auto [key, count] :
       {std::pair{"7", "7"}, {"RemoveBtn", "0"}, {"1", "1"}, {"2", "12"}, {"3", "123"}, {"4", "999"}}) {
    Press(At("Keypad/") + key);
    EXPECT_EQ(Count(), count) << key;
  }
  PressKey(KeyCode::Escape);
  EXPECT_FALSE(Widget(At("Keypad")));
  EXPECT_TRUE(Widget(Pane("BuyBtn")));
  Tap(Vector2(20, 20));
  Press(Goods(2, "buyBtn"));
  Press(Pane("ContentText1/Di (2)"));
  // These goods have a limit of 3, so a 5 becomes 3. A count of 0 can stand while typing, but
  // confirming it turns it into 1.
  for (auto [key, count] : {std::pair{"5", "3"}, {"RemoveBtn", "0"}, {"OKBtn", "1"}}) {
    Press(At("Keypad/") + key);
    EXPECT_EQ(Count(), count) << key;
  }

  // Named in full because Shopper's Press hides it. That one taps a path, while this one puts the
  // pointer down at a point and leaves it there.
  EngineTest::Press(PlaceOf(*Widget(Pane("ContentText1/add"))));
  Play(2);
  EXPECT_EQ(Count(), "3") << "a held plus repeats, up to the limit";
}

TEST_F(StorePanelTest, TabsAndFiltersChooseTheGoods) {
  OpenStore();
  Press(At("Storetype1/moneySelect/bottomBtn/bg"));
  Press(At("Storetype1/moneySelect/ScrollView/Viewport/Content/AgTextGrid/Label"));
  EXPECT_EQ(NumberCells(kGoods), 1);
  Press(Goods(1, "buyBtn"));
  Press(Pane("BuyBtn"));
  EXPECT_EQ(NumberCells(kGoods), 1) << "the filter outlasts a purchase";
  Tap(Vector2(20, 20));
  Press(At("RightBtn/2"));
  // A currency filter from one tab must not leave another tab's list empty.
  EXPECT_GT(NumberCells(kGoods), 0) << "though none is sold for silver";
  Press(At("RightBtn/1"));

  EXPECT_TRUE(Widget(At("TabLay/4/Red")));
  Sent(kShop);
  Press(At("TabLay/4/Imabg"));
  // Choosing the tab sends two requests, both with main tab 1 and sub tab 4, and in this order.
  EXPECT_THAT(Sent(kShop), ElementsAre(Json{5, 1, 4}, Json{1, 1, 4, 0}));
  // The dot on the main tab goes along with that of its sub tab.
  EXPECT_FALSE(Widget(At("TabLay/4/Red")) || Widget(At("RightBtn/1/Red")));

  Press(At("TabLay/1/Imabg"));
  Press(At("Storetype1/bottom/bottomBtn/bg"));
  Press(At("Storetype1/bottom/ScrollView/Viewport/Content/Medicine/Label"));
  EXPECT_EQ(NumberCells(kGoods), 3);

  Press(At("RightBtn/3"));
  EXPECT_FALSE(Widget(At("TabLay/3"))) << "it has no goods";
  Press(At("TabLay/2/Imabg"));
  EXPECT_EQ(Widget(Goods(1, "Head"))->Get<UGUISpriteName>()->SpriteName(), "Common_ItemFrame_S");
  Press(Goods(1, "Head/Icon"));
  Press(At("GiftItems/close/Cross"));
  EXPECT_FALSE(Widget(At("GiftItems")));
  Press(Goods(1, "Head/Icon"));
  EXPECT_EQ(TextAt(At("GiftItems/ItemView/Viewport/Content/Item2/IconDi/num")), "2");
  Press(At("GiftItems/ItemView/Viewport/Content/Item2/IconDi/Icon"));
  EXPECT_EQ(IView::GetUIData("ItemInfoPanel"), Value(500002));
  EXPECT_TRUE(GUIManager::Instance->InShow("ItemInfoPanel"));
}

TEST_F(StorePanelTest, ItOpensWhereItIsAskedTo) {
  // A target names a tab and, after a comma, a sub tab, which is 1 if left out. "2,9" and "9,1,5"
  // name places that can't be opened, so the store falls back to the first tab.
  for (auto [target, tab, subTab] :
       {std::tuple{"3", 3, 1}, {"1,2", 1, 2}, {"4,2", 4, 2}, {"2,9", 1, 1}, {"9,1,5", 1, 1}}) {
    OpenAt(target);
    EXPECT_TRUE(Widget(At(fmt::format("RightBtn/{}/Checkmark", tab)))) << target;
    EXPECT_TRUE(Widget(At(fmt::format("TabLay/{}/Checkmark", subTab)))) << target;
  }
  // A third value is an item id: the goods that hold the item are selected, here 102 for 500002.
  OpenAt("1,1,500002");
  Lua("assert(GUIManager.Instance:GetView('StorePanel').mitemData.goodsId == 102)");
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(StorePanelTest, LateAnswersLeaveTheChosenTab) {
  constexpr int kChooseOpeningTab = 3;
  OpenStore();
  Press(At("RightBtn/3"));
  const std::string first = TextAt(Goods(1, "Info/Text"));
  // This list arrives while the third tab is chosen, so it must not replace the goods on show.
  Offer({"500001", "500001"});  // the first shop's
  Order({{"do", "custom"}, {"id", 450}, {"arguments", {kChooseOpeningTab}}});
  Play(1);
  EXPECT_TRUE(Widget(At("RightBtn/3/Checkmark")));
  EXPECT_EQ(TextAt(Goods(1, "Info/Text")), first);

  // Visits the sale and leaves it for another tab. When it ends there, the store stays open on the
  // chosen tab, unlike when the sale itself is being looked at.
  OpenAt("1,4");
  Press(Goods(1, "buyBtn"));
  Tap(Vector2(20, 20));
  Press(At("RightBtn/4"));
  Order({{"do", "skip time"}, {"seconds", 2 * 86400}});
  Play(2);
  EXPECT_TRUE(Widget(At("Storetype4"))) << "a sale has ended that nobody looks at";
}

TEST_F(StorePanelTest, ATabThatIsChosenBeforeItsMenuComesShowsItsGoodsThen) {
  constexpr int kChooseOpeningTab = 3;
  OpenStore();
  // Takes the shared menu away, as if it hadn't arrived yet. It has to be put back before the
  // order below, which makes the store show the tab again.
  auto menu = std::exchange(StoreMoneyData::mAllPayTypeDic, {});
  Press(At("RightBtn/3"));
  EXPECT_FALSE(Widget(At("TabLay/1")));
  StoreMoneyData::mAllPayTypeDic = std::move(menu);
  Order({{"do", "custom"}, {"id", 450}, {"arguments", {kChooseOpeningTab}}});
  Play(1);
  EXPECT_TRUE(Widget(At("TabLay/1/Checkmark")));
  EXPECT_EQ(TextAt(Goods(1, "Info/Text")), "Gift Box");
}

TEST_F(StorePanelTest, ALongListScrollsToTheWantedItem) {
  OpenStore();
  // Clears the selection and asks for the item instead, so that the next list has to find it.
  Lua("local store = GUIManager.Instance:GetView('StorePanel') store.mitemData, store.CheckitemId = nil, "
      "500003");
  std::vector<std::string> items(40, "500001");
  // Index 24 is the 25th place, and by Offer's rule its price is 25, which the pane must show at
  // the end.
  items[24] = "500003";
  Offer(items);
  Tap(PlaceOf(*Widget(At(kGoods))) + Vector2(-300, 180));  // the first cell in view
  Play(0.5);
  EXPECT_EQ(TextAt(Pane("BuyBtn/ContentText2/money/num")), "<color=#a45101ff>25</color>");
}

TEST_F(StorePanelTest, EquipmentIsSoldUnderItsOwnName) {
  OpenStore();
  Offer({"600001"});
  EXPECT_EQ(TextAt(Goods(1, "Info/Text")), "Short Blade");
}

TEST_F(StorePanelTest, GoodsWhosePictureIsMissingShowNoneAndTheNextOnesTheirs) {
  OpenStore();
  // Reads the picture's opacity, as goods without a picture keep their image object and make it
  // transparent.
  auto alpha = [&](const std::string& icon) { return Ref(Widget(icon)->Get<Image>())->GetColor().a; };
  // The second round goes from a shown picture back to an unknown one, so that an image used again
  // is tested in both directions.
  for (int round : {1, 2}) {
    SCOPED_TRACE(round);
    Offer({"500001"}, "no_such_picture");
    Press(Goods(1, "buyBtn"));
    EXPECT_EQ(alpha(Goods(1, "Head/Icon")), 0);
    EXPECT_EQ(alpha(Pane("Item/IconDi/Icon")), 0);
    Press(At("rightContent/mask/Cross"));
    Offer({"500001"});
    Press(Goods(1, "buyBtn"));
    EXPECT_EQ(alpha(Goods(1, "Head/Icon")), 1);
    EXPECT_EQ(alpha(Pane("Item/IconDi/Icon")), 1);
    Press(At("rightContent/mask/Cross"));
  }
}

TEST_F(StorePanelTest, TheLastGoodsOfAListCanBeReached) {
  OpenAt("1,2");
  const std::string view = At("Storetype1/StoreItemView");
  // Drags more than once, to reach the end of the list whatever its length in view; the tap below
  // then hits a cell in the lower left.
  for (int i = 0; i < 3; ++i) Drag(PlaceOf(*Widget(view)), PlaceOf(*Widget(view)) + Vector2(0, 200));
  Play(1);
  Tap(PlaceOf(*Widget(view)) + Vector2(-300, -180));
  Play(0.5);
  EXPECT_THAT(TextAt(Pane("Item/name")), testing::HasSubstr("Mio the Archer"));
}

TEST_F(StorePanelTest, ClosedTabsCantBeChosen) {
  // Closes tabs in two ways: by switching a function off and by asking for a level the role hasn't
  // reached.
  Lua("UnLockData.mFunctionStwitchDic[73].state = 0 UnLockData.GetUnLockItemDataByUnLockId(24).level = 99");
  OpenAt("4");
  EXPECT_FALSE(Widget(At("RightBtn/4")));
  for (int64_t tab : {4, 5, 6, 7}) {
    // The event asks for the tab directly, so hiding its button isn't enough to keep it closed.
    ClientEventManager::Instance->DispatchEvent("ChangeStoreDataEvent", tab);
    Play(0.5);
    EXPECT_TRUE(Widget(At("Storetype1"))) << tab;
  }
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(StorePanelTest, AnUpwardSwipeSendsASmokeAway) {
  OpenStore();
  SceneObject& smoke = *Widget(At("Close"));
  // A button of the store is borrowed as the smoke; the component is added to it just for this
  // test.
  smoke.Add<SmokeDrag>();
  int swipes = 0;
  ClientEventManager::Instance->AddEventListener("SmokeDragEvent", [&](const Value&) { ++swipes; });
  Vector2 start = PlaceOf(smoke);
  // The first slide goes sideways to get the drag going, and the second adds the rise. A rise of
  // 29 is too little and one of 31 is enough.
  auto swipe = [&](float rise) {
    EngineTest::Press(start);
    Slide(start + Vector2(-100, 0));  // the drag begins on the way
    Slide(start + Vector2(-100, rise));
    Release();
  };
  swipe(29);
  EXPECT_EQ(swipes, 0);
  swipe(31);
  Play(0.5);
  EXPECT_EQ(swipes, 1);
  // Where the smoke comes to rest after the swipe that counted.
  EXPECT_EQ(smoke.Get<RectTransform>()->AnchoredPosition(), Vector2(220, 1200));
}

TEST_F(StorePanelTest, ASaleTakesItsDotAlong) {
  OpenAt("1,1");
  EXPECT_TRUE(Widget(At("TabLay/4/Red")));
  Order({{"do", "skip time"}, {"seconds", 2 * 86400}});
  // Waits for the dot to go, since the clock's jump alone doesn't redraw the tab.
  EXPECT_TRUE(PlayUntil([] { return !Widget(At("TabLay/4/Red")); }));
}

TEST_F(StorePanelTest, SalesEndByTheServersTime) {
  OpenAt("1,4");
  Press(Goods(1, "buyBtn"));
  // A little of the two days has passed by now, so the hours read 23 and the minutes are left
  // open.
  EXPECT_THAT(TextAt(Pane("TimeTex")), testing::MatchesRegex(".*1d 23h ..m "));
  Order({{"do", "skip time"}, {"seconds", 2 * 86400}});
  // The sale on show has ended, and the store closes with it.
  EXPECT_TRUE(PlayUntil([] { return !GUIManager::Instance->HasView("StorePanel"); }));

  OpenAt("4,3");
  EXPECT_EQ(TextAt(Cell("Storetype4/StoreItemTab3View", 1, "giftName")), "Weekend pack");
  Order({{"do", "skip time"}, {"seconds", 7 * 86400}});
  Play(2);
  EXPECT_TRUE(Widget(At("TabLay/3/Checkmark"))) << "the new week has its own pack";

  // The clock counts in seconds and the document in milliseconds, hence the factor of 1000 below.
  // The pack ends in a minute, and the skip of 120 seconds goes past that.
  int64_t end = TimeSyncManager::Instance->ServerNowSecond() + 60;
  std::string lastPack = fmt::format(
      R"(<Object><Property ID="9" MainType="4" SubType="3" DeadlineTime="{}"/></Object>)", end * 1000);
  Order({{"do", "custom"}, {"id", 80}, {"arguments", {1, lastPack}}});
  // Leaves the tab and returns to it, so that it shows the pack that has just come.
  Press(At("TabLay/1/Imabg"));
  Press(At("TabLay/3/Imabg"));
  Order({{"do", "skip time"}, {"seconds", 120}});
  EXPECT_TRUE(PlayUntil([] { return !Widget(At("TabLay/3")); }));
  EXPECT_TRUE(PlayUntil([] { return Widget(At("TabLay/1/Checkmark")); }));
  Play(1);
  // Clears what the change of tabs sent. Ten quiet seconds then show that the ended pack isn't
  // reported over and over.
  Sent(kShop);
  Play(10);
  EXPECT_THAT(Sent(kShop), IsEmpty()) << "a pack ends once";
}

TEST_F(StorePanelTest, LimitsBeginAnewEachDay) {
  OpenStore();
  Press(Goods(3, "buyBtn"));
  Press(Pane("BuyBtn"));
  // One purchase uses up the day's limit, which the skip of a day then lifts.
  ASSERT_TRUE(Widget(Goods(3, "SPpic")));
  Tap(Vector2(20, 20));
  Order({{"do", "skip time"}, {"seconds", 86400}});
  Play(1);
  EXPECT_FALSE(Widget(Goods(3, "SPpic")));
  EXPECT_TRUE(Widget(At("TabLay/3/Red"))) << "the gifts are there again";
  Press(At("TabLay/3/Imabg"));
  EXPECT_FALSE(Widget(At("TabLay/3/Red")));
  Press(Goods(1, "buyBtn"));
  // This limit is for good and not for a day.
  EXPECT_EQ(TextAt(Pane("Limit/sub")), "At most 2 in all");
  Press(Pane("BuyBtn"));
  EXPECT_TRUE(Widget(Goods(1, "SPpic")));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(StorePanelTest, ATapOnACurrencyTellsMoreAndLeadsToItsShop) {
  OpenStore();
  Order({{"do", "money"}, {"currency", 3}, {"amount", 60}});
  EXPECT_EQ(TextAt("CapitalPanel/Bar/Currency1/Gain"), "+60");
  Play(3);
  EXPECT_FALSE(Widget("CapitalPanel/Bar/Currency1/Gain"));
  Press("CapitalPanel/Bar/Currency1");
  // The total includes the 30 gold from the start: 30 + 60 = 90.
  EXPECT_THAT(TextAt("MessageBoxPanel/Window/Info"), testing::HasSubstr("Gold: you have had 90 so far."));
  Press("MessageBoxPanel/Window/Cancel");
  Press(At("RightBtn/5"));
  Press("CapitalPanel/Bar/Currency1");
  Press("MessageBoxPanel/Window/Ok");
  EXPECT_TRUE(Widget(At("Storetype4")));
  Press("CapitalPanel/Bar/Currency1");
  // The shop that the box would lead to is already open, so it offers no choice.
  EXPECT_FALSE(Widget("MessageBoxPanel/Window/Cancel")) << "there is nowhere to go from here";
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(StorePanelTest, ClosingItAtAnyMomentLeavesNoHandler) {
  // Counted before the first store opens, as the bound for the checks after each close.
  size_t listeners = ClientEventManager::Instance->ListenerCount();
  auto expectNothingLeft = [&] {
    // Lets delayed work finish first, then clears the sent requests. The order that follows would
    // make a living store ask for goods, so silence shows that no handler is left.
    Play(1);
    Sent(kShop);
    Order({{"do", "custom"}, {"id", 450}, {"arguments", {3}}});  // an open store would ask for goods
    Play(0.5);
    EXPECT_THAT(Sent(kShop), IsEmpty());
    EXPECT_LE(ClientEventManager::Instance->ListenerCount(), listeners);  // a drop closes other panels too
    EXPECT_FALSE(GUIManager::Instance->HasView("StorePanel"));
  };
  // Closes the store after 0 to 11 frames, to catch it at different stages of its opening, even
  // before its first frame.
  for (int frames = 0; frames < 12; ++frames) {
    SCOPED_TRACE(frames);
    GUIManager::Instance->CreateView("StorePanel", true);
    for (int frame = 0; frame < frames; ++frame) {
      PlayServer::Settle(mServers, mNow);
      Frames(1);
    }
    GUIManager::Instance->DestroyView("StorePanel");
    expectNothingLeft();
  }
  EXPECT_THAT(Errors(), IsEmpty());

  OpenStore();
  // Here the lost connection closes the store, not a call to DestroyView. The check waits until
  // the role is back in the scene, as it needs the server again.
  mServer.Do({{"do", "drop"}});
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  Play(3);
  expectNothingLeft();
}

}  // namespace game
