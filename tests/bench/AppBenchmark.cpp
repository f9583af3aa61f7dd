/*
 * Measures the cost of timers, events and settings, each with its manager or store called directly
 * rather than through whole frames. Setup stays outside the timed loop.
 */
#include <benchmark/benchmark.h>

#include <filesystem>

#include "app/events/ClientEventDefine.h"
#include "app/events/ClientEventManager.h"
#include "app/timing/TimerManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/storage/AppPaths.h"
#include "engine/storage/SettingsStore.h"

using namespace game;

static void TickOf1000Timers(benchmark::State& state) {
  TimerManager& timers = SceneObject::Create("Launch").Add<TimerManager>();
  int calls = 0;
  // With argument 0 the period is a million seconds, so a tick only finds that nothing is due.
  // With 1 it is zero, and the callbacks run.
  float period = state.range(0) ? 0 : 1e6f;
  for (int i = 0; i < 1000; ++i)
    timers.AddRepeatTimer("timer " + std::to_string(i), period, -1, [&](const ValueList&) { ++calls; });
  for (auto _ : state) timers.OnUpdate();
  state.SetLabel(calls ? "all due" : "none due");
}
BENCHMARK(TickOf1000Timers)->Arg(0)->Arg(1);

static void DispatchTo100Listeners(benchmark::State& state) {
  ClientEventManager& events = SceneObject::Create("Launch").Add<ClientEventManager>();
  int calls = 0;
  for (int i = 0; i < 100; ++i)
    events.AddEventListener(ClientEventDefine::SceneLoaded, [&](const Value&) { ++calls; });
  for (auto _ : state) events.DispatchEvent(ClientEventDefine::SceneLoaded);
}
BENCHMARK(DispatchTo100Listeners);

static void ChangeOfASetting(benchmark::State& state) {
  // Settings go to a temporary folder, which has to be chosen before the first write and is
  // deleted at the end.
  AppPaths::SetPersistent(std::filesystem::temp_directory_path() / "client-benchmark");
  int value = 0;
  // The value grows each time, so no write repeats the last one.
  for (auto _ : state) SettingsStore::Set<int>("MusicVolume", ++value);
  std::filesystem::remove_all(AppPaths::Persistent());
}
BENCHMARK(ChangeOfASetting);
