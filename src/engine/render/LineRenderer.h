#pragma once

#include "engine/core/math/Colors.h"
#include "engine/render/Renderer.h"

namespace engine {

// Draws a band through points, which always faces the camera.
class BandRenderer : public Renderer {
 public:
  float startWidth = 0.1f, endWidth = 0.1f;
  Color startColor = kWhite, endColor = kWhite;

  Bounds WorldBounds() const override;
  HIDDEN const Mesh* Appearance(const Camera& camera, Mesh& scratch, Matrix& toWorld) const override;

 protected:
  virtual std::vector<Vector3> WorldPoints() const = 0;
};

class LineRenderer : public BandRenderer {
 public:
  std::vector<Vector3> points;
  bool inWorld = true;  // else the points are in its object's space

 private:
  std::vector<Vector3> WorldPoints() const override;
};

}  // namespace engine
