#pragma once

#include <optional>
#include <string_view>

#include "engine/core/Markers.h"
#include "engine/core/math/Math.h"

namespace engine {

// A tag of rich text: <b>, <i>, <size=20> and <color=#RRGGBB> (also #RGB, with alpha, or a name such as red),
// each with its closing tag, and <quad size=40 width=1 height=1/>, which keeps a box free. A tag that is
// never closed holds to the end of the text. Whatever else stands in angle brackets is text.
struct HIDDEN MarkupTag {
  enum class Kind { Bold, Italic, Size, Color, Quad };
  static constexpr float kLargestSize = 500;
  static constexpr float kLargestFactor = 100;

  Kind kind = Kind::Bold;
  bool closes = false;
  size_t length = 0;  // with its brackets; a tag is all ASCII
  float size = 0;     // 0: the size of the text around it
  Vector2 factors{1};
  std::optional<Color> color;

  // The tag that the text begins with, if it does.
  static std::optional<MarkupTag> Read(std::string_view text);
};

std::optional<Color> ReadMarkupColor(std::string_view text);

}  // namespace engine
