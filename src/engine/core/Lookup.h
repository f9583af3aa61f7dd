#pragma once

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

}  // namespace engine
