/*
 * Looks up a pool by type name without creating one, as operator[] would.
 */
#include "app/helpers/Aollector.h"

namespace game {

ObjectQueue* Aollector::GetObjectsByType(const std::string& type) {
  PATCHABLE(type);
  auto found = mQueues.find(type);
  return found == mQueues.end() ? nullptr : &found->second;
}

}  // namespace game
