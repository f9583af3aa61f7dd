/*
 * Cuts a server text at "#" and keeps the first two pieces: "1#abc" gives flag "1" and text "abc".
 */
#include "features/store/ServerXml.h"

#include "engine/core/text/Text.h"

namespace game {

std::optional<FlaggedText> FlaggedText::Of(const std::string& whole) {
  std::vector<std::string_view> pieces = Split(whole, '#');
  if (pieces.size() < 2) return std::nullopt;
  return FlaggedText{std::string(pieces[0]), std::string(pieces[1])};
}

}  // namespace game
