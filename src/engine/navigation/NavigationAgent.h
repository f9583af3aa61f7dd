#pragma once

#include "engine/navigation/Navigation.h"
#include "engine/scene/Component.h"

namespace engine {

// Walks its object over the navigation mesh, each frame a piece, and turns it the way it goes. Agents don't
// avoid each other.
class NavigationAgent : public Component {
 public:
  float speed = 3.5f;
  float angularSpeed = 360;  // degrees a second
  float radius = 0.5f;
  float height = 2;
  bool isStopped = false;  // waits, and keeps its path

  // Sets out for the point, or for the nearest to it that it can reach; false when there is no way at all.
  bool SetDestination(const Vector3& destination);
  READABLE bool HasPath() const { return mNextCorner < mPath.corners.size(); }  // until it arrives
  void ResetPath();

  void OnFrame() override;
  void OnDisabled() override;

 private:
  void TurnTowards(const Vector3& direction, float seconds);

  NavigationPath mPath;
  size_t mNextCorner = 0;
};

}  // namespace engine
