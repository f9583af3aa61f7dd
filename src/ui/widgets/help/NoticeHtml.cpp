/*
 * Rewrites a notice's HTML as the client's own text markup. Compile feeds the chunks in order to a
 * NoticeWriter, which appends words to its output and remembers where each open element began. On
 * a closing tag it cuts the text since that place, wraps it and puts it back, so inner elements
 * are finished before outer ones.
 */
#include "ui/widgets/help/NoticeHtml.h"

#include "app/tools/GameTools.h"
#include "engine/core/Log.h"
#include "engine/core/text/Text.h"
#include "ui/richtext/InlineTag.h"
#include "ui/widgets/help/HtmlChunks.h"

namespace game {

namespace {

std::string Link(const std::string& content, std::string address) {
  ReplaceAll(address, "]", "%5D");  // which would end the link
  return fmt::format("[-1#{}_URL_{}]", InlineTag::LinkContent(content), address);
}

class NoticeWriter {
 public:
  void Add(const HtmlChunk& chunk) {
    const std::string& name = chunk.text;
    // A blank doesn't replace a line break that already waits.
    if (chunk.afterBlank && mGap.empty()) mGap = " ";
    if (!chunk.isTag) {
      WriteGap();
      output += chunk.text;
    } else if (name == "a" || name == "span" || name == "strong") {
      if (!chunk.selfClosing) chunk.closing ? Close(name) : Open(chunk);
    } else if (name == "p") {
      if (chunk.closing) output += "\n";
    } else if (name == "br") {
      mGap = "\n";
    } else if (name == "img") {
      if (!chunk.closing) picture = chunk.Attribute("src");
    } else if (name != "spin") {
      Log::Warning(fmt::format("Unsupported html tag {0}", name));
    }
  }

  std::string output, picture;

 private:
  struct Element {
    HtmlChunk tag;
    size_t start;  // of what it holds in the output
  };

  // What parts two pieces of a line waits for the second one.
  void WriteGap() {
    const bool beginsLine = output.empty() || output.back() == '\n';
    if (!beginsLine) output += mGap;
    mGap.clear();
  }

  void Open(const HtmlChunk& tag) {
    // The gap goes out before the start is noted, so a blank before a link stays outside it.
    WriteGap();
    mOpen.push_back({tag, output.size()});
  }

  void Close(const std::string& name) {
    auto last =
        std::find_if(mOpen.rbegin(), mOpen.rend(), [&](const Element& e) { return e.tag.text == name; });
    if (last == mOpen.rend()) return;
    // A copy, because the erase below destroys the element.
    const auto [tag, start] = *last;
    // Elements opened later and never closed go too: in "<span><strong>x</span>" the x stays but
    // isn't bold.
    mOpen.erase(last.base() - 1, mOpen.end());
    std::string content = output.substr(start);
    if (content.empty()) return;
    output.resize(start);
    // Bold is innermost, the style goes around it, and a link encloses both.
    if (name == "strong") content = "<b>" + content + "</b>";
    content = GameTools::FromRGB(tag.Attribute("style"), content);
    const std::string address = tag.Attribute("href");
    output += name == "a" && !address.empty() ? Link(content, address) : content;
  }

  std::vector<Element> mOpen;
  std::string mGap;
};

}  // namespace

std::string NoticeHtml::Compile(const std::string& source, std::string& picture) {
  PATCHABLE(source, picture);
  std::vector<HtmlChunk> chunks = ReadHtmlChunks(source);
  NoticeWriter writer;
  // Without a tag nothing is rewritten, so even entities and line breaks stay as they were.
  if (std::ranges::any_of(chunks, &HtmlChunk::isTag))
    for (const HtmlChunk& chunk : chunks) writer.Add(chunk);
  picture = writer.picture;
  return writer.output.empty() ? source : writer.output;
}

}  // namespace game
