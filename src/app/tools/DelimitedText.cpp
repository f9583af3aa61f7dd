/*
 * Splits a text one depth at a time: each part carries the separators that remain, and a comma
 * serves once none is left.
 */
#include "app/tools/DelimitedText.h"

#include "engine/core/text/Text.h"

namespace game {

std::vector<DelimitedText> DelimitedText::Parts() const {
  char separator = separators.empty() ? ',' : separators[0];
  // "501,2;502,1" with ";," gives "501,2" and "502,1", each left with ",".
  std::string_view inner = separators.substr(std::min<size_t>(separators.size(), 1));
  std::vector<DelimitedText> parts;
  for (std::string_view part : Split(text, separator)) parts.push_back({part, inner, strict, evenEmpty});
  return parts;
}

void DelimitedText::Fail(std::string_view wanted) const {
  throw Error("'{}' is not {}", text, wanted);
}

}  // namespace game
