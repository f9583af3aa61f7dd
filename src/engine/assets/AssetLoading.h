#pragma once

#include <future>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/assets/AssetBundle.h"

namespace engine {

// An asset on its way in, with all it refers to. Their files may be read in the background; the objects are
// made by Finish.
class AssetLoading : public Object {
 public:
  HIDDEN AssetLoading(AssetBundle& bundle, std::string_view name);
  ~AssetLoading() override;

  HIDDEN void ReadInBackground();
  bool IsDone() const;  // reading in the background

  // Null as with AssetBundle::Load. After ReadInBackground only once it is done.
  HIDDEN Own<Object> Finish();

 private:
  struct File;     // to be read
  struct Content;  // of a file, or what was wrong with it
  struct Part;     // the asset or one that it refers to

  static std::vector<Content> Read(const std::vector<File>& files);
  size_t Add(AssetBundle& bundle, AssetBundle::Entry& entry);
  Own<Object> Make(size_t part, std::vector<Content>& contents);

  std::vector<Part> mParts;  // the asset itself is the first
  std::unordered_map<const AssetBundle::Entry*, size_t> mPartOf;
  std::vector<File> mFiles;
  std::future<std::vector<Content>> mReading;
};

}  // namespace engine
