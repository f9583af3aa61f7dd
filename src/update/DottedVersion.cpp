/*
 * Parses a dotted version strictly: one part that is negative or no number rejects the whole text.
 */
#include "update/DottedVersion.h"

#include "engine/core/text/ReadNumber.h"
#include "engine/core/text/Text.h"

namespace game {

std::optional<std::vector<int>> DottedVersion(std::string_view text) {
  std::vector<int> numbers;
  for (std::string_view part : Split(text, '.')) {
    std::optional<int> number = ReadNumber<int>(part);
    if (!number || *number < 0) return std::nullopt;
    numbers.push_back(*number);
  }
  // Counted after parsing, so "7" and "1.2.3.4.5" are read in full and then refused.
  if (numbers.size() < 2 || numbers.size() > 4) return std::nullopt;
  return numbers;
}

}  // namespace game
