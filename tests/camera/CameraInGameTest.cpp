#include "app/scripting/LuaManager.h"
#include "camera/CameraManager.h"
#include "camera/story/StoryPlayManager.h"
#include "engine/scene/SceneObject.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/GameTest.h"

namespace game {
namespace {

using CameraInGameTest = GameTest;

TEST_F(CameraInGameTest, AScriptPlaysAStoryAndTheCameraReturnsToTheRole) {
  CameraManager& camera = *CameraManager::Instance;
  StoryPlayManager& stories = *StoryPlayManager::Instance;
  auto showsRole = [&] { return camera.IsInCameraView(UnitObjectManager::Role()->Position()); };
  Play(1);
  EXPECT_TRUE(showsRole());

  LuaManager::Instance->Lua()->Run(R"(
    IView.SetUIData('StoryPlotPanel', ClientConstDefine.StoryPlotPanelData('', StoryData.GetStoryItem(1001), 3, 1001, true))
    GUIManager.Instance:CreateView('StoryPlotPanel', true))",
                                   "the test");
  ASSERT_TRUE(PlayUntil([&] { return stories.PlayCGing; }));
  EXPECT_TRUE(stories.GetCGModle("CGModleKey0"));
  Play(4);
  Tap(*GUIManager::Instance->GetView("StoryPlotPanel")->GetChildObject("Skip"));
  Play(1);
  EXPECT_FALSE(stories.PlayCGing || GUIManager::Instance->HasView("StoryPlotPanel"));
  EXPECT_TRUE(showsRole());
  EXPECT_EQ(Errors(), std::vector<std::string>());
}

}  // namespace
}  // namespace game
