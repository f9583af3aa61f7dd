/*
 * Adds entries to the main menu from Lua and taps them, then taps one for a feature still out of
 * the role's reach.
 */
#include "ClientTest.h"
#include "Lua.h"
#include "ui/panels/GUIManager.h"

namespace game {

using MainMenuTest = ClientTest;

TEST_F(MainMenuTest, AFeaturesEntryOpensItByATap) {
  StartApp();
  ASSERT_TRUE(EnterGame());
  // The entry without a text must be refused, hence the pcall. The panel is then made anew to take
  // the added entries in.
  Lua(R"(
    local MainMenu = require 'MainMenu'
    MainMenu.add { text = 'UI_Main_Drink', panel = 'BagPanel' }  -- without an order
    MainMenu.add { order = 1, text = 'UI_Main_Power', open = function() require('Ui').tip('UI_Main_Drink') end }
    assert(not pcall(MainMenu.add, { order = 2, panel = 'BagPanel' }))
    GUIManager.Instance:DestroyView('MainPanel')
    GUIManager.Instance:CreateView('MainPanel', true))");
  const std::string entry = "MainPanel/content/RT/Menu/UI_Main_Power";
  ASSERT_TRUE(Await(entry));
  EXPECT_EQ(TextAt(entry + "/Text"), "Power");
  EXPECT_TRUE(Widget("MainPanel/content/RT/Menu/Menu_Quit"));
  TapWhenFree(entry);
  EXPECT_TRUE(PlayUntil([] { return GUIManager::Instance->HasView("TipsPanel"); }));

  // Level 40 is above the role's, so the tap brings a tip instead of the panel.
  Lua("UnLockData.GetUnLockItemDataByUnLockId(2).level = 40");
  TapWhenFree("MainPanel/content/RT/Menu/Guild_Title");
  EXPECT_TRUE(IsTold("It takes a role of level 40."));
  EXPECT_FALSE(Widget("GuildMainPanel"));
}

}  // namespace game
