/*
 * Takes one step per call and keeps nothing in between. Straight clamps the share and does the
 * blending for Turn and Arc; Swung turns its limit on the angle into a share for Arc, and Damped
 * hands the new speed back through `velocity`, which the next call needs.
 */
#include "engine/core/math/Motion.h"

namespace engine::motion {

Quaternion Turn(const Quaternion& from, const Quaternion& to, float share) {
  // A quaternion and its negative are the same rotation; a negative dot product means that `-to`
  // is the nearer one.
  return glm::normalize(Straight(from, glm::dot(from, to) < 0 ? -to : to, share));
}

Vector3 Arc(const Vector3& from, const Vector3& to, float share) {
  Vector3 axis = Normalized(glm::cross(from, to));
  // Parallel, opposite or zero vectors give no axis to turn about.
  if (axis == Vector3(0)) return Straight(from, to, share);
  float angle = std::atan2(glm::length(glm::cross(from, to)), glm::dot(from, to));
  return glm::angleAxis(Straight(0.0f, angle, share), axis) * Normalized(from) *
         Straight(glm::length(from), glm::length(to), share);
}

Vector3 Swung(const Vector3& from, const Vector3& to, float radians, float length) {
  float apart = glm::radians(AngleBetween(from, to));
  // At 90 degrees apart and a limit of 30, the share is 1/3.
  Vector3 direction = Normalized(Arc(from, to, apart > radians ? radians / apart : 1));
  float most = std::abs(length);
  return direction * (glm::length(from) + std::clamp(glm::length(to) - glm::length(from), -most, most));
}

Vector3 Damped(const Vector3& from, const Vector3& to, Vector3& velocity, float settleTime, float seconds) {
  constexpr float kShortestTime = 0.0001f;
  float rate = 2 / std::max(settleTime, kShortestTime), decay = std::exp(-rate * seconds);
  Vector3 away = from - to, push = (velocity + away * rate) * seconds;
  Vector3 left = (away + push) * decay;
  velocity = (velocity - push * rate) * decay;
  // A step that would pass the target ends on it, with the speed dropped.
  if (glm::dot(left, away) >= 0) return to + left;
  velocity = Vector3(0);
  return to;
}

float DegreesApart(const Quaternion& a, const Quaternion& b) {
  Quaternion between = glm::conjugate(a) * b;
  return glm::degrees(2 *
                      std::atan2(glm::length(Vector3(between.x, between.y, between.z)), std::abs(between.w)));
}

}  // namespace engine::motion
