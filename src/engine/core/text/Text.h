#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

// The parts between separators, empty ones too: a text without a separator is one part.
std::vector<std::string_view> Split(std::string_view text, char separator);

// Replaces every occurrence from left to right; what was put in isn't searched again.
void ReplaceAll(std::string& text, std::string_view from, std::string_view to);

// Puts the letters A to Z into lower case.
void MakeLowerCase(std::string& text);
std::string LowerCase(std::string text);

// Without the white space around it.
std::string_view Trimmed(std::string_view text);

}  // namespace engine
