#include "engine/core/math/Math.h"

#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

namespace engine {

Quaternion FromEuler(const Vector3& degrees) {
  Vector3 radians = glm::radians(degrees);
  return glm::angleAxis(radians.y, Vector3(0, 1, 0)) * glm::angleAxis(radians.x, Vector3(1, 0, 0)) *
         glm::angleAxis(radians.z, Vector3(0, 0, 1));
}

Vector3 ToEuler(const Quaternion& rotation) {
  glm::mat3 m = glm::mat3_cast(rotation);
  // m = Ry Rx Rz, stored by columns; the third column is the turned forward direction.
  float sine = std::clamp(-m[2][1], -1.0f, 1.0f);
  Vector3 radians;
  radians.x = std::asin(sine);
  if (std::abs(sine) < 0.999999f) {
    radians.y = std::atan2(m[2][0], m[2][2]);
    radians.z = std::atan2(m[0][1], m[1][1]);
  } else {  // looking straight up or down: turns about Y and Z are one
    radians.y = std::atan2(-m[0][2], m[0][0]);
    radians.z = 0;
  }
  Vector3 degrees = glm::degrees(radians);
  for (int i = 0; i < 3; ++i)
    if (degrees[i] < 0) degrees[i] = degrees[i] < -1e-4f ? degrees[i] + 360 : 0;
  return degrees;
}

Quaternion LookAlong(const Vector3& direction, const Vector3& up) {
  Vector3 forward = Normalized(direction);
  if (forward == Vector3(0)) return kNoRotation;
  Vector3 right = glm::cross(up, forward);
  if (glm::dot(right, right) < 1e-12f)
    right = glm::cross(std::abs(forward.y) > 0.5f ? Vector3(0, 0, 1) : kUp, forward);
  right = Normalized(right);
  return glm::quat_cast(glm::mat3(right, glm::cross(forward, right), forward));
}

float AngleBetween(const Vector3& a, const Vector3& b) {
  float lengths = std::sqrt(glm::dot(a, a) * glm::dot(b, b));
  if (lengths < 1e-15f) return 0;
  return glm::degrees(std::acos(std::clamp(glm::dot(a, b) / lengths, -1.0f, 1.0f)));
}

Vector3 Normalized(const Vector3& direction) {
  float length = glm::length(direction);
  return length > 1e-5f ? direction / length : Vector3(0);
}

}  // namespace engine
