#include "config/texts/TextMarkup.h"

#include "engine/core/text/Text.h"

namespace game {

void BreakLines(std::string& text) {
  ReplaceAll(text, "\\n", "\n");
}

void TurnBrackets(std::string& text) {
  std::ranges::replace(text, '[', '<');
  std::ranges::replace(text, ']', '>');
}

std::string WithMarkup(std::string text) {
  TurnBrackets(text);
  BreakLines(text);
  return text;
}

}  // namespace game
