#pragma once

#include <string>
#include <string_view>

namespace engine {

// Texts are UTF-8. Whatever is malformed reads as U+FFFD, the replacement character.

// Takes the next character off the front of a text that isn't empty.
char32_t TakeCharacter(std::string_view& rest);
void AppendCharacter(std::string& text, char32_t character);

std::u16string ToUtf16(std::string_view text);
std::string ToUtf8(std::u16string_view units);
std::u32string ToCharacters(std::string_view text);
std::string ToUtf8(std::u32string_view characters);

// Makes a text of foreign bytes well-formed.
void MendUtf8(std::string& text);

}  // namespace engine
