/*
 * Times a request for an asset that is already in the cache, against two plain map lookups, and
 * the longest stall that loading a large asset causes. For the request, the cache, the version
 * list and the loaded bundles are filled by hand beforehand, so no file is needed. The load is run
 * at once and in the background, and only its worst frame is reported.
 */
#include <benchmark/benchmark.h>

#include <thread>

#include "PackedContent.h"
#include "engine/assets/AssetLoading.h"
#include "engine/assets/TextAsset.h"
#include "engine/core/text/Text.h"
#include "engine/scene/SceneObject.h"
#include "resources/CacheManager.h"
#include "resources/IResExtend.h"
#include "resources/bundles/loaders/Bundle.h"

using namespace game;

namespace {

constexpr int kAssets = 500;

std::vector<std::string> Paths() {
  std::vector<std::string> paths;
  for (int i = 0; i < kAssets; ++i)
    paths.push_back(fmt::format("Prefab/Effect/Common/E_Common_effect_{}", i));
  return paths;
}

}  // namespace

static void RequestOfACachedAsset(benchmark::State& state) {
  SceneObject& launch = SceneObject::Create("Launch");
  CacheManager& cache = launch.Add<CacheManager>();
  auto& resources = launch.Add<AssetsBundleManager4>();
  Bundle::mNameMD5Dic = std::make_shared<AssetsBundleManager4::VersionList>();
  std::vector<std::string> paths = Paths();
  for (const std::string& path : paths) {
    // The cache, the version list and the bundle are entered under the lower-case name, while the
    // requests below pass the path with its capitals, so bringing it to lower case belongs to the
    // measured work.
    std::string name = LowerCase(path);
    cache.AddCacheObject(name, Make<TextAsset>(path), 1);
    Own<VersionAssetData>& listed = (*Bundle::mNameMD5Dic)[name] = Make<VersionAssetData>();
    listed->name = listed->md5 = name;
    Bundle::AddLoaded(Bundle::PlaceOf(name), Make<AssetsBundleData>());
  }
  int answers = 0;
  // The callback refers to the local counter, so no request may answer after this function has
  // returned.
  LoadComplete count = [&](const Own<Object>&, const Value&) { ++answers; };
  size_t next = 0;
  for (auto _ : state) {
    resources.LoadAsset(paths[next], count, {}, IResExtend::Prefab, true, true);
    next = (next + 1) % kAssets;
  }
  launch.DestroyNow();
}
BENCHMARK(RequestOfACachedAsset);

// What the request is measured against.
static void TwoLookupsInAMapOfPaths(benchmark::State& state) {
  std::unordered_map<std::string, int> map;
  std::vector<std::string> paths = Paths();
  for (const std::string& path : paths) map[path] = 1;
  size_t next = 0;
  for (auto _ : state) {
    benchmark::DoNotOptimize(map.find(paths[next]));
    // Looks up the mirrored path, 499 for 0 and 250 for 249. As the two indexes add up to the odd
    // number 499, they never name the same entry.
    benchmark::DoNotOptimize(map.find(paths[kAssets - 1 - next]));
    next = (next + 1) % kAssets;
  }
}
BENCHMARK(TwoLookupsInAMapOfPaths);

// The longest frame while an asset of 20 MB comes in; at once, it would be the whole load.
static void LongestFrameOfALoad(benchmark::State& state) {
  PackedContent content;
  content.Add("Big.txt", std::string(20'000'000, 'x'));
  content.Pack();
  for (auto _ : state) {
    double longest = 0;
    // Runs one frame's share of the work, keeps the longest time seen so far and passes on the
    // result as a bool, which lets the polling loop below use it as its condition.
    auto frame = [&](auto work) {
      auto start = std::chrono::steady_clock::now();
      bool done = work();
      longest =
          std::max(longest, std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
      return done;
    };
    Own<AssetBundle> bundle = AssetBundle::Open(content.Bundle("big"));
    if (state.range(0)) {
      std::optional<AssetLoading> loading;
      // Starting the read counts as a frame of its own. The comma gives the lambda the bool that
      // the frame helper needs.
      frame([&] { return loading.emplace(*bundle, "big").ReadInBackground(), true; });
      while (!frame([&] { return loading->IsDone(); })) std::this_thread::yield();
      // Finishing happens on this thread, so it can be the longest frame even if the reading
      // itself never held the thread up.
      frame([&] { return bool(loading->Finish()); });
    } else {
      frame([&] { return bool(bundle->Load("big")); });
    }
    // Reports the longest frame in place of the whole duration. With frames of 1, 3 and 2 ms the
    // iteration counts as 3 ms, which is why the benchmark needs manual time.
    state.SetIterationTime(longest);
  }
  state.SetLabel(state.range(0) ? "in the background" : "at once");
}
BENCHMARK(LongestFrameOfALoad)->Arg(0)->Arg(1)->Iterations(20)->UseManualTime();
