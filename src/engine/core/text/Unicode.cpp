/*
 * Converts between UTF-8, UTF-16 and single characters. TakeCharacter and AppendCharacter do the
 * work on UTF-8 for the other functions, which loop over them. Nothing fails on malformed input:
 * what can't be read or written becomes U+FFFD.
 */
#include "engine/core/text/Unicode.h"

namespace engine {

static constexpr char32_t kReplacement = 0xFFFD;

// `rest` must not be empty. At least one byte is taken, so loops over it come to an end.
char32_t TakeCharacter(std::string_view& rest) {
  uint8_t lead = rest[0];
  rest.remove_prefix(1);
  if (lead < 0x80) return lead;
  // A lead byte tells how many bytes follow. Stray following bytes, C0, C1 and F5 upwards start no
  // character.
  int following = lead >= 0xC2 && lead < 0xE0   ? 1
                  : lead >= 0xE0 && lead < 0xF0 ? 2
                  : lead >= 0xF0 && lead < 0xF5 ? 3
                                                : 0;
  if (following == 0) return kReplacement;
  // The first following byte is bounded further: no overlong forms, no surrogates, nothing past U+10FFFF.
  uint8_t low = lead == 0xE0 ? 0xA0 : lead == 0xF0 ? 0x90 : 0x80;
  uint8_t high = lead == 0xED ? 0x9F : lead == 0xF4 ? 0x8F : 0xBF;
  // Keeps the lead's payload: 5, 4 or 3 bits for 1, 2 or 3 following bytes. C3 A9 gives 3, then 3
  // << 6 | 0x29, which is E9.
  char32_t character = lead & (0x3F >> following);
  for (; following > 0; --following) {
    // The byte that doesn't fit stays in `rest` and may begin the next character: E2 82 41 gives
    // U+FFFD and then "A".
    if (rest.empty() || uint8_t(rest[0]) < low || uint8_t(rest[0]) > high) return kReplacement;
    character = character << 6 | (rest[0] & 0x3F);
    rest.remove_prefix(1);
    low = 0x80, high = 0xBF;
  }
  return character;
}

void AppendCharacter(std::string& text, char32_t character) {
  if (character > 0x10FFFF || (character >= 0xD800 && character < 0xE000)) character = kReplacement;
  if (character < 0x80) {
    text += char(character);
  } else if (character < 0x800) {
    text += char(0xC0 | character >> 6);
    text += char(0x80 | (character & 0x3F));
  } else if (character < 0x10000) {
    text += char(0xE0 | character >> 12);
    text += char(0x80 | (character >> 6 & 0x3F));
    text += char(0x80 | (character & 0x3F));
  } else {
    text += char(0xF0 | character >> 18);
    text += char(0x80 | (character >> 12 & 0x3F));
    text += char(0x80 | (character >> 6 & 0x3F));
    text += char(0x80 | (character & 0x3F));
  }
}

std::u16string ToUtf16(std::string_view text) {
  std::u16string units;
  // Enough for any text, as no character takes more UTF-16 units than UTF-8 bytes.
  units.reserve(text.size());
  while (!text.empty()) {
    char32_t character = TakeCharacter(text);
    if (character < 0x10000) {
      units += char16_t(character);
    } else {
      // D7C0 is D800 less the 0x40 that 0x10000 adds to the upper bits: U+1F600 becomes D83D DE00.
      units += char16_t(0xD7C0 + (character >> 10));
      units += char16_t(0xDC00 + (character & 0x3FF));
    }
  }
  return units;
}

std::string ToUtf8(std::u16string_view units) {
  std::string text;
  text.reserve(units.size());
  for (size_t i = 0; i < units.size(); ++i) {
    char32_t character = units[i];
    // Half a pair on its own goes on to AppendCharacter, which replaces it.
    bool pair = character >= 0xD800 && character < 0xDC00 && i + 1 < units.size() && units[i + 1] >= 0xDC00 &&
                units[i + 1] < 0xE000;
    if (pair) character = 0x10000 + ((character - 0xD800) << 10) + (units[++i] - 0xDC00);
    AppendCharacter(text, character);
  }
  return text;
}

std::u32string ToCharacters(std::string_view text) {
  std::u32string characters;
  while (!text.empty()) characters += TakeCharacter(text);
  return characters;
}

std::string ToUtf8(std::u32string_view characters) {
  std::string text;
  for (char32_t character : characters) AppendCharacter(text, character);
  return text;
}

void MendUtf8(std::string& text) {
  bool sound = true;
  // A genuine U+FFFD also counts as unsound; that costs a copy but changes nothing.
  for (std::string_view rest = text; sound && !rest.empty();) sound = TakeCharacter(rest) != kReplacement;
  if (sound) return;
  std::string mended;
  for (std::string_view rest = text; !rest.empty();) AppendCharacter(mended, TakeCharacter(rest));
  text = std::move(mended);
}

}  // namespace engine
