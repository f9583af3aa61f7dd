/*
 * Keeps a water surface's state from frame to frame: whether the role is within its boxes, how far
 * the waves have moved and which pictures are due. OnFrame sets the flags that OnSurfaceVisible
 * acts on when a camera draws the surface. The static setters mark every living surface in
 * s_waters, so OnCreated and OnDestroyed must keep that list right.
 */
#include "render/water/VantorWater.h"

#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/render/materials/Material.h"
#include "engine/render/materials/ShaderProperty.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Transform.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

void VantorWater::OnCreated() {
  PATCHABLE(this);
  s_waters.push_back(this);
}

void VantorWater::OnDestroyed() {
  PATCHABLE(this);
  std::erase_if(s_waters, [this](const Ref<VantorWater>& water) { return !water || water.Get() == this; });
}

void VantorWater::OnDisabled() {
  PATCHABLE(this);
  // The members are emptied as the targets go back, so a surface that is enabled again takes new
  // ones.
  for (Own<RenderTarget>* target : {&m_ReflectionTexture, &m_RefractionTexture})
    RenderTarget::GiveBack(std::exchange(*target, nullptr).Get());
  for (Cameras* cameras : {&m_ReflectionCameras, &m_RefractionCameras})
    for (const auto& [drawing, helper] : std::exchange(*cameras, {}))
      if (Ref<Camera> camera = helper.As<Ref<Camera>>()) camera->GetSceneObject().DestroyNow();
}

void VantorWater::SetReflectionNeedUpdate() {
  PATCHABLE();
  for (const Ref<VantorWater>& water : s_waters) {
    if (!water) continue;
    water->reflectionNeedUpdate = true;
    // A surface whose role is outside still redraws, but with the background alone.
    water->aEmptyFrameNeedUpdate |= !water->inTheRenderBounds;
  }
}

void VantorWater::SetRefractionNeedUpdate() {
  PATCHABLE();
  for (const Ref<VantorWater>& water : s_waters) {
    if (!water) continue;
    water->refractionNeedUpdate = true;
    water->aEmptyFrameNeedUpdate |= !water->inTheRenderBounds;
  }
}

void VantorWater::OnFrame() {
  PATCHABLE(this);
  static const ShaderProperty kSpeed("WaveSpeed"), kScale("_WaveScale"), kOffset("_WaveOffset"),
      kScales("_WaveScale4");
  constexpr double kWaveSeconds = 20;
  auto* renderer = GetSceneObject().Get<Renderer>();
  Material* material = renderer ? renderer->SharedMaterial() : nullptr;
  if (!material) return;

  inTheRenderBoundsPrevFrame = std::exchange(inTheRenderBounds, InTheRenderBounds());
  // True only in the frame in which the role leaves the boxes, so the last picture is replaced by
  // an empty one once.
  aEmptyFrameNeedUpdate |= inTheRenderBoundsPrevFrame && !inTheRenderBounds;
  if (_render) _render->SetEnabled(inTheRenderBounds || renderBoundsVisible);

  Vector4 scales = Vector4(1, 1, 0.4f, 0.45f) * (material->Has(kSpeed) ? material->GetFloat(kScale) : 0);
  Vector4 offset = material->GetVector(kSpeed) * scales;
  // Dropping whole turns in double keeps the offset small and exact however long the scene runs. A
  // product of 0.9 at an age of 60 gives 0.9 * 3 = 2.7, which becomes -0.3.
  for (int i = 0; i < 4; ++i) offset[i] = IEEERemainder(offset[i] * (Scenes::Age() / kWaveSeconds), 1);
  material->SetVector(kOffset, offset);
  material->SetVector(kScales, scales);
}

float VantorWater::IEEERemainder(double dividend, double divisor) {
  PATCHABLE(dividend, divisor);
  return float(std::remainder(dividend, divisor));
}

// Relies on the order of the enum, from least to most: Simple support with a waterMode of
// Refractive gives Simple.
VantorWater::WaterMode VantorWater::GetWaterMode() const {
  PATCHABLE(this);
  return std::min(m_HardwareWaterSupport, waterMode);
}

VantorWater::WaterMode VantorWater::FindHardwareWaterSupport() const {
  PATCHABLE(this);
  return _render && _render->SharedMaterial() ? WaterMode::Refractive : WaterMode::Simple;
}

Ref<Transform> VantorWater::renderBoundsCheckPoint() const {
  PATCHABLE(this);
  const RoleObject* role = UnitObjectManager::Role();
  return role ? role->Transform() : nullptr;
}

bool VantorWater::InTheRenderBounds() const {
  PATCHABLE(this);
  if (!renderBounds.IsThere() || !renderBoundsCheckPoint() || renderBounds.empty()) return true;
  for (size_t i = 0; i < renderBounds.size(); ++i)
    if (InTheRenderBounds(renderBounds[i], int(i))) return true;
  return false;
}

bool VantorWater::InTheRenderBounds(const RenderBounds& rb, int boundsIndex) const {
  PATCHABLE(this, rb, boundsIndex);
  Ref<Transform> role = renderBoundsCheckPoint();
  if (!role) return true;
  // A copy, so that the stored box keeps its signs. An extent of -3 counts as 3 here, as a
  // negative one could contain nothing.
  Bounds box = rb.bounds;
  AbsBoundsSize(box);
  // Turns the role's point back instead of turning the box, which can then be tested along its
  // axes. The turn is about the surface's origin, not the box's centre.
  return box.Contains(FromEuler({0, -rb.rotation, 0}) * GetTransform().PointToLocal(role->Position()));
}

void VantorWater::AbsBoundsSize(Bounds& bounds) {
  PATCHABLE(bounds);
  bounds.extents = glm::abs(bounds.extents);
}

}  // namespace game
