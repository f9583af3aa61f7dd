/*
 * Tells whether a cell code is barred: one with no marker, or with a marker other than 64, isn't.
 */
#include "world/paths/search/OcclusionNpcGroup.h"

#include "engine/core/Lookup.h"

namespace game {

bool OcclusionNpcGroup::IsOccPoint(int xz) {
  PATCHABLE(xz);
  constexpr uint8_t kBarred = 64;
  const uint8_t* marker = Lookup(mOcclusionNpcGroupData, xz);
  return marker && *marker == kBarred;
}

void OcclusionNpcGroup::Clear() {
  PATCHABLE();
  mOcclusionNpcGroupData.clear();
}

}  // namespace game
