#pragma once

#include <algorithm>
#include <vector>

namespace game {

// Callbacks in the order in which they were added, each only once.
template <class Listener>
class Listeners {
 public:
  void Add(const Listener& listener) {
    if (std::ranges::find(mAll, listener) == mAll.end()) mAll.push_back(listener);
  }
  bool Remove(const Listener& listener) {
    auto found = std::ranges::find(mAll, listener);
    if (found == mAll.end()) return false;
    mAll.erase(found);
    return true;
  }
  void Clear() { mAll.clear(); }
  bool IsEmpty() const { return mAll.empty(); }

  // One that a listener adds takes part; one that it removes doesn't.
  template <class... Arguments>
  void Call(Arguments&... arguments) const {
    for (size_t i = 0; i < mAll.size(); ++i) {
      Listener listener = mAll[i];
      listener(arguments...);
    }
  }

 private:
  std::vector<Listener> mAll;
};

}  // namespace game
