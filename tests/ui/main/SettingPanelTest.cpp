#include "ClientTest.h"
#include "app/settings/PlayerPrefsManager.h"

namespace game {

using SettingPanelTest = ClientTest;

TEST_F(SettingPanelTest, WhatThePlayerChoosesIsKept) {
  const std::string names = "SettingPanel/Window/Setting9", music = "SettingPanel/Window/Setting1";
  StartApp();
  ASSERT_TRUE(EnterGame());
  TapWhenFree("MainPanel/content/RT/Menu/Setting_Title");
  TapWhenFree(names + "/Value");
  TapWhenFree(music + "/Value");
  EXPECT_EQ(TextAt(music + "/Value/Text"), "Off");
  EXPECT_FALSE(PlayerPrefsManager::Instance->GameOptions_RoleNameDisplay());

  StartApp();
  ASSERT_TRUE(EnterGame());
  TapWhenFree("MainPanel/content/RT/Menu/Setting_Title");
  EXPECT_EQ(TextAt(names + "/Value/Text"), "Off");
  EXPECT_EQ(TextAt(music + "/Value/Text"), "Off");
}

}  // namespace game
