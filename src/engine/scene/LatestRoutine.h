#pragma once

#include <cstdint>
#include <functional>

#include "engine/core/Markers.h"

namespace engine {

class Component;
class Routine;

// Ends what is shown for a while: a banner, a bubble, a light. It stands beside that in its class, and the
// next start takes the place of the one before. So nothing is ended by the timer of what was there earlier,
// and nothing stays because its object was hidden when the time came.
//
//   mWarningEnd.Start(*this, seconds, [this] { Activate(mWarning, false); });
class HIDDEN LatestRoutine {
 public:
  LatestRoutine() = default;
  LatestRoutine(const LatestRoutine&) = delete;
  LatestRoutine& operator=(const LatestRoutine&) = delete;
  ~LatestRoutine() { Stop(); }

  void Start(Component& owner, Routine routine);
  void Start(Component& owner, double gameSeconds, std::function<void()> end);
  void Stop();

 private:
  uint64_t mNumber = 0;
};

}  // namespace engine
