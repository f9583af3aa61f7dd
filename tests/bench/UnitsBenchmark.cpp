#include <benchmark/benchmark.h>
#include "session/mirror/GameClient.h"
#include "session/mirror/GameSceneObj.h"
#include "units/LiveScene.h"

namespace game {

// The whole client's frame, with so many units in all: the role, and foxes that run.
static void FrameOfMovingUnits(benchmark::State& state) {
  constexpr int kFramesOfARun = 1500;
  LiveScene scene;
  scene.AddRunningFoxes(int(state.range(0)) - 1);
  int frames = 0;
  for (auto _ : state) {
    if (++frames % kFramesOfARun == 0) scene.KeepRunning();
    scene.Frame();
  }
}
BENCHMARK(FrameOfMovingUnits)->Arg(30)->Arg(300)->Iterations(3000)->Unit(benchmark::kMicrosecond);

// A frame's lock-on, with a target held and a better one looked for; and with 0, the distances alone.
static void LockOnAmong300(benchmark::State& state) {
  LiveScene scene;
  scene.AddRunningFoxes(299);
  RoleObject& role = scene.Role();
  for (auto _ : state) {
    if (state.range(0)) {
      role.UpdateLockEnemyRemote();
      continue;
    }
    float least = INFINITY;
    Vector3 from = role.Position();
    for (const auto& [ident, unit] : scene.Units().UnitObjectDic)
      least = std::min(least, distance(from, unit->Position()));
    benchmark::DoNotOptimize(least);
  }
  if (!role.mLockTarget()) state.SkipWithError("nothing is locked");
}
BENCHMARK(LockOnAmong300)->Arg(0)->Arg(1)->Iterations(20000)->Unit(benchmark::kMicrosecond);

// Each arrival looks at all who are there, to decide who keeps his real model.
static void AddPlayers(benchmark::State& state) {
  constexpr int kFirst = 100;
  LiveScene scene;
  const int count = int(state.range(0));
  for (int i = 0; i < count; ++i) scene.SendPlayer(kFirst + i, {i % 20, 0, 15 + i / 20});
  scene.PlayUntil([&] { return scene.Units().FindUnitObject(ObjID(kFirst + count - 1, 1)); });
  for (auto _ : state) {
    state.PauseTiming();
    for (int i = 0; i < count; ++i) scene.Units().RemoveObj(ObjID(kFirst + i, 1));
    scene.Frame();
    state.ResumeTiming();
    for (int i = 0; i < count; ++i) scene.Units().AddObj(ObjID(kFirst + i, 1));
  }
}
BENCHMARK(AddPlayers)->Arg(50)->Arg(100)->Arg(200)->Iterations(5)->Unit(benchmark::kMillisecond);

}  // namespace game
