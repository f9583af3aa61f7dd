#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

// The settings kept on the device: a value of one of four types under each key. What is set is there after a
// restart.
class SettingsStore {
 public:
  // The value, or `absent` when the key has none of this type. T is int, float, std::string or bool; a bool
  // is kept as the int 1 or 0, and only 1 reads as true.
  template <class T>
  static T Get(std::string_view key, const T& absent = T());
  template <class T>
  static void Set(std::string_view key, const T& value);
  static void Remove(std::string_view key);
};

}  // namespace engine
