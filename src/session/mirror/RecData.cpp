/*
 * Notes a column's type once: an index already present keeps its first type and gives false.
 */
#include "session/mirror/RecData.h"

namespace game {

bool RecData::AddRecColType(int32_t index, int32_t nType) {
  return ColTypes.emplace(index, nType).second;
}

}  // namespace game
