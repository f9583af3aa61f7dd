/*
 * Walks the role through a running game and checks where it ends up and what the walk leaves
 * behind. SetUp counts AutoWalkArrived events in arrivals, WalkTo hands a target to
 * FindPathManager, and Play or PlayUntil lets the game run before positions, panels and the path
 * state are read. The count is not reset within a test, so a second successful walk waits for 2.
 */
#include "Lua.h"
#include "app/events/ClientEventManager.h"
#include "camera/CameraManager.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "ui/panels/GUIManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/GameTest.h"
#include "world/loading/GameSceneManager.h"
#include "world/paths/FindPathManager.h"
#include "world/weather/BoxRain.h"

namespace game {
namespace {

class RoleInTheWorldTest : public GameTest {
 protected:
  using Json = nlohmann::json;

  void SetUp() override {
    GameTest::SetUp();
    ClientEventManager::Instance->AddEventListener("AutoWalkArrived", [this](const Value&) { ++arrivals; });
  }
  static RoleObject& Role() { return *UnitObjectManager::Instance->mRoleObject; }
  static void WalkTo(const Vector3& target, const std::string& panel = "", int scene = 0) {
    FindPathManager::Instance->FindPathByLua(FindPathType_Reach_Open_Panel, 0, target, scene, {}, {}, panel,
                                             false, {});
  }

  int arrivals = 0;
};

TEST_F(RoleInTheWorldTest, ScriptsWalkTheRoleOntoTheBridgeAndOpenThePanel) {
  WalkTo({-35, 3, 26}, "ReconnectionWaitPanel");
  // The path info exists only while the walk is pending: the script reads it here, and after the
  // arrival it must be gone.
  Lua("assert(FindPathManager.Instance.mCurrFindPathInfo.auto == true)");
  ASSERT_TRUE(PlayUntil([&] { return arrivals == 1; }));
  EXPECT_LT(glm::distance(Role().Position(), {-35, 3, 26}), 1.5f);
  EXPECT_TRUE(GUIManager::Instance->HasView("ReconnectionWaitPanel"));
  EXPECT_FALSE(FindPathManager::Instance->mCurrFindPathInfo);
  // A walk of no length must still report its arrival, otherwise whoever waits for the event would
  // wait forever.
  WalkTo(Role().Position());
  EXPECT_TRUE(PlayUntil([&] { return arrivals == 2; })) << "it stands there already";
}

TEST_F(RoleInTheWorldTest, AWalkCanBeStopped) {
  WalkTo({40, 0, 40});
  Play(1);
  FindPathManager::Instance->LuaStopAutoMove();
  Play(10);
  // The target is about 42 away from the start at (10, 0, 10). Play(1) covers 2.5 to 7.5 of that,
  // and the ten after the stop must add nothing beyond this range.
  EXPECT_NEAR(glm::distance(Role().Position(), {10, 0, 10}), 5, 2.5);
}

TEST_F(RoleInTheWorldTest, AWalkWaitsForItsSceneWhileTheRoleTravelsThere) {
  // The plan names scene 1002 while the role is still in 1001, so it is stored and no walk begins
  // yet. The nil panel must also read back as nil in the script.
  const std::string plan = R"(
    FindPathManager.Instance:SetLuaFindPathData(1, 0, Vector3(8, 0, 8), 1002, nil, nil, nil, false, ObjID.zero)
    assert(FindPathManager.Instance.mCurrFindPathInfo.panel == nil))";
  Lua(plan);
  ASSERT_TRUE(GoToScene(1002));  // by other means, so the journey was refused
  Play(5);
  EXPECT_FALSE(Role().IsFindingPath());
  EXPECT_EQ(arrivals, 0);

  ASSERT_TRUE(GoToScene(1001));
  Lua(plan);
  // This flag is the one difference from the first half: with it set before the scene changes, the
  // stored plan is taken up on arrival in 1002.
  Role().SetIsTransfer(true);
  ASSERT_TRUE(GoToScene(1002));
  ASSERT_TRUE(PlayUntil([&] { return arrivals == 1; }));
  EXPECT_LT(glm::distance(Role().Position(), {8, 0, 8}), 1.5f);
}

TEST_F(RoleInTheWorldTest, AnAirWallEndsAWalkUntilItIsGone) {
  WalkTo({58, 0, 10});
  Play(15);
  // The way to x 58 is cut off near x 49. The walk ends there without an arrival, so the count is
  // still 0 and the next walk brings it to 1.
  EXPECT_NEAR(Role().Position().x, 49, 1.2);
  EXPECT_FALSE(Role().IsFindingPath());
  EXPECT_EQ(arrivals, 0);

  SceneObject::Find("AirWall")->SetActive(false);
  WalkTo({58, 0, 10});
  EXPECT_TRUE(PlayUntil([&] { return arrivals == 1; }));
}

TEST_F(RoleInTheWorldTest, AWalkToAnotherSceneBeginsWithTheJourney) {
  constexpr int kForest = 1002;
  WalkTo({6, 0, 4}, "ReconnectionWaitPanel", kForest);
  ASSERT_TRUE(PlayUntil([&] { return arrivals == 1; }));
  EXPECT_EQ(GameSceneManager::Instance->SceneId, kForest);
  EXPECT_TRUE(GUIManager::Instance->HasView("ReconnectionWaitPanel"));
}

TEST_F(RoleInTheWorldTest, TheRainStaysOutsideTheShelter) {
  Order({{"do", "weather"}, {"to", "rain"}});
  WalkTo({-20, 0, 40});
  ASSERT_TRUE(PlayUntil([&] { return arrivals == 1; }));
  EXPECT_TRUE(Role().mInDoor);
  Vector3 away = BoxRain::Instance->GetTransform().Position() - Role().Position();
  // Height is left out, because the rain box hangs above the role and that difference alone could
  // satisfy the check.
  EXPECT_GT(std::hypot(away.x, away.z), 7);
  WalkTo({-10, 0, 40});
  ASSERT_TRUE(PlayUntil([&] { return arrivals == 2; }));
  EXPECT_FALSE(Role().mInDoor);
}

TEST_F(RoleInTheWorldTest, TheRoleClimbsByAHandleHangsAndClimbsDown) {
  const std::string handle = "ClimbPanel/Handle";
  const Vector3 top{-29.5f, 3, 15};
  // Hanging is judged by position alone, within 0.01 of the top, so any fall or climb down makes
  // it false.
  auto hangs = [&] { return glm::distance(Role().Position(), top) < 0.01f; };
  WalkTo({top.x, 0, top.z});
  TapWhenFree(handle);
  ASSERT_TRUE(PlayUntil(hangs));
  Play(3);
  EXPECT_LT(Role().Transform()->Forward().x, -0.99f) << "away from the ledge";
  // He faces towards negative x, so a camera with a larger x than his is at his back.
  EXPECT_GT(CameraManager::Instance->mCurrentCamera->GetTransform().Position().x, top.x) << "behind him";
  const Json hit{{"do", "hurt"}, {"id", {1, 1}}, {"by", {1, 1}}, {"skill", 20010101}};
  // Either mishap must end the hang, and the same handle must bring him up again. Each round ends
  // with him hanging, which the climb down below relies on.
  for (const Json& mishap : {Json{{"do", "drop"}}, hit}) {
    Order(mishap);
    ASSERT_TRUE(PlayUntil([&] { return !hangs(); })) << mishap;
    TapWhenFree(handle);
    ASSERT_TRUE(PlayUntil(hangs)) << mishap;
  }
  EXPECT_TRUE(PlayUntil([&] { return TextAt(handle + "/Text") == "Climb down"; }));
  TapWhenFree(handle);
  ASSERT_TRUE(PlayUntil([&] { return !hangs(); }));
  EXPECT_NEAR(Role().Position().y, 0, 0.01f);
  WalkTo({-20, 0, 15});
  EXPECT_TRUE(PlayUntil([&] { return !Widget(handle); }));
}

}  // namespace
}  // namespace game
