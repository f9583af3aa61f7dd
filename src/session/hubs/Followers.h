#pragma once

#include "engine/core/InterfaceRef.h"
#include "session/hubs/Guarded.h"
#include "session/hubs/Listeners.h"

namespace game {

// Those who follow something that a hub tells of; they implement the interface I.
template <class I>
class HIDDEN Followers : public Listeners<InterfaceRef<I>> {
 public:
  // Calls `operation` with each follower. `find` gives their list, see CallEach.
  static void Tell(auto find, auto operation) {
    Followers::CallEach(find, [&](const InterfaceRef<I>& follower) {
      if (I* present = follower.Get()) Guarded([&] { operation(*present); });
    });
  }
};

}  // namespace game
