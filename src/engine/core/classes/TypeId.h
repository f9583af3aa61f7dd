#pragma once

#include <span>
#include <type_traits>
#include <vector>

namespace engine {

template <class T>
class Own;
template <class T>
class Ref;

namespace type_id {

template <class T>
struct Referred {
  using Class = std::remove_cv_t<T>;
  static constexpr bool kRefers = false;
};
template <class T>
struct Referred<T*> : Referred<T> {
  static constexpr bool kRefers = true;
};
template <class T>
struct Referred<Ref<T>> : Referred<T*> {};
template <class T>
struct Referred<Own<T>> : Referred<T*> {};
template <class T>
struct Referred<std::span<const T>> : Referred<std::vector<T>> {};

template <class T>
inline char place = 0;

}  // namespace type_id

// Tells types apart, also those that are only declared. The same for T, T&, T*, Ref<T> and Own<T>, and for a
// span and the vector that stands for it in descriptions.
template <class T>
constexpr const void* TypeId() {
  return &type_id::place<typename type_id::Referred<std::remove_cvref_t<T>>::Class>;
}

}  // namespace engine
