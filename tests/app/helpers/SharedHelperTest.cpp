/*
 * Checks helpers that game code shares, from areas, paths and moves to sorting orders, buttons,
 * effects, layers, pings and shaking. Where time matters, a test builds a small scene, starts
 * something and runs frames by hand up to a point where it should or should not be over. Pings and
 * the shake detection live in static state, so their tests set it to a known start first.
 */
#include "EngineTest.h"
#include "app/events/ClientEventManager.h"
#include "app/objects/ComponentEx.h"
#include "app/objects/TransformEx.h"
#include "app/scripting/LuaManager.h"
#include "app/tools/GameTools.h"
#include "engine/core/math/Random.h"
#include "engine/device/Phone.h"
#include "engine/render/Layers.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ScrollRect.h"
#include "engine/ui/graphics/Image.h"
#include "render/effects/NcDelay.h"
#include "ui/widgets/effects/SortingLayer.h"
#include "ui/widgets/pointer/UGUIButtonScale.h"
#include "ui/widgets/pointer/UGUIEventListener.h"

namespace game {
namespace {

class SharedHelperTest : public EngineTest {};

TEST_F(SharedHelperTest, AreasContainTheirBounds) {
  EXPECT_TRUE(GameTools::InCircle({1, 1}, 0, {1, 1}));
  EXPECT_TRUE(GameTools::InCircle({0, 0}, 5, {3, 4}));
  // Comparing squares alone would let -1 pass as 1, so a negative radius has to be ruled out by
  // itself.
  EXPECT_FALSE(GameTools::InCircle({0, 0}, -1, {0, 0}));
  EXPECT_TRUE(GameTools::InRing({0, 0}, 2, 5, {3, 4}));
  EXPECT_FALSE(GameTools::InRing({0, 0}, 5, 2, {3, 0}));
  // The corners may run round either way, so the check must not rely on one direction.
  for (bool reversed : {false, true}) {
    std::vector<Vector2> corners{{0, 0}, {4, 0}, {4, 2}, {0, 2}};
    if (reversed) std::ranges::reverse(corners);
    auto inside = [&](Vector2 point) {
      return GameTools::InRect(point, corners[0], corners[1], corners[2], corners[3]);
    };
    EXPECT_TRUE(inside({4, 1}) && inside({1, 1}) && inside({0, 0}));
    EXPECT_FALSE(inside({4.1f, 1}) || inside({1, -0.1f}));
  }
  // A point 3 away from the origin, turned by so many degrees from forward. A sector of 90 reaches
  // 45 to either side, so 44.9 is in and 46 is out.
  auto at = [](float degrees, float y) {
    return Vector3(3 * std::sin(glm::radians(degrees)), y, 3 * std::cos(glm::radians(degrees)));
  };
  EXPECT_TRUE(GameTools::InSector(Vector3(0), kForward, 4, 90, at(44.9f, 0)));
  EXPECT_FALSE(GameTools::InSector(Vector3(0), kForward, 4, 90, at(46, 0)));
  // The 2D check leaves out the height; in space the point is some 50 away, beyond the radius of
  // 4.
  EXPECT_TRUE(GameTools::InSector2D(Vector3(0), kForward, 4, 90, at(10, 50)));
  EXPECT_FALSE(GameTools::InSector(Vector3(0), kForward, 4, 90, at(10, 50)));
}

TEST_F(SharedHelperTest, JitteredPathsKeepTheirEnds) {
  Random::Seed(7);
  Vector3 end{10, 0, 0};
  EXPECT_EQ(GameTools::GetRandomPathBetween2Points(Vector3(0), end, 1, 1),
            (std::vector<Vector3>{Vector3(0), end}));
  const std::vector<Vector3>& path = GameTools::GetRandomLockYPathBetween2Points(Vector3(0), end, 4, 1);
  ASSERT_EQ(path.size(), 5u);
  for (size_t i = 1; i < 4; ++i) {
    // Four steps over 10 put the inner points at 2.5, 5 and 7.5, each moved by 1 at most.
    EXPECT_LE(std::abs(path[i].x - 2.5f * float(i)), 1);
    EXPECT_EQ(path[i].y, 0);
  }
  EXPECT_EQ(path.back(), end);
  EXPECT_TRUE(GameTools::GetRandomPathBetween2Points(end, end, 4, 1).empty());
}

TEST_F(SharedHelperTest, KeepMarkersDifferByFamily) {
  Transform& transform = SceneObject::Create("object").GetTransform();
  transform.SetLocalPosition({7, 8, 9});
  // Here -1 means keep. For ComponentEx below it is a plain coordinate, and the largest float
  // means keep, so the two helpers can't be swapped without changing the arguments.
  TransformEx::SetPosition(transform, -1, 5, -1);
  EXPECT_EQ(transform.LocalPosition(), Vector3(7, 5, 9));
  constexpr float keep = std::numeric_limits<float>::max();
  ComponentEx::SetPosition(transform, -1, keep, keep);
  EXPECT_EQ(transform.LocalPosition(), Vector3(-1, 5, 9));
}

TEST_F(SharedHelperTest, CurvedMovesPassTheMiddleAndEndAtTheEnd) {
  Transform& transform = SceneObject::Create("object").GetTransform();
  int bounced = 0;
  ComponentEx::MoveLocalPath(transform, {5, 5, 0}, {10, 0, 0}, 1);
  // 16 frames are about half of the second, where the path passes its middle point; 17 more carry
  // it to the end.
  Frames(16);
  EXPECT_LT(glm::distance(transform.LocalPosition(), Vector3(5, 5, 0)), 0.3f);
  Frames(17);
  EXPECT_EQ(transform.LocalPosition(), Vector3(10, 0, 0));
  ComponentEx::MoveLocal(transform, 0, 0, 0, 0.5f, [&] { ++bounced; });
  Frames(20);
  EXPECT_EQ(bounced, 1);
  EXPECT_EQ(transform.LocalPosition(), Vector3(0));
}

TEST_F(SharedHelperTest, SortingOrdersKeepTheirPlaceAmongTheirOwn) {
  SceneObject& root = SceneObject::Create("root");
  std::vector<Renderer*> renderers;
  for (int order : {2005, 7, -5}) {
    renderers.push_back(&SceneObject::Create("effect", &root.GetTransform()).Add<Renderer>());
    renderers.back()->sortingOrder = order;
  }
  auto orders = [&] {
    std::vector<int> found;
    for (Renderer* renderer : renderers) found.push_back(renderer->sortingOrder);
    return found;
  };
  // An order keeps its offset when it moves to the new parent: 2005 becomes 3000 + 5, 7 becomes
  // 3007 and -5 becomes 2995.
  GameTools::SetRendererOrderByParent(&root, 3000);
  EXPECT_EQ(orders(), (std::vector<int>{3005, 3007, 2995}));
  GameTools::SetRendererOrder(&root, 0);
  // From equal orders it counts up in tens, in the order of the tree.
  GameTools::SetRendererOrderByParentAdd(&root);
  EXPECT_EQ(orders(), (std::vector<int>{10, 20, 30}));

  auto& layer = renderers[1]->GetSceneObject().Add<SortingLayer>();
  layer.ModifySortIndex(4002);
  // Only the object with a SortingLayer is moved, from 4002 to 3002; the others keep 10 and 30.
  GameTools::SetSortingLayerOrderByParent(&root, 3000);
  EXPECT_EQ(orders(), (std::vector<int>{10, 3002, 30}));
}

TEST_F(SharedHelperTest, AGrayButtonMayStillReportClicks) {
  SceneObject& object = SceneObject::Create("button");
  Image& image = object.Add<Image>();
  Button& button = object.Add<Button>();
  auto& listener = object.Add<UGUIEventListener>();
  // The last argument says whether the listener is cut off too: with false the Button is disabled
  // but clicks are still heard.
  GameTools::SetButtonGray(&image, true, false);
  EXPECT_TRUE(GameTools::GetButtonGray(&image));
  EXPECT_TRUE(listener.Enabled());
  EXPECT_FALSE(button.Enabled());
  GameTools::SetButtonGray(&image, true, true);
  EXPECT_FALSE(listener.Enabled());
  GameTools::SetButtonGray(&image, false, true);
  EXPECT_FALSE(GameTools::GetButtonGray(&image));
  EXPECT_TRUE(listener.Enabled() && button.Enabled());
}

TEST_F(SharedHelperTest, AButtonThatTurnsGrayWhileItIsHeldShrinksBack) {
  SceneObject& object = SceneObject::Create("button");
  Image& image = object.Add<Image>();
  UGUIButtonScale& scale = object.Add<UGUIButtonScale>();
  scale.OnPress();
  Frames(10);
  EXPECT_GT(object.GetTransform().LocalScale().x, 1);
  // No release comes here, so turning gray has to undo the growth by itself.
  GameTools::SetButtonGray(&image, true, true);
  Frames(10);
  EXPECT_EQ(object.GetTransform().LocalScale().x, 1);
}

TEST_F(SharedHelperTest, ScrollListenersAreFoundAgainByTheirCallback) {
  ScrollRect& scroll = SceneObject::Create("scroll").Add<ScrollRect>();
  scroll.content = &SceneObject::Create("content", &scroll.GetTransform()).Add<RectTransform>();
  scroll.content->SetSizeDelta({100, 500});
  int calls = 0;
  // Kept in a variable because the removal finds the listener by the callback that was added. The
  // second removal finds nothing and changes nothing.
  VoidDelegate callback = [&] { ++calls; };
  GameTools::ScrollonValueChangedAddListen(scroll, callback);
  scroll.SetScrollPosition({0, 0.5f});
  Frame();
  GameTools::ScrollonValueChangedRemoveListener(scroll, callback);
  GameTools::ScrollonValueChangedRemoveListener(scroll, callback);
  scroll.SetScrollPosition({0, 0});
  Frame();
  EXPECT_EQ(calls, 1);
}

TEST_F(SharedHelperTest, ReplayedEffectsLeaveDelayedPartsToTheirDelay) {
  SceneObject& effect = SceneObject::Create("effect");
  SceneObject& delay = SceneObject::Create("delay", &effect.GetTransform());
  SceneObject& later = SceneObject::Create("later", &delay.GetTransform());
  auto& parts = delay.Add<NcDelay>();
  parts.mDelayTime = 1;
  // The null entry must be passed over.
  parts.mDelayTarget = {&later, nullptr};
  Frame();
  EXPECT_FALSE(later.IsSelfActive());
  Frames(33);
  EXPECT_TRUE(later.IsSelfActive());
  delay.SetActive(false);
  effect.SetActive(false);
  GameTools::ResumeEffect(effect.GetTransform());
  EXPECT_TRUE(effect.IsActive() && delay.IsActive());
  // ResumeEffect turns the effect and its delay on again but must leave this part to NcDelay.
  EXPECT_FALSE(later.IsSelfActive());
  Frames(15);
  effect.SetActive(false);  // before its time: the next one waits in full
  GameTools::ResumeEffect(effect.GetTransform());
  // This makes 25 frames since the new start but 40 since the one before, so a wait that had
  // carried on would be over by now.
  Frames(25);
  EXPECT_FALSE(later.IsSelfActive());
  Frames(8);
  EXPECT_TRUE(later.IsActive());

  for (int frames : {5, 15}) {  // cut short, and played again before its delay would have been over
    delay.SetActive(false);
    effect.SetActive(false);
    Frames(frames);
    GameTools::ResumeEffect(effect.GetTransform());
    Frames(5);
  }
  // This makes 23 frames since the last start and 43 since the one before, whose wait would have
  // switched the part on already if it were still running.
  Frames(18);
  EXPECT_FALSE(later.IsSelfActive());
  Frames(10);
  EXPECT_TRUE(later.IsActive());
}

TEST_F(SharedHelperTest, LayersReachTheTreeButForWalls) {
  Layers::Define({{5, "UI"}, {20, "InVisible"}});
  SceneObject& root = SceneObject::Create("root");
  SceneObject& wall = SceneObject::Create("AirWall", &root.GetTransform());
  SceneObject& leaf = SceneObject::Create("leaf", &wall.GetTransform());
  GameTools::SetLayer(root.GetTransform(), 9);
  // The sum is 9 + 0 + 9: the wall keeps its layer, but its child is still reached.
  EXPECT_EQ(root.Layer() + wall.Layer() + leaf.Layer(), 18);
  leaf.SetActive(false);
  // Going by name, this one takes the wall along but passes over what is inactive, so the leaf
  // stays at 9.
  GameTools::SetTransformLayer(root, "UI");
  EXPECT_EQ(wall.Layer(), 5);
  EXPECT_EQ(leaf.Layer(), 9);
}

TEST_F(SharedHelperTest, TheCapitalBarHearsOfTheTab) {
  SceneObject& launch = SceneObject::Create("Launch");
  launch.Add<ClientEventManager>();
  // The event carries a Lua table, so the Lua side has to be there as well.
  launch.Add<LuaManager>();
  Value heard;
  ClientEventManager::Instance->AddEventListener("ChangeUICapitalByTabs",
                                                 [&](const Value& tab) { heard = tab; });
  GameTools::SendTabCapital(3, "StorePanel");
  auto tab = heard.As<Own<script::Table>>();
  EXPECT_EQ(tab->Get<std::string>("panel_name"), "StorePanel");
  EXPECT_EQ(tab->Get<int>("tab_id"), 3);
}

TEST_F(SharedHelperTest, PingsAreJudgedBeforeTheyAreClamped) {
  GameTools::mLastPings.clear();
  EXPECT_EQ(GameTools::GetMeanValuePingTimeMS(), 0);
  struct {
    int ping, level;
  } cases[] = {{199, 3}, {200, 2}, {399, 2}, {400, 1}, {5000, 1}};
  // Below 200 is level 3, below 400 level 2, and from there on level 1. The time kept is cut off
  // at 2000, as the 5000 shows.
  for (auto [ping, level] : cases) {
    GameTools::SetPing(ping);
    EXPECT_EQ(GameTools::GetPing(), level) << ping;
  }
  EXPECT_EQ(GameTools::GetPingTimeMS(), 2000);
  for (int i = 0; i < 9; ++i) GameTools::SetPing(15);
  // The mean covers the last ten, so the pings from above have dropped out: 9 * 15 + 24 = 159, and
  // 159 / 10 = 15.
  GameTools::SetPing(24);
  EXPECT_EQ(GameTools::GetMeanValuePingTimeMS(), 15);  // of ten, without the remainder
}

TEST_F(SharedHelperTest, OnlyARisingAccelerationIsAShake) {
  int shakes = 0;
  Phone::acceleration = Vector3(0);
  GameTools::mOldAcceleration = Vector3(0);
  GameTools::RegisterShakeDevice([&] { ++shakes; });
  // Taken by size without the sign, 0.9 and 1.1 rise above the value before them while 1.0 and 0
  // fall, which makes two shakes.
  for (float x : {0.9f, -1.1f, -1.0f, 0.0f}) {
    Phone::acceleration.x = x;
    GameTools::UpdateShake();
  }
  EXPECT_EQ(shakes, 2);
  // The callback refers to a local of this test, so it must not stay registered beyond it.
  GameTools::UnregisterShakeDevice();
  Phone::acceleration.x = 5;
  GameTools::UpdateShake();
  EXPECT_EQ(shakes, 2);
}

}  // namespace
}  // namespace game
