#include "app/helpers/EnumUtils.h"

#include "engine/core/text/Text.h"
#include "engine/core/text/TextForm.h"

namespace game {

std::string EnumUtils::NameOf(Constants constants, int64_t value) {
  auto found = std::ranges::find(constants, value, &ConstantInfo::value);
  return found == constants.end() ? fmt::format("{}", value) : std::string(found->name);
}

int64_t EnumUtils::ParseNames(Constants constants, const std::string& names) {
  int64_t value = 0;
  for (std::string_view part : Split(names, ',')) {
    auto found = std::ranges::find(constants, Trimmed(part), &ConstantInfo::name);
    value |= found == constants.end() ? ParseText<int64_t>(Trimmed(part)) : found->value;
  }
  return value;
}

bool EnumUtils::IsSame(const std::string& a, const std::string& b, bool ignoreCase) {
  if (!ignoreCase) return a == b;
  return std::ranges::equal(a, b, [](char x, char y) { return tolower(uint8_t(x)) == tolower(uint8_t(y)); });
}

}  // namespace game
