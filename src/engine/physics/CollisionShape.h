#pragma once

#include <memory>
#include <optional>

#include "engine/core/math/Bounds.h"
#include "engine/core/math/Math.h"

class btCollisionObject;
class btCollisionShape;
class btTriangleMesh;
class btVector3;

namespace engine {

class Collider;
class Mesh;

HIDDEN btVector3 ToBullet(const Vector3& vector);
HIDDEN Vector3 FromBullet(const btVector3& vector);

// A collider as the collision world knows it: its measures and its place when it last followed its object.
class HIDDEN CollisionShape {
 public:
  struct Entry {
    float distance;
    Vector3 normal;
  };

  explicit CollisionShape(Collider& owner);
  ~CollisionShape();

  void Follow();

  // What Collider::Measure chooses from. The same measures again cost nothing.
  void SetBox(const Vector3& halfSize);
  void SetRound(float radius, float halfSpine);  // all within `radius` of a stretch of the Y axis
  void SetTriangles(const Mesh* mesh, uint32_t edition, const Vector3& scale);

  // Where a ray with a direction of length 1 enters; nothing when it misses or starts inside.
  std::optional<Entry> Enter(const Vector3& origin, const Vector3& direction, float length) const;

  bool IsEmpty() const { return mKind == Kind::Empty; }
  float Radius() const { return mMeasures.x; }  // of a round one
  float HalfSpine() const { return mMeasures.y; }
  const Vector3& Position() const { return mPosition; }
  Bounds GetBounds() const;
  btCollisionObject& Body() const { return *mBody; }
  static CollisionShape& Of(const btCollisionObject& body);

  Collider& collider;
  bool isCharacter = false;
  bool isChanged = false;  // since it last followed
  // Of the collision world: the tree that it is in, and the one whose list of changes it stands on, if any.
  static constexpr int kNowhere = -1;
  int tree = 0, listedIn = kNowhere;

 private:
  enum class Kind { Empty, Box, Round, Triangles };

  bool Becomes(Kind kind, const Vector3& measures);  // false when it already is
  std::optional<Entry> EnterTriangles(const Vector3& origin, const Vector3& direction, float length) const;

  Kind mKind = Kind::Empty;
  Vector3 mMeasures{0};
  Vector3 mPosition{0};
  Quaternion mRotation{kNoRotation};
  uint32_t mEdition = 0;
  std::unique_ptr<btTriangleMesh> mTriangles;
  std::unique_ptr<btCollisionShape> mForm;
  std::unique_ptr<btCollisionObject> mBody;
};

}  // namespace engine
