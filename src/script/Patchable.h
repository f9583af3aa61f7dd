#pragma once

#include <atomic>
#include <cstddef>
#include <memory>
#include <optional>
#include <utility>

#include "engine/core/Object.h"
#include "engine/core/classes/Signature.h"
#include "engine/core/classes/TypeId.h"

// The first line of every public operation of the client's classes, by which a script can replace it at run
// time: PATCHABLE(this, a, b); in a static operation without `this`. tools/patchable.py writes these lines.
#define PATCHABLE(...)                  \
  PATCH_SLOT(__VA_ARGS__);              \
  if (patchSlot.IsTaken()) [[unlikely]] \
  return ::script::RunPatch<::engine::WhatReturns(__PRETTY_FUNCTION__)>(patchSlot __VA_OPT__(, ) __VA_ARGS__)

// The last line of a constructor; its patch runs when its own body has.
#define PATCHABLE_CONSTRUCTOR(...)      \
  PATCH_SLOT(__VA_ARGS__);              \
  if (patchSlot.IsTaken()) [[unlikely]] \
  ::script::RunPatch<::engine::Returns::Nothing>(patchSlot __VA_OPT__(, ) __VA_ARGS__)

// The first line of a routine; its patch runs in one go.
#define PATCHABLE_ROUTINE(...)          \
  PATCH_SLOT(__VA_ARGS__);              \
  if (patchSlot.IsTaken()) [[unlikely]] \
  co_return ::script::RunPatch<::engine::Returns::Nothing>(patchSlot __VA_OPT__(, ) __VA_ARGS__)

// The linker gathers the slots in one section, where all are found without having run.
#define PATCH_SLOT(...)                                                            \
  [[gnu::section("patch_slots")]] static constinit ::script::PatchSlot patchSlot { \
    __PRETTY_FUNCTION__, decltype(::script::TypesOf(__VA_ARGS__))::kIds            \
  }

namespace script {

// Where an operation's argument is, or where it points to.
struct PatchArgument {
  void* place = nullptr;
  bool isObject = false;  // the place is an Object*, not yet one of the parameter's own class
};

// What runs in place of an operation.
class Patch {
 public:
  virtual ~Patch() = default;
  virtual void Make(const PatchArgument* arguments,
                    void* result) = 0;  // constructs what the operation returns
  // For an operation that returns an object, a pointer, a reference or nothing: where that leads to.
  virtual void* Refer(const PatchArgument* arguments) = 0;
  virtual engine::Object* ReferObject(const PatchArgument* arguments) = 0;
};

struct PatchSlot {
  const char* function;      // its declaration
  const void* const* types;  // a TypeId for each argument, and null
  std::atomic<Patch*> patch{nullptr};

  bool IsTaken() const { return patch.load(std::memory_order_relaxed) && IsPatchWanted(*this); }
  static bool IsPatchWanted(const PatchSlot& slot);
};

template <class... Arguments>
struct Types {
  static constexpr const void* kIds[] = {engine::TypeId<Arguments>()..., nullptr};
};
template <class... Arguments>
Types<Arguments...> TypesOf(const Arguments&...);

template <class T>
PatchArgument Place(const T& argument) {
  return {const_cast<void*>(static_cast<const volatile void*>(std::addressof(argument)))};
}
template <class T>
PatchArgument Place(T* argument) {
  return {const_cast<std::remove_cv_t<T>*>(argument)};
}
template <class T>
PatchArgument Place(const engine::Ref<T>& argument) {
  return {argument.GetObject(), true};
}
template <class T>
PatchArgument Place(const engine::Own<T>& argument) {
  return Place(argument.Get());
}

// Becomes whatever the operation returns.
template <size_t count>
struct PatchResult {
  Patch& patch;
  PatchArgument arguments[count + 1];

  template <class T>
  requires(!std::is_reference_v<T>) operator T() const {
    alignas(T) std::byte storage[sizeof(T)];
    patch.Make(arguments, storage);
    std::unique_ptr<T, void (*)(T*)> made(reinterpret_cast<T*>(storage), std::destroy_at<T>);
    return std::move(*made);
  }
  template <class T>
  operator T*() const {
    return static_cast<T*>(patch.Refer(arguments));
  }
  template <class T>
  operator engine::Ref<T>() const {
    return engine::Ref<T>::OfObject(patch.ReferObject(arguments));
  }
  template <class T>
  operator engine::Own<T>() const {
    return engine::ShareOwnership(static_cast<T*>(patch.Refer(arguments)));
  }
  template <class T>
  operator T&() const {
    T* referred = static_cast<T*>(patch.Refer(arguments));
    if (!referred) engine::ThrowAbsent(__PRETTY_FUNCTION__);
    return *referred;
  }
};

// The same for operations that return an optional value.
template <size_t count>
struct OptionalPatchResult {
  PatchResult<count> result;
  template <class T>
  operator std::optional<T>() const {
    return result.operator std::optional<T>();
  }
};

template <engine::Returns returns, class... Arguments>
auto RunPatch(PatchSlot& slot, const Arguments&... arguments) {
  PatchResult<sizeof...(Arguments)> result{*slot.patch.load(), {Place(arguments)..., {}}};
  if constexpr (returns == engine::Returns::Nothing) {
    result.patch.Refer(result.arguments);
  } else if constexpr (returns == engine::Returns::Optional) {
    return OptionalPatchResult<sizeof...(Arguments)>{result};
  } else {
    return result;
  }
}

}  // namespace script
