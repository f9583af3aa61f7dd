#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/assets/BundleIndex.h"
#include "engine/core/Object.h"

namespace engine {

// An open bundle. It keeps what was loaded from it, apart from texts, which are read once. It is closed when
// its last owner lets go; the assets then live on as long as somebody owns them. What an asset refers to is
// found in its own bundle and in the other open ones.
class AssetBundle : public Object {
 public:
  // Null, with a line in the log, for a bundle that is missing, cut short or altered.
  static Own<AssetBundle> Open(const std::string& location);
  ~AssetBundle() override;

  // The asset, with all it refers to: a template of scene objects as a SceneObject outside any scene,
  // anything else as an Asset. Loading it again gives the same one while it lives. Null when the bundle
  // hasn't got it, and also, with a line in the log, when it is damaged.
  Own<Object> Load(std::string_view name);

  // Lets go of the assets that nobody but their open bundles owns.
  static void UnloadUnused();

 private:
  friend class AssetLoading;
  friend class BundleOpening;
  template <class T, class... Arguments>
  friend Own<T> Make(Arguments&&...);

  struct Entry {
    BundleIndex::File file;
    Ref<Object> loaded;
    Own<Object> kept;
  };

  AssetBundle(std::string location, BundleIndex index);
  static Own<AssetBundle> Open(const std::string& location, const std::function<BundleIndex()>& readIndex);

  Entry* Find(std::string_view name);
  // The bundle and the entry of an asset that one of this bundle's refers to; null when no open bundle has
  // it.
  std::pair<AssetBundle*, Entry*> FindReferred(std::string_view name);

  std::string mLocation, mName;
  std::map<std::string, Entry, std::less<>> mEntries;
};

}  // namespace engine
