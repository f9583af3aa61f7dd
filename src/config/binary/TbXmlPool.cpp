/*
 * Lists the texts of a pool, and reads whole numbers that stand between white space, giving 0
 * where there is none.
 */
#include "config/binary/TbXmlPool.h"

namespace game {

// Whole numbers may stand between white space of any script.
static std::string_view WithoutAnySpace(std::string_view text) {
  static constexpr std::string_view kSpaces[] = {
      " ",      "\t",     "\n",     "\v",     "\f",     "\r",     "\u0085", "\u00A0", "\u1680",
      "\u2000", "\u2001", "\u2002", "\u2003", "\u2004", "\u2005", "\u2006", "\u2007", "\u2008",
      "\u2009", "\u200A", "\u2028", "\u2029", "\u202F", "\u205F", "\u3000"};
  // Passes repeat until one removes nothing, because the list is tried in order: of a tab, a space
  // and 5, the first pass drops the tab and only the second the space.
  for (bool trimmed = true; trimmed;) {
    trimmed = false;
    for (std::string_view space : kSpaces) {
      if (text.starts_with(space)) text.remove_prefix(space.size()), trimmed = true;
      if (text.ends_with(space)) text.remove_suffix(space.size()), trimmed = true;
    }
  }
  return text;
}

std::vector<std::string_view> TbXmlPool::All() const {
  std::vector<std::string_view> texts;
  for (const char* place : mPlaces) texts.push_back(ReadPackedText(place));
  return texts;
}

int32_t ReadSpacedInteger(std::string_view text) {
  return engine::ReadNumber<int32_t>(WithoutAnySpace(text)).value_or(0);
}

}  // namespace game
