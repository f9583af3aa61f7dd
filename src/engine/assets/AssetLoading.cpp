/*
 * Loads an asset and what it refers to in three steps. The constructor follows the references and
 * lists the parts and the files still to be read; Read parses those files, at once or in the
 * background; Finish then makes the objects, the referred ones before those that need them. A part
 * finds its file and its content by the same index, so Read has to keep the order of the files.
 */
#include "engine/assets/AssetLoading.h"

#include "engine/assets/Asset.h"
#include "engine/assets/AssetFormat.h"
#include "engine/assets/AssetReferences.h"
#include "engine/assets/TextAsset.h"
#include "engine/core/Background.h"
#include "engine/core/Error.h"
#include "engine/core/Log.h"

namespace engine {

namespace {

constexpr size_t kNone = SIZE_MAX;

}  // namespace

struct AssetLoading::File {
  std::string location;
  BundleIndex::File file;
};

struct AssetLoading::Content {
  AssetFormat::Maker make;
  std::string error;
};

struct AssetLoading::Part {
  Own<AssetBundle> bundle;  // keeps the entry
  AssetBundle::Entry* entry;
  Own<Object> asset;               // when it was loaded already
  std::vector<size_t> references;  // the part of each reference, or kNone
  size_t file = kNone;             // among the files to be read; kNone once the asset is made
};

AssetLoading::AssetLoading(AssetBundle& bundle, std::string_view name) {
  if (AssetBundle::Entry* entry = bundle.Find(name)) Add(bundle, *entry);
}

AssetLoading::~AssetLoading() = default;

// Returns the index of the entry's part and adds it, with what it refers to, when it is new. It is
// entered in mPartOf before the recursion, which ends circles: with A to B to A, the second visit
// to A just returns its index.
size_t AssetLoading::Add(AssetBundle& bundle, AssetBundle::Entry& entry) {
  auto [known, isNew] = mPartOf.emplace(&entry, mParts.size());
  if (!isNew) return known->second;
  size_t index = mParts.size();
  mParts.push_back({Own<AssetBundle>(&bundle), &entry, Own<Object>(entry.loaded.Get())});
  if (entry.loaded) return index;  // with all it refers to
  mParts[index].file = mFiles.size();
  // Copies, so that a reading thread needs nothing of the bundle.
  mFiles.push_back({bundle.mLocation, entry.file});
  // Gathered apart from the part, since the recursive Add may grow mParts and move its elements.
  std::vector<size_t> references;
  for (const std::string& name : entry.file.references) {
    auto [other, referred] = bundle.FindReferred(name);
    references.push_back(referred ? Add(*other, *referred) : kNone);
  }
  mParts[index].references = std::move(references);
  return index;
}

void AssetLoading::ReadInBackground() {
  mReading = Background::Run([files = std::move(mFiles)] { return Read(files); });
}

bool AssetLoading::IsDone() const {
  return Background::IsDone(mReading);
}

std::vector<AssetLoading::Content> AssetLoading::Read(const std::vector<File>& files) {
  std::vector<Content> contents(files.size());
  for (size_t i = 0; i < files.size(); ++i) {
    const auto& [location, file] = files[i];
    try {
      contents[i].make = AssetFormat::Read(file.format, BundleIndex::ReadFile(location, file), file.name);
    } catch (const std::exception& error) {
      // Kept as text for Make to log; the other files are still read.
      contents[i].error = error.what();
    }
  }
  return contents;
}

Own<Object> AssetLoading::Finish() {
  if (mParts.empty()) return nullptr;
  std::vector<Content> contents = mReading.valid() ? mReading.get() : Read(mFiles);
  return Make(0, contents);
}

Own<Object> AssetLoading::Make(size_t index, std::vector<Content>& contents) {
  if (index == kNone) return nullptr;
  Part& part = mParts[index];
  Ref<Object>& loaded = part.entry->loaded;  // perhaps meanwhile, by another request
  // Without an object here, the part has failed or is still being made further up, and the caller
  // gets null.
  if (loaded || part.file == kNone) return Own<Object>(loaded.Get());
  // The index is cleared before the references are made, or a circle would recurse without end: in
  // A to B to A, B gets null for A.
  Content content = std::move(contents[std::exchange(part.file, kNone)]);

  Own<AssetReferences> references = engine::Make<AssetReferences>();
  for (size_t i = 0; i < part.references.size(); ++i)
    references->Add(part.entry->file.references[i], Make(part.references[i], contents));
  try {
    if (!content.make) throw Error("{}", content.error);
    Own<Object> object = content.make(references);
    if (auto* asset = dynamic_cast<Asset*>(object.Get())) asset->SetName(part.entry->file.name);
    loaded = object;
    // The kept field makes the bundle an owner. A text gets none, so it goes with its last holder
    // and is read anew next time.
    if (!dynamic_cast<TextAsset*>(object.Get())) part.entry->kept = object;
    return object;
  } catch (const std::exception& error) {
    Log::Error(fmt::format("bundle {}: {}", part.bundle->mLocation, error.what()));
    return nullptr;
  }
}

}  // namespace engine
