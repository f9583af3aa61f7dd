#pragma once

#include <limits>
#include <optional>
#include <span>
#include <vector>

#include "engine/core/Object.h"
#include "engine/core/math/Math.h"

namespace engine {

class Collider;

struct RayHit {
  Vector3 point;
  Vector3 normal;
  float distance = 0;
  Ref<Collider> collider;
};

// Questions to the running colliders, and which of them meet. docs/physics.md tells how it fits together.
//
// A ray hits triggers too, but no character controller and no collider that it starts in. Of its direction
// only the direction counts, not the length.
class Physics {
 public:
  static constexpr int kIgnoreRaysLayer = 2;
  static constexpr uint32_t kDefaultLayers = ~(1u << kIgnoreRaysLayer);
  static constexpr float kEndless = std::numeric_limits<float>::infinity();
  static constexpr float kGravity = 9.81f;

  // The nearest hit.
  static std::optional<RayHit> CastRay(const Vector3& origin, const Vector3& direction,
                                       float length = kEndless, uint32_t layers = kDefaultLayers);
  static std::optional<RayHit> CastLine(const Vector3& from, const Vector3& to,
                                        uint32_t layers = kDefaultLayers);
  // A hit for each collider on the way, the nearest first.
  static std::vector<RayHit> CastRayThrough(const Vector3& origin, const Vector3& direction,
                                            float length = kEndless, uint32_t layers = kDefaultLayers);
  // The same without allocation: fills `room` with as many of the nearest as fit, and returns those.
  HIDDEN static std::span<RayHit> CastRayThrough(const Vector3& origin, const Vector3& direction,
                                                 std::span<RayHit> room, float length = kEndless,
                                                 uint32_t layers = kDefaultLayers);

  // Whether colliders on these two layers report their contacts. At first all do.
  static bool LayersMeet(int a, int b);
  HIDDEN static uint32_t LayersMeeting(int layer);  // a bit for each
  static void SetLayersMeet(int a, int b, bool meet);
  // The layers whose colliders stop a character controller. At first all do.
  static uint32_t SolidLayers();
  static void SetSolidLayers(uint32_t layers);

  // The loop's physics step: moves the bodies and reports the contacts.
  HIDDEN static void Step();
};

}  // namespace engine
