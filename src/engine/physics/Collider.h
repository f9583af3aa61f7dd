#pragma once

#include <optional>

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace engine {

struct RayHit;

// A body that rays hit.
class Collider : public Component {
 public:
  // Where a ray in the collider's own space first enters the body, as a share of `direction`; nothing when it
  // misses, or starts inside.
  HIDDEN virtual std::optional<float> Enter(const Vector3& origin, const Vector3& direction) const = 0;

  void OnEnabled() override;
  void OnDisabled() override;
};

class BoxCollider : public Collider {
 public:
  Vector3 center{0};
  Vector3 size{1};
  std::optional<float> Enter(const Vector3& origin, const Vector3& direction) const override;
};

class SphereCollider : public Collider {
 public:
  Vector3 center{0};
  float radius = 0.5f;
  std::optional<float> Enter(const Vector3& origin, const Vector3& direction) const override;
};

}  // namespace engine
