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
    std::vector<Component*>& list = List(kind);
    for (size_t i = 0, count = list.size(); i < count; ++i)
      Guarded([&] {
        for (; i < count; ++i)
          if (Component* component = list[i]) call(*component);
      });
    Compact(kind);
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
  static std::vector<Component*>& List(LoopCall kind);
  static void Compact(LoopCall kind);
};

}  // namespace engine
