/*
 * Renders one camera: hooks, attached buffers, the scene and then the picture effects, in a fixed
 * order. Passes form a stack through mOuter while they exist, with the innermost as the current
 * one, so they must end in the reverse order of their making. With effects, the scene goes to a
 * temporary picture that RunEffects carries on to the camera's target; without, it goes there
 * directly.
 */
#include "engine/render/passes/CameraPass.h"

#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/render/passes/DrawLog.h"
#include "engine/render/passes/RenderHooks.h"
#include "engine/render/passes/Rendering.h"
#include "engine/scene/LoopLists.h"
#include "engine/scene/SceneObject.h"

namespace engine {

static CameraPass* gInnermostPass = nullptr;

CameraPass::CameraPass(Camera& camera, Shader* replacement)
    : mCamera(camera), mReplacement(replacement), mOuter(std::exchange(gInnermostPass, this)) {}

CameraPass::~CameraPass() {
  gInnermostPass = mOuter;
}

Camera* CameraPass::Current() {
  return gInnermostPass ? &gInnermostPass->mCamera : nullptr;
}

// The next running component of that kind from a place on. A hook may add and end components.
template <class Hooks>
Hooks* CameraPass::NextHooks(size_t& place) const {
  // An index outlasts a reallocation of the list, which an iterator wouldn't. It moves on before
  // the hook is returned, so the next call starts behind it.
  const std::vector<Own<Component>>& components = mCamera.GetSceneObject().Components();
  while (place < components.size()) {
    auto* hooks = dynamic_cast<Hooks*>(components[place++].Get());
    if (hooks && hooks->IsRunning()) return hooks;
  }
  return nullptr;
}

template <class Call>
void CameraPass::CallHooks(Call call) const {
  size_t place = 0;
  while (CameraHooks* hooks = NextHooks<CameraHooks>(place)) LoopLists::Guarded([&] { (hooks->*call)(); });
}

void CameraPass::Run() {
  // Starts at the outer pass, as this one is on the stack already. Another camera may render
  // inside this one, but the same camera may not.
  for (CameraPass* outer = mOuter; outer; outer = outer->mOuter)
    if (&outer->mCamera == &mCamera)
      throw Error("the camera '{}' is rendering already", mCamera.GetSceneObject().Name());
  CallHooks(&CameraHooks::OnBeforeCulling);
  TellSurfaces();
  CallHooks(&CameraHooks::OnBeforeRendering);
  size_t first = 0;
  // Asked only after the hooks above, which may still switch effects on or off.
  Own<RenderTarget> picture = NextHooks<CameraEffect>(first) ? TakePicture() : nullptr;
  RunBuffers(CameraMoment::BeforeScene, CameraMoment::BeforeScene);
  DrawLog::Add({.kind = Draw::Kind::Scene,
                .target = picture ? picture : mCamera.target,
                .replacement = mReplacement,
                .layers = mCamera.cullingMask,
                .color = mCamera.background,
                .destination = mCamera.target});
  RunBuffers(CameraMoment::AfterOpaque, CameraMoment::BeforeEffects);
  CallHooks(&CameraHooks::OnAfterRendering);
  if (picture) RunEffects(std::move(picture));
  RunBuffers(CameraMoment::AfterEffects, CameraMoment::AfterEffects);
}

void CameraPass::TellSurfaces() const {
  const std::vector<SurfaceHooks*>& existing = SurfaceHooks::Existing();
  for (size_t i = 0; i < existing.size(); ++i) {
    SurfaceHooks& hooks = *existing[i];
    // Needs a renderer on the same object, whose bounds stand for the surface.
    Renderer* surface = hooks.IsRunning() ? hooks.GetSceneObject().Get<Renderer>() : nullptr;
    if (surface && mCamera.Sees(*surface)) LoopLists::Guarded([&] { hooks.OnSurfaceVisible(mCamera); });
  }
}

void CameraPass::RunBuffers(CameraMoment first, CameraMoment last) const {
  // Goes by moment first and by order of attachment within one; the enumerators must therefore
  // stand in the order of rendering.
  for (int moment = int(first); moment <= int(last); ++moment)
    for (const auto& [when, buffer] : mCamera.mAttached)
      if (int(when) == moment) buffer->Execute();
}

Own<RenderTarget> CameraPass::TakePicture() const {
  constexpr int kDepthBits = 24;
  return RenderTarget::TakeTemporary(mCamera.PixelWidth(), mCamera.PixelHeight(), kDepthBits);
}

// Passes the picture from effect to effect: of two, the first draws into a new temporary and the
// second into the camera's target. Each picture is given back once it has been read.
void CameraPass::RunEffects(Own<RenderTarget> picture) const {
  size_t place = 0;
  while (CameraEffect* effect = NextHooks<CameraEffect>(place)) {
    // Looks ahead with a copy, so that the loop's own place doesn't skip the next effect.
    size_t further = place;
    Own<RenderTarget> next = NextHooks<CameraEffect>(further) ? TakePicture() : nullptr;
    LoopLists::Guarded([&] { effect->OnPicture(*picture, (next ? next : mCamera.target).Get()); });
    RenderTarget::GiveBack(picture.Get());
    picture = std::move(next);
    // The last effect drew into the target, so nothing is left to copy.
    if (!picture) return;
  }
  Rendering::Blit(picture.Get(), mCamera.target.Get());  // the effect that it was meant for has ended
  RenderTarget::GiveBack(picture.Get());
}

}  // namespace engine
