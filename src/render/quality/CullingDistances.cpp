/*
 * Multiplies the authored layer distances by cullingParam and writes them to the camera on the
 * same object. Enabling copies distances before the first Refresh, which scales that copy, so
 * repeated calls do not compound.
 */
#include "render/quality/CullingDistances.h"

#include "engine/render/Camera.h"
#include "engine/render/Layers.h"
#include "engine/scene/SceneObject.h"

namespace game {

void CullingDistances::OnEnabled() {
  PATCHABLE(this);
  constexpr size_t kMostEntries = 10;
  startDistances = distances;
  startDistances.resize(kMostEntries);
  Refresh();
}

void CullingDistances::OnDisabled() {
  PATCHABLE(this);
  if (auto* camera = GetSceneObject().Get<Camera>()) camera->layerDistances = {};
  // The next enabling takes these for the authored ones.
  std::copy_n(startDistances.begin(), std::min(startDistances.size(), distances.size()), distances.begin());
}

void CullingDistances::Refresh() {
  PATCHABLE(this);
  auto* camera = GetSceneObject().Get<Camera>();
  if (!camera) return;
  camera->layerDistances = {};
  // The shortest list bounds the loop: ten start distances, three layers and an enabledAmount of 5
  // give three entries.
  int count =
      std::min(enabledAmount, int(std::min({layers.size(), distances.size(), startDistances.size()})));
  for (int i = 0; i < count; ++i)
    if (Layers::Bit(layers[i]))
      camera->layerDistances[layers[i]] = distances[i] = startDistances[i] * cullingParam;
}

}  // namespace game
