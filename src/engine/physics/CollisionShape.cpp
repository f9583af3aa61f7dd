/*
 * Turns a collider's measures into a Bullet form and finds where rays enter it. Follow brings
 * everything up to date: it has the collider Measure itself, which calls one of the Set methods,
 * then places the body. Those methods ask Becomes whether anything changed, so a form is rebuilt
 * only for new measures and mere movement costs just a new transform. Enter takes a ray into the
 * shape's own space, where boxes and round forms are solved by formula and triangles by Bullet.
 */
#include "engine/physics/CollisionShape.h"

#include "engine/physics/Bullet.inc"
#include "engine/physics/Collider.h"
#include "engine/render/Mesh.h"
#include "engine/scene/Transform.h"

namespace engine {

namespace {

using Exact = glm::dvec3;
using Entry = CollisionShape::Entry;

// Rays enter the simple forms by formula: the library's general method is off by up to a centimetre, and
// units stand on these answers.
std::optional<Entry> EnterBox(const Exact& halfSize, const Exact& origin, const Exact& direction) {
  // The ray is inside while it is between the two faces of every axis, so the latest entry and the
  // earliest exit decide. From (-3, 0, 0) along +X, a box of half size 1 is entered at 2 and left
  // at 4, with the normal (-1, 0, 0).
  double enter = -INFINITY, leave = INFINITY;
  int side = 0;
  for (int axis = 0; axis < 3; ++axis) {
    if (direction[axis] == 0) {
      // Parallel to these faces, the ray is either between them all the way or never, and dividing
      // by zero is avoided.
      if (std::abs(origin[axis]) > halfSize[axis]) return std::nullopt;
      continue;
    }
    double farFace = std::copysign(halfSize[axis], direction[axis]);
    if (double near = (-farFace - origin[axis]) / direction[axis]; near > enter) {
      enter = near;
      side = axis;
    }
    leave = std::min(leave, (farFace - origin[axis]) / direction[axis]);
  }
  // A negative entry means that the ray starts inside or that the box is behind it; neither
  // counts. A direction of zero leaves `enter` at minus infinity and ends here as well.
  if (enter > leave || enter < 0) return std::nullopt;
  Vector3 normal(0);
  normal[side] = direction[side] > 0 ? -1 : 1;
  return Entry{float(enter), normal};
}

// When `origin + direction * t` first comes within `radius` of zero; endless for never.
double ComesWithin(double radius, const Exact& origin, const Exact& direction) {
  double a = glm::dot(direction, direction), b = glm::dot(origin, direction);
  double root = b * b - a * (glm::dot(origin, origin) - radius * radius);
  // Takes the earlier root of the quadratic. It is negative when the ray starts within the radius
  // or is leaving, and both give endless.
  double time = a > 0 && root >= 0 ? (-b - std::sqrt(root)) / a : -1;
  return time >= 0 ? time : INFINITY;
}

// A round form is all that lies within `radius` of a spine along Y; a spine of length 0 makes a
// sphere. Rays that start inside don't enter.
std::optional<Entry> EnterRound(double radius, double halfSpine, const Exact& origin,
                                const Exact& direction) {
  auto fromSpine = [&](const Exact& point) {
    return point - Exact(0, std::clamp(point.y, -halfSpine, halfSpine), 0);
  };
  if (glm::length(fromSpine(origin)) < radius) return std::nullopt;
  const Exact level(1, 0, 1), cap(0, halfSpine, 0);
  // First the endless cylinder around the spine, by leaving Y out. With radius and half spine 0.5,
  // a ray from (-2, 0.8, 0) along +X meets it at 1.5, but above the spine's end; the upper cap is
  // then met at 1.6, with the normal (-0.8, 0.6, 0).
  double enter = ComesWithin(radius, origin * level, direction * level);
  // The negated form also sends NaN to the caps, which arises from 0 * infinity when a level ray
  // misses the cylinder.
  if (!(std::abs(origin.y + direction.y * enter) <= halfSpine))
    enter =
        std::min(ComesWithin(radius, origin - cap, direction), ComesWithin(radius, origin + cap, direction));
  if (std::isinf(enter)) return std::nullopt;
  return Entry{float(enter), Normalized(fromSpine(origin + direction * enter))};
}

bool IsWithinReach(const Vector3& vector) {
  constexpr float kFarthest = 1e6f;
  return glm::all(glm::lessThan(glm::abs(vector), Vector3(kFarthest)));  // false for what is no number
}

}  // namespace

btVector3 ToBullet(const Vector3& vector) {
  return {vector.x, vector.y, vector.z};
}

Vector3 FromBullet(const btVector3& vector) {
  return {vector.x(), vector.y(), vector.z()};
}

CollisionShape::CollisionShape(Collider& owner)
    : collider(owner), mBody(std::make_unique<btCollisionObject>()) {
  // Lets Of find its way back from a Bullet body to this shape.
  mBody->setUserPointer(this);
}

CollisionShape::~CollisionShape() = default;

CollisionShape& CollisionShape::Of(const btCollisionObject& body) {
  return *static_cast<CollisionShape*>(body.getUserPointer());
}

void CollisionShape::Follow() {
  const Transform& place = collider.GetTransform();
  // Comes first: it sets `isCharacter` for characters, and may replace the form that the body is
  // given below.
  collider.Measure(*this, place.Scale());
  mPosition = place.PointToWorld(collider.Center());
  mRotation = isCharacter ? kNoRotation : glm::normalize(place.Rotation());
  // As Becomes compares with mKind, this also makes the next Follow build the form again once the
  // place is usable.
  if (!IsWithinReach(mPosition) || !std::isfinite(mRotation.w)) mKind = Kind::Empty;
  mBody->setCollisionShape(mForm.get());
  mBody->setWorldTransform(
      btTransform(btQuaternion(mRotation.x, mRotation.y, mRotation.z, mRotation.w), ToBullet(mPosition)));
}

// True when the caller has to build a new form. It is false for unchanged measures, and for those
// out of reach or not a number, which leave the shape empty.
bool CollisionShape::Becomes(Kind kind, const Vector3& measures) {
  if (kind == mKind && measures == mMeasures) return false;
  mKind = IsWithinReach(measures) ? kind : Kind::Empty;
  mMeasures = measures;
  return !IsEmpty();
}

void CollisionShape::SetBox(const Vector3& halfSize) {
  if (!Becomes(Kind::Box, glm::abs(halfSize))) return;
  mForm = std::make_unique<btBoxShape>(ToBullet(mMeasures));
  mForm->setMargin(0);  // sharp edges
}

void CollisionShape::SetRound(float radius, float halfSpine) {
  // The measures are packed as radius and half spine, with the third unused, so that one
  // comparison covers every kind.
  if (!Becomes(Kind::Round, {std::abs(radius), std::max(halfSpine, 0.f), 0})) return;
  if (HalfSpine() > 0) {
    mForm = std::make_unique<btCapsuleShape>(Radius(), 2 * HalfSpine());
  } else {
    mForm = std::make_unique<btSphereShape>(Radius());
  }
}

void CollisionShape::SetTriangles(const Mesh* mesh, uint32_t edition, const Vector3& scale) {
  // Becomes sees only the scale, so a new mesh at the same scale would go unnoticed. Emptying the
  // shape first forces a rebuild, and leaves it empty if there is no mesh.
  if (std::exchange(mEdition, edition) != edition) mKind = Kind::Empty;
  if (!mesh || !Becomes(Kind::Triangles, scale)) return;
  mTriangles = std::make_unique<btTriangleMesh>();
  // A triangle with a corner that is missing from the vertices or too far away is left out, and
  // the others stay.
  auto isSound = [&](size_t index) {
    return index < mesh->vertices.size() && IsWithinReach(mesh->vertices[index] * scale);
  };
  std::vector<int32_t> corners = mesh->Triangles();
  auto corner = [&](size_t at) { return ToBullet(mesh->vertices[corners[at]] * scale); };
  for (size_t at = 0; at + 3 <= corners.size(); at += 3)
    if (std::ranges::all_of(std::span(corners).subspan(at, 3), isSound))
      mTriangles->addTriangle(corner(at), corner(at + 1), corner(at + 2));
  if (mTriangles->getNumTriangles() == 0) {
    mKind = Kind::Empty;
    return;
  }
  // The form keeps a pointer to mTriangles and doesn't own it, so both have to live equally long.
  mForm = std::make_unique<btBvhTriangleMeshShape>(mTriangles.get(), /*useQuantizedAabbCompression=*/true);
}

std::optional<Entry> CollisionShape::Enter(const Vector3& origin, const Vector3& direction,
                                           float length) const {
  // The rotation has length 1, so its conjugate undoes it. The subtraction is done in doubles to
  // keep precision far from the world's origin.
  glm::dquat back = glm::conjugate(glm::dquat(mRotation));
  Exact from = back * (Exact(origin) - Exact(mPosition)), along = back * Exact(direction);
  std::optional<Entry> entry;
  if (mKind == Kind::Box) entry = EnterBox(mMeasures, from, along);
  if (mKind == Kind::Round) entry = EnterRound(Radius(), HalfSpine(), from, along);
  if (mKind == Kind::Triangles) entry = EnterTriangles(from, along, length);
  // Distances count in lengths of `direction`, so it needs length 1 for `length` to be in world
  // units.
  if (!entry || entry->distance > length) return std::nullopt;
  return Entry{entry->distance, mRotation * entry->normal};
}

std::optional<Entry> CollisionShape::EnterTriangles(const Vector3& origin, const Vector3& direction,
                                                    float length) const {
  struct Nearest : btTriangleRaycastCallback {
    using btTriangleRaycastCallback::btTriangleRaycastCallback;
    // Bullet calls this only for a triangle nearer than the last one reported; returning the share
    // makes it the new limit, so the last call is the nearest hit.
    btScalar reportHit(const btVector3& hitNormal, btScalar share, int, int) override {
      normal = FromBullet(hitNormal);
      return share;
    }
    std::optional<Vector3> normal;
  } nearest(ToBullet(origin), ToBullet(origin) + ToBullet(direction) * length);
  static_cast<btBvhTriangleMeshShape&>(*mForm).performRaycast(&nearest, nearest.m_from, nearest.m_to);
  if (!nearest.normal) return std::nullopt;
  // The share is a part of the whole ray: 0.25 of a length of 8 is a distance of 2.
  return Entry{float(nearest.m_hitFraction * length), *nearest.normal};
}

Bounds CollisionShape::GetBounds() const {
  // An empty shape may have no form to ask, so its bounds are just its position.
  if (IsEmpty()) return {mPosition};
  // The turned spine gives the extent on each axis, and the radius is added to all: an upright
  // capsule with both at 0.5 reaches 0.5, 1 and 0.5 from its middle.
  if (mKind == Kind::Round) return {mPosition, glm::abs(mRotation * Vector3(0, HalfSpine(), 0)) + Radius()};
  btVector3 min, max;
  mForm->getAabb(mBody->getWorldTransform(), min, max);
  return Bounds::Between(FromBullet(min), FromBullet(max));
}

}  // namespace engine
