/*
 * Changes settings through the panel's buttons and checks both the labels and what lies behind
 * them. Every test starts the app and enters the game itself, because ClientTest is used here with
 * the whole client and a restart is part of what is tested.
 */
#include "ClientTest.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/device/Screen.h"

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

  // The second start builds the panel anew, so "Off" can only come from what was stored.
  StartApp();
  ASSERT_TRUE(EnterGame());
  TapWhenFree("MainPanel/content/RT/Menu/Setting_Title");
  EXPECT_EQ(TextAt(names + "/Value/Text"), "Off");
  EXPECT_EQ(TextAt(music + "/Value/Text"), "Off");
}

TEST_F(SettingPanelTest, ANumberThatIsntOfferedIsShownAllTheSame) {
  const std::string players = "SettingPanel/Window/Setting7/Value";
  StartApp();
  ASSERT_TRUE(EnterGame());
  // Stored before the panel opens, which then shows 8 as it is; the next tap goes on to 10.
  PlayerPrefsManager::Instance->KeepScreenPlayer(8);
  TapWhenFree("MainPanel/content/RT/Menu/Setting_Title");
  EXPECT_EQ(TextAt(players + "/Text"), "8");
  TapWhenFree(players);
  EXPECT_EQ(TextAt(players + "/Text"), "10");
}

TEST_F(SettingPanelTest, AHigherQualityAlsoMakesTheScreenFineAgain) {
  StartApp();
  ASSERT_TRUE(EnterGame());
  TapWhenFree("MainPanel/content/RT/Menu/Setting_Title");
  const std::string quality = "SettingPanel/Window/Setting4/Value";
  ASSERT_EQ(TextAt(quality + "/Text"), "High");
  const int width = Screen::Width();
  TapWhenFree(quality);
  EXPECT_LT(Screen::Width(), width);
  // The quality goes round in a circle: one tap from High narrows the screen, and two more restore
  // its full width.
  TapWhenFree(quality);
  TapWhenFree(quality);
  EXPECT_EQ(Screen::Width(), width);
}

}  // namespace game
