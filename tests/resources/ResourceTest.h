#pragma once

#include "PlayerTest.h"
#include "resources/bundles/loaders/Bundle.h"

// A test that loads through the resource facade, from the content that the build has packed or from a test's
// own.
class ResourceTest : public PlayerTest {
 protected:
  ResourceTest();
  ~ResourceTest() override;

  // Prepares the facade as the updater does, on what is packed in a folder. Returns whether that worked.
  bool Prepare(const std::filesystem::path& packaged);
  bool Prepare() { return Prepare(mBuilt); }

  // Frames until all asynchronous loads have ended.
  void FinishLoading();

  const std::filesystem::path mBuilt;
  engine::Ref<game::AssetsBundleManager4> mBackEnd;
};
