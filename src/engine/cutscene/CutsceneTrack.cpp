/*
 * Turns each step of time into the begins, shows and ends of clips. Enter sorts the clips by start
 * and lends them the group through which they find their actor; Advance walks them in playing
 * order, backwards in reverse; Leave ends those still within.
 */
#include "engine/cutscene/CutsceneTrack.h"

#include "engine/cutscene/CutsceneGroup.h"
#include "engine/scene/SceneObject.h"

namespace engine {

SceneObject* CutsceneClip::Actor() const {
  return mGroup ? mGroup->actor.Get() : nullptr;
}

CutsceneGroup* CutsceneTrack::Group() const {
  return mGroup.Get();
}

std::vector<CutsceneClip*> CutsceneTrack::Clips() const {
  std::vector<CutsceneClip*> clips = GetSceneObject().GetAll<CutsceneClip>();
  std::ranges::stable_sort(clips, {}, &CutsceneClip::start);
  return clips;
}

void CutsceneTrack::Enter(CutsceneGroup& group) {
  mGroup = &group;
  for (CutsceneClip* clip : Clips()) {
    clip->mGroup = &group;
    mClips.push_back(clip);
  }
  OnEnter();
}

void CutsceneTrack::Advance(float from, float to) {
  bool reverse = to < from;
  for (size_t i = 0; i < mClips.size(); ++i) {
    CutsceneClip* clip = mClips[reverse ? mClips.size() - 1 - i : i].Get();
    if (!clip) continue;
    float end = clip->start + clip->length;
    // The end that time comes from is excluded: forward, a clip from 2 to 3 is reached by a step
    // from 1.9 to 2, but not by one from 3 to 3.1.
    bool reached = reverse ? from > clip->start && to <= end : from < end && to >= clip->start;
    if (!clip->mWithin && !reached) continue;
    if (!std::exchange(clip->mWithin, true)) clip->OnBegin(reverse);
    // OnBegin may have stopped the cutscene, in which case Leave has already ended the clip. A
    // step beyond the clip shows its last moment.
    if (clip->mWithin)
      clip->OnShow(from - clip->start, std::clamp(to, clip->start, std::max(end, clip->start)) - clip->start);
    bool passed = reverse ? to <= clip->start : to >= end;
    if (passed && std::exchange(clip->mWithin, false)) clip->OnEnd();
  }
}

void CutsceneTrack::Leave() {
  for (const Ref<CutsceneClip>& clip : std::exchange(mClips, {}))
    if (clip && std::exchange(clip->mWithin, false)) clip->OnEnd();
  mGroup = nullptr;
}

}  // namespace engine
