/*
 * Checks the geometry below the widgets: rectangles laid out by anchors, canvases that fit the
 * screen, the way between screen and world through a camera, and rays cast against colliders.
 * Scenes are built directly from objects and components. The expected numbers rest on a screen of
 * 1334 by 750, so a test that changes the resolution has to set it back.
 */
#include "EngineTest.h"
#include "engine/device/Screen.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"

namespace engine {
namespace {

class UiTest : public EngineTest {};

TEST_F(UiTest, RectanglesHangOnTheirParents) {
  SceneObject& root = SceneObject::Create("canvas");
  root.Add<RectTransform>();
  root.Add<Canvas>();
  auto& child = SceneObject::Create("child", &root.GetTransform()).Add<RectTransform>();
  // The anchors span the full width and the lower half of the canvas, and the size delta is added
  // to that: 1334 - 34 = 1300 wide, 375 high. With the pivot at 0, 0 the rectangle starts at its
  // own origin.
  child.SetAnchorMin({0, 0});
  child.SetAnchorMax({1, 0.5f});
  child.SetSizeDelta({-34, 0});
  child.SetPivot({0, 0});
  EXPECT_EQ(child.Rect(), (Rectangle{0, 0, 1300, 375}));
  child.SetAnchoredPosition({17, 0});
  // The local position counts from the middle of the canvas, whose lower left corner is at -667,
  // -375. Adding the 17 gives -650.
  EXPECT_EQ(child.LocalPosition(), Vector3(-650, -375, 0));
  EXPECT_EQ(child.AnchoredPosition(), Vector2(17, 0));
}

TEST_F(UiTest, ACanvasCoversTheScreenWhateverStandsAboveIt) {
  SceneObject& root = SceneObject::Create("root");
  root.Add<RectTransform>();
  SceneObject& object = SceneObject::Create("canvas", &root.GetTransform());
  auto& canvas = object.Add<RectTransform>();
  object.Add<Canvas>();
  // A canvas inside another one keeps its own size, here the default of 100, before and after the
  // screen changes.
  SceneObject& part = SceneObject::Create("part", &canvas);
  auto& inner = part.Add<RectTransform>();
  part.Add<Canvas>();
  EXPECT_EQ(canvas.Rect(), (Rectangle{-667, -375, 1334, 750}));
  EXPECT_EQ(canvas.ScreenToLocal({667, 375}, nullptr), Vector2(0));
  Screen::SetResolution(1000, 500);
  EXPECT_EQ(canvas.Rect(), (Rectangle{-500, -250, 1000, 500}));
  EXPECT_EQ(canvas.ScreenToLocal({1000, 500}, nullptr), Vector2(500, 250));
  EXPECT_EQ(inner.SizeDelta(), Vector2(100));
  // Other tests count on this size.
  Screen::SetResolution(1334, 750);
}

TEST_F(UiTest, ACanvasThatLeavesAnotherWithItsParentCoversTheScreen) {
  SceneObject& outer = SceneObject::Create("outer");
  outer.Add<RectTransform>();
  outer.Add<Canvas>();
  // The group is tried with a RectTransform and with a plain transform, which must not hide the
  // outer canvas from the part.
  for (bool hasPlainParent : {false, true}) {
    SceneObject& group = SceneObject::Create("group", &outer.GetTransform());
    if (!hasPlainParent) group.Add<RectTransform>();
    SceneObject& part = SceneObject::Create("part", &group.GetTransform());
    auto& rectangle = part.Add<RectTransform>();
    part.Add<Canvas>();
    Frame();
    EXPECT_EQ(rectangle.Size(), Vector2(100));
    // The part keeps its parent and only the group moves, so the canvas has to notice a change
    // further up. With no canvas above it any more, it covers the screen.
    group.GetTransform().SetParent(nullptr);
    Frame();
    EXPECT_EQ(rectangle.Size(), Vector2(1334, 750));
  }
}

TEST_F(UiTest, ScreenAndWorldMatchThroughTheCamera) {
  Camera& camera = SceneObject::Create("camera").Add<Camera>();
  camera.GetTransform().SetPosition({0, 1, -10});
  // The point lies straight ahead of the camera, so it falls on the middle of the screen. The
  // third number is its depth: from -10 to 5 is 15.
  EXPECT_EQ(camera.WorldToScreen({0, 1, 5}), Vector3(667, 375, 15));
  Vector3 point{2, 3, 4};
  EXPECT_LT(glm::distance(camera.ScreenToWorld(camera.WorldToScreen(point)), point), 1e-4f);

  auto& rectangle = SceneObject::Create("panel").Add<RectTransform>();
  Vector2 screen{1000, 200};
  // A screen point alone gives a ray. It is cut with the plane of the panel, here z = 0, and
  // projecting the result must lead back to the same pixel.
  Vector3 onPlane = *rectangle.ScreenToWorld(screen, &camera);
  EXPECT_NEAR(onPlane.z, 0, 1e-4f);
  EXPECT_LT(glm::distance(Vector2(camera.WorldToScreen(onPlane)), screen), 1e-2f);
}

TEST_F(UiTest, RaysHitTheNearestColliderOfTheirLayers) {
  SceneObject& ground = SceneObject::Create("ground");
  // The box is one unit wide before scaling, so a height scale of 2 puts its top at y = 1. The
  // ball, with a radius of 0.5 at height 5, reaches 5.5.
  ground.GetTransform().SetLocalScale({100, 2, 100});
  ground.Add<BoxCollider>();
  SceneObject& ball = SceneObject::Create("ball");
  ball.SetLayer(3);
  ball.GetTransform().SetPosition({0, 5, 0});
  ball.Add<SphereCollider>();
  // The direction is 200 long, and the hit must not depend on that length.
  EXPECT_FLOAT_EQ(Physics::CastRay({0, 100, 0}, {0, -200, 0})->point.y, 5.5f);
  // The mask leaves out layer 3, so the ray passes through the ball and meets the ground at 1.
  EXPECT_FLOAT_EQ(Physics::CastRay({0, 100, 0}, {0, -1, 0}, 200, ~(1u << 3))->point.y, 1);
  // From a height of 100 a ray of 50 ends far above the ball.
  EXPECT_FALSE(Physics::CastRay({0, 100, 0}, {0, -1, 0}, 50));
  EXPECT_FALSE(Physics::CastRay({0, 100, 0}, {0, 1, 0}));
}

}  // namespace
}  // namespace engine
