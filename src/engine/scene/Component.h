#pragma once

#include <cstdint>

#include "engine/core/Markers.h"
#include "engine/core/Object.h"

namespace engine {

class Routine;
class SceneObject;
class Transform;

// The life calls that the loop makes from a list of the components that have them.
enum class HIDDEN LoopCall : uint8_t {
  FirstFrame,
  Frame,
  Animation,
  AfterFrame,
  PhysicsStep,
  Paused,
  Quit,
  Count
};

// Behaviour or data of a scene object. The scene owns it; everybody else holds a Ref.
class Component : public Object {
 public:
  Component() = default;
  ~Component() override;

  // An error before it belongs to one: a script that replaces a constructor gets to see it.
  READABLE SceneObject& GetSceneObject() const {
    if (!mSceneObject) [[unlikely]]
      ThrowAbsent("the component's scene object");
    return *mSceneObject;
  }
  READABLE Transform& GetTransform() const;

  READABLE bool Enabled() const { return mEnabled; }
  void SetEnabled(bool enabled);
  // Enabled, on an object that is active with all its parents.
  READABLE bool IsRunning() const { return mRunning; }

  // Runs the routine up to its first wait now, and on over later frames until it or the component ends, or
  // the object is deactivated.
  HIDDEN void Start(Routine routine);
  HIDDEN void StopRoutines();

  // The life calls, in their order. An override is all it takes to get one. Errors that they raise are
  // logged.
  HIDDEN virtual void OnAdded() {}    // inside the add, also in a template
  HIDDEN virtual void OnCreated() {}  // inside the add, or when the object first becomes active
  HIDDEN virtual void OnEnabled() {}
  HIDDEN virtual void OnFirstFrame() {}
  HIDDEN virtual void OnPhysicsStep() {}
  HIDDEN virtual void OnFrame() {}
  HIDDEN virtual void OnAnimationPass() {}
  HIDDEN virtual void OnAfterFrame() {}
  HIDDEN virtual void OnPaused(bool) {}
  HIDDEN virtual void OnDisabled() {}
  HIDDEN virtual void OnQuit() {}
  HIDDEN virtual void OnDestroyed() {}  // the object's other components and its children are still there

  // A copy gets the original's public fields by itself; what lies behind properties it takes here.
  HIDDEN virtual void OnCopied(const Component& /*original*/) {}
  // The answer to Transform::WatchPlace. It comes amid the change: take a note, and do the work later.
  HIDDEN virtual void OnMoved() {}

 private:
  friend class LoopLists;
  friend class SceneObject;

  // Brings the component in line with its object's state and its own, with the life calls that this means.
  void Follow();
  void SetRunning(bool running);
  void Leave();   // the last life calls
  void Retire();  // and the end of all references

  SceneObject* mSceneObject = nullptr;
  uint64_t mListed = 0;  // its number in the loop's lists
  uint8_t mCalls = 0;    // a bit for each LoopCall that the class has
  bool mEnabled = true;
  bool mCreated = false;
  bool mRunning = false;
  bool mHadFirstFrame = false;
};

// Which of the listed life calls T overrides.
template <class T>
constexpr uint8_t LoopCallsOf() {
  auto bit = [](bool overridden, LoopCall call) { return overridden << int(call); };
  using Plain = void (Component::*)();
  return uint8_t(bit(!std::is_same_v<decltype(&T::OnFirstFrame), Plain>, LoopCall::FirstFrame) |
                 bit(!std::is_same_v<decltype(&T::OnFrame), Plain>, LoopCall::Frame) |
                 bit(!std::is_same_v<decltype(&T::OnAnimationPass), Plain>, LoopCall::Animation) |
                 bit(!std::is_same_v<decltype(&T::OnAfterFrame), Plain>, LoopCall::AfterFrame) |
                 bit(!std::is_same_v<decltype(&T::OnPhysicsStep), Plain>, LoopCall::PhysicsStep) |
                 bit(!std::is_same_v<decltype(&T::OnPaused), void (Component::*)(bool)>, LoopCall::Paused) |
                 bit(!std::is_same_v<decltype(&T::OnQuit), Plain>, LoopCall::Quit));
}

}  // namespace engine
