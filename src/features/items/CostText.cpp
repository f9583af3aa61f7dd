/*
 * Parses a piece of text into a number, where the type of the output argument picks the parser.
 */
#include "features/items/CostText.h"

#include "app/tools/GameTools.h"

namespace game {

void ParsePart(std::string_view text, int& number) {
  number = GameTools::IntParse(std::string(text));
}
void ParsePart(std::string_view text, int64_t& number) {
  number = GameTools::LongParse(std::string(text));
}
void ParsePart(std::string_view text, float& number) {
  number = GameTools::FloatParse(std::string(text));
}

}  // namespace game
