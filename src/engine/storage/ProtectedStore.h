#pragma once

#include <string>
#include <string_view>

namespace engine {

// The passwords and tokens that the device keeps. They are encrypted in a file of their own, under a key that
// only the user can read, and the log never shows them.
class ProtectedStore {
 public:
  static std::string Get(std::string_view key);  // empty when there is none
  static bool Has(std::string_view key);
  // False when it can't be written: then it lasts as long as the app runs.
  static bool Set(std::string_view key, const std::string& secret);
  static void Remove(std::string_view key);

  // The next use reads the file again: what a restart of the app does.
  static void Close();
};

}  // namespace engine
