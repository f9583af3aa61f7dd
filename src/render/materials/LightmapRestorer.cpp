/*
 * Copies a lightmap index and region to the mesh renderer, on creation or on request. A source
 * renderer is read at that moment, so a later change to it needs another call.
 */
#include "render/materials/LightmapRestorer.h"

#include "engine/render/MeshRenderer.h"
#include "engine/scene/SceneObject.h"

namespace game {

void LightmapRestorer::OnCreated() {
  PATCHABLE(this);
  UpdateLightmapData();
}

void LightmapRestorer::UpdateLightmapData() {
  PATCHABLE(this);
  if (lightmapIndex != -1 || srcMR) UpdateMeshRenderer();
}

void LightmapRestorer::UpdateMeshRenderer() {
  PATCHABLE(this);
  auto* renderer = GetSceneObject().Get<MeshRenderer>();
  if (!renderer || (lightmapIndex == -1 && !srcMR)) return;
  renderer->lightmapIndex = srcMR ? srcMR->lightmapIndex : lightmapIndex;
  renderer->lightmapRegion = srcMR ? srcMR->lightmapRegion : lightmapScaleOffset;
}

}  // namespace game
