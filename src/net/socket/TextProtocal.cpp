/*
 * Turns a line of text into a value list and back. Decoding cuts the line at its spaces and lets
 * the first character of each token choose between number, escaped text and Base64 bytes. Encoding
 * writes the matching mark before each value and escapes strings so that no space is left inside a
 * token. The class keeps no state; the results go into the list or text that the caller passes in.
 */
#include "net/socket/TextProtocal.h"

#include "engine/core/text/Base64.h"
#include "engine/core/text/ReadNumber.h"
#include "engine/core/text/Unicode.h"
#include "net/values/VarList.h"
#include "net/values/VarType.h"

namespace game {

namespace {

bool AddNumber(std::string_view token, VarList& list) {
  if (token.find('.') != token.npos) {
    std::optional<double> number = ReadReal(token);
    if (number) list.AddDouble(*number);
    return number.has_value();
  }
  std::optional<int64_t> number = ReadInteger<int64_t>(token);
  if (!number) return false;
  // Fewer than ten characters fit 32 bits, as 999999999 is below 2147483647. The sign counts too,
  // so -123456789 has ten and becomes an Int64.
  if (token.size() < 10) {
    list.AddInt(int32_t(*number));
  } else {
    list.AddInt64(*number);
  }
  return true;
}

// Takes the next character or escape off the front of an escaped text. Only wide text has the escape for
// 16 bits.
bool TakeUnit(std::string_view& text, bool wide, char16_t& unit) {
  char c = text[0];
  text.remove_prefix(1);
  // These characters have to come escaped, just as StringToText writes them; a bare one makes the
  // token invalid.
  if (c < '!' || c > '~' || c == '%') return false;
  unit = c;
  if (c != '\\') return true;
  if (text.empty()) return false;
  char escape = text[0];
  text.remove_prefix(1);
  // Of a doubled backslash, unit already holds the first, so the second only has to be taken off.
  if (escape == '\\') return true;
  size_t digits = escape == 'x' ? 2 : escape == 'u' && wide ? 4 : 0;
  if (digits == 0 || text.size() < digits) return false;
  unit = 0;
  // Each digit moves the earlier ones up by four bits: \x4A gives 4, then 0x4A.
  for (char digit : text.substr(0, digits)) unit = char16_t(unit << 4 | TextProtocal::HexToInt(digit));
  text.remove_prefix(digits);
  return true;
}

bool AddText(std::string_view escaped, bool wide, VarList& list) {
  std::u16string units;
  for (char16_t unit; !escaped.empty(); units += unit)
    if (!TakeUnit(escaped, wide, unit)) return false;
  // Without wide, no unit is above 0xFF and each one is a byte of UTF-8: \xC3\xA9 are two units
  // that make one é.
  std::string text = wide ? ToUtf8(units) : std::string(units.begin(), units.end());
  MendUtf8(text);
  list.AddString(text);
  return true;
}

}  // namespace

bool TextProtocal::DeocdeMessage(const std::string& line, VarList& list) {
  list.Clear();
  for (size_t start = 0, end; start < line.size(); start = end + 1) {
    // Behind the last space find gives npos, which min turns into the line's end. Two spaces in a
    // row make an empty token, which is skipped.
    end = std::min(line.find(' ', start), line.size());
    if (end > start && !DecodeString(line.substr(start, end - start), list)) return false;
  }
  return true;
}

bool TextProtocal::DecodeString(const std::string& token, VarList& list) {
  if (token.empty()) return false;
  std::string_view rest = std::string_view(token).substr(1);
  char first = token[0];
  // The first character alone decides, so "-abc" is refused as a bad number and not read as text.
  if ((first >= '0' && first <= '9') || first == '-' || first == '.') return AddNumber(token, list);
  if (first == '$') return AddText(rest, false, list);
  if (first == '#') return AddText(rest, true, list);
  // Without a mark the first character belongs to the text, so the whole token is passed on.
  if (first != '*') return AddText(token, false, list);
  std::optional<std::vector<uint8_t>> bytes = DecodeBase64(rest);
  if (bytes) list.AddUserData(*bytes);
  return bytes.has_value();
}

bool TextProtocal::EncodeMessage(const VarList& list, std::string& text) {
  text.clear();
  for (int32_t i = 0; i < list.GetCount(); ++i) {
    if (i > 0) text += ' ';
    const std::string& value = list.TextAt(i);
    switch (list.GetType(i)) {
      case VarType::Int:
      case VarType::Int64:
        // The width is not written: an Int of 1234567890 has ten characters and is read back as an
        // Int64.
        text += std::to_string(list.GetInt64(i));
        break;
      case VarType::Float:
        text += fmt::format("{:#}", list.GetFloat(i));  // always with a point, or it would read as an integer
        break;
      case VarType::Double:
        text += fmt::format("{:#}", list.GetDouble(i));
        break;
      case VarType::String:
        text += '$' + StringToText({reinterpret_cast<const uint8_t*>(value.data()), value.size()});
        break;
      case VarType::UserData:
        text += '*' + EncodeBase64(list.GetUserData(i));
        break;
      default:
        return false;
    }
  }
  return true;
}

std::string TextProtocal::StringToText(std::span<const uint8_t> bytes) {
  std::string text;
  for (uint8_t byte : bytes) {
    if (byte == '\\') {
      text += "\\\\";
    } else if (byte >= '!' && byte <= '~' && byte != '%') {
      text += char(byte);
    } else {
      // A space, 0x20, becomes \x20 and a percent sign \x25.
      text += {'\\', 'x', IntToHex(byte >> 4), IntToHex(byte & 15)};
    }
  }
  return text;
}

char TextProtocal::IntToHex(int value) {
  return "0123456789ABCDEF"[value & 15];
}

int TextProtocal::HexToInt(char digit) {
  if (digit >= '0' && digit <= '9') return digit - '0';
  if (digit >= 'A' && digit <= 'F') return digit - 'A' + 10;
  if (digit >= 'a' && digit <= 'f') return digit - 'a' + 10;
  return 0;
}

}  // namespace game
