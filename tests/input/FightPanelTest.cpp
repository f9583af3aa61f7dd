
#include "config/static/StaticDataType.h"
#include "engine/Description.h"
#include "engine/input/Pointer.h"
#include "engine/ui/RectTransform.h"
#include "input/fight_panel/JoyStickPanel.h"
#include "input/role_control/RoleControlManager.h"
#include "net/values/ObjID.h"
#include "skills/SkillTest.h"
#include "ui/panels/GUIManager.h"

namespace game {

class FightPanelTest : public SkillTest {
 protected:
  static constexpr int kLeft = 0, kRight = 1, kMotion = 301, kUseSkill = 200;

  static JoyStickPanel& Panel() {
    return *Ref(dynamic_cast<JoyStickPanel*>(GUIManager::Instance->GetView("JoyStickPanel")));
  }
  static Vector2 PlaceOf(const std::string& path) {
    Ref<RectTransform> element = Panel().GetChild<RectTransform>(path);
    return element->LocalToScreen((0.5f - element->Pivot()) * element->Size());
  }

  void SetUp() override {
    SkillTest::SetUp();
    ASSERT_TRUE(PlayUntil(
        [] { return GUIManager::Instance->HasView("JoyStickPanel") && !Panel().CheckSkillInCD(0); }));
  }
  void Swipe(const Vector2& from, const Vector2& to) {
    Pointer::Press(kRight, from);
    Play(0.1);
    Pointer::Move(kRight, to);
    Play(0.1);
    Pointer::Release(kRight);
    Play(0.1);
  }
};

TEST_F(FightPanelTest, TheJoystickWalksTheRoleUntilItIsLetGo) {
  const Vector3 start = Role().Position();
  Pointer::Press(kLeft, PlaceOf("Joystick"));
  Frame();
  Pointer::Move(kLeft, PlaceOf("Joystick") + Vector2(0, 80));
  Frame();
  EXPECT_TRUE(RoleControlManager::Instance->mIsPress);
  Play(1);
  Pointer::Release(kLeft);
  Play(0.5);
  EXPECT_GT(Role().Position().z, start.z + 1);
  const Json reports = Sent(kMotion);
  ASSERT_GT(reports.size(), 10u);
  EXPECT_EQ(reports[5][0], 1);
  EXPECT_EQ(reports.back()[0], 0);
}

TEST_F(FightPanelTest, AnAimedSkillGoesOnReleaseUnlessCancelledAndThenCoolsDown) {
  const Vector2 button = PlaceOf("RB/RB/Skill3");
  Swipe(button, PlaceOf("RB/StickCancel"));
  EXPECT_TRUE(Sent(kUseSkill).empty());
  Swipe(button, button + Vector2(0, 90));
  ASSERT_TRUE(PlayUntil([] { return Panel().CheckSkillInCD(2); }));
  Swipe(button, button + Vector2(0, 90));
  const Json casts = Sent(kUseSkill);
  ASSERT_EQ(casts.size(), 1u);
  EXPECT_EQ(casts[0][0], 20010123);
  EXPECT_GT(casts[0][7], 13);  // the point's z
}

TEST_F(FightPanelTest, AReadyLockOpensOnTheServersAnswer) {
  EXPECT_TRUE(Panel().CheckIsLock(3));
  Swipe(PlaceOf("RB/RB/Skill4"), PlaceOf("RB/RB/Skill4"));
  EXPECT_TRUE(PlayUntil([] { return Panel().GetSkillIdByIndex(3) == 20010124; }));
}

}  // namespace game
