/*
 * Places objects in a tree and converts between local and world space. Only local values are
 * stored; world values are worked out on demand by going up through the parents, and the world
 * setters turn their argument into a local value first. Changes of place reach watchers through
 * marks that lead from a moved transform down to the watching components. A mark is used up when
 * it is followed, so a move that nobody below watches costs one check.
 */
#include "engine/scene/Transform.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/core/Error.h"
#include "engine/scene/SceneObject.h"

namespace engine {

// The world place is read before MoveBelow, because the same calls give other results under the
// new parent. Without keepWorldPlace the local values stay, so the object moves along with its new
// parent.
void Transform::SetParent(Transform* parent, bool keepWorldPlace) {
  if (parent == mParent) return;
  // Refused before anything changes: a loop of parents would never let the walks up the tree end.
  // IsChildOf also covers the transform itself.
  if (parent && parent->IsChildOf(*this))
    throw Error("'{}' can't be moved below itself", GetSceneObject().Name());
  Vector3 position = Position();
  Quaternion rotation = Rotation();
  Vector3 scale = Scale();

  GetSceneObject().MoveBelow(parent);

  if (!keepWorldPlace) return;
  SetPosition(position);
  SetRotation(rotation);
  Vector3 parentScale = mParent ? mParent->Scale() : Vector3(1);
  // A world scale of 2 below a parent of scale 4 becomes 0.5. Below a scale of 0 no local value
  // could restore it, so 0 avoids the division.
  for (int i = 0; i < 3; ++i) mLocalScale[i] = parentScale[i] != 0 ? scale[i] / parentScale[i] : 0;
}

Transform& Transform::Child(int index) const {
  // A negative index becomes a huge size_t, so this one comparison refuses it as well.
  if (size_t(index) >= mChildren.size()) throw Error("'{}' has no child {}", GetSceneObject().Name(), index);
  return mChildren[index]->GetTransform();
}

// Siblings may share a name, so a failed search below one goes on with the next: "a/b" is found
// even if only the second "a" has a "b".
Transform* Transform::FindChild(std::string_view path) const {
  std::string_view name = path.substr(0, path.find('/'));
  for (const Own<SceneObject>& child : mChildren) {
    if (child->Name() != name) continue;
    if (name.size() == path.size()) return &child->GetTransform();
    if (Transform* found = child->GetTransform().FindChild(path.substr(name.size() + 1))) return found;
  }
  return nullptr;
}

bool Transform::IsChildOf(const Transform& other) const {
  for (const Transform* at = this; at; at = at->mParent)
    if (at == &other) return true;
  return false;
}

// Every root gives 0, as only children of a parent are counted here.
int Transform::SiblingIndex() const {
  if (!mParent) return 0;
  auto& siblings = mParent->mChildren;
  return int(std::ranges::find(siblings, &GetSceneObject(), &Own<SceneObject>::Get) - siblings.begin());
}

void Transform::SetSiblingIndex(int index) {
  if (!mParent) return;
  auto& siblings = mParent->mChildren;
  auto from = siblings.begin() + SiblingIndex();
  auto to = siblings.begin() + std::clamp(index, 0, int(siblings.size()) - 1);
  // The objects in between close the gap and keep their order: moving A to index 2 in A B C D
  // gives B C A D.
  if (from < to) {
    std::rotate(from, from + 1, to + 1);
  } else {
    std::rotate(to, from, from + 1);
  }
  OnMovedInTree(mParent);
}

Vector3 Transform::Position() const {
  return mParent ? mParent->PointToWorld(mLocalPosition) : mLocalPosition;
}

void Transform::SetPosition(const Vector3& position) {
  SetLocalPosition(mParent ? mParent->PointToLocal(position) : position);
}

Quaternion Transform::Rotation() const {
  return mParent ? mParent->Rotation() * mLocalRotation : mLocalRotation;
}

void Transform::SetRotation(const Quaternion& rotation) {
  SetLocalRotation(mParent ? glm::inverse(mParent->Rotation()) * rotation : rotation);
}

void Transform::LookAt(const Vector3& point) {
  Vector3 direction = point - Position();
  if (direction != Vector3(0)) SetRotation(LookAlong(direction));
}

Vector3 Transform::Scale() const {
  return mParent ? mParent->Scale() * mLocalScale : mLocalScale;
}

// Scales, then turns, then shifts, and hands the result to the parent. PointToLocal undoes this in
// reverse, beginning with the outermost parent.
Vector3 Transform::PointToWorld(const Vector3& point) const {
  Vector3 inParent = mLocalPosition + mLocalRotation * (mLocalScale * point);
  return mParent ? mParent->PointToWorld(inParent) : inParent;
}

Vector3 Transform::PointToLocal(const Vector3& point) const {
  Vector3 inParent = mParent ? mParent->PointToLocal(point) : point;
  Vector3 turned = glm::inverse(mLocalRotation) * (inParent - mLocalPosition);
  // An axis scaled to 0 has lost its coordinate, so it becomes 0 instead of a division by zero.
  for (int i = 0; i < 3; ++i) turned[i] = mLocalScale[i] != 0 ? turned[i] / mLocalScale[i] : 0;
  return turned;
}

Matrix Transform::LocalToWorld() const {
  Matrix local = glm::translate(Matrix(1), mLocalPosition) * glm::mat4_cast(mLocalRotation);
  local = glm::scale(local, mLocalScale);
  return mParent ? mParent->LocalToWorld() * local : local;
}

// Marks the way from the root down to this transform. The walk up ends at the first parent that
// had watchers before, since everything above it is marked already; hence HasWatchers is asked
// before each mark is set. A second watcher or a second watched child turns the mark into the
// transform itself, which stands for all of them.
void Transform::WatchPlace(Component& watcher) {
  bool isKnownAbove = HasWatchers();
  mWatcher = !mWatcher || mWatcher == &watcher ? &watcher : this;
  for (Transform* at = this; !isKnownAbove && at->mParent; at = at->mParent) {
    Transform& parent = *at->mParent;
    isKnownAbove = parent.HasWatchers();
    parent.mWatchedBelow = !parent.mWatchedBelow || parent.mWatchedBelow == at ? at : &parent;
  }
}

// Both marks are cleared before anyone is told, so a watcher that calls WatchPlace again from
// OnMoved is registered for the next move. With several watchers, every component of the object
// gets OnMoved, including those that didn't ask.
void Transform::TellWatchers() {
  Transform* below = std::exchange(mWatchedBelow, nullptr);
  Component* watcher = std::exchange(mWatcher, nullptr);
  if (watcher == this) {
    for (const Own<Component>& component : GetSceneObject().Components()) component->OnMoved();
  } else if (watcher) {
    watcher->OnMoved();
  }
  if (below == this) {
    for (const Own<SceneObject>& child : mChildren) child->GetTransform().Moved();
  } else if (below) {
    below->Moved();
  }
}

// Before a child leaves or is replaced.
void Transform::ForgetWatchedChild() {
  // The mark may point at the child that goes away. Pointing at itself makes the next move ask all
  // children that are there then.
  if (mWatchedBelow) mWatchedBelow = this;
}

void Transform::ForgetWatcher(const Component& leaving) {
  if (mWatcher == &leaving) mWatcher = nullptr;
}

// Marks by which the other transform meant itself have to mean this one now. The parent's mark may
// still point at the other transform, so it is widened to all children, and the children get their
// new parent.
void Transform::TakePlaceOf(Transform& other) {
  mWatcher = other.mWatcher == &other ? this : other.mWatcher;
  mWatchedBelow = other.mWatchedBelow == &other ? this : other.mWatchedBelow;
  mParent = other.mParent;
  if (mParent) mParent->ForgetWatchedChild();
  mChildren = std::move(other.mChildren);
  for (Own<SceneObject>& child : mChildren) child->GetTransform().mParent = this;
  mLocalPosition = other.mLocalPosition;
  mLocalRotation = other.mLocalRotation;
  mLocalScale = other.mLocalScale;
}

}  // namespace engine
