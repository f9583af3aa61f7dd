/*
 * Times ground rays, physics steps, character moves, path finding and animation. The ray and the
 * path are also done directly in Bullet and Detour, so the difference shows what the engine's own
 * layer costs. Each pair works on the same input: the rays come from AboveSomeTile with a counter
 * that starts at 0, and the paths join the same two points on a mesh from BakeTown. Scenes are
 * laid out before the timed loop.
 */
#include <DetourNavMeshQuery.h>
#include <benchmark/benchmark.h>

#include "engine/animation/Animator.h"
#include "engine/navigation/Navigation.h"
#include "engine/navigation/NavigationBaker.h"
#include "engine/navigation/NavigationSurface.h"
#include "engine/physics/Bullet.inc"
#include "engine/physics/CharacterController.h"
#include "engine/physics/CollisionShape.h"
#include "engine/physics/Physics.h"
#include "engine/physics/Scenery.h"
#include "engine/scene/Loop.h"

using namespace engine;

namespace {

// 5,000 tiles of different heights.
constexpr int kTileColumns = 100, kTiles = 5000;
// Fills rows of 100 tiles, 2 apart, with heights that repeat after seven. Tile 101 is in column 1
// of row 1, at x 2 and z 2, and 101 % 7 = 3 puts its centre at 0.15.
Bounds Tile(int number) {
  return {Vector3(number % kTileColumns * 2, number % 7 * 0.05f, number / kTileColumns * 2), Vector3(1)};
}
// Multiplying the counter by a large odd number, with unsigned wrap-around, scatters the rays over
// the tiles: turn 1 gives tile 761 and turn 2 tile 4226. Neighbouring rays thus don't profit from
// each other's data in the cache.
Vector3 AboveSomeTile(uint32_t& turn) {
  return Tile(++turn * 2654435761u % kTiles).center + Vector3(0.3f, 1.5f, 0.3f);
}
void LayTiles() {
  Loop::Reset();
  for (int i = 0; i < kTiles; ++i) AddBox(Tile(i).Min(), Tile(i).Max());
  Physics::Step();
}

void GroundRayAmong5000Colliders(benchmark::State& state) {
  LayTiles();
  uint32_t turn = 0;
  for (auto _ : state) benchmark::DoNotOptimize(Physics::CastRay(AboveSomeTile(turn), -kUp, 500));
  Loop::Reset();
}
void TheSameRayInBareBullet(benchmark::State& state) {
  btBoxShape box(btVector3(1, 1, 1));
  // The world keeps plain pointers to the objects, the dispatcher and the broadphase and uses them
  // in its destructor, so it has to be declared after them.
  std::vector<btCollisionObject> tiles(kTiles);
  btDefaultCollisionConfiguration configuration;
  btCollisionDispatcher dispatcher(&configuration);
  btNullPairCache noPairs;
  btDbvtBroadphase bounds(&noPairs);
  btCollisionWorld world(&dispatcher, &bounds, &configuration);
  for (int i = 0; i < kTiles; ++i) {
    tiles[i].setCollisionShape(&box);
    tiles[i].setWorldTransform(btTransform(btMatrix3x3::getIdentity(), ToBullet(Tile(i).center)));
    world.addCollisionObject(&tiles[i]);
  }
  // Rebuilds the tree of bounds once after the 5000 insertions, so the rays don't depend on the
  // shape that adding the tiles in order left behind.
  bounds.optimize();
  uint32_t turn = 0;
  for (auto _ : state) {
    btVector3 from = ToBullet(AboveSomeTile(turn)), to = from - btVector3(0, 500, 0);
    btCollisionWorld::ClosestRayResultCallback nearest(from, to);
    world.rayTest(from, to, nearest);
    benchmark::DoNotOptimize(nearest);
  }
}
void PhysicsStepWith5000IdleColliders(benchmark::State& state) {
  LayTiles();
  for (auto _ : state) Physics::Step();
  Loop::Reset();
}
void StepOfACharacter(benchmark::State& state) {
  LayTiles();
  auto& character = SceneObject::Create("character").Add<CharacterController>();
  character.GetTransform().SetPosition({50, 2.5f, 50});
  int turn = 0;
  // Bit 256 of the counter picks the direction: 255 moves towards negative x, then 256 back, and
  // so on. Unhindered, the character stays between about x 11 and 51, well inside the tiles, while
  // the -1 keeps pressing it to the ground.
  for (auto _ : state) character.Move({++turn & 256 ? 0.15f : -0.15f, -1, 0});
  Loop::Reset();
}

// Across a square of 100 metres with 81 houses.
const Vector3 kPathStart(1, 0, 2), kPathEnd(98, 0, 99);
NavigationMesh& BakeTown() {
  Loop::Reset();
  SceneObject& town = SceneObject::Create("town");
  AddBox({0, -1, 0}, {100, 0, 100}, &town.GetTransform());
  for (int i = 0; i < 81; ++i) {
    // House 10 is in column 1 of row 1 and covers 17 to 23 in x and z; the next one starts at 27,
    // which leaves streets 4 wide.
    Vector3 corner(7 + i % 9 * 10, 0, 7 + i / 9 * 10);
    AddBox(corner, corner + Vector3(6, 4, 6), &town.GetTransform());
  }
  // The surface's mesh field holds the mesh, so the reference returned is good only as long as the
  // town's scene.
  return *(town.Add<NavigationSurface>().mesh = Make<NavigationMesh>(BakeNavigation(town).Write(), "town"));
}

void PathThroughATown(benchmark::State& state) {
  BakeTown();
  NavigationPath path;
  for (auto _ : state) Navigation::FindPath(kPathStart, kPathEnd, Navigation::kAllAreas, path);
  if (path.status != NavigationPath::Status::Complete) state.SkipWithError("no path");
  Loop::Reset();
}
void TheSamePathInBareDetour(benchmark::State& state) {
  constexpr int kMost = 256;
  dtNavMeshQuery query;
  query.init(&BakeTown().Polygons(), 2048);
  dtQueryFilter filter;
  for (auto _ : state) {
    float reach[] = {0.6f, 1.6f, 0.6f}, start[3], end[3], corners[3 * kMost];
    dtPolyRef first, last, polygons[kMost];
    int count;
    query.findNearestPoly(&kPathStart.x, reach, &filter, &first, start);
    query.findNearestPoly(&kPathEnd.x, reach, &filter, &last, end);
    query.findPath(first, last, start, end, &filter, polygons, &count, kMost);
    // The count goes in by value as the number of polygons that findPath found, and the same
    // variable then receives the number of corners.
    query.findStraightPath(start, end, polygons, count, corners, nullptr, nullptr, &count, kMost);
  }
  Loop::Reset();
}

void PassOf300Animators(benchmark::State& state) {
  Loop::Reset();
  Own<AnimatorController> controller = AnimatorController::Parse(R"(<AnimatorController>
      <Parameters bool="Idle"/>
      <Layer>
        <State name="Run" loop="true">
          <Track path="Hip" position="0 0 1 0, 0.5 0 1.1 0, 1 0 1 0" rotation="0 0 -9 0, 0.5 0 9 0, 1 0 -9 0"/>
          <To state="Idle" when="Idle"/>
        </State>
        <State name="Idle"/>
      </Layer></AnimatorController>)",
                                                                 "runner");
  std::vector<Animator*> animators;
  for (int i = 0; i < 300; ++i) {
    animators.push_back(&SceneObject::Create("model").Add<Animator>());
    animators.back()->SetController(controller.Get());
    // The child's name has to match the path of the track, or the animator would have nothing to
    // move.
    SceneObject::Create("Hip", &animators.back()->GetTransform());
  }
  for (auto _ : state)
    for (Animator* animator : animators) animator->Update(1 / 30.f);
  Loop::Reset();
}

BENCHMARK(GroundRayAmong5000Colliders);
BENCHMARK(TheSameRayInBareBullet);
BENCHMARK(PhysicsStepWith5000IdleColliders);
BENCHMARK(StepOfACharacter);
BENCHMARK(PathThroughATown);
BENCHMARK(TheSamePathInBareDetour);
BENCHMARK(PassOf300Animators);

}  // namespace
