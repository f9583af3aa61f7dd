#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

// The settings that the device keeps: a value under each key, there again after a restart.
//
//   SettingsStore::Set<int>("mark", 1);
//
// T is int32_t, float, std::string or bool; a bool is kept as the int 1 or 0, and only 1 reads as true.
class SettingsStore {
 public:
  // `absent` when there is no value of this type under the key.
  template <class T>
  HIDDEN static T Get(std::string_view key, const std::type_identity_t<T>& absent = T());
  template <class T>
  HIDDEN static void Set(std::string_view key, const std::type_identity_t<T>& value);
  static void Remove(std::string_view key);

  // The next use reads the file again: what a restart of the app does.
  static void Close();
};

}  // namespace engine
