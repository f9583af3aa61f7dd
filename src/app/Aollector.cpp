/*
 * Returns the queue of a type as a new list, or an empty value without one.
 */
#include "app/Aollector.h"

#include "engine/core/ValueConversion.h"

namespace game {

Value Aollector::GetObjectsByType(const std::string& type) {
  auto found = mQueues.find(type);
  if (found == mQueues.end()) return {};
  return ValueList(found->second.begin(), found->second.end());
}

}  // namespace game
