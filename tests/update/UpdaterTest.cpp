/*
 * Starts the whole client against a local web server and a simulated phone, and checks what the
 * updater fetches, records and shows before Main exists. A test publishes assets or an archive,
 * may set a web fault or damage a file on disk, and then calls StartApp and taps through the
 * dialogs. Calling StartApp again stands for a restart over the same folder, while StartOver first
 * empties that folder and mends the server. Most checks rest on one rule: a list or an archive's
 * version is recorded after its files are in place, so a failed or killed update is taken up at
 * the next start.
 */
#include "ClientTest.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/start/Main.h"
#include "config/game/ConfigUrlData.h"
#include "engine/core/text/Text.h"
#include "engine/device/Phone.h"
#include "engine/http/HttpTransfer.h"
#include "engine/scene/SceneObject.h"
#include "engine/storage/Files.h"
#include "engine/storage/Md5.h"
#include "features/store/ShopDefine.h"
#include "platform/simulated/SimulatedPhone.h"
#include "update/Published.h"
#include "update/Updater.h"
#include "update/archive/ZipUpdater.h"
#include "update/web/NoticePanelItem.h"

namespace game {

namespace fs = std::filesystem;

class UpdaterTest : public ClientTest {
 protected:
  UpdaterTest() { mServer.Do({{"do", "publish"}, {"folder", mPublished.folder}}); }

  bool Starts() {
    return PlayUntil([] { return bool(Main::Instance); });
  }
  // Agrees to every download, until the client starts or shows a notice. Returns the end of the notice's
  // text.
  std::string Outcome() {
    auto shown = [] { return TextAt("CC/NetError/Text2") + TextAt("CC/WriteError/Text1"); };
    // PlayUntil returns false if neither the client, the dialog nor a notice comes in time, and
    // the outcome is then "hangs".
    while (PlayUntil([&] { return Main::Instance || Widget("CC/ResLoad") || !shown().empty(); })) {
      if (Main::Instance) return "started";
      // What follows from the bracket on is the error's code, such as "[304]".
      if (!shown().empty()) return shown().substr(shown().find('['));
      TapWhenFree("CC/ResLoad/OK");
    }
    return "hangs";
  }
  void Repair() {
    TapWhenFree("RT/FixBtn");
    TapWhenFree("CC/FixError/OK");
    // The client quits after a repair, so the caller must start it again.
    EXPECT_TRUE(PlayUntil(Loop::IsQuitting));
  }
  std::string Local(const std::string& path) {
    // A link to a device is no regular file, so the links to /dev/full set below read as "none"
    // too.
    return fs::is_regular_file(mFolder / path) ? *ReadFile(mFolder / path) : "none";
  }
  std::string RecordedVersion() { return ResVersionList::Parse(Local("ResVersion1.0.0.xml")).version; }
  // The device and the server forget what has happened.
  void StartOver() {
    // The client is reset before its folder is removed, and the emptied folder is then set again
    // for the next start.
    Loop::Reset();
    fs::remove_all(mFolder);
    AppPaths::SetPersistent(mFolder);
    WebMend();
    // Asking for requests also takes them out of the server's record, and an empty path fits them
    // all. Later counts therefore start from zero.
    WebRequests("");
  }
  void PatchConfig(const nlohmann::json& changes) {
    nlohmann::json config = nlohmann::json::parse(*ReadFile("tools/world/documents/Config.json"));
    // This replaces whole values at the top level, so a changed key must bring its full value.
    config.update(changes);
    WebFault({{"path", "/Config.json"}, {"body", config.dump()}});
  }

  Published mPublished;
};
using UpdaterAssetsTest = UpdaterTest;  // a suite each, to run side by side
using UpdaterArchiveTest = UpdaterTest;

TEST_F(UpdaterTest, ReadsTheWebConfigurationAndStarts) {
  // The client has no such language and must fall back to "en".
  SystemFacts::Current().language = "xx";
  StartApp();
  mPhone->notch = 2;
  ASSERT_TRUE(Starts());
  EXPECT_FALSE(Logged("config eror"));
  EXPECT_EQ(PlayerPrefsManager::Instance->SelectLanguage(), "en");
  EXPECT_TRUE(PlayerPrefsManager::Instance->UserBangs());
  EXPECT_EQ(GlobalData::NoticeList.at(0)->title, "Welcome");
  EXPECT_EQ(ShopDefine::GetProductPriceByProductID("jade_300"), 4.99);
  EXPECT_NE(GlobalData::GetInstNameResList("10630006"), nullptr);
  EXPECT_EQ(TextAt("LB/ResVersion/Text"), mPublished.list.version);
  // The report may come after the start; the extra time also lets an unwanted second one show.
  Play(0.5);
  EXPECT_EQ(WebRequests("/report/track").size(), 1u) << "the device's activation";
}

TEST_F(UpdaterTest, RunsAChangedScriptAndTableAndFetchesNothingElse) {
  fs::path changed =
      PackChanged(mPublished.folder / "work",
                  {{"lua/NewsFeature.lua", "LogManager.Instance:Log({'fresh from the server'})"},
                   {"tables/configurl.xml", "<ConfigUrls><ConfigUrl Id='news' Val='fresh'/></ConfigUrls>"}});
  // From here the server hands out the packed folder in place of the fixture's own.
  mServer.Do({{"do", "publish"}, {"folder", changed}});

  for (size_t requests :
       {5, 2}) {  // the archive's version and the probe; at first also the list and two bundles
    // Without this the second start would find the lines logged by the first.
    mLog.clear();
    StartApp();
    ASSERT_EQ(Outcome(), "started");
    EXPECT_TRUE(PlayUntil([&] { return Logged("fresh from the server"); }));
    EXPECT_EQ(ConfigUrlData::GetData("news"), "fresh");
    std::set<std::string> asked;  // once each: a busy server is asked again
    for (const nlohmann::json& request : WebRequests("/res/"))
      asked.insert(std::string(Split(request["path"].get<std::string>(), '?').front()));
    EXPECT_EQ(asked.size(), requests);
  }
}

TEST_F(UpdaterTest, GoesOnToTheNextRoot) {
  constexpr const char* kDead = "http://127.0.0.1:1/";
  // The dead root stands first both in the client's own roots and in the resource servers that
  // Res.json names, so each kind has to move on to the next.
  mRoots = fmt::format("{}|{}", kDead, mRoots);
  std::string roots = fmt::format("{}|{}/res", kDead, mServer.web);
  WebFault({{"path", "/Res.json"}, {"body", nlohmann::json{{"androidres", {{"resserver", roots}}}}.dump()}});
  std::string file = mPublished.PutAsset("extra/a", "new");
  mPublished.PutLists("2.0");
  StartApp();
  EXPECT_EQ(Outcome(), "started");
  EXPECT_EQ(Local(file), "new");
}

TEST_F(UpdaterTest, AFailedDocumentEndsInTheNoticeWhoseOkTriesAgain) {
  // Config, Quality, Shop and preload_res each end in a code of their own: preload_res gives 103
  // for a status of 404 and for broken XML alike. Res.json shows the status 204 itself, but 0 for
  // a body that can't be read.
  const std::tuple<const char*, nlohmann::json, const char*> cases[] = {
      {"/Config.json", {{"status", 404}}, "[100]"},    {"/Res.json", {{"status", 204}}, "[204]"},
      {"/Res.json", {{"body", "<html/>"}}, "[0]"},     {"/Quality.json", {{"status", 500}}, "[101]"},
      {"/Shop.json", {{"cut", 5}}, "[102]"},           {"/preload_res.xml", {{"status", 404}}, "[103]"},
      {"/preload_res.xml", {{"body", "<a"}}, "[103]"}, {"/AppResVersion", {{"body", "<html/>"}}, "[200]"}};
  for (auto [path, fault, code] : cases) {
    SCOPED_TRACE(path);
    StartOver();
    fault["path"] = path;
    WebFault(fault);
    StartApp();
    EXPECT_EQ(Outcome(), code);
    // A document is asked for three times before the notice appears.
    EXPECT_EQ(WebRequests(path).size(), 3u);
  }
  WebMend();
  // The last case's notice is still open, and its OK goes on without a restart.
  TapWhenFree("CC/NetError/OK");
  EXPECT_TRUE(Starts());
  EXPECT_EQ(std::ranges::count(mPhone->events, "fix_bug", &SimulatedPhone::Event::name), 1);
}

TEST_F(UpdaterTest, StopsForAWeakDeviceOrAnOldApp) {
  SystemFacts::Current().cores = 2;
  StartApp();
  TapWhenFree("CC/LowQuality/OK");
  EXPECT_TRUE(PlayUntil(Loop::IsQuitting));
  EXPECT_EQ(mPhone->events.at(0).name, "low_device");

  // With LowDeviceQuit at 0 the same dialog lets the player go on, and so the start gets as far as
  // the forced update.
  PatchConfig(
      {{"LowDeviceQuit", 0},
       {"forceupdate", {{{"channel", "0"}, {"update", "true"}, {"version", "1.0.10"}, {"url", "store"}}}}});
  StartApp();
  TapWhenFree("CC/LowQuality/OK");
  TapWhenFree("CC/ForceUpdate/OK");
  EXPECT_EQ(Phone::openedUrl, "store");
  // The forced update comes before any resources are asked for.
  EXPECT_EQ(WebRequests("/res/").size(), 0u);
}

TEST_F(UpdaterTest, WithTheDebugSwitchItUpdatesNothingButServesAssets) {
  PatchConfig({{"debug", "true"}});
  StartApp();
  ASSERT_TRUE(Starts());
  // The tables can still be read, though nothing was asked of the resource server.
  EXPECT_NE(ConfigUrlData::GetData("loginserver"), "");
  EXPECT_EQ(WebRequests("/res/").size(), 0u);
}

TEST_F(UpdaterTest, ADamagedFileIsRepaired) {
  // The recorded list, then the script bundle, whose local file is named by its MD5.
  for (const std::string& file :
       {std::string("ResVersion1.0.0.xml"), mPublished.list.assets["luascript"]->md5}) {
    OverwriteFile(mFolder / file, "<root version='1.0'><as");
    StartApp();
    Repair();
    StartApp();
    EXPECT_TRUE(Starts()) << file;
  }
}

TEST_F(UpdaterTest, AFullDiskIsNoDamagedFile) {
  // The list is first written beside its place with ".new" at the end. Each write to /dev/full
  // fails for lack of space, which must end in a notice and not in the offer to repair.
  fs::create_symlink("/dev/full", mFolder / "ResVersion1.0.0.xml.new");
  StartApp();
  EXPECT_EQ(Outcome(), "[20002]");
}

TEST_F(UpdaterTest, ItDoesNotStartWithoutItsScripts) {
  // PutAsset puts a new entry in the list, so this one stays as it was.
  Own<VersionAssetData> whole = mPublished.list.assets["luascript"];
  // The list carries the MD5 of these very bytes, so the download passes its check and the trouble
  // shows only when the scripts are loaded.
  mPublished.PutAsset("luascript", "no bundle");
  mPublished.PutLists("2.0");
  StartApp();
  TapWhenFree("CC/ResLoad/OK");
  Repair();
  // The old entry describes the bundle in the app's own package, so the server needs no file for
  // it.
  mPublished.list.assets["luascript"] = whole;
  mPublished.PutLists("2.1");
  StartApp();
  EXPECT_EQ(Outcome(), "started");
}

TEST_F(UpdaterAssetsTest, ReplacesAndDeletesOnlyWhatNothingNeeds) {
  std::string changed = mPublished.PutAsset("extra/a", "first"),
              gone = mPublished.PutAsset("extra/b", "gone");
  // Both assets have the same bytes and folder, and so one file between them.
  std::string shared = mPublished.PutAsset("extra/c", "twins");
  mPublished.PutAsset("extra/d", "twins");
  mPublished.PutAsset("Video/a/intro.mp4", std::string(1536 << 10, 'v'));
  mPublished.PutLists("2.0");
  StartApp();
  ASSERT_TRUE(Await("CC/ResLoad"));
  // The video has 1536 KB; the few small files add about one each, which doesn't change the
  // rounded 1.5.
  EXPECT_EQ(TextAt("CC/ResLoad/SizeText"), "1.5 MB");
  ASSERT_EQ(Outcome(), "started");

  // The new bytes have another MD5, so this file lies beside the old one until that is deleted.
  std::string replacing = mPublished.PutAsset("extra/a", "second");
  mPublished.PutAsset("Video/a/intro.mp4", "recut");
  mPublished.list.assets.erase("extra/b");
  mPublished.list.assets.erase("extra/c");
  mPublished.PutLists("2.1");
  StartApp();
  ASSERT_TRUE(Await("CC/ResLoad"));
  // While the dialog waits, the version shown is still the recorded one.
  EXPECT_TRUE(PlayUntil([&] { return TextAt("LB/ResVersion/Text") == "2.0"; }));
  // Cancelling quits before anything is deleted, since the old list is still in force.
  TapWhenFree("CC/ResLoad/Cancel");
  EXPECT_TRUE(Loop::IsQuitting());
  EXPECT_EQ(Local(gone), "gone") << "the list still names it";
  StartApp();
  ASSERT_EQ(Outcome(), "started");
  // The old file of extra/a and that of extra/b are gone. The twins' file stays because extra/d
  // still names it, though extra/c has left the list.
  EXPECT_EQ(fmt::format("{} {} {} {} {}", Local(changed), Local(replacing), Local(gone), Local(shared),
                        Local("Video/a/intro.mp4")),
            "none second none twins recut");
  EXPECT_EQ(GlobalData::ResVersion, "2.1");
}

TEST_F(UpdaterAssetsTest, AKillBetweenAssetsLosesNone) {
  std::vector<std::string> files;
  for (int i = 0; i < 6; ++i)
    files.push_back(mPublished.PutAsset(fmt::format("extra/{}", i), std::string(512 << 10, char('a' + i))));
  mPublished.PutLists("2.0");
  StartApp();
  TapWhenFree("CC/ResLoad/OK");
  // The next StartApp cuts this run off after the third of six files. Three of 512 KB are left,
  // which makes the 1.5 MB below.
  ASSERT_TRUE(PlayUntil([&] { return Local(files[2]) != "none"; }));
  EXPECT_NE(RecordedVersion(), "2.0");
  StartApp();
  ASSERT_TRUE(Await("CC/ResLoad"));
  EXPECT_EQ(TextAt("CC/ResLoad/SizeText"), "1.5 MB") << "the other half";
  ASSERT_EQ(Outcome(), "started");
  // Counted over both runs: a file that had arrived before the kill isn't fetched again.
  EXPECT_EQ(WebRequests("/extra/").size(), files.size());
  EXPECT_EQ(Local("ResVersion1.0.0.xml"), ReadFile(mPublished.folder / "ResVersion1.0.0.xml"));
}

TEST_F(UpdaterAssetsTest, AnAssetThatIsNotWhatTheListSaysIsNeverRecorded) {
  std::string file = mPublished.PutAsset("extra/a", "the real thing");
  mPublished.PutLists("2.0");
  const std::pair<nlohmann::json, const char*> cases[] = {{{{"wrong", true}}, "[401]"},
                                                          {{{"body", "<html/>"}}, "[401]"},
                                                          {{{"cut", 4}}, "[200]"},
                                                          {{{"status", 304}}, "[304]"},
                                                          {nullptr, "[10000]"}};
  for (auto [fault, code] : cases) {
    SCOPED_TRACE(code);
    StartOver();
    if (fault.is_null()) {
      fs::create_directories(mFolder / "extra");
      // The asset is first written under this name, so its bytes can't be stored.
      fs::create_symlink("/dev/full", mFolder / (file + ".new"));
    } else {
      fault["path"] = "/extra/";
      WebFault(fault);
    }
    StartApp();
    EXPECT_EQ(Outcome(), code);
    EXPECT_EQ(Local(file), "none");
    // Neither the asset nor the new version may be recorded, or the next start would take the
    // missing file for present.
    EXPECT_EQ(Local("ResVersion1.0.0.xml").find("extra/a"), std::string::npos);
    EXPECT_NE(RecordedVersion(), "2.0");
  }
}

TEST_F(UpdaterArchiveTest, GoesOnWhereAKillHasStoppedIt) {
  std::string large(1 << 20, 'x'), path = "big/" + Md5::Of(large), temp = "TempZabFile/Vantor_TempZipAB3.zab";
  // The large record comes first, so that the kill falls within its download.
  mPublished.PutArchive(3, ArchiveOf({{path, large}, {"small/a", "a"}, {"small/b", "b"}}));
  for (bool ignoresRanges : {false, true}) {
    StartOver();
    // The server now answers a request for a range with the whole archive, which must not simply
    // be appended to what is there.
    if (ignoresRanges) WebFault({{"path", ".zab"}, {"whole", true}});
    StartApp();
    TapWhenFree("CC/ResLoad/OK");
    ASSERT_TRUE(PlayUntil([&] { return Local(temp).size() > 100'000; }));
    fs::resize_file(mFolder / temp, 1000);  // the stored offset is ahead of the disk,
    if (!ignoresRanges) {                   // or behind it, and the last block torn
      AppendToFile(mFolder / temp, "torn");
      SettingsStore::Set<int>("Vantor_TempZipAB3.zab", 1000);
    }

    StartApp();
    TapWhenFree("CC/ResLoad/OK");
    const Ref<ZipUpdater> updater = SceneObject::Find("Launch")->Get<ZipUpdater>();
    // The next StartApp stops the client again, this time amid the unpacking. The version isn't
    // recorded yet.
    ASSERT_TRUE(PlayUntil([&] { return Local("small/a") == "a"; }));
    EXPECT_EQ(updater->UpdatedSize(), updater->UpdateTotalSize());
    EXPECT_EQ(Local("ZipVersion.xml"), "none");

    StartApp();
    // The archive is already complete on disk, so there is nothing to agree to and unpacking goes
    // on from there.
    ASSERT_TRUE(Starts()) << "without asking";
    nlohmann::json requests = WebRequests(".zab");
    ASSERT_EQ(requests.size(), 2u);
    // Loading goes on from the smaller of the stored offset and the file's length: 1000 against
    // 1004 with the torn block, and a larger offset against 1000 without it.
    EXPECT_EQ(requests[1]["range"], "bytes=1000-");
    EXPECT_TRUE(Local(path) == large && Local("small/b") == "b" && Local(temp) == "none");
  }
  // With the version recorded, a further start doesn't ask for the archive.
  StartApp();
  EXPECT_TRUE(Starts());
  EXPECT_EQ(WebRequests(".zab").size(), 0u);
}

TEST_F(UpdaterArchiveTest, ABadOneIsNeverRecorded) {
  // The record is named by the MD5 of its content, so changed bytes can be told.
  std::string good = ArchiveOf({{"a/" + Md5::Of("asset"), "asset"}});
  const std::tuple<std::string, nlohmann::json, const char*> cases[] = {
      {good, {{"wrong", true}}, "[3004]"},
      {good, {{"body", "<html/>"}}, "[3004]"},
      {good, {{"cut", 10}}, "[1004]"},
      {good.substr(0, good.size() - 1), {}, "[3004]"},
      {ArchiveOf({{"../outside", "x"}}), {}, "[10000]"},
      {ArchiveOf({{"./local_order.json", "[]"}}), {}, "[10000]"},
      {ArchiveOf({{"secrets/x", ""}}), {}, "[10000]"}};
  for (auto [archive, fault, code] : cases) {
    // Skips the first record's two length fields of four bytes each, so the trace begins with its
    // name.
    SCOPED_TRACE(fault.dump() + archive.substr(8));
    StartOver();
    mPublished.PutArchive(1, archive);
    fault["path"] = ".zab";
    WebFault(fault);
    StartApp();
    EXPECT_EQ(Outcome(), code);
    EXPECT_EQ(Local("ZipVersion.xml") + Local("local_order.json"), "nonenone");
    // The other archives are bad in themselves, and loading them again would change nothing.
    if (archive != good) continue;
    WebMend();
    TapWhenFree("CC/NetError/OK");
    EXPECT_EQ(Outcome(), "started");
  }
}

TEST_F(UpdaterArchiveTest, AStaleOffsetBesideAnEmptyFileIsNoArchive) {
  // A name without a folder and a folder with a dot in it are both allowed.
  mPublished.PutArchive(1, ArchiveOf({{"small/a", "a"}, {"notes.txt", "n"}, {"ui.v2/b", "b"}}));
  ReplaceFile(mFolder / "TempZabFile/Vantor_TempZipAB1.zab", "");
  // The archive is only 62 bytes long (20, 22 and 20), so going on from 1000 would lie past its
  // end. The empty file must win over the offset, and loading begins at the start.
  SettingsStore::Set<int>("Vantor_TempZipAB1.zab", 1000);
  StartApp();
  EXPECT_EQ(Outcome(), "started");
  EXPECT_EQ(Local("small/a") + Local("notes.txt") + Local("ui.v2/b"), "anb");
}

}  // namespace game
