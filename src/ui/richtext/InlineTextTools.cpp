// Measuring tagged texts, and turning them into other forms.

#include "engine/core/Lists.h"
#include "engine/core/text/Regex.h"
#include "engine/core/text/Text.h"
#include "engine/core/text/Unicode.h"
#include "engine/ui/RectTransform.h"
#include "ui/richtext/InlineManager.h"
#include "ui/richtext/InlineTag.h"
#include "ui/richtext/InlineTextBase.h"

namespace game {

namespace {

// The wrap width for PreferredHeight alone: PreferredWidth measures the same content unwrapped, so
// its result may exceed 180.
constexpr float kBubbleWidth = 180;
// Around a chat message that may have links.
constexpr std::string_view kMessageOpening = "<a attr='clj'>", kMessageClosing = "</a>";

// Finds names such as "Sword:12,3" in "[Sword:12,3]"; a name can't hold white space. No match can
// end beyond the last ']', so the rest isn't searched, and without a ']' npos + 1 is 0 and the
// search gets an empty text. The matches point into `text`, which has to outlive them.
std::vector<Regex::Match> BracketedNames(std::string_view text) {
  static const Regex _InputLinkRegex(R"(\[(\S+?\:?\d*,?\d*)\])");
  return _InputLinkRegex.Matches(text.substr(0, text.rfind(']') + 1));
}

std::string WithoutBlanks(std::string text) {
  std::erase(text, ' ');
  return text;
}

Own<InlineLink> MakeLink(int start, int end, std::string_view type, std::string_view content,
                         std::string_view param) {
  auto link = Make<InlineLink>();
  link->startIndex = start;
  link->endIndex = end;
  link->type = type;
  link->content = content;
  link->param = param;
  return link;
}

}  // namespace

// With a manager the text is measured as it puts it out, with room for the indent; without one the
// tags count as ordinary letters and the indent is ignored. A width of 0 means that no line wraps.
Vector2 InlineTextBase::MeasureTagged(int indent, float width, const std::string& text) {
  InlineManager* manager = GetInlineManager();
  return TextLayout::Shared().Measure(manager ? manager->GetSimpleOutputText(indent, FontSize(), text) : text,
                                      Style(), width);
}

float InlineTextBase::PreferredWidth() {
  return MeasureTagged(0, 0, Content()).x;
}

float InlineTextBase::PreferredHeight() {
  return MeasureTagged(0, kBubbleWidth, Content()).y;
}

float InlineTextBase::TextPreferreWidth(int textIndent, const std::string& text) {
  return TextPreferreWidthSuit(textIndent, GetRectTransform().Size().x, 0, text);
}

// Wraps at the present width of the rectangle, so the result holds only until that is resized.
float InlineTextBase::TextPreferreHeight(int textIndent, const std::string& text) {
  return TextPreferreHeighSuit(textIndent, GetRectTransform().Size().x, 0, text);
}

// As for any text, the preferred width is that with no line wrapped.
float InlineTextBase::TextPreferreWidthSuit(int textIndent, float, float, const std::string& text) {
  return MeasureTagged(textIndent, 0, text).x;
}

float InlineTextBase::TextPreferreHeighSuit(int textIndent, float width, float, const std::string& text) {
  return MeasureTagged(textIndent, width, text).y;
}

// Gives the places of links in UTF-16 units, though the tags are found by bytes. The count goes on
// from the last place asked for instead of starting over, so the places must not go backwards.
// With one three-byte Chinese character before an ASCII tag of ten bytes, the link runs from 1 to
// 11.
std::vector<Own<InlineLink>> InlineTextBase::GetTextLinkData(const std::string& text) const {
  std::vector<Own<InlineLink>> links;
  size_t bytes = 0, units = 0;
  auto unitsUpTo = [&](size_t end) {
    units += ToUtf16(std::string_view(text).substr(bytes, end - bytes)).size();
    bytes = end;
    return int(units);
  };
  for (const InlineTag& tag : InlineTag::FindAll(text)) {
    if (!tag.IsLink()) continue;
    InlineTag::Link parts = tag.AsLink();
    // Needs its own statement: both calls advance the same counters, and C++ doesn't fix the order
    // in which arguments are evaluated.
    int start = unitsUpTo(tag.begin);
    links.push_back(MakeLink(start, unitsUpTo(tag.end), parts.type, parts.content, parts.param));
  }
  return links;
}

std::vector<std::string> InlineTextBase::GetTextLinkText(const std::string& mText) const {
  std::vector<std::string> names;
  for (const Regex::Match& match : BracketedNames(mText)) names.emplace_back(match[1]);
  return names;
}

// Links become their content in brackets, and pictures that the manager knows become PictureName()
// in brackets. The callback writes the replacement itself and returns true; false leaves the tag
// to Rewrite. Without a manager only links are replaced.
std::string InlineTextBase::GetSimpleFormalText(const std::string& mText) {
  InlineManager* manager = GetInlineManager();
  std::string plain;
  InlineTag::Rewrite(mText, plain, [&](const InlineTag& tag) {
    if (!tag.IsLink() && !(manager && manager->FindGroup(tag.number, tag.GroupTag()))) return false;
    plain += fmt::format("[{0}]", tag.IsLink() ? std::string(tag.AsLink().content) : PictureName());
    return true;
  });
  return plain;
}

std::string InlineTextBase::GetSimpleHideHrefText(const std::string& mText) const {
  std::string plain;
  InlineTag::Rewrite(mText, plain, [&](const InlineTag& tag) {
    if (tag.IsLink()) plain += fmt::format("[{0}]", tag.AsLink().content);
    return tag.IsLink();
  });
  return plain;
}

// Turns the names in brackets that match added links into link tags, and wraps the whole in the
// message's tags. Blanks go first, since a name with one would not be found: "see [Iron Sword]"
// becomes "see[IronSword]", which matches a link whose content is "Iron Sword". With type "item"
// and param "7" its tag ends in "_item_7] ". A name without a link stays as typed.
std::string InlineTextBase::GetLinkForamlText(const std::string& mText) {
  maskListIndex.clear();
  std::string typed = WithoutBlanks(mText), sent(kMessageOpening);
  const char* last = typed.data();
  // `last` and the matches point into `typed`, so it must not change before the final append.
  // `last` moves only past replaced names; others are copied along with the text after them.
  for (const Regex::Match& match : BracketedNames(typed)) {
    for (int i = 0; i < int(_ListHrefInfos.size()); ++i) {
      const InlineLink& link = *_ListHrefInfos[size_t(i)];
      // Each link serves once, so two equal names take two equal links in the order they were
      // added, and a third name stays plain. The used indices remain for MasklinkPropStr until the
      // next call.
      if (MasklinkPropStr(i) || WithoutBlanks(link.content) != match[1]) continue;
      maskListIndex.push_back(i);
      sent.append(last, match[0].data());
      sent += fmt::format("[-1#{0}_{1}_{2}] ", InlineTag::LinkContent(link.content), link.type, link.param);
      last = match[0].data() + match[0].size();
      break;
    }
  }
  return sent.append(typed, size_t(last - typed.data())).append(kMessageClosing);
}

bool InlineTextBase::MasklinkPropStr(int index) const {
  return Contains(maskListIndex, index);
}

void InlineTextBase::AddHrefInfo(int _startIndex, int _endIndex, const std::string& linktype,
                                 const std::string& content, const std::string& linkparam) {
  AddHrefInfoItem(MakeLink(_startIndex, _endIndex, linktype, content, linkparam));
}

void InlineTextBase::AddHrefInfoItem(const Own<InlineLink>& item) {
  if (item) _ListHrefInfos.push_back(item);
}

std::string InlineTextBase::ClearLinkFormat(std::string text) {
  ReplaceAll(text, kMessageOpening, "");
  ReplaceAll(text, kMessageClosing, "");
  return text;
}

// Removes every bracket, also those that belong to no link; what stood between them stays.
std::string InlineTextBase::ClearMailLinkFormat(std::string text) {
  text = ClearLinkFormat(std::move(text));
  std::erase_if(text, [](char c) { return c == '[' || c == ']'; });
  return text;
}

}  // namespace game
