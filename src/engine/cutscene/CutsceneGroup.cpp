/*
 * Readies an actor for the tracks of a group, passes them the time and tidies up afterwards. Enter
 * remembers the authored actor, may cast another and place it, and only then enters the tracks, so
 * they start with the final actor. Leave ends the tracks before it destroys the copy they play on.
 */
#include "engine/cutscene/CutsceneGroup.h"

#include "engine/cutscene/CutsceneTrack.h"
#include "engine/scene/SceneObject.h"

namespace engine {

void CutsceneGroup::Enter() {
  mAuthoredActor = actor;
  // Where Cast answers false, the actor plays where it is, and the initial place isn't applied.
  if ((!playsOnCopy || Cast()) && actor && usesInitialPlace) {
    actor->GetTransform().SetLocalPosition(initialPosition);
    actor->GetTransform().SetLocalRotation(initialRotation);
  }
  for (CutsceneTrack* track : GetSceneObject().GetAll<CutsceneTrack>()) {
    mTracks.push_back(track);
    track->Enter(*this);
  }
}

// Whether it has an actor of its own now.
bool CutsceneGroup::Cast() {
  Casting casting = onCasting(*this);
  if (casting == Casting::AsIs || !actor) return false;
  if (casting == Casting::Copy) {
    originalActor = actor;
    actor = mCopy = &SceneObject::Copy(*originalActor, originalActor->GetTransform().Parent());
    mCopy->SetName(originalActor->Name());
  }
  // Below the cutscene when there is no other parent, so that it ends with it.
  Transform* parent =
      originalActor && originalActor->IsInScene() ? originalActor->GetTransform().Parent() : nullptr;
  // A given actor whose original has no parent in the scene stays under the parent it came with.
  if (parent || mCopy) actor->GetTransform().SetParent(parent ? parent : &GetTransform());
  actor->SetActive(true);
  return true;
}

void CutsceneGroup::Advance(float from, float to) {
  for (size_t i = 0; i < mTracks.size(); ++i)
    if (CutsceneTrack* track = mTracks[i].Get()) track->Advance(from, to);
}

void CutsceneGroup::Leave() {
  for (const Ref<CutsceneTrack>& track : std::exchange(mTracks, {}))
    if (track) track->Leave();
  if (mCopy) mCopy->Destroy();
  mCopy = originalActor = nullptr;
  costume = nullptr;
  // Puts back what casting replaced, so that the next Enter copies the authored actor again.
  if (playsOnCopy) actor = mAuthoredActor;
}

}  // namespace engine
