/*
 * Gives clips their effect: one samples an animation at the clip's own time, the other switches an
 * object on and off.
 */
#include "engine/cutscene/CutsceneClips.h"

#include "engine/scene/SceneObject.h"

namespace engine {

void AnimateClip::OnShow(float from, float to) {
  Ref<SceneObject> actor = Actor();
  Own<AnimationClip> clip = animation;
  if (!actor || !clip) return;
  bool loops = clip->loop && clip->length > 0;
  float lap = loops ? std::floor(to / clip->length) * clip->length : 0;  // when the present one began
  clip->Sample(actor->GetTransform(), std::min(to - lap, clip->length));
  if (to <= from) return;
  // The old lap's tail comes first: at length 2, a step from 3.5 to 4.5 calls events from 1.5 to
  // 2, then from -0.5 to 0.5.
  if (lap > 0 && from < lap) clip->CallEvents(actor->GetTransform(), from - lap + clip->length, clip->length);
  // An event just called may have destroyed the actor.
  if (actor) clip->CallEvents(actor->GetTransform(), from - lap, to - lap);
}

void ActivateClip::Activate(bool active) const {
  if (SceneObject* shown = object ? object.Get() : Actor()) shown->SetActive(active);
}

}  // namespace engine
