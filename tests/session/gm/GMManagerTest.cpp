/*
 * Checks the keys and commands read from tables, the cycle of modes that hide the interface, and
 * the loss of access by a server message. The managers share one object. GMData reads its tables
 * when it is first asked or when Init is called, so a test has to put its tables before that.
 */
#include "session/gm/GMManager.h"

#include "config/TableTest.h"
#include "config/loading/DataManager.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/GraphicRaycaster.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "net/values/VarList.h"
#include "session/gm/GMData.h"
#include "session/hubs/CustomSystem.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"

namespace game {
namespace {

using Mode = GMManager::HideUIMode;

class GMManagerTest : public TableTest {
 protected:
  // The data is reached through static calls and would otherwise carry over into the next test.
  ~GMManagerTest() override { GMData().Clear(); }

  // The key table: some rows, then one for each control.
  void PutKeys(std::string rows = "") {
    // These rows come behind the ones passed in, and the first row of a name wins: Jump stays
    // Space although Alpha1 follows for it.
    for (const char* name : {"Attack", "Skill1", "Skill2", "Skill3", "Skill4", "Skill11", "Jump", "Skill6",
                             "LockChange", "MiniMapPanel", "BtnResetCamera", "Trick"})
      rows += fmt::format("<Keycode Name='{}' KeyCode='Alpha1'/>", name);
    PutTable("keycode_config", "<Objects>" + rows + "</Objects>");
  }

  SceneObject& launch = SceneObject::Create("Managers");
  GMManager& manager = launch.Add<GMManager>();
  GUIManager& panels = launch.Add<GUIManager>();
  DataManager& tables = launch.Add<DataManager>();
};

TEST_F(GMManagerTest, TakesTheKeysFromTheirTable) {
  PutKeys("<Keycode Name='Jump' KeyCode='Space'/>");
  GMData::GetKeyCodeByName("");  // loads it
  EXPECT_EQ(manager.Jump, KeyCode::Space);
  EXPECT_EQ(manager.Trick, KeyCode::Alpha1);
  // No row names this key, so it doesn't depend on the table.
  EXPECT_EQ(manager.gmPanelKeyCode, KeyCode::F1);

  // An unknown key ends it: those before it are set.
  PutKeys("<Keycode Name='Attack' KeyCode='Space'/><Keycode Name='Skill1' KeyCode='Hyper'/>");
  // Reading stops at Skill1. Attack was set before it, while Jump keeps Space from the first load,
  // as its new row with Alpha1 is never reached.
  GMData().Init();
  EXPECT_TRUE(Logged("Config/keycode_config: "));
  EXPECT_EQ(manager.Attack, KeyCode::Space);
  EXPECT_EQ(manager.Jump, KeyCode::Space);
}

TEST_F(GMManagerTest, GroupsTheCommands) {
  PutKeys();
  PutTable("gmtool_game",
           "<Objects><GM Type='2' Command='additem 1|additem 2' Desc='two'/><GM Command='levelup'/>"
           "<GM Type='2' Command='fly'/></Objects>");
  // A row without a Type counts as type 0, and a "|" in the command makes a batch. An unknown type
  // throws, whereas an unknown ID gives null.
  EXPECT_EQ(GMData::GetGMInfoByType(2).size(), 2);
  EXPECT_TRUE(GMData::GetGMInfoByType(2)[0]->isBatch);
  EXPECT_FALSE(GMData::GetGMInfoByType(0)[0]->isBatch);
  EXPECT_THROW(GMData::GetGMInfoByType(7), Error);
  EXPECT_EQ(GMData::GetGMInfoByID(1), nullptr);
}

TEST_F(GMManagerTest, HidesTheInterfaceOfThoseWhoMay) {
  Camera& camera = SceneObject::Create("UICamera").Add<Camera>();
  SceneObject& bag = SceneObject::Create("BagPanel");
  bag.Add<Canvas>();
  bag.Add<GraphicRaycaster>();
  SceneObject& sticks = SceneObject::Create("JoyStickPanel");
  SceneObject& stick = SceneObject::Create("Joystick", &sticks.GetTransform());
  SceneObject& button = SceneObject::Create("Close", &bag.GetTransform());
  int clicks = 0;
  button.Add<Image>();
  button.Add<Button>().onClick = [&] { ++clicks; };
  for (SceneObject* panel : {&bag, &sticks}) panels.mShowingView.push_back(&panel->Add<IView>());

  // Without access the switch does nothing: the mode stays at its initial HideAll and the camera
  // still draws every layer.
  manager.SwitchNextUIMode();
  EXPECT_EQ(manager.curHideUIMode, Mode::HideAll);
  EXPECT_EQ(camera.cullingMask, -1);

  manager.SetInWhiteList(true);
  // The masks are sums of layer bits: 8193 is bits 13 and 0, 8224 is bits 13 and 5, and 1 is bit
  // 0.
  for (auto [mode, mask] : {std::pair(Mode::ShowHUD, 8193), {Mode::ShowAll, 8224}, {Mode::HideAll, 1}}) {
    manager.SwitchNextUIMode();
    EXPECT_EQ(manager.curHideUIMode, mode);
    EXPECT_EQ(camera.cullingMask, mask);
    EXPECT_EQ(stick.IsActive(), mode == Mode::ShowAll);
    clicks = 0;
    // The button stays active in its panel, so the count tells whether taps still get through.
    Tap(button);
    EXPECT_EQ(clicks, mode == Mode::ShowAll);
  }
}

TEST_F(GMManagerTest, TheServerTakesTheAccessAway) {
  // Registered twice, yet the count below must be 1: a second registration may not double the
  // handler.
  manager.RegisterEvent();
  manager.RegisterEvent();
  manager.SetGMAccess(true);
  manager.SetInWhiteList(true);
  Own<VarList> message = Make<VarList>();
  // The id stands at index 1 and its arguments follow from index 2, as in a received message.
  message->AddInt(2);
  message->AddWord(902);
  message->AddInt(1);
  CustomSystem::on_custom(*message);
  EXPECT_FALSE(GMManager::IsGMOrWhiteList());
  auto changes = [&] {
    return std::ranges::count_if(mLog,
                                 [](auto& line) { return line.find("  SetGMAccess    False") != line.npos; });
  };
  EXPECT_EQ(changes(), 1);

  // A destroyed manager must no longer be called: the same message adds no further line to the
  // log.
  SceneObject::DestroyNow(manager);
  CustomSystem::on_custom(*message);
  EXPECT_EQ(changes(), 1);
}

}  // namespace
}  // namespace game
