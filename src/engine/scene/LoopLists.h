#pragma once

#include <exception>

#include "engine/core/Log.h"
#include "engine/scene/Component.h"

namespace engine {

// The running components that have each of the loop's calls, in the order in which they began to run.
class HIDDEN LoopLists {
 public:
  static void Add(Component& component);
  static void Remove(Component& component);

  // Makes the call to every component that was listed when it began. An error ends that component's call
  // only.
  template <class Call>
  static void Visit(LoopCall kind, Call call) {
    Calls& calls = Of(kind);
    for (size_t i = 0, count = calls.entries.size(); i < count; ++i)
      Guarded([&] {
        for (; i < count; ++i)
          if (Component* component = calls.entries[i].component) call(*component);
      });
    if (std::exchange(calls.hasGaps, false)) std::erase_if(calls.entries, IsGap);
  }
  // The calls before the first frame, also for the components that these calls add.
  static void VisitFirstFrames();

  template <class Call>
  static void Guarded(Call call) {
    try {
      call();
    } catch (const std::exception& error) {
      Log::Exception(error);
    }
  }

 private:
  // The number grows with each entry, so that a component's own number finds it.
  struct Entry {
    uint64_t number;
    Component* component;  // null once it has stopped
  };
  struct Calls {
    std::vector<Entry> entries;
    bool hasGaps = false;
  };

  static Calls& Of(LoopCall kind);
  static bool IsGap(const Entry& entry) { return !entry.component; }
};

}  // namespace engine
