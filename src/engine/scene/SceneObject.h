#pragma once

#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/core/Markers.h"
#include "engine/core/Object.h"
#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"

namespace engine {

class Value;

// A node of the scene: a name, a place and components. The scene owns it through its parent.
class SceneObject : public Object {
 public:
  // A new object in the running scene, at its roots or below a parent.
  static SceneObject& Create(std::string name, Transform* parent = nullptr);
  // A copy, with all children and components, of an object or of a template that is in no scene. References
  // within the original become references within the copy.
  static SceneObject& Copy(const SceneObject& original, Transform* parent = nullptr);
  // The first active object with this name, or at this path of names separated by "/"; null when there is
  // none.
  static SceneObject* Find(std::string_view path);
  static SceneObject* FindWithTag(std::string_view tag);

  ~SceneObject() override;

  READABLE const std::string& Name() const { return mName; }
  void SetName(std::string name) { mName = std::move(name); }
  READABLE const std::string& Tag() const { return mTag; }
  void SetTag(std::string tag) { mTag = std::move(tag); }
  READABLE int Layer() const { return mLayer; }
  void SetLayer(int layer) {
    if (std::exchange(mLayer, layer) == layer) return;
    ++sLayerChanges;
    mTransform->Moved();  // colliders go by layers
  }
  HIDDEN static uint32_t LayerChanges() { return sLayerChanges; }  // how many there have been, of any object

  READABLE bool IsSelfActive() const { return mSelfActive; }
  READABLE bool IsActive() const { return mActive; }  // with all its parents
  void SetActive(bool active);
  READABLE bool IsInScene() const { return mInScene; }  // false for a template

  READABLE Transform& GetTransform() const { return *mTransform; }

  // Components: by type, or by the name of their type. Get returns null when there is none.
  template <class T>
  T& Add() {
    Own<T> component = Make<T>();
    T& added = *component;
    Attach(std::move(component), LoopCallsOf<T>());
    return added;
  }
  template <class T>
  T* Get() const {
    for (const Own<Component>& component : mComponents)
      if (T* wanted = dynamic_cast<T*>(component.Get())) return wanted;
    return nullptr;
  }
  template <class T>
  HIDDEN T& GetOrAdd() {
    T* component = Get<T>();
    return component ? *component : Add<T>();
  }
  // On the object itself or on its children, depth first; inactive ones only when asked for.
  template <class T>
  HIDDEN std::vector<T*> GetAll(bool inactiveToo = false) const {
    std::vector<T*> found;
    if (inactiveToo || mActive) Collect(found, inactiveToo);
    return found;
  }
  template <class T>
  HIDDEN T* GetInChildren(bool inactiveToo = false) const {
    std::vector<T*> found = GetAll<T>(inactiveToo);
    return found.empty() ? nullptr : found.front();
  }
  template <class T>
  HIDDEN T* GetInParents() const {
    for (const Transform* at = mTransform; at; at = at->Parent())
      if (T* found = at->GetSceneObject().template Get<T>()) return found;
    return nullptr;
  }
  Component& Add(std::string_view typeName);
  Component* Get(std::string_view typeName) const;
  const std::vector<Own<Component>>& Components() const { return mComponents; }

  // Calls an operation by name on every component that has it; false when none does.
  bool Send(std::string_view operation);
  bool Send(std::string_view operation, const Value& argument);

  // Keeps the object, or the root above it, when another scene replaces this one.
  void SurviveSceneLoads();

  // Ends the object with all its children at the end of the frame, or at once. References then read as
  // absent.
  HIDDEN void Destroy();
  HIDDEN void DestroyNow();
  // The same for one component.
  HIDDEN static void Destroy(Component& component);
  HIDDEN static void DestroyNow(Component& component);

 private:
  friend class Transform;
  friend class Scenes;
  friend class ObjectTree;
  friend struct TreeCopy;
  template <class T, class... Arguments>
  friend Own<T> Make(Arguments&&...);

  explicit SceneObject(std::string name);  // outside any scene

  void Attach(Own<Component> component, uint8_t loopCalls);
  void MoveBelow(Transform* parent);
  void Adopt(Own<SceneObject> child);  // while both are outside any scene
  Own<SceneObject> Detach();
  void EnterScene();
  void FollowParent();  // recomputes the inherited active state, here and below
  void Retire();

  template <class T>
  void Collect(std::vector<T*>& found, bool inactiveToo) const {
    // By their own states: while a parent gets its life calls, its children haven't followed it yet.
    if (!inactiveToo && !mSelfActive) return;
    for (const Own<Component>& component : mComponents)
      if (T* wanted = dynamic_cast<T*>(component.Get())) found.push_back(wanted);
    for (int i = 0; i < mTransform->ChildCount(); ++i)
      mTransform->Child(i).GetSceneObject().Collect(found, inactiveToo);
  }

  std::string mName;
  std::string mTag;
  int mLayer = 0;
  static inline uint32_t sLayerChanges = 0;
  bool mSelfActive = true;
  bool mActive = false;
  bool mInScene = false;
  bool mSurvives = false;
  bool mEnding = false;
  bool mLeaving = false;  // the end is under way
  uint32_t mRootIndex = 0;
  Transform* mTransform = nullptr;
  std::vector<Own<Component>> mComponents;
  Own<Object> mAssets;  // those that authored fields refer to
};

}  // namespace engine
