/*
 * Records where the object has been, one timed point per move, and hands the points over as a
 * line.
 */
#include "engine/render/TrailRenderer.h"

#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"

namespace engine {

void TrailRenderer::Clear() {
  mPoints.clear();
}

int TrailRenderer::PointCount() const {
  return int(mPoints.size());
}

// The newest first: the trail starts at the object.
std::vector<Vector3> TrailRenderer::WorldPoints() const {
  std::vector<Vector3> points;
  for (auto point = mPoints.rbegin(); point != mPoints.rend(); ++point) points.push_back(point->position);
  return points;
}

void TrailRenderer::OnFrame() {
  while (!mPoints.empty() && mPoints.front().when + time <= Time::Game()) mPoints.pop_front();
  Vector3 position = GetTransform().Position();
  // A resting object adds nothing until its last point expires; then the point is renewed, so one
  // remains after each frame.
  if (mPoints.empty() || mPoints.back().position != position) mPoints.push_back({position, Time::Game()});
}

}  // namespace engine
