/*
 * Gets the manager ready for loading and tells where its files are. Prepare starts a routine that
 * reads the version list, then the manifest, then checks that the bundles for tables and scripts
 * can be opened, and ends with one of the two callbacks. Lookups go through GetVersionAssetData
 * and Location, so they find nothing before the list is read. SetConfigData and SetLuaData must
 * have opened their bundles before tables or scripts can be got from them, and FixAB deletes local
 * files and quits.
 */
#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "config/RowMap.h"
#include "engine/assets/PackageFile.h"
#include "engine/assets/TextAsset.h"
#include "engine/core/Background.h"
#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Routine.h"
#include "engine/storage/Files.h"
#include "resources/bundles/ResVersionList.h"
#include "resources/bundles/loaders/Bundle.h"

namespace game {

// Returns at once; the callbacks are kept in members because the routine needs them frames later.
void AssetsBundleManager4::Prepare(const PrepareComplete& cb, const PrepareError& error) {
  PATCHABLE(this, cb, error);
  OnAssetsPrepareComplete = cb;
  OnAssetsPrepareError = error;
  Start(SetMD5AssetsList());
}

Routine AssetsBundleManager4::SetMD5AssetsList() {
  PATCHABLE_ROUTINE(this);
  co_await Seconds(1);
  mNameMD5Dic = std::make_shared<VersionList>();  // the loaders keep theirs until this one is read
  try {
    // The list is looked for in the updater's folder alone, not in the package. If it is missing
    // or can't be parsed, mNameMD5Dic stays empty.
    std::optional<std::string> list = ReadFile(mLocalResRootPath + "/" + GetRVL());
    if (!list) throw Error("there is no version list {}", GetRVL());
    *mNameMD5Dic = ResVersionList::Parse(*list).assets;
  } catch (const std::exception& error) {
    Log::Error(error.what());
    OnAssetsPrepareError();
    co_return;
  }
  // Handed over after the parsing has succeeded, so a bad list doesn't reach the loaders. The open
  // bundles go with the old list.
  Bundle::mNameMD5Dic = mNameMD5Dic;
  Bundle::mAssetsABDic.clear();
  co_await WWWLoadMainAssets();
}

// A manifest that is missing doesn't end the preparation, but one that can't be understood does: the player
// may then repair the files.
Routine AssetsBundleManager4::WWWLoadMainAssets() {
  PATCHABLE_ROUTINE(this);
  // A listed manifest lies under its MD5, an unlisted one under its plain name.
  VersionAssetData* listed = GetVersionAssetData(mMainABPath);
  std::string location = listed ? Location(*listed) : FileAt(mMainABPath);
  // The location is copied into the lambda, which runs on another thread.
  auto reading = Background::Run([location] { return PackageFile::ReadAll(location); });
  co_await Until([&] { return Background::IsDone(reading); });
  std::optional<std::string> text;
  try {
    // A failed read raises its exception here. `text` then stays empty, and mMainManifest keeps
    // what it had.
    text = reading.get();
  } catch (const std::exception&) {
    if (location.find(mStreamResRootPath) == location.npos) {
      LogManager::LogError("Manifest file not exist:", location);
    } else {
      Log::Error("WWW Manifest Error " + location);
    }
  }
  try {
    if (text) mMainManifest = ABManifest::Load(*text);
  } catch (const std::exception& error) {
    Log::Error(error.what());
    OnAssetsPrepareError();
    co_return;
  }
  // Without its tables or scripts the game would start, but no button would do anything.
  for (const char* needed : {"configxml", "luascript"})
    if (GetVersionAssetData(needed) && !OpenListed(needed)) co_return OnAssetsPrepareError();
  co_await NextFrame();
  // The member is emptied before the call, so the callback may start another preparation without
  // its new callbacks being lost.
  PrepareComplete complete = std::exchange(OnAssetsPrepareComplete, nullptr);
  if (!complete) LogManager::LogError("OnAssetsPrepareComplete is null");
  complete();
}

VersionAssetData* AssetsBundleManager4::GetVersionAssetData(const std::string& name) {
  PATCHABLE(this, name);
  // The entry belongs to the list, which the next preparation replaces, so don't keep the pointer
  // for long.
  return mNameMD5Dic ? LookupRow(*mNameMD5Dic, name) : nullptr;
}

std::string AssetsBundleManager4::GetRVL() {
  PATCHABLE(this);
  return ResVersionList::FileName();
}

std::string AssetsBundleManager4::GetAssetPath(const std::string& name) {
  PATCHABLE(this, name);
  // "ui/login/panel.prefab" gives "ui/login", while a name without a slash, like "configxml",
  // gives an empty text.
  size_t end = name.rfind('/');
  return end == name.npos ? "" : name.substr(0, end);
}

std::string AssetsBundleManager4::GetAssetsFilePath(const std::string& path, const std::string& md5) {
  PATCHABLE(this, path, md5);
  // With "ui/login" and the MD5 "9f3a" the file is "ui/login/9f3a"; with an empty path it is
  // "9f3a", without a slash in front.
  return FileAt(path.empty() ? md5 : path + "/" + md5);
}

std::string AssetsBundleManager4::GetVideoFilePath(const VersionAssetData& data) {
  PATCHABLE(this, data);
  // Videos lie under their own names and not under their MD5.
  return FileAt(data.name);
}

// Where the updater has put a file, or else its place in the app's package.
std::string AssetsBundleManager4::FileAt(const std::string& path) {
  PATCHABLE(this, path);
  std::string local = mLocalResRootPath + "/" + path;
  // A local file hides the one in the package. The package's place is returned unchecked, so
  // whoever opens it must be ready for a failure.
  if (std::filesystem::exists(local)) return local;
  bool isAndroid = GlobalData::isAndroid() && !GlobalData::isiPhone();
  return (isAndroid ? "jar:file://" : "") + mStreamResRootPath + "/" + path;
}

std::string AssetsBundleManager4::Location(const VersionAssetData& listed) {
  PATCHABLE(this, listed);
  return GetAssetsFilePath(GetAssetPath(listed.name), listed.md5);
}

Own<AssetBundle> AssetsBundleManager4::OpenListed(const std::string& name) {
  PATCHABLE(this, name);
  VersionAssetData* listed = GetVersionAssetData(name);
  return listed ? AssetBundle::Open(Location(*listed)) : nullptr;
}

// The preparation opened this bundle just to see whether it can be opened; here it is opened to be
// kept.
void AssetsBundleManager4::SetConfigData() {
  PATCHABLE(this);
  if (GetVersionAssetData("configxml")) mConfigAssetBundle = OpenListed("configxml");
}

void AssetsBundleManager4::LoadConfigData(const std::string& key, const LoadComplete& callback,
                                          const Value& obj) {
  PATCHABLE(this, key, callback, obj);
  // The key "item" becomes "assets/assetdata/item.bytes". Without the bundle the answer is null,
  // and the callback runs before this returns.
  Own<Object> asset =
      mConfigAssetBundle ? mConfigAssetBundle->Load("assets/assetdata/" + key + ".bytes") : nullptr;
  callback(asset, obj);
}

void AssetsBundleManager4::SetLuaData() {
  PATCHABLE(this);
  if (GetVersionAssetData("luascript")) mLuaAssetBundle = OpenListed("luascript");
}

static std::optional<std::string> ScriptIn(const Own<AssetBundle>& bundle, const std::string& key) {
  Own<Object> asset = bundle ? bundle->Load(key + ".lua") : nullptr;
  // The cast gives null for a missing asset as well as for one that isn't text, so both end as no
  // script.
  auto* script = dynamic_cast<TextAsset*>(asset.Get());
  return script ? std::optional(script->Text()) : std::nullopt;
}

std::optional<std::string> AssetsBundleManager4::LoadLua(const std::string& key) {
  PATCHABLE(this, key);
  return ScriptIn(mLuaAssetBundle, key);
}

std::optional<std::string> AssetsBundleManager4::LoadLuaText(const std::string& key) {
  PATCHABLE(this, key);
  return ScriptIn(mLuaAssetBundle, key);
}

std::optional<std::string> AssetsBundleManager4::GetVideoPath(const std::string& filePath) {
  PATCHABLE(this, filePath);
  // The caller leaves out the extension: "intro" is looked up as "intro.mp4".
  VersionAssetData* video = GetVersionAssetData(filePath + ".mp4");
  return video ? std::optional(GetVideoFilePath(*video)) : std::nullopt;
}

void AssetsBundleManager4::FixAB() {
  PATCHABLE(this);
  // Files that aren't there are no error for remove. The list in memory outlives its file and
  // still gives the MD5s needed below.
  std::filesystem::remove(mLocalResRootPath + "/ZipVersion.xml");
  std::filesystem::remove(mLocalResRootPath + "/" + GetRVL());
  std::filesystem::remove_all(mLocalResRootPath + "/TempZabFile");
  // Damaged ones would hide those of the package for good.
  for (const char* name : {mMainABPath.c_str(), "configxml", "luascript"})
    if (VersionAssetData* listed = GetVersionAssetData(name))
      std::filesystem::remove(mLocalResRootPath + "/" + listed->md5);
  Start(DelayQuit());
}

Routine AssetsBundleManager4::DelayQuit() {
  PATCHABLE_ROUTINE(this);
  co_await Seconds(0.5);
  Loop::Quit();
}

}  // namespace game
