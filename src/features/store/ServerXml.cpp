#include "features/store/ServerXml.h"

#include "engine/core/text/Text.h"

namespace game {

pugi::xml_document ParseServerXml(const char* name, const std::string& text) {
  pugi::xml_document document;
  pugi::xml_parse_result result = document.load_string(text.c_str());
  if (!result) throw Error("{}: {} at byte {}", name, result.description(), result.offset);
  return document;
}

std::optional<FlaggedText> FlaggedText::Of(const std::string& whole) {
  std::vector<std::string_view> pieces = Split(whole, '#');
  if (pieces.size() < 2) return std::nullopt;
  return FlaggedText{std::string(pieces[0]), std::string(pieces[1])};
}

}  // namespace game
