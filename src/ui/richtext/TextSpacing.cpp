#include "ui/richtext/TextSpacing.h"

#include "engine/core/Log.h"
#include "engine/core/text/Text.h"
#include "engine/core/text/Unicode.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Text.h"

namespace game {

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
  for (std::string_view letters : Split(text->Content(), '\n')) {
    Line line(start, int(ToUtf16(letters).size()) + 1);  // with its line feed
    auto first = size_t(line.StartVertexIndex() / Line::kUnitVertices);
    auto end = first + size_t(line.VertexCount() / Line::kUnitVertices);
    for (size_t i = 4 * first; i < std::min(4 * end, mesh.vertices.size()); ++i)
      mesh.vertices[i].position.x += _textSpacing * float(i / 4 - first);
    start = line.EndVertexIndex() + 1;
  }
}

}  // namespace game
