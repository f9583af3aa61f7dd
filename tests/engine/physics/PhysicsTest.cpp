/*
 * Checks ray casts and contact reports against scenes of a few colliders. Rays go mostly through
 * GroundAt, which gives the height of the topmost hit at a point, so a changed scene shows as a
 * changed number. The contact tests attach a ContactDiary to an object, let frames pass and
 * compare the notes it took. Casts answer at once, whereas contacts need frames to run before
 * there is something to read.
 */
#include "engine/physics/Physics.h"

#include <gmock/gmock.h>

#include "AllocationCount.h"
#include "EngineTest.h"
#include "engine/physics/CharacterController.h"
#include "engine/physics/ContactListener.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/Scenery.h"
#include "engine/render/Layers.h"
#include "engine/render/Mesh.h"
#include "engine/render/MeshShape.h"

namespace engine {
namespace {

using testing::ElementsAre;

class PhysicsTest : public EngineTest {
 protected:
  // Casts straight down from a height of 100, so colliders must lie below that. The direction is
  // 200 long on purpose of no unit length being needed, and the height is rounded to four decimals
  // so that tests can compare it exactly.
  static std::optional<float> GroundAt(float x, float z, uint32_t layers = Physics::kDefaultLayers) {
    std::optional<RayHit> hit = Physics::CastRay({x, 100, z}, {0, -200, 0}, 500, layers);
    return hit ? std::optional(std::round(hit->point.y * 1e4f) / 1e4f) : std::nullopt;
  }
  // The object gets its place before the component is added, so the component never exists at
  // another one.
  template <class T>
  static T& AddAt(const Vector3& position) {
    SceneObject& object = SceneObject::Create("object");
    object.GetTransform().SetPosition(position);
    return object.Add<T>();
  }
};

TEST_F(PhysicsTest, RaysHitEveryFormExactly) {
  AddBox({-1, -1, -1}, {1, 0.25f, 1});
  // The sphere takes the largest scale for its radius: 0.5 * 10 = 5. At 3 from its middle the
  // surface is therefore sqrt(25 - 9) = 4 high, as expected below.
  AddAt<SphereCollider>({10, 0, 0}).GetTransform().SetLocalScale({1, 10, 1});
  AddAt<CapsuleCollider>({20, 0, 0});
  AddAt<CapsuleCollider>({30, 0, 0}).GetTransform().SetAngles({0, 0, 90});
  Own<Mesh> mesh = Make<Mesh>();
  MeshShape{ShapeKind::Ramp}.AddTo(*mesh);
  auto& ramp = AddAt<MeshCollider>({40, 0, 0});
  ramp.SetMesh(mesh.Get());
  ramp.GetTransform().SetLocalScale({2, 2, 8});

  EXPECT_EQ(GroundAt(0, 0), 0.25f);
  EXPECT_EQ(GroundAt(13, 0), 4);
  // The upper cap has its centre at 0.5 and the radius 0.5, so 0.3 off the axis it is 0.5 +
  // sqrt(0.25 - 0.09) = 0.9 high. The lying capsule in the next check lacks the first 0.5.
  EXPECT_EQ(GroundAt(20, 0.3f), 0.9f);
  EXPECT_EQ(GroundAt(30.4f, 0.3f), 0.4f);
  EXPECT_EQ(GroundAt(40, 2), 0.5f);
  EXPECT_EQ(GroundAt(20, 0.6f), std::nullopt);
  EXPECT_EQ(Physics::CastLine({-5, 0, 0}, {0, 0, 0})->normal, Vector3(-1, 0, 0));
  EXPECT_FALSE(Physics::CastLine({-5, 0, 0}, {-1.1f, 0, 0}));
  // A ray that starts inside a box, sphere or capsule doesn't hit that form on its way out.
  for (float x : {0.f, 10.f, 20.f}) EXPECT_FALSE(Physics::CastRay({x, 0, 0}, kUp)) << "from within, at " << x;
  EXPECT_FALSE(Physics::CastRay({NAN, 5, 0}, -kUp));
}

TEST_F(PhysicsTest, AllHitsComeNearestFirstAndFromTheirLayersOnly) {
  // The heights are out of order, so that hits in order of creation would not pass for sorted
  // ones.
  for (float height : {2, 6, 4, 8}) AddBox({-1, height - 1, -1}, {1, height, 1});
  AddBox({-1, 9, -1}, {1, 10, 1}).GetSceneObject().SetLayer(Layers::Number("Plant"));
  AddAt<CharacterController>({0, 20, 0});
  uint32_t ground = Layers::Mask({"Default", "Ground", "Build"});
  // The character stands higher, at 20, yet the ray reports the box at 10: rays pass through
  // character controllers.
  EXPECT_EQ(GroundAt(0, 0), 10);
  EXPECT_EQ(Physics::CastRayThrough({0, 100, 0}, -kUp, 500, ground).size(), 4u);

  std::array<RayHit, 3> room;
  AllocationCount allocations;
  // Four boxes match but the room holds three, so the farthest, at 2, is dropped.
  std::span<RayHit> hits = Physics::CastRayThrough({0, 100, 0}, -kUp, room, 500, ground);
  EXPECT_EQ(allocations.Since(), 0u);
  ASSERT_EQ(hits.size(), 3u);
  EXPECT_EQ(Vector3(hits[0].point.y, hits[1].point.y, hits[2].point.y), Vector3(8, 6, 4));
}

TEST_F(PhysicsTest, TheNextRaySeesEveryChange) {
  Transform& lift = SceneObject::Create("lift").GetTransform();
  Transform& tower = SceneObject::Create("tower").GetTransform();
  tower.SetPosition({0, 50, 0});
  BoxCollider& box = AddBox({-1, -1, -1}, {1, 1, 1}, &lift);
  EXPECT_EQ(GroundAt(0, 0), 1);
  lift.SetPosition({0, 2, 0});
  EXPECT_EQ(GroundAt(0, 0), 3);
  // With false the lift keeps its local place instead of its place in the world: 50 + 2 + 1 = 53.
  lift.SetParent(&tower, false);
  EXPECT_EQ(GroundAt(0, 0), 53);
  tower.SetPosition({0, 20, 0});
  EXPECT_EQ(GroundAt(0, 0), 23);
  // The size multiplies the object's scale of 2, so the box becomes 6 high and reaches 3 up and
  // down from its middle at 20 + 2 = 22.
  box.SetSize({1, 3, 1});
  EXPECT_EQ(box.GetBounds(), (Bounds{{0, 22, 0}, {1, 3, 1}}));

  SceneObject::Copy(tower.GetSceneObject()).GetTransform().SetPosition({10, 0, 0});
  EXPECT_EQ(GroundAt(10, 0), 5);
  box.SetEnabled(false);
  // Moves while the collider is off; once on again it must be found at 30 + 2 + 3 = 35, not at its
  // former place.
  tower.SetPosition({0, 30, 0});
  EXPECT_EQ(GroundAt(0, 0), std::nullopt);
  box.SetEnabled(true);
  EXPECT_EQ(GroundAt(0, 0), 35);
  lift.GetSceneObject().DestroyNow();
  EXPECT_EQ(GroundAt(0, 0), std::nullopt);
}

TEST_F(PhysicsTest, TheNextRaySeesAllThatAParentTakesAlong) {
  Transform& lift = SceneObject::Create("lift").GetTransform();
  Transform& first = AddBox({-1, -1, -1}, {1, 1, 1}, &lift).GetTransform();
  AddBox({9, -1, -1}, {11, 1, 1}, &lift);
  auto tops = [] { return Vector2(*GroundAt(0, 0), *GroundAt(10, 0)); };
  EXPECT_EQ(tops(), Vector2(1, 1));
  first.SetPosition({0, 1, 0});
  EXPECT_EQ(tops(), Vector2(2, 1));
  lift.SetPosition({0, 3, 0});
  EXPECT_EQ(tops(), Vector2(5, 4));
  // After one child is gone, a move of the parent must still take the other along.
  first.GetSceneObject().DestroyNow();
  lift.SetPosition({0, 0, 0});
  EXPECT_EQ(GroundAt(10, 0), 1);
}

TEST_F(PhysicsTest, ARaySeesWhoHasMovedBeforeItCameToTheRaysLayers) {
  const uint32_t ground = Layers::Mask({"Ground"});
  SceneObject& box = AddBox({-1, -1, -1}, {1, 1, 1}).GetSceneObject();
  box.SetLayer(Layers::Number("Plant"));
  EXPECT_EQ(GroundAt(0, 0), 1);
  box.GetTransform().SetPosition({10, 0, 0});
  // This ray passes over the box because of its layer. The move must not be forgotten by that, or
  // the last ray would miss the box at 10.
  EXPECT_EQ(GroundAt(10, 0, ground), std::nullopt);
  box.SetLayer(Layers::Number("Ground"));
  EXPECT_EQ(GroundAt(10, 0, ground), 1);
}

struct ContactDiary : ContactListener {
  void OnTriggerEntered(Collider&) override { Note("entered"); }
  void OnTriggerLeft(Collider&) override { Note("left"); }
  void OnContactBegan(Collider&) override { Note("began"); }
  void OnContactStays(Collider&) override { Note("stays"); }
  void OnContactEnded(Collider&) override { Note("ended"); }
  // Repeats of the latest note are dropped, so many "stays" in a row count as one. The note is
  // written before `then` runs, because `then` may destroy objects; it is also called while unset,
  // which does nothing.
  void Note(const char* what) {
    if (notes.empty() || notes.back() != what) notes.push_back(what);
    then();
  }
  std::vector<std::string> notes;
  Delegate<void()> then;
};

TEST_F(PhysicsTest, ABodyReportsItsContactsToBothSidesWhenTheLayersMeet) {
  AddBox({-9, -1, -9}, {9, 0, 9});
  SceneObject& wall = AddBox({2, 0, -1}, {3, 2, 1}).GetSceneObject();
  wall.SetLayer(Layers::Number("AirWall"));
  SceneObject& probe = AddAt<SphereCollider>({0, 0.2f, 0}).GetSceneObject();
  probe.SetLayer(Layers::Number("AirWallCollision"));
  probe.Add<RigidBody>().useGravity = false;
  // Over one physics step this force gives a mass of 1 the speed 4, whatever the length of the
  // step.
  probe.Get<RigidBody>()->AddForce(Vector3(4 / Time::PhysicsStep(), 0, 0));
  auto &ofWall = wall.Add<ContactDiary>(), &ofProbe = probe.Add<ContactDiary>();
  Frames(32);
  EXPECT_THAT(ofWall.notes, ElementsAre("began", "stays", "ended"));
  EXPECT_EQ(ofProbe.notes, ofWall.notes);

  probe.Get<RigidBody>()->velocity = Vector3(0);
  probe.GetTransform().SetPosition({2, 1, 0});
  ofProbe.notes.clear();
  // Destroys the wall from within a contact call. No "stays" or "ended" may follow, and the wall's
  // own diary can't be read any more.
  ofProbe.then = [&] { wall.DestroyNow(); };
  Frames(3);
  EXPECT_THAT(ofProbe.notes, ElementsAre("began"));
}

TEST_F(PhysicsTest, ACharacterWalksThroughATrigger) {
  AddBox({-9, -1, -9}, {9, 0, 9});
  BoxCollider& room = AddBox({2, 0, -1}, {3, 2, 1});
  room.SetIsTrigger(true);
  auto& diary = room.GetSceneObject().Add<ContactDiary>();
  auto& character = AddAt<CharacterController>({0, 1.01f, 0});
  // The frame after each move lets physics notice the new place. 20 moves of 0.25 lead to x = 5,
  // past the room between 2 and 3.
  for (int i = 0; i < 20; ++i, Frame()) character.Move({0.25f, -1, 0});
  EXPECT_THAT(diary.notes, ElementsAre("entered", "left"));
}

}  // namespace
}  // namespace engine
