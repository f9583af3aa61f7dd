/*
 * Gives one displayed model a shadow on itself, apart from the scene-wide ShadowOcclusion. OnFrame
 * follows changes of model, places the shadow camera beside the viewer's line of sight and puts a
 * CameraProxy on the running camera. Before that camera renders, the proxy calls back into the
 * base class's rendering step.
 */
#include "render/shadows/SelfShadowObject.h"

#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace game {

void SelfShadowObject::CameraProxy::OnAfterFrame() {
  PATCHABLE(this);
  // The proxy sits on the camera's object and not on the shadow's, so it tests its target before
  // each call.
  if (target && lateUpdate) lateUpdate();
}

void SelfShadowObject::CameraProxy::OnBeforeRendering() {
  PATCHABLE(this);
  if (target && onPreRender) onPreRender();
}

void SelfShadowObject::OnCreated() {
  PATCHABLE(this);
  // This must be set before the base's OnCreated, which would otherwise claim Instance or destroy
  // this object as a second one.
  isSelfShadowObject = true;
  ShadowOcclusion::OnCreated();
  selfShadow = true;
  UpdateRTSize();
}

void SelfShadowObject::OnEnabled() {
  PATCHABLE(this);
  ShadowOcclusion::OnEnabled();
  SetSelfShadowCameraVisibleInHierarchy(true);
  SetMaterialData(role.Get(), true, true);
}

void SelfShadowObject::OnFrame() {
  PATCHABLE(this);
  Camera* camera = GetCurrentCamera();
  if (!role || !role->IsActive() || !camera || !camProxyList.IsThere()) return;
  if (role != roleTmp) {
    // The old model loses its keywords before the new one gets them. On the first pass roleTmp is
    // null, which SetMaterialData ignores.
    SetMaterialData(roleTmp.Get(), false, false);
    roleTmp = role;
    SetMaterialData(role.Get(), true, true);
    followingTarget = &role->GetTransform();
  }
  SetSelfShadowCameraVisibleInHierarchy(true);
  ProvideProxy(*camera);

  Transform& view = camera->GetTransform();
  Vector3 aim = role->GetTransform().Position() + lookAtOffset;
  selfShadowCameraTransform->SetPosition(
      CalcSelfShadowCameraPos(view.Position(), view.Right(), Vector3(0), aim, hTrack, vTrack));
  selfShadowCameraTransform->LookAt(aim);
}

void SelfShadowObject::OnAfterFrame() {
  // Being empty, this keeps the base's camera placement from running after that of OnFrame.
  PATCHABLE(this);
}

void SelfShadowObject::OnDisabled() {
  PATCHABLE(this);
  ShadowOcclusion::OnDisabled();
  SetSelfShadowCameraVisibleInHierarchy(false);
  SetMaterialData(role.Get(), false, false);
}

void SelfShadowObject::OnDestroyed() {
  PATCHABLE(this);
  ShadowOcclusion::OnDestroyed();
  DestroyCamProxy();
}

void SelfShadowObject::ProvideProxy(Camera& camera) {
  // A camera's object gets one proxy at most, so calling this in each frame adds nothing new until
  // the camera changes.
  for (const Ref<CameraProxy>& proxy : camProxyList)
    if (proxy && &proxy->GetSceneObject() == &camera.GetSceneObject()) return;
  auto& proxy = camera.GetSceneObject().Add<CameraProxy>();
  proxy.target = this;
  proxy.onPreRender = {this, &SelfShadowObject::OnPreRenderHandler};
  proxy.lateUpdate = {this, &SelfShadowObject::LateUpdataHandler};
  camProxyList.push_back(&proxy);
}

void SelfShadowObject::DestroyCamProxy() {
  PATCHABLE(this);
  for (const Ref<CameraProxy>& proxy : camProxyList)
    if (proxy) SceneObject::Destroy(*proxy);
  // The list is then absent and not merely empty, which makes OnFrame return early and add no more
  // proxies.
  camProxyList.Drop();
}

Camera* SelfShadowObject::GetCurrentCamera() const {
  PATCHABLE(this);
  return cam && cam->IsRunning() ? cam.Get() : cam2 && cam2->IsRunning() ? cam2.Get() : nullptr;
}

void SelfShadowObject::UpdateRTSize() {
  PATCHABLE(this);
  int size = rt_true_1024_false_2048 ? 1024 : 2048;
  // The new size is stored and compared with the old one in one step, so the target is only remade
  // when the size changes.
  if (std::exchange(selfShadowRTSize, size) != size) CreateCameraRT();
}

void SelfShadowObject::SetSelfShadowCameraVisibleInHierarchy(bool visible) {
  PATCHABLE(this, visible);
}

void SelfShadowObject::OnPreRenderHandler() {
  PATCHABLE(this);
  // The camera can render while this component is disabled, and the proxy still calls then.
  if (!GetCurrentCamera() || !IsRunning()) return;
  UpdateRTSize();
  OnBeforeRendering();
}

void SelfShadowObject::LateUpdataHandler() {
  PATCHABLE(this);
  OnAfterFrame();
}

}  // namespace game
