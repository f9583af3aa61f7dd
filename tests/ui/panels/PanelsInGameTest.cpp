/*
 * Plays panels inside the running game, with a server that can be told to drop the connection or
 * send a message. Most steps are a key, a tap or a short script, followed by Play() for some
 * seconds, because panels, answers and messages need game time to come and go. The tests share the
 * global GUIManager and LuaManager with the game, so rows and scripts they store there are seen by
 * the game's own code.
 */
#include "app/scripting/LuaManager.h"
#include "app/settings/GlobalData.h"
#include "app/start/GameInstance.h"
#include "engine/input/KeyCode.h"
#include "engine/render/Camera.h"
#include "engine/scene/ObjectTree.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Text.h"
#include "session/gm/GMManager.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "ui/panels/UIPanelData.h"
#include "ui/richtext/InlineManager.h"
#include "world/GameTest.h"

namespace game {

namespace {

using PanelsInGameTest = GameTest;

TEST_F(PanelsInGameTest, APanelOpenedTwiceBeforeADropLeavesNothingAndWorksAfterwards) {
  GUIManager& panels = *GUIManager::Instance;
  auto copies = [&](const char* name) {
    return std::ranges::count(panels.Parent()->GetSceneObject().GetAll<IView>(true), name, &IView::ViewName);
  };
  const char* const panel = "SocialActionPanel";
  GlobalData::LoadAsync = true;
  UIPanelData::mUIPanelDic.Find(panel)->AsyncLoad = 1;
  // The second request comes while the first is still loading, and the drop below hits both before
  // either has made a panel.
  for (int i = 0; i < 2; ++i) panels.CreateView(panel, true);
  EXPECT_TRUE(SceneObject::Find("UIRoot/CanvasUI/Waiter/Image"));
  mServer.Do({{"do", "drop"}});
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  Play(1);
  EXPECT_EQ(copies(panel) + copies("ReconnectionWaitPanel"), 0);
  EXPECT_FALSE(SceneObject::Find("UIRoot/CanvasUI/Waiter/Image"));

  panels.CreateView(panel, true);
  Play(2);
  ASSERT_EQ(copies(panel), 1);
  PressKey(KeyCode::Escape);
  Play(0.25);
  EXPECT_EQ(copies(panel), 0);
}

TEST_F(PanelsInGameTest, EachQuestionGetsItsOwnAnswerAlsoInTheNextScene) {
  auto run = [](const char* script) { (*LuaManager::Instance->Lua()->Compile(script, "test"))(); };
  auto tap = [&](const char* button) {
    Tap(*Ref(GUIManager::Instance->GetView("MessageBoxPanel"))->GetChildObject(button));
  };
  // The variable has to be global: each run compiles a chunk of its own, and a local would end
  // with it.
  run("answers = ''");
  for (const char* asker : {"Mika", "Ren", "Mika", "Taro"}) {  // who asks again has asked once
    run(fmt::format(R"(require('Ui').ask_for('{}', 'Team_Title', 'Team_AskToCome',
                                             function(has_agreed) answers = answers .. (has_agreed and 'y' or 'n') end))",
                    asker)
            .c_str());
  }
  // Three questions wait: Mika, Ren and Taro. Two quick taps answer Mika alone, which gives 'y';
  // 0.6 seconds later two quick presses of Escape answer Ren alone, which gives 'yn'. A double tap
  // thus cannot answer a question that has just come up.
  for (int i = 0; i < 2; ++i) tap("Window/Ok");
  run("assert(answers == 'y', answers)");
  Play(0.6);
  for (int i = 0; i < 2; ++i) PressKey(KeyCode::Escape);
  run("assert(answers == 'yn', answers)");
  // This question waits behind Taro's. The change of scene drops it, while Taro's stays and takes
  // the Cancel, which makes 'ynn'.
  run("require('Ui').ask('UI_Copy_Leave', 'UI_Copy_AskLeave', function() end)");
  ASSERT_TRUE(GoToScene(1002));
  tap("Window/Cancel");
  run("assert(answers == 'ynn', answers)");
  EXPECT_FALSE(GUIManager::Instance->InShow("MessageBoxPanel")) << "his own went with the scene";

  run("require('Ui').ask('Team_Title', 'Team_Declined', nil, 'Mika')");
  // The question whether to quit joins the same line, between the two answers. Escape closes the
  // box in front instead of asking to quit once more.
  GameInstance::QuitGame();
  run("require('Ui').ask('Team_Title', 'Team_Declined', nil, 'Ren')");
  for (const char* shown : {"Mika's answer", "the question whether to quit", "Ren's answer"}) {
    EXPECT_TRUE(GUIManager::Instance->InShow("MessageBoxPanel")) << shown;
    PressKey(KeyCode::Escape);
    Play(0.6);
  }
  EXPECT_FALSE(GUIManager::Instance->InShow("MessageBoxPanel")) << "nor is he asked whether to quit";
}

TEST_F(PanelsInGameTest, AScriptedPanelsListAndLinksAnswerTapsUnlessAPopUpCoversThem) {
  // The view is 300 high and a cell 100, so five cells serve a much longer list: those that scroll
  // out are used again, and onInitializeItem must write the new record into them.
  std::string cells;
  for (int i = 0; i < 5; ++i)
    cells += R"(<Object name="Cell"><RectTransform SizeDelta="400 100"/><Image/>
                <CustomGridItem mUseLua="false"/></Object>)";
  const std::string layout = R"(<Template><Object name="Sample"><RectTransform/>
    <Object name="View"><RectTransform SizeDelta="400 300"/><Image/><RectMask/>
      <ScrollRect content="Content" horizontal="false" inertia="false"/>
      <Object name="Content"><RectTransform/><CustomGrid/><SmartGridEx cell_x="400" maxIndex="1000"/>)" +
                             cells + R"(</Object>
    </Object>
    <Object name="Line"><RectTransform SizeDelta="200 100" AnchoredPosition="-400 0"/><InlineManager/>
      <InlineText FontSize="24" Content="Take [-1#the blade by the gate_item_42]"/>
    </Object>
    <Object name="Said"><RectTransform AnchoredPosition="400 0"/><Text/></Object>
  </Object></Template>)";
  const std::string script = R"(
    function start()
      local said, list = self:GetChildText('Said'), self:GetChildCustomGrid('View/Content')
      local function record(index)
        local data = CustomGridData()
        data.Name = 'record ' .. index
        return data
      end
      for slot = 0, 4 do list:AddGridItem(record(slot)) end
      list:GenerateGridView()
      list.onClickItem = function(cell) said.Content = cell.Data.Name end
      self:GetChildSmartGridEx('View/Content').onInitializeItem = function(_, slot, index)
        list:UpdataGridItem(slot, index, record(index))
      end
      self:GetChildInlineText('Line'):AddHrefClickEvent(function(type, _, param) said.Content = type .. param end)
    end)";
  GUIManager& panels = *GUIManager::Instance;
  auto row = Make<PanelData>();
  row->useLua = 1;
  UIPanelData::mUIPanelDic.Store("Sample", row);
  // The row and the script, which is stored under the panel's name with Ctrl added, must be in
  // place before LoadUIComplete makes the panel.
  LuaManager::Instance->AddLuaFunction("SampleCtrl",
                                       LuaManager::Instance->Lua()->Compile(script, "SampleCtrl"));
  panels.LoadUIComplete(ObjectTree::Parse(layout, "Sample")->BuildTemplate(), ValueList{"Sample", true});
  Play(0.25);
  auto answerAt = [&](const Vector2& place) {
    Ref<Text> said = Ref(panels.GetView("Sample"))->GetChildText("Said");
    // Emptied first, so that an earlier answer cannot pass for a new one.
    said->SetContent("");
    Tap(place);
    return said->Content();
  };

  // The view reaches from y 225 to 525. Record 0 fills the uppermost 100, so the middle falls on
  // record 1, between 325 and 425.
  EXPECT_EQ(answerAt({667, 375}), "record 1");
  for (int i = 0; i < 4; ++i) Drag({667, 240}, {667, 740});
  float scrolled = panels.GetView("Sample")->GetChildRectTransform("View/Content")->AnchoredPosition().y;
  EXPECT_GT(scrolled, 1000);
  int second = int(scrolled) / 100 + 1;
  // A record's centre lies 100 * second + 50 below the content's upper edge, which has moved up by
  // scrolled. With scrolled at 1234, second is 13 and the tap goes to 525 + 1234 - 1350 = 409. The
  // result is at most 150 below the view's edge, so it stays inside.
  EXPECT_EQ(answerAt({667, 525 + scrolled - float(100 * second + 50)}), fmt::format("record {}", second));
  // The label's upper edge is at y 425, so these points lie 14 and 42 below it, on the two rows of
  // text that the link runs over.
  const Vector2 linkStart(260, 411), linkEnd(180, 383);
  EXPECT_EQ(answerAt(linkStart), "item42");
  EXPECT_EQ(answerAt(linkEnd), "item42");

  // Sample does not ask to be closed by Escape, so the question whether to quit opens over it and
  // takes the taps until it is cancelled.
  PressKey(KeyCode::Escape);
  Play(0.5);
  EXPECT_EQ(answerAt(linkEnd), "");
  Tap(*Ref(panels.GetView("MessageBoxPanel"))->GetChildObject("Window/Cancel"));
  Play(0.25);
  EXPECT_EQ(answerAt(linkEnd), "item42");
  EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(PanelsInGameTest, ScriptsFindPanelsByTheirNumbersAndTheWidgetsEnumerations) {
  // In the loop, a name that UIPanelIDDefine lacks passes, since 'or id' compares the number with
  // itself. A name it has must carry the same number as the table.
  const std::string script = R"(
    assert(UGUITweenScale.LoopType.PingPong == 2)
    assert(SmartGrid.ArrangeType.Vertical == 1)
    assert(UIPanelIDDefine.HighTowerSweepPanel == 4500)
    for id, name in pairs(UIPanelData.mIDNameDic) do assert((UIPanelIDDefine[name] or id) == id, name) end
    GUIManager.Instance:CreateView(UIPanelIDDefine.ReconnectionWaitPanel, true))";
  (*LuaManager::Instance->Lua()->Compile(script, "test"))();
  Play(0.25);
  EXPECT_TRUE(GUIManager::Instance->InShow("ReconnectionWaitPanel"));
}

TEST_F(PanelsInGameTest, OnlyATesterHidesTheOtherPanelsAndTheyComeBackWhenHisAccessEnds) {
  GMManager& tools = *GMManager::Instance;
  auto press = [&](KeyCode key) {
    PressKey(key);
    Play(0.25);
  };
  press(KeyCode::F1);
  EXPECT_FALSE(GUIManager::Instance->InShow("GMPanel"));
  tools.SetGMAccess(true);
  Play(0.75);  // the script looks for it now and then
  press(KeyCode::F2);
  press(KeyCode::F1);
  ASSERT_TRUE(GUIManager::Instance->InShow("GMPanel"));
  auto isSeen = [](const SceneObject& object) {
    // Panels are hidden here by a camera that leaves out their layer, not by closing them. For
    // layer 5 the mask is shifted right by 5, and the lowest bit then tells whether that layer is
    // drawn.
    return (Ref(SceneObject::Find("UICamera"))->Get<Camera>()->cullingMask >> object.Layer() & 1) != 0;
  };
  const SceneObject& others = Ref(GUIManager::Instance->GetView("MainPanel"))->GetSceneObject();
  EXPECT_TRUE(isSeen(Ref(GUIManager::Instance->GetView("GMPanel"))->GetSceneObject()));
  EXPECT_FALSE(isSeen(others));

  mServer.Do({{"do", "custom"}, {"id", 902}, {"arguments", nlohmann::json::array()}});
  // The message takes a while to arrive, so this waits for its effect instead of a fixed time.
  EXPECT_TRUE(PlayUntil([&] { return isSeen(others); }));
  EXPECT_FALSE(GUIManager::Instance->InShow("GMPanel"));
}

TEST_F(PanelsInGameTest, TheLabelsCanvasHasTheEmoji) {
  EXPECT_TRUE(
      Ref(Ref(SceneObject::Find("UIRoot/CanvasExtend/HUD"))->Get<InlineManager>())->GetSpritListByTag(0));
}

}  // namespace

}  // namespace game
