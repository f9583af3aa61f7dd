/*
 * Builds a small card table out of bare scene objects and plays on it with raw pointer events. The
 * drag component sits on the object of a camera that looks straight down, and it reports through
 * named events, which the test gathers in order into one string. The first two gestures empty that
 * string after checking it, so that the next gesture is judged by its own events.
 */
#include "features/store/draws/DrawCardDrag.h"

#include "EngineTest.h"
#include "app/events/ClientEventManager.h"
#include "engine/device/Screen.h"
#include "engine/input/Pointer.h"
#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"

namespace game {

using DrawCardDragTest = EngineTest;

TEST_F(DrawCardDragTest, ADraggedCardRidesOnTheOthersAndATappedOneIsChosen) {
  std::string heard;
  auto& events = SceneObject::Create("Launch").Add<ClientEventManager>();
  for (std::string name : {"DragDrawCard", "DrawCardDragTip", "DrawCardDIYFinish"})
    events.AddEventListener(name, [&heard, name](const Value&) { heard += name + " "; });
  auto slab = [](const char* name, const Vector3& place, float width) -> SceneObject& {
    SceneObject& object = SceneObject::Create(name);
    object.GetTransform().SetPosition(place);
    object.Add<BoxCollider>().SetSize({width, 0.02f, width});
    return object;
  };
  // The area's centre lies half its thickness below zero, so its top is at y = 0 and the cards,
  // centred at 0.01, rest on it.
  slab("DragArea", {0, -0.01f, 0}, 5).SetLayer(17);
  slab("DragCard_2", {0.3f, 0.01f, 0}, 0.2f);
  SceneObject& card = slab("DragCard_1", {0, 0.01f, 0}, 0.2f);
  SceneObject::Create("1", &card.GetTransform());
  SceneObject& eye = SceneObject::Create("Eye");
  eye.GetTransform().SetPosition({0, 1, 0});
  eye.GetTransform().SetLocalAngles({90, 0, 0});
  Camera& camera = eye.Add<Camera>();
  auto& drag = eye.Add<DrawCardDrag>();
  Frames(2);

  Vector2 middle = camera.WorldToScreen({0, 0, 0}), beside = camera.WorldToScreen({0.3f, 0, 0});
  // It stays down to the end, so the card's gestures have to be told apart from it by pointer id.
  Pointer::Press(7, {1, 1});  // a thumb rests at the edge
  Frame();
  Pointer::Press(0, middle);
  Frames(2);
  // A cancelled press leaves just the event of its start: neither a drop nor a choice follows.
  Pointer::Cancel(0);
  Frames(2);
  EXPECT_EQ(std::exchange(heard, ""), "DragDrawCard ");
  Pointer::Press(0, middle);
  Frames(2);
  Pointer::Move(0, beside);
  Frames(60);
  Pointer::Release(0);
  Frames(2);
  EXPECT_EQ(std::exchange(heard, ""), "DragDrawCard DrawCardDragTip ");
  EXPECT_NEAR(card.GetTransform().Position().x, 0.3f, 0.01f);
  // The other card's top is at 0.01 + 0.02 / 2 = 0.02, and the dropped card lies offsetY above
  // that.
  EXPECT_NEAR(card.GetTransform().Position().y, 0.02f + drag.offsetY, 0.001f);

  Pointer::Press(0, beside);
  Frames(2);
  // A move of 39 pixels still counts as a tap, so the card is chosen instead of dropped.
  Pointer::Move(0, beside + Vector2(39, 0));
  Frames(2);
  Pointer::Release(0);
  Frames(2);
  EXPECT_EQ(heard, "DragDrawCard DrawCardDIYFinish ");
  EXPECT_FALSE(drag.Enabled());
  EXPECT_TRUE(card.Get<Collider>()->Enabled());
}

}  // namespace game
