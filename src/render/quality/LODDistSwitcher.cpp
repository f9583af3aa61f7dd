/*
 * Gives the renderer, while it is visible, the mesh that suits its distance from the main camera.
 */
#include "render/quality/LODDistSwitcher.h"

#include "engine/render/Camera.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/scene/SceneObject.h"

namespace game {

void LODDistSwitcher::ComputeLODLevel() {
  PATCHABLE(this);
  if (!smr || !smr->IsVisible()) return;
  size_t level = 0;
  if (Camera* camera = Camera::Main(); lodEnabled && camera) {
    float distance = glm::distance(camera->GetTransform().Position(), GetTransform().Position());
    // The last threshold reached decides: with lodDist {10, 20}, a distance of 20 gives level 2.
    for (size_t i = 0; i < lodDist.size(); ++i)
      if (distance >= lodDist[i]) level = i + 1;
  }
  if (level < lodMeshes.size()) smr->mesh = lodMeshes[level];
}

}  // namespace game
