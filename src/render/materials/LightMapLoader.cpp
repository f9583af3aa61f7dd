/*
 * Adds the chosen set's lightmaps to the scene's list and points the renderers at them. Renderers
 * and infos are paired by position alone, so the hierarchy must keep the order that the set was
 * made for.
 */
#include "render/materials/LightMapLoader.h"

#include "engine/render/Atmosphere.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"

namespace game {

namespace {

// The place of each of the set's lightmaps among the scene's, to which the new ones are added.
std::vector<int> JoinSceneLightmaps(const LightMapAsset& set) {
  std::vector<Lightmap>& scene = Atmosphere::Current().lightmaps;
  // Taken before anything is added, so only earlier lightmaps are reused. With scene maps {A, B}
  // and a set of {B, C}, the slots are {1, 2}.
  auto known = std::ssize(scene);
  std::vector<int> slots;
  for (size_t i = 0; i < set.lightmapColor.size(); ++i) {
    auto slot =
        std::ranges::find(scene.begin(), scene.begin() + known, set.lightmapColor[i], &Lightmap::color) -
        scene.begin();
    if (slot == known) {
      slot = std::ssize(scene);
      scene.push_back({set.lightmapColor[i], i < set.lightmapDir.size() ? set.lightmapDir[i] : nullptr});
    }
    slots.push_back(int(slot));
  }
  return slots;
}

}  // namespace

void LightMapLoader::OnEnabled() {
  PATCHABLE(this);
  if (LoadOnActive) ReadLightMapInfo();
}

void LightMapLoader::ReadLightMapByIndex(int index) {
  PATCHABLE(this, index);
  curLightMapIndex = index;
  ReadLightMapInfo();
}

void LightMapLoader::ReadLightMapInfo() {
  PATCHABLE(this);
  int sets = int(lightMapAsset.size());
  if (sets == 0) return;
  // An index of 5 with two sets is stored as 1 and read anew; the second call passes this test.
  if (curLightMapIndex >= sets) return ReadLightMapByIndex(sets - 1);
  const LightMapAsset& set = *lightMapAsset.at(curLightMapIndex);
  std::vector<int> slots = JoinSceneLightmaps(set);
  std::vector<Renderer*> renderers = GetSceneObject().GetAll<Renderer>();
  for (size_t i = 0; i < std::min(renderers.size(), set.infos.size()); ++i) {
    if (set.infos[i].lightMapIndex == -1) continue;
    renderers[i]->lightmapIndex = slots.at(set.infos[i].lightMapIndex);
    renderers[i]->lightmapRegion = set.infos[i].lightmapScaleOffset;
  }
}

}  // namespace game
