#pragma once

#include <functional>
#include <vector>

#include "engine/core/Markers.h"
#include "engine/core/math/Math.h"

namespace engine {

class Canvas;
class Font;
class Graphic;
class Material;
class Texture;
class Transform;
class VertexMesh;

// What a piece is cut to: a rectangle, or where a mesh with its texture isn't transparent.
struct HIDDEN CanvasClip {
  const CanvasClip* outer;  // the next one that also applies; null at the end
  Matrix toWorld;
  Rectangle rect;
  const VertexMesh* shape;  // null: all of the rectangle
  const Texture* texture;
};

// One mesh to draw. It and its clips are valid during the call that hands it over.
struct HIDDEN CanvasPiece {
  const Graphic& graphic;
  const VertexMesh& mesh;  // its vertices have the graphic's colour
  Matrix toWorld;          // on a canvas without a camera, the world is the screen in pixels
  const Texture* texture;  // null: white
  Font* font;              // of a text: the mesh's texture is this font's atlas
  const Material* material;
  float alpha;  // of the groups above it
  const CanvasClip* clip;
};

// The walks over a layer (see Canvas::Layers). Both leave out what is inactive, scaled to nothing or pushed
// out of view. Masks reach to the end of their layer, groups into the layers within.
class HIDDEN CanvasWalk {
 public:
  // How far behind its parent an object is out of view, which is how panels are hidden.
  static constexpr float kOutOfView = 5000;

  // From the piece drawn first to the one drawn last.
  static void Draw(Canvas& layer, const std::function<void(const CanvasPiece&)>& draw);
  // Appends the graphics that take a touch at a screen position, from the lowest to the topmost.
  static void Hit(Canvas& layer, const Vector2& screen, std::vector<Graphic*>& hits);
  // Whether they get as far as an object on this canvas.
  static bool Reaches(Canvas& canvas, const Transform& object);
};

}  // namespace engine
