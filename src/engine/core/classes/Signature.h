#pragma once

#include <string_view>

namespace engine {

// What the function whose __PRETTY_FUNCTION__ this is returns. Lets one line at the top of any function
// return the right thing, as PATCHABLE does.
enum class Returns { Nothing, Optional, Other };

consteval Returns WhatReturns(std::string_view function) {
  for (std::string_view prefix : {"virtual ", "static "})
    if (function.starts_with(prefix)) function.remove_prefix(prefix.size());
  if (function.starts_with("std::optional<")) return Returns::Optional;  // whose value would do, too
  bool nothing =
      function.starts_with("void ") && !function.starts_with("void *") && !function.starts_with("void (");
  return nothing ? Returns::Nothing : Returns::Other;
}

}  // namespace engine
