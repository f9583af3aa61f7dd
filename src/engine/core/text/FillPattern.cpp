/*
 * Copies a pattern and replaces its placeholders by formatted values. FillPattern finds the
 * braces, AppendValue splits what stands between them, and InFormat chooses between a named format
 * and a picture, which both end in FormatNumber. Rounding is done on decimal digits as text,
 * without sign or point; these are put in afterwards. A format that can't be used falls back to
 * the value's plain text, and a placeholder that can't be read is copied as it stands.
 */
#include "engine/core/text/FillPattern.h"

#include <charconv>

#include "engine/core/text/Text.h"
#include "engine/core/text/Unicode.h"

namespace engine {

namespace {

// Bounds counts and the length of pictures, so that a pattern can't ask for huge texts.
constexpr int kMostDigits = 99;

// The number's digits without its sign: whole, point, and as many decimals as tell it apart from others.
template <class T>
std::string PlainDigits(T number) {
  // Fixed notation of the largest double has 309 digits, and that of the tiniest ones takes some
  // 330 characters.
  char digits[400];
  return std::string(digits,
                     std::to_chars(digits, std::end(digits), std::abs(number), std::chars_format::fixed).ptr);
}

// Cuts or fills up the decimals and takes the point out.
std::string RoundTo(int decimals, std::string digits) {
  // Digits without a point are all whole, and the fraction is then empty.
  size_t point = std::min(digits.find('.'), digits.size());
  std::string fraction = digits.substr(std::min(point + 1, digits.size()));
  // Only the first digit cut off decides. For "1.005" and 2 decimals that is the 5, so "100" goes
  // up to "101", which later becomes 1.01.
  bool up = fraction.size() > size_t(decimals) && fraction[decimals] >= '5';
  fraction.resize(decimals, '0');
  digits.replace(point, digits.npos, fraction);
  if (!up) return digits;
  // Nines at the end turn to zeros and carry into the digit before them. "9.99" with 1 decimal is
  // "99" here: there is nothing but nines, so a 1 goes in front and "100" becomes 10.0.
  size_t last = digits.find_last_not_of('9');
  std::fill(digits.begin() + (last + 1), digits.end(), '0');
  if (last == digits.npos) return "1" + digits;
  ++digits[last];
  return digits;
}

std::optional<int> ReadCount(std::string_view text) {
  int count = 0;
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), count);
  // Refuses an empty text, anything behind the number, and a number too large for an int.
  if (error != std::errc() || end != text.data() + text.size() || count < 0) return std::nullopt;
  return std::min(count, kMostDigits);
}

bool IsNumber(const Value& value) {
  return value.GetKind() == Value::Kind::Int || value.GetKind() == Value::Kind::Float ||
         value.GetKind() == Value::Kind::Double;
}

// A letter and perhaps a count, "N2".
std::optional<std::string> InNamedFormat(const Value& number, char letter, std::optional<int> count) {
  switch (letter) {
    case 'N':
    case 'n':
      return FormatNumber(number, {1, count.value_or(2), true});
    case 'F':
    case 'f':
      return FormatNumber(number, {1, count.value_or(2)});
    case 'D':
    case 'd':
      return FormatNumber(number, {count.value_or(1), 0});
    case 'P':
    case 'p':
      return FormatNumber(number.AsDouble() * 100, {1, count.value_or(2), true}) + " %";
    case 'X':
    case 'x': {
      if (number.GetKind() != Value::Kind::Int) return std::nullopt;
      int64_t whole = number.AsInt();
      // A negative number that fits 32 bits is written as 32 bits: -1 gives FFFFFFFF, not 16
      // digits.
      uint64_t bits = whole == int32_t(whole) ? uint32_t(whole) : uint64_t(whole);
      return letter == 'X' ? fmt::format("{:0{}X}", bits, count.value_or(1))
                           : fmt::format("{:0{}x}", bits, count.value_or(1));
    }
    default:
      return std::nullopt;
  }
}

// A picture of the number, "#,##0.0#": a 0 is always a digit, a # only when it matters. What stands before
// and behind it is copied, and a "%" there makes it a percentage.
std::optional<std::string> InPicture(const Value& number, std::string_view format) {
  constexpr size_t kNone = std::string_view::npos;
  // The picture may begin with the point, as in ".00", but a point alone is no picture.
  size_t start = format.find_first_of("0#.");
  if (format.find_first_of("0#") == kNone || format.size() > kMostDigits) return std::nullopt;
  std::string_view picture = format.substr(start, format.find_first_not_of("0#.,", start) - start);
  std::string_view whole = picture.substr(0, picture.find('.'));
  std::string_view fraction = picture.substr(std::min(whole.size() + 1, picture.size()));
  // Digits are obligatory from the first 0 on, whatever follows it: "#,##0" asks for 1 and "0,000"
  // for 4, commas not counted.
  std::string_view padded = whole.substr(std::min(whole.find('0'), whole.size()));
  int digits = int(padded.size() - std::ranges::count(padded, ','));

  // Asks for all decimals first and then drops the optional zeros: 1234.5 in "#,##0.0#" is
  // "1,234.50", then "1,234.5", where the 0 in the picture ends the loop.
  std::string text = FormatNumber(format.find('%') == kNone ? number : Value(number.AsDouble() * 100),
                                  {digits, int(fraction.size()), whole.find(',') != kNone});
  for (; fraction.ends_with('#') && text.ends_with('0'); fraction.remove_suffix(1)) text.pop_back();
  if (text.ends_with('.')) text.pop_back();
  size_t sign = text.starts_with('-');
  // Without a 0 before the point, 0.5 in "#.##" is ".5", and zero leaves no digit at all.
  if (digits == 0 && text[sign] == '0') text.erase(sign, 1);
  // Goes in behind the minus sign: -5 in "$0" is "-$5".
  text.insert(sign, format.substr(0, start));
  return text.append(format.substr(start + picture.size()));
}

std::string InFormat(const Value& value, std::string_view format) {
  if (format.empty() || !IsNumber(value) || !std::isfinite(value.AsDouble())) return value.ToText();
  std::optional<int> count = ReadCount(format.substr(1));
  // "N2" and "N" are named formats. A letter with anything else behind it, as in "x0.0", is text
  // in front of a picture.
  bool isNamed = std::isalpha(uint8_t(format[0])) && (count || format.size() == 1);
  std::optional<std::string> text =
      isNamed ? InNamedFormat(value, format[0], count) : InPicture(value, format);
  return text ? *text : value.ToText();
}

// `placeholder` is what stands between the braces: "index,width:format".
bool AppendValue(std::string& text, std::string_view placeholder, std::span<const Value> values) {
  size_t colon = std::min(placeholder.find(':'), placeholder.size());
  // A comma behind the colon belongs to the format: "0:#,##0" has no width.
  size_t comma = std::min(placeholder.find(','), colon);
  std::string_view alignment =
      comma < colon ? Trimmed(placeholder.substr(comma + 1, colon - comma - 1)) : "0";
  bool toTheLeft = alignment.starts_with('-');
  std::optional<int> index = ReadCount(Trimmed(placeholder.substr(0, comma)));
  std::optional<int> width = ReadCount(alignment.substr(toTheLeft));
  // Leaves before `text` is touched, since the caller then copies the placeholder itself.
  if (!index || !width || size_t(*index) >= values.size()) return false;

  std::string value = InFormat(values[*index], placeholder.substr(std::min(colon + 1, placeholder.size())));
  // The width counts UTF-16 units, not bytes. A value that is already wider is kept whole.
  if (*width > 0)
    value.insert(toTheLeft ? value.size() : 0, std::max<ptrdiff_t>(*width - std::ssize(ToUtf16(value)), 0),
                 ' ');
  text += value;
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
    // Must come before the placeholder, or "{{0}}" would be filled instead of giving "{0}".
    if (pattern.size() > 1 && pattern[0] == pattern[1]) {
      text += pattern[0];
      pattern.remove_prefix(2);
    } else if (pattern[0] == '{' && end != pattern.npos &&
               AppendValue(text, pattern.substr(1, end - 1), values)) {
      pattern.remove_prefix(end + 1);
    } else {
      // Only the brace is copied, and the search goes on right behind it. With one value, "{9}"
      // comes out unchanged, piece by piece.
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
      // The sign is taken off as text, because the least 64-bit integer has no positive
      // counterpart.
      if (digits[0] == '-') digits.erase(0, 1);
      break;
    case Value::Kind::Float:
      // Narrowed back to float to get its own shortest digits: 0.1, not 0.10000000149011612.
      digits = PlainDigits(float(number.AsDouble()));
      break;
    case Value::Kind::Double:
      digits = PlainDigits(number.AsDouble());
      break;
    default:
      return number.ToText();
  }
  // Infinity and NaN have letters for digits, which must not reach RoundTo.
  if (!std::isfinite(number.AsDouble())) return number.ToText();

  digits = RoundTo(format.decimals, std::move(digits));
  size_t whole = digits.size() - format.decimals;
  if (whole < size_t(format.digits)) {
    digits.insert(0, format.digits - whole, '0');
    whole = format.digits;
  }
  // Judged after rounding, so that -0.04 with 1 decimal is "0.0" and not "-0.0".
  bool negative = number.AsDouble() < 0 && digits.find_first_not_of('0') != digits.npos;
  if (format.decimals > 0) digits.insert(whole, 1, '.');
  // Goes from right to left, so the positions still to come stay valid: 1234567 becomes
  // "1234,567", then "1,234,567".
  if (format.grouped)
    for (size_t at = whole; at > 3; at -= 3) digits.insert(at - 3, 1, ',');
  return negative ? "-" + digits : digits;
}

}  // namespace engine
