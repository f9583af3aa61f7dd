#include "engine/core/text/FillPattern.h"

#include <charconv>

namespace engine {

namespace {

constexpr int kMostDigits = 99;

// The number's digits without its sign: whole, point, and as many decimals as tell it apart from others.
template <class T>
std::string PlainDigits(T number) {
  char digits[400];
  return std::string(digits,
                     std::to_chars(digits, std::end(digits), std::abs(number), std::chars_format::fixed).ptr);
}

// Cuts or fills up the decimals and takes the point out.
std::string RoundTo(int decimals, std::string digits) {
  size_t point = std::min(digits.find('.'), digits.size());
  std::string fraction = digits.substr(std::min(point + 1, digits.size()));
  bool up = fraction.size() > size_t(decimals) && fraction[decimals] >= '5';
  fraction.resize(decimals, '0');
  digits.replace(point, digits.npos, fraction);
  if (!up) return digits;
  size_t last = digits.find_last_not_of('9');
  std::fill(digits.begin() + (last + 1), digits.end(), '0');
  if (last == digits.npos) return "1" + digits;
  ++digits[last];
  return digits;
}

std::optional<int> ReadCount(std::string_view text) {
  int count = 0;
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), count);
  if (error != std::errc() || end != text.data() + text.size() || count < 0) return std::nullopt;
  return std::min(count, kMostDigits);
}

std::optional<NumberFormat> ReadFormat(std::string_view text) {
  if (text.empty()) return std::nullopt;
  if (text.find_first_not_of("0.") == text.npos) {
    size_t point = std::min(text.find('.'), text.size());
    int decimals = int(std::min(text.size() - point, size_t(kMostDigits)));
    return NumberFormat{int(point), std::max(decimals - 1, 0)};
  }
  std::optional<int> count = ReadCount(text.substr(1));
  switch (text[0]) {
    case 'N':
      return NumberFormat{1, count.value_or(2), true};
    case 'F':
      return NumberFormat{1, count.value_or(2)};
    case 'D':
      return NumberFormat{count.value_or(1), 0};
    default:
      return std::nullopt;
  }
}

// `placeholder` is what stands between the braces.
bool AppendValue(std::string& text, std::string_view placeholder, std::span<const Value> values) {
  size_t colon = std::min(placeholder.find(':'), placeholder.size());
  std::optional<int> index = ReadCount(placeholder.substr(0, colon));
  if (!index || size_t(*index) >= values.size()) return false;
  std::optional<NumberFormat> format;
  if (colon < placeholder.size()) format = ReadFormat(placeholder.substr(colon + 1));
  text += format ? FormatNumber(values[*index], *format) : values[*index].ToText();
  return true;
}

}  // namespace

std::string FillPattern(std::string_view pattern, std::span<const Value> values) {
  std::string text;
  while (true) {
    size_t brace = pattern.find_first_of("{}");
    text += pattern.substr(0, brace);
    if (brace == pattern.npos) return text;
    pattern.remove_prefix(brace);

    size_t end = pattern.find('}');
    if (pattern.size() > 1 && pattern[0] == pattern[1]) {
      text += pattern[0];
      pattern.remove_prefix(2);
    } else if (pattern[0] == '{' && end != pattern.npos &&
               AppendValue(text, pattern.substr(1, end - 1), values)) {
      pattern.remove_prefix(end + 1);
    } else {
      text += pattern[0];
      pattern.remove_prefix(1);
    }
  }
}

std::string FormatNumber(const Value& number, const NumberFormat& format) {
  std::string digits;
  switch (number.GetKind()) {
    case Value::Kind::Int:
      digits = fmt::format("{}", number.AsInt());
      if (digits[0] == '-') digits.erase(0, 1);
      break;
    case Value::Kind::Float:
      digits = PlainDigits(float(number.AsDouble()));
      break;
    case Value::Kind::Double:
      digits = PlainDigits(number.AsDouble());
      break;
    default:
      return number.ToText();
  }
  if (!std::isfinite(number.AsDouble())) return number.ToText();

  digits = RoundTo(format.decimals, std::move(digits));
  size_t whole = digits.size() - format.decimals;
  if (whole < size_t(format.digits)) {
    digits.insert(0, format.digits - whole, '0');
    whole = format.digits;
  }
  bool negative = number.AsDouble() < 0 && digits.find_first_not_of('0') != digits.npos;
  if (format.decimals > 0) digits.insert(whole, 1, '.');
  if (format.grouped)
    for (size_t at = whole; at > 3; at -= 3) digits.insert(at - 3, 1, ',');
  return negative ? "-" + digits : digits;
}

}  // namespace engine
