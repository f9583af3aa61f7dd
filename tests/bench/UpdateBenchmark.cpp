#include <benchmark/benchmark.h>
#include <sys/resource.h>

#include "PlayServer.h"
#include "app/settings/GlobalData.h"
#include "engine/core/Log.h"
#include "engine/http/HttpTransfer.h"
#include "engine/scene/Loop.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/storage/AppPaths.h"
#include "engine/storage/Md5.h"
#include "platform/phone/PluginsManager.h"
#include "update/Published.h"
#include "update/archive/PackedArchive.h"
#include "update/assets/ResourcesUpdater.h"
#include "world/loading/LoadingManager.h"

namespace game {

namespace {

template <class Work>
double SecondsOf(Work work) {
  auto start = std::chrono::steady_clock::now();
  work();
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

double SecondsOfCommand(const std::string& command) {
  return SecondsOf([&] {
    if (std::system(command.c_str()) != 0) throw Error("{} has failed", command);
  });
}

double PeakMegabytes() {
  rusage usage{};
  getrusage(RUSAGE_SELF, &usage);
  return double(usage.ru_maxrss) / 1024;
}

}  // namespace

// Small assets onto an empty device. The frames follow each other without a pause: `frames` is what the
// waits between assets add on a phone. `curl` fetches the same files into the same disk, and leaves them in
// the system's memory; `curl_sync` also waits until they are on the disk, as the update does.
static void UpdateOfSmallAssets(benchmark::State& state) {
  PlayServer server;
  Published published;
  published.list.assets.clear();
  std::string orders;
  for (int i = 0; i < state.range(0); ++i) {
    std::string file = published.PutAsset(fmt::format("f{}/{}", i % 20, i), fmt::format("{:4000}", i));
    orders +=
        fmt::format("url={}/res/{}\noutput={}/curl/{}\n", server.web, file, published.folder.string(), file);
  }
  published.PutLists("2.0");
  published.Put("orders", orders);
  server.Do({{"do", "publish"}, {"folder", published.folder}});
  PlayServer::Settle({&server});
  std::filesystem::path before = AppPaths::Persistent();
  AppPaths::SetPersistent(published.folder / "device");
  GlobalData::isTrace = false;
  const std::string sync = "sync -f " + published.folder.string();
  SecondsOfCommand(sync);  // or the update would wait for the server's files too

  for (auto _ : state) {
    Loop::Reset();
    SceneObject& launch = SceneObject::Create("Launch");
    launch.Add<PluginsManager>();
    launch.Add<LoadingManager>();
    Ref<ResourcesUpdater> updater = &launch.Add<ResourcesUpdater>();
    updater->CheckUpdateEvent = [&](bool) { updater->StartUpdate(); };
    updater->SetResServerUrl({server.web + "/res"});
    updater->CheckUpdater();
    for (; updater; Loop::Frame()) HttpTransfer::FinishAll();
  }
  state.counters["frames"] = double(Time::Frame());
  double curl =
      SecondsOfCommand(fmt::format("curl -sf --create-dirs -K {}/orders", published.folder.string()));
  state.counters["curl"] = curl;
  state.counters["curl_sync"] = curl + SecondsOfCommand(sync);
  Loop::Reset();
  AppPaths::SetPersistent(before);
}
BENCHMARK(UpdateOfSmallAssets)
    ->Arg(500)
    ->Arg(2000)
    ->Arg(8000)
    ->Iterations(1)
    ->UseRealTime()
    ->Unit(benchmark::kMillisecond);

// 200 files of 1 MB, checked and written. `flush` is the wait for the disk before the version is recorded,
// which `md5sum_cp` doesn't have; `peak_MB` is by how much the process has grown.
static void UnpackingOf200MB(benchmark::State& state) {
  Published published;
  std::string path = published.folder / "large.zab";
  for (int i = 0; i < 200; ++i) {
    std::string content(1 << 20, char(i));
    AppendToFile(path, ArchiveOf({{"f/" + Md5::Of(content), content}}));
  }
  double peak = PeakMegabytes();
  PackedArchive archive = PackedArchive::OfFile(path, PackedArchive::Stride::ByLengths);
  for (auto _ : state)
    while (archive.Next()) archive.ExtractWhole(published.folder);
  state.counters["peak_MB"] = PeakMegabytes() - peak;
  state.counters["flush"] = SecondsOf([&] { archive.FlushExtracted(); });
  state.counters["md5sum_cp"] =
      SecondsOfCommand(fmt::format("md5sum {0} >/dev/null && cp {0} {0}.copy", path));
}
BENCHMARK(UnpackingOf200MB)->Iterations(1)->UseRealTime()->Unit(benchmark::kMillisecond);

}  // namespace game
