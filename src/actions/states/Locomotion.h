#pragma once

#include "engine/core/Markers.h"

namespace engine {
class Animator;
}

namespace game {

// The animator's flags that ask for standing and running. A state that begins clears those that would end it.
class HIDDEN Locomotion {
 public:
  using Flags = unsigned;
  static constexpr Flags kRun = 1, kFightRun = 2, kRunStop = 4, kFightRunStop = 8, kIdle = 16,
                         kNormalIdle = 32, kCS = 64;
  static constexpr Flags kAll = 127;
  static constexpr Flags kRuns = kRun | kFightRun;

  static void Clear(Animator& animator, Flags flags);
  // Only those for which the body's layer has a state of the same name.
  static void ClearWithState(Animator& animator, Flags flags);
};

}  // namespace game
