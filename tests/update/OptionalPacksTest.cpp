/*
 * Runs the downloads and background threads that work during play, and checks which files end up
 * in the client's folder. Tests write lists and items into a temporary folder that a local server
 * hands out, start a manager or an updater, and step frames until a condition holds. A fault is
 * set on the server before the load it is meant for, and spoils, stalls or refuses the replies
 * under a path. The kind of network is set through SystemFacts, which is state shared with the
 * code under test.
 */
#include <thread>

#include "EngineTest.h"
#include "PlayServer.h"
#include "app/events/ClientEventManager.h"
#include "app/settings/GlobalData.h"
#include "engine/scene/SceneObject.h"
#include "engine/storage/Files.h"
#include "engine/storage/Md5.h"
#include "platform/phone/PluginsManager.h"
#include "update/Published.h"
#include "update/assets/HighResUpdater.h"
#include "update/http/HttpWebRequestDownLoad.h"
#include "update/packs/HighResUpdaterManager.h"
#include "update/packs/OnlineUpdaterManager.h"
#include "update/threads/MutiThreadManager.h"
#include "update/threads/ThreadManager.h"
#include "world/loading/LoadingManager.h"

namespace game {

// What scripts have downloaded while the player plays.
class OptionalPacksTest : public EngineTest {
 protected:
  OptionalPacksTest() {
    mServer.Do({{"do", "publish"}, {"folder", mPublished.folder}});
    mLaunch.Add<PluginsManager>();
    mLaunch.Add<ClientEventManager>();
  }

  // The worker's threads take real time.
  bool FramesUntil(const std::function<bool()>& condition) {
    // Frames advance the game's clock by a millisecond each while the thread really sleeps about
    // as long, so the workers get time to finish. The limit of 20 seconds is real time.
    auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
    for (; !condition() && std::chrono::steady_clock::now() < end; Frame(0.001))
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    // The condition is asked once more, so one that came true in the last frame still counts. It
    // must therefore bear being called again.
    return condition();
  }
  void Fault(nlohmann::json fault) {
    fault["do"] = "web fault";
    mServer.Do(fault);
    PlayServer::Settle({&mServer});
  }
  // Each item lies in the folder "p".
  void PublishList(const std::string& file, const NamedBytes& items) {
    std::string entries;
    for (const auto& [name, bytes] : items) {
      mPublished.Put("p/" + Md5::Of(bytes), bytes);
      // The file is stored under its MD5, not its name, and the client finds it from p and m. The
      // size s is 2 for each item, whatever its real length.
      entries += fmt::format("<as n='p/{}' m='{}' s='2' p='p'/>", name, Md5::Of(bytes));
    }
    mPublished.Put(file, "<root version='7.0'>" + entries + "</root>");
    PlayServer::Settle({&mServer});
  }
  // A missing file reads as "none", so several files can be joined and compared in one check.
  std::string Local(const std::string& path) { return ReadFile(mFolder / path).value_or("none"); }

  PlayServer mServer;
  Published mPublished;
  // Built from mServer.web, so mServer must stay declared above it.
  std::string mRoot = mServer.web + "/res";
  SceneObject& mLaunch = SceneObject::Create("Launch");
};

TEST_F(OptionalPacksTest, EachManagerRecordsItsOwnItemsOnceTheyAreRight) {
  PublishList("HighResVersionZip.xml",
              {{"one", ArchiveOf({{"ui/a", "A"}})}, {"two", ArchiveOf({{"ui/b", "B"}, {"c", "C"}})}});
  PublishList("OnlineResVersion.xml", {{"song", "la"}});
  auto& high = mLaunch.Add<HighResUpdaterManager>();
  auto& online = mLaunch.Add<OnlineUpdaterManager>();
  bool announced = false;
  ClientEventManager::Instance->AddEventListener("FinashHighResLoad",
                                                 [&](const Value&) { announced = true; });
  high.PrepareResource(mRoot);
  // PrepareResource only finds out that something is to be loaded; the loading waits for
  // StartLoadOnline.
  ASSERT_TRUE(FramesUntil([&] { return high.NeedOnlineLoad(); }));

  // One reply comes wrong, and that ends the whole load: neither the list nor an unpacked file may
  // be left behind.
  Fault({{"path", "/p/"}, {"wrong", true}, {"times", 1}});
  high.StartLoadOnline();
  ASSERT_TRUE(FramesUntil([&] { return !high.IsLoading; }));
  EXPECT_EQ(Local("HighRes/HighResVersionZip.xml") + Local("HighRes/ui/a"), "nonenone");

  // The fault was good for one reply, so the same call now succeeds.
  high.StartLoadOnline();
  online.PrepareResource(mRoot);  // amid the other's loading
  ASSERT_TRUE(FramesUntil([&] { return announced && online.NeedOnlineLoad(); }));
  EXPECT_EQ(Local("HighRes/ui/a") + Local("HighRes/ui/b") + Local("HighRes/c"), "ABC");
  // The downloaded archives are removed once they are unpacked.
  EXPECT_TRUE(std::filesystem::is_empty(mFolder / "HighRes/p"));
  EXPECT_EQ(high.UpdatedSize(), high.UpdateTotalSize());
  // The online manager has been prepared but not started, so it has nothing to record yet.
  EXPECT_EQ(Local("OnlineResVersion.xml"), "none");

  bool checked = false;
  // With everything recorded, NeedOnlineLoad would never turn true, so the callback has to tell
  // when the check is over.
  high.OnConnectResServerSuccessEvent = [&] { checked = true; };
  high.PrepareResource(mRoot);
  ASSERT_TRUE(FramesUntil([&] { return checked; }));
  EXPECT_TRUE(high.HasHighRes() && high.UpdateTotalNumber() == 0 && high.Version() == "7.0");
}

TEST_F(OptionalPacksTest, WhatIsAskedForWhileTheWorkerIsBusyComesAfterwards) {
  PublishList("HighResVersionZip.xml", {{"one", ArchiveOf({{"ui/a", "A"}})}});
  PublishList("OnlineResVersion.xml", {{"song", "la"}, {"dance", "hop"}});
  SystemFacts::Current().network = NetworkKind::LocalArea;
  auto& high = mLaunch.Add<HighResUpdaterManager>();
  auto& online = mLaunch.Add<OnlineUpdaterManager>();
  high.PrepareResource(mRoot);
  online.PrepareResource(mRoot);
  ASSERT_TRUE(FramesUntil([&] { return high.NeedOnlineLoad() && online.NeedOnlineLoad(); }));

  // The online manager takes the worker first and the other has to wait. Then online is stopped
  // and asked for again behind it, and both must still finish, with no item lost.
  online.StartLoadOnline();
  high.StartLoadOnline();
  online.IsLoading = false;
  online.StartLoadOnline();
  EXPECT_TRUE(FramesUntil([&] { return high.HasHighRes() && !online.NeedOnlineLoad(); }));
  EXPECT_EQ(Local("HighRes/ui/a") + Local("p/" + Md5::Of("la")) + Local("p/" + Md5::Of("hop")), "Alahop");
}

TEST_F(OptionalPacksTest, OnlineResourcesLoadOnWifiInTownAndStopWithoutANetwork) {
  PublishList("OnlineResVersion.xml", {{"song", "la"}});
  mLaunch.Add<LoadingManager>().SetCurrentSceneName("10600001");
  SystemFacts::Current().network = NetworkKind::Carrier;
  auto& online = mLaunch.Add<OnlineUpdaterManager>();
  online.PrepareResource(mRoot);
  ASSERT_TRUE(FramesUntil([&] { return online.NeedOnlineLoad(); }));
  // The manager knows of an item to load, but over a carrier's network it doesn't begin by itself.
  Frames(2);
  EXPECT_FALSE(online.IsLoading);

  // Without "times" the stall lasts until the server is mended. The load can't finish in between,
  // so IsLoading shows plainly whether it runs.
  Fault({{"path", "/p/"}, {"stall", true}});
  SystemFacts::Current().network = NetworkKind::LocalArea;
  Frame();
  EXPECT_TRUE(online.IsLoading);
  SystemFacts::Current().network = NetworkKind::None;
  Frame();
  EXPECT_FALSE(online.IsLoading);

  mServer.Do({{"do", "web mend"}});
  PlayServer::Settle({&mServer});
  SystemFacts::Current().network = NetworkKind::LocalArea;
  // Nothing here calls StartLoadOnline: the manager starts again by itself once the network is
  // back.
  ASSERT_TRUE(FramesUntil([&] { return !online.NeedOnlineLoad(); }));
  EXPECT_EQ(Local("p/" + Md5::Of("la")), "la");
  // The record is written anew, not copied: the published list has single quotes.
  EXPECT_EQ(Local("OnlineResVersion.xml"),
            fmt::format(R"(<root version=""><as n="p/song" m="{}" s="2" p="p"/></root>)", Md5::Of("la")));
}

TEST_F(OptionalPacksTest, TheHighResUpdaterUnpacksOnlyWhatItHasChecked) {
  // The first record's path leads out of the folder it is unpacked into; the second is an ordinary
  // one.
  PublishList("HighResVersionZip.xml", {{"one", ArchiveOf({{"../settings", "x"}, {"ui/a", "A"}})}});
  GlobalData::ResVersion = "1.0";
  Ref<HighResUpdater> updater = &mLaunch.Add<HighResUpdater>();
  std::string told;
  // The event comes with true when there is something to load, which starts the update, and with
  // false when nothing is left to do.
  updater->CheckUpdateEvent = [&](bool needed) { needed ? updater->StartUpdate() : void(told += "done"); };
  updater->UpdateErrorEvent = [&](int code) { told += fmt::format("{} ", code); };
  updater->SetResServerUrl(mRoot);
  // The faults are used up in turn: the wrong bytes are told as 401, the status 500 as 404. The
  // updater goes on after both, and the third try succeeds.
  Fault({{"path", "/p/"}, {"wrong", true}, {"times", 1}});
  Fault({{"path", "/p/"}, {"status", 500}, {"times", 1}});
  updater->CheckUpdater();
  // The updater removes itself when it is done, which empties the Ref.
  ASSERT_TRUE(FramesUntil([&] { return !updater; }));
  EXPECT_EQ(told, "401 404 done");
  EXPECT_EQ(Local("HighRes/ui/a"), "A");
  EXPECT_NE(Local("settings"), "x");
  EXPECT_EQ(GlobalData::ResVersion, "1.0") << "that is the main set's";
}

TEST_F(OptionalPacksTest, APlainDownloadEndsInOneCallback) {
  mPublished.Put("file", std::string(256'000, 'f'));
  const std::pair<nlohmann::json, const char*> cases[] = {
      {{}, "256000 bytes"}, {{{"cut", 9}}, "404"}, {{{"status", 304}}, "404"}, {{{"stall", true}}, "404"}};
  // Each case is copied, since its fault is added to below. The first has none, and update turns
  // its null into an object.
  for (auto [fault, outcome] : cases) {
    fault.update(nlohmann::json{{"path", "/file"}, {"times", 1}});
    Fault(fault);
    Ref<HttpWebRequestDownLoad> download = &SceneObject::Create("load").Add<HttpWebRequestDownLoad>();
    std::string told;
    download->mHttpWebRequestErrorCallback = [&](const std::string&, int code) {
      told += std::to_string(code);
    };
    download->mHttpWebRequestCompleteCallback = [&](auto&, const std::string& bytes, auto&) {
      told += fmt::format("{} bytes", bytes.size());
    };
    download->LoadTimeOut = 100;
    download->StartLoad(mRoot + "/file", nullptr);
    // Two frames of 60 make 120, which passes the limit of 100 without any real waiting.
    if (fault.contains("stall")) Frames(2, 60);
    ASSERT_TRUE(FramesUntil([&] { return !download; }));
    // Both callbacks append to the same text, so a second call would show, as in "404404".
    EXPECT_EQ(told, outcome);
  }
}

TEST_F(OptionalPacksTest, EightDeletionsRunAtMost) {
  ThreadManager& threads = ThreadManager::Instance();
  for (int i = 0; i < 9; ++i) ReplaceFile(mFolder / std::to_string(i) / "file", "x");
  {
    // While the lock is held none of the first eight deletions can end, so the ninth surely meets
    // the limit.
    std::lock_guard held(ThreadFileIODelete::mLockObj);
    for (int i = 0; i < 9; ++i) threads.DeleteFile(mFolder / std::to_string(i));
  }
  ASSERT_TRUE(FramesUntil([&] { return threads.RunningCount() == 0; }));
  EXPECT_TRUE(Logged("DeleteFile->ThreadNum Max"));
  // The ninth is refused, not put off: nothing runs any more and its file is still there.
  EXPECT_EQ(Local("7/file") + Local("8/file"), "nonex");
}

}  // namespace game
