/*
 * Makes and releases what the shadows need: property ids, command buffers, shaders with their
 * materials, cameras and render targets. CreateCameras ends by calling CreateCameraRT, which
 * makes, resizes and clears the targets. CheckShadowRenderTextures is called at the start of each
 * pass and repeats that step when a target is missing or no longer created. Two flags decide which
 * targets exist: selfShadow asks for those of the role, and isSelfShadowObject leaves out the ones
 * for the ground.
 */
#include "render/shadows/ShadowOcclusion.h"

#include "engine/assets/Texture.h"
#include "engine/render/Camera.h"
#include "engine/render/materials/Shader.h"
#include "engine/render/materials/ShaderProperty.h"
#include "engine/scene/SceneObject.h"
#include "render/RenderTools.h"

namespace game {

// The ids are 0 until this has run, so it must come before the first pass. Each name has to match
// the one that the shaders declare.
void ShadowOcclusion::InitShaderPropertyID() {
  PATCHABLE(this);
  shadowColorPropId = ShaderProperty::IdOf("_ShadowOcclusionColor");
  shadowRTMarginPropId = ShaderProperty::IdOf("_ShadowOcclusionRTMargin");
  shadowRTPropId = ShaderProperty::IdOf("_ShadowOcclusionRT");
  shadowVPPropId = ShaderProperty::IdOf("_ShadowOcclusionVP");
  shaowOutlineVPPropId = ShaderProperty::IdOf("_ShadowOcclusionOutlineVP");
  shadowRTSizePropId = ShaderProperty::IdOf("_ShadowOcclusionRTSize");
  shadowBlurRTPropId = ShaderProperty::IdOf("_ShadowOcclusionBlurRT");
  shadowOutlineRTPropId = ShaderProperty::IdOf("_ShadowOcclusionOutlineRT");
  shadowOutlineBlurRTPropId = ShaderProperty::IdOf("_ShadowOcclusionOutlineBlurRT");
  selfShadowFarClipPlanePropId = ShaderProperty::IdOf("_SelfShadowFarClipPlane");
  selfShadowVPropId = ShaderProperty::IdOf("_SelfShadowV");
  selfShadowVPPropId = ShaderProperty::IdOf("_SelfShadowVP");
  selfShadowRTPropId = ShaderProperty::IdOf("_SelfShadowRT");
  selfShadowRTSizePropId = ShaderProperty::IdOf("_SelfShadowRTSize");
  selfSoftShadowPropId = ShaderProperty::IdOf("_SelfSoftShadow");
}

// DrawSelfShadow uses selfShadowCB without a null check, so the buffers must exist before a self
// shadow is drawn.
void ShadowOcclusion::InitCommandBuffers() {
  PATCHABLE(this);
  (selfShadowCB = Make<CommandBuffer>())->SetName("SelfShadowCB");
  (shadowOcclusionCB = Make<CommandBuffer>())->SetName("ShadowOcclusionCB");
  (shadowOcclusionOutlineCB = Make<CommandBuffer>())->SetName("ShadowOcclusionOutlineCB");
}

void ShadowOcclusion::DestroyCommandBuffers() {
  PATCHABLE(this);
  selfShadowCB = shadowOcclusionCB = shadowOcclusionOutlineCB = nullptr;
}

// Each shader is looked up before the material that is built on it. The ground pass also uses
// shadowOcclusionCaster directly, as the shader that its cameras render with.
void ShadowOcclusion::InitShaderAndMaterial() {
  PATCHABLE(this);
  selfShadowCaster = Shader::Find("Hidden/VantorShadow/ShadowOcclusionSelfCaster");
  shadowOcclusionCaster = Shader::Find("Hidden/ShadowOcclusion/ShadowOcclusionCaster");
  shadowOcclusionDyniamicCaster = Shader::Find("Hidden/ShadowOcclusion/ShadowOcclusionCasterDynamic");
  selfShadowCasterMtrl = Make<Material>(selfShadowCaster.Get());
  shadowOcclusionCasterMtrl = Make<Material>(shadowOcclusionCaster.Get());
  shadowOcclusionBlurMtrl = Make<Material>(Shader::Find("Hidden/ShadowOcclusion/ShadowOcclusionBlur"));
}

void ShadowOcclusion::DestroyShaderAndMaterial() {
  PATCHABLE(this);
  selfShadowCaster = shadowOcclusionCaster = shadowOcclusionDyniamicCaster = nullptr;
  selfShadowCasterMtrl = shadowOcclusionCasterMtrl = shadowOcclusionBlurMtrl = nullptr;
}

void ShadowOcclusion::CreateCameras() {
  PATCHABLE(this);
  auto make = [this](const char* name) {
    Camera& camera = CreateRequestCamera(name);
    camera.clear = Camera::Clear::Color;
    camera.background = clearColor;
    return &camera;
  };
  shadowCamera = make("ShadowOcclusionCamera");
  shadowCamera->orthographic = true;
  shadowCamera->orthographicSize = shadowArea;
  shadowCamera->cullingMask = shadowLayers;
  shadowCamera->depth = -100;
  shadowCamera->farPlane = 150;
  // Keeps the casters off the edge: a margin of 0.01 leaves 0.98 of the width, so about 2.5 pixels
  // on each side of a 256 target stay clear.
  shadowCamera->viewport = {shadowRTMargin, shadowRTMargin, 1 - 2 * shadowRTMargin, 1 - 2 * shadowRTMargin};
  shadowCamera->SetAspect(1);  // as its targets are, whether it points at one or not
  shadowCameraTransform = &shadowCamera->GetTransform();

  outlineShadowCamera = make("VantorOutlineShadowCamera");
  // Copies the settings made above, so whatever differs has to be set after this line or the copy
  // would overwrite it. With shadowArea at 2 and a scale of 20 the outline camera's size is 40.
  outlineShadowCamera->CopyFrom(*shadowCamera);
  outlineShadowCamera->orthographicSize = shadowArea * shadowAreaScale;
  outlineShadowCameraTransform = &outlineShadowCamera->GetTransform();

  selfShadowCamera = make("SelfShadowCamera");
  selfShadowCamera->CopyFrom(*shadowCamera);
  selfShadowCamera->farPlane = 30;
  selfShadowCamera->cullingMask = selfShadowLayers;
  // Halves the copied size: with shadowArea at 2 this camera's becomes 1, just enough for what is
  // close around the role.
  selfShadowCamera->orthographicSize /= 2;
  selfShadowCamera->background = clearDepthColor;
  selfShadowCameraTransform = &selfShadowCamera->GetTransform();

  clearCam = make("ShadowOcclusionClearCamera");
  // An empty mask draws no objects, so rendering with this camera does nothing but fill its target
  // with the background.
  clearCam->cullingMask = 0;
  clearCamGo = &clearCam->GetSceneObject();
  // Comes last, because it needs both shadowCamera and clearCam.
  CreateCameraRT();
}

Own<RenderTarget> ShadowOcclusion::CreateRenderTexture(const std::string& name, int width, int height,
                                                       int depth) {
  PATCHABLE(name, width, height, depth);
  auto target = Make<RenderTarget>(width, height, depth, RenderTarget::Format::Rgba8);
  target->SetName(name);
  // A look-up outside the picture reads its edge, which the margin keeps free of casters, instead
  // of wrapping round to the other side.
  target->wrap = Texture::Wrap::Clamp;
  target->Create();
  return target;
}

// Keeps the same object, so that cameras and materials which refer to the target need not be given
// a new one.
void ShadowOcclusion::ResizeRenderTexture(RenderTarget& rt, int width, int height) {
  PATCHABLE(rt, width, height);
  rt.SetSize(width, height);
  rt.Create();
}

// Leaves clearCam pointing at the target; the caller resets it when the last one is done.
void ShadowOcclusion::ClearRenderTexture(const Own<RenderTarget>& rt, const Color& clearColor,
                                         Camera& clearCam) {
  PATCHABLE(rt, clearColor, clearCam);
  clearCam.background = clearColor;
  clearCam.target = rt;
  clearCam.Render();
}

void ShadowOcclusion::CreateCameraRT() {
  PATCHABLE(this);
  constexpr int kGroundSize = 256, kSelfDepthBits = 16;
  if (!shadowCamera) return;
  // Decides for each target by itself, so a set of which only some exist is completed correctly.
  auto provide = [](Own<RenderTarget>& target, const char* name, int size, int depth) {
    if (target) return ResizeRenderTexture(*target, size, size);
    target = CreateRenderTexture(name, size, size, depth);
  };
  if (!isSelfShadowObject)
    for (Own<RenderTarget>* target : {&shadowRT, &shadowBlurRT, &shadowOutlineRT, &shadowOutlineBlurRT})
      provide(*target, "ShadowOcclusionRT", kGroundSize, 0);
  // Stays empty without selfShadow, and the loops over it then do nothing.
  std::vector<Own<RenderTarget>*> own;
  if (selfShadow) own = {&selfShadowRT, &selfShadowRT2, &selfShadowRT3};
  if (selfShadow && isSelfShadowObject) own.resize(1);  // always seen from near
  // The order in the list sets the size: from 1024 the three get 1024, 512 and 256, which is what
  // ChooseSelfShadowTarget counts on.
  for (int size = selfShadowRTSize; Own<RenderTarget> * target : own) {
    provide(*target, "SelfShadowRT", size, kSelfDepthBits);
    size /= 2;
  }

  // clearCam is not given the inset viewport of the other cameras, so this also clears the margin
  // that they leave out. The blurred targets get their content from the blits.
  if (!isSelfShadowObject) {
    ClearRenderTexture(shadowRT, clearColor, *clearCam);
    ClearRenderTexture(shadowOutlineRT, clearColor, *clearCam);
  }
  for (Own<RenderTarget>* target : own) ClearRenderTexture(*target, clearDepthColor, *clearCam);
  clearCam->target = nullptr;
}

// These conditions must match what CreateCameraRT provides. If one asked for a target that is not
// made there, such as the half size for a self shadow object, everything would be resized and
// cleared again at every pass.
void ShadowOcclusion::CheckShadowRenderTextures() {
  PATCHABLE(this);
  // Each pointer is tested before IsCreated is called on it, so a null target counts as not ready.
  auto ready = [](const auto&... targets) { return ((targets && targets->IsCreated()) && ...); };
  if (!selfShadow) DestroySelfShadowRT();
  bool groundReady =
      isSelfShadowObject || ready(shadowRT, shadowBlurRT, shadowOutlineRT, shadowOutlineBlurRT);
  bool selfReady =
      !selfShadow || (ready(selfShadowRT) && (isSelfShadowObject || ready(selfShadowRT2, selfShadowRT3)));
  if (!groundReady || !selfReady) CreateCameraRT();
}

void ShadowOcclusion::DestroyShadowOcclusionRT() {
  PATCHABLE(this);
  // The cameras let go first, so that none is left pointing at a released target.
  if (shadowCamera) shadowCamera->target = nullptr;
  if (outlineShadowCamera) outlineShadowCamera->target = nullptr;
  shadowRT = shadowBlurRT = shadowOutlineRT = shadowOutlineBlurRT = nullptr;
}

void ShadowOcclusion::DestroySelfShadowRT() {
  PATCHABLE(this);
  if (selfShadowCamera) selfShadowCamera->target = nullptr;
  selfShadowRT = selfShadowRT2 = selfShadowRT3 = nullptr;
}

void ShadowOcclusion::DestroyObj(SceneObject* obj) {
  PATCHABLE(obj);
  if (obj) obj->Destroy();
}

}  // namespace game
