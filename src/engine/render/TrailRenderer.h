#pragma once

#include "engine/core/math/Math.h"
#include "engine/render/LineRenderer.h"

namespace engine {

// Draws the path of its object over the last moments.
class TrailRenderer : public BandRenderer {
 public:
  float time = 5;  // how long a point of the trail stays

  void Clear();
  READABLE int PointCount() const;

  void OnFrame() override;

 private:
  struct Point {
    Vector3 position;
    double when;
  };

  std::vector<Vector3> WorldPoints() const override;

  std::deque<Point> mPoints;
};

}  // namespace engine
