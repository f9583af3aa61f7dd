/*
 * Keeps colliders in Bullet trees, split by layer and by solid or trigger, and answers rays,
 * overlaps and sweeps from them. A change only marks a collider and puts it on the list of its
 * tree; Search works off the lists of the trees it is asked about before it queries them.
 * VisitAlong and VisitAround go by bounding boxes and show candidates, while Touch and Sweep test
 * the real shapes.
 */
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

  // Takes the place of Bullet's test of groups and masks. The layer is tested again because TreeOf
  // puts colliders without a valid layer in tree 0, and here they are refused.
  bool needsCollision(btBroadphaseProxy* proxy) const override {
    const CollisionShape& shape = ShapeOfProxy(proxy);
    return !shape.isCharacter && !shape.collider.IsTrigger() &&
           Layers::Bit(shape.collider.GetSceneObject().Layer()) & Physics::SolidLayers() &&
           !shape.collider.GetTransform().IsChildOf(own);
  }
  btScalar addSingleResult(btCollisionWorld::LocalConvexResult& hit, bool) override {
    constexpr double kGrazing = 1e-4;  // what it slides along is not in its way
    // Moving along X, a wall's normal of (-1, 0, 0) gives -1 and counts; a floor's (0, 1, 0) gives
    // 0 and is passed over. Returning the old fraction leaves the sweep's reach as it was.
    if (hit.m_hitNormalLocal.dot(direction) > -kGrazing) return m_closestHitFraction;
    // Sweeps report in the world's space, whatever the names say.
    found = {hit.m_hitFraction, FromBullet(hit.m_hitPointLocal), FromBullet(hit.m_hitNormalLocal),
             &CollisionShape::Of(*hit.m_hitCollisionObject)};
    // Bullet looks no further than this from here on, so a later hit is a nearer one and may
    // replace the obstacle, also across trees, which share this callback.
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

struct CollisionWorld::Tree {
  explicit Tree(Bullet& shared);

  void Balance();

  btDbvtBroadphase bounds;
  btCollisionWorld world;
  int added = 0;  // since it was last balanced
};

struct CollisionWorld::Bullet {
  btDefaultCollisionConfiguration configuration{SmallPools()};
  btCollisionDispatcher dispatcher{&configuration};
  btNullPairCache noPairs;
  std::array<std::unique_ptr<Tree>, kTreeCount> trees;  // from when something is on them
};

CollisionWorld::Tree::Tree(Bullet& shared)
    : bounds(&shared.noPairs), world(&shared.dispatcher, &bounds, &shared.configuration) {
  bounds.m_deferedcollide = true;  // nobody keeps the pairs that overlap
}

// A scene's colliders come in rows, which makes a lopsided tree.
void CollisionWorld::Tree::Balance() {
  constexpr int kWorthBalancing = 64, kLeavesJoinedByPairs = 4;
  // A rebuild waits for many additions that are also at least half of the tree: 100 new among 150
  // bring it about, 100 among 300 don't.
  if (added < kWorthBalancing || added < world.getNumCollisionObjects() / 2) return;
  bounds.m_sets[btDbvtBroadphase::DYNAMIC_SET].optimizeTopDown(kLeavesJoinedByPairs);
  added = 0;
}

CollisionWorld::CollisionWorld() : mBullet(std::make_unique<Bullet>()) {}

CollisionWorld& CollisionWorld::Get() {
  static CollisionWorld& world = *new CollisionWorld;  // outlives the scene
  return world;
}

int CollisionWorld::TreeOf(const Collider& collider) {
  int layer = collider.GetSceneObject().Layer();
  if (!Layers::Bit(layer)) layer = 0;  // where nobody finds it either
  // A solid on layer 5 goes to tree 5 and a trigger there to 5 + Layers::kCount, which has to
  // agree with the shift in TriggersOn.
  return layer + (collider.IsTrigger() ? Layers::kCount : 0);
}

void CollisionWorld::NoteChange(Collider& collider) {
  if (!collider.mShape) collider.mShape = std::make_unique<CollisionShape>(collider);
  CollisionShape& shape = *collider.mShape;
  shape.isChanged = true;
  const int tree = TreeOf(collider);
  // Repeated changes make one entry. If the tree has changed meanwhile, the collider stands on two
  // lists, and the later visit finds isChanged cleared and does nothing.
  if (std::exchange(shape.listedIn, tree) == tree) return;
  mChanged[tree].emplace_back(&collider);
  mChangedTrees |= Trees(1) << tree;
}

void CollisionWorld::Remove(Collider& collider) {
  if (collider.mShape && collider.mShape->Body().getBroadphaseHandle())
    mBullet->trees[collider.mShape->tree]->world.removeCollisionObject(&collider.mShape->Body());
}

void CollisionWorld::CatchUp(Trees trees) {
  // The lists go by the layers at the time of the change. Once an object has changed its layer, a
  // collider may wait on another tree's list, so all are worked off.
  if (std::exchange(mSeenLayerChanges, SceneObject::LayerChanges()) != SceneObject::LayerChanges())
    trees = ~Trees(0);
  for (Trees due = mChangedTrees & trees; due; due &= due - 1) {
    std::vector<Ref<Collider>>& changed = mChanged[std::countr_zero(due)];
    for (const Ref<Collider>& collider : changed) {
      if (!collider) continue;
      collider->mShape->listedIn = CollisionShape::kNowhere;
      Update(*collider);
    }
    changed.clear();
  }
  mChangedTrees &= ~trees;
}

void CollisionWorld::Update(Collider& collider) {
  CollisionShape& shape = *collider.mShape;
  if (!std::exchange(shape.isChanged, false) || !collider.IsRunning()) return;
  shape.Follow();
  collider.GetTransform().WatchPlace(collider);
  const int tree = TreeOf(collider);
  // Has to come before shape.tree is set, as Remove looks in the old tree. It leaves the body
  // without a handle, so that it is added to the new tree below.
  if (shape.IsEmpty() || shape.tree != tree) Remove(collider);
  if (shape.IsEmpty()) return;
  shape.tree = tree;
  std::unique_ptr<Tree>& home = mBullet->trees[tree];
  if (shape.Body().getBroadphaseHandle()) {
    home->world.updateSingleAabb(&shape.Body());
  } else {
    if (!home) home = std::make_unique<Tree>(*mBullet);
    home->world.addCollisionObject(&shape.Body());
    ++home->added;
  }
}

template <class Search>
void CollisionWorld::Search(Trees trees, Search search) {
  CatchUp(trees);
  for (; trees; trees &= trees - 1) {
    Tree* tree = mBullet->trees[std::countr_zero(trees)].get();
    if (!tree) continue;
    tree->Balance();
    search(*tree);
  }
}

CollisionShape* CollisionWorld::ShapeOf(Collider& collider) {
  if (!collider.mShape) return nullptr;
  Update(collider);
  return collider.mShape->Body().getBroadphaseHandle() ? collider.mShape.get() : nullptr;
}

void CollisionWorld::VisitAlong(const Vector3& origin, const Vector3& direction, float length,
                                uint32_t layers, Visitor&& visitor) {
  Shown<btBroadphaseRayCallback> shown(visitor);
  for (int axis = 0; axis < 3; ++axis) {
    // The box test multiplies by these, so a component of 0 gets a large number instead of
    // infinity, which times 0 would be NaN.
    shown.m_rayDirectionInverse[axis] = direction[axis] == 0 ? BT_LARGE_FLOAT : 1.0 / direction[axis];
    shown.m_signs[axis] = direction[axis] < 0;
  }
  shown.m_lambda_max = length;
  const btVector3 from = ToBullet(origin), to = ToBullet(origin + direction * length);
  Search(SolidsOn(layers) | TriggersOn(layers), [&](Tree& tree) { tree.bounds.rayTest(from, to, shown); });
}

void CollisionWorld::VisitAround(const CollisionShape& shape, uint32_t layers, Visitor&& visitor) {
  Shown<btBroadphaseAabbCallback> shown(visitor);
  Search(SolidsOn(layers) | TriggersOn(layers), [&](Tree& tree) {
    // The shape has to be in the world, as one from ShapeOf is, or it has no proxy. It may be
    // shown itself.
    const btBroadphaseProxy& proxy = *shape.Body().getBroadphaseHandle();
    tree.bounds.aabbTest(proxy.m_aabbMin, proxy.m_aabbMax, shown);
  });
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
  // The two may be in different trees: the test is between the bodies alone, and the world lends
  // it the dispatcher that all trees share.
  mBullet->trees[a.tree]->world.contactPairTest(&a.Body(), &b.Body(), any);
  return any.found;
}

std::optional<CollisionWorld::Obstacle> CollisionWorld::Sweep(const CollisionShape& character, float skin,
                                                              const Vector3& from, const Vector3& motion) {
  // Bullet's height runs between the centres of the caps: radius 0.3, half spine 0.6 and skin 0.02
  // make a capsule of radius 0.32 and height 1.2, so 1.84 tall.
  btCapsuleShape capsule(character.Radius() + skin, 2 * character.HalfSpine());
  FirstObstacle first(character.collider.GetTransform(), motion);
  const btMatrix3x3& upright = btMatrix3x3::getIdentity();
  const btTransform start(upright, ToBullet(from)), end(upright, ToBullet(from) + ToBullet(motion));
  Search(SolidsOn(Physics::SolidLayers()),
         [&](Tree& tree) { tree.world.convexSweepTest(&capsule, start, end, first); });
  return first.found;
}

}  // namespace engine
