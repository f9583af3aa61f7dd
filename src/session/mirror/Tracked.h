#pragma once

#include <optional>
#include <utility>

#include "engine/core/Markers.h"

namespace game {

// A map that gets another edition with each change, by the client or by a script. No two maps that differ
// have the same, so what is worked out from one holds for as long as its edition.
template <class Map>
class HIDDEN Tracked : public Map {
 public:
  using Key = typename Map::key_type;

  // Whether it is another map or edition than at the last call with this `seen`, which begins empty.
  bool HasChangedSince(std::optional<uint64_t>& seen) const {
    return std::exchange(seen, mEdition) != mEdition;
  }

  typename Map::mapped_type& operator[](const Key& key) {
    Renew();
    return Map::operator[](key);
  }
  template <class Element>
  void insert_or_assign(const Key& key, Element&& element) {
    (*this)[key] = std::forward<Element>(element);
  }
  size_t erase(const Key& key) {
    Renew();
    return Map::erase(key);
  }
  void swap(Tracked& other) {
    Map::swap(other);
    Renew();
    other.Renew();
  }

 private:
  void Renew() {
    static uint64_t last = 0;
    mEdition = ++last;
  }

  uint64_t mEdition = 0;
};

}  // namespace game
