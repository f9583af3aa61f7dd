/*
 * Lays one text out in the shared layout, with a style taken from the input, and aborts when the
 * number of vertices or their positions break a rule.
 */
#include "engine/core/text/Unicode.h"
#include "engine/text/TextLayout.h"

// The first three bytes choose the size, the width and the style.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace engine;
  if (size < 3) return 0;
  std::string_view text(reinterpret_cast<const char*>(data) + 3, size - 3);
  // The size may be zero or negative: a first byte of 200 is -56 as int8_t and gives -280.
  TextStyle style{
      .size = int8_t(data[0]) * 5, .alignment = Alignment(data[2] % 9), .truncates = data[2] > 200};
  TextLayout& layout = TextLayout::Shared();
  layout.Place(text, style, {0, 0, float(data[1]), 50});
  layout.Boxes(data[0], data[1]);
  size_t units = ToUtf16(text).size();
  // Each UTF-16 unit has four vertices and there are four more, so three units need 16. Truncated
  // or overlong texts needn't keep to this.
  if (!style.truncates && units < TextLayout::kMostUnits && layout.Vertices().size() != 4 * units + 4)
    abort();
  for (const UiVertex& vertex : layout.Vertices())
    if (!std::isfinite(vertex.position.x + vertex.position.y)) abort();
  return 0;
}
