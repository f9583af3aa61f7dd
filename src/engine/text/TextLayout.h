#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/core/Markers.h"
#include "engine/core/math/Math.h"
#include "engine/text/Alignment.h"
#include "engine/text/Font.h"
#include "engine/ui/graphics/VertexMesh.h"

namespace engine {

struct HIDDEN TextStyle {
  int32_t size = 14;
  Color color{1, 1, 1, 1};
  Alignment alignment = Alignment::UpperLeft;
  float lineSpacing = 1;
  bool bold = false, richText = true, wraps = true, truncates = false;
  float largestSize = INFINITY;  // that markup gets for letters, and for the height of quads
  float sharpness = 1;           // pixels to a unit, for the glyphs' pictures
};

// Breaks a text into lines and places its glyphs. Any bytes will do, and the time is linear in their number.
// Places in the text are counted in UTF-16 units, markup included, as scripts and link records count them.
class HIDDEN TextLayout {
 public:
  static constexpr size_t kMostUnits = 32'768;  // the rest of a text is left out

  struct Line {
    size_t begin = 0, end = 0;  // units
    float width = 0, ascent = 0, descent = 0;
    float left = 0, baseline = 0;  // set by Place
    size_t endItem = 0;
  };

  // One that keeps its memory from text to text, for whoever is done with the result before the next call.
  static TextLayout& Shared();

  // The size that a text needs when it may be `width` wide; with 0 no line is wrapped.
  Vector2 Measure(std::string_view text, const TextStyle& style, float width);
  // Makes four vertices for each unit, upper left, upper right, lower right, lower left, and four more at the
  // end of the text. Those of what isn't seen all lie at the pen; a quad tag's box is at its "<".
  void Place(std::string_view text, const TextStyle& style, const Rectangle& area);

  std::span<const UiVertex> Vertices() const { return {mVertices.data(), mVertexCount}; }
  std::span<const Line> Lines() const { return mLines; }  // one at least
  // The rectangles that the units from `begin` up to `end` take, one for each line.
  std::vector<Rectangle> Boxes(size_t begin, size_t end) const;

 private:
  struct Look {
    float size;
    Color color;
    bool bold, italic;
  };
  // A character or a quad: what takes room in a line.
  struct Item {
    Font::Glyph* glyph;  // null for a quad, whose height is the size of its look
    char32_t character;  // or one that breaks lines alike
    float advance;
    uint32_t unit;
    uint32_t look;
  };
  class Nesting;

  void Read(std::string_view text, const TextStyle& style);
  bool TakeTag(std::string_view& text, Nesting& nesting, const TextStyle& style);
  void BreakLines(float width);
  size_t EndOfLine(size_t first, float width) const;
  bool MayBreakBefore(size_t item) const;
  void AddLine(size_t first, size_t end);
  float QuadDescent() const;
  float Stack(float lineSpacing);
  void PlaceLines(const TextStyle& style, const Rectangle& area);
  void PlaceGlyphs(float sharpness);
  bool PlaceItem(const Item& item, const Vector2& pen, float sharpness, UiVertex* corners) const;

  Font* mFont = nullptr;
  size_t mUnits = 0;
  std::vector<Look> mLooks;  // the first is the text's own
  std::vector<Item> mItems;
  std::vector<Line> mLines;
  std::vector<UiVertex> mVertices;  // only grows
  size_t mVertexCount = 0;
};

}  // namespace engine
