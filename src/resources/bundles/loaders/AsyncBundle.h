#pragma once

#include "engine/assets/BundleOpening.h"
#include "resources/bundles/loaders/Bundle.h"

namespace game {

// Opens a bundle over the next frames, after all that it needs, and hands its callers to an AsyncRequest.
class AssetsBundleManager4::AsyncBundle : public Bundle {
 public:
  // The loader that is at work on a bundle of the version list, or a new one that begins with the next frame.
  static Bundle& For(const std::string& name, AssetType kind, bool ui);

  void InitABD() override;
  READABLE bool isDone() const override;
  void SetisDone(bool value) override;  // whatever the value
  void Load() override;
  void Update() override;
  void UnLoad() override;  // and goes back to its queue

  bool childDone();  // whether what it waits for is open; what isn't begins to be opened
  void LoadComplete(AssetBundle* ab);

 private:
  OPEN_TO_SCRIPTS;

  void TakeOpened();

  Own<BundleOpening> request;
};

}  // namespace game
