#pragma once

#include <list>

namespace engine {

// Sorts by an order that a script may have replaced; below 0 puts `a` before `b`. Equal ones keep their
// places. Unlike the standard sorts of a vector it stays within the items when the order contradicts itself.
template <class Items, class Compare>
void MergeSort(Items& items, const Compare& compare) {
  std::list sorted(items.begin(), items.end());
  sorted.sort([&](const auto& a, const auto& b) { return compare(a, b) < 0; });
  items.assign(sorted.begin(), sorted.end());
}

}  // namespace engine
