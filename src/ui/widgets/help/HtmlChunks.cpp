/*
 * Cuts an HTML text into words and tags in one pass from front to back. The helpers share one view
 * of the unread text and shorten it as they take from it, so the order of their calls is the
 * grammar. ReadHtmlChunks skips white space, comments and declarations, and hands what is left to
 * TakeTag or TakeWord. Broken input raises no error: a tag or comment without an end simply runs
 * to the end of the text.
 */
#include "ui/widgets/help/HtmlChunks.h"

#include "engine/core/text/Text.h"

namespace game {

namespace {

constexpr std::string_view kHtmlSpace = " \t\r\n\f";

// These take from the front of what is still to be read.
std::string_view TakeUntil(std::string_view& rest, std::string_view stops) {
  std::string_view taken = rest.substr(0, rest.find_first_of(stops));
  rest.remove_prefix(taken.size());
  return taken;
}

bool Take(std::string_view& rest, std::string_view wanted) {
  if (!rest.starts_with(wanted)) return false;
  rest.remove_prefix(wanted.size());
  return true;
}

// Whether there was any.
bool SkipSpace(std::string_view& rest) {
  const size_t space = std::min(rest.find_first_not_of(kHtmlSpace), rest.size());
  rest.remove_prefix(space);
  return space > 0;
}

void SkipPast(std::string_view& rest, std::string_view end) {
  // Without an end mark, find gives npos and the whole rest is dropped.
  rest.remove_prefix(std::min(rest.find(end), rest.size()));
  Take(rest, end);
}

// A "<" that begins no tag is text, as in "1 < 2".
bool BeginsTag(std::string_view rest) {
  if (!Take(rest, "<")) return false;
  if (rest.starts_with('!') || rest.starts_with('?')) return true;
  Take(rest, "/");
  return !rest.empty() && std::isalpha(uint8_t(rest.front()));
}

std::string Decoded(std::string text) {
  constexpr std::pair<std::string_view, std::string_view> kEntities[] = {
      {"&nbsp;", " "}, {"&gt;", ">"}, {"&lt;", "<"}, {"&quot;", "\""}, {"&#39;", "'"}, {"&amp;", "&"}};
  // "&amp;" has to come last: "&amp;lt;" then becomes the text "&lt;", and isn't decoded a second
  // time into "<".
  for (auto [entity, character] : kEntities) ReplaceAll(text, entity, character);
  return text;
}

std::string TakeValue(std::string_view& rest) {
  for (std::string_view quote : {"\"", "'"}) {
    if (!Take(rest, quote)) continue;
    std::string value(TakeUntil(rest, quote));
    Take(rest, quote);
    return Decoded(value);
  }
  return Decoded(std::string(TakeUntil(rest, " \t\r\n\f>")));
}

HtmlChunk TakeTag(std::string_view& rest) {
  HtmlChunk tag{.isTag = true};
  Take(rest, "<");
  tag.closing = Take(rest, "/");
  tag.text = LowerCase(std::string(TakeUntil(rest, " \t\r\n\f/>")));
  // Each turn takes at least one character, even from a stray "=", so the loop ends on any text.
  for (SkipSpace(rest); !rest.empty() && !Take(rest, ">"); SkipSpace(rest)) {
    // Set anew each turn, so that a slash counts only when no attribute follows it.
    tag.selfClosing = Take(rest, "/");
    if (tag.selfClosing) continue;
    std::string name = LowerCase(std::string(TakeUntil(rest, " \t\r\n\f/>=")));
    SkipSpace(rest);
    if (!Take(rest, "=")) continue;
    SkipSpace(rest);
    // The first of two attributes with the same name stays, but the second value is still read
    // past.
    tag.attributes.try_emplace(name, TakeValue(rest));
  }
  return tag;
}

HtmlChunk TakeWord(std::string_view& rest) {
  HtmlChunk word;
  do {
    if (Take(rest, "<")) word.text += '<';
    // A "<" that begins no tag stays inside the word, so "a<2" is one word while "a<b" ends before
    // the tag.
    word.text += TakeUntil(rest, " \t\r\n\f<");
  } while (rest.starts_with('<') && !BeginsTag(rest));
  word.text = Decoded(word.text);
  return word;
}

}  // namespace

std::string HtmlChunk::Attribute(const std::string& name) const {
  auto found = attributes.find(name);
  return found == attributes.end() ? "" : found->second;
}

std::vector<HtmlChunk> ReadHtmlChunks(std::string_view html) {
  std::vector<HtmlChunk> chunks;
  // `blank` lasts through skipped comments: in "a <!-- x -->b" the "b" still counts as coming
  // after a blank.
  for (bool blank = SkipSpace(html); !html.empty(); blank |= SkipSpace(html)) {
    if (Take(html, "<!--")) {
      SkipPast(html, "-->");
    } else if (Take(html, "<!") || Take(html, "<?")) {
      SkipPast(html, ">");
    } else {
      chunks.push_back(BeginsTag(html) ? TakeTag(html) : TakeWord(html));
      chunks.back().afterBlank = std::exchange(blank, false);
    }
  }
  return chunks;
}

}  // namespace game
