/*
 * Holds the settings of the colliders and tells the collision world when they change. Setters,
 * movement and enabling end in Changed, which only leaves a note with the world; the sizes are
 * worked out later, when CollisionShape::Follow calls Measure with the object's scale. Disabling
 * takes the collider out of the world.
 */
#include "engine/physics/Collider.h"

#include "engine/physics/CollisionWorld.h"
#include "engine/render/Mesh.h"
#include "engine/scene/Transform.h"

namespace engine {

Collider::Collider() = default;

Collider::~Collider() {
  if (mShape) CollisionWorld::Get().Remove(*this);
}

void Collider::SetIsTrigger(bool isTrigger) {
  if (std::exchange(mIsTrigger, isTrigger) != isTrigger) Changed();
}

void Collider::SetCenter(const Vector3& center) {
  mCenter = center;
  Changed();
}

Bounds Collider::GetBounds() {
  // Without a shape in the world, a temporary one is measured on the spot, so the bounds can be
  // asked for at any time.
  if (CollisionShape* shape = CollisionWorld::Get().ShapeOf(*this)) return shape->GetBounds();
  CollisionShape measured(*this);
  measured.Follow();
  return measured.GetBounds();
}

void Collider::Changed() {
  // Changes made while not running need no note, as OnEnabled calls this again.
  if (IsRunning()) CollisionWorld::Get().NoteChange(*this);
}

void Collider::OnEnabled() {
  // The world's note of an earlier change has ended if the object has been back in a pool since.
  if (mShape) mShape->listedIn = CollisionShape::kNowhere;
  Changed();
}

void Collider::OnDisabled() {
  CollisionWorld::Get().Remove(*this);
}

void Collider::OnMoved() {
  Changed();
}

// The copy takes the settings but not the shape, which belongs to one collider.
void Collider::OnCopied(const Component& original) {
  mCenter = static_cast<const Collider&>(original).mCenter;
  mIsTrigger = static_cast<const Collider&>(original).mIsTrigger;
}

void BoxCollider::SetSize(const Vector3& size) {
  mSize = size;
  Changed();
}

void BoxCollider::OnCopied(const Component& original) {
  Collider::OnCopied(original);
  mSize = static_cast<const BoxCollider&>(original).mSize;
}

void BoxCollider::Measure(CollisionShape& shape, const Vector3& scale) const {
  shape.SetBox(mSize * scale / 2.f);
}

void SphereCollider::SetRadius(float radius) {
  mRadius = radius;
  Changed();
}

void SphereCollider::OnCopied(const Component& original) {
  Collider::OnCopied(original);
  mRadius = static_cast<const SphereCollider&>(original).mRadius;
}

void SphereCollider::Measure(CollisionShape& shape, const Vector3& scale) const {
  // A radius of 0.5 at a scale of (1, 2, -3) gives 1.5. A spine of 0 makes it a sphere.
  shape.SetRound(mRadius * std::max({std::abs(scale.x), std::abs(scale.y), std::abs(scale.z)}), 0);
}

void CapsuleCollider::SetRadius(float radius) {
  mRadius = radius;
  Changed();
}

void CapsuleCollider::SetHeight(float height) {
  mHeight = height;
  Changed();
}

void CapsuleCollider::OnCopied(const Component& original) {
  Collider::OnCopied(original);
  mRadius = static_cast<const CapsuleCollider&>(original).mRadius;
  mHeight = static_cast<const CapsuleCollider&>(original).mHeight;
}

void CapsuleCollider::Measure(CollisionShape& shape, const Vector3& scale) const {
  float radius = std::abs(mRadius) * std::max(std::abs(scale.x), std::abs(scale.z));
  // Half the straight part between the caps: radius 0.5 and height 2 give 0.5. A height below two
  // radii gives a negative number, which SetRound takes as 0, leaving a sphere.
  shape.SetRound(radius, std::abs(mHeight * scale.y) / 2 - radius);
}

Mesh* MeshCollider::GetMesh() const {
  return static_cast<Mesh*>(mMesh.Get());
}

void MeshCollider::SetMesh(Mesh* mesh) {
  mMesh = ShareOwnership(mesh);
  // Counts even when the same mesh is set again, so its triangles are then read anew.
  ++mEdition;
  Changed();
}

void MeshCollider::OnCopied(const Component& original) {
  Collider::OnCopied(original);
  // Through the setter, so that the edition counts the copied mesh.
  SetMesh(static_cast<const MeshCollider&>(original).GetMesh());
}

void MeshCollider::Measure(CollisionShape& shape, const Vector3& scale) const {
  shape.SetTriangles(GetMesh(), mEdition, scale);
}

}  // namespace engine
