/*
 * Splits, replaces and trims bytes. Split and Trimmed return views, so the text they were given
 * must outlive the result.
 */
#include "engine/core/text/Text.h"

namespace engine {

std::vector<std::string_view> Split(std::string_view text, char separator) {
  std::vector<std::string_view> parts;
  for (size_t end; (end = text.find(separator)) != text.npos; text.remove_prefix(end + 1))
    parts.push_back(text.substr(0, end));
  parts.push_back(text);
  return parts;
}

void ReplaceAll(std::string& text, std::string_view from, std::string_view to) {
  // An empty `from` would be found everywhere without moving on, so it changes nothing.
  size_t found = from.empty() ? text.npos : text.find(from);
  if (found == text.npos) return;
  std::string replaced;
  size_t copied = 0;
  // Replacing "aa" by "b" in "aaa" takes the first two letters and leaves "ba".
  for (; found != text.npos; found = text.find(from, copied)) {
    replaced.append(text, copied, found - copied).append(to);
    copied = found + from.size();
  }
  text = replaced.append(text, copied);
}

void MakeLowerCase(std::string& text) {
  // Bytes of characters beyond ASCII stay as they are.
  for (char& letter : text) letter += letter >= 'A' && letter <= 'Z' ? 'a' - 'A' : 0;
}

std::string LowerCase(std::string text) {
  MakeLowerCase(text);
  return text;
}

std::string_view Trimmed(std::string_view text) {
  constexpr std::string_view kWhiteSpace = " \t\n\v\f\r";
  text.remove_prefix(std::min(text.find_first_not_of(kWhiteSpace), text.size()));
  // For nothing but white space the end wraps round to 0, which gives an empty view.
  return text.substr(0, text.find_last_not_of(kWhiteSpace) + 1);
}

}  // namespace engine
