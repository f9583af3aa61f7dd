#pragma once

#include "engine/input/Pointer.h"
#include "engine/ui/graphics/Text.h"
#include "input/fight_panel/JoyStickPanel.h"
#include "skills/SkillTest.h"
#include "ui/panels/GUIManager.h"

namespace game {

// The fight panel is open, and the cooldown with which a scene begins is over. Paths are below the panel.
class FightPanelTest : public SkillTest {
 protected:
  static constexpr int kLeft = 0, kRight = 1;  // thumbs
  static constexpr int kMotion = 301, kUseSkill = 200;
  static constexpr int64_t kWhirlwind = 20010121, kFireFan = 20010122, kRisingGust = 20010123,
                           kVanish = 20010114;

  void SetUp() override {
    SkillTest::SetUp();
    ASSERT_TRUE(Await("JoyStickPanel/Joystick"));
    AwaitButtons();
  }
  void TearDown() override { EXPECT_EQ(Errors(), std::vector<std::string>()); }
  void AwaitButtons() {
    Play(0.5);
    ASSERT_TRUE(PlayUntil([] { return !Panel().CheckSkillInCD(1); }));
  }

  static JoyStickPanel& Panel() {
    return *Ref(dynamic_cast<JoyStickPanel*>(GUIManager::Instance->GetView("JoyStickPanel")));
  }
  static Vector2 At(const std::string& path) { return PlaceOf(*Panel().GetChildObject(path)); }
  static std::string Says(const std::string& path) { return Panel().GetChildText(path)->Content(); }
  // Active, and not scaled away.
  static bool Shows(const std::string& path) {
    SceneObject& part = *Panel().GetChildObject(path);
    return part.IsActive() && part.GetTransform().LocalScale() != Vector3(0);
  }
  // The same as Sent, as text.
  std::string Told(int message) { return Json(Sent(message)).dump(); }
};

}  // namespace game
