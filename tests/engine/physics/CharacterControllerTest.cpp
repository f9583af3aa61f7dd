/*
 * Drives a character capsule through small scenes of boxes and triangles and checks where it ends,
 * which collision flags its moves return and which colliders it reports. The fixture builds floor
 * and character anew for a test, which then adds obstacles, moves the character singly or through
 * Walk and compares its place by IsAt. A move starts where the one before it ended, so the order
 * of moves within a test matters.
 */
#include "engine/physics/CharacterController.h"

#include <set>

#include "AllocationCount.h"
#include "EngineTest.h"
#include "engine/physics/Scenery.h"
#include "engine/render/Mesh.h"
#include "engine/render/MeshShape.h"

namespace engine {
namespace {

constexpr int kWallAndGround = kCollidedSides | kCollidedBelow;

// A character with the measures of the player's role, on a floor far from the world's middle.
class CharacterControllerTest : public EngineTest {
 protected:
  // The capsule spans 0.77 - 0.76 = 0.01 to 0.77 + 0.76 = 1.53 above the object's position.
  // Expected places follow from radius and skin: before a wall at x = 1 the position stops at 1 -
  // 0.1 - 0.011 = 0.889.
  CharacterControllerTest() {
    character.SetRadius(0.1f);
    character.SetHeight(1.52f);
    character.SetCenter({0, 0.77f, 0});
    character.stepOffset = 0.7f;
    character.skinWidth = 0.011f;
  }

  // Walks as the client does, pressed to the ground. Returns all flags that came up.
  std::set<int> Walk(const Vector3& way, float pace = 0.15f) {
    std::set<int> flags;
    // Rounding gives whole moves: a way of 3 takes 150, 20 or 3 of them at the paces 0.02, 0.15
    // and 1.
    for (int i = 0; i < int(std::round(glm::length(way) / pace)); ++i)
      flags.insert(character.Move(Normalized(way) * pace - kUp));
    return flags;
  }
  testing::AssertionResult IsAt(const Vector3& wanted) const {
    Vector3 at = place.Position();
    if (glm::distance(at, wanted) < 0.04f) return testing::AssertionSuccess();
    return testing::AssertionFailure() << fmt::format("it is at {} {} {}", at.x, at.y, at.z);
  }

  BoxCollider& floor = AddBox({-900, -1, -900}, {100, 0, 100});
  // Has to be declared before `place`, whose initializer reads it.
  CharacterController& character = SceneObject::Create("character").Add<CharacterController>();
  Transform& place = character.GetTransform();
};

TEST_F(CharacterControllerTest, WalksOverWhatIsLowAndStopsAtTheRest) {
  Own<Mesh> hill = Make<Mesh>();
  MeshShape{ShapeKind::Roof, {4, 1, 4}, {3, 0.5f, 0}}.AddTo(*hill);
  auto addHill = [&]() -> Collider& {
    auto& collider = SceneObject::Create("hill").Add<MeshCollider>();
    collider.SetMesh(hill.Get());
    return collider;
  };
  struct Case {
    const char* name;
    std::function<Collider&()> add;
    Vector3 end;
    bool stopped;
  };
  const Case cases[] = {{"a seam",
                         []() -> Collider& {
                           return AddBox({1, -1, -2}, {9, 0, 2});
                         },
                         {3, 0, 0},
                         false},
                        {"a step",
                         []() -> Collider& {
                           return AddBox({1, 0, -2}, {9, 0.65f, 2});
                         },
                         {3, 0.65f, 0},
                         false},
                        {"a ledge",
                         []() -> Collider& {
                           // 0.75 is just above the step offset of 0.7, while the step of 0.65 is
                           // just below it.
                           return AddBox({1, 0, -2}, {9, 0.75f, 2});
                         },
                         {0.889f, 0, 0},
                         true},
                        {"a low door",
                         []() -> Collider& {
                           // The underside at 1.6 clears the capsule's top at 1.53, but not that
                           // of a capsule raised by the step offset, so stepping up must not block
                           // the way.
                           return AddBox({1, 1.6f, -2}, {2, 3, 2});
                         },
                         {3, 0, 0},
                         false},
                        {"a ramp",
                         []() -> Collider& {
                           return AddRamp({1, 0, 0}, 30, 9);
                         },
                         {3, 1.173f, 0},
                         false},
                        {"a cliff",
                         []() -> Collider& {
                           // The bottom sphere meets the slope before the position reaches its
                           // foot. Its centre, 0.11 high, keeps 0.111 from the slope, so x is
                           // about 1 - (0.111 - 0.055) / 0.866 = 0.935.
                           return AddRamp({1, 0, 0}, 60, 9);
                         },
                         {0.936f, 0, 0},
                         true},
                        {"a hill of triangles", addHill, {3, 1, 0}, false}};
  for (const Case& at : cases) {
    for (float pace : {0.02f, 0.15f, 1.f}) {
      SCOPED_TRACE(fmt::format("{} at the pace {}", at.name, pace));
      Collider& obstacle = at.add();
      place.SetPosition(Vector3(0));
      std::set<int> flags = Walk({3, 0, 0}, pace);
      EXPECT_TRUE(IsAt(at.end));
      // The set is sorted, so its last entry is the largest flag value of the walk and its first
      // the smallest. Both checks lean on the numeric order of the flags.
      EXPECT_EQ(*flags.rbegin(), at.stopped ? kWallAndGround : kCollidedBelow);
      EXPECT_GE(*flags.begin(), kCollidedBelow);
      // One fixture serves all cases and paces, so an obstacle left standing would be in the way
      // of the next walk.
      obstacle.GetSceneObject().DestroyNow();
    }
  }
}

TEST_F(CharacterControllerTest, SlidesAlongAWallIntoACornerAndOutAgain) {
  BoxCollider& wall = AddBox({1, 0, -9}, {2, 3, 9});
  AddBox({-9, 0, 2}, {9, 3, 3});
  // A collider on a child of the character must neither hold it back nor turn up among the hits
  // below.
  SceneObject::Create("model", &place).Add<CapsuleCollider>();
  Walk({1.5f, 0, 1.5f}, 0.1414f * 1.5f);
  EXPECT_TRUE(IsAt({0.889f, 0, 1.5f}));

  std::vector<Collider*> hit;
  character.onHit = [&](const ControllerHit& what) { hit.push_back(what.collider.Get()); };
  EXPECT_EQ(character.Move({0.1f, -1, 0}), kWallAndGround);
  EXPECT_EQ(hit, (std::vector<Collider*>{&wall, &floor}));
  // The callback grows a vector, which would count as an allocation in the check further down.
  character.onHit = nullptr;

  Walk({3, 0, 3});
  EXPECT_TRUE(IsAt({0.889f, 0, 1.889f}));
  AllocationCount allocations;
  EXPECT_EQ(character.Move({0, -1, -1}), kCollidedBelow) << "along the wall that it touches";
  EXPECT_EQ(allocations.Since(), 0u);
}

TEST_F(CharacterControllerTest, InTheAirItMeetsCeilingsWallsAndTheGround) {
  AddBox({-9, 3, -9}, {9, 4, 9});
  AddBox({1, 0, -9}, {2, 3, 9});
  EXPECT_EQ(character.Move({0.1f, 1, 0}), kCollidedNowhere);
  EXPECT_EQ(character.Move({0, 1, 0}), kCollidedAbove);
  EXPECT_EQ(character.Move({2, -0.2f, 0}), kCollidedSides);
  EXPECT_FALSE(character.IsGrounded());
  // A single fall of 500 must still end on the floor, though that is 1 thick.
  EXPECT_EQ(character.Move({0, -500, 0}), kCollidedBelow);
  EXPECT_TRUE(IsAt({0.889f, 0, 0}));

  character.SetEnabled(false);
  EXPECT_EQ(character.Move({-1, 0, 0}), kCollidedNowhere);
  EXPECT_TRUE(IsAt({0.889f, 0, 0}));
}

TEST_F(CharacterControllerTest, ItSlipsDownWhatIsTooSteep) {
  AddRamp({1, 0, 0}, 60, 9);
  place.SetPosition({3, 5, 0});
  // 30 moves of 0.5 would carry it 15 down; it has to slide along the slope to the same resting
  // place as at the cliff above.
  for (int i = 0; i < 30; ++i) character.Move(-kUp * 0.5f);
  EXPECT_TRUE(IsAt({0.936f, 0, 0}));
}

}  // namespace
}  // namespace engine
