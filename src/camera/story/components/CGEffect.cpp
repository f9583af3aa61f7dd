/*
 * Compares its own flag with the story player's CGPausing on each frame, and acts only when they
 * differ. The particle systems are thus paused or played once per change.
 */
#include "camera/story/components/CGEffect.h"

#include "camera/story/StoryPlayManager.h"
#include "engine/render/ParticleSystem.h"
#include "engine/scene/SceneObject.h"

namespace game {

void CGEffect::OnFirstFrame() {
  PATCHABLE(this);
  std::vector<ParticleSystem*> found = GetSceneObject().GetAll<ParticleSystem>();
  ps.assign(found.begin(), found.end());
}

void CGEffect::OnFrame() {
  PATCHABLE(this);
  if (!StoryPlayManager::Instance || StoryPlayManager::Instance->CGPausing == mPause) return;
  mPause = !mPause;
  // The list dates from the first frame, so some systems may be gone by now.
  for (const Ref<ParticleSystem>& particles : ps)
    if (particles) mPause ? particles->Pause() : particles->Play();
}

}  // namespace game
