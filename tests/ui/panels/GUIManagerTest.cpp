/*
 * Opens, hides and closes small made-up panels through the panel manager and checks what a player
 * or a script would notice: who gets a tap, what draws on top, and which callbacks and events come
 * in which order. A test adds its rows, templates and scripts first, then calls Start(), and works
 * on the panels after that. Scripts, buttons and heard events write into one list; Notes() returns
 * it and empties it, so an expectation covers what happened since the last reading.
 */
#include "app/events/ClientEventManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "config/texts/TextData.h"
#include "engine/input/KeyCode.h"
#include "engine/ui/Canvas.h"
#include "net/values/VarList.h"
#include "ui/PanelTest.h"
#include "ui/panels/SamplePanel.h"
#include "ui/panels/UIPanelData.h"

namespace game {

namespace {

class GUIManagerTest : public PanelTest {
 protected:
  // One button, in the middle of the screen in every such panel.
  PanelData& AddButtonPanel(const std::string& name, const std::string& more = "") {
    return AddPanel(name, more + "<Object name='Button' look='Button'/>", R"(
      function start()
        UGUIEventListener.Get(self:GetChildObject('Button')).onClick = function() note(self.ViewName) end
      end)");
  }
  std::string TapMiddle() {
    Frames(10);  // or it would be the second half of a double tap
    Tap(Vector2{667, 375});
    return Notes();
  }
  void Open(std::initializer_list<const char*> names) {
    for (const char* name : names) mPanels.CreateView(name, true);
  }
  // Counts in the scene tree instead of asking the manager, so a second copy or one the manager
  // has lost track of is counted too.
  int Copies(const std::string& name) {
    return int(
        std::ranges::count(mPanels.Parent()->GetSceneObject().GetAll<IView>(), name, &IView::ViewName));
  }
};

TEST_F(GUIManagerTest, APanelsScriptIsCalledThroughItsLife) {
  // The loop gives seven callbacks a function that notes its own name. The rest are odd cases:
  // onresume raises an error, onshw is a callback's name misspelt, and viewadd holds a string
  // where a function is looked for.
  PanelData& row = AddPanel("Bag", "", R"(
    note('chunk of ' .. self.ViewName)
    for _, call in ipairs { 'start', 'onshow', 'update', 'onhide', 'poshide', 'posshow', 'ondestroy' } do
      _ENV[call] = function() note(call) end
    end
    function sortorder() note('order ' .. self.SortOrder) end
    function onresume() error('broken') end
    function onshw() end
    function tableaddrow(name, args, rows) note(name .. args:GetInt(0) .. rows) end
    viewadd = 'no function')");
  UIPanelData::mIDNameDic[row.ID = 7] = "Bag";
  Start();
  Hear({"Show_Panel", "Hide_Panel", "DestroyPanel"});

  mPanels.CreateView(7, true);
  Frame();
  EXPECT_EQ(Notes(), "chunk of Bag, start, onshow, order 4000, Show_Panel(Bag), update");
  EXPECT_TRUE(Logged("BagCtrl: a panel has no callback 'onshw'"));

  VarList message;
  message.AddInt(5);
  mPanels.ResumeEvent();
  mPanels.GetView(7)->on_view_add("2", "1");
  // The message holds 5 and the row count is 3, which gives 'Rank' .. 5 .. 3 = "Rank53". It is the
  // one note, so neither the error in onresume nor the string in viewadd keeps later calls from
  // arriving.
  mPanels.GetView(7)->on_table_add("Rank", message, 3, 1, 0);
  EXPECT_EQ(Notes(), "Rank53");
  EXPECT_TRUE(Logged("broken"));

  mPanels.HideView("Bag");
  mPanels.CreateView("Bag", true);  // only ShowView brings this one back
  Frame();
  mPanels.ShowView("Bag");
  EXPECT_EQ(Notes(), "onhide, Hide_Panel(Bag), onshow, order 4000, Show_Panel(Bag)");

  mPanels.HideViewPosition("Bag");
  Frame();
  mPanels.CreateView("Bag", true);
  // Hiding by position calls poshide but not onhide. When the panel is opened again, the script
  // gets ondestroy before its chunk runs afresh.
  EXPECT_EQ(Notes(),
            "Hide_Panel(Bag), poshide, order 4000, ondestroy, chunk of Bag, start, onshow, order 4000, "
            "Show_Panel(Bag)");

  mPanels.DestroyView("Bag");
  Frame();
  EXPECT_EQ(Notes(), "onhide, Hide_Panel(Bag), ondestroy, DestroyPanel(Bag)");
  EXPECT_EQ(Copies("Bag"), 0);
}

TEST_F(GUIManagerTest, OnlyTheTopPanelTakesTapsAndEscapeClosesAPopUpBeforeTheScreensBelow) {
  // Menu sits in the corner, away from the middle buttons, so a tap on it tells whether the panels
  // above let taps through.
  AddPanel("Main", "<PanelHideTween/><Object name='Menu' look='Button' anchor='0 0'/>",
           "function start() UGUIEventListener.Get(self:GetChildObject('Menu')).onClick = function() "
           "note('menu') end end");
  AddButtonPanel("Chat").index = 1;
  PanelData& bag = AddButtonPanel("Bag");
  bag.index = 2;
  bag.ShowClear = bag.HideRestore = bag.EscClose = 1;
  AddButtonPanel("Store").EscClose = 1;
  AddButtonPanel("Question").layer = GLD_POPUP;
  Start();
  auto tapMenu = [&] {
    Frames(4);
    Tap(Vector2{60, 30});
    return Notes();
  };

  Open({"Main", "Chat"});
  EXPECT_EQ(TapMiddle(), "Chat");
  EXPECT_EQ(tapMenu(), "menu");
  // Question is a pop-up and stays above Bag, although Bag is opened after it.
  Open({"Store", "Question", "Bag"});
  EXPECT_EQ(TapMiddle(), "Question");
  EXPECT_EQ(tapMenu(), "");
  mPanels.HideAllPopup();
  EXPECT_EQ(TapMiddle(), "Bag");
  mPanels.ShowAllPopup();
  EXPECT_EQ(TapMiddle(), "Question");

  // The row left EscClose unset, so it is set on the open view. Bag may be closed by Escape too,
  // yet still takes the next tap: one key press closes one panel.
  mPanels.GetView("Question")->EscClose = true;
  PressKey(KeyCode::Escape);
  EXPECT_EQ(TapMiddle(), "Bag");
  PressKey(KeyCode::Escape);
  EXPECT_EQ(TapMiddle(), "Chat");
  EXPECT_EQ(tapMenu(), "menu");
}

TEST_F(GUIManagerTest, PanelsSortByLayerThenByIndexOrAsTheyWereOpened) {
  // The last number is the draw order once all five are open. Fixed panels go by index: Low (2)
  // gets 4000 and High (5) gets 5000, though High is opened first. Pop-ups go by opening: Early
  // has the greater index, 9, but is opened before Late and lies below it, at 6000 against 7000.
  const std::tuple<const char*, GUILayerDepth, int, int> panels[] = {{"Top", GLD_TOP, 0, 8000},
                                                                     {"High", GLD_FIXED, 5, 5000},
                                                                     {"Early", GLD_POPUP, 9, 6000},
                                                                     {"Late", GLD_POPUP, 1, 7000},
                                                                     {"Low", GLD_FIXED, 2, 4000}};
  for (auto [name, layer, index, order] : panels) {
    PanelData& row = AddPanel(name, "");
    row.layer = layer;
    row.index = index;
  }
  Start();
  for (auto [name, layer, index, order] : panels) Open({name});
  for (auto [name, layer, index, order] : panels)
    EXPECT_EQ(mPanels.GetView(name)->SelfCanvas()->DrawOrder(), order) << name;
  EXPECT_EQ(mPanels.topUIName(), "Late");
}

TEST_F(GUIManagerTest, TheScreenStaysClearUntilTheLastPanelThatWantsThatHasGone) {
  for (const char* name : {"Bag", "Shop"}) {
    PanelData& row = AddPanel(name, "");
    row.ShowClear = row.HideRestore = 1;
  }
  Start();
  Hear({"UniqueClearScreen", "UniqueRestoreScreen"});
  Open({"Bag", "Shop"});
  // Shop still wants the screen clear, so closing Bag sends no restore.
  mPanels.DestroyView("Bag");
  EXPECT_EQ(Notes(), "UniqueClearScreen");
  mPanels.HideViewPosition("Shop");
  mPanels.ShowViewPosition("Shop", true);
  EXPECT_EQ(Notes(), "UniqueRestoreScreen, UniqueClearScreen");
  mPanels.HideViewPosition("Shop");
  Open({"Shop"});
  EXPECT_EQ(Notes(), "UniqueRestoreScreen, UniqueClearScreen");

  // A jump to where an item comes from, and back.
  mPanels.GetMehtodHideViewPosition("Shop");
  // 'Gone' has no row in this test, and the name after it must still be found. When Bag closes,
  // Shop returns to its place and the association is used up. Shop wants a clear screen as Bag
  // did, so no event is sent.
  GlobalData::SetUIAssociated("ItemGetMethodPanel", "Gone,Shop");
  GlobalData::SetItemGetMethodOpenPanel("Bag");
  Open({"Bag"});
  Notes();
  mPanels.DestroyView("Bag");
  EXPECT_EQ(Notes(), "");
  EXPECT_EQ(mPanels.GetView("Shop")->ViewTransform->LocalPosition(), Vector3(0));
  EXPECT_EQ(GlobalData::GetUIAssociated("ItemGetMethodPanel"), std::nullopt);
}

TEST_F(GUIManagerTest, APanelOpenedTwiceWhileItLoadsIsMadeOnceAndNothingTakesTapsMeanwhile) {
  AddButtonPanel("Chat");
  AddButtonPanel("Shop").AsyncLoad = 1;
  Start();
  // The second request for Shop must join the first, or two copies would appear when loading ends.
  // Until then even Chat, already open, gets no taps.
  Open({"Chat", "Shop", "Shop"});
  EXPECT_FALSE(mPanels.HasView("Shop"));
  EXPECT_EQ(TapMiddle(), "");
  FinishLoading();
  EXPECT_EQ(Copies("Shop"), 1);
  EXPECT_EQ(TapMiddle(), "Shop");
}

TEST_F(GUIManagerTest, APanelThatIsClosedOnItsWayLeavesNoOrphanAndNoWaitingIcon) {
  // Each way of closing has a panel of its own, so its first round starts with nothing cached. The
  // first one names Shop0 outright and must stay at index 0.
  const std::function<void()> closers[] = {
      [&] { mPanels.DestroyView("Shop0"); }, [&] { mPanels.DestroyAllView(); },
      [&] { mPanels.DestroyAllOpenView(); }, [&] { mPanels.DestroyViewWhenDisConnect(); }};
  for (size_t i = 0; i < std::size(closers); ++i) AddButtonPanel(fmt::format("Shop{}", i)).AsyncLoad = 1;
  PanelData& staying = AddPanel("Staying", "");
  staying.AsyncLoad = 1;
  staying.DisConnectClose = false;
  Start();

  for (size_t i = 0; i < std::size(closers); ++i) {
    std::string name = fmt::format("Shop{}", i);
    for (bool loaded : {false, true}) {  // the second time it is cached, and only waits to be shown
      Open({name.c_str(), name.c_str()});
      ASSERT_EQ(mPanels.HasView(name), loaded) << name;
      closers[i]();
      EXPECT_FALSE(SceneObject::Find("UIRoot/CanvasUI/Waiter/Image")) << name;
      // A request that survived the closing would make its panel now.
      FinishLoading();
      EXPECT_EQ(Copies(name), 0) << name;
    }
  }
  Open({"Staying"});
  mPanels.DestroyViewWhenDisConnect();
  EXPECT_TRUE(SceneObject::Find("UIRoot/CanvasUI/Waiter/Image"));
  FinishLoading();
  EXPECT_TRUE(mPanels.InShow("Staying"));
}

TEST_F(GUIManagerTest, APanelThatClosesItselfWhileItStartsIsNeverShown) {
  AddPanel("Shy", "", "function start() GUIManager.Instance:DestroyView('Shy') end");
  Start();
  Hear({"Show_Panel"});
  // The script destroys the panel while CreateView is still starting it, so Show_Panel must not
  // follow.
  Open({"Shy"});
  EXPECT_EQ(Notes(), "");
  EXPECT_TRUE(mPanels.ShowingView().empty());
}

TEST_F(GUIManagerTest, APanelsClassFindsItsWidgetsAndListensOnceHoweverOftenItStarts) {
  AddPanel("SamplePanel",
           "<Object name='Top/Count' look='Label'/><Object name='Stars/Star$i' repeat='1..3' look='Label' "
           "text='${10 * n}'/>")
      .useLua = 0;
  // This template does not fit the class: Top/Count is a Box instead of a Label, and the repeat '1
  // 3' makes Star1 and Star3 but no Star2.
  mContent.Add("Prefab/UI/lan/de/SamplePanel.xml",
               "<Template><Object name='Root' look='Group'><Object name='Top/Count' look='Box'/>"
               "<Object name='Stars/Star$i' repeat='1 3' look='Label'/></Object></Template>");
  Start();
  Open({"SamplePanel"});
  auto* panel = dynamic_cast<SamplePanel*>(mPanels.GetView("SamplePanel"));
  ASSERT_TRUE(panel);
  // mStars is indexed by the number in the widget's name, so at(2) is Star2, with the text 10 * 2
  // = 20.
  EXPECT_EQ(panel->mStars.at(2)->Content(), "20");
  mPanels.HideViewPosition("SamplePanel");
  Open({"SamplePanel"});
  ClientEventManager::Instance->DispatchEvent("Rain");
  // A subscription left over from the first opening would count this one event twice and show 2.
  EXPECT_EQ(panel->mCount->Content(), "1");

  mPanels.DestroyView("SamplePanel");
  Frame();
  UIPanelData::GetUIPanel("SamplePanel")->IsLan = true;
  PlayerPrefsManager::Instance->SetSelectLanguage("de");
  Open({"SamplePanel"});
  EXPECT_EQ(Copies("SamplePanel"), 0);
  // Hint is missing as well, but it is declared optional and so is not named.
  EXPECT_TRUE(Logged("the template SamplePanel has no Text at 'Top/Count', no Text at 'Stars/Star2'"));
}

TEST_F(GUIManagerTest, EscapeAsksWhetherToQuitAndTipsComeAndGo) {
  for (std::string name : {"MessageBoxPanel", "TipsPanel"}) {
    AddRow(name);
    AddFromClient("panels/common/" + name + ".xml");
  }
  for (const char* path : {"lua/panels", "lua/CommonCustomProvider.lua"}) AddFromClient(path);
  Start();
  PressKey(KeyCode::Escape);
  Frame();
  ASSERT_TRUE(mPanels.InShow("MessageBoxPanel"));
  EXPECT_EQ(mPanels.GetView("MessageBoxPanel")->GetChildText("Window/Info")->Content(),
            TextData::GetText("UI_EXIT_01"));
  Tap("UIRoot/CanvasUI/MessageBoxPanel/Window/Cancel");
  EXPECT_FALSE(mPanels.HasView("MessageBoxPanel"));

  for (const char* tip : {"Old", "New"}) {
    ClientEventManager::Instance->DispatchEvent("TipsPanel_ShowTip", tip);
    // By the time New comes, Old has gone, so New takes the first line and the second stays off.
    Frames(50);
  }
  IView& tips = *Ref(mPanels.GetView("TipsPanel"));
  EXPECT_EQ(tips.GetChildText("Tip1/Text")->Content(), "New");
  EXPECT_FALSE(tips.GetChildObject("Tip2")->IsActive());
}

}  // namespace

}  // namespace game
