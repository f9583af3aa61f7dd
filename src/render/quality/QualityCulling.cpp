/*
 * Carries the values of a quality tier to live rendering objects. QualityManager calls the static
 * helpers as it applies a tier; they set shader detail, shadow occlusion, curve fog and layer
 * distances, and keep the tree level and the tier for later queries. UnitObject works from camera
 * distance instead: it first gathers a unit's renderers and materials, then on later updates
 * switches their outlines and skinning.
 */
#include "render/quality/QualityCulling.h"

#include "app/settings/PlayerPrefsManager.h"
#include "camera/CameraManager.h"
#include "engine/core/Lookup.h"
#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Renderer.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/render/materials/Shader.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "render/fog/CurveFog.h"
#include "render/quality/CullingDistances.h"
#include "render/quality/QualityInfo.h"
#include "render/shadows/ShadowOcclusion.h"
#include "units/base/IUnitObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr const char* kOutlinePass = "Vertex";

}  // namespace

bool QualityCulling::IsGamePlaying() {
  PATCHABLE();
  return bool(PlayerPrefsManager::Instance);
}

void QualityCulling::ShaderLOD::Culling(const std::string& shaderName, int maxLOD) {
  PATCHABLE(shaderName, maxLOD);
  Ref<Shader>* known = Lookup(mSceneShader, shaderName) ? &mSceneShader[shaderName] : nullptr;
  // An unknown name, or a cached reference that has become empty, goes back to Shader::Find. Names
  // that are not found stay out of the cache, so a later call looks for them again.
  Shader* shader = known && *known ? known->Get() : Shader::Find(shaderName);
  if (!shader) return;
  mSceneShader[shaderName] = shader;
  shader->maximumDetail = maxLOD;
}

void QualityCulling::ShaderLOD::Culling_CelShadingTree(int qualityLevel, int maxLOD) {
  PATCHABLE(qualityLevel, maxLOD);
  // Stored before the shaders are looked up, so IsCelShadingTreeCulled answers by the tier even if
  // none of them is found.
  celShadingTree_qualityLevel = qualityLevel;
  for (const char* name : {"CelShading/CelShading_Tree", "Hidden/CelShading/CelShading_Tree_Simplified",
                           "Hidden/CelShading/CelShading_Tree_Simplified_PC"})
    Culling(name, maxLOD);
}

void QualityCulling::ShaderLOD::Culling_CelShadingBuilding(int maxLOD) {
  PATCHABLE(maxLOD);
  // The two unsimplified building shaders keep this detail on every tier; maxLOD reaches only the
  // others.
  constexpr int kPlainBuildingDetail = 200;
  Culling("CelShading/CelShading_Building", kPlainBuildingDetail);
  Culling("Hidden/CelShading/CelShading_Building_Simplified", maxLOD);
  Culling("CelShading/CelShading_Building_Reflection", kPlainBuildingDetail);
  for (const char* name : {
           "Hidden/CelShading/CelShading_Building_Reflection_Simplified",
           "MTE/4 Textures/Diffuse Reflection",
           "Hidden/MTE/4 Textures/Diffuse Reflection Simplified",
           "MTE/4 Textures/Diffuse",
           "Hidden/MTE/4 Textures/Diffuse Simplified",
           "Hidden/CelShading/CelShading_Building_Simplified_PC",
           "Hidden/CelShading/CelShading_Building_Reflection_Simplified_PC",
           "Hidden/MTE/4 Textures/Diffuse Reflection Simplified PC",
           "Hidden/MTE/4 Textures/Diffuse Simplified PC",
       })
    Culling(name, maxLOD);
}

void QualityCulling::ShaderLOD::Culling_RoleNpcShader(int maxLOD) {
  PATCHABLE(maxLOD);
  for (const char* name :
       {"CelShading/CelShading", "CelShading/CelShading_Cutout", "CelShading/CelShading_NoInnerOutline",
        "CelShading/CelShading_NoInnerOutline_Cutout"})
    Culling(name, maxLOD);
}

bool QualityCulling::ShaderLOD::IsCelShadingTreeCulled() {
  PATCHABLE();
  return celShadingTree_qualityLevel == 0;
}

void QualityCulling::ShadowOcclusionLOD::Culliing(int qualityLevel, const Own<QualityInfo>& info) {
  PATCHABLE(qualityLevel, info);
  // Kept even when there is no ShadowOcclusion to switch, because IsShadowOcclusionCulled reads
  // it. Until the first call it is null, and the shadows count as not culled.
  qualityInfo = info;
  if (ShadowOcclusion* shadows = ShadowOcclusion::Instance.Get()) {
    shadows->SetEnabled(info->mShadowOcclusion);
    shadows->SetSelfShadow(info->mSelfShadow);
  }
}

bool QualityCulling::ShadowOcclusionLOD::IsShadowOcclusionCulled() {
  PATCHABLE();
  return qualityInfo && !qualityInfo->mShadowOcclusion;
}

bool QualityCulling::ShadowOcclusionLOD::IsDynamicCasterEnabled() {
  PATCHABLE();
  return PlayerPrefsManager::Instance && QualityIs("High");
}

void QualityCulling::Fog::CullingCurveFog(bool curveFog) {
  PATCHABLE(curveFog);
  if (CurveFog::instance()) CurveFog::instance()->SetEnabled(curveFog);
}

void QualityCulling::CullingDis::SetCullingDisParam(float cullingParam) {
  PATCHABLE(cullingParam);
  const Camera* camera = CameraNow();
  auto* distances = camera ? camera->GetSceneObject().Get<CullingDistances>() : nullptr;
  if (!distances) return;
  // Refresh reads cullingParam, so it has to be set first.
  distances->cullingParam = cullingParam;
  distances->Refresh();
}

void QualityCulling::UnitObject::Update(IUnitObject* unit) {
  PATCHABLE(this, unit);
  constexpr float kInterval = 0.5f, kNearSquared = 10 * 10;
  auto now = float(Time::SinceStart());
  // The time is noted only after these checks, so a unit whose model comes late is handled on the
  // first call that finds it complete, without another wait.
  if (!unit || !unit->ModelObject || !unit->Transform() || now - timePoint <= kInterval) return;
  timePoint = now;

  // This pass only collects; outlines and skinning change at the earliest on the next one, over
  // half a second later. Clearing the renderers keeps a model without materials, which is
  // collected again on each pass, from piling up duplicates.
  if (mtrls.empty() && UnitObjectManager::Role()) {
    renderers.clear();  // of a model without materials
    for (Renderer* renderer : unit->ModelObject->GetAll<SkinnedMeshRenderer>()) CollectData(*renderer);
    for (Renderer* renderer : unit->ModelObject->GetAll<MeshRenderer>()) CollectData(*renderer);
    return;
  }
  if (!mainCamTransform && Camera::Main()) mainCamTransform = &Camera::Main()->GetTransform();
  if (!mainCamTransform) return;
  Vector3 away = unit->Transform()->Position() - mainCamTransform->Position();
  // Comparing squares spares the root. An offset of (6, 0, 8) gives 36 + 64 = 100, which is not
  // below 100, so the unit counts as far.
  bool near = glm::dot(away, away) < kNearSquared;
  ShowOutlines(near);
  using enum SkinnedMeshRenderer::Quality;
  // The list also holds plain mesh renderers, which the cast passes over.
  for (const Ref<Renderer>& renderer : renderers)
    if (auto* skinned = dynamic_cast<SkinnedMeshRenderer*>(renderer.Get()))
      skinned->quality = near ? Automatic : OneBone;
}

void QualityCulling::UnitObject::CollectData(Renderer& renderer) {
  PATCHABLE(this, renderer);
  renderers.push_back(&renderer);
  for (const Own<Material>& material : renderer.OwnMaterials()) {
    if (!material) continue;
    mtrls.push_back(material);
    // Pushed together with the material so that both lists share an index; a null material enters
    // neither. The pass state must be read before ShowOutlines first changes it, or a hidden
    // outline would be taken for one that the material never had.
    neverOutline.push_back(!material->IsPassEnabled(kOutlinePass));
  }
}

void QualityCulling::UnitObject::ShowOutlines(bool shown) {
  for (size_t i = 0; i < mtrls.size(); ++i)
    if (mtrls[i] && !neverOutline.at(i)) mtrls[i]->SetPassEnabled(kOutlinePass, shown);
}

void QualityCulling::UnitObject::Destroy() {
  PATCHABLE(this);
  // Has to come before the lists are cleared, since it finds the materials to restore through
  // them.
  ShowOutlines(true);
  renderers.clear();
  mtrls.clear();
  neverOutline.clear();
}

}  // namespace game
