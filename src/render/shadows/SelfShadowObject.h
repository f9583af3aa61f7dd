#pragma once

#include "engine/render/passes/RenderHooks.h"
#include "render/shadows/ShadowOcclusion.h"

namespace engine {
class Camera;
class SceneObject;
}  // namespace engine

namespace game {

// The shadow on itself of a model that a viewer shows.
class SelfShadowObject : public ShadowOcclusion {
 public:
  // Sits on a viewer's camera and passes its moments on.
  class CameraProxy : public CameraHooks {
   public:
    Ref<SelfShadowObject> target;
    Delegate<void()> onPreRender, lateUpdate;

    void OnAfterFrame() override;
    void OnBeforeRendering() override;
  };

  Ref<SceneObject> role;  // the model
  Ref<Camera> cam, cam2;
  Vector3 lookAtOffset{0, 0.8f, 0};
  float hTrack = 0.25f, vTrack = 0.7f;  // how far to the side and above the shadow comes from
  bool rt_true_1024_false_2048 = true;
  bool showDebugLines = false;

  Camera* GetCurrentCamera() const;  // the first of the two that runs
  void UpdateRTSize();
  void SetSelfShadowCameraVisibleInHierarchy(bool visible);  // for patches
  void OnPreRenderHandler();
  void LateUpdataHandler();
  void DestroyCamProxy();  // for good: it shadows nothing from then on

  void OnCreated() override;
  void OnEnabled() override;
  void OnFrame() override;
  void OnAfterFrame() override;
  void OnDisabled() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void ProvideProxy(Camera& camera);

  Ref<SceneObject> roleTmp;  // the model whose materials it holds
  Nullable<std::vector<Ref<CameraProxy>>> camProxyList = std::vector<Ref<CameraProxy>>();
};

}  // namespace game
