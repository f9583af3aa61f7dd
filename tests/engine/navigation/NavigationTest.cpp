/*
 * Bakes a navigation mesh from simple colliders and asks it for paths, nearest points and the walk
 * of an agent. The fixture writes the baked mesh to bytes and reads it back for its surface, so
 * the searches also test the stored form. The last test goes through the packer instead and checks
 * that the mesh follows changes in the colliders it was baked from.
 */
#include "engine/navigation/Navigation.h"

#include <gmock/gmock.h>

#include "AllocationCount.h"
#include "EngineTest.h"
#include "PackedContent.h"
#include "engine/assets/AssetBundle.h"
#include "engine/navigation/NavigationAgent.h"
#include "engine/navigation/NavigationBaker.h"
#include "engine/navigation/NavigationSurface.h"
#include "engine/physics/Scenery.h"

namespace engine {
namespace {

using Outcome = NavigationPath::Status;

// A yard with a thick wall, a ramp up to a terrace, a bridge of its own area to a garden, and an island.
class NavigationTest : public EngineTest {
 protected:
  NavigationTest() {
    Transform* root = &SceneObject::Create("colliders").GetTransform();
    AddBox({-10, -1, -10}, {10, 0, 10}, root);
    AddBox({-6, -0.5f, -6}, {-2, 4, 6}, root);
    // At 30 degrees, 6 units of ramp rise 3 and cover about 5.2, so it ends at x = 15.2 and height
    // 3, where the terrace begins. At x = 12 its height is 2 · tan 30° = 1.155, a number used
    // further down.
    AddRamp({10, 0, 0}, 30, 6, root);
    AddBox({15.15f, 2, -3}, {22, 3, 3}, root);
    AddBox({-2, -1, 10}, {2, 0, 14}, root).GetSceneObject().Add<NavigationArea>().name = "FindPath";
    AddBox({-5, -1, 14}, {5, 0, 20}, root);
    // Four units of nothing lie between this island and the yard.
    AddBox({-5, -1, -20}, {5, 0, -14}, root);
    // This trigger and the ignored box below span the whole yard between the wall and the ramp. If
    // either counted as an obstacle, the terrace could not be reached.
    AddBox({2, 0, -10}, {3, 4, 10}, root).SetIsTrigger(true);
    AddBox({4, 0, -10}, {5, 4, 10}, root).GetSceneObject().Add<NavigationArea>().ignored = true;
    baked = BakeNavigation(root->GetSceneObject()).Write();
    surface.mesh = Make<NavigationMesh>(baked, "yard");
  }

  // Starts west of the wall and writes into the same path each time, so that a later search can
  // reuse its memory.
  Outcome Find(const Vector3& to, uint32_t areas = Navigation::kAllAreas) {
    Navigation::FindPath({-8, 0, 0}, to, areas, path);
    return path.status;
  }

  std::string baked;
  NavigationSurface& surface = SceneObject::Create("surface").Add<NavigationSurface>();
  NavigationPath path;
};

TEST_F(NavigationTest, PathsAreCompletePartialOrInvalid) {
  EXPECT_EQ(Find({20, 3, 0}), Outcome::Complete);
  EXPECT_LT(glm::distance(path.corners.back(), Vector3(20, 3, 0)), 0.2f);
  // The wall ends at z = 6 and -6, so the first turn must lie beyond one of these.
  EXPECT_GT(std::abs(path.corners.at(1).z), 6) << "round the wall";
  EXPECT_EQ(Find({-8, 0, 0}), Outcome::Complete);
  EXPECT_EQ(path.corners.size(), 1u);
  EXPECT_EQ(Find({-6.1f, 0, 0}), Outcome::Complete) << "hard by the wall";

  EXPECT_EQ(Find({0, 0, -17}), Outcome::Partial);
  // A partial path leads as near as it can. The yard ends at -10, and the walkable part about half
  // a unit before that.
  EXPECT_NEAR(path.corners.back().z, -9.5f, 0.3f);
  // Without the area of the bridge the garden is out of reach. An unknown name in the mask, as
  // below, does no harm.
  EXPECT_EQ(Find({0, 0, 17}, Navigation::AreaMask({"Walkable"})), Outcome::Partial);
  // Counting begins once the path has been used, so the memory it has grown by then is not
  // included.
  AllocationCount allocations;
  EXPECT_EQ(Find({0, 0, 17}, Navigation::AreaMask({"Walkable", "FindPath", "Unknown"})), Outcome::Complete);
  EXPECT_EQ(allocations.Since(), 0u);

  // Within the wall, beside everything, high above the yard, and no number at all.
  for (Vector3 nowhere : {Vector3(-4, 0, 0), Vector3(50, 0, 0), Vector3(0, 9, 0), Vector3(NAN)})
    EXPECT_EQ(Find(nowhere), Outcome::Invalid);
  surface.SetEnabled(false);
  EXPECT_EQ(Find({0, 0, 0}), Outcome::Invalid);
}

TEST_F(NavigationTest, TheNearestPointIsWithinTheDistance) {
  EXPECT_NEAR(Navigation::NearestPoint({12, 1.5f, 0}, 1).value().y, 1.155f, 0.2f);
  EXPECT_TRUE(Navigation::NearestPoint({-10.3f, 0, 0}, 1));
  // The walkable part begins near x = -9.5, about 0.8 away. With 0.9 of height added the distance
  // is about 1.2, more than the 1 allowed.
  EXPECT_FALSE(Navigation::NearestPoint({-10.3f, 0.9f, 0}, 1));
}

TEST_F(NavigationTest, AnAgentWalksWaitsAndArrives) {
  auto& agent = SceneObject::Create("guard").Add<NavigationAgent>();
  Transform& place = agent.GetTransform();
  agent.speed = 4;
  ASSERT_TRUE(agent.SetDestination({20, 3, 0}));
  // Three seconds at speed 4 are 12 units, measured across the ground and not along the slope. The
  // 32 stopped frames add nothing.
  Frames(96);
  agent.isStopped = true;
  Frames(32);
  EXPECT_LT(glm::distance(place.Position(), Vector3(12, 1.155f, 0)), 0.25f) << "on the ramp";
  EXPECT_NEAR(place.Angles().y, 90, 3);
  agent.isStopped = false;
  // Eight units remain, which take 64 frames: after 60 the agent is still on its way, after 66 it
  // has arrived.
  Frames(60);
  EXPECT_TRUE(agent.HasPath());
  Frames(6);
  EXPECT_FALSE(agent.HasPath());
  EXPECT_FLOAT_EQ(place.Position().x, 20);
}

TEST_F(NavigationTest, DamageIsAnErrorThatNamesTheFile) {
  BakedNavigation astray = BakedNavigation::Read(baked);
  // Points to a neighbour far beyond the polygons there are, in data that is otherwise well
  // formed.
  astray.polygons[0].neighbours[0] = 30000;
  for (const std::string& bytes : {baked.substr(0, baked.size() / 2), astray.Write(), std::string("<Mesh/>")})
    EXPECT_THAT([&] { NavigationMesh(bytes, "maps/yard"); },
                testing::ThrowsMessage<Error>(testing::StartsWith("maps/yard: damaged")));
}

TEST(NavigationPackingTest, ThePackerBakesAgainWhenAColliderChanges) {
  PackedContent content;
  content.Add("Map/Ways.xml", R"(<NavigationMesh from="Map/Colliders"/>)");
  content.Add("Map/Colliders.xml", R"(<Template><Object layer="Ground"><Transform LocalPosition="0 2 0"/>
      <MeshCollider Mesh="Map/Floor"/><AirWallCollision/></Object></Template>)");
  // Only the floor changes, which the navigation mesh uses by way of the colliders; Pack must
  // still bake again. A floor of 10 reaches to 5 and misses the point at 10, while one of 30
  // reaches to 15. The height of 2 comes from the transform.
  for (float size : {10, 30}) {
    content.Add("Map/Floor.xml", fmt::format(R"(<Mesh><Plane size="{0} 1 {0}"/></Mesh>)", size));
    ASSERT_EQ(content.Pack(), "");
    Own<Object> mesh = AssetBundle::Open(content.Bundle("map/ways"))->Load("ways");
    EXPECT_EQ(dynamic_cast<NavigationMesh&>(*mesh).NearestPoint({10, 2, 0}, 0.2f, ~0u).has_value(),
              size == 30);
  }
  // This mesh offers nothing to walk on, so packing fails and names the file that asked for the
  // baking.
  content.Add("Map/Floor.xml", R"(<Mesh><Quad/></Mesh>)");
  EXPECT_THAT(content.Pack(), testing::HasSubstr("Map/Ways.xml: there is no ground"));
}

}  // namespace
}  // namespace engine
