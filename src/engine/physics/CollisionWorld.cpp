#include "engine/physics/CollisionWorld.h"

#include "engine/physics/Bullet.inc"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/render/Layers.h"
#include "engine/scene/SceneObject.h"

namespace engine {

namespace {

CollisionShape& ShapeOfProxy(const btBroadphaseProxy* proxy) {
  return CollisionShape::Of(*static_cast<const btCollisionObject*>(proxy->m_clientObject));
}

template <class Callback>
struct Shown : Callback {
  explicit Shown(CollisionWorld::Visitor& to) : visitor(to) {}
  bool process(const btBroadphaseProxy* proxy) override {
    visitor.Visit(ShapeOfProxy(proxy));
    return true;
  }
  CollisionWorld::Visitor& visitor;
};

struct FirstObstacle : btCollisionWorld::ConvexResultCallback {
  FirstObstacle(const Transform& character, const Vector3& motion)
      : own(character), direction(ToBullet(motion).normalized()) {}

  bool needsCollision(btBroadphaseProxy* proxy) const override {
    const CollisionShape& shape = ShapeOfProxy(proxy);
    return !shape.isCharacter && !shape.collider.IsTrigger() &&
           Layers::Bit(shape.collider.GetSceneObject().Layer()) & Physics::SolidLayers() &&
           !shape.collider.GetTransform().IsChildOf(own);
  }
  btScalar addSingleResult(btCollisionWorld::LocalConvexResult& hit, bool) override {
    constexpr double kGrazing = 1e-4;  // what it slides along is not in its way
    if (hit.m_hitNormalLocal.dot(direction) > -kGrazing) return m_closestHitFraction;
    // Sweeps report in the world's space, whatever the names say.
    found = {hit.m_hitFraction, FromBullet(hit.m_hitPointLocal), FromBullet(hit.m_hitNormalLocal),
             &CollisionShape::Of(*hit.m_hitCollisionObject)};
    return m_closestHitFraction = hit.m_hitFraction;
  }

  const Transform& own;
  btVector3 direction;
  std::optional<CollisionWorld::Obstacle> found;
};

// Pairs are tested one at a time. Bullet's own pools, for thousands, would take a frame's time to clear.
btDefaultCollisionConstructionInfo SmallPools() {
  constexpr int kPairsAtOnce = 16;  // more come from the heap
  btDefaultCollisionConstructionInfo info;
  info.m_defaultMaxPersistentManifoldPoolSize = info.m_defaultMaxCollisionAlgorithmPoolSize = kPairsAtOnce;
  return info;
}

}  // namespace

struct CollisionWorld::Bullet {
  // Only the tree of bounds is used: nobody keeps the pairs that overlap.
  Bullet() { bounds.m_deferedcollide = true; }

  btDefaultCollisionConfiguration configuration{SmallPools()};
  btCollisionDispatcher dispatcher{&configuration};
  btNullPairCache noPairs;
  btDbvtBroadphase bounds{&noPairs};
  btCollisionWorld world{&dispatcher, &bounds, &configuration};
};

CollisionWorld::CollisionWorld() : mBullet(std::make_unique<Bullet>()) {}

CollisionWorld& CollisionWorld::Get() {
  static CollisionWorld& world = *new CollisionWorld;  // outlives the scene
  return world;
}

void CollisionWorld::NoteChange(Collider& collider) {
  if (!collider.mShape) collider.mShape = std::make_unique<CollisionShape>(collider);
  if (std::exchange(collider.mShape->isChanged, true)) return;
  mChanged.emplace_back(&collider);
  mChangedLayers |= Layers::Bit(collider.GetSceneObject().Layer());
}

void CollisionWorld::Remove(Collider& collider) {
  if (collider.mShape && collider.mShape->Body().getBroadphaseHandle())
    mBullet->world.removeCollisionObject(&collider.mShape->Body());
}

void CollisionWorld::CatchUp(uint32_t layers) {
  if (layers != kAllLayers && !(mChangedLayers & layers) && mSeenLayerChanges == SceneObject::LayerChanges())
    return;
  mChangedLayers = 0;
  mSeenLayerChanges = SceneObject::LayerChanges();
  for (const Ref<Collider>& collider : mChanged) {
    if (!collider) continue;
    CollisionShape& shape = *collider->mShape;
    shape.isChanged = false;
    if (!collider->IsRunning()) continue;
    shape.Follow();
    collider->GetTransform().WatchPlace();
    if (shape.IsEmpty()) {
      Remove(*collider);
    } else if (shape.Body().getBroadphaseHandle()) {
      mBullet->world.updateSingleAabb(&shape.Body());
    } else {
      mBullet->world.addCollisionObject(&shape.Body());
      ++mAdded;
    }
  }
  mChanged.clear();

  // A scene's colliders come in rows, which makes a lopsided tree.
  constexpr int kWorthBalancing = 64, kLeavesJoinedByPairs = 4;
  if (mAdded >= kWorthBalancing && mAdded >= mBullet->world.getNumCollisionObjects() / 2) {
    mBullet->bounds.m_sets[btDbvtBroadphase::DYNAMIC_SET].optimizeTopDown(kLeavesJoinedByPairs);
    mAdded = 0;
  }
}

CollisionShape* CollisionWorld::ShapeOf(Collider& collider, uint32_t layers) {
  CatchUp(layers);
  return collider.mShape && collider.mShape->Body().getBroadphaseHandle() ? collider.mShape.get() : nullptr;
}

void CollisionWorld::VisitAlong(const Vector3& origin, const Vector3& direction, float length,
                                uint32_t layers, Visitor&& visitor) {
  CatchUp(layers);
  Shown<btBroadphaseRayCallback> shown(visitor);
  for (int axis = 0; axis < 3; ++axis) {
    shown.m_rayDirectionInverse[axis] = direction[axis] == 0 ? BT_LARGE_FLOAT : 1.0 / direction[axis];
    shown.m_signs[axis] = direction[axis] < 0;
  }
  shown.m_lambda_max = length;
  mBullet->bounds.rayTest(ToBullet(origin), ToBullet(origin + direction * length), shown);
}

void CollisionWorld::VisitAround(const CollisionShape& shape, Visitor&& visitor) {
  Shown<btBroadphaseAabbCallback> shown(visitor);
  const btBroadphaseProxy& proxy = *shape.Body().getBroadphaseHandle();
  mBullet->bounds.aabbTest(proxy.m_aabbMin, proxy.m_aabbMax, shown);
}

bool CollisionWorld::Touch(const CollisionShape& a, const CollisionShape& b) {
  struct AnyPoint : btCollisionWorld::ContactResultCallback {
    btScalar addSingleResult(btManifoldPoint& point, const btCollisionObjectWrapper*, int, int,
                             const btCollisionObjectWrapper*, int, int) override {
      found |= point.getDistance() <= 0;
      return 0;
    }
    bool found = false;
  } any;
  mBullet->world.contactPairTest(&a.Body(), &b.Body(), any);
  return any.found;
}

std::optional<CollisionWorld::Obstacle> CollisionWorld::Sweep(const CollisionShape& character, float skin,
                                                              const Vector3& from, const Vector3& motion) {
  btCapsuleShape capsule(character.Radius() + skin, 2 * character.HalfSpine());
  FirstObstacle first(character.collider.GetTransform(), motion);
  const btMatrix3x3& upright = btMatrix3x3::getIdentity();
  mBullet->world.convexSweepTest(&capsule, btTransform(upright, ToBullet(from)),
                                 btTransform(upright, ToBullet(from) + ToBullet(motion)), first);
  return first.found;
}

}  // namespace engine
