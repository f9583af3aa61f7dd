/*
 * Keeps the materials and temporary render targets that a camera's effects use. Materials are made
 * once per shader name and stay until Dispose, while targets are borrowed from a pool and listed
 * until they are given back. References handed out must not be used after the matching release or
 * Dispose.
 */
#include "render/grading/ImageEffectFactories.h"

#include "engine/core/Lookup.h"
#include "engine/render/materials/Shader.h"

namespace game::Vantor::ImageEffect {

Material& MaterialFactory::Get(const std::string& shaderName) {
  PATCHABLE(this, shaderName);
  if (const Own<Material>* made = Lookup(m_Materials, shaderName)) return **made;
  Shader* shader = Shader::Find(shaderName);
  // Thrown before the map is touched, so a failed lookup leaves no empty entry behind.
  if (!shader) throw Error("Shader not found ({0})", shaderName);
  Material& material = *(m_Materials[shaderName] = Make<Material>(shader));
  // "Hidden/VantorImageEffect/Uber Shader" gives "PostFX - Uber Shader"; without a slash, rfind's
  // npos + 1 wraps to 0 and the whole name is kept.
  material.SetName(fmt::format("PostFX - {0}", shaderName.substr(shaderName.rfind('/') + 1)));
  return material;
}

void MaterialFactory::Dispose() {
  PATCHABLE(this);
  m_Materials.clear();
}

RenderTarget& RenderTextureFactory::Get(int width, int height, int depthBuffer, RenderTarget::Format format,
                                        Texture::Filter filterMode, Texture::Wrap wrapMode,
                                        const std::string& name) {
  PATCHABLE(this, width, height, depthBuffer, format, filterMode, wrapMode, name);
  RenderTarget& target =
      *m_TemporaryRTs.emplace_back(RenderTarget::TakeTemporary(width, height, depthBuffer, format));
  target.filter = filterMode;
  target.wrap = wrapMode;
  // A pooled target can still carry the name of its last use.
  if (target.Name() != name) target.SetName(name);
  return target;
}

RenderTarget& RenderTextureFactory::Get(const RenderTarget& like) {
  PATCHABLE(this, like);
  return Get(like.Width(), like.Height(), like.depthBits, like.format, like.filter, like.wrap);
}

void RenderTextureFactory::Release(RenderTarget* rt) {
  PATCHABLE(this, rt);
  if (!rt) return;
  auto out = std::ranges::find(m_TemporaryRTs, rt, &Own<RenderTarget>::Get);
  // Releasing the same target twice ends here too, since the first call took it off the list.
  if (out == m_TemporaryRTs.end())
    throw Error("Attempting to remove a RenderTexture that was not allocated: {0}", rt->Name());
  // Given back before the erase, while the list's entry still owns it.
  RenderTarget::GiveBack(rt);
  m_TemporaryRTs.erase(out);
}

void RenderTextureFactory::ReleaseAll() {
  PATCHABLE(this);
  for (const Own<RenderTarget>& target : m_TemporaryRTs) RenderTarget::GiveBack(target.Get());
  m_TemporaryRTs.clear();
}

void RenderTextureFactory::Dispose() {
  PATCHABLE(this);
  ReleaseAll();
}

}  // namespace game::Vantor::ImageEffect
