/*
 * Shows the objects of one quality's list and hides those of the other two. The setting is read
 * when the component is enabled, so a later change isn't seen here until it is enabled again.
 */
#include "render/effects/NcQuality.h"

#include "app/objects/ScenePart.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/scene/SceneObject.h"

namespace game {

void NcQuality::OnEnabled() {
  PATCHABLE(this);
  if (!PlayerPrefsManager::Instance) return;
  std::string quality = PlayerPrefsManager::Instance->EffectQuality();
  // An unknown name leaves the three lists as they are; going on would hide them all.
  if (quality != "High" && quality != "Mid" && quality != "Low") return;
  SetActiveEffect(High, quality == "High");
  SetActiveEffect(Mid, quality == "Mid");
  SetActiveEffect(Low, quality == "Low");
}

void NcQuality::SetActiveEffect(const std::vector<Ref<SceneObject>>& objects, bool active) {
  PATCHABLE(objects, active);
  for (size_t i = 0; i < objects.size(); ++i) Activate(objects[i], active);
}

}  // namespace game
