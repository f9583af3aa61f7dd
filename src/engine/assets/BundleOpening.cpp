/*
 * Starts reading a bundle's index as soon as the object is made, and leaves building the bundle to
 * Finish.
 */
#include "engine/assets/BundleOpening.h"

#include "engine/assets/AssetBundle.h"
#include "engine/core/Background.h"

namespace engine {

BundleOpening::BundleOpening(const std::string& location)
    : mLocation(location), mIndex(Background::Run([location] { return BundleIndex::Read(location); })) {}

bool BundleOpening::IsDone() const {
  return Background::IsDone(mIndex);
}

Own<AssetBundle> BundleOpening::Finish() {
  // The future yields its index once; get() waits for an unfinished read and raises again whatever
  // error it ended with.
  return AssetBundle::Open(mLocation, [&] { return mIndex.get(); });
}

}  // namespace engine
