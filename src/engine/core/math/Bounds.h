#pragma once

#include "engine/core/Markers.h"
#include "engine/core/math/Math.h"

namespace engine {

// A box along the axes.
struct Bounds {
  Vector3 center{0};
  Vector3 extents{0};  // half its size

  static Bounds Between(const Vector3& min, const Vector3& max) {
    return {(min + max) / 2.f, (max - min) / 2.f};
  }

  READABLE Vector3 Min() const { return center - extents; }
  READABLE Vector3 Max() const { return center + extents; }
  READABLE Vector3 Size() const { return extents * 2.f; }
  // Its surface counts as inside.
  bool Contains(const Vector3& point) const {
    return glm::all(glm::lessThanEqual(glm::abs(point - center), extents));
  }
  bool Intersects(const Bounds& other) const {
    return glm::all(glm::lessThanEqual(glm::abs(other.center - center), extents + other.extents));
  }
  void Include(const Bounds& other) {
    *this = Between(glm::min(Min(), other.Min()), glm::max(Max(), other.Max()));
  }

  bool operator==(const Bounds&) const = default;
};

}  // namespace engine
