#pragma once

#include <string>
#include <unordered_map>

#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"

namespace game {

// A cached asset.
struct CacheObjectData : Object {
  Nullable<std::string> path;
  Own<Object> obj;
  int refCount = 0;  // holders
};

// Keeps loaded assets under their lower-case resource path and counts who holds them, so that each is loaded
// once and let go when its last holder is done. The static cache keeps UI assets for the whole run. Holders
// are counted while the global setting CacheRelease is on.
class CacheManager : public Component {
 public:
  static inline Ref<CacheManager> Instance;

  using Cache = std::unordered_map<std::string, Own<CacheObjectData>>;
  Cache mCacheObjectDic;
  Cache mStaticCacheDic;

  void OnCreated() override;

  // What is cached already stays as it is.
  void AddCacheObject(const std::string& path, const Own<Object>& o, int refCount);
  void AddStaticCacheObject(const std::string& path, const Own<Object>& o, int refCount);
  bool InCache(const std::string& path);
  bool InStaticCache(const std::string& path);

  // The asset, with one more holder, or null.
  Own<Object> GetCacheObject(const std::string& path);
  Own<Object> GetStaticCacheObject(const std::string& path);
  Own<Object> GetFromEither(const std::string& path);  // the static cache comes first
  void AddRefCount(const std::string& path);

  // Takes back holders; after the last one the asset leaves the cache and its bundle may close.
  void Unload(const std::string& path, int refCount);
  void Clear();  // all but the static cache

 private:
  OPEN_TO_SCRIPTS;

  void Add(Cache& cache, const std::string& path, const Own<Object>& o, int refCount);
  Own<Object> Take(Cache& cache, const std::string& path);

  std::vector<std::string> mRemoveKeys;  // what Clear has let go of last
};

}  // namespace game
