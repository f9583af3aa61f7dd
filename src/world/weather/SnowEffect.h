#pragma once

#include "engine/core/Nullable.h"
#include "engine/core/math/Math.h"
#include "engine/render/materials/ShaderProperty.h"
#include "engine/scene/Component.h"

namespace engine {
class ParticleSystem;
}  // namespace engine

namespace game {

class RoleObject;

// Snow that falls around the role and covers the scene.
class SnowEffect : public Component {
 public:
  static inline Ref<SnowEffect> Instance;  // a second one destroys itself
  static constexpr const char* SNOW_ON_KEYWORD = "SNOW_ON_PROCEDURAL";
  static constexpr float THRESHOLD = 0.001f;

  float blend = 0;       // its strength, to 1
  float bloomAtten = 0;  // the share of the bloom that full snow takes away
  bool particleSnow = true;
  Vector3 offset{0};  // from the role
  Nullable<std::vector<Ref<ParticleSystem>>> particles;

  READABLE bool Enabled() const;  // and on an active object
  void UpdateParticlesVisible();
  void UpdatePosition();

  void OnCreated() override;
  void OnFrame() override;
  void OnDisabled() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  int snowBlendPropId = ShaderProperty::IdOf("_SnowBlend");
  int blendPropId = ShaderProperty::IdOf("_Blend");
  Ref<RoleObject> role;
};

}  // namespace game
