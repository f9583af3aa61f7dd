#include <benchmark/benchmark.h>
#include <malloc.h>

#include <fstream>

#include "AllocationCount.h"
#include "ClientTest.h"
#include "app/settings/PlayerPrefsManager.h"
#include "config/loading/DataManager.h"
#include "engine/core/Background.h"
#include "engine/http/HttpTransfer.h"
#include "engine/scene/SceneObject.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "units/manager/UnitObjectManager.h"

namespace game {
namespace {

constexpr double kMegabyte = 1 << 20;

// Of this thread alone, so that neither the play server nor other work on the machine counts.
double CpuMilliseconds() {
  timespec time{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

double HeapMegabytes() {
  struct mallinfo2 heap = mallinfo2();
  return double(heap.uordblks + heap.hblkhd) / kMegabyte;
}

double ResidentMegabytes() {
  double all = 0, resident = 0;  // in pages
  std::ifstream("/proc/self/statm") >> all >> resident;
  return resident * getpagesize() / kMegabyte;
}

// What each frame of a stretch has cost.
struct FrameCosts {
  std::vector<double> milliseconds, allocations;

  static double Percentile(std::vector<double> values, size_t percent) {
    std::ranges::sort(values);
    return values.at(values.size() * percent / 100);
  }
  double Longest() const { return std::ranges::max(milliseconds); }

  // The benchmark's time is that of the median frame.
  void Report(benchmark::State& state) const {
    for (auto _ : state) state.SetIterationTime(Percentile(milliseconds, 50) / 1e3);
    state.counters["99% ms"] = Percentile(milliseconds, 99);
    state.counters["longest ms"] = Longest();
    state.counters["allocations"] = Percentile(allocations, 50);
    state.counters["most allocations"] = std::ranges::max(allocations);
    state.counters["heap MB"] = HeapMegabytes();
    state.counters["resident MB"] = ResidentMegabytes();
  }
};

// The whole client from its splash scene on, with a meter on each frame.
class MeteredClient : public ClientTest {
 public:
  static constexpr int kPlayers = 200, kNpcs = 100;

  explicit MeteredClient(benchmark::State& state) : mState(state) {}
  ~MeteredClient() override {
    if (!mExceptions.empty()) mState.SkipWithError(mExceptions.front().c_str());
    if (DataManager::Instance) DataManager::Instance->Clear();  // the rows are static
  }

  // Each of these gives the frames that it took.
  FrameCosts Start() {
    if (!EnterGame()) throw Error("the client doesn't get into the game");
    return std::exchange(mCosts, {});
  }
  FrameCosts PlayFor(double seconds) {
    Play(seconds);
    return std::exchange(mCosts, {});
  }
  FrameCosts CrowdArrives() {
    constexpr double kSecondsForAll = 35;  // units are made one in every third frame
    mServer.Do({{"do", "crowd"}, {"players", kPlayers}, {"npcs", kNpcs}});
    return PlayFor(kSecondsForAll);
  }
  FrameCosts CrowdLeaves() {
    mServer.Do({{"do", "crowd leaves"}});
    return PlayFor(2);
  }
  // Taps an entry of the menu, lets what it opens settle, and closes that again.
  FrameCosts Open(const std::string& entry) {
    GUIManager& panels = *GUIManager::Instance;
    const std::vector<Ref<IView>> before = panels.ShowingView();
    const Vector2 place = PlaceOf(*Ref(Widget(kMenu + "/" + entry)));
    Metered([&] { Press(place); });
    Metered([&] { Release(); });
    FrameCosts costs = PlayFor(2);
    int opened = 0;
    for (const Ref<IView>& panel : std::vector(panels.ShowingView()))
      if (panel && std::ranges::count(before, panel) == 0) ++opened, panels.DestroyView(panel->ViewName);
    if (opened == 0) mState.SkipWithError((entry + " opens nothing").c_str());
    PlayFor(2);
    return costs;
  }

  static std::vector<std::string> MenuEntries() {
    std::vector<std::string> entries;
    Transform& menu = Ref(Widget(kMenu))->GetTransform();
    for (int i = 0; i < menu.ChildCount(); ++i)
      if (SceneObject& entry = menu.Child(i).GetSceneObject(); entry.IsActive())
        entries.push_back(entry.Name());
    return entries;
  }

 private:
  static inline const std::string kMenu = "MainPanel/content/RT/Menu";

  void TestBody() override {}

  void LetTimePass() override {
    if (UnitObjectManager::RoleData()) mServer.Do({{"do", "crowd acts"}, {"beat", mBeat++}});
    PlayServer::Settle({&mServer}, mNow);
    HttpTransfer::FinishAll();
    Background::Finish();
    mLog.clear();
    for (int frame = 0; frame < 4; ++frame) Metered([this] { Frame(); });
  }

  void Metered(auto frame) {
    AllocationCount count;
    double start = CpuMilliseconds();
    frame();
    double spent = CpuMilliseconds() - start, allocations = double(count.Since());
    mCosts.milliseconds.push_back(spent);
    mCosts.allocations.push_back(allocations);
  }

  benchmark::State& mState;
  FrameCosts mCosts;
  int mBeat = 0;
};

constexpr double kSecondsToSettle = 5, kSecondsMeasured = 60;

void Once(benchmark::internal::Benchmark* benchmark) {
  benchmark->Iterations(1)->UseManualTime()->Unit(benchmark::kMillisecond);
}

// From a fresh installation to the role in its scene, for a player who taps at once. The time is the main
// thread's work; `game s` is how long the frames take at their rate, the splash's videos among them.
void ClientFromStartToPlay(benchmark::State& state) {
  MeteredClient client(state);
  double start = CpuMilliseconds();
  FrameCosts loading = client.Start();
  for (auto _ : state) state.SetIterationTime((CpuMilliseconds() - start) / 1e3);
  state.counters["game s"] = Time::SinceStart();
  state.counters["longest ms"] = loading.Longest();
  state.counters["longest after, ms"] = client.PlayFor(kSecondsToSettle).Longest();
}
BENCHMARK(ClientFromStartToPlay)->Apply(Once);

// The main screen with all its panels, and the scene's own few NPCs.
void ClientInAnEmptyScene(benchmark::State& state) {
  MeteredClient client(state);
  client.Start();
  client.PlayFor(kSecondsToSettle);
  client.PlayFor(kSecondsMeasured).Report(state);
}
BENCHMARK(ClientInAnEmptyScene)->Apply(Once);

// The same among 200 players and 100 foxes who run and cast, with a model for so many of the players.
void ClientInACrowd(benchmark::State& state) {
  MeteredClient client(state);
  client.Start();
  client.PlayFor(kSecondsToSettle);
  PlayerPrefsManager::Instance->KeepScreenPlayer(int(state.range(0)));
  state.counters["arrival, longest ms"] = client.CrowdArrives().Longest();
  state.counters["units"] = double(UnitObjectManager::Instance->UnitObjectDic.size());
  client.PlayFor(kSecondsMeasured).Report(state);
  state.counters["leaving, longest ms"] = client.CrowdLeaves().Longest();
}
BENCHMARK(ClientInACrowd)->Arg(20)->Arg(MeteredClient::kPlayers)->Apply(Once);

// The longest frame when each entry of the menu is first opened, with its scripts and on-demand tables, in
// the midst of the crowd. The time is the longest of all.
void ClientOpensItsMenus(benchmark::State& state) {
  MeteredClient client(state);
  client.Start();
  client.PlayFor(kSecondsToSettle);
  client.CrowdArrives();
  double longest = 0;
  std::string each;
  for (const std::string& entry : client.MenuEntries()) {
    double milliseconds = client.Open(entry).Longest();
    longest = std::max(longest, milliseconds);
    each += fmt::format("\n  {:24} {:5.1f} ms", entry, milliseconds);
  }
  for (auto _ : state) state.SetIterationTime(longest / 1e3);
  state.SetLabel(each);
}
BENCHMARK(ClientOpensItsMenus)->Apply(Once);

}  // namespace
}  // namespace game
