#pragma once

#include "engine/core/classes/TypeName.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"

namespace game {

// The base of a component that exists once, and that the first who asks for it finds in the scene or makes:
//
//   class Tracker : public MonoSingleton<Tracker> {};
//   Tracker::Instance().Track(role);
//
// The managers on "Launch" don't need it: Main adds them.
template <class T>
class HIDDEN MonoSingleton : public Component {
 public:
  static T& Instance() {
    if (!mInstance) {
      const SceneObject* found = Scenes::FindIf([](const SceneObject& object) { return object.Get<T>(); });
      T* instance =
          found ? found->Get<T>() : &SceneObject::Create(std::string(TypeName<T>())).template Add<T>();
      mInstance = instance;
    }
    return *mInstance;
  }

  void Startup() {}
  // Puts the component's object below `obj`, which may be missing.
  virtual void Init(SceneObject* obj, bool nodestory, bool) {
    if (!obj) return;
    if (nodestory) obj->SurviveSceneLoads();
    GetTransform().SetParent(&obj->GetTransform());
  }
  void DestroySelf() {
    Dispose();
    mInstance = nullptr;
    GetSceneObject().DestroyNow();
  }
  virtual void Dispose() {}  // releases what the class holds

  void OnCreated() override {
    if (!mInstance) mInstance = static_cast<T*>(this);
    GetSceneObject().SurviveSceneLoads();
  }

 private:
  static inline Ref<T> mInstance;
};

}  // namespace game
