/*
 * Opens a panel with widgets anchored in two corners on screens of several shapes, with and
 * without a notch, and measures in pixels where they lie and how wide the map is.
 */
#include "app/settings/PlayerPrefsManager.h"
#include "engine/device/Screen.h"
#include "engine/ui/RectTransform.h"
#include "ui/PanelTest.h"

namespace game {

namespace {

class ScreenAnchorsTest : public PanelTest {};

TEST_F(ScreenAnchorsTest, WhatLiesAtTheEdgesStaysOnTheScreenAndClearOfTheNotch) {
  AddPanel(
      "Shown",
      R"(<Object name='Map' look='Window' anchor='1 1' size='200 200'><S_RT mOffset='true' mScale='true' mBangScale='true'/></Object>
                       <Object name='Stick' look='Window' anchor='0 0' size='200 200'><S_LB mOffset='true'/></Object>)");
  Start();
  struct Case {
    Vector2 screen;
    bool notch;
    float margin, mapWidth;  // in pixels
  };
  // The scale is the smaller of width / 1334 and height / 750: for 2340 by 1080 it is 1.44, so the
  // map's 200 become 288 pixels and the notch's margin of 50 becomes 72. With a notch the map also
  // shrinks to about 0.82.
  for (const Case& test : {Case{{1334, 750}, false, 0, 200}, Case{{2340, 1080}, true, 72, 288 * 0.821f},
                           Case{{2048, 1536}, false, 0, 307}, Case{{2048, 1536}, true, 76.8f, 307 * 0.82f}}) {
    SCOPED_TRACE(fmt::format("{} wide, notch {}", test.screen.x, test.notch));
    Screen::SetResolution(int(test.screen.x), int(test.screen.y));
    PlayerPrefsManager::Instance->SetUserBangs(false);
    mPanels.CreateView("Shown", true);
    // The notch is switched on while the panel is already open, so the widgets have to react to
    // the change.
    if (test.notch) PlayerPrefsManager::Instance->SetUserBangs(true);
    Frame();
    RectTransform& map = At<RectTransform>("Map");
    EXPECT_LT(glm::distance(At<RectTransform>("Stick").LocalToScreen({0, 0}), Vector2(test.margin, 0)), 0.5f);
    EXPECT_LT(glm::distance(map.LocalToScreen({0, 0}), test.screen - Vector2(test.margin, 0)), 0.5f);
    EXPECT_NEAR(map.LocalToScreen({0, 0}).x - map.LocalToScreen({-200, 0}).x, test.mapWidth, 0.5f);
    mPanels.DestroyView("Shown");
  }
}

}  // namespace

}  // namespace game
