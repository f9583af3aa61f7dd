#pragma once

#include "engine/render/materials/Material.h"
#include "engine/scene/Component.h"

namespace engine {
class Mask;
class ParticleSystem;
class RectMask;
class Renderer;
}  // namespace engine

namespace game {

// Clips the renderer beside it to the nearest mask above, as that lies when the component starts.
class EffectMask : public Component {
 public:
  Own<Material> _TrailMaterial;

  void OnCreated() override;
  void OnFirstFrame() override;
  void Init();
  Transform* FindMask(Transform* node) const;  // that node or the nearest above it with a mask of either kind

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void TakeClippingShader();

  Ref<RectMask> _mask;
  Ref<Mask> _Mask;
  Ref<Material> _block;  // the renderer's own
  Ref<Renderer> _renderer;
  Ref<ParticleSystem> _TrailRenderer;
  Ref<Shader> Add, Blend;
};

}  // namespace game
