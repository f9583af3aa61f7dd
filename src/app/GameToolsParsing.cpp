/*
 * Turns texts, script values and XML attributes into numbers without ever throwing for a malformed
 * one. Each parser trims the text, deals with a leading plus and then demands that from_chars uses
 * up all that is left; otherwise the result is 0. A caller therefore can't tell a bad text from a
 * real zero. The XML getters fetch the attribute as text and go through the same parsers.
 */
#include <charconv>
#include <pugixml.hpp>

#include "app/GameTools.h"

namespace game {

namespace {

constexpr std::string_view kWhiteSpace = " \t\n\v\f\r";

// For a blank text the first line removes everything, and the failed search npos + 1 wraps to 0,
// which gives an empty view.
std::string_view Trimmed(std::string_view text) {
  text.remove_prefix(std::min(text.find_first_not_of(kWhiteSpace), text.size()));
  return text.substr(0, text.find_last_not_of(kWhiteSpace) + 1);
}

// The whole text as a number, or 0.
template <class T>
T ParseNumber(std::string_view text) {
  T number{};
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  // Both checks matter: "12a" parses without error but stops early, and "256" as a byte is out of
  // range. Each gives 0.
  return error == std::errc() && end == text.data() + text.size() ? number : T();
}

// from_chars takes no plus sign, and ours may not be followed by another sign.
bool TakePlus(std::string_view& text) {
  if (!text.starts_with('+')) return true;
  text.remove_prefix(1);
  return !text.starts_with('-');
}

template <class T>
T ParseInteger(std::string_view text) {
  text = Trimmed(text);
  if (!TakePlus(text)) return 0;
  // For unsigned types from_chars takes no minus sign at all, so negative texts give 0 anyway;
  // "-0" is spelled out as the one that is a valid zero.
  if constexpr (std::is_unsigned_v<T>) return text == "-0" ? 0 : ParseNumber<T>(text);
  return ParseNumber<T>(text);
}

// Thousands separators stand after a first digit and before the decimal point.
template <class T>
T ParseFloating(std::string_view text) {
  text = Trimmed(text);
  if (!TakePlus(text)) return 0;
  if (text.find_first_not_of("+-0123456789.,eE") != text.npos) return 0;  // no infinity, no "nan"
  // Without a comma the view is parsed directly, which saves the copy below.
  if (text.find(',') == text.npos) return ParseNumber<T>(text);

  // In "1,234.5" the first digit is at 0, the comma at 1 and the point at 5, so it becomes 1234.5.
  // ",5" and "1.5,0" give 0. The size of the groups isn't checked: "1,2,3" is 123.
  size_t whole = std::min(text.find_first_of(".eE"), text.size());
  size_t first_digit = text.find_first_of("0123456789");
  if (text.find(',') < first_digit || text.rfind(',') > whole) return 0;
  std::string plain(text);
  std::erase(plain, ',');
  return ParseNumber<T>(plain);
}

}  // namespace

int GameTools::IntParse(const std::string& text) {
  return ParseInteger<int>(text);
}

int64_t GameTools::LongParse(const std::string& text) {
  return ParseInteger<int64_t>(text);
}

int16_t GameTools::ShortParse(const std::string& text) {
  return ParseInteger<int16_t>(text);
}

uint8_t GameTools::ByteParse(const std::string& text) {
  return ParseInteger<uint8_t>(text);
}

float GameTools::FloatParse(const std::string& text) {
  return ParseFloating<float>(text);
}

double GameTools::DoubleParse(const std::string& text) {
  return ParseFloating<double>(text);
}

// Accepts "true" in any case and with white space around it; everything else, "1" included, is
// false.
bool GameTools::BoolParse(const std::string& text) {
  return std::ranges::equal(Trimmed(text), std::string_view("true"),
                            [](char a, char b) { return tolower(uint8_t(a)) == b; });
}

// Numeric kinds convert directly; the others take the way through their text, with the rules of
// DoubleParse.
double GameTools::ParseDouble(const Value& value) {
  switch (value.GetKind()) {
    case Value::Kind::Int:
    case Value::Kind::Float:
    case Value::Kind::Double:
      return value.AsDouble();
    default:
      return DoubleParse(value.ToText());
  }
}

int GameTools::XmlGetInt(const pugi::xml_node& element, const std::string& attriName) {
  return IntParse(XmlGetString(element, attriName));
}

int64_t GameTools::XmlGetLong(const pugi::xml_node& element, const std::string& attriName) {
  return LongParse(XmlGetString(element, attriName));
}

int16_t GameTools::XmlGetShort(const pugi::xml_node& element, const std::string& attriName) {
  return ShortParse(XmlGetString(element, attriName));
}

uint8_t GameTools::XmlGetByte(const pugi::xml_node& element, const std::string& attriName) {
  return ByteParse(XmlGetString(element, attriName));
}

float GameTools::XmlGetFloat(const pugi::xml_node& element, const std::string& attriName) {
  return FloatParse(XmlGetString(element, attriName));
}

double GameTools::XmlGetDouble(const pugi::xml_node& element, const std::string& attriName) {
  return DoubleParse(XmlGetString(element, attriName));
}

// pugixml answers a missing attribute with an empty handle whose value is "", which the parsers
// above turn into 0.
std::string GameTools::XmlGetString(const pugi::xml_node& element, const std::string& attriName) {
  return element.attribute(attriName.c_str()).value();
}

}  // namespace game
