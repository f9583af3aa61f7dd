#pragma once

#include <glm/gtc/quaternion.hpp>
#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>

#include "engine/core/text/TextForm.h"

namespace engine {

// The world is left-handed: X right, Y up, Z forward. Angles are degrees.
using Vector2 = glm::vec2;
using Vector3 = glm::vec3;
using Vector4 = glm::vec4;
using Quaternion = glm::quat;
using Matrix = glm::mat4;

struct Color {
  float r = 0, g = 0, b = 0, a = 0;
  bool operator==(const Color&) const = default;
};

// A rectangle by its lower left corner and size.
struct Rectangle {
  float x = 0, y = 0, width = 0, height = 0;
  bool operator==(const Rectangle&) const = default;
};

inline const Vector3 kUp{0, 1, 0};
inline const Vector3 kForward{0, 0, 1};
inline const Quaternion kNoRotation{1, 0, 0, 0};

// Turns about Z, then X, then Y, by degrees.
Quaternion FromEuler(const Vector3& degrees);
// The angles that FromEuler takes, each from 0 to below 360.
Vector3 ToEuler(const Quaternion& rotation);
// The rotation that turns forward to `direction` and keeps up as near to `up` as it can; none for a zero
// direction.
Quaternion LookAlong(const Vector3& direction, const Vector3& up = kUp);
// The angle between two directions, 0 to 180 degrees.
float AngleBetween(const Vector3& a, const Vector3& b);
// `direction` with length 1; zero stays zero.
Vector3 Normalized(const Vector3& direction);

template <>
struct TextForm<Vector2> {
  static Vector2 Parse(std::string_view text) {
    Vector2 value;
    ParseNumbers(text, {&value.x, 2});
    return value;
  }
};
template <>
struct TextForm<Vector3> {
  static Vector3 Parse(std::string_view text) {
    Vector3 value;
    ParseNumbers(text, {&value.x, 3});
    return value;
  }
};
template <>
struct TextForm<Vector4> {
  static Vector4 Parse(std::string_view text) {
    Vector4 value;
    ParseNumbers(text, {&value.x, 4});
    return value;
  }
};
template <>
struct TextForm<Color> {
  static Color Parse(std::string_view text) {
    Color value;
    ParseNumbers(text, {&value.r, 4});
    return value;
  }
};
// Authored as Euler angles.
template <>
struct TextForm<Quaternion> {
  static Quaternion Parse(std::string_view text) { return FromEuler(ParseText<Vector3>(text)); }
};

}  // namespace engine
