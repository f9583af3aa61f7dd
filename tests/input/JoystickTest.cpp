/*
 * Builds joysticks from markup, drags a pointer over them and reads the outcome through axes, a
 * moved object or a callback. A stick of 200 by 200 gives a radius of 100 pixels, on which the
 * expected values rest.
 */
#include "engine/ui/RectTransform.h"
#include "input/joystick/SkillJoyStick.h"
#include "input/joystick/TouchControls.h"
#include "input/joystick/VirtualJoystick.h"
#include "ui/PanelTest.h"

namespace game {

class JoystickTest : public PanelTest {
 protected:
  static constexpr Vector2 kMiddle{667, 375};

  void ShowStick(const std::string& settings) {
    Show("<Object name='Joystick' look='RoundButton' size='200 200'><VirtualJoystick " + settings +
         "/><Object name='Thumb' look='Disc'/></Object>");
    Frames(2);
  }
};

TEST_F(JoystickTest, TheThumbStaysInItsCircleAndTheAxesHaveADeadZone) {
  AddFromClient("Textures/Controls");
  ShowStick("axisX.name='Across'");
  Press(kMiddle);
  // The values fit a dead zone of 10 pixels with the rest stretched over 0 to 1: 55 gives (55 -
  // 10) / (100 - 10) = 0.5. A pull of 500 is held at the rim and gives 1.
  for (auto [pixels, value] : {std::pair(5.0f, 0.0f), {55, 0.5f}, {500, 1}, {-100, -1}}) {
    Slide(kMiddle + Vector2(pixels, 0), 1);
    EXPECT_NEAR(TouchControls::GetAxis("Across"), value, 1e-5) << pixels;
  }
  Release();
  EXPECT_EQ(TouchControls::GetAxis("Across"), 0);
  EXPECT_FALSE(TouchControls::IsMainJoystickPressed());
}

TEST_F(JoystickTest, ADynamicStickAppearsOnlyInItsAreaAndMovesItsObject) {
  AddFromClient("Textures/Controls");
  ShowStick(
      "joystickType='Dynamic' joystickArea='Left' axisY.directAction='Translate' axisY.directAxis='0 0 1'");
  VirtualJoystick& stick = At<VirtualJoystick>("Joystick");
  Transform& cart = SceneObject::Create("Cart").GetTransform();
  stick.axisY.directTransform = &cart;
  Press({1000, 300});
  EXPECT_FALSE(stick.visible());
  Release();
  Press({200, 300});
  EXPECT_TRUE(stick.visible());
  Slide({200, 400});
  // An upward push on axisY moves the cart along z, because directAxis is 0 0 1.
  EXPECT_GT(cart.Position().z, 1);
  Release();
  EXPECT_FALSE(stick.visible());
}

TEST_F(JoystickTest, ASkillStickReportsItsOffsetWithinItsRange) {
  Show("<Object name='Stick' look='Button'><UGUIDragComponent/><SkillJoyStick/></Object>");
  Vector2 offset{0};
  At<SkillJoyStick>("Stick").OnSkillJoyStickUp = [&](const Vector2& vec) { offset = vec; };
  // The drag is 250 long and is shortened to 100 in the same direction: 150 * 0.4 = 60 and 200 *
  // 0.4 = 80.
  Drag(kMiddle, kMiddle + Vector2(150, 200));
  EXPECT_LT(glm::distance(offset, Vector2(60, 80)), 0.01f);
}

}  // namespace game
