#include "app/helpers/Aollector.h"

#include "engine/core/ValueConversion.h"

namespace game {

Value Aollector::GetObjectsByType(const std::string& type) {
  PATCHABLE(type);
  auto found = mQueues.find(type);
  if (found == mQueues.end()) return {};
  const Queue& queue = found->second;
  ValueList spares;
  for (size_t i = 0; i < queue.count; ++i)
    spares.push_back(queue.ring[(queue.first + i) % queue.ring.size()]);
  return spares;
}

Own<Object> Aollector::Queue::Take() {
  PATCHABLE(this);
  Own<Object> spare = std::move(ring[first]);
  first = (first + 1) % ring.size();
  --count;
  return spare;
}

void Aollector::Queue::Give(Own<Object> spare) {
  PATCHABLE(this, spare);
  if (count == ring.size()) {
    std::rotate(ring.begin(), ring.begin() + first, ring.end());
    first = 0;
    ring.resize(std::max<size_t>(ring.size() * 2, 8));
  }
  ring[(first + count++) % ring.size()] = std::move(spare);
}

}  // namespace game
