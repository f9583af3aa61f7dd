/*
 * Writes the rectangle of the nearest mask above into the material of its renderer. OnCreated
 * fetches the two shaders that Init may then put on that material, so it has to run first. Init
 * works once, on the first frame; a mask that moves later is followed only if Init is called
 * again.
 */
#include "ui/widgets/effects/EffectMask.h"

#include "app/tools/GameTools.h"
#include "engine/render/ParticleSystem.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Mask.h"

namespace game {

void EffectMask::OnCreated() {
  PATCHABLE(this);
  Add = dynamic_cast<Shader*>(GameTools::AddiTive().Get());
  Blend = dynamic_cast<Shader*>(GameTools::Blend().Get());
}

void EffectMask::OnFirstFrame() {
  PATCHABLE(this);
  Init();
}

void EffectMask::Init() {
  PATCHABLE(this);
  _renderer = GetSceneObject().Get<Renderer>();
  _block = _renderer ? _renderer->OwnMaterial() : nullptr;
  if (!_block) return;
  _TrailRenderer = GetSceneObject().Get<ParticleSystem>();
  if (_TrailRenderer) _TrailMaterial = _TrailRenderer->trailMaterial;
  // The search begins at the parent, so a mask on the effect's own object doesn't count.
  Transform* holder = FindMask(GetTransform().Parent());
  _mask = holder ? holder->GetSceneObject().Get<RectMask>() : nullptr;
  _Mask = holder ? holder->GetSceneObject().Get<Mask>() : nullptr;
  TakeClippingShader();

  // A disabled mask still ends the search: clipping is then off, even if an enabled one lies
  // further up.
  bool clips = (_mask && _mask->Enabled()) || (_Mask && _Mask->Enabled());
  _block->SetFloat("_Clip", clips);
  if (clips) {
    std::vector<Vector3> corners = RectTransform::Of(holder)->WorldCorners();
    // Corners 0 and 2 are opposite: a mask from (0, 0) to (4, 2) gives {0, 0, 4, 2}.
    _block->SetVector("_ClipRect", {corners[0].x, corners[0].y, corners[2].x, corners[2].y});
  }
  // The trail gets the same material so that it is clipped alike, but only if it had one of its
  // own.
  if (_TrailRenderer && _TrailMaterial) _TrailRenderer->trailMaterial = Own<Material>(_block.Get());
}

void EffectMask::TakeClippingShader() {
  // The name is read once, so the second test isn't affected by a shader set after the first.
  // Other shaders stay as they are.
  std::string name = _block->ShaderName();
  if (name == "Particles/Additive" || name == "QuorelParticles/Additive") _block->SetShader(Add.Get());
  if (name == "Particles/Alpha Blended" || name == "QuorelParticles/Alpha Blended")
    _block->SetShader(Blend.Get());
}

Transform* EffectMask::FindMask(Transform* node) const {
  PATCHABLE(this, node);
  while (node && !node->GetSceneObject().Get<RectMask>() && !node->GetSceneObject().Get<Mask>())
    node = node->Parent();
  return node;
}

}  // namespace game
