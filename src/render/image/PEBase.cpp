/*
 * Gives image effects their common checks of device, shader and material, and a helper that draws
 * a border. A failed check generally disables the effect, and NotSupported also clears
 * isSupported. CheckSupport should run before the HDR and DX11 flags are relied on, since it fills
 * them from the current device.
 */
#include "render/image/PEBase.h"

#include "app/log/LogManager.h"
#include "engine/render/Camera.h"
#include "engine/render/materials/Shader.h"
#include "engine/render/passes/GraphicsDevice.h"
#include "engine/render/passes/RenderTarget.h"
#include "engine/render/passes/Rendering.h"
#include "engine/scene/SceneObject.h"

namespace game {

Material* PEBase::material() {
  PATCHABLE(this);
  return nullptr;
}

tsl::ordered_map<std::string, int>* PEBase::matParams() {
  PATCHABLE(this);
  return nullptr;
}

void PEBase::LoadParams() {
  PATCHABLE(this);
}

// A missing shader only disables the effect, while an unsupported one also clears isSupported.
bool PEBase::Usable(Shader* shader) {
  if (!shader) {
    LogManager::Log("Missing shader in ", GetSceneObject().Name());
    SetEnabled(false);
  } else if (!shader->supported) {
    NotSupported();
    LogManager::Log("The shader ", shader->Name(), " on effect ", GetSceneObject().Name(),
                    " is not supported on this platform!");
  }
  return shader && shader->supported;
}

Own<Material> PEBase::CheckShaderAndCreateMaterial(Shader* s, const Own<Material>& m) {
  PATCHABLE(this, s, m);
  return Usable(s) ? CreateMaterial(s, m) : nullptr;
}

// Unlike CheckShaderAndCreateMaterial, this never disables the effect; it just returns null.
Own<Material> PEBase::CreateMaterial(Shader* s, const Own<Material>& m) const {
  PATCHABLE(this, s, m);
  if (!s) LogManager::Log("Missing shader in ", GetSceneObject().Name());
  if (!s || !s->supported) return nullptr;
  // Keeps a material that already uses this shader, along with the values set on it.
  return m && m->GetShader() == s ? m : Make<Material>(s);
}

bool PEBase::CheckSupport() {
  PATCHABLE(this);
  return CheckSupport(false);
}

bool PEBase::CheckSupport(bool needDepth) {
  PATCHABLE(this, needDepth);
  constexpr int kComputeShaderLevel = 50;
  const GraphicsDevice& device = GraphicsDevice::Current();
  // Every check starts afresh, but an effect disabled by an earlier failure isn't enabled again
  // here.
  isSupported = true;
  supportHDRTextures = device.halfFloatTargets;
  supportDX11 = device.shaderLevel >= kComputeShaderLevel && device.computeShaders;
  if (!device.imageEffects || (needDepth && !device.depthTargets)) {
    NotSupported();
    return false;
  }
  // The depth request needs a camera on the same scene object.
  if (needDepth) Ref(GetSceneObject().Get<Camera>())->depthTextures |= Camera::kDepth;
  return true;
}

bool PEBase::CheckSupport(bool needDepth, bool needHdr) {
  PATCHABLE(this, needDepth, needHdr);
  // Goes first because it also fills supportHDRTextures, read next.
  if (!CheckSupport(needDepth)) return false;
  bool lacksHdr = needHdr && !supportHDRTextures;
  if (lacksHdr) NotSupported();
  return !lacksHdr;
}

bool PEBase::Dx11Support() const {
  PATCHABLE(this);
  return supportDX11;
}

void PEBase::NotSupported() {
  PATCHABLE(this);
  SetEnabled(false);
  isSupported = false;
}

void PEBase::ReportAutoDisable() const {
  PATCHABLE(this);
  LogManager::LogWarning("The image effect ", GetSceneObject().Name(),
                         " has been disabled as it's not supported on the current platform.");
}

bool PEBase::CheckShader(Shader& s) {
  PATCHABLE(this, s);
  LogManager::Log("The shader ", s.Name(), " on effect ", GetSceneObject().Name(),
                  " belongs to an outdated suite of effects.");
  if (!s.supported) NotSupported();
  // False even for a supported shader, so callers can't use the result to tell support.
  return false;
}

void PEBase::CheckMaterial(Material* m) {
  PATCHABLE(this, m);
  // Usable is called for its logging and disabling; its answer is dropped.
  if (m) return void(Usable(m->GetShader()));
  LogManager::Log("Missing material in ", GetSceneObject().Name());
  SetEnabled(false);
}

void PEBase::DrawBorder(RenderTarget& dest, Material& material) const {
  PATCHABLE(this, dest, material);
  // One pixel as a fraction of the target: 200 by 100 gives 0.005 and 0.01.
  float x = 1.f / float(dest.Width()), y = 1.f / float(dest.Height());
  // Each pass draws four strips one pixel thick, left, right and the two horizontal edges, which
  // overlap at the corners, so a blending material covers those twice.
  for (int pass = 0; pass < material.PassCount(); ++pass)
    for (const Rectangle& edge : {Rectangle{0, 0, x, 1}, {1 - x, 0, x, 1}, {0, 0, 1, y}, {0, 1 - y, 1, y}})
      Rendering::DrawQuad(edge, nullptr, &dest, &material, pass);
}

}  // namespace game
