/*
 * Reads the same text as a version list and then as a bundle manifest, each in a try of its own so
 * that a refusal of the first does not spare the second. Paths from the list are checked against a
 * made-up root, and the manifest is asked for the dependencies of its own bundles.
 */
#include <filesystem>

#include "engine/core/Error.h"
#include "resources/bundles/ABManifest.h"
#include "resources/bundles/ResVersionList.h"

static void MustBeWithin(const std::filesystem::path& root, const std::filesystem::path& path) {
  // The path is resolved as text, without touching the disk: "root/" with "../x" becomes "x" and
  // traps. An absolute name replaces the root when joined, and traps as well.
  if (!(root / path).lexically_normal().string().starts_with(root.string())) __builtin_trap();
}

// The version list and the bundle manifest. Whatever the list names stays within the resource folder.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  std::string text(data, data + size);
  try {
    // The parity of the input's length picks the form, so no byte of the text is spent on the
    // choice.
    for (const auto& [name, asset] : ResVersionList::Parse(text, ResVersionList::Form(size % 2)).assets) {
      MustBeWithin("root/", name);
      MustBeWithin("root/", std::filesystem::path(name).parent_path() / asset->md5);
    }
  } catch (const Error&) {
  }
  try {
    Own<ABManifest> manifest = ABManifest::Load(text);
    for (const std::string& name : manifest->GetAllAssetBundles()) manifest->GetAllDependencies(name);
  } catch (const Error&) {
  }
  return 0;
}
