/*
 * Checks what a player types or has typed: phone numbers, mail addresses, account names,
 * passwords, names and identity numbers. Formats are matched by regular expressions, lengths by
 * walking the UTF-8 text character by character. Limits come in different measures, UTF-16 units
 * for accounts and display width for general input, so the helpers can't be swapped freely.
 * CheckIdCardNo goes beyond the format and compares the birth date with the current date.
 */
#include "app/tools/GameTools.h"
#include "engine/core/WallClock.h"
#include "engine/core/text/Regex.h"
#include "engine/core/text/Unicode.h"
#include "session/clock/TimeSyncManager.h"

namespace game {

namespace {

// How many units of UTF-16 the character takes.
int UnitsOf(char32_t character) {
  return character < 0x10000 ? 1 : 2;
}

// ASCII counts 1, other characters 2, and those past U+FFFF 4, since they take two units.
int WidthOf(char32_t character) {
  return character <= 127 ? 1 : 2 * UnitsOf(character);
}

// Address, birth date and sequence: 15 digits with a short year, or 17 with a check character.
bool IsIdentityNumber(const std::string& id) {
  static const Regex pattern(R"(^[1-9]\d{7}(0\d|1[0-2])([0-2]\d|3[01])\d{3}$)"
                             R"(|^[1-9]\d{5}[1-9]\d{3}(0\d|1[0-2])([0-2]\d|3[01])\d{3}[0-9X]$)");
  return pattern.IsMatch(id);
}

// The view is a copy that shrinks from the front as characters are taken; the caller's text stays
// as it is.
template <class Measure>
int Sum(std::string_view text, Measure measure) {
  int sum = 0;
  while (!text.empty()) sum += measure(TakeCharacter(text));
  return sum;
}

}  // namespace

bool GameTools::PhoneNumIsMatch(const std::string& str) {
  PATCHABLE(str);
  static const Regex pattern("^1[34578]\\d{9}$");
  return pattern.IsMatch(str);
}

bool GameTools::CheckMailValidly(const std::string& eMail) {
  PATCHABLE(eMail);
  static const Regex pattern(
      R"(^[\w\-.]+@((\[[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}\.)|(([\w\-]+\.)+))([a-zA-Z]{2,4}|[0-9]{1,3})\]?$)");
  return pattern.IsMatch(eMail);
}

bool GameTools::CheckAccountLength(const std::string& text) {
  PATCHABLE(text);
  // Units, not bytes: six Chinese characters pass, although they fill 18 bytes.
  int length = Sum(text, UnitsOf);
  return length >= 6 && length <= 12;
}

bool GameTools::CheckPasswordCharacter(char32_t addedChar) {
  PATCHABLE(addedChar);
  // The bound comes first because isalnum is defined just for values that fit an unsigned char.
  return addedChar <= 127 && std::isalnum(int(addedChar));
}

bool GameTools::CheckOverLimitCharCount(const std::string& text, int count) {
  PATCHABLE(text, count);
  return Sum(text, WidthOf) > count;
}

// True means that the character must be refused. With a count of 10, a text of width 9 still takes
// a letter, but a Chinese character would make 11.
bool GameTools::CheckInputCharCount(const std::string& text, char32_t addedChar, int count) {
  PATCHABLE(text, addedChar, count);
  return MyOnValidateInput(text, 0, addedChar) == 0 || Sum(text, WidthOf) + WidthOf(addedChar) > count;
}

// Returns the character when it may be entered and 0 when it may not.
char32_t GameTools::MyOnValidateInput(const std::string& text, int charIndex, char32_t addedChar) {
  PATCHABLE(text, charIndex, addedChar);
  // Most emoji stand past U+FFFF; a keyboard may send them as two surrogates, which no text can hold.
  if (addedChar >= 0xD800 && addedChar < 0xE000) return 0;
  std::string character;
  AppendCharacter(character, addedChar);
  return BEmoji(character, {"\\p{Cs}", "[\\u2702-\\u27B0]"}) ? 0 : addedChar;
}

bool GameTools::BEmoji(const std::string& s, const std::vector<std::string>& patterns) {
  PATCHABLE(s, patterns);
  return std::ranges::any_of(patterns, [&](const std::string& pattern) { return Regex(pattern).IsMatch(s); });
}

int GameTools::GetStringBtyLength(const std::string& cont) {
  PATCHABLE(cont);
  return int(cont.size());
}

int GameTools::GetTaiyuCharNum(const std::string& text) {
  PATCHABLE(text);
  // Thai takes three bytes a letter. Whatever else the text holds is counted in threes all the same.
  int letters = 0;
  // One or two bytes left at the end are not counted.
  for (size_t i = 0; i + 3 <= text.size(); i += 3) {
    uint8_t first = text[i], second = text[i + 1], third = text[i + 2];
    // U+0E31 and U+0E33 to U+0E3A, and below U+0E47 to U+0E4E, are signs that don't count as
    // letters. A consonant with a vowel sign and a tone mark takes nine bytes and counts as 1.
    bool vowelMark = second == 0xB8 && (third == 0xB1 || (third >= 0xB3 && third <= 0xBA));
    bool toneMark = second == 0xB9 && third >= 0x87 && third <= 0x8E;
    if (first != 0xE0 || !(vowelMark || toneMark)) ++letters;
  }
  return letters;
}

bool GameTools::CheckChinaName(const std::string& name) {
  PATCHABLE(name);
  static const Regex pattern("^[\u4E00-\u9FA5]{2,10}$");
  return pattern.IsMatch(name);
}

bool GameTools::CheckID(const std::string& id) {
  PATCHABLE(id);
  return IsIdentityNumber(id);
}

int GameTools::CheckIdCardNo(const std::string& id) {
  PATCHABLE(id);
  // The order is the result that callers get, from 0 for an empty text to 4 for under age.
  enum { kNone, kNoSuchNumber, kNoSuchDate, kOfAge, kUnderAge };
  if (id.empty()) return kNone;
  if (!IsIdentityNumber(id)) return kNoSuchNumber;
  // The short form is accepted as of age without reading its date.
  if (id.size() == 15) return kOfAge;

  int year = IntParse(id.substr(6, 4)), month = IntParse(id.substr(10, 2)), day = IntParse(id.substr(12, 2));
  DateTime now(TimeSyncManager::Instance->GetServerDataTime());
  // The pattern lets month 00 and day 00 through and knows no current year, so these can still
  // fail here.
  if (day < 1 || day > 31 || month < 1 || month > 12 || year > now.year) return kNoSuchDate;
  // Tuples compare year first, then month, then day. Someone born on 2000-05-20 is under age on
  // 2018-05-19 and of age a day later.
  bool ofAge = std::tuple(year + 18, month, day) <= std::tuple(now.year, now.month, now.day);
  return ofAge ? kOfAge : kUnderAge;
}

}  // namespace game
