/*
 * Moves an object along a path of corners: SetDestination finds the path, and OnFrame walks it and
 * turns the object towards where it went.
 */
#include "engine/navigation/NavigationAgent.h"

#include "engine/core/math/Motion.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"

namespace engine {

bool NavigationAgent::SetDestination(const Vector3& destination) {
  mNextCorner = 0;
  return Navigation::FindPath(GetTransform().Position(), destination, Navigation::kAllAreas, mPath);
}

void NavigationAgent::ResetPath() {
  mPath.corners.clear();
}

void NavigationAgent::OnFrame() {
  if (isStopped || !HasPath()) return;
  float seconds = float(Time::Delta());
  const Vector3 start = GetTransform().Position();
  Vector3 at = start;
  // What is left after reaching a corner goes into the next stretch: of 0.35 for this frame, a
  // corner 0.2 away leaves 0.15. Passing the last corner ends the path.
  for (float left = speed * seconds; HasPath(); ++mNextCorner) {
    Vector3 way = motion::Level(mPath.corners[mNextCorner] - at);
    float distance = glm::length(way);
    if (distance > left) {
      at += Normalized(way) * left;
      break;
    }
    at = mPath.corners[mNextCorner];
    left -= distance;
  }
  // Between two corners the ground may rise and fall.
  if (std::optional<Vector3> ground = Navigation::NearestPoint(at, 1 + speed * seconds)) at.y = ground->y;
  GetTransform().SetPosition(at);
  TurnTowards(motion::Level(at - start), seconds);
}

void NavigationAgent::TurnTowards(const Vector3& direction, float seconds) {
  // An object that hasn't moved keeps its heading.
  if (direction == Vector3(0)) return;
  float heading = GetTransform().Angles().y, most = std::abs(angularSpeed) * seconds;
  // The remainder picks the shorter way round: from 350 to 10 degrees the difference of -340
  // becomes 20.
  float turn = std::remainder(glm::degrees(std::atan2(direction.x, direction.z)) - heading, 360.f);
  GetTransform().SetAngles({0, heading + std::clamp(turn, -most, most), 0});
}

void NavigationAgent::OnDisabled() {
  ResetPath();
}

}  // namespace engine
