#include "app/settings/GlobalData.h"
#include "engine/input/KeyCode.h"
#include "engine/scene/SceneObject.h"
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
  GlobalData::LoadAsync = true;
  UIPanelData::mUIPanelDic.Find("MessageBoxPanel")->AsyncLoad = 1;
  for (int i = 0; i < 2; ++i) panels.CreateView("MessageBoxPanel", true);
  EXPECT_TRUE(SceneObject::Find("UIRoot/CanvasUI/Waiter/Image"));
  mServer.Do({{"do", "drop"}});
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  Play(1);
  EXPECT_EQ(copies("MessageBoxPanel") + copies("ReconnectionWaitPanel"), 0);
  EXPECT_FALSE(SceneObject::Find("UIRoot/CanvasUI/Waiter/Image"));

  PressKey(KeyCode::Escape);
  Play(2);
  ASSERT_EQ(copies("MessageBoxPanel"), 1);
  Tap(*panels.GetView("MessageBoxPanel")->GetChildObject("Window/Cancel"));
  Play(0.25);
  EXPECT_EQ(copies("MessageBoxPanel"), 0);
}

TEST_F(PanelsInGameTest, TheLabelsCanvasHasTheEmoji) {
  EXPECT_TRUE(
      Ref(Ref(SceneObject::Find("UIRoot/CanvasExtend/HUD"))->Get<InlineManager>())->GetSpritListByTag(0));
}

}  // namespace

}  // namespace game
