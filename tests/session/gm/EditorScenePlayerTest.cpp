/*
 * Walks a player with simulated keys and checks where it ends up, which way it faces and what
 * stops or drops it. The fixture sets up an animator, a ground box and the player; Walk holds keys
 * down for a number of frames and releases them, so each call starts where the last one ended. Key
 * state is static in Keyboard, which is why each key pressed here is also released here.
 */
#include "session/gm/EditorScenePlayer.h"

#include "EngineTest.h"
#include "camera/CameraManager.h"
#include "camera/addons/WowCamera.h"
#include "engine/animation/Animator.h"
#include "engine/input/Keyboard.h"
#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "units/kinds/RoleObject.h"

namespace game {
namespace {

TEST(Keyboard, PairsOfKeysAreAxes) {
  EXPECT_EQ(Keyboard::Axis("Vertical"), 0);
  Keyboard::SetDown(KeyCode::S, true);
  EXPECT_EQ(Keyboard::Axis("Vertical"), -1);
  // The arrow adds 1 to the -1 of S: opposite keys cancel, even from different pairs.
  Keyboard::SetDown(KeyCode::UpArrow, true);
  EXPECT_EQ(Keyboard::Axis("Vertical"), 0);
  Keyboard::SetDown(KeyCode::S, false);
  Keyboard::SetDown(KeyCode::UpArrow, false);
}

class EditorScenePlayerTest : public EngineTest {
 protected:
  EditorScenePlayerTest() {
    constexpr const char* kRunner = R"(<AnimatorController>
        <Parameters bool="Run"/><Layer><State name="Idle"/></Layer></AnimatorController>)";
    animator.SetController(AnimatorController::Parse(kRunner, "runner").Get());
    // Two high around y = -1, so its top is at 0, the height at which the player walks.
    ground.SetSize({100, 2, 100});
    ground.SetCenter({0, -1, 0});
    player.Add<EditorScenePlayer>();
    SceneObject::Find("Main Camera")->Get<WowCamera>()->HorizontalAngle = 0;  // the keys follow its view
  }

  // Where the player is after a second with these keys.
  Vector3 Walk(std::vector<KeyCode> keys) {
    for (KeyCode key : keys) Keyboard::SetDown(key, true);
    Frames(32);
    for (KeyCode key : keys) Keyboard::SetDown(key, false);
    return player.GetTransform().Position();
  }

  // Members are built in this order before the constructor's body, so the animator is there when
  // EditorScenePlayer is added.
  SceneObject& player = SceneObject::Create("Player");
  Animator& animator = player.Add<Animator>();
  BoxCollider& ground = SceneObject::Create("Ground").Add<BoxCollider>();
};

TEST_F(EditorScenePlayerTest, WalksByKeys) {
  EXPECT_EQ(SceneObject::Find("Main Camera")->Get<WowCamera>()->Target, &player.GetTransform());
  EXPECT_EQ(player.Get<RoleObject>()->LookAtPoint()->Position(), Vector3(0, 1, 0));

  auto isNear = [](const Vector3& a, const Vector3& b) { return glm::distance(a, b) < 1e-3f; };
  EXPECT_PRED2(isNear, Walk({KeyCode::D}), Vector3(5, 0, 0));
  EXPECT_TRUE(animator.GetBool("Run"));
  EXPECT_NEAR(player.GetTransform().Angles().y, 90, 1e-3);
  EXPECT_PRED2(isNear, Walk({KeyCode::UpArrow}), Vector3(5, 0, 5));
  // Two keys walk no faster than one: 5 / √2 = 3.5355 on each axis.
  EXPECT_PRED2(isNear, Walk({KeyCode::A, KeyCode::S}), Vector3(5 - 3.5355f, 0, 5 - 3.5355f));
  EXPECT_PRED2(isNear, Walk({}), Vector3(5 - 3.5355f, 0, 5 - 3.5355f));
  EXPECT_FALSE(animator.GetBool("Run"));
}

TEST_F(EditorScenePlayerTest, TheClientsCameraOutlivesItsScene) {
  CameraManager& cameras = SceneObject::Create("Launch").Add<CameraManager>();
  SceneObject& other = SceneObject::Create("Other player");
  other.Add<EditorScenePlayer>();
  other.Destroy();
  Frame();
  EXPECT_EQ(CameraManager::Instance, Ref(&cameras));
}

TEST_F(EditorScenePlayerTest, WallsStopItAndItFalls) {
  BoxCollider& wall = SceneObject::Create("Wall").Add<BoxCollider>();
  wall.SetCenter({3, 0, 0});
  wall.SetSize({1, 10, 10});
  // The wall's near face is at 3 - 0.5 = 2.5; the player stops 0.51 before it instead of reaching
  // 5.
  EXPECT_NEAR(Walk({KeyCode::D}).x, 1.99, 2e-3);
  ground.SetEnabled(false);
  EXPECT_LT(Walk({KeyCode::A}).y, -3);
}

}  // namespace
}  // namespace game
