/*
 * Turns stateless lambdas and member pointers into the OperationInfo, FieldInfo and ClassInfo
 * tables that scripts look things up in. Does and Makes deduce a lambda's signature through
 * Deduce, and Plain then builds a call that unpacks the arguments and constructs the result in
 * place. Reads takes its object from call.self instead. Class only keeps spans and pointers to
 * these tables, so they must outlive the description.
 */
#pragma once

// For describing types that aren't our own classes, and whose headers tools/describe.py doesn't read.

#include "engine/Description.h"

namespace engine::description {

template <class R, class... Arguments>
struct Plain {
  // The closing nullptr keeps the array from having zero length when there are no parameters;
  // count leaves it out.
  static constexpr const ValueType* kTypes[] = {&kValueType<std::remove_cvref_t<Arguments>>..., nullptr};

  // An operation given as a function without state.
  template <class F>
  static constexpr OperationInfo Describe(std::string_view name, uint8_t flags) {
    return {name,
            [](Call& call) { Run<F>(call, std::index_sequence_for<Arguments...>()); },
            &kValueType<R>,
            kTypes,
            sizeof...(Arguments),
            sizeof...(Arguments),
            flags,
            0,
            0};
  }

 private:
  // F() makes the lambda afresh at each call, so it can't capture anything. call.result must be
  // raw storage fit for an R, as nothing is destroyed there first.
  template <class F, size_t... I>
  static void Run(Call& call, std::index_sequence<I...>) {
    ::new (call.result) R(F()(In<std::remove_cvref_t<Arguments>>(call, I)...));
  }
};

template <class R, class F, class... Arguments>
Plain<R, Arguments...> Deduce(R (F::*)(Arguments...) const);

template <class F>
constexpr OperationInfo Does(std::string_view name, F) {
  return decltype(Deduce(&F::operator()))::template Describe<F>(name, OperationInfo::kStatic);
}
template <class F>
constexpr OperationInfo Makes(std::string_view name, F) {
  return decltype(Deduce(&F::operator()))::template Describe<F>(name, OperationInfo::kConstructor);
}

// A getter of the plain value T.
template <class T, class F>
constexpr OperationInfo Reads(std::string_view name, F) {
  using R = std::invoke_result_t<F, const T&>;
  return {name, [](Call& call) { ::new (call.result) R(F()(*static_cast<const T*>(call.self))); },
          &kValueType<R>};
}

template <class T, class F>
FieldInfo Field(std::string_view name, F T::*member) {
  // The offset is measured on a real object, so T needs a default constructor.
  T sample{};
  auto offset = reinterpret_cast<char*>(&(sample.*member)) - reinterpret_cast<char*>(&sample);
  return {name, &kValueType<F>, &ClassOf<T>, uint32_t(offset)};
}

// The getter must last as long as the description.
template <class T>
FieldInfo Property(const OperationInfo& getter) {
  return {getter.name, getter.result, &ClassOf<T>, 0, nullptr, &getter, nullptr, true};
}

template <class T>
ClassInfo Class(std::string_view name, std::span<const FieldInfo> fields,
                std::span<const OperationInfo> operations) {
  return {name, &typeid(T), &ClassOf<T>, {}, fields, operations, {}, &kValueType<T>};
}

}  // namespace engine::description
