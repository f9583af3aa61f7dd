/*
 * Passes the strength of the snow to the shaders and the flakes, and keeps the effect at the role.
 * Whoever moves blend needs no further call, as OnFrame reads it each time.
 */
#include "world/weather/SnowEffect.h"

#include "app/objects/ScenePart.h"
#include "engine/render/ParticleSystem.h"
#include "engine/render/materials/Material.h"
#include "engine/render/materials/ShaderKeywords.h"
#include "units/manager/UnitObjectManager.h"
#include "world/weather/OnePerScene.h"

namespace game {

void SnowEffect::OnCreated() {
  PATCHABLE(this);
  if (BecomeInstance(*this)) UpdateParticlesVisible();
}

bool SnowEffect::Enabled() const {
  PATCHABLE(this);
  return Component::Enabled() && GetSceneObject().IsActive();
}

void SnowEffect::OnFrame() {
  PATCHABLE(this);
  // Below the threshold the shader keeps its last value, and the keyword alone turns the snow off.
  if (blend >= THRESHOLD) ShaderValues::Global().SetFloat(snowBlendPropId, blend);
  ShaderKeywords::Set(SNOW_ON_KEYWORD, blend >= THRESHOLD);
  UpdateParticlesVisible();
  UpdatePosition();
}

void SnowEffect::UpdateParticlesVisible() {
  PATCHABLE(this);
  // Stricter than the keyword's test: at exactly 0.001 the ground has snow but no flakes fall.
  bool shown = Enabled() && blend > THRESHOLD && particleSnow;
  for (size_t i = 0; i < particles.size(); ++i) {
    ParticleSystem* flakes = particles[i].Get();
    if (!flakes) continue;
    if (Material* material = flakes->OwnMaterial()) material->SetFloat(blendPropId, blend);
    Activate(flakes, shown);
  }
}

void SnowEffect::UpdatePosition() {
  PATCHABLE(this);
  // Looked up until a role exists; before that KeepAtRole leaves the effect where it is.
  if (!role) role = UnitObjectManager::Role();
  KeepAtRole(GetTransform(), role.Get(), offset);
}

void SnowEffect::OnDisabled() {
  PATCHABLE(this);
  if (IsSecondInstance(*this)) return;
  ShaderKeywords::Set(SNOW_ON_KEYWORD, false);
  // Hides the flakes through Enabled(), which is false once the component or its object is off.
  UpdateParticlesVisible();
}

void SnowEffect::OnDestroyed() {
  PATCHABLE(this);
  if (IsSecondInstance(*this)) return;
  ShaderKeywords::Set(SNOW_ON_KEYWORD, false);
  Instance = nullptr;
}

}  // namespace game
