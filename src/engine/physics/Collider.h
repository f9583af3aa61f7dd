#pragma once

#include <memory>

#include "engine/core/math/Bounds.h"
#include "engine/core/math/Math.h"
#include "engine/scene/Component.h"

namespace engine {

class CollisionShape;
class Mesh;

// A shape that rays hit and characters walk on. It follows its object's position, rotation and scale, and
// costs nothing while that stands still.
class Collider : public Component {
 public:
  Collider();
  ~Collider() override;

  // A trigger stops nobody, and reports who enters and leaves it (ContactListener.h).
  READABLE bool IsTrigger() const { return mIsTrigger; }
  void SetIsTrigger(bool isTrigger);
  READABLE const Vector3& Center() const { return mCenter; }  // seen from the object
  void SetCenter(const Vector3& center);
  READABLE Bounds GetBounds();  // in the world

  void OnEnabled() override;
  void OnDisabled() override;
  void OnMoved() override;
  void OnCopied(const Component& original) override;

 protected:
  // The next question to the world will see the change.
  void Changed();

 private:
  friend class CollisionWorld;
  friend class CollisionShape;

  // Gives the shape the collider's measures, for an object of this scale.
  virtual void Measure(CollisionShape& shape, const Vector3& scale) const = 0;

  std::unique_ptr<CollisionShape> mShape;  // from when it first runs
  Vector3 mCenter{0};
  bool mIsTrigger = false;
};

class BoxCollider : public Collider {
 public:
  READABLE const Vector3& Size() const { return mSize; }
  void SetSize(const Vector3& size);

  void OnCopied(const Component& original) override;

 private:
  void Measure(CollisionShape& shape, const Vector3& scale) const override;

  Vector3 mSize{1};
};

// Grows with the largest of the object's scales.
class SphereCollider : public Collider {
 public:
  READABLE float Radius() const { return mRadius; }
  void SetRadius(float radius);

  void OnCopied(const Component& original) override;

 private:
  void Measure(CollisionShape& shape, const Vector3& scale) const override;

  float mRadius = 0.5f;
};

// Stands along the object's Y axis.
class CapsuleCollider : public Collider {
 public:
  READABLE float Radius() const { return mRadius; }
  void SetRadius(float radius);
  READABLE float Height() const { return mHeight; }  // with both caps
  void SetHeight(float height);

  void OnCopied(const Component& original) override;

 protected:
  void Measure(CollisionShape& shape, const Vector3& scale) const override;

 private:
  float mRadius = 0.5f;
  float mHeight = 2;
};

// The triangles that a mesh has when it is set, hit from both sides.
class MeshCollider : public Collider {
 public:
  READABLE Mesh* GetMesh() const;
  void SetMesh(Mesh* mesh);

  void OnCopied(const Component& original) override;

 private:
  void Measure(CollisionShape& shape, const Vector3& scale) const override;

  Own<Object> mMesh;
  uint32_t mEdition = 0;  // counts the meshes set
};

}  // namespace engine
