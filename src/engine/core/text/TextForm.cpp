#include "engine/core/text/TextForm.h"

namespace engine {

void ParseNumbers(std::string_view text, std::span<float> numbers) {
  std::string_view rest = text;
  for (float& number : numbers) {
    rest.remove_prefix(std::min(rest.find_first_not_of(' '), rest.size()));
    std::string_view word = rest.substr(0, rest.find(' '));
    number = ParseText<float>(word);
    rest.remove_prefix(word.size());
  }
  if (rest.find_first_not_of(' ') != rest.npos)
    throw Error("'{}' has more than {} numbers", text, numbers.size());
}

}  // namespace engine
