#pragma once

#include <cstddef>
#include <cstdint>

namespace engine {

// How deep calls within calls may go on the main thread. A script can make a callback call itself without
// end, also where no code of the script runs in between.
class CallDepth {
 public:
  // From here on the calls have so many bytes of the thread's own stack.
  static void Limit(size_t room) { sDeepest = uintptr_t(__builtin_frame_address(0)) - room; }
  static bool IsTooDeep() { return uintptr_t(__builtin_frame_address(0)) < sDeepest; }
  static void Check() {
    if (IsTooDeep()) [[unlikely]]
      RaiseTooDeep();
  }
  [[noreturn]] static void RaiseTooDeep();

 private:
  static inline constinit thread_local uintptr_t sDeepest = 0;  // other threads have no limit
};

}  // namespace engine
