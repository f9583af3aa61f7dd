/*
 * Reads numbers in two goes: first the text exactly as it stands, then again without its
 * trimmings. ReadReal alone deals with commas, on a copy.
 */
#include "engine/core/text/ReadNumber.h"

#include "engine/core/text/Text.h"

namespace engine {

static std::optional<double> ReadPlainReal(std::string_view text) {
  double number{};
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  // The text must be used up to its end; "inf" and "nan" are refused.
  if (error == std::errc() && end == text.data() + text.size() && std::isfinite(number)) return number;
  return std::nullopt;
}

std::string_view BareNumber(std::string_view text) {
  text = Trimmed(text);
  if (!text.starts_with('+')) return text;
  text.remove_prefix(1);
  // After a plus, a minus would still be read as a sign, so "+-5" becomes empty, which is no
  // number.
  return text.starts_with('-') ? std::string_view() : text;
}

std::optional<double> ReadReal(std::string_view text) {
  if (std::optional<double> number = ReadPlainReal(text)) return number;
  text = BareNumber(text);

  // Separators of thousands stand after a first digit and before the decimal point.
  size_t whole = std::min(text.find_first_of(".eE"), text.size());
  if (text.find(',') == text.npos) return ReadPlainReal(text);
  // Refuses ",5" and "1.0,5", while "1,234.5" goes on as 1234.5.
  if (text.find(',') < text.find_first_of("0123456789") || text.rfind(',') > whole) return std::nullopt;
  std::string plain(text);
  std::erase(plain, ',');
  return ReadPlainReal(plain);
}

}  // namespace engine
