/*
 * Reads a fixed count of numbers, or a colour in hexadecimal when there is room for four. Any
 * mismatch raises an Error, by which time some of the numbers may already be written.
 */
#include "engine/core/text/TextForm.h"

namespace engine {

// "#rgb", "#rgba", "#rrggbb" or "#rrggbbaa"; opaque without an alpha.
static void ParseHexColor(std::string_view text, std::span<float> channels) {
  std::string_view digits = text.substr(1);
  // Five digits count as pairs too and then fail the check of the length.
  size_t each = digits.size() > 4 ? 2 : 1;
  if (digits.size() != 3 * each && digits.size() != 4 * each) throw Error("'{}' is no colour", text);
  channels[3] = 1;
  for (size_t i = 0; i * each < digits.size(); ++i) {
    const char* first = digits.data() + i * each;
    unsigned level = 0;
    if (std::from_chars(first, first + each, level, 16).ptr != first + each)
      throw Error("'{}' is no colour", text);
    // One digit spans 0 to 15 and two span 0 to 255, so "f" and "ff" are both 1.
    channels[i] = float(level) / (each == 1 ? 15 : 255);
  }
}

void ParseNumbers(std::string_view text, std::span<float> numbers) {
  if (numbers.size() == 4 && text.starts_with('#')) return ParseHexColor(text, numbers);
  std::string_view rest = text;
  for (float& number : numbers) {
    rest.remove_prefix(std::min(rest.find_first_not_of(' '), rest.size()));
    std::string_view word = rest.substr(0, rest.find(' '));
    // When the text runs out early the word is empty, which ParseText refuses.
    number = ParseText<float>(word);
    rest.remove_prefix(word.size());
  }
  if (rest.find_first_not_of(' ') != rest.npos)
    throw Error("'{}' has more than {} numbers", text, numbers.size());
}

}  // namespace engine
