/*
 * Takes objects through their life: made outside any scene, placed in the tree, entered into the
 * scene, switched on and off, and ended. The tree holds an object in its parent's children or in
 * the list of roots, and MoveBelow and Detach hand that hold over. Active state is worked out in
 * FollowParent, whose life calls may change the tree, so such walks go by index. Ended objects and
 * components are handed to Scenes::Bury instead of being freed on the spot.
 */
#include "engine/scene/SceneObject.h"

#include "engine/core/Error.h"
#include "engine/core/classes/ClassInfo.h"
#include "engine/scene/Scenes.h"

namespace engine {

SceneObject::SceneObject(std::string name) : mName(std::move(name)) {
  Add<Transform>();
}

SceneObject::~SceneObject() = default;

SceneObject& SceneObject::Create(std::string name, Transform* parent) {
  Own<SceneObject> object = Make<SceneObject>(std::move(name));
  SceneObject& created = *object;
  // The object gets its place first. It isn't in the scene yet, so this starts no life calls;
  // EnterScene does, with the parent already known.
  created.MoveBelow(parent);
  created.EnterScene();
  return created;
}

SceneObject* SceneObject::Find(std::string_view path) {
  return Scenes::Find(path);
}

SceneObject* SceneObject::FindWithTag(std::string_view tag) {
  return Scenes::FindIf([&](const SceneObject& object) { return object.mTag == tag; });
}

void SceneObject::SetActive(bool active) {
  if (mSelfActive == active) return;
  mSelfActive = active;
  FollowParent();
}

Component& SceneObject::Add(std::string_view typeName) {
  const ClassInfo* info = ClassInfo::Find(typeName);
  if (!info || !info->add) throw Error("there is no component type '{}' to add to '{}'", typeName, mName);
  return info->add(*this);
}

Component* SceneObject::Get(std::string_view typeName) const {
  for (const Own<Component>& component : mComponents)
    for (const ClassInfo* info = ClassInfo::Find(typeid(*component.Get())); info; info = info->Base())
      if (info->name == typeName) return component.Get();
  return nullptr;
}

void SceneObject::Attach(Own<Component> component, uint8_t loopCalls) {
  component->mSceneObject = this;
  component->mCalls = loopCalls;
  Component* added = component.Get();
  if (Transform* transform = dynamic_cast<Transform*>(added)) {
    // A second transform replaces the first and keeps the front slot, so an object has exactly
    // one. The old one is buried, as callers may still be using it.
    if (mTransform) {
      transform->TakePlaceOf(*mTransform);
      mTransform->Retire();
      Scenes::Bury(std::move(mComponents.front()));
      mComponents.front() = std::move(component);
    } else {
      mComponents.push_back(std::move(component));
    }
    mTransform = transform;
  } else {
    mComponents.push_back(std::move(component));
  }
  added->OnAdded();
  // Outside a scene the component waits until FollowParent finds the object active.
  if (mInScene) added->Follow();
}

bool SceneObject::Send(std::string_view operation) {
  return Send(operation, Value());
}

bool SceneObject::Send(std::string_view operation, const Value& argument) {
  bool received = false;
  // The size is read anew each time, as an operation may add components. With |= the call is made
  // even after another component has received it.
  for (size_t i = 0; i < mComponents.size(); ++i)
    received |= CallByName(*mComponents[i], operation, argument);
  return received;
}

void SceneObject::SurviveSceneLoads() {
  // Loading a scene looks at this mark on roots only. It stays with the present root if the object
  // is moved elsewhere later.
  Transform* root = mTransform;
  while (root->mParent) root = root->mParent;
  root->GetSceneObject().mSurvives = true;
}

void SceneObject::MoveBelow(Transform* parent) {
  if (mLeaving) return;
  Transform* formerParent = mTransform->mParent;
  // Detach finds the old list through mParent, so it must run before that changes. It gives null
  // for a new object that nothing in the tree holds yet.
  Own<SceneObject> self = Detach();
  if (!self) self = Own<SceneObject>(this);
  mTransform->mParent = parent;
  mTransform->Moved();
  if (parent) {
    parent->mChildren.push_back(std::move(self));
  } else {
    Scenes::AddRoot(std::move(self));
  }
  mTransform->OnMovedInTree(formerParent);
  // Last, when the tree is consistent again, since life calls may look at it. An active object
  // moved below an inactive parent is switched off here.
  FollowParent();
}

// Does without Detach and life calls, so the child may not have a parent yet.
void SceneObject::Adopt(Own<SceneObject> child) {
  child->mTransform->mParent = mTransform;
  mTransform->mChildren.push_back(std::move(child));
}

Own<SceneObject> SceneObject::Detach() {
  Transform* parent = mTransform->mParent;
  if (!parent) return mInScene ? Scenes::RemoveRoot(*this) : nullptr;
  parent->ForgetWatchedChild();
  auto& siblings = parent->mChildren;
  auto place = std::ranges::find(siblings, this, &Own<SceneObject>::Get);
  Own<SceneObject> self = std::move(*place);
  siblings.erase(place);
  mTransform->mParent = nullptr;
  return self;
}

void SceneObject::EnterScene() {
  // Marks the whole tree before any life call runs, so a component that wakes finds the objects
  // below it in the scene too.
  std::vector<SceneObject*> entering{this};
  for (size_t i = 0; i < entering.size(); ++i) {
    entering[i]->mInScene = true;
    for (const Own<SceneObject>& child : entering[i]->mTransform->mChildren) entering.push_back(child.Get());
  }
  FollowParent();
}

void SceneObject::FollowParent() {
  const Transform* parent = mTransform->mParent;
  bool active = mInScene && mSelfActive && (!parent || parent->GetSceneObject().mActive);
  if (active == mActive) return;
  // Set before the visits. If a life call flips the state back, the nested call has already
  // brought the others along, and the loops here stop because mActive no longer equals active.
  mActive = active;
  // Life calls may add, remove or move what is being visited.
  for (size_t i = 0; i < mComponents.size() && mActive == active; ++i) {
    Own<Component> component = mComponents[i];
    component->Follow();
  }
  for (size_t i = 0; i < mTransform->mChildren.size() && mActive == active; ++i) {
    Own<SceneObject> child = mTransform->mChildren[i];
    child->FollowParent();
  }
}

void SceneObject::Destroy() {
  if (mEnding) return;
  // Keeps repeated calls from queueing the object twice.
  mEnding = true;
  Scenes::EndLater(*this);
}

void SceneObject::DestroyNow() {
  if (mLeaving) return;
  mTransform->OnMovedInTree(mTransform->mParent);  // while it still knows the parent that it leaves
  // Out of the tree before Retire, so searches made by its last life calls don't find it there.
  Own<SceneObject> self = Detach();
  Retire();
  Scenes::Bury(std::move(self));
}

// The methods here use mTransform without a null check, so it can't be ended alone.
static void RefuseTransform(const Component& component) {
  if (&component == &component.GetTransform())
    throw Error("the transform of '{}' ends only with it", component.GetSceneObject().Name());
}

void SceneObject::Destroy(Component& component) {
  RefuseTransform(component);
  Scenes::EndLater(component);
}

void SceneObject::DestroyNow(Component& component) {
  RefuseTransform(component);
  SceneObject& object = component.GetSceneObject();
  auto place = std::ranges::find(object.mComponents, &component, &Own<Component>::Get);
  if (place == object.mComponents.end() || object.mLeaving) return;  // its end is under way
  // Taken off the list first, so that Get no longer finds it during its last calls, while self
  // keeps it alive.
  Own<Component> self = std::move(*place);
  object.mComponents.erase(place);
  object.mTransform->ForgetWatcher(component);
  component.Retire();
  Scenes::Bury(std::move(self));
}

void SceneObject::Retire() {
  mLeaving = true;
  mSelfActive = false;
  FollowParent();
  for (size_t i = 0; i < mComponents.size(); ++i) mComponents[i]->Leave();
  for (size_t i = 0; i < mTransform->mChildren.size(); ++i) mTransform->mChildren[i]->Retire();
  // References end after the children have retired, so last calls below can still follow those to
  // this object.
  for (const Own<Component>& component : mComponents) component->EndReferences();
  EndReferences();
}

}  // namespace engine
