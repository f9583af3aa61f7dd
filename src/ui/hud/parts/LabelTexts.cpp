/*
 * Composes the strings that labels show: colour tags, filled patterns, and names that carry a part
 * in brackets. The bracket methods work from the last '(', and a name without one comes back
 * unchanged. Literal has to run on a player's text before Colored wraps it, since it would replace
 * the brackets of the colour tag too.
 */
#include "ui/hud/parts/LabelTexts.h"

#include "app/settings/GlobalData.h"
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/core/text/FillPattern.h"
#include "engine/core/text/Text.h"
#include "platform/servers/DistrictsServerList.h"

namespace game {

std::string LabelTexts::Colored(std::string_view hexDigits, std::string_view text) {
  return fmt::format("<color=#{}>{}</color>", hexDigits, text);
}

std::string LabelTexts::Literal(std::string_view text) {
  // Every bracket is replaced: what follows the text could complete a tag that it begins.
  std::string literal(text);
  ReplaceAll(literal, "<", "‹");
  ReplaceAll(literal, ">", "›");
  return literal;
}

std::string LabelTexts::Filled(const std::string& pattern, const std::string& value) {
  return FillPattern(pattern, ValueList{value});
}

std::string LabelTexts::NameOrUnknown(const std::string& name) {
  return name.empty() ? "unknown" : name;
}

Nullable<std::string> LabelTexts::WithHomeServer(const std::string& name, const std::string& viewer) {
  std::vector<std::string_view> pieces = Split(name, '('), viewersPieces = Split(viewer, '(');
  if (pieces.size() < 2 || viewersPieces.size() < 2) return name;
  // The last pieces are compared with their closing bracket: "Aki(12)" seen by "Bo(12)" becomes
  // "Aki".
  if (pieces.back() == viewersPieces.back()) return std::string(pieces.front());
  Own<DistrictsServerList> servers = GlobalData::DistrictsServerList;
  if (!servers) return name;
  int server = GameTools::IntParse(std::string(Split(pieces.back(), ')').front()));
  // For a viewer from another server "Aki(12)" gets the name of server 12; a number without a name
  // leaves the brackets empty.
  return fmt::format("{}({})", pieces.front(), servers->GetServerNameById(server).value_or(""));
}

Nullable<std::string> LabelTexts::WithRobotMaster(const std::string& name) {
  std::vector<std::string_view> pieces = Split(name, '(');
  if (pieces.size() < 2) return name;
  std::string key(Split(pieces.back(), ')').front());
  return fmt::format("{}({})", pieces.front(), TextData::GetCharacterText(key));
}

Nullable<std::string> LabelTexts::WithoutMastersServer(const std::string& name) {
  // A single bracket holds just the master's name, as in "Fox(Aki)", and must stay.
  if (std::ranges::count(name, '(') < 2) return name;
  return name.substr(0, name.rfind('(')) + ")";
}

}  // namespace game
