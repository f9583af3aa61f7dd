/*
 * Draws a mesh in a colour of its own, handed to the renderer as overrides and renewed by OnFrame.
 * OnCreated finds the renderer and enters the object in allObjs, the list that
 * SetNightLightsVisible walks to show or hide the lights of the night together. OnDestroyed takes
 * it out again.
 */
#include "render/shadows/ShadowOcclusionDynamic.h"

#include "app/objects/ScenePart.h"
#include "engine/core/math/Colors.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/materials/ShaderProperty.h"
#include "engine/scene/SceneObject.h"
#include "render/RenderTools.h"
#include "render/quality/QualityCulling.h"
#include "world/weather/DayNight.h"

namespace game {

void ShadowOcclusionDynamic::OnCreated() {
  PATCHABLE(this);
  mpb = Make<ShaderValues>();
  go = &GetSceneObject();
  mr = go->Get<MeshRenderer>();
  colorPropId = ShaderProperty::IdOf("_Color");
  allObjs.push_back(this);
}

void ShadowOcclusionDynamic::OnEnabled() {
  PATCHABLE(this);
  if (mr) mr->SetEnabled(true);
  // Sets the colour at once, so that the mesh need not wait for the next frame's call.
  OnFrame();
}

void ShadowOcclusionDynamic::OnFrame() {
  PATCHABLE(this);
  if (!mr || !mpb || !QualityCulling::ShadowOcclusionLOD::IsDynamicCasterEnabled()) return;
  Color shown =
      DayNight::Instance && nightLight ? ByDayAndNight(kWhite, color, DayNight::Instance->blend) : color;
  // The alpha leaves out the hour: a color.a of 0.5 with transparent at 0.5 gives 0.25 by day and
  // by night.
  shown.a = color.a * transparent;
  mpb->SetColor(colorPropId, shown);
  mr->SetOverrides(mpb.Get());
}

void ShadowOcclusionDynamic::OnDisabled() {
  PATCHABLE(this);
  if (mr) mr->SetEnabled(false);
}

void ShadowOcclusionDynamic::OnDestroyed() {
  PATCHABLE(this);
  mpb = nullptr;
  mr = nullptr;
  std::erase_if(allObjs, [this](const auto& entry) { return !entry || entry.Get() == this; });
}

void ShadowOcclusionDynamic::SetNightLightsVisible(bool visible) {
  PATCHABLE(visible);
  for (size_t i = 0; i < allObjs.size(); ++i) {  // showing one can add others
    ShadowOcclusionDynamic* light = allObjs[i].Get();
    if (light && light->nightLight) Activate(light->go, visible);
  }
}

}  // namespace game
