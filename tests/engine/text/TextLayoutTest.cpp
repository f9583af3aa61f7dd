/*
 * Checks how text is broken into lines, measured and turned into vertices, and how glyphs lie in
 * the font's atlas. Texts go in as UTF-8, but the layout counts lines and vertices in units of
 * UTF-16, tags included, so the tests convert before they compare. The expected widths rest on
 * Chinese characters being as wide as the font size.
 */
#include "engine/text/TextLayout.h"

#include <gtest/gtest.h>

#include "engine/core/text/Unicode.h"

namespace engine {
namespace {

const TextStyle kTwenty{.size = 20};

// Gives the lines with a "|" after each. Line ends are positions in UTF-16, so the text is cut in
// that form and then turned back.
std::string Broken(const std::string& text, float width) {
  TextLayout layout;
  layout.Place(text, kTwenty, {0, 0, width, 0});
  std::string lines;
  for (const TextLayout::Line& line : layout.Lines())
    lines += ToUtf8(ToUtf16(text).substr(line.begin, line.end - line.begin)) + "|";
  return lines;
}

TEST(TextLayoutTest, BreaksWhereTheLanguageAllows) {
  EXPECT_EQ(Broken("one two three", 80), "one two |three|");
  EXPECT_EQ(Broken("忍者的世界", 60), "忍者的|世界|");
  // Three characters would fit, but a full stop may not begin a line, so the character before it
  // moves down with it.
  EXPECT_EQ(Broken("忍者的。世界", 60), "忍者|的。世|界|");
  EXPECT_EQ(Broken("mmmmm", 40), "mm|mm|m|");
  EXPECT_EQ(Broken("a\n\nb\n", 500), "a\n|\n|b\n||");
  EXPECT_EQ(Broken("a <b>two</b>fold", 80), "a <b>|two</b>fold|");
  EXPECT_EQ(Broken("忍者", 1), "忍|者|");
  EXPECT_EQ(Broken("🇯🇵🇫🇷🇩🇪", 70), "🇯🇵|🇫🇷|🇩🇪|");
  EXPECT_EQ(Broken("忍者\uFFFF", 30), "忍|者|\uFFFF|");
}

TEST(TextLayoutTest, MeasuresWithTheMarkupTakenOut) {
  TextLayout layout;
  Vector2 one = layout.Measure("忍", kTwenty, 0);
  EXPECT_EQ(one.x, 20);
  // Sizes nest and a closing tag returns to the size outside it: 40 + 10 + 40 + 20 is 110. A tag
  // with an unknown colour is still taken out, a huge size is held to 500, and the quad is 30 *
  // 1.5 wide.
  const std::pair<const char*, float> widths[] = {
      {"<color=#ff000080>忍</color><color=nonsense>忍</color>", 40},
      {"<size=40>忍<size=10>忍</size>忍</size>忍", 110},
      {"<size=40>忍", 40},
      {"<size=99999999>忍", 500},
      {"<quad size=30 width=1.5 />", 45}};
  for (auto [text, width] : widths) EXPECT_EQ(layout.Measure(text, kTwenty, 0).x, width) << text;
  for (const char* literal : {"</b>", "<sizes=3>", "a < b > c", "<b"})
    EXPECT_EQ(layout.Measure(literal, kTwenty, 0),
              layout.Measure(literal, {.size = 20, .richText = false}, 0));
  EXPECT_FLOAT_EQ(layout.Measure("忍忍忍", kTwenty, 40).y, 2 * one.y);
  EXPECT_GT(layout.Measure("<quad size=60/>", kTwenty, 0).y, 59.9f);
}

TEST(TextLayoutTest, HasFourVerticesForEachUnitOfUtf16AndFourMore) {
  TextLayout layout;
  std::string text = "😀\xff<color=red>中</color><quad size=30 width=2 height=1/>x";
  layout.Place(text, {.size = 20, .alignment = Alignment::LowerRight}, {0, 0, 300, 100});
  std::span<const UiVertex> vertices = layout.Vertices();
  ASSERT_EQ(vertices.size(), 4 * ToUtf16(text).size() + 4);
  // The diagonal of a unit's rectangle, from corner 3 to corner 1. It is zero for units that draw
  // nothing, such as the second half of a surrogate pair or a letter of a tag.
  auto size = [&](size_t unit) {
    return Vector2(vertices[4 * unit + 1].position - vertices[4 * unit + 3].position);
  };
  EXPECT_EQ(size(1), Vector2(0));
  EXPECT_EQ(size(3), Vector2(0));
  // The emoji takes units 0 and 1, the invalid byte 2 and the opening tag 3 to 13, so the
  // character is unit 14. The closing tag takes eight more, which puts the quad at 23.
  EXPECT_GT(size(14).x, 15);
  EXPECT_EQ(vertices[4 * 14].color, (Color{1, 0, 0, 1}));
  EXPECT_LT(glm::distance(size(23), Vector2(60, 30)), 0.001f);
  EXPECT_EQ(vertices[4 * 23].uv, Vector2(0));
  EXPECT_NEAR(vertices.back().position.x, 300, 0.001);
}

TEST(TextLayoutTest, GlyphsAreDrawnUprightWithinTheirPlaces) {
  Font& font = Font::Default();
  Font::Picture picture = font.PictureOf(font.GlyphOf('T'), 40, true);
  glm::ivec2 min(picture.uvMin * float(Font::kAtlasSize)), max(picture.uvMax * float(Font::kAtlasSize));
  auto inkOfRow = [&](int y) {
    return std::ranges::count(
        font.Atlas().subspan(size_t(y * Font::kAtlasSize + min.x), size_t(max.x - min.x)), 255);
  };
  EXPECT_EQ(inkOfRow(min.y) + inkOfRow(max.y - 1), 0);
  // Near the lower row numbers lies the narrow stem of the T, near the higher ones its wide bar,
  // so rows count upwards from the foot of the glyph.
  EXPECT_GT(inkOfRow(min.y + 4), 0);
  EXPECT_GT(inkOfRow(max.y - 4), 3 * inkOfRow(min.y + 4));
}

TEST(TextLayoutTest, EndlessTextIsCut) {
  std::string text;
  while (text.size() < 1'000'000) text += "<b><size=";
  TextLayout layout;
  layout.Place(text, {.size = INT32_MAX}, {0, 0, 10, 10});
  EXPECT_LT(layout.Vertices().size(), 4 * (TextLayout::kMostUnits + 100));
}

}  // namespace
}  // namespace engine
