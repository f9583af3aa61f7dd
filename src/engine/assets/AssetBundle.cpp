/*
 * Opens bundles from their index and finds assets in them by name; AssetLoading reads the files
 * and fills in the loaded and kept fields of the entries. A bundle is listed in OpenBundles while
 * it lives, and references across bundles and UnloadUnused work through that list.
 */
#include "engine/assets/AssetBundle.h"

#include "engine/assets/AssetLoading.h"
#include "engine/core/Log.h"
#include "engine/core/Lookup.h"

namespace engine {

// The open bundles by name, those of one name in the order of their opening: the last is the one referred to.
static std::multimap<std::string, AssetBundle*>& OpenBundles() {
  static auto& bundles = *new std::multimap<std::string, AssetBundle*>;
  return bundles;
}

Own<AssetBundle> AssetBundle::Open(const std::string& location) {
  return Open(location, [&] { return BundleIndex::Read(location); });
}

// The index comes from a callback that runs inside the try, so a failure to read it also ends as a
// log line and null.
Own<AssetBundle> AssetBundle::Open(const std::string& location,
                                   const std::function<BundleIndex()>& readIndex) {
  try {
    return Make<AssetBundle>(location, readIndex());
  } catch (const std::exception& error) {
    Log::Error(fmt::format("bundle {} can't be opened: {}", location, error.what()));
    return nullptr;
  }
}

AssetBundle::AssetBundle(std::string location, BundleIndex index)
    : mLocation(std::move(location)), mName(std::move(index.bundle)) {
  for (BundleIndex::File& file : index.files) {
    // Copied, because the file is moved into the entry in the same call. Of two files with one
    // name the first stays.
    std::string name = file.name;
    mEntries.try_emplace(std::move(name), Entry{std::move(file), nullptr, nullptr});
  }
  OpenBundles().emplace(mName, this);
}

AssetBundle::~AssetBundle() {
  // Compared by pointer, since another open bundle may have the same name.
  std::erase_if(OpenBundles(), [this](const auto& open) { return open.second == this; });
}

AssetBundle::Entry* AssetBundle::Find(std::string_view name) {
  return Lookup(mEntries, name);
}

std::pair<AssetBundle*, AssetBundle::Entry*> AssetBundle::FindReferred(std::string_view name) {
  if (Entry* own = Find(name)) return {this, own};
  auto [first, end] = OpenBundles().equal_range(std::string(name));
  if (first == end) return {};
  AssetBundle* latest = std::prev(end)->second;
  // A reference "a/b" means the asset "b" in the bundle named "a/b". Without a slash, npos + 1 is
  // 0 and the whole name is kept.
  return {latest, latest->Find(name.substr(name.rfind('/') + 1))};
}

Own<Object> AssetBundle::Load(std::string_view name) {
  return AssetLoading(*this, name).Finish();
}

void AssetBundle::UnloadUnused() {
  for (bool letGo = true; letGo;) {  // again, for what only the last ones owned
    letGo = false;
    for (auto& [name, bundle] : OpenBundles()) {
      for (auto& [file, entry] : bundle->mEntries) {
        if (!entry.kept.IsOnlyOwner()) continue;
        entry.kept = nullptr;
        letGo = true;
      }
    }
  }
}

}  // namespace engine
