#pragma once

#include <string>

namespace game {

// Texts stand in the tables with "\n" for a line break and, since they are XML, with "[b]" for the tag "<b>".
void BreakLines(std::string& text);
void TurnBrackets(std::string& text);
std::string WithMarkup(std::string text);  // both

}  // namespace game
