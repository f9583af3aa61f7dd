#pragma once

#include <vector>

#include "engine/core/Lists.h"

namespace game {

// Callbacks in the order in which they were added, each only once.
template <class Listener>
class HIDDEN Listeners : public std::vector<Listener> {
 public:
  void Add(const Listener& listener) { AddOnce(*this, listener); }
  bool Remove(const Listener& listener) { return std::erase(*this, listener) > 0; }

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
      if (!listeners || i >= listeners->size()) return;
      Listener listener = (*listeners)[i];
      call(listener);
    }
  }
};

}  // namespace game
