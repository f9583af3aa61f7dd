/*
 * Sets the rim light's values on materials and keeps a shader keyword in step with them, which is
 * on for an intensity and a color that both have an effect. The setters that touch intensity or
 * color therefore end with UpdateRimKeyword.
 */
#include "render/materials/MaterialUtil.h"

#include "engine/core/math/Colors.h"
#include "engine/render/Renderer.h"
#include "engine/render/materials/Material.h"
#include "engine/scene/SceneObject.h"
#include "net/values/ObjID.h"

namespace game {

void MaterialUtil::SetRoleAsModelViewer(SceneObject& go) {
  PATCHABLE(go);
  for (Renderer* renderer : go.GetAll<Renderer>())
    for (const Own<Material>& material : renderer->OwnMaterials())
      if (material && material->Has("_RoleDisableDayNight")) material->SetFloat("_RoleDisableDayNight", 1);
}

void MaterialUtil::SetRimIntensity(Material* material, float intensity) {
  PATCHABLE(material, intensity);
  if (!material || !material->Has("_RimIntensity")) return;
  material->SetFloat("_RimIntensity", intensity);
  UpdateRimKeyword(*material);
}

// The power plays no part in the keyword's test, so the keyword isn't renewed here.
void MaterialUtil::SetRimPower(Material* material, float power) {
  PATCHABLE(material, power);
  if (material && material->Has("_RimExp")) material->SetFloat("_RimExp", power);
}

void MaterialUtil::SetRimColor(Material* material, const Color& color) {
  PATCHABLE(material, color);
  if (!material || !material->Has("_RimColor")) return;
  material->SetColor("_RimColor", color);
  UpdateRimKeyword(*material);
}

void MaterialUtil::SetRim(Material* material, float intensity, float power, const Color& color) {
  PATCHABLE(material, intensity, power, color);
  if (!material) return;
  if (material->Has("_RimIntensity")) material->SetFloat("_RimIntensity", intensity);
  if (material->Has("_RimPower")) material->SetFloat("_RimPower", power);
  if (material->Has("_RimColor")) material->SetColor("_RimColor", color);
  UpdateRimKeyword(*material);
}

void MaterialUtil::UpdateRimKeyword(Material& material) {
  PATCHABLE(material);
  constexpr float kNone = 1e-5f;
  bool dark = std::abs(material.GetFloat("_RimIntensity")) < kNone;
  // A rim that is lit but has no color property leaves the keyword as it was, while a dark one
  // turns it off without needing a color.
  if (!dark && !material.Has("_RimColor")) return;
  // An intensity of 0.5 with red turns the keyword on; 0.5 with black, or 0 with red, turns it
  // off.
  material.SetKeyword("CEL_SHADING_RIM",
                      !dark && glm::distance(material.GetVector("_RimColor"), ToVector(kBlack)) >= kNone);
}

}  // namespace game
