#pragma once

#include <string>
#include <string_view>

#include "engine/core/Nullable.h"

namespace game {

// How labels compose their lines.
class HIDDEN LabelTexts {
 public:
  static std::string Colored(std::string_view hexDigits, std::string_view text);
  // What a player has written, so that no tag in it takes effect.
  static std::string Literal(std::string_view text);
  static std::string Filled(const std::string& pattern, const std::string& value);  // at {0}
  static std::string NameOrUnknown(const std::string& name);

  // On the fight server a name ends with the number of its home server, "Aki(12)". `viewer` sees that
  // server's name in its place, or nothing when it is his own.
  static Nullable<std::string> WithHomeServer(const std::string& name, const std::string& viewer);
  // "Fox(KEY)" with the text of the key.
  static Nullable<std::string> WithRobotMaster(const std::string& name);
  // "Fox(Aki(12))" as "Fox(Aki)".
  static Nullable<std::string> WithoutMastersServer(const std::string& name);
};

}  // namespace game
