/*
 * Prepares cameras, cel lights and model copies for the views of models. Nothing is remembered
 * here: each function works on the objects handed in, and the caller puts the steps in order. A
 * camera is set up first and gets its light as a child; a loaded asset is then copied, placed and
 * put on the layer that the camera looks at.
 */
#include "features/character/viewer/Staging.h"

#include "actions/aim/ArrowAIMIK.h"
#include "actions/aim/ArrowAimController.h"
#include "app/objects/ScenePart.h"
#include "engine/core/Log.h"
#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "engine/render/Layers.h"
#include "engine/scene/SceneObject.h"
#include "render/lights/CelShadingLight.h"
#include "render/post/PostProcessingStack.h"
#include "render/quality/LODDistSwitcher.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"

namespace game {

void Staging::SetUpCamera(Camera& camera) {
  camera.clear = Camera::Clear::Color;
  // With alpha 0 the target stays transparent wherever no model is drawn.
  camera.background = Color{0, 0, 0, 0};
  camera.orthographic = false;
  camera.fieldOfView = kFieldOfView;
  camera.nearPlane = 0.2f;
  camera.farPlane = 1000;
  camera.viewport = {0, 0, 1, 1};
  camera.allowAntiAliasing = true;
  camera.occlusionCulling = false;
  camera.allowHdr = false;
  camera.cullingMask = 0;
}

CelShadingLight& Staging::AddLight(SceneObject& camera, const Vector3& angles) {
  // As a child of the camera the light moves and turns with it, so `angles` are relative to the
  // view.
  SceneObject& light = SceneObject::Create("celsLight", &camera.GetTransform());
  Place(light.GetTransform(), Vector3(0), angles, Vector3(1));
  return light.Add<CelShadingLight>();
}

void Staging::IgnoreDayAndNight(SceneObject& camera) {
  if (auto* effects = camera.Get<PostProcessingBehaviour>()) effects->SetUseDayNight(false);
}

void Staging::FindMainLight(Ref<CelShadingLight>& light) {
  if (Camera* main = Camera::Main(); main && !light)
    light = main->GetSceneObject().GetInChildren<CelShadingLight>();
}

void Staging::LoadNow(const std::string& path, const LoadComplete& loaded, const Value& obj) {
  IResManager::Instance->LoadAsset(path, loaded, obj, IResExtend::Prefab, true, false);
}

SceneObject* Staging::Instantiate(const Own<Object>& asset, Transform* parent) {
  SceneObject* copy = CopyTemplate(asset.Get(), parent);
  if (copy) copy->SetName(copy->Name() + "(Clone)");
  return copy;
}

void Staging::Place(Transform& node, const Vector3& position, const Vector3& angles, const Vector3& scale) {
  // All three values are relative to the parent, so the node must hang under its final parent
  // before this.
  node.SetLocalPosition(position);
  node.SetLocalAngles(angles);
  node.SetLocalScale(scale);
}

void Staging::PutOnLayer(SceneObject& root, const std::string& layer, bool inactiveToo) {
  int number = Layers::Number(layer);
  if (number < 0) return Log::Error("there is no layer " + layer);
  // Each part needs the layer itself, because a culling mask tests every object by its own.
  for (Transform* part : root.GetAll<Transform>(inactiveToo)) part->GetSceneObject().SetLayer(number);
}

void Staging::Discard(Ref<SceneObject>& object) {
  if (object) object->Destroy();
  // Emptying the reference makes a second call do nothing.
  object = nullptr;
}

void Staging::RemoveAiming(SceneObject& model) {
  // These go at once, while the collider below takes the ordinary Destroy.
  if (auto* aim = model.Get<ArrowAIMIK>()) SceneObject::DestroyNow(*aim);
  if (auto* aim = model.Get<IKScript::ArrowAimController>()) SceneObject::DestroyNow(*aim);
}

void Staging::RemoveBodyCollider(SceneObject& model) {
  if (auto* body = model.Get<CapsuleCollider>()) SceneObject::Destroy(*body);
}

void Staging::KeepFullDetail(SceneObject& root) {
  for (LODDistSwitcher* detail : root.GetAll<LODDistSwitcher>()) detail->lodEnabled = false;
}

}  // namespace game
