/*
 * Shows or hides two lists of scene objects by the player's effect quality, once on the first
 * frame and again at each quality event, until destruction clears the subscription.
 */
#include "render/quality/SceneEffect.h"

#include "app/events/ClientEventDefine.h"
#include "app/objects/ScenePart.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/scene/SceneObject.h"

namespace game {

void SceneEffect::OnFirstFrame() {
  PATCHABLE(this);
  SetEffectOption({});
  mSubscriptions.Event(ClientEventDefine::GameOption_QualityChange, {this, &SceneEffect::SetEffectOption});
}

void SceneEffect::OnDestroyed() {
  PATCHABLE(this);
  mSubscriptions.Clear();
  mHighEffect.clear();
  mMiddleEffect.clear();
}

void SceneEffect::SetEffectOption(const Value& o) {
  PATCHABLE(this, o);
  if (!PlayerPrefsManager::Instance) return;
  std::string quality = PlayerPrefsManager::Instance->EffectQuality();
  if (quality != "High" && quality != "Mid" && quality != "Low") return;
  // "High" activates both lists, "Mid" only the second and "Low" neither. The loops walk copies,
  // so changing a list during activation can't break the iteration.
  for (const Ref<SceneObject>& effect : std::vector(mHighEffect)) Activate(effect, quality == "High");
  for (const Ref<SceneObject>& effect : std::vector(mMiddleEffect)) Activate(effect, quality != "Low");
}

}  // namespace game
