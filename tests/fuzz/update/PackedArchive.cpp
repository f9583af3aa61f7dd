#include "update/archive/PackedArchive.h"
#include "engine/storage/AppPaths.h"
#include "resources/ResourceFolder.h"

// The records of an archive, by either stride. None may lead out of the app's folder, or to the player's own
// files.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  std::string bytes(data, data + size), folder = AppPaths::Persistent();
  for (auto stride : {PackedArchive::Stride::ByLengths, PackedArchive::Stride::ByRest}) {
    try {
      for (PackedArchive archive = PackedArchive::OfBytes(bytes, stride); archive.Next();) {
        auto place = ResourceFolder::Place(folder, archive.Name());
        if (place && (!place->native().starts_with(folder + "/") || *place == folder + "/settings"))
          __builtin_trap();
      }
    } catch (const PackedArchive::Damaged&) {
    }
  }
  return 0;
}
