/*
 * Lays texts out through the one shared TextLayout, for drawing and measuring alike. The preferred
 * sizes are measured with mStyle alone, while drawing uses Style(), which adds the graphic's
 * colour and the canvas's scale.
 */
#include "engine/ui/graphics/Text.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"

namespace engine {

float Text::PreferredWidth() {
  return TextLayout::Shared().Measure(mContent, mStyle, 0).x;
}

float Text::PreferredHeight() {
  // With wrapping on, the height follows from the present width, so the width must be settled
  // before this is asked.
  return TextLayout::Shared().Measure(mContent, mStyle, GetRectTransform().Size().x).y;
}

TextStyle Text::Style() const {
  TextStyle style = mStyle;
  style.color = GetColor();
  // Without a canvas the sharpness stays as mStyle has it.
  if (Canvas* canvas = GetCanvas()) style.sharpness = canvas->ScaleFactor();
  return style;
}

Font* Text::MeshFont() const {
  return &Font::Default();
}

void Text::OnPopulateMesh(VertexMesh& mesh) {
  AddText(mesh, mContent);
}

const TextLayout& Text::AddText(VertexMesh& mesh, std::string_view text) {
  TextLayout& layout = TextLayout::Shared();
  layout.Place(text, Style(), GetRectTransform().Rect());
  std::span<const UiVertex> vertices = layout.Vertices();
  for (size_t i = 0; i + 4 < vertices.size(); i += 4)
    mesh.AddQuad(vertices[i], vertices[i + 1], vertices[i + 2], vertices[i + 3]);
  return layout;
}

LayoutSize Text::Measure(int axis) {
  return {0, axis == 0 ? PreferredWidth() : PreferredHeight()};
}

void Text::OnCopied(const Component& original) {
  Graphic::OnCopied(original);
  mContent = static_cast<const Text&>(original).mContent;
  mStyle = static_cast<const Text&>(original).mStyle;
}

}  // namespace engine
