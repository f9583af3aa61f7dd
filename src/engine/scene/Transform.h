#pragma once

#include <string_view>
#include <vector>

#include "engine/core/math/Math.h"
#include "engine/scene/Component.h"

namespace engine {

// Where an object is: its place among the other objects and its position, rotation and scale. Every object
// has exactly one; adding another kind of transform replaces it.
class Transform : public Component {
 public:
  READABLE Transform* Parent() const { return mParent; }
  // Takes the transform to the end of the new parent's children, or to the scene's roots. The world place
  // stays unless `keepWorldPlace` is false.
  void SetParent(Transform* parent, bool keepWorldPlace = true);
  READABLE int ChildCount() const { return int(mChildren.size()); }
  Transform& Child(int index) const;
  // The child at a path of names separated by "/"; null when there is none. Finds inactive children too.
  Transform* FindChild(std::string_view path) const;
  bool IsChildOf(const Transform& other) const;  // also true of itself
  READABLE int SiblingIndex() const;
  void SetSiblingIndex(int index);

  READABLE const Vector3& LocalPosition() const { return mLocalPosition; }
  void SetLocalPosition(const Vector3& position) {
    mLocalPosition = position;
    Moved();
  }
  READABLE const Quaternion& LocalRotation() const { return mLocalRotation; }
  void SetLocalRotation(const Quaternion& rotation) {
    mLocalRotation = rotation;
    Moved();
  }
  READABLE const Vector3& LocalScale() const { return mLocalScale; }
  void SetLocalScale(const Vector3& scale) {
    mLocalScale = scale;
    Moved();
  }
  READABLE Vector3 LocalAngles() const { return ToEuler(mLocalRotation); }
  void SetLocalAngles(const Vector3& degrees) { SetLocalRotation(FromEuler(degrees)); }

  READABLE Vector3 Position() const;
  void SetPosition(const Vector3& position);
  READABLE Quaternion Rotation() const;
  void SetRotation(const Quaternion& rotation);
  READABLE Vector3 Angles() const { return ToEuler(Rotation()); }
  void SetAngles(const Vector3& degrees) { SetRotation(FromEuler(degrees)); }
  READABLE Vector3 Scale() const;  // exact as long as no turned parent is scaled unevenly
  READABLE Vector3 Forward() const { return Rotation() * kForward; }
  READABLE Vector3 Right() const { return Rotation() * Vector3(1, 0, 0); }
  void LookAt(const Vector3& point);  // upright; a point at its own place leaves it as it is

  // Between this transform's space and the world.
  Vector3 PointToWorld(const Vector3& point) const;
  Vector3 PointToLocal(const Vector3& point) const;
  HIDDEN Matrix LocalToWorld() const;

  // This component of the object gets OnMoved, once, when its place in the world next changes.
  HIDDEN void WatchPlace(Component& watcher);

 protected:
  virtual void TakePlaceOf(Transform& other);
  virtual void OnMovedInTree(Transform* /*formerParent*/) {}  // to another parent, or among its siblings

 private:
  friend class SceneObject;

  bool HasWatchers() const { return mWatcher || mWatchedBelow; }
  void Moved() {
    if (HasWatchers()) TellWatchers();
  }
  void TellWatchers();
  void ForgetWatchedChild();
  void ForgetWatcher(const Component& leaving);

  Transform* mParent = nullptr;
  Vector3 mLocalPosition{0};
  Quaternion mLocalRotation{kNoRotation};
  Vector3 mLocalScale{1};
  Component* mWatcher = nullptr;  // the transform itself when there are several
  // The child that is watched or has watched ones below it; the transform itself when there are several.
  // Above a transform with watchers, all have some.
  Transform* mWatchedBelow = nullptr;
  std::vector<Own<SceneObject>> mChildren;
};

}  // namespace engine
