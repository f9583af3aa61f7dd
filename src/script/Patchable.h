#pragma once

#include <atomic>
#include <cstddef>
#include <initializer_list>
#include <optional>
#include <utility>

#include "engine/core/Object.h"
#include "engine/core/classes/Signature.h"
#include "engine/core/classes/TypeId.h"

// The first line of every operation of the client's classes, by which a script can replace it at run time:
// PATCHABLE(this, a, b); in a static operation without `this`. tools/patchable.py writes these lines. There
// are thousands, so a line instantiates next to nothing of its own.
#define PATCHABLE(...)                  \
  PATCH_SLOT(__VA_ARGS__);              \
  if (patchSlot.IsTaken()) [[unlikely]] \
  return patchSlot.Run(::script::Returning<::engine::WhatReturns(__PRETTY_FUNCTION__)>(), {__VA_ARGS__})

// The last line of a constructor; its patch runs when its own body has.
#define PATCHABLE_CONSTRUCTOR(...)      \
  PATCH_SLOT(__VA_ARGS__);              \
  if (patchSlot.IsTaken()) [[unlikely]] \
  patchSlot.Run(::script::Returning<::engine::Returns::Nothing>(), {__VA_ARGS__})

// The first line of a routine; its patch runs in one go.
#define PATCHABLE_ROUTINE(...)          \
  PATCH_SLOT(__VA_ARGS__);              \
  if (patchSlot.IsTaken()) [[unlikely]] \
  co_return patchSlot.Run(::script::Returning<::engine::Returns::Nothing>(), {__VA_ARGS__})

// The linker gathers the slots in one section, where all are found without having run.
#define PATCH_SLOT(...)                                                            \
  [[gnu::section("patch_slots")]] static constinit ::script::PatchSlot patchSlot { \
    __PRETTY_FUNCTION__, decltype(::script::TypesOf(__VA_ARGS__))::kIds            \
  }

namespace script {

// Where an operation's argument is, or where it points to.
struct PatchArgument {
  template <class T>
  PatchArgument(const T& argument) : place(const_cast<T*>(__builtin_addressof(argument))) {}
  template <class T>
  PatchArgument(T* argument) : place(const_cast<std::remove_cv_t<T>*>(argument)) {}
  template <class T>
  PatchArgument(const engine::Ref<T>& argument)
      : place(argument.GetObject()), isObject(true), reference(const_cast<engine::Ref<T>*>(&argument)) {}
  template <class T>
  PatchArgument(const engine::Own<T>& argument)
      : place(const_cast<std::remove_const_t<T>*>(argument.Get())),
        reference(const_cast<engine::Own<T>*>(&argument)) {}
  // The copy lasts until the end of the PATCHABLE line.
  template <class T>
  PatchArgument(std::span<const T> argument, std::vector<T>&& copy = {}) : place(&copy) {
    copy.assign(argument.begin(), argument.end());
  }

  // Of the parameter itself, which an operation may change: the place, or for an object the reference to it.
  void* Storage() const { return reference ? reference : place; }

  void* place;
  bool isObject = false;  // the place is an Object*, not yet one of the parameter's own class
  void* reference = nullptr;
};

// What runs in place of an operation.
class Patch {
 public:
  virtual ~Patch() = default;
  // Constructs what the operation returns.
  virtual void Make(const PatchArgument* arguments, void* result) = 0;
  // For an operation that returns an object, a pointer, a reference or nothing: where that leads to.
  virtual void* Refer(const PatchArgument* arguments) = 0;
  virtual engine::Object* ReferObject(const PatchArgument* arguments) = 0;
};

// Becomes whatever the operation returns.
struct PatchResult {
  Patch& patch;
  const PatchArgument* arguments;

  template <class T>
  requires(!std::is_reference_v<T>) operator T() const {
    alignas(T) std::byte storage[sizeof(T)];
    patch.Make(arguments, storage);
    struct Made {
      T& value;
      ~Made() { value.~T(); }
    } made{*reinterpret_cast<T*>(storage)};
    return std::move(made.value);
  }
  template <class T>
  operator T*() const {
    return static_cast<T*>(patch.Refer(arguments));
  }
  template <class T>
  operator std::span<const T>() const {
    return *static_cast<const std::vector<T>*>(patch.Refer(arguments));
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
struct OptionalPatchResult {
  PatchResult result;
  template <class T>
  operator std::optional<T>() const {
    return result.operator std::optional<T>();
  }
};

template <engine::Returns>
struct Returning {};

struct PatchSlot {
  using Arguments = std::initializer_list<PatchArgument>;

  const char* function;      // its declaration
  const void* const* types;  // a TypeId for each argument, and null
  std::atomic<Patch*> patch{nullptr};

  bool IsTaken() const { return patch.load(std::memory_order_relaxed) && IsPatchWanted(*this); }
  static bool IsPatchWanted(const PatchSlot& slot);

  void Run(Returning<engine::Returns::Nothing>, Arguments arguments) const;
  PatchResult Run(Returning<engine::Returns::Other>, Arguments arguments) const;
  OptionalPatchResult Run(Returning<engine::Returns::Optional>, Arguments arguments) const;
};

template <class... Arguments>
struct Types {
  static constexpr const void* kIds[] = {engine::TypeId<Arguments>()..., nullptr};
};
template <class... Arguments>
Types<Arguments...> TypesOf(const Arguments&...);

}  // namespace script
