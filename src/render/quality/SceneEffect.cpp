#include "render/quality/SceneEffect.h"

#include "app/events/ClientEventDefine.h"
#include "app/settings/PlayerPrefsManager.h"
#include "render/effects/NcQuality.h"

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
  NcQuality::SetActiveEffect(mHighEffect, quality == "High");
  NcQuality::SetActiveEffect(mMiddleEffect, quality != "Low");
}

}  // namespace game
