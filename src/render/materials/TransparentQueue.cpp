/*
 * Adds the depth to the queue of the renderer's own material on creation, so that others with the
 * shared material keep their place.
 */
#include "render/materials/TransparentQueue.h"

#include "engine/render/MeshRenderer.h"
#include "engine/render/materials/Material.h"
#include "engine/scene/SceneObject.h"

namespace game {

void TransparentQueue::OnCreated() {
  PATCHABLE(this);
  auto* renderer = GetSceneObject().Get<MeshRenderer>();
  if (!renderer || !renderer->SharedMaterial()) return;
  Material* material = renderer->OwnMaterial();
  material->SetQueue(material->Queue() + depth);
}

}  // namespace game
