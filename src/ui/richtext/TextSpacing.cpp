/*
 * Spreads letters by moving their corners right, each by its place in the line times the spacing.
 * Line counts six vertices for each UTF-16 unit, but the mesh holds four, so ModifyMesh converts
 * both ends to units first. Each line starts where the last one ended, line feed included: in
 * "ab\ncd" the second begins at vertex 18, which is unit 3, and "d" moves by one spacing.
 */
#include "ui/richtext/TextSpacing.h"

#include "engine/core/Log.h"
#include "engine/core/text/Text.h"
#include "engine/core/text/Unicode.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Text.h"

namespace game {

// The product is taken in 64 bits. A length of 0 puts the end one before the start, which makes an
// empty range.
Line::Line(int startVertexIndex, int length)
    : _startVertexIndex(startVertexIndex),
      _endVertexIndex(int(startVertexIndex + int64_t(kUnitVertices) * length - 1)),
      _vertexCount(int(int64_t(kUnitVertices) * length)) {
  PATCHABLE_CONSTRUCTOR(this, startVertexIndex, length);
}

int Line::StartVertexIndex() const {
  PATCHABLE(this);
  return _startVertexIndex;
}

int Line::EndVertexIndex() const {
  PATCHABLE(this);
  return _endVertexIndex;
}

int Line::VertexCount() const {
  PATCHABLE(this);
  return _vertexCount;
}

void TextSpacing::ModifyMesh(VertexMesh& mesh) {
  PATCHABLE(this, mesh);
  if (!IsRunning() || mesh.vertices.empty()) return;
  Text* text = GetSceneObject().Get<Text>();
  if (!text) return Log::Error("Missing Text component");
  int start = 0;
  std::vector<std::string_view> lines = Split(text->Content(), '\n');
  for (size_t i = 0; i < lines.size(); ++i) {
    bool hasLineFeed = i == 0 || i + 1 < lines.size();  // which is taken for granted after the first
    Line line(start, int(ToUtf16(lines[i]).size()) + hasLineFeed);
    auto first = size_t(line.StartVertexIndex() / Line::kUnitVertices);
    auto end = size_t((line.EndVertexIndex() + 1) / Line::kUnitVertices);
    // The mesh can have fewer letters than the text counts, as with the line feed assumed after a
    // single line.
    for (size_t vertex = 4 * first; vertex < std::min(4 * end, mesh.vertices.size()); ++vertex)
      mesh.vertices[vertex].position.x += _textSpacing * float(vertex / 4 - first);
    start = line.EndVertexIndex() + 1;
  }
}

}  // namespace game
