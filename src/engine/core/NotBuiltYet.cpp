#include "engine/core/NotBuiltYet.h"

#include "engine/core/Log.h"

namespace engine {

bool ReportNotBuiltYet(const char* operation) {
  Log::Warning(fmt::format("not built yet: {}", operation));
  return true;
}

}  // namespace engine
