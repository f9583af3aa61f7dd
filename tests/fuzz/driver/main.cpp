#include "fuzz/driver/FuzzTargets.h"

// One program fuzzes all targets, since linking the client for each would take minutes. FUZZ_TARGET says
// which.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  static const FuzzTarget target = [] {
    const char* name = std::getenv("FUZZ_TARGET");
    auto found = FuzzTargets().find(name ? name : "");
    if (found != FuzzTargets().end()) return found->second;
    fmt::print(stderr, "FUZZ_TARGET must name a file of tests/fuzz/\n");
    std::_Exit(2);
  }();
  return target(data, size);
}
