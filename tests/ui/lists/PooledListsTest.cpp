/*
 * Panels are built from markup and Lua snippets, and the lists, trees and grids in them are
 * checked for layout, selection, callbacks and reuse of cells. A helper registers the cell
 * template and its script, opens the panel and publishes the list component as a Lua global, so
 * later snippets can drive the same list. Scripts and callbacks write notes, and reading the notes
 * also empties them, so each check sees what happened since the last reading. Positions are
 * compared as text that combines name, place and selection.
 */
#include "app/scripting/LuaManager.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "features/items/ItemData.h"
#include "ui/PanelTest.h"
#include "ui/lists/SampleCells.h"
#include "ui/lists/cells/IconComponent.h"
#include "ui/lists/pooled/CustomList.h"
#include "ui/lists/pooled/TreeView.h"
#include "ui/lists/slots/CSCustomGrid.h"
#include "ui/lists/slots/CustomGrid.h"
#include "ui/panels/IView.h"
#include "ui/panels/UIPanelData.h"
#include "ui/panels/UIPanelIDDefine.h"

namespace game {

namespace {

class PooledListsTest : public PanelTest {
 protected:
  // A cell's template with its script, and a panel whose script gets the content's component as `list`.
  void ShowList(const std::string& cell, const std::string& cellScript, const std::string& list,
                const std::string& fields, const std::string& script) {
    // The cell text continues an open tag: it starts with attributes, closes the tag itself and
    // may add components or children. The fields text below works alike and must end the list's
    // own tag.
    mContent.Add("Cells/Sample.xml", "<Template><Object name='Sample' " + cell + "</Object></Template>");
    mContent.Add("lua/SampleCtrl.lua", cellScript);
    AddPanel("Shown",
             "<Object name='View' look='ScrollView'><Object name='Viewport/Content'><" + list +
                 " cellTemplate='Cells/Sample' " + fields + "</Object></Object>",
             "function start() _G.list = self:GetChild('" + list + "', 'View/Viewport/Content')\n" + script +
                 "\nend");
    Start();
    mPanels.CreateView("Shown", true);
    Frames(2);
  }
  template <class T = RectTransform>
  T& Content() {
    return At<T>("View/Viewport/Content");
  }
  std::string Run(const std::string& script) {
    (*LuaManager::Instance->Lua()->Compile(script, "test"))();
    return Notes();
  }
  // From the view's upper left corner.
  std::string TapAt(float x, float y) {
    // Older notes are thrown away first, so the result holds only what this tap caused.
    Notes();
    // The view's corner is at (467, 525) and screen y grows upwards, so a tap at (20, 60) lands on
    // (487, 465).
    Tap(Vector2(467 + x, 525 - y));
    return Notes();
  }
  // Cells are listed in the order the list stores them, not from top to bottom. Their y is
  // negative below the top, hence the absolute value; a star marks a selected cell.
  template <class Cell>
  static std::string Places(const std::vector<Ref<Cell>>& cells) {
    std::string text;
    for (const Ref<Cell>& cell : cells) {
      Vector2 place = cell->Rect()->AnchoredPosition();
      text += fmt::format("{}({} {}){} ", cell->Data()->Name, place.x, std::abs(place.y),
                          cell->Select() ? "*" : "");
    }
    return text;
  }
  // The tree is A(a(x), b), B(c) under a nameless root. Rows are 54 apart, 50 high plus a gap of
  // 4, and each level is indented by 20. The mode decides whether opening one branch closes the
  // old one.
  void ShowTree(const std::string& mode) {
    ShowList(
        "look='Row'><TreeViewCellRenderer/>", "", "TreeView",
        "mScrollRect='/View' itemWidth='300' itemHeight='50' verticalItemSpace='4' horizontalItemSpace='20' "
        "needCloseOldNode='" +
            mode + "'/>",
        R"(
      local function node(name, id, ...)
        local made = TreeViewData()
        made.Name, made.ID = name, id
        for _, child in ipairs({ ... }) do made:AddChild(child) end
        return made
      end
      list.Data = node('', 0, node('A', 1, node('a', 2, node('x', 5)), node('b', 3)), node('B', 4, node('c', 6)))
      list.Data.Children[1].DefaultSelect = true
      list.onClickItem = function(data) note(data.Name) end
      list:GenerateTreeView()
      list:RefreshTreeView())");
  }
  std::string Rows() { return Places(Content<TreeView>().Renderers()); }
};

TEST_F(PooledListsTest, AListStacksItsRowsByTheirScriptsAndChangesThemById) {
  ShowList("look='Row'><CustomCellRenderer/>", R"(
    function onsetdata(data) height = data.Data end
    function cellheight() return height end
    function onselect(on) note(self.Data.Name .. (on and '+' or '-')) end
    function ondestroy() note('end') end)",
           "CustomList", "sRect='/View'/>", R"(
    function _G.row(name, id, state, height)
      local data = CustomListData()
      data.Name, data.ID, data.State, data.Data, data.Type = name, id, state, height, 1
      return data
    end
    list:AddListData(row('a', 1, 1, 50))
    list:AddListData(row('b', 1, 2, 70))
    table.insert(list.Data, row('c', 2, 1, 50))
    list.onSelectItem = function(data) note(data.Name) end
    list:GenerateListView())");
  CustomList& list = Content<CustomList>();
  // Each row begins one pixel below the previous: b at 50 + 1 = 51, c at 51 + 70 + 1 = 122. The
  // content height of 173 includes a pixel after the last row.
  EXPECT_EQ(Places(list.UsedRenderer()), "a(0 0) b(0 51) c(0 122) ");
  EXPECT_EQ(Content().SizeDelta(), Vector2(400, 173));
  EXPECT_EQ(TapAt(20, 60), "b+, b");
  // The new row is selected before the old one is deselected, and the click callback comes last.
  EXPECT_EQ(TapAt(20, 130), "c+, b-, c");
  Run("Patch.Set(CustomCellRenderer, 'Data', function(cell) return cell.mData end)");
  // The row tapped again is the selected one, so there is nothing to deselect. The script's
  // self.Data now comes through the Lua getter, which has to return the record for the name to be
  // noted.
  EXPECT_EQ(TapAt(20, 130), "c+, c");
  Run("Patch.Remove(CustomCellRenderer, 'Data')");

  Run("list:SetCellDataByID(2, row('d', 2, 1, 90)) list:RemoveCellByID(1, 3) list:RemoveCellByID(1, 1)");
  // Changing the record keeps c's row selected under its new name d. Row a is gone though b shares
  // its ID, and d moves to 70 + 1 = 71; the content is 71 + 90 + 1 = 162 high.
  EXPECT_EQ(Places(list.UsedRenderer()), "b(0 0) d(0 71)* ");
  EXPECT_EQ(Content().SizeDelta(), Vector2(400, 162));
  EXPECT_EQ(Run("list:RemoveCellByID(1, 9) list:GenerateListView()"), "d-");
  EXPECT_EQ(Places(list.UsedRenderer()), "d(0 0) ");
  // One row is in use, but all three objects are kept for reuse. Destroying the view must
  // therefore run ondestroy three times.
  EXPECT_EQ(Content().ChildCount(), 3);
  mPanels.DestroyView("Shown");
  Frames(2);
  EXPECT_EQ(Notes(), "end, end, end");
}

TEST_F(PooledListsTest, ASingleBranchTreeKeepsOneTopRowOpen) {
  ShowTree("true");
  // A is opened by DefaultSelect without being marked as selected, and a stays closed, so x has no
  // row. The content is four rows of 54 high and 300 + 20 wide.
  EXPECT_EQ(Rows(), "A(0 0) a(20 54) b(20 108) B(0 162) ");
  EXPECT_EQ(Content().SizeDelta(), Vector2(320, 216));
  EXPECT_EQ(TapAt(60, 60), "a");
  // Opening a pushes b and B down by one row for x, whose cell is stored last although it appears
  // third.
  EXPECT_EQ(Rows(), "A(0 0) a(20 54)* b(20 162) B(0 216) x(40 108) ");
  EXPECT_EQ(TapAt(60, 230), "B");
  EXPECT_EQ(TapAt(60, 120), "c");
  // Opening B has closed A with everything below it. B stays selected beside c, as they lie at
  // different depths.
  EXPECT_EQ(Rows(), "A(0 0) B(0 54)* c(20 108)* ");
  // Tapping the open B closes it without a click callback, and its mark remains.
  EXPECT_EQ(TapAt(60, 60), "");
  EXPECT_EQ(Rows(), "A(0 0) B(0 54)* ");
  EXPECT_EQ(Run("list:ForceClickItem(1)"), "A, A");
}

TEST_F(PooledListsTest, AFreeTreeSelectsALeafOfEachDepthAndItsReusedRowsStartAnew) {
  ShowTree("false");
  // Generating again drops A's default opening. The second ExpandNode on B, whose ID is 4, must
  // not toggle it shut.
  Run("list:GenerateTreeView() list:ExpandNode(4, 0) list:ExpandNode(4, 0) list:RefreshTreeView()");
  EXPECT_EQ(Rows(), "A(0 0) B(0 54) c(20 108) ");
  Run("list:ExpandingAllFather() list:RefreshTreeView()");
  EXPECT_EQ(TapAt(60, 10), "");
  // These taps hit x at 108, b at 162 and c at 270. The choice of c replaces b, which has the same
  // depth, while x one level deeper stays selected.
  for (float y : {120, 180, 290}) TapAt(60, y);
  EXPECT_EQ(Rows(), "A(0 0) B(0 216) c(20 270)* a(20 54) b(20 162) x(40 108)* ");
  Run("list.Data = TreeViewData() for _ = 1, 3 do list.Data:AddChild(TreeViewData()) end");
  Run("list:GenerateTreeView() list:RefreshTreeView()");
  // Empty records expose leftovers: the reused rows must lose their old names, indents and stars.
  EXPECT_EQ(Rows(), "(0 0) (0 54) (0 108) ");
}

TEST_F(PooledListsTest, AGridsSlotsGetTheRecordsThatScrollIntoViewAndCountTheirPresses) {
  ShowList("look='Cell'><CustomGridItemEx/>", R"(
    function onsetdata(data) shown = data.Name end
    function onselect(on) note('chosen ' .. shown) end
    function clickcount(count) note(count .. ' on ' .. shown) end)",
           "CustomGrid",
           "/><SmartGridEx maxIndex='50'/><Object name='Sample' look='Cell'><CustomGridItemEx/></Object>", R"(
    local function record(index)
      local data = CustomGridData()
      data.Name, data.AppendData = 'r' .. index, index ~= 11 and index or nil
      return data
    end
    for slot = 0, 4 do list:AddGridItem(record(slot)) end
    list:GenerateGridView()
    list.onClickItem = function(cell) note(cell.WrapIndex .. ' is ' .. cell.RealIndex) end
    self:GetChildSmartGridEx('View/Viewport/Content').onInitializeItem = function(_, slot, index)
      list:UpdataGridItem(slot, index, record(index))
    end)");
  EXPECT_EQ(Content<CustomGrid>().Count(), 5);
  // The content already held one cell before the grid was generated, yet it ends with five
  // children, not six.
  EXPECT_EQ(Content().ChildCount(), 5);
  Content().SetAnchoredPosition({0, 1000});
  Frame();
  // Rows are 100 high, so scrolling by 1000 puts record 10 into slot 0. The click callback sees
  // the slot and the record before the cell's script learns it was chosen.
  EXPECT_EQ(TapAt(50, 50), "0 is 10, chosen r10");
  TapAt(50, 50);
  Frames(10);
  // Presses are gathered for a while before they are reported, so both taps arrive later as a
  // single count of 2.
  EXPECT_EQ(Notes(), "");
  Frames(20);
  EXPECT_EQ(Notes(), "2 on r10");
  TapAt(50, 150);
  TapAt(50, 250);
  Frames(20);
  // The press on record 11, which lacks AppendData, leaves no count.
  EXPECT_EQ(Notes(), "1 on r12");
  // The added record brings no sixth cell by itself, so slot 5 is one past the last and the update
  // is logged as an error.
  Run("list:AddGridItem(CustomGridData()) list:UpdataGridItem(5, 5, CustomGridData())");
  EXPECT_TRUE(Logged("CustomGrid function UpdataGridItem Error!"));
}

TEST_F(PooledListsTest, AGridThatIsFilledOnAHiddenPageTellsItsCellsWhatTheyShow) {
  ShowList("look='Cell'><CustomGridItem/>", R"(
    function start() ready = 'ready' end
    function onsetdata(data) note(ready .. data.Name) end)",
           "CustomGrid", "/>", R"(
    self:GetChildObject('View'):SetActive(false)
    for slot = 1, 2 do
      local data = CustomGridData()
      data.Name = slot
      list:AddGridItem(data)
    end
    list:GenerateGridView())");
  EXPECT_EQ(Notes(), "");
  At("View").SetActive(true);
  EXPECT_EQ(Notes(), "ready1, ready2");
}

TEST_F(PooledListsTest, ATypedGridFillsTwoSlotsInAFrame) {
  ShowList("look='Cell'><SampleSlotCell/><Object name='Name' look='Label'/>", "", "CSCustomGrid",
           "/><SmartGridEx ConstraintCount='4'/>", "");
  CSCustomGrid& grid = Content<CSCustomGrid>();
  auto names = [&] {
    std::string text;
    for (Text* name : grid.GetSceneObject().GetAll<Text>()) text += name->Content();
    return text;
  };
  for (const char* name : {"a", "b", "c", "d", "e"})
    grid.Data().emplace_back(Make<CSCustomGridData>())->Name = name;
  // No generate call is needed: the grid notices its records during the frames and fills two cells
  // in each, so five records take three frames.
  for (const char* expected : {"ab", "abcd", "abcde"}) {
    Frame();
    EXPECT_EQ(names(), expected);
  }
  grid.onClickItem = [&](CSCustomGridItem* cell) { Note(cell->Data()->Name); };
  // Four cells fill the first row, so the fifth lies at the left of the second, 100 lower.
  EXPECT_EQ(TapAt(50, 150), "e");
  grid.UpdataGridItem(1, nullptr);
  // Slot 1 has lost its record and reads "none", between a and c; e carries the star from the tap.
  EXPECT_EQ(names(), "anonecde*");
  grid.Data().resize(1);
  grid.GenerateGridView();
  EXPECT_EQ(names(), "a");
}

TEST_F(PooledListsTest, ASimpleCellReportsItsRecordToTheGridAndToItsScript) {
  mContent.Add("lua/PlainCtrl.lua", "function onselectitem(data) note('cell ' .. data) end");
  Show(
      "<Object name='List' look='Group'><ISelectItem/><Object name='Plain(Clone)' "
      "look='Button'><SimpleCellRenderer/></Object></Object>");
  LuaManager::Instance->Lua()->SetGlobal("list", &At("List"));
  // The object is called Plain(Clone), but both the child lookup and the script name work without
  // the suffix.
  Run(R"(list:Get('ISelectItem').onSelectItem = function(data) note('list ' .. data) end
         list.Transform:FindChild('Plain').SceneObject:Get('SimpleCellRenderer').Data = 7)");
  EXPECT_EQ(TapAt(200, 150), "list 7, cell 7");
}

TEST_F(PooledListsTest, AnItemsIconShowsItsQualityAndOpensItsInformation) {
  auto item = Make<ItemDataItem>();
  item->Photo = "Textures/UI/Close";
  item->ColorLevel = 3;
  item->IsClip = true;
  ItemData::mItemDic.Store(500, item);
  AddPanel("ItemInfoPanel", "", "function start() note('item ' .. IView.GetUIData('ItemInfoPanel')) end");
  UIPanelData::mIDNameDic[UIPanelIDDefine::ItemInfoPanel] = "ItemInfoPanel";
  Show("<Object name='Item' look='ItemIcon'/>");
  auto shown = [&](const char* mark) {
    return At<Transform>(std::string("Item/") + mark).LocalScale().x > 0;
  };
  At<IconComponent>("Item").SetData({500, 12, false});
  EXPECT_TRUE(shown("Partner") && !shown("Band") && !shown("DoubleObj"));
  At<IconComponent>("Item").SetData({404, 0, true});
  // The dictionary is shared by everything that runs in this process, so the test's item is
  // removed again.
  ItemData::mItemDic.clear();
  EXPECT_TRUE(!shown("Partner") && shown("Band"));
  EXPECT_EQ(At<Text>("Item/Num").Content(), "0");
  // Item 404 has no entry, so the frame keeps the quality of item 500, while the marks and the
  // count follow the new data.
  EXPECT_EQ(At<Image>("Item/quality").OverrideSprite()->texture->Name(), "quality3");
  Tap(At("Item"));
  FinishLoading();
  EXPECT_EQ(Notes(), "item 404");
}

}  // namespace

}  // namespace game
