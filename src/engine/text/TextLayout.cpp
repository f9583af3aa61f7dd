/*
 * Turns a text into lines, and those into vertices. Measure and Place both start with Read, which
 * makes items and looks of the characters and tags, and BreakLines, which groups the items into
 * lines. Measure then only stacks the lines, while Place goes on to position them and write four
 * corners for each unit of the text. The steps share the member vectors, so a call replaces the
 * results of the one before, and Boxes answers for the last Place.
 */
#include "engine/text/TextLayout.h"

#include <linebreak.h>

#include "engine/core/text/Unicode.h"
#include "engine/text/Markup.h"

namespace engine {

namespace {

constexpr char32_t kObjectCharacter = 0x4E00;  // a quad breaks lines as an ideograph does
// What breaks lines as the two letters of a flag should: an ideograph and a mark upon it.
constexpr char32_t kFlagBegin = 0x2FFFD, kFlagEnd = 0xE0100;
constexpr float kItalicSlant = 0.2f;
constexpr float kWidthTolerance = 0.01f;  // a text fits the width that it was measured to have

// These may run past the edge of a line without breaking it, and don't add to its width unless
// more follows or the text ends.
bool Hangs(char32_t character) {
  return character == ' ' || character == '\n' || character == '\r';
}

// The library that knows where lines may break aborts for the letters of flags and for U+FFFF.
char32_t SafeToBreak(char32_t character, char32_t before) {
  if (character == 0xFFFF) return kObjectCharacter;
  // Smaller characters wrap round to large numbers, so only the 26 flag letters get past this.
  if (character - 0x1F1E6 >= 26) return character;
  // Letters in a row alternate: three become begin, end, begin, so that the first two stay
  // together and a break may follow them.
  return before == kFlagBegin ? kFlagEnd : kFlagBegin;
}

}  // namespace

// The values that the open tags of each kind have put aside.
class TextLayout::Nesting {
 public:
  // Changes the look; false for a closing tag that nothing has opened, which is text.
  bool Apply(const MarkupTag& tag, Look& look, float alpha) {
    std::vector<Look>& open = mOpen[size_t(tag.kind)];
    Look wanted{tag.size > 0 ? tag.size : look.size, look.color, true, true};
    // The text's own alpha still applies: 0.5 in a tag and 0.5 in the style make 0.25.
    if (tag.color) wanted.color = {tag.color->r, tag.color->g, tag.color->b, tag.color->a * alpha};
    if (!tag.closes) {
      open.push_back(look);
    } else if (open.empty()) {
      return false;
    } else {
      // Of the look put aside, only the field of this kind is taken back below. So in
      // "<b><i>x</b>y" the y is still italic.
      wanted = open.back();
      open.pop_back();
    }
    if (tag.kind == MarkupTag::Kind::Bold) look.bold = wanted.bold;
    if (tag.kind == MarkupTag::Kind::Italic) look.italic = wanted.italic;
    if (tag.kind == MarkupTag::Kind::Size) look.size = wanted.size;
    if (tag.kind == MarkupTag::Kind::Color) look.color = wanted.color;
    return true;
  }

  void Clear() {
    for (std::vector<Look>& open : mOpen) open.clear();
  }

 private:
  // Quads never get here, and theirs is the last Kind, so its number is the count of the others.
  std::array<std::vector<Look>, size_t(MarkupTag::Kind::Quad)> mOpen;
};

TextLayout& TextLayout::Shared() {
  static TextLayout layout;
  return layout;
}

Vector2 TextLayout::Measure(std::string_view text, const TextStyle& style, float width) {
  Read(text, style);
  // Against an infinite width only newlines end a line.
  BreakLines(style.wraps && width > 0 ? width : INFINITY);
  return {std::ranges::max(mLines, {}, &Line::width).width, Stack(style.lineSpacing)};
}

void TextLayout::Place(std::string_view text, const TextStyle& style, const Rectangle& area) {
  Read(text, style);
  BreakLines(style.wraps && area.width > 0 ? area.width : INFINITY);
  PlaceLines(style, area);
  PlaceGlyphs(style.sharpness);
}

void TextLayout::Read(std::string_view text, const TextStyle& style) {
  mFont = &Font::Default();
  mItems.clear();
  // The first look is the text's own; lines without glyphs, the descent of quads and empty
  // vertices go by it.
  mLooks.assign(
      1, {std::clamp(float(style.size), 1.0f, MarkupTag::kLargestSize), style.color, style.bold, false});
  static Nesting nesting;  // keeps its memory
  nesting.Clear();
  for (mUnits = 0; !text.empty() && mUnits < kMostUnits;) {
    // A '<' that begins no valid tag goes on below as a plain character.
    if (text[0] == '<' && style.richText && TakeTag(text, nesting, style)) continue;
    char32_t character = uint8_t(text[0]);
    if (character < 0x80) {
      text.remove_prefix(1);
    } else {
      character = TakeCharacter(text);
    }
    Font::Glyph& glyph = mFont->GlyphOf(character);
    // Comes after the glyph is found, so it affects line breaks and not what is drawn. A
    // substitute must take as many units as its original: two for a flag letter, one for U+FFFF.
    if (character >= 0xFFFF) character = SafeToBreak(character, mItems.empty() ? 0 : mItems.back().character);
    const Look& look = mLooks.back();
    float advance = glyph.advance + (look.bold && glyph.advance > 0 ? Font::kBoldness : 0);
    mItems.push_back({&glyph, character, advance * look.size, uint32_t(mUnits), uint32_t(mLooks.size() - 1)});
    mUnits += character > 0xFFFF ? 2 : 1;
  }
}

bool TextLayout::TakeTag(std::string_view& text, Nesting& nesting, const TextStyle& style) {
  std::optional<MarkupTag> tag = MarkupTag::Read(text);
  if (!tag) return false;
  tag->size = std::min(tag->size, style.largestSize);
  Look look = mLooks.back();
  if (tag->kind == MarkupTag::Kind::Quad) {
    Vector2 box = (tag->size > 0 ? tag->size : look.size) * tag->factors;
    box.y = std::min(box.y, style.largestSize);
    // The box's look is the one pushed next, with the height of the box as its size. The text's
    // look is pushed again after it, so that what follows is not affected.
    mItems.push_back({nullptr, kObjectCharacter, box.x, uint32_t(mUnits), uint32_t(mLooks.size())});
    mLooks.push_back({box.y, look.color, false, false});
  } else if (!nesting.Apply(*tag, look, style.color.a)) {
    return false;
  }
  mLooks.push_back(look);
  text.remove_prefix(tag->length);
  // Tags count as well, so that units are positions in the text as it was given.
  mUnits += tag->length;
  return true;
}

void TextLayout::BreakLines(float width) {
  mLines.clear();
  size_t first = 0;
  // Runs at least once: even an empty text has a line, which the uses of front() and back() on
  // mLines rely on.
  do {
    size_t end = EndOfLine(first, width + kWidthTolerance);
    AddLine(first, end);
    first = end;
  } while (first < mItems.size());
  // A newline at the very end opens one more line, so "a\n" has two.
  if (!mItems.empty() && mItems.back().character == '\n') AddLine(first, first);
  mLines.back().end = mUnits;
}

size_t TextLayout::EndOfLine(size_t first, float width) const {
  float pen = 0;
  for (size_t i = first; i < mItems.size(); ++i) {
    const Item& item = mItems[i];
    if (item.character == '\n') return i + 1;
    pen += item.advance;
    // The first item stays even when it is too wide, or BreakLines would never get past it.
    if (pen <= width || i == first || Hangs(item.character)) continue;
    // Goes back from the item that didn't fit to the nearest place where a break is allowed.
    for (size_t end = i; end > first; --end)
      if (MayBreakBefore(end)) return end;
    return i;  // within a word that is longer than a line
  }
  return mItems.size();
}

// The rules are only asked where a line is full, and with the few characters that they look at.
bool TextLayout::MayBreakBefore(size_t item) const {
  constexpr size_t kContext = 3;
  static const bool initialised [[maybe_unused]] = (init_linebreak(), true);
  auto isLetter = [](char32_t character) { return (character | 0x20) - 'a' < 26; };
  // Answers the commonest case, two ASCII letters, without the library.
  if (isLetter(mItems[item - 1].character) && isLetter(mItems[item].character)) return false;
  // At the second item there is just one character before it; `item` must not be 0.
  size_t before = std::min(item, kContext);
  utf32_t characters[kContext + 1];
  char breaks[kContext + 1];
  for (size_t i = 0; i <= before; ++i) characters[i] = mItems[item - before + i].character;
  set_linebreaks_utf32(characters, before + 1, nullptr, breaks);
  // An entry tells of the break after its character, so the one before the last is wanted.
  // LINEBREAK_MUSTBREAK is 0 and LINEBREAK_ALLOWBREAK is 1, so this takes both.
  return breaks[before - 1] <= LINEBREAK_ALLOWBREAK;
}

// A quad stands on the lower edge of the text's own size.
float TextLayout::QuadDescent() const {
  return mLooks.front().size * mFont->Descent();
}

void TextLayout::AddLine(size_t first, size_t end) {
  Line line;
  line.begin = mLines.empty() ? 0 : mLines.back().end;
  line.end = end > first ? mItems[end - 1].unit + (mItems[end - 1].character > 0xFFFF ? 2 : 1) : line.begin;
  // Tags between two lines belong to the upper one, but after a newline to the lower.
  if (end < mItems.size() && mItems[end - 1].character != '\n') line.end = mItems[end].unit;
  line.endItem = end;
  float pen = 0, size = 0, quadHeight = 0;
  for (size_t i = first; i < end; ++i) {
    const Item& item = mItems[i];
    pen += item.advance;
    if (!Hangs(item.character)) line.width = pen;
    // Text and quads are measured apart, because a quad's size is its whole height and not that of
    // a font.
    float& tallest = item.glyph ? size : quadHeight;
    tallest = std::max(tallest, mLooks[item.look].size);
  }
  if (end == mItems.size()) line.width = pen;  // spaces at the end of the text count
  if (size == 0) size = mLooks.front().size;
  // With a QuadDescent of 5, a quad 40 high reaches 35 above the baseline and 5 below.
  line.ascent = std::max(size * mFont->Ascent(), quadHeight - QuadDescent());
  line.descent = std::max(size * mFont->Descent(), quadHeight > 0 ? QuadDescent() : 0);
  mLines.push_back(line);
}

// Gives the height, and leaves each line's baseline at its distance below the top.
float TextLayout::Stack(float lineSpacing) {
  float baseline = mLines.front().ascent;
  for (size_t i = 0; i < mLines.size(); ++i) {
    // With a descent of 5, an ascent of 20 and a spacing of 1.5, the next baseline is 37.5 lower.
    // The outer edges of the first and last line are not scaled.
    if (i > 0) baseline += (mLines[i - 1].descent + mLines[i].ascent) * lineSpacing;
    mLines[i].baseline = baseline;
  }
  return baseline + mLines.back().descent;
}

void TextLayout::PlaceLines(const TextStyle& style, const Rectangle& area) {
  Stack(style.lineSpacing);
  // Taken anew after each line that is dropped; valid only until the loop below changes the
  // baselines.
  auto height = [&] { return mLines.back().baseline + mLines.back().descent; };
  while (style.truncates && mLines.size() > 1 && height() > area.height + kWidthTolerance) mLines.pop_back();
  Vector2 before = RoomBefore(style.alignment);
  // The y axis points up: 40 of text centred in an area 100 high leaves 30 above it, so the top is
  // at area.y + 70.
  float top = area.y + area.height - (area.height - height()) * before.y;
  for (Line& line : mLines) {
    line.left = area.x + (area.width - line.width) * before.x;
    // From here on the baseline is a position and no longer a distance from the top.
    line.baseline = top - line.baseline;
  }
}

void TextLayout::PlaceGlyphs(float sharpness) {
  // One unit more than the text has, so an empty text still gets four vertices.
  size_t units = mLines.back().end + 1;
  // The vector only grows, and mVertexCount tells how much of it counts.
  if (mVertices.size() < 4 * units) mVertices.resize(4 * units);
  mVertexCount = 4 * units;
  UiVertex* corners = mVertices.data();
  const Item* item = mItems.data();
  Vector2 pen(0);
  // Units that show nothing, such as tags, spaces and the second half of a pair, get four corners
  // in one point. That keeps the corners of unit n at 4n to 4n + 3.
  auto leaveEmptyUpTo = [&](size_t unit) {
    for (UiVertex* end = mVertices.data() + 4 * unit; corners < end; ++corners)
      *corners = {{pen, 0}, mLooks.front().color, Vector2(0)};
  };
  for (const Line& line : mLines) {
    pen = {line.left, line.baseline};
    for (const Item* end = mItems.data() + line.endItem; item < end; ++item) {
      leaveEmptyUpTo(item->unit);
      corners += PlaceItem(*item, pen, sharpness, corners) ? 4 : 0;
      pen.x += item->advance;
    }
    leaveEmptyUpTo(line.end);
  }
  leaveEmptyUpTo(units);
}

inline bool TextLayout::PlaceItem(const Item& item, const Vector2& pen, float sharpness,
                                  UiVertex* corners) const {
  const Look& look = mLooks[item.look];
  Vector2 min, max, uvMin(0), uvMax(0);
  if (!item.glyph) {
    // uvMin and uvMax stay 0, which is the empty pixel of the atlas.
    min = {0, -QuadDescent()};
    max = min + Vector2(item.advance, look.size);
  } else if (item.glyph->max.x > item.glyph->min.x) {
    float wanted = look.size * sharpness + 0.5f;
    // A size of 20 at a sharpness of 1.5 asks for 30 pixels. From 96 up the same picture is
    // stretched, as its measures are in ems.
    int pixels = wanted < Font::kLargestPicture ? std::max(int(wanted), 1) : Font::kLargestPicture;
    const Font::Picture& picture = mFont->PictureOf(*item.glyph, pixels, look.bold);
    min = picture.min * look.size, max = picture.max * look.size;
    uvMin = picture.uvMin, uvMax = picture.uvMax;
  } else {
    return false;
  }
  // Slants about the baseline: a corner 10 above it moves 2 to the right, and one below it to the
  // left.
  float slant = look.italic ? kItalicSlant : 0, upper = pen.x + max.y * slant, lower = pen.x + min.y * slant;
  corners[0] = {{upper + min.x, pen.y + max.y, 0}, look.color, {uvMin.x, uvMax.y}};
  corners[1] = {{upper + max.x, pen.y + max.y, 0}, look.color, uvMax};
  corners[2] = {{lower + max.x, pen.y + min.y, 0}, look.color, {uvMax.x, uvMin.y}};
  corners[3] = {{lower + min.x, pen.y + min.y, 0}, look.color, uvMin};
  return true;
}

std::vector<Rectangle> TextLayout::Boxes(size_t begin, size_t end) const {
  std::vector<Rectangle> boxes;
  // The first line that ends after `begin`; the search works because the ends never decrease.
  auto line = std::ranges::upper_bound(mLines, begin, {}, &Line::end);
  for (; line != mLines.end() && line->begin < end; ++line) {
    float pen = line->left, left = INFINITY, right = 0;
    // A line's items begin where those of the line before end.
    for (size_t i = line == mLines.begin() ? 0 : line[-1].endItem; i < line->endItem && mItems[i].unit < end;
         ++i) {
      if (mItems[i].unit >= begin) left = std::min(left, pen);
      right = pen += mItems[i].advance;
    }
    // A line without items in the range still has an infinite `left` and gets no box.
    if (left < right)
      boxes.push_back({left, line->baseline - line->descent, right - left, line->ascent + line->descent});
  }
  return boxes;
}

}  // namespace engine
