#pragma once

#include <cstdint>
#include <optional>

namespace engine {

// The value under a key of a map, with further keys that of the maps in it; null when there is none.
template <class Map, class Key, class... Keys>
auto* Lookup(Map& map, const Key& key, const Keys&... further) {
  auto found = map.find(key);
  auto* value = found == map.end() ? nullptr : &found->second;
  if constexpr (sizeof...(further) == 0) {
    return value;
  } else {
    return value ? Lookup(*value, further...) : nullptr;
  }
}

// The entry of a list; nothing when the list has none there.
template <class List>
std::optional<typename List::value_type> EntryAt(const List& list, int64_t index) {
  return index >= 0 && size_t(index) < list.size() ? std::optional(list[size_t(index)]) : std::nullopt;
}
// Likewise of a list that may be missing.
template <class List>
std::optional<typename List::value_type> EntryAt(const List* list, int64_t index) {
  return list ? EntryAt(*list, index) : std::nullopt;
}

}  // namespace engine
