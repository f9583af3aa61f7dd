#pragma once

#include <string>
#include <vector>

#include "engine/assets/AssetBundle.h"
#include "engine/core/Nullable.h"

namespace game {

// A bundle that the bundle back end has opened, and how many hold it: the requests that got its asset and
// haven't given it back, and those of every bundle that needs this one. They are counted while the global
// setting CacheRelease is on.
class AssetsBundleData : public Object {
 public:
  std::string name;       // of the asset, as in the version list
  Own<AssetBundle> ab;    // none when the file could not be opened
  bool isStatic = false;  // it belongs to the UI and stays open when the level changes
  Nullable<std::vector<Ref<AssetsBundleData>>> depList;  // all that it needs
  Ref<AssetsBundleData> parent;                          // the last one that needed it

  READABLE int depIndex() const;  // the holders
  void SetdepIndex(int value);

  void AddDepChild(AssetsBundleData* abd);
  void RemoveDepChild(AssetsBundleData* abd);
  // Counts holders of `abd` and with it of all that it needs.
  void UpdateRefCount(AssetsBundleData* abd, int refCount);
  void UnLoad();  // unless somebody holds it

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Count(int holders, uint64_t walk);

  int mDepIndex = 0;
  uint64_t mLastWalk = 0;
};

}  // namespace game
