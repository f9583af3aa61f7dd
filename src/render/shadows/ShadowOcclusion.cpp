/*
 * Marks units' materials for occlusion shadows with shader keywords and drives the cameras that
 * draw those shadows. OnCreated claims the single Instance and sets the defaults, and the first
 * frame builds the shaders and cameras. After that, each frame places the cameras and then, before
 * rendering, updates the shadow camera or switches the component off if quality culls it. Enabling
 * and disabling it mark and unmark all units through SetMaterialData.
 */
#include "render/shadows/ShadowOcclusion.h"

#include "engine/assets/Texture.h"
#include "engine/render/Camera.h"
#include "engine/render/Layers.h"
#include "engine/render/Light.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Renderer.h"
#include "engine/render/materials/ShaderValues.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Transform.h"
#include "render/quality/QualityCulling.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

// The sharp keyword goes to the player's own model and to a self-shadowed one, the blurred keyword
// to other models.
constexpr const char* kSharpShadows = "SHADOW_OCCLUSION_CLEARLY";
constexpr const char* kBlurredShadows = "SHADOW_OCCLUSION_BLURRY";

}  // namespace

void ShadowOcclusion::OnCreated() {
  PATCHABLE(this);
  if (!isSelfShadowObject) {
    // A second scene-wide object leaves before thisTransform is set, and by that OnDestroyed knows
    // that it has nothing to undo. Self-shadow objects skip this, so several can exist beside the
    // Instance.
    if (Instance) return SceneObject::DestroyNow(*this);
    Instance = this;
  }
  InitShaderPropertyID();
  thisTransform = &GetTransform();
  // Until real shadow textures are bound, shaders that sample these global ones read white.
  for (int id : {shadowRTPropId, shadowBlurRTPropId, shadowOutlineBlurRTPropId, selfShadowRTPropId})
    ShaderValues::Global().SetTexture(id, Texture::White());
  shadowLayers = int32_t(Layers::Mask({"InVisible"}));
  selfShadowLayers = int32_t(Layers::Mask({"Player"}));
  shadowArea = 1.5f;
  shadowAreaScale = 20;
  lightSourceNear = 30;
  centerOffset = {0, 0};
  outlineCenterOffset = {23, 23};
  InitCommandBuffers();
}

void ShadowOcclusion::OnEnabled() {
  PATCHABLE(this);
  SetAllUnitObjectsMaterials();
}

void ShadowOcclusion::OnFirstFrame() {
  PATCHABLE(this);
  InitShaderAndMaterial();
  CreateCameras();
}

void ShadowOcclusion::OnAfterFrame() {
  PATCHABLE(this);
  // The cameras are only created in OnFirstFrame.
  if (!shadowCamera) return;
  SetShadowCameraTransform(centerOffset, shadowCameraTransform.Get());
  SetShadowCameraTransform(outlineCenterOffset, outlineShadowCameraTransform.Get());
  if (selfShadow) SetSelfShadowCameraTransform();
}

void ShadowOcclusion::OnBeforeRendering() {
  PATCHABLE(this);
  // Switching the component off does more than skip a frame: OnDisabled then clears the units'
  // keywords and destroys the shadow targets.
  if (QualityCulling::ShadowOcclusionLOD::IsShadowOcclusionCulled()) return SetEnabled(false);
  UpdateShadowCamera();
}

void ShadowOcclusion::OnDisabled() {
  PATCHABLE(this);
  UndoAllUnitObjectsMaterials();
  DestroyShadowOcclusionRT();
  DestroySelfShadowRT();
}

void ShadowOcclusion::OnDestroyed() {
  PATCHABLE(this);
  if (!thisTransform && Instance && Instance.Get() != this) return;  // a second one, which set nothing up
  DestroyShaderAndMaterial();
  // Each camera's whole scene object goes, not just the camera component. Any of them may be null
  // if the object dies before its first frame.
  for (const Ref<Camera>& camera : {shadowCamera, outlineShadowCamera, selfShadowCamera, clearCam})
    if (camera) DestroyObj(&camera->GetSceneObject());
  DestroyShadowOcclusionRT();
  DestroySelfShadowRT();
  UndoAllUnitObjectsMaterials();
  DestroyCommandBuffers();
  shadowOcclusionCombinedMesh = nullptr;
  playerMtrls.clear();
  playerRenders.clear();
  // A self-shadow object never claimed Instance, so its end must leave the scene-wide one in
  // place.
  if (Instance.Get() == this) Instance = nullptr;
}

void ShadowOcclusion::Destroy() {
  PATCHABLE(this);
  SceneObject::DestroyNow(*this);
}

bool ShadowOcclusion::SelfShadow() const {
  PATCHABLE(this);
  return selfShadow;
}

void ShadowOcclusion::SetSelfShadow(bool value) {
  PATCHABLE(this, value);
  selfShadow = value;
}

void ShadowOcclusion::SetFollowingTarget(Transform* target) {
  PATCHABLE(this, target);
  followingTarget = target;
}

Transform* ShadowOcclusion::GetFollowingTarget() const {
  PATCHABLE(this);
  return followingTarget.Get();
}

Vector3 ShadowOcclusion::UpdateLightDir() {
  PATCHABLE(this);
  // Without a light the last direction is kept. The result is stored, so later calls start from a
  // unit vector.
  return lightDir = Normalized(dirLight ? dirLight->GetTransform().Forward() : lightDir);
}

void ShadowOcclusion::SetShadowOcclusionMaterial(IUnitObject* unitObject) {
  PATCHABLE(this, unitObject);
  if (QualityCulling::ShadowOcclusionLOD::IsShadowOcclusionCulled() || !unitObject ||
      !unitObject->ModelObject)
    return;
  bool isRole = unitObject == UnitObjectManager::Role();
  // The player's own unit also becomes the target that is followed; other units leave the target
  // as it is.
  if (isRole) followingTarget = &unitObject->ModelObject->GetTransform();
  SetMaterialData(unitObject->ModelObject.Get(), true, isRole);
}

void ShadowOcclusion::SetShadowOcclusionMaterial(SceneObject* go) {
  PATCHABLE(this, go);
  SetMaterialData(go, true, false);
}

void ShadowOcclusion::UndoShadowOcclusionMaterial(IUnitObject* unitObject) {
  PATCHABLE(this, unitObject);
  if (unitObject && unitObject->ModelObject) SetMaterialData(unitObject->ModelObject.Get(), false, false);
}

void ShadowOcclusion::SetAllUnitObjectsMaterials() {
  PATCHABLE(this);
  if (!UnitObjectManager::Instance || isSelfShadowObject) return;
  // The loop walks its own copy of the units, so marking one can't disturb the iteration.
  // Self-shadow objects returned above, because they only mark their own model.
  for (auto units = UnitObjectManager::Instance->UnitObjects(); const auto& [ident, unit] : units)
    SetShadowOcclusionMaterial(unit.Get());
}

void ShadowOcclusion::UndoAllUnitObjectsMaterials() {
  PATCHABLE(this);
  if (!UnitObjectManager::Instance || isSelfShadowObject) return;
  for (auto units = UnitObjectManager::Instance->UnitObjects(); const auto& [ident, unit] : units)
    UndoShadowOcclusionMaterial(unit.Get());
}

void ShadowOcclusion::SetMaterialData(SceneObject* go, bool useShadowOcclusion, bool isClearlyOrBlurry) {
  PATCHABLE(this, go, useShadowOcclusion, isClearlyOrBlurry);
  if (!go) return;
  std::vector<Renderer*> renderers = go->GetAll<Renderer>();
  if (renderers.empty()) return;
  // Only a sharp marking replaces the remembered player materials and renderers. Blurred marking
  // and unmarking leave both lists alone, as does a model without renderers.
  bool follow = useShadowOcclusion && isClearlyOrBlurry;
  if (follow) playerMtrls.clear();
  for (Renderer* renderer : renderers) {
    for (const Own<Material>& material : renderer->OwnMaterials()) {
      if (!material) continue;
      if (follow) playerMtrls.push_back(material);
      if (!useShadowOcclusion) {
        // Unmarking clears all three keywords without asking occlusionEnabled, so materials marked
        // earlier can still be reset after that flag is turned off.
        for (const char* keyword : {kSharpShadows, kBlurredShadows, KEYWORD_SELF_SHADOW})
          material->SetKeyword(keyword, false);
      } else if (occlusionEnabled) {
        material->SetKeyword(isClearlyOrBlurry ? kSharpShadows : kBlurredShadows, true);
      }
    }
  }
  // Renderers are only remembered if at least one material was found; otherwise the earlier list
  // stays.
  if (follow && !playerMtrls.empty()) playerRenders.assign(renderers.begin(), renderers.end());
}

void ShadowOcclusion::DrawDynamicCasters(Camera& cam, const std::string& renderTypeStr) {
  PATCHABLE(this, cam, renderTypeStr);
  if (!QualityCulling::ShadowOcclusionLOD::IsDynamicCasterEnabled()) return;
  // The casters are added to what the camera has already drawn, so clearing is off for this one
  // render. The old mode must be put back, or the camera's later renders would not clear either.
  Camera::Clear before = std::exchange(cam.clear, Camera::Clear::Nothing);
  cam.RenderWith(shadowOcclusionDyniamicCaster.Get(), renderTypeStr);
  cam.clear = before;
}

void ShadowOcclusion::SetupShadowOcclusionCombinedMesh() {
  PATCHABLE(this);
  // The mesh is built once and kept until OnDestroyed. It is assigned before the root is looked
  // up, so without a root it stays empty and later calls don't search again.
  if (shadowOcclusionCombinedMesh) return;
  Mesh& joined = *(shadowOcclusionCombinedMesh = Make<Mesh>());
  joined.SetName("ShadowOcclusionCombinedMesh");
  SceneObject* root =
      Scenes::FindIf([](const SceneObject& object) { return object.Get<ShadowOcclusionDummyRoot>(); });
  if (!root) return;
  // Renderers often share a mesh, so each mesh's vertices and triangles are read once and reused.
  std::unordered_map<const Mesh*, MeshData> read;
  std::vector<int32_t> triangles;
  for (MeshRenderer* renderer : root->GetAll<MeshRenderer>()) {
    const Mesh* mesh = renderer->mesh.Get();
    if (!mesh || !mesh->IsReadable()) continue;
    if (!read.contains(mesh)) read[mesh] = {mesh->vertices, mesh->Triangles()};
    // Corners are shifted by the number of vertices joined so far, so this must come before the
    // mesh's own vertices are added. With 24 vertices already there, corner 3 becomes 27.
    for (int32_t corner : read[mesh].triangles) triangles.push_back(corner + int32_t(joined.vertices.size()));
    // Vertices are stored in world space, which lets parts with different transforms share one
    // mesh. Moving a part afterwards doesn't change the joined mesh.
    for (const Vector3& vertex : read[mesh].vertices)
      joined.vertices.push_back(renderer->GetTransform().PointToWorld(vertex));
  }
  joined.SetTriangles(std::move(triangles));
  // The bounds are computed once all vertices are in, so that they enclose every joined part.
  joined.RecalculateBounds();
  joined.Upload(true);
}

}  // namespace game
