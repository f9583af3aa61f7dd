/*
 * Scales the tint's alpha by how far the night has come, and switches the mesh off where nothing
 * of it would show.
 */
#include "world/weather/DayNightAlphaBlendCrossFade.h"

#include "engine/render/MeshRenderer.h"
#include "engine/scene/SceneObject.h"
#include "world/weather/DayNight.h"

namespace game {

void DayNightAlphaBlendCrossFade::OnCreated() {
  PATCHABLE(this);
  mr = GetSceneObject().Get<MeshRenderer>();
  mtrl = ShareOwnership(mr ? mr->OwnMaterial() : nullptr);
  if (mtrl && mtrl->Has(colorPorpId)) {
    alpha = mtrl->GetColor(colorPorpId).a;
  } else {
    SetEnabled(false);
  }
}

void DayNightAlphaBlendCrossFade::OnFrame() {
  PATCHABLE(this);
  // Nothing here enables it again, so a DayNight that is missing or off for one frame ends the
  // fade.
  if (!DayNight::Instance || !DayNight::Instance->Enabled() || !mtrl || !mr) return SetEnabled(false);
  // Unflipped, a blend of 0.25 gives 0.75; an authored alpha of 0.8 then becomes 0.6.
  float night = DayNight::Instance->blend, strength = flip ? night : std::abs(1 - night);
  mr->SetEnabled(strength >= DayNight::DAY_THRESHOLD);
  if (!mr->Enabled()) return;
  Color tint = mtrl->GetColor(colorPorpId);
  tint.a = strength * alpha;
  mtrl->SetColor(colorPorpId, tint);
}

void DayNightAlphaBlendCrossFade::OnDestroyed() {
  PATCHABLE(this);
  mtrl = nullptr;
}

}  // namespace game
