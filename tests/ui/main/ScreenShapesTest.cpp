/*
 * Lays the main screen out on a wide screen with a notch and on a narrow one without, and measures
 * where its outer widgets end up. Resolution and notch setting are changed first, and a second is
 * played before anything is measured. Each case ends with real taps, which also close the bag
 * again for the next one.
 */
#include "app/settings/PlayerPrefsManager.h"
#include "engine/device/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "world/GameTest.h"

namespace game {
namespace {

using ScreenShapesTest = GameTest;

TEST_F(ScreenShapesTest, TheMainScreensEdgesTakeTapsAndKeepClearOfTheNotch) {
  struct Case {
    glm::ivec2 screen;
    bool notch;
    float margin;  // in pixels
  };
  for (const Case& test : {Case{{2340, 1080}, true, 72}, Case{{1024, 768}, false, 0}}) {
    Screen::SetResolution(test.screen.x, test.screen.y);
    PlayerPrefsManager::Instance->SetUserBangs(test.notch);
    Play(1);
    for (const char* path : {"MainPanel/content/LT/Role", "MainLeftPanel/content/LT/ShortCut",
                             "MiniMapPanel/content/RT/MiniMap", "MainPanel/content/RT/Menu/Bag_Title",
                             "JoyStickPanel/RB/RB/LockChange", "JoyStickPanel/Joystick"}) {
      SCOPED_TRACE(fmt::format("{} at a width of {}", path, test.screen.x));
      ASSERT_TRUE(Await(path));
      RectTransform& widget = *Widget(path)->Get<RectTransform>();
      Rectangle own = widget.Rect();
      // The widget's own left and right edges are turned into screen pixels. At a width of 2340
      // they must lie between 72 and 2268.
      EXPECT_GE(widget.LocalToScreen({own.x, 0}).x, test.margin);
      EXPECT_LE(widget.LocalToScreen({own.x + own.width, 0}).x, test.screen.x - test.margin);
    }
    TapWhenFree("MainPanel/content/RT/Menu/Bag_Title");
    TapWhenFree("RolePackagePanel/content/RC/Frame/Tween/Package/Close");
  }
}

}  // namespace
}  // namespace game
