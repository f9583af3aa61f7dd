#pragma once

#include "resources/LoadComplete.h"

namespace engine {
class Camera;
class SceneObject;
class Transform;
}  // namespace engine

namespace game {

class CelShadingLight;

// The steps that all views of models share: their cameras and lights, and the copies that they show.
class HIDDEN Staging {
 public:
  static constexpr float kFieldOfView = 30;

  // The camera clears to nothing, and sees no layer yet.
  static void SetUpCamera(Camera& camera);
  static CelShadingLight& AddLight(SceneObject& camera, const Vector3& angles);
  static void IgnoreDayAndNight(SceneObject& camera);
  static void FindMainLight(Ref<CelShadingLight>& light);  // unless it is known

  // Cached, and there before it returns.
  static void LoadNow(const std::string& path, const LoadComplete& loaded, const Value& obj = {});
  // Named "TEMPLATE(Clone)", which the paths to weapons rely on. Null when the asset is no template.
  static SceneObject* Instantiate(const Own<Object>& asset, Transform* parent = nullptr);
  static void Place(Transform& node, const Vector3& position, const Vector3& angles, const Vector3& scale);
  static void PutOnLayer(SceneObject& root, const std::string& layer, bool inactiveToo = true);
  static void Discard(Ref<SceneObject>& object);  // destroys and forgets it

  static void RemoveAiming(SceneObject& model);
  static void RemoveBodyCollider(SceneObject& model);
  static void KeepFullDetail(SceneObject& root);
};

}  // namespace game
