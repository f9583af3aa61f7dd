/*
 * Notes the scales that the particle systems start with and, on the first frame, multiplies them
 * by one factor for the screen.
 */
#include "ui/widgets/effects/UIParticleScale.h"

#include "engine/device/Screen.h"
#include "engine/render/ParticleSystem.h"
#include "engine/scene/SceneObject.h"

namespace game {

void UIParticleScale::OnCreated() {
  PATCHABLE(this);
  for (ParticleSystem* particles : GetSceneObject().GetAll<ParticleSystem>(true))
    scaleDatas.push_back({&particles->GetTransform(), particles->GetTransform().LocalScale()});
}

void UIParticleScale::OnFirstFrame() {
  PATCHABLE(this);
  constexpr float kStandardAspect = 1.7786666f;
  // A screen of 1024 by 768 gives 1.333 / 1.7787, about 0.75; one wider than the standard stays at
  // 1.
  float factor = std::min(float(Screen::Width()) / float(Screen::Height()) / kStandardAspect, 1.0f);
  for (const auto& [transform, beginScale] : scaleDatas)
    if (transform) transform->SetLocalScale(beginScale * factor);
}

}  // namespace game
