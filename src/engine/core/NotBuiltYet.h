#pragma once

#include <optional>
#include <type_traits>

#include "engine/core/classes/Signature.h"

// The body of an operation whose subsystem is still to come: logs the operation's name once and returns the
// empty result. `./test` ends by saying how many are left.
#define NOT_BUILT_YET()                                                                           \
  static const bool reported [[maybe_unused]] = ::engine::ReportNotBuiltYet(__PRETTY_FUNCTION__); \
  return ::engine::EmptyResult<::engine::WhatReturns(__PRETTY_FUNCTION__)>()

namespace engine {

bool ReportNotBuiltYet(const char* operation);

struct NotBuiltYet {
  static inline bool log = true;
  static inline int called = 0;  // how many such operations
};

struct AnyEmpty {
  template <class T>
  requires(!std::is_reference_v<T>) operator T() const { return T(); }
  template <class T>
  operator T&() const {
    static T empty{};
    return empty;
  }
};

template <Returns returns>
auto EmptyResult() {
  if constexpr (returns == Returns::Optional) return std::nullopt;
  if constexpr (returns == Returns::Other) return AnyEmpty();
}

}  // namespace engine
