/*
 * Writes a text whose anchors become links: the tags are dropped, their inner text stays visible,
 * and its vertex range is recorded with the address as parameter.
 */
#include "ui/richtext/InlineTextEx.h"

#include "engine/core/text/Regex.h"

namespace game {

void InlineTextEx::WriteOutput() {
  static const Regex s_HrefRegex(R"(<a href=([^>\n\s]+)>(.*?)(</a>))");
  constexpr std::string_view kClosing = "</a>";
  std::string_view text = Content();
  // Each opening after the last closing would be followed to the text's end.
  size_t closed = text.rfind(kClosing), last = 0;
  // Without a closing tag the searched part is empty, and the whole text is appended unchanged
  // after the loop.
  for (const Regex::Match& match :
       s_HrefRegex.Matches(text.substr(0, closed == text.npos ? 0 : closed + kClosing.size()))) {
    auto begin = size_t(match[0].data() - text.data());
    _OutputText += text.substr(last, begin - last);
    int start = NextVertex();
    _OutputText += match[2];
    AddHrefInfo(start, NextVertex(), "URL", std::string(match[2]), std::string(match[1]));
    last = begin + match[0].size();
  }
  _OutputText += text.substr(last);
}

}  // namespace game
