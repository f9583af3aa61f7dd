/*
 * Reads numbers and flags out of text, out of XML attributes and out of loosely typed values.
 * Reading doesn't report failure: unreadable text becomes 0, so a caller that must tell it from a
 * real 0 has to check the text itself. The XML getters for numbers look up the attribute in
 * ReadAttribute and pass its text to the matching parser, so a missing attribute ends in the same
 * 0.
 */
#include "app/tools/GameTools.h"
#include "app/tools/XmlAttributes.h"
#include "engine/core/text/ReadNumber.h"
#include "engine/core/text/Text.h"

namespace game {

template <class T>
static T ReadAttribute(const XmlAttributes& attributes, const std::string& name,
                       T (*parse)(const std::string&)) {
  auto found = attributes.find(name);
  // T() is zero for the number types used here, which matches what the parsers return for bad
  // text.
  return found == attributes.end() ? T() : parse(found->second);
}

int GameTools::IntParse(const std::string& text) {
  PATCHABLE(text);
  return ReadNumber<int>(text).value_or(0);
}

int64_t GameTools::LongParse(const std::string& text) {
  PATCHABLE(text);
  return ReadNumber<int64_t>(text).value_or(0);
}

int16_t GameTools::ShortParse(const std::string& text) {
  PATCHABLE(text);
  return ReadNumber<int16_t>(text).value_or(0);
}

uint8_t GameTools::ByteParse(const std::string& text) {
  PATCHABLE(text);
  return ReadNumber<uint8_t>(text).value_or(0);
}

float GameTools::FloatParse(const std::string& text) {
  PATCHABLE(text);
  return ReadNumber<float>(text).value_or(0);
}

double GameTools::DoubleParse(const std::string& text) {
  PATCHABLE(text);
  return ReadNumber<double>(text).value_or(0);
}

// Accepts "true" in any case with space around it. Everything else is false, "1" included.
bool GameTools::BoolParse(const std::string& text) {
  PATCHABLE(text);
  return std::ranges::equal(Trimmed(text), std::string_view("true"),
                            [](char a, char b) { return tolower(uint8_t(a)) == b; });
}

// Numbers are converted directly, without the detour over text; kinds not listed are turned into
// text and parsed.
double GameTools::ParseDouble(const Value& value) {
  PATCHABLE(value);
  switch (value.GetKind()) {
    case Value::Kind::Nothing:
      return 0;
    case Value::Kind::Int:
    case Value::Kind::Float:
    case Value::Kind::Double:
      return value.AsDouble();
    default:
      return DoubleParse(value.ToText());
  }
}

// Keeps the last `length` characters: 123456 with 3 gives 456. A length of 0 or less, or one that
// covers the whole number, keeps everything. The minus sign counts as a character, so -123 with 3
// gives 123. A float holds about seven digits exactly, so longer results are rounded.
float GameTools::Long2Float(int64_t f, int length) {
  PATCHABLE(f, length);
  std::string digits = fmt::format("{}", f);
  if (length > 0 && size_t(length) < digits.size()) digits.erase(0, digits.size() - length);
  return FloatParse(digits);
}

int GameTools::XmlGetInt(const XmlAttributes& xmlAttr, const std::string& attriName) {
  PATCHABLE(xmlAttr, attriName);
  return ReadAttribute(xmlAttr, attriName, IntParse);
}

int64_t GameTools::XmlGetLong(const XmlAttributes& xmlAttr, const std::string& attriName) {
  PATCHABLE(xmlAttr, attriName);
  return ReadAttribute(xmlAttr, attriName, LongParse);
}

int16_t GameTools::XmlGetShort(const XmlAttributes& xmlAttr, const std::string& attriName) {
  PATCHABLE(xmlAttr, attriName);
  return ReadAttribute(xmlAttr, attriName, ShortParse);
}

uint8_t GameTools::XmlGetByte(const XmlAttributes& xmlAttr, const std::string& attriName) {
  PATCHABLE(xmlAttr, attriName);
  return ReadAttribute(xmlAttr, attriName, ByteParse);
}

float GameTools::XmlGetFloat(const XmlAttributes& xmlAttr, const std::string& attriName) {
  PATCHABLE(xmlAttr, attriName);
  return ReadAttribute(xmlAttr, attriName, FloatParse);
}

double GameTools::XmlGetDouble(const XmlAttributes& xmlAttr, const std::string& attriName) {
  PATCHABLE(xmlAttr, attriName);
  return ReadAttribute(xmlAttr, attriName, DoubleParse);
}

std::string GameTools::XmlGetString(const XmlAttributes& xmlAttr, const std::string& attriName) {
  PATCHABLE(xmlAttr, attriName);
  auto found = xmlAttr.find(attriName);
  // A missing attribute and an empty one look the same to the caller.
  return found == xmlAttr.end() ? "" : found->second;
}

}  // namespace game
