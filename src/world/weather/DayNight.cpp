/*
 * Turns one number, blend, into shader values, keywords, night textures, active objects and fog.
 * OnCreated records the scene's own fog, which BlendFog starts from and _Reset puts back. OnFrame
 * applies the state anew each frame, so code that moves blend has nothing else to call. Keywords
 * and shader values are global, which is why disabling or destroying the effect has to undo them.
 */
#include "world/weather/DayNight.h"

#include "app/objects/ScenePart.h"
#include "engine/render/Atmosphere.h"
#include "engine/render/materials/ShaderKeywords.h"
#include "render/fog/CurveFog.h"
#include "render/fog/LinearFogController.h"
#include "render/shadows/ShadowOcclusionDynamic.h"
#include "render/water/VantorWater.h"
#include "world/weather/BoxRain.h"
#include "world/weather/OnePerScene.h"

namespace game {

static CurveFog* RunningHeightFog() {
  CurveFog* fog = CurveFog::instance().Get();
  return fog && fog->Enabled() ? fog : nullptr;
}

void DayNight::OnCreated() {
  PATCHABLE(this);
  // A second instance leaves here, before it can clear the keywords that the first may have set.
  if (!BecomeInstance(*this)) return;
  const Atmosphere& air = Atmosphere::Current();
  dayFogColor = air.fogColor;
  dayFogStart = air.fogStart;
  dayFogEnd = air.fogEnd;
  DisableKeywords();
}

bool DayNight::Enabled() const {
  PATCHABLE(this);
  return Component::Enabled() && GetSceneObject().IsActive();
}

void DayNight::OnFrame() {
  PATCHABLE(this);
  constexpr float kShaderSignature = 789;
  if (nightLightmaps.empty()) return;
  ShaderValues& shaders = ShaderValues::Global();
  shaders.SetVector(dayNightParamsPropId,
                    {blend, nightSSSIntensity, nightSpecularIntensity, kShaderSignature});
  shaders.SetVector(dayNightParams2PropId, {nightDynamicLitIntensity, 0, 0, 0});
  shaders.SetColor(dayNightRoleColorPropId, nightRoleColor);
  ShowTimeOfDay();
  BlendFog();
  // Has to follow ShowTimeOfDay, which shows the root again on each frame by day.
  if (BoxRain::Instance && BoxRain::Instance->Enabled()) SetActive(rootGo.Get(), false);
}

void DayNight::ShowTimeOfDay() {
  bool day = blend < DAY_THRESHOLD;
  bool night = blend > NIGHT_THRESHOLD;
  // Both thresholds belong to the blend: 0.001 and 0.989 are still between, 0.99 is night.
  bool between = !day && !night;
  if (day) {
    DisableKeywords();
  } else {
    UpdateObjectsLightmaps();
    UpdateSkybox();
    ShaderKeywords::Set(NIGHT_KEYWORD, night);
    ShaderKeywords::Set(DAY_NIGHT_BLENDING, between);
  }
  SetActive(dayObjects, day);
  SetActive(nightObjects, night);
  SetActive(rootGo.Get(), day);
  ShadowOcclusionDynamic::SetNightLightsVisible(!day);
  if (!between) return;
  VantorWater::SetRefractionNeedUpdate();
  VantorWater::SetReflectionNeedUpdate();
}

void DayNight::BlendFog() {
  // Held to 0..1 for the plain fog; the two fog controllers below get blend as it is. With a day's
  // fogEnd of 100 and a night's of 200, a blend of 0.25 gives 125.
  float share = std::clamp(blend, 0.0f, 1.0f);
  Atmosphere& air = Atmosphere::Current();
  air.fogColor = Mixed(dayFogColor, nightFogColor, share);
  air.fogStart = std::lerp(dayFogStart, float(nightFogStart), share);
  air.fogEnd = std::lerp(dayFogEnd, float(nightFogEnd), share);
  // The rain's controller sets the fog too, and would put the day's back.
  if (Ref<LinearFogController> rain = LinearFogController::Instance())
    rain->Blend(nightFogColor, nightFogStart, nightFogEnd, blend);
  if (CurveFog* fog = RunningHeightFog()) {
    fog->UpdateDayNightGNDC(nightCurveFogGradient, blend);
    fog->UpdateDayNightData(nightCurveFogRotation, nightCurveFogStart, nightCurveFogEnd, nightCurveMultiply);
  }
}

void DayNight::DisableKeywords() {
  PATCHABLE(this);
  ShaderKeywords::Set(NIGHT_KEYWORD, false);
  ShaderKeywords::Set(DAY_NIGHT_BLENDING, false);
}

void DayNight::UpdateObjectsLightmaps() {
  PATCHABLE(this);
  // Materials and lightmaps pair up by index. The shorter list sets the end, and a pair that lacks
  // either half is skipped.
  for (size_t i = 0; i < std::min(objMaterials.size(), objLightmaps.size()); ++i)
    if (objMaterials[i] && objLightmaps[i]) objMaterials[i]->SetTexture(dayNightLmapPropId, objLightmaps[i]);
}

void DayNight::UpdateSkybox() {
  PATCHABLE(this);
  if (skyboxMtrl && nightCube) skyboxMtrl->SetTexture(dayNightSkyboxPropId, nightCube);
}

void DayNight::SetActive(SceneObject* go, bool active) {
  PATCHABLE(go, active);
  Activate(go, active);
}

void DayNight::SetActive(const std::vector<Ref<SceneObject>>& objects, bool active) {
  PATCHABLE(objects, active);
  for (size_t i = 0; i < objects.size(); ++i) Activate(objects[i], active);
}

void DayNight::_Reset() {
  PATCHABLE(this);
  // Clears the first parameter vector, blend included; the role colour and the second vector keep
  // their last values.
  ShaderValues::Global().SetVector(dayNightParamsPropId, Vector4(0));
  DisableKeywords();
  if (CurveFog* fog = RunningHeightFog()) fog->CloseDayNight();
  Atmosphere& air = Atmosphere::Current();
  air.fogColor = dayFogColor;
  air.fogStart = dayFogStart;
  air.fogEnd = dayFogEnd;
  // Blends by 0, since the rain's controller sets the fog too and would otherwise keep the night's
  // share.
  if (Ref<LinearFogController> rain = LinearFogController::Instance())
    rain->Blend(nightFogColor, nightFogStart, nightFogEnd, 0);
}

void DayNight::OnDisabled() {
  PATCHABLE(this);
  // The first instance still runs while a second one is being destroyed, so its state must survive
  // this call.
  if (!IsSecondInstance(*this)) _Reset();
}

void DayNight::OnDestroyed() {
  PATCHABLE(this);
  if (IsSecondInstance(*this)) return;
  _Reset();
  Instance = nullptr;
}

}  // namespace game
