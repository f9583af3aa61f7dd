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
  void CatchUp(uint32_t layers = kAllLayers);
  // Null for a collider that isn't in the world. It is up to date if it is on these layers.
  CollisionShape* ShapeOf(Collider& collider, uint32_t layers = kAllLayers);

  // Those on other layers may be shown too, where they were.
  void VisitAlong(const Vector3& origin, const Vector3& direction, float length, uint32_t layers,
                  Visitor&& visitor);
  void VisitAround(const CollisionShape& shape, Visitor&& visitor);
  bool Touch(const CollisionShape& a, const CollisionShape& b);
  // The first solid thing in the way of a character that is `skin` thicker than its shape.
  std::optional<Obstacle> Sweep(const CollisionShape& character, float skin, const Vector3& from,
                                const Vector3& motion);

 private:
  struct Bullet;

  static constexpr uint32_t kAllLayers = ~0u;

  CollisionWorld();

  std::unique_ptr<Bullet> mBullet;
  std::vector<Ref<Collider>> mChanged;
  uint32_t mChangedLayers = 0;     // on which these were then,
  uint32_t mSeenLayerChanges = 0;  // and are as long as no object has changed its layer
  int mAdded = 0;                  // since the tree of bounds was last balanced
};

}  // namespace engine
