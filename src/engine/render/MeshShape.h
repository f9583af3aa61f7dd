#pragma once

#include "engine/core/Markers.h"
#include "engine/core/math/Colors.h"

namespace engine {

class Mesh;

// A Plane looks up and a Quad back, towards a camera that looks forward. A Ramp rises forward, and the ridge
// of a Roof runs forward. The round ones stand upright.
enum class ShapeKind { Box, Sphere, Cylinder, Cone, Capsule, Pyramid, Roof, Ramp, Plane, Quad, Disc };

// A simple body that fills a box of `size` around `at`: what meshes are authored from.
struct HIDDEN MeshShape {
  ShapeKind kind = ShapeKind::Box;
  Vector3 size{1};
  Vector3 at{0};
  Quaternion turn{kNoRotation};
  Color color = kWhite;
  Vector2 tiles{1};  // how often a texture repeats on each face
  int subMesh = 0;
  int bone = -1;  // when not negative, the shape is in the space of this bone and moves with it

  void AddTo(Mesh& mesh) const;  // leaves the mesh's bounds as they are
};

}  // namespace engine
