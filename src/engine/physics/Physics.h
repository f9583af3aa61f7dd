#pragma once

#include <limits>
#include <optional>

#include "engine/core/Math.h"
#include "engine/core/Object.h"

namespace engine {

class Collider;

struct RayHit {
  Vector3 point;
  float distance = 0;
  Ref<Collider> collider;
};

class Physics {
 public:
  static constexpr int kIgnoreRaysLayer = 2;
  static constexpr uint32_t kDefaultLayers = ~(1u << kIgnoreRaysLayer);

  // The nearest hit of a ray among the running colliders on the given layers. Only the direction's direction
  // counts, not its length.
  static std::optional<RayHit> CastRay(const Vector3& origin, const Vector3& direction,
                                       float length = std::numeric_limits<float>::infinity(),
                                       uint32_t layers = kDefaultLayers);

 private:
  friend class Collider;
  static std::vector<Collider*>& Colliders();
};

}  // namespace engine
