#pragma once

#include <string_view>

namespace engine {

// Whether the function whose __PRETTY_FUNCTION__ this is returns nothing. Lets one line at the top of any
// function return the right thing, as NOT_BUILT_YET and PATCHABLE do.
consteval bool ReturnsNothing(std::string_view function) {
  for (std::string_view prefix : {"virtual ", "static "})
    if (function.starts_with(prefix)) function.remove_prefix(prefix.size());
  return function.starts_with("void ") && !function.starts_with("void *") && !function.starts_with("void (");
}

}  // namespace engine
