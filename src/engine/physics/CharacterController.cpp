/*
 * Moves a capsule by sweeping it through the collision world and sliding along what it meets. Move
 * first tries a plain Stride; if a side stopped that, it tries a second one from the same place,
 * lifted over a step, and keeps whichever gets farther. A Stride works on its own copy of the
 * position, so the object moves only once, when the choice is made. The hits are reported after
 * that. SimpleMove adds a fall speed that lasts from frame to frame.
 */
#include "engine/physics/CharacterController.h"

#include "engine/core/math/Motion.h"
#include "engine/physics/CollisionWorld.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"

namespace engine {

namespace {

constexpr int kMostSlides = 4;
constexpr float kNegligible = 1e-5f;

using motion::Level;

// One try at a move: up, along, down.
class Stride {
 public:
  // At a limit of 45 degrees a normal needs a Y of about 0.7071, less a little so that ground
  // exactly at the limit still counts. Stopping at 89 degrees keeps the value above zero, which
  // Along relies on when it divides by normal.y.
  Stride(const CharacterController& controller, const CollisionShape& shape)
      : mShape(&shape),
        mSkin(std::max(controller.skinWidth, 0.f)),
        mLeastUpright(std::cos(glm::radians(std::clamp(controller.slopeLimit, 0.f, 89.f))) - kNegligible),
        mAt(shape.Position()) {}

  void Walk(const Vector3& motion) {
    if (motion.y > 0 && Go(kUp * motion.y)) flags |= kCollidedAbove;
    Along(Level(motion), motion.y <= 0);
    if (motion.y < 0) Down(-motion.y);
  }

  // The same, lifted over what is at most `step` high. False when it comes down on more than that, or on a
  // steep side.
  bool StepOver(const Vector3& motion, float step) {
    // The height of the ground under the capsule before the move: its lowest point, less the skin.
    // The step is measured from here.
    float start = mAt.y, foot = start - mShape->HalfSpine() - mShape->Radius() - mSkin;
    Go(kUp * step);
    // What the lift touched overhead isn't reported as a hit.
    mHitCount = 0;
    Along(Level(motion), true);
    // Takes back the height really gained, which is less than `step` under a low ceiling, and adds
    // the fall: 0.2 gained and a motion.y of -0.1 make 0.3 down.
    std::optional<Obstacle> ground = Go(kUp * (start - mAt.y + motion.y));
    if (!ground) return true;
    flags |= kCollidedBelow;
    constexpr float kTolerance = 2e-3f;
    return ground->point.y - foot <= step + kTolerance && Carries(*ground);
  }

  Vector3 Moved() const { return mAt - mShape->Position(); }
  std::span<const ControllerHit> Hits() const { return {mHits.data(), mHitCount}; }

  int flags = kCollidedNowhere;

 private:
  using Obstacle = CollisionWorld::Obstacle;

  // Goes straight until something is in the way.
  std::optional<Obstacle> Go(const Vector3& motion) {
    if (glm::length(motion) < kNegligible) return std::nullopt;
    std::optional<Obstacle> obstacle = CollisionWorld::Get().Sweep(*mShape, mSkin, mAt, motion);
    mAt += motion * float(obstacle ? obstacle->share : 1);
    if (obstacle)
      mHits[mHitCount++] = {&obstacle->shape->collider, obstacle->point, obstacle->normal,
                            Normalized(motion)};
    return obstacle;
  }

  void Along(const Vector3& wanted, bool mayLand) {
    Vector3 rest = wanted;
    // Stops when the rest no longer leads the wanted way, so a corner can't send the capsule back.
    for (int slide = 0; slide < kMostSlides && glm::dot(rest, wanted) > 0; ++slide) {
      std::optional<Obstacle> obstacle = Go(rest);
      if (!obstacle) return;
      rest = Level(rest) * float(1 - obstacle->share);
      const Vector3& normal = obstacle->normal;
      if (normal.y >= mLeastUpright) {  // uphill, at the same pace over the ground
        // Makes the rest parallel to the slope. For a normal of (-0.6, 0.8, 0) and 0.8 left along
        // X, Y becomes 0.48 / 0.8 = 0.6.
        rest.y = -glm::dot(rest, normal) / normal.y;
        if (mayLand) flags |= kCollidedBelow;
      } else {
        // The normal is levelled first, so that a steep side acts as an upright wall and doesn't
        // push the capsule up it.
        Vector3 wall = Normalized(Level(normal));
        rest -= wall * glm::dot(rest, wall);
        flags |= kCollidedSides;
      }
    }
  }

  void Down(float distance) {
    Vector3 rest = -kUp * distance;
    for (int slide = 0; slide < kMostSlides; ++slide) {
      std::optional<Obstacle> obstacle = Go(rest);
      if (!obstacle) return;
      if (Carries(*obstacle)) break;
      rest *= float(1 - obstacle->share);
      // Slides down a side that is too steep: 1 straight down against a normal of (0.8, 0.6, 0)
      // leaves (0.48, -0.64, 0).
      rest -= obstacle->normal * glm::dot(rest, obstacle->normal);
      if (rest.y > -kNegligible) break;
    }
    flags |= kCollidedBelow;  // on the ground, or wedged between steep sides
  }

  // The round foot meets an edge at any angle: what counts then is the surface just behind the edge.
  bool Carries(const Obstacle& obstacle) const {
    if (obstacle.normal.y >= mLeastUpright) return true;
    constexpr float kBehind = 0.005f, kAbove = 0.05f;
    // Starts 5 mm behind the edge and 5 cm above it, and looks 10 cm down.
    Vector3 from = obstacle.point - Normalized(Level(obstacle.normal)) * kBehind + kUp * kAbove;
    std::optional<CollisionShape::Entry> surface = obstacle.shape->Enter(from, -kUp, 2 * kAbove);
    return surface && surface->normal.y >= mLeastUpright;
  }

  const CollisionShape* mShape;
  float mSkin;
  float mLeastUpright;  // the Y of the normal of ground that isn't too steep
  Vector3 mAt;
  // Room for the worst Walk: one hit going up, four along and four down.
  std::array<ControllerHit, 2 * kMostSlides + 1> mHits;
  size_t mHitCount = 0;
};

}  // namespace

CollisionFlags CharacterController::Move(const Vector3& motion) {
  CollisionShape* shape = CollisionWorld::Get().ShapeOf(*this);
  float distance = glm::length(motion);
  // A distance that is NaN or infinite is turned away too, and mFlags stays as it was.
  if (!shape || !std::isfinite(distance) || distance < minMoveDistance) return kCollidedNowhere;

  Stride stride(*this, *shape);
  stride.Walk(motion);
  if (stride.flags & kCollidedSides && motion.y <= 0 && stepOffset > 0) {
    constexpr float kWorthAStep = 1e-3f;  // of the way
    Stride lifted(*this, *shape);
    // The lifted try must gain over a thousandth of the level way: for 0.1, more than 0.0001.
    if (lifted.StepOver(motion, stepOffset) && glm::dot(Level(lifted.Moved() - stride.Moved()), motion) >
                                                   kWorthAStep * glm::dot(Level(motion), motion))
      stride = lifted;
  }
  if (stride.Moved() != Vector3(0)) GetTransform().SetPosition(GetTransform().Position() + stride.Moved());

  // Kept in a local because a handler of onHit may call Move again and change mFlags.
  CollisionFlags flags = mFlags = CollisionFlags(stride.flags);
  for (const ControllerHit& hit : stride.Hits()) onHit(hit);
  return flags;
}

void CharacterController::SimpleMove(const Vector3& velocity) {
  float seconds = float(Time::Delta());
  mFallSpeed += Physics::kGravity * seconds;
  // Landing ends the fall, or the speed would keep growing while standing.
  if (Move(Vector3(velocity.x, -mFallSpeed, velocity.z) * seconds) & kCollidedBelow) mFallSpeed = 0;
}

void CharacterController::Measure(CollisionShape& shape, const Vector3& scale) const {
  // Follow reads this right after measuring, to keep the capsule upright.
  shape.isCharacter = true;
  CapsuleCollider::Measure(shape, scale);
}

}  // namespace engine
