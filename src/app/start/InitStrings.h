#pragma once

#include <string>

namespace game {

// The texts of the start-up, which are shown before any table is loaded: GlobalData::GetInitString.
class InitStrings {
 public:
  // Replaces them by those of a language, such as "en"; by the English ones when it has none.
  static void Load(const std::string& language);
  static std::vector<std::string> Languages();  // those that the app has them in
};

}  // namespace game
