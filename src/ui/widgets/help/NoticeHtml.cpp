#include "ui/widgets/help/NoticeHtml.h"

#include "app/tools/GameTools.h"
#include "engine/core/Log.h"
#include "engine/core/text/Text.h"
#include "ui/widgets/help/HtmlChunks.h"

namespace game {

namespace {

struct NoticeWriter {
  std::string output, picture;
  std::string run;  // text that waits for the tag which styles it
  std::string linkAddress, linkStyle, spanStyle, strongStyle;

  void Add(const HtmlChunk& chunk) {
    const std::string& name = chunk.text;
    if (!chunk.isTag) {
      run += chunk.text;
    } else if (name == "a") {
      if (!chunk.selfClosing) chunk.closing ? CloseLink() : OpenLink(chunk);
    } else if (name == "span") {
      chunk.closing ? CloseStyled(spanStyle) : TakeStyle(chunk, spanStyle);
    } else if (name == "strong") {
      if (chunk.closing) run = "<b>" + run + "</b>";
      chunk.closing ? CloseStyled(strongStyle) : TakeStyle(chunk, strongStyle);
    } else if (name == "p") {
      if (chunk.closing) output += std::exchange(run, "") + "\n";
    } else if (name == "img") {
      if (!chunk.closing) picture = chunk.Attribute("src");
    } else if (name != "br" && name != "spin") {
      Log::Warning(fmt::format("Unsupported html tag {0}", name));
    }
  }

  static void TakeStyle(const HtmlChunk& tag, std::string& style) {
    if (std::string given = tag.Attribute("style"); !given.empty()) style = given;
  }

  std::string Styled(std::string& style) {
    return GameTools::FromRGB(std::exchange(style, ""), std::exchange(run, ""));
  }

  void CloseStyled(std::string& style) {
    if (!style.empty()) output += Styled(style);
  }

  void OpenLink(const HtmlChunk& tag) {
    linkAddress = tag.Attribute("href");
    TakeStyle(tag, linkStyle);
  }

  void CloseLink() {
    if (run.empty()) return;
    std::string styled = Styled(linkStyle);
    if (!linkAddress.empty()) ReplaceAll(styled, "_", "  ");  // as a link's content carries them
    output +=
        linkAddress.empty() ? styled : "[-1#" + styled + "_" + "URL_" + std::exchange(linkAddress, "") + "]";
  }
};

}  // namespace

std::string NoticeHtml::Compile(const std::string& source, std::string& picture) {
  PATCHABLE(source, picture);
  std::vector<HtmlChunk> chunks = ReadHtmlChunks(source);
  NoticeWriter writer;
  if (std::ranges::any_of(chunks, &HtmlChunk::isTag))
    for (const HtmlChunk& chunk : chunks) writer.Add(chunk);
  picture = writer.picture;
  std::string text = writer.output + writer.run;
  return text.empty() ? source : text;
}

}  // namespace game
