/*
 * Covers leaving and restarting the client. The first test asks to quit and reads the message
 * box's data back by panel name. The others plant stale texts in GlobalData, run a ReBoot
 * component frame by frame and look at which texts are left; GlobalData is shared, so the fixture
 * resets it.
 */
#include "app/start/GameInstance.h"

#include "EngineTest.h"
#include "app/defines/ClientConstDefine.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/start/ReBoot.h"
#include "config/loading/DataManager.h"
#include "engine/scene/SceneObject.h"
#include "ui/hud/HUDManager.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "world/loading/LoadingManager.h"

using namespace game;

TEST_F(EngineTest, QuittingAsksFirst) {
  SceneObject::Create("Launch").Add<GUIManager>();
  GameInstance::QuitGame();
  auto asked = IView::GetUIData("MessageBoxPanel").As<Own<ClientConstDefine::MessageBoxPanelData>>();
  ASSERT_TRUE(asked);
  EXPECT_EQ(asked->msg_type, 2);
  // The delegate is only compared, since calling it would go on with quitting.
  EXPECT_EQ(asked->msg_ok_call, ObjectDelegate(&GameInstance::OnOkBtn));
  EXPECT_FALSE(asked->msg_cancel_call);
}

class ReBootTest : public EngineTest {
 protected:
  ReBootTest() {
    launch.Add<PlayerPrefsManager>();
    launch.Add<LoadingManager>();
    launch.Add<DataManager>();
    launch.Add<HUDManager>();
    // The start-up tables hold the first key, so it gets replaced. They lack "old", which must
    // vanish: looking it up then gives back the key itself.
    GlobalData::AddInitString("UI_Connecting_Text", "from the run before");
    GlobalData::AddInitString("old", "from the run before");
  }
  ~ReBootTest() override { GlobalData::Reset(); }

  SceneObject& launch = SceneObject::Create("Launch");
};

TEST_F(ReBootTest, ReadsTheStartUpTextsOfTheLanguageAnew) {
  PlayerPrefsManager::Instance->SetSelectLanguage("en");
  SceneObject::Create("ReBoot").Add<ReBoot>();
  // After 1.75 seconds the old texts still stand; at 2.25 they are replaced.
  Frames(7, 0.25);
  EXPECT_EQ(GlobalData::GetInitString("UI_Connecting_Text"), "from the run before");
  Frames(2, 0.25);
  EXPECT_EQ(GlobalData::GetInitString("UI_Connecting_Text"), "Connecting...");
  EXPECT_EQ(GlobalData::GetInitString("old"), "old");
}

TEST_F(ReBootTest, FallsBackToEnglishTexts) {
  PlayerPrefsManager::Instance->SetSelectLanguage("tlh");
  SceneObject::Create("ReBoot").Add<ReBoot>();
  Frames(9, 0.25);
  EXPECT_TRUE(Logged("load InitString error:Local/tlh/InitString"));
  EXPECT_EQ(GlobalData::GetInitString("UI_Connecting_Text"), "Connecting...");
  PlayerPrefsManager::Instance->SetSelectLanguage("");
}
