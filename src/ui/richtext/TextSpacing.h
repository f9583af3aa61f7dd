#pragma once

#include "engine/ui/graphics/MeshEffect.h"

namespace game {

// A line of a text in its mesh's triangle list, which has six vertices for each UTF-16 unit.
class Line {
 public:
  static constexpr int kUnitVertices = 6;

  Line(int startVertexIndex, int length);

  READABLE int StartVertexIndex() const;
  READABLE int EndVertexIndex() const;  // its last one
  READABLE int VertexCount() const;

 private:
  OPEN_TO_SCRIPTS;

  int _startVertexIndex, _endVertexIndex, _vertexCount;
};

// Moves the letters of the text beside it apart. It knows only the lines that line feeds make, and widens
// them to the right whatever their alignment.
class TextSpacing : public MeshEffect {
 public:
  float _textSpacing = 1;

  void ModifyMesh(VertexMesh& mesh) override;
};

}  // namespace game
