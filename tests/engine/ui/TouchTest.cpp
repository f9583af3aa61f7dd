/*
 * Plays fingers on small canvases built from markup and checks which widget is hit and which
 * events its handlers get. The handler components write what they hear into one shared string, as
 * name and event, and the tests compare that string whole, so a missing, extra or misplaced event
 * fails alike. A test shows its markup, adds handlers to named objects, moves fingers and then
 * takes the string, which also empties it for the next step. The hit tests leave handlers out and
 * ask the event system directly for the name of the topmost object.
 */
#include "engine/input/Keyboard.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/CanvasTest.h"
#include "engine/ui/GraphicRaycaster.h"
#include "engine/ui/events/EventSystem.h"
#include "engine/ui/graphics/Image.h"

namespace engine {
namespace {

// Shared by all handler components, since they are made inside the scene and have no way back to
// the test. It outlives a test, so the fixture empties it at the start.
std::string gTold;

struct Pressable : Component, PressHandler, ClickHandler, DropHandler {
  // Each entry ends in a space, so a whole touch reads as one line, such as "row:enter row:down ".
  // The name is that of the object that holds the handler, not of the graphic that was hit.
  void Tell(std::string_view what) { gTold += fmt::format("{}:{} ", GetSceneObject().Name(), what); }
  void OnPointerDown(PointerEvent&) override { Tell("down"); }
  void OnPointerUp(PointerEvent&) override { Tell("up"); }
  void OnPointerClick(PointerEvent&) override { Tell("click"); }
  void OnDrop(PointerEvent& event) override { Tell("drop " + event.dragged->Name()); }
};
// Hears presses as well as drags, which lets a test see which of the two a touch turned into.
struct Draggable : Pressable, DragHandler {
  void OnBeginDrag(PointerEvent&) override { Tell("begin"); }
  void OnDrag(PointerEvent&) override { Tell("drag"); }
  void OnEndDrag(PointerEvent&) override { Tell("end"); }
};
// Takes no drags, so a drag that starts on it is free to go to a handler further up, as from the
// row to the list.
struct Hovered : Pressable, HoverHandler {
  void OnPointerEnter(PointerEvent&) override { Tell("enter"); }
  void OnPointerExit(PointerEvent&) override { Tell("exit"); }
};

class TouchTest : public CanvasTest {
 protected:
  TouchTest() { gTold.clear(); }
  // Reading empties the string, so each expectation covers just the events since the last one.
  static std::string Told() { return std::exchange(gTold, ""); }
  // Gives an empty name when nothing is hit, which the tests use to check places outside a widget.
  static std::string Topmost(const Vector2& place = kMiddle) {
    SceneObject* hit = EventSystem::HitTopmost(place);
    return hit ? hit->Name() : "";
  }
};

TEST_F(TouchTest, FindsTheTopmostGraphicThatIsSeenAndTakesTouches) {
  const char* leaf = "<Object name='over'><Image/></Object>";
  // Each holder stands around "over", a square of 100, and the touch is in the middle. Shifted by
  // 60, the square begins at 10 and misses; turned by 45 degrees as well, its corner reaches back
  // 70.7 and hits. A mask of 20 at 30 spans 20 to 40 and shuts the middle out, while one of 80
  // spans -10 to 70 and lets it through. Alpha 0 hides a graphic but doesn't stop touches, and a
  // sorting order counts only together with overrideSorting.
  const std::pair<const char*, const char*> cases[] = {
      {"", "over"},
      {"<RectTransform LocalScale='0 0 0'/>", "under"},
      {"<RectTransform LocalScale='1 1 0'/>", "over"},
      {"<RectTransform LocalPosition='0 0 9999'/>", "under"},
      {"<RectTransform AnchoredPosition='60 0'/>", "under"},
      {"<RectTransform AnchoredPosition='60 0' LocalAngles='0 0 45'/>", "over"},
      {"<CanvasGroup takesPointer='false'/>", "under"},
      {"<CanvasGroup Alpha='0'/>", "over"},
      {"<RectTransform AnchoredPosition='30 0' SizeDelta='20 20'/><RectMask/>", "under"},
      {"<RectTransform AnchoredPosition='30 0' SizeDelta='20 20'/><Image/><Mask/>", "under"},
      {"<RectTransform AnchoredPosition='30 0' SizeDelta='80 20'/><RectMask/>", "over"},
      {"<Canvas overrideSorting='true' sortingOrder='-1'/>", "under"},
      {"<Canvas sortingOrder='-1'/>", "over"},
      {"<Canvas/><GraphicRaycaster Enabled='false'/>", "under"},
  };
  for (auto [holder, topmost] : cases) {
    SceneObject& canvas =
        Show(fmt::format("<Object name='under'><Image/></Object><Object>{}{}</Object>", holder, leaf));
    EXPECT_EQ(Topmost(), topmost) << holder;
    // The canvas must be gone before the next case, or its graphics would still lie below the same
    // touch.
    canvas.DestroyNow();
  }
}

TEST_F(TouchTest, LayersGoByTheirOrderAndAllHitsComeTopmostFirst) {
  // "high" is the first sibling and would lie lowest by place in the tree, so only its order of 5
  // brings it to the front. The label covers the middle too but takes no pointer, and so is
  // missing from the names.
  Show(
      "<Object name='high'><Canvas overrideSorting='true' sortingOrder='5'/><Image/></Object>"
      "<Object name='low'><Canvas overrideSorting='true' sortingOrder='2'/><Image/></Object>"
      "<Object name='plain'><Image/><Object name='label'><Text takesPointer='false'/></Object></Object>");
  std::string names;
  for (const Ref<SceneObject>& hit : EventSystem::HitAll(kMiddle)) names += hit->Name() + " ";
  EXPECT_EQ(names, "high low plain ");
}

TEST_F(TouchTest, AWidgetIsFoundWhereItIsShownOnAnyScreenAndThroughACamera) {
  Camera& camera = SceneObject::Create("camera").Add<Camera>();
  camera.GetTransform().SetAngles({20, 70, 0});
  Canvas& canvas = *Show(
                        "<Object name='corner'><RectTransform AnchorMin='1 1' AnchorMax='1 1' Pivot='1 "
                        "1'/><Image/></Object>",
                        "referenceSize='1334 750' fit='Expand'")
                        .Get<Canvas>();
  // Expand takes the smaller of the two ratios to the reference size. For 2340 by 1080 these are
  // 1.75 and 1.44, so 1.44; for 1334 by 1000 they are 1 and 1.33, so 1.
  for (auto [width, height, scale] : {std::tuple(2340, 1080, 1.44f), {1334, 1000, 1.0f}}) {
    // Kind 0 draws without a camera, 1 through a perspective one and 2 through an orthographic
    // one.
    for (int kind : {0, 1, 2}) {
      canvas.camera = kind ? &camera : nullptr;
      camera.orthographic = kind == 2;
      // Each pass starts from an unturned canvas, so a turn left by the pass before can't make it
      // succeed.
      canvas.GetTransform().SetRotation(kNoRotation);
      Screen::SetResolution(width, height);
      Vector2 corner(width, height);
      // The widget is 100 units wide and hangs in the corner, so its centre lies 50 units in, or
      // 72 pixels at a scale of 1.44. The hits at 99 and 101 units then test its edge from both
      // sides.
      EXPECT_LT(glm::distance(PlaceOf("corner"), corner - 50 * scale), 0.1f);
      EXPECT_EQ(Topmost(corner - 99 * scale), "corner");
      EXPECT_EQ(Topmost(corner - 101 * scale), "");
    }
  }
}

TEST_F(TouchTest, TellsTheEventsOfATouchInOrder) {
  Show(
      "<Object name='list'><RectTransform SizeDelta='100 600'/><Image/>"
      "  <Object name='row'><RectTransform/><Object name='icon'><Image/></Object></Object></Object>"
      "<Object name='bin'><RectTransform AnchoredPosition='300 0'/><Image/></Object>");
  // The icon is the graphic that is hit, but the events go to the nearest object above it with a
  // fitting handler: presses and hovering to the row, drags to the list.
  At("list").GetSceneObject().Add<Draggable>();
  At("list/row").GetSceneObject().Add<Hovered>();
  At("bin").GetSceneObject().Add<Pressable>();

  // A move of 9 pixels is still a click and doesn't start a drag.
  Drag(kMiddle, kMiddle + Vector2(9, 0));
  EXPECT_EQ(Told(), "row:enter row:down row:up row:click row:exit ");
  Drag(kMiddle, PlaceOf("bin"), 1);
  // Once the list begins its drag, the row gets its "up" without a click. The drop reaches the bin
  // before the list hears the end, and names the dragged object.
  EXPECT_EQ(Told(), "row:enter row:down row:exit list:begin row:up list:drag bin:drop list list:end ");
  // The finger ends on the list, 200 below the middle of its height of 600. The bin that was
  // pressed still gets the "up", but no click.
  Drag(PlaceOf("bin"), kMiddle - Vector2(0, 200));
  EXPECT_EQ(Told(), "bin:down bin:up ") << "released elsewhere";
  Press(PlaceOf("bin"));
  // A cancelled touch ends like one released elsewhere: "up" comes so the widget doesn't stay
  // pressed, and the click is left out.
  Pointer::Cancel(0);
  Frame();
  EXPECT_EQ(Told(), "bin:down bin:up ");
}

TEST_F(TouchTest, WhatAppearsBelowAFingerAtRestIsEntered) {
  Show("<Object name='late'><Image/></Object>");
  SceneObject& late = At("late").GetSceneObject();
  late.Add<Hovered>();
  // The object is hidden during the press, so it is entered later but never told "down".
  late.SetActive(false);
  Press(kMiddle);
  late.SetActive(true);
  Frame();
  EXPECT_EQ(Told(), "late:enter ");
}

TEST_F(TouchTest, FingersAreFollowedEachByItselfAndNoQuickTapIsLost) {
  Show(
      "<Object name='a'><Image/></Object><Object name='b'><RectTransform AnchoredPosition='300 "
      "0'/><Image/></Object>");
  At("a").GetSceneObject().Add<Pressable>();
  At("b").GetSceneObject().Add<Pressable>();
  Press(PlaceOf("a"), 3);
  // Both taps of finger 5 are over before a frame runs. They have to be kept and played out over
  // the frames that follow, since merging them would lose a click.
  for (int tap = 0; tap < 2; ++tap) {
    Pointer::Press(5, PlaceOf("b"));
    Pointer::Release(5);
  }
  Frame();
  // The phases below are read by index, so the test stops here if a finger is missing.
  ASSERT_EQ(Pointer::TouchCount(), 2);
  // Finger 3 went down earlier and rests, while finger 5 shows its first press although it has
  // long been released.
  EXPECT_EQ(Pointer::Touches()[0].phase, TouchPhase::Stationary);
  EXPECT_EQ(Pointer::Touches()[1].phase, TouchPhase::Began);
  EXPECT_TRUE(EventSystem::IsPointerOverUi(5));
  Frames(4);
  Release(3);
  EXPECT_EQ(Told(), "a:down b:down b:up b:click b:down b:up b:click a:up a:click ");
}

TEST_F(TouchTest, ADoubleTapDoesNotHitWhatItsFirstHalfUncovers) {
  // Its click hides the object and tells nothing, so the string shows only "down" and "up" for it.
  struct Closing : Pressable {
    void OnPointerClick(PointerEvent&) override { GetSceneObject().SetActive(false); }
  };
  Show(
      "<Object name='under'><Image/></Object>"
      "<Object name='beside'><RectTransform AnchoredPosition='104 0'/><Image/></Object>"
      "<Object name='cross'><RectTransform SizeDelta='100 20'/><Image/></Object>");
  for (const char* name : {"under", "beside"}) At(name).GetSceneObject().Add<Pressable>();
  At("cross").GetSceneObject().Add<Closing>();
  // At 45 from the middle the touch is on the cross and on "under", both reaching to 50, but not
  // yet on "beside", which begins at 54.
  const Vector2 edge = kMiddle + Vector2(45, 0);
  Tap(edge);
  // The cross is gone by now and "under" lies bare, yet it must not hear this tap.
  Tap(edge);
  EXPECT_EQ(Told(), "cross:down cross:up ");
  Frames(8);
  Tap(edge);
  // At 65 the finger is on "beside". This tap follows as quickly as the one above but counts,
  // since nothing was uncovered in between.
  Tap(edge + Vector2(20, 0));
  EXPECT_EQ(Told(), "under:down under:up under:click beside:down beside:up beside:click ")
      << "both lay there all the time";
}

TEST_F(TouchTest, AHandlerMayEndItsObjectOrRaiseAnError) {
  struct Fatal : Component, PressHandler {
    void OnPointerDown(PointerEvent&) override {
      // The object ends inside its own handler and the error comes on top, so the dispatch has to
      // survive both at once. The Draggable on the same object must hear nothing afterwards,
      // neither the press nor the drag.
      GetSceneObject().DestroyNow();
      throw Error("pressed too hard");
    }
  };
  Show("<Object name='a'><Image/></Object>");
  At("a").GetSceneObject().Add<Fatal>();
  At("a").GetSceneObject().Add<Draggable>();
  Drag(kMiddle, kMiddle + Vector2(40, 0));
  EXPECT_TRUE(Logged("pressed too hard"));
  EXPECT_EQ(Told(), "");
}

TEST_F(TouchTest, AKeyGoesDownInOneFrame) {
  // The key is never let go, so the second frame tells "is down" from "went down".
  Keyboard::SetDown(KeyCode::J, true);
  Frame();
  EXPECT_TRUE(Keyboard::WentDown(KeyCode::J));
  Frame();
  EXPECT_TRUE(Keyboard::IsDown(KeyCode::J) && !Keyboard::WentDown(KeyCode::J));
}

}  // namespace
}  // namespace engine
