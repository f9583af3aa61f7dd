/*
 * Loads assets from loose files and hands them to callbacks. LoadAsset splits requests by
 * extension: ".bytes" goes to LoadConfigData, which wraps a compiled table in a TextAsset, and the
 * rest goes to LoadUIAsset, which builds templates from XML. Tables are found beside the
 * executable, while templates and scripts are found relative to the working directory. A file that
 * can't be opened ends as a null asset or an empty text.
 */
#include "resources/AssetsBundleManager4.h"

#include <filesystem>
#include <fstream>
#include <sstream>

#include "engine/assets/TextAsset.h"
#include "engine/scene/ObjectTree.h"
#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"

namespace game {

// Until the build packs the content into bundles, assets are read as loose files: tables as the build
// compiles them, everything else from content/.
namespace {

// Binary mode keeps the bytes as they are, which the compiled tables need. No value means that the
// file couldn't be opened; an empty file gives an empty string.
std::optional<std::string> ReadFile(const std::filesystem::path& path) {
  std::ifstream file(path, std::ios::binary);
  if (!file) return std::nullopt;
  return (std::stringstream() << file.rdbuf()).str();
}

std::filesystem::path BuiltContent() {
  // canonical resolves the /proc link to the real executable, so the tables are found whatever the
  // working directory is. It throws when the link can't be resolved.
  return std::filesystem::canonical("/proc/self/exe").parent_path() / "content";
}

}  // namespace

void AssetsBundleManager4::OnCreated() {
  Instance = this;
}

void AssetsBundleManager4::Prepare(const PrepareComplete& cb, const PrepareError&) {
  // The callback goes in as a parameter because the coroutine keeps its own copy of parameters
  // across co_await; a capture would die with the temporary lambda.
  Start([](PrepareComplete complete) -> Routine {
    co_await NextFrame();
    complete();
  }(cb));
}

void AssetsBundleManager4::LoadAsset(const std::string& filePath, const LoadComplete& cb, const Value& obj,
                                     const std::string& extend, bool cacheObj, bool async) {
  if (extend == IResExtend::Bytes) return LoadConfigData(filePath, cb, obj);
  LoadUIAsset(filePath, cb, obj, extend, cacheObj, async);
}

void AssetsBundleManager4::LoadUIAsset(const std::string& filePath, const LoadComplete& cb, const Value& obj,
                                       const std::string& extend, bool, bool) {
  Own<Object> asset;
  // Any other extension leaves asset null, and the callback hears of it that way.
  if (extend == IResExtend::Prefab)
    if (auto text = ReadFile("content/" + filePath + ".xml"))
      asset = ObjectTree::Parse(*text, filePath)->BuildTemplate();
  cb(asset, obj);
}

void AssetsBundleManager4::LoadScene(const std::string& sceneName, const LoadSceneComplete& cb) {
  Scenes::Load(sceneName);
  cb();
}

std::string AssetsBundleManager4::LoadLua(const std::string& key) {
  return ReadFile("content/lua/" + key + ".lua").value_or("");
}

std::string AssetsBundleManager4::LoadLuaText(const std::string& key) {
  return LoadLua(key);
}

void AssetsBundleManager4::LoadConfigData(const std::string& key, const LoadComplete& callback,
                                          const Value& obj) {
  // The prefix is seven characters long, so "Config/Item" and "Item" both lead to
  // tables/Item.bytes.
  std::string name = key.starts_with("Config/") ? key.substr(7) : key;
  auto bytes = ReadFile(BuiltContent() / "tables" / (name + ".bytes"));
  callback(bytes ? Make<TextAsset>(std::move(*bytes)) : nullptr, obj);
}

}  // namespace game
