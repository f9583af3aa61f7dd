#pragma once

#include <string>

#include "engine/text/TextLayout.h"
#include "engine/ui/graphics/Graphic.h"
#include "engine/ui/layout/Layout.h"

namespace engine {

// Shows a text, with the markup of engine/text/Markup.h. Its mesh has a quad for each UTF-16 unit.
class Text : public Graphic, public LayoutSource {
 public:
  enum class Overflow { Wrap, Overflow };

  READABLE const std::string& Content() const { return mContent; }
  void SetContent(const std::string& text) { ChangeLayout(mContent, text); }
  READABLE int32_t FontSize() const { return mStyle.size; }
  void SetFontSize(int32_t size) { ChangeLayout(mStyle.size, size); }
  READABLE bool Bold() const { return mStyle.bold; }
  void SetBold(bool bold) { ChangeLayout(mStyle.bold, bold); }
  READABLE float LineSpacing() const { return mStyle.lineSpacing; }  // a factor
  void SetLineSpacing(float factor) { ChangeLayout(mStyle.lineSpacing, factor); }
  READABLE bool RichText() const { return mStyle.richText; }  // off: markup is shown as it is written
  void SetRichText(bool rich) { ChangeLayout(mStyle.richText, rich); }
  READABLE Alignment GetAlignment() const { return mStyle.alignment; }
  void SetAlignment(Alignment alignment) { ChangeMesh(mStyle.alignment, alignment); }
  READABLE Overflow HorizontalOverflow() const { return mStyle.wraps ? Overflow::Wrap : Overflow::Overflow; }
  void SetHorizontalOverflow(Overflow overflow) { ChangeLayout(mStyle.wraps, overflow == Overflow::Wrap); }
  READABLE bool Truncates() const { return mStyle.truncates; }  // leaves out the lines below its rectangle
  void SetTruncates(bool truncates) { ChangeMesh(mStyle.truncates, truncates); }

  READABLE virtual float PreferredWidth();   // with no line wrapped
  READABLE virtual float PreferredHeight();  // at the width of its rectangle
  HIDDEN virtual TextStyle Style() const;    // for laying out other texts as this one would

  HIDDEN Font* MeshFont() const override;
  void OnPopulateMesh(VertexMesh& mesh) override;
  HIDDEN LayoutSize Measure(int axis) override;
  HIDDEN void OnCopied(const Component& original) override;

 protected:
  // Lays a text out in the rectangle and adds its quads. The result holds until the next text is laid out.
  const TextLayout& AddText(VertexMesh& mesh, std::string_view text);

 private:
  std::string mContent;
  TextStyle mStyle;
};

}  // namespace engine
