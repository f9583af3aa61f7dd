#pragma once

#include <fmt/format.h>

#include <stdexcept>

namespace engine {

// The base of the errors that the client raises itself. The text names the place: file, row, message, field.
class Error : public std::runtime_error {
 public:
  template <class... Arguments>
  explicit Error(fmt::format_string<Arguments...> text, Arguments&&... arguments)
      : std::runtime_error(fmt::format(text, std::forward<Arguments>(arguments)...)) {}
};

// An absent reference was used.
class AbsentReference : public Error {
 public:
  explicit AbsentReference(const char* what) : Error("absent reference used: {}", what) {}
};

}  // namespace engine
