/*
 * Turns requests to draw into DrawLog entries and runs the cameras of a frame. BeginFrame empties
 * the log, then RenderCameras lets the running cameras render from the lowest depth to the
 * highest. Draws on request are logged at once, so they stand among those of the cameras in the
 * order of the calls.
 */
#include "engine/render/passes/Rendering.h"

#include "engine/render/Atmosphere.h"
#include "engine/render/Camera.h"
#include "engine/render/RenderQuality.h"
#include "engine/render/materials/ShaderKeywords.h"
#include "engine/render/passes/DrawLog.h"
#include "engine/render/passes/GraphicsDevice.h"

namespace engine {

void Rendering::Blit(Texture* source, RenderTarget* target, Material* material, int pass) {
  DrawLog::Add(
      {Draw::Kind::Blit, {}, ShareOwnership(material), pass, ShareOwnership(source), ShareOwnership(target)});
}

void Rendering::DrawQuad(const Rectangle& part, Texture* source, RenderTarget* target, Material* material,
                         int pass) {
  DrawLog::Add({.kind = Draw::Kind::Quad,
                .material = ShareOwnership(material),
                .pass = pass,
                .source = ShareOwnership(source),
                .target = ShareOwnership(target),
                .part = part});
}

void Rendering::ClearTarget(RenderTarget& target, const Color& color) {
  DrawLog::Add({.kind = Draw::Kind::Clear, .target = ShareOwnership(&target), .color = color});
}

void Rendering::BeginFrame() {
  DrawLog::Clear();
  RenderTarget::TrimPool();
}

void Rendering::RenderCameras() {
  // It holds Refs, since rendering one camera can run hooks that end or stop another; each is
  // checked again just before its turn.
  static std::vector<Ref<Camera>> cameras;  // kept, so that a frame allocates nothing
  cameras.clear();
  for (Camera* camera : Camera::Running()) {
    auto depthOf = [](const Ref<Camera>& other) { return other->depth; };
    // Inserting behind equal depths keeps the order of Running() among them: depths 0, -1, 0
    // render as second, first, third.
    cameras.insert(std::ranges::upper_bound(cameras, camera->depth, {}, depthOf), camera);
  }
  for (const Ref<Camera>& camera : cameras)
    if (camera && camera->IsRunning()) camera->Render();
}

// A setting or global value that is added to the renderer needs its starting value here too, or it
// carries over into the next test.
void Rendering::Reset() {
  DrawLog::Clear();
  DrawLog::onDraw = nullptr;
  RenderTarget::ClearPool();
  ShaderValues::Global().ClearValues();
  ShaderKeywords::Clear();
  Shader::ForgetFound();
  Atmosphere::ResetDefault();
  GraphicsDevice::Current() = {};
  RenderQuality::level = 2;
  RenderQuality::shadows = RenderQuality::Shadows::All;
  RenderQuality::shadowResolution = 1;
  RenderQuality::antiAliasing = 0;
  RenderQuality::pixelLights = 1;
}

}  // namespace engine
