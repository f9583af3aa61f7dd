#pragma once

#include <algorithm>
#include <vector>

#include "engine/core/Lists.h"

namespace game {

// Callbacks in the order in which they were added, each only once.
template <class Listener>
class HIDDEN Listeners {
 public:
  void Add(const Listener& listener) { AddOnce(mAll, listener); }
  bool Remove(const Listener& listener) { return std::erase(mAll, listener) > 0; }
  void Clear() { mAll.clear(); }
  bool IsEmpty() const { return mAll.empty(); }

  template <class... Arguments>
  void Call(Arguments&... arguments) const {
    CallEach([this] { return this; }, [&](const Listener& listener) { listener(arguments...); });
  }

  // Calls `call` with each listener of the list that `find` gives, or null. It is asked anew each time, as a
  // listener may change or end the list: one that is added takes part, one that is removed doesn't.
  template <class Find, class Call>
  static void CallEach(Find find, Call call) {
    for (size_t i = 0;; ++i) {
      const Listeners* listeners = find();
      if (!listeners || i >= listeners->mAll.size()) return;
      Listener listener = listeners->mAll[i];
      call(listener);
    }
  }

 private:
  std::vector<Listener> mAll;
};

}  // namespace game
