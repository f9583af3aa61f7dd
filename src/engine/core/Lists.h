#pragma once

#include <algorithm>
#include <initializer_list>
#include <ranges>
#include <type_traits>

namespace engine {

template <std::ranges::range Range, class T>
bool Contains(const Range& range, const T& value) {
  return std::ranges::find(range, value) != std::ranges::end(range);
}

template <class T>
bool IsOneOf(const T& value, std::initializer_list<std::type_identity_t<T>> choices) {
  return Contains(choices, value);
}

// Puts the value at the end of a list that doesn't have it yet.
template <class List, class T>
void AddOnce(List& list, const T& value) {
  if (!Contains(list, value)) list.push_back(value);
}

}  // namespace engine
