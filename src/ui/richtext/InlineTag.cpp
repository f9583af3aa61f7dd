#include "ui/richtext/InlineTag.h"

#include "engine/core/text/ReadNumber.h"
#include "engine/core/text/Text.h"
#include "engine/core/text/Unicode.h"

namespace game {

std::string InlineTag::LinkContent(std::string text) {
  ReplaceAll(text, "_", "  ");
  ReplaceAll(text, "[", "［");
  ReplaceAll(text, "]", "］");
  return text;
}

// By hand, because a search for the pattern \[(-?\d*)#(.+?)\] takes quadratic time in a text without the "]".
std::vector<InlineTag> InlineTag::FindAll(std::string_view text) {
  std::vector<InlineTag> tags;
  for (size_t begin = text.find('['); begin != text.npos;) {
    size_t digits = begin + 1 + text.substr(begin + 1).starts_with('-');
    size_t mark = text.find_first_not_of("0123456789", digits), next = begin + 1;
    if (mark != text.npos && text[mark] == '#') {
      size_t close = text.find(']', mark + 2);
      if (close == text.npos) break;
      std::string_view written = text.substr(begin + 1, mark - begin - 1);
      if (std::optional<int> number = written.empty() ? 0 : ReadInteger<int>(written))
        tags.push_back({begin, close + 1, *number, text.substr(mark + 1, close - mark - 1)});
      next = close + 1;
    }
    begin = text.find('[', next);
  }
  return tags;
}

InlineTag::Link InlineTag::AsLink() const {
  std::string_view rest = body;
  auto take = [&] {
    std::string_view part = rest.substr(0, rest.find('_'));
    rest.remove_prefix(std::min(part.size() + 1, rest.size()));
    return part;
  };
  Link link{take(), take(), {}};
  link.param = link.type == "URL" ? rest : take();  // an address may have underscores
  return link;
}

// The faces of atlas 0 are also written with the number of a frame after them.
std::string InlineTag::GroupTag() const {
  constexpr size_t kFaceTagLength = 8;
  if (number != 0 || body.size() <= kFaceTagLength) return std::string(body);
  return ToUtf8(ToUtf16(body).substr(0, kFaceTagLength));
}

}  // namespace game
