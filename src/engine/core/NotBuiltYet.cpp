/*
 * Counts every reported operation, even with logging off; the result merely initializes the
 * macro's static.
 */
#include "engine/core/NotBuiltYet.h"

#include "engine/core/Log.h"

namespace engine {

bool ReportNotBuiltYet(const char* operation) {
  ++NotBuiltYet::called;
  if (NotBuiltYet::log) Log::Warning(fmt::format("not built yet: {}", operation));
  return true;
}

}  // namespace engine
