#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/core/Object.h"
#include "engine/physics/CollisionShape.h"

namespace engine {

// All running colliders, in Bullet's collision world. Those that have changed are brought up to date before
// the next question that may concern them, so every answer is about the scene as it is.
class HIDDEN CollisionWorld {
 public:
  // Is shown the shapes that a question may concern.
  struct Visitor {
    virtual void Visit(CollisionShape& shape) = 0;
  };
  template <class F>
  struct Visiting : Visitor {
    explicit Visiting(F function) : function(function) {}
    void Visit(CollisionShape& shape) override { function(shape); }
    F function;
  };
  struct Obstacle {
    double share;  // of the motion, until it is touched
    Vector3 point;
    Vector3 normal;
    CollisionShape* shape;
  };

  static CollisionWorld& Get();

  void NoteChange(Collider& collider);
  void Remove(Collider& collider);
  // Null for a collider that isn't in the world.
  CollisionShape* ShapeOf(Collider& collider);

  // These go by layers, and only what is on them is brought up to date first. Shapes may be shown that are
  // just near.
  void VisitAlong(const Vector3& origin, const Vector3& direction, float length, uint32_t layers,
                  Visitor&& visitor);
  void VisitAround(const CollisionShape& shape, uint32_t layers, Visitor&& visitor);
  bool Touch(const CollisionShape& a, const CollisionShape& b);
  // The first solid thing in the way of a character that is `skin` thicker than its shape.
  std::optional<Obstacle> Sweep(const CollisionShape& character, float skin, const Vector3& from,
                                const Vector3& motion);

 private:
  struct Bullet;
  struct Tree;

  // The solids and the triggers of each layer have a tree of their own, as most questions are about few
  // layers: rays to the ground don't search a crowd, which needn't be kept up to date for them. Each tree has
  // a bit.
  using Trees = uint64_t;
  static constexpr int kTreeCount = 64;

  CollisionWorld();

  static int TreeOf(const Collider& collider);
  static Trees SolidsOn(uint32_t layers) { return layers; }
  static Trees TriggersOn(uint32_t layers) { return Trees(layers) << 32; }

  void CatchUp(Trees trees);
  void Update(Collider& collider);
  // Brings these trees up to date and calls search(Tree&) for each that there is.
  template <class Search>
  void Search(Trees trees, Search search);

  std::unique_ptr<Bullet> mBullet;
  std::array<std::vector<Ref<Collider>>, kTreeCount> mChanged;  // by the tree to which they belonged then,
  Trees mChangedTrees = 0;
  uint32_t mSeenLayerChanges = 0;  // and do as long as no object has changed its layer
};

}  // namespace engine
