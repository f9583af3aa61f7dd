/*
 * Moves a component through its life calls as its object and its own switch change. Follow
 * compares the two and SetRunning carries out the change, including the entry in the loop's lists;
 * Leave and Retire end it.
 */
#include "engine/scene/Component.h"

#include "engine/scene/LoopLists.h"
#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"

namespace engine {

Component::~Component() = default;

Transform& Component::GetTransform() const {
  return GetSceneObject().GetTransform();
}

void Component::SetEnabled(bool enabled) {
  if (mEnabled == enabled) return;
  mEnabled = enabled;
  // Before it belongs to an object only the flag is kept, for Follow to read later.
  if (mSceneObject) Follow();
}

void Component::Start(Routine routine) {
  Routines::Start(*this, std::move(routine));
}

void Component::StopRoutines() {
  Routines::Stop(*this);
}

void Component::Follow() {
  bool active = mSceneObject->IsInScene() && mSceneObject->IsActive();
  if (active && !mCreated) {
    // Set before the call, so that a Follow from inside OnCreated doesn't create it twice.
    mCreated = true;
    LoopLists::Guarded([&] { OnCreated(); });
    active = mSceneObject->IsActive();  // its creation may have ended that
  }
  // Disabling the component alone doesn't come here, so its routines go on.
  if (!active) Routines::StopInactive(*this);
  SetRunning(active && mEnabled && mCreated);
}

void Component::SetRunning(bool running) {
  if (mRunning == running) return;
  mRunning = running;
  if (running) {
    // Listed before the call: if OnEnabled disables the component, the nested change finds the
    // entry and removes it.
    LoopLists::Add(*this);
    LoopLists::Guarded([&] { OnEnabled(); });
  } else {
    LoopLists::Remove(*this);
    LoopLists::Guarded([&] { OnDisabled(); });
  }
}

void Component::Leave() {
  mEnabled = false;  // for good: its creation may still be under way
  SetRunning(false);
  if (mCreated) LoopLists::Guarded([&] { OnDestroyed(); });
  // Last, so that routines started by the calls above end too.
  StopRoutines();
}

void Component::Retire() {
  Leave();
  EndReferences();
}

}  // namespace engine
