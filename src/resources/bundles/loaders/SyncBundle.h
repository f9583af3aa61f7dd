#pragma once

#include "resources/bundles/loaders/Bundle.h"

namespace game {

// Opens a bundle with all that it needs, and loads its asset, within the request.
class AssetsBundleManager4::SyncBundle : public Bundle {
 public:
  void Init() override;
  void Load() override;

  // With `dp` a bundle that is not open yet is only opened; else LoadObj gives the loader back to its
  // queue. A sprite is never cached.
  void SyncLoad(const std::string& name, bool dp, const LoadComplete& cb, const Value& obj, bool ui,
                bool cacheObj);
  void LoadObj(const std::string& name, bool dp, const LoadComplete& cb, const Value& obj,
               AssetsBundleData* needing, bool ui, bool cacheObj);
  void LoadSprites(const std::string& name, const LoadComplete& cb, const Value& obj);

  // Counts the caller as a holder.
  static AssetBundle* OpenWithNeeds(const std::string& name, bool isStatic);
};

}  // namespace game
