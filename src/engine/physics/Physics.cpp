/*
 * Answers ray casts, keeps which layers meet and which are solid, and runs the physics step. The
 * casts go through FindRayHits, which has the collision world show candidates, tests each against
 * its real shape and passes on the hits unordered; the callers differ in whether they keep the
 * nearest, all or as many as fit.
 */
#include "engine/physics/Physics.h"

#include "engine/physics/Collider.h"
#include "engine/physics/CollisionWorld.h"
#include "engine/physics/Contacts.h"
#include "engine/physics/RigidBody.h"
#include "engine/render/Layers.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace engine {

namespace {

// A set bit means that the two layers don't meet, so zeros let all meet.
constinit std::array<uint32_t, Layers::kCount> gLayersApart{};
constinit uint32_t gSolidLayers = ~0u;

// Calls `found` with each hit, in no order.
template <class Found>
void FindRayHits(const Vector3& origin, const Vector3& direction, float length, uint32_t layers,
                 Found found) {
  constexpr float kLongestRay = 1e6f;
  Vector3 unit = Normalized(direction);
  length = std::min(length, kLongestRay);
  // The cap above makes an endless ray's end point finite. Written as !(length > 0), the test also
  // refuses NaN, and the dot product catches an origin or direction that isn't finite.
  if (unit == Vector3(0) || !(length > 0) || !std::isfinite(glm::dot(origin, unit))) return;
  CollisionWorld::Get().VisitAlong(
      origin, unit, length, layers, CollisionWorld::Visiting([&](CollisionShape& shape) {
        if (shape.isCharacter || !(layers & Layers::Bit(shape.collider.GetSceneObject().Layer()))) return;
        if (std::optional<CollisionShape::Entry> entry = shape.Enter(origin, unit, length))
          found(RayHit{origin + unit * entry->distance, entry->normal, entry->distance, &shape.collider});
      }));
}

}  // namespace

std::optional<RayHit> Physics::CastRay(const Vector3& origin, const Vector3& direction, float length,
                                       uint32_t layers) {
  std::optional<RayHit> nearest;
  FindRayHits(origin, direction, length, layers, [&](const RayHit& hit) {
    if (!nearest || hit.distance < nearest->distance) nearest = hit;
  });
  return nearest;
}

std::optional<RayHit> Physics::CastLine(const Vector3& from, const Vector3& to, uint32_t layers) {
  // With both points the same, the direction is zero and nothing is hit.
  return CastRay(from, to - from, glm::distance(from, to), layers);
}

std::vector<RayHit> Physics::CastRayThrough(const Vector3& origin, const Vector3& direction, float length,
                                            uint32_t layers) {
  std::vector<RayHit> hits;
  FindRayHits(origin, direction, length, layers, [&](const RayHit& hit) { hits.push_back(hit); });
  std::ranges::sort(hits, {}, &RayHit::distance);
  return hits;
}

std::span<RayHit> Physics::CastRayThrough(const Vector3& origin, const Vector3& direction,
                                          std::span<RayHit> room, float length, uint32_t layers) {
  size_t count = 0;
  FindRayHits(origin, direction, length, layers, [&](const RayHit& hit) {
    auto place = std::ranges::upper_bound(room.first(count), hit.distance, {}, &RayHit::distance);
    if (place == room.end()) return;
    // The count grows first to give the last hit somewhere to move. In a full room of two with
    // hits at 3 and 8, one at 5 takes the place of 8, while one at 9 was already turned away
    // above.
    count = std::min(count + 1, room.size());
    std::shift_right(place, room.begin() + count, 1);
    *place = hit;
  });
  return room.first(count);
}

bool Physics::LayersMeet(int a, int b) {
  return Layers::Bit(b) & LayersMeeting(a);
}

uint32_t Physics::LayersMeeting(int layer) {
  return Layers::Bit(layer) ? ~gLayersApart[layer] : 0;
}

void Physics::SetLayersMeet(int a, int b, bool meet) {
  if (!Layers::Bit(a) || !Layers::Bit(b)) throw Error("there are no layers {} and {}", a, b);
  // Written for both orders, so that LayersMeet(a, b) and LayersMeet(b, a) agree.
  for (auto [one, other] : {std::pair(a, b), std::pair(b, a)})
    gLayersApart[one] =
        meet ? gLayersApart[one] & ~Layers::Bit(other) : gLayersApart[one] | Layers::Bit(other);
}

uint32_t Physics::SolidLayers() {
  return gSolidLayers;
}

void Physics::SetSolidLayers(uint32_t layers) {
  gSolidLayers = layers;
}

void Physics::Step() {
  // The bodies move first, so that the contacts are found where they now are.
  for (RigidBody* body : Contacts::Get().bodies) body->Fly(float(Time::PhysicsStep()));
  Contacts::Get().Report();
}

}  // namespace engine
